/*
 * Checks tables held by native code: typed reads, conversion to and from JSON, and style lookup
 * through parents. Each table comes from a Lua expression or a JSON text, and the helpers take it
 * off the Lua stack into a holder. After each test the stack must be empty, so a call that leaves
 * a value behind fails even if its result was right.
 */
#include "engine/script/lua_table.h"

#include "engine/script/script.h"
#include "engine/script/window_style.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class LuaTableTest : public testing::Test {
protected:
    // Asks for one result, which stays on the stack until the holder's constructor takes it.
    TLuaTable Table(const char* expression) {
        mScript.DoLuaString(str("return ") + expression, -1, 1);
        return TLuaTable(mScript.GetState());
    }
    std::string Json(const char* expression) { return Table(expression).JsonStringify().to_string(); }
    TLuaTable   Parse(const str& text) { return *TLuaTable::JsonParse(mScript.GetState(), text); }
    void        TearDown() override { EXPECT_EQ(lua_gettop(mScript.GetState()), 0); }

    TScript mScript;
};

TEST_F(LuaTableTest, ReadsGiveTheDefaultOnlyForMissingKeys) {
    const TLuaTable table = Table("{ n = 2, s = 'x', yes = true, c = { 1, 0.5, 0.25 }, { 0 }, f = print }");
    EXPECT_EQ(table.GetString("n", "?"), "2");
    // A key with a value of another type isn't missing: it gives "" or 0, not the default.
    EXPECT_EQ(table.GetString("yes", "?"), "");
    EXPECT_EQ(table.GetString("none", "?"), "?");
    EXPECT_EQ(table.GetNumber("s", 9), 0);
    EXPECT_EQ(table.GetNumber("none", 9), 9);
    EXPECT_EQ(table.GetColor("c", {0, 0, 0, 1}), (TColor{1, 0.5f, 0.25f, 1}));
    // Counts the array part only, here the single { 0 }.
    EXPECT_EQ(table.GetSize(), 1);
    EXPECT_TRUE(table.GetTable(1));
    EXPECT_FALSE(table.GetTable("s"));
    EXPECT_TRUE(table.GetFunction("f"));
}

TEST_F(LuaTableTest, WritesJson) {
    // An array ends at its first nil, and an empty table is written as an object. Strings lose
    // their quotes only if they read as JSON numbers, so '007' and '1.' keep them. Infinity, NaN
    // and functions have no JSON form and become null.
    const std::pair<const char*, const char*> cases[] = {
        {"{ 1, 2, 3 }", "[ 1, 2, 3 ]"},
        {"{ 1, 2, nil, 4 }", "[ 1, 2 ]"},
        {"{}", "{  }"},
        {"{ b = true }", "{ \"b\":true }"},
        {"{ [5] = 'x' }", "{ \"5\":\"x\" }"},
        {"{ '12', '-1.5e3', '007', '0x10', '1.', '', 'nan' }",
         R"([ 12, -1.5e3, "007", "0x10", "1.", "", "nan" ])"},
        {"{ 1/0, -1/0, 0/0, print }", "[ null, null, null, null ]"},
        {"{ 'a\\n\\t\"\\\\\\1é' }", R"([ "a\n\t\"\\\u0001é" ])"},
    };
    for (const auto& [lua, json] : cases) EXPECT_EQ(Json(lua), json) << lua;
}

TEST_F(LuaTableTest, ReadsJson) {
    mScript.DoLuaString("text = 'first\\nsecond é'");
    const TLuaTable read = Parse(Json("{ text = text, list = { 1, { deep = 'x' } } }"));
    EXPECT_EQ(read.GetString("text"), "first\nsecond é");
    EXPECT_EQ(read.GetTable("list")->GetTable(2)->GetString("deep"), "x");
    EXPECT_EQ(Parse(" { \"k\" : null , \"u\" : \"\\u00e9\\ud83d\\ude00\" } rest").GetString("u"), "é😀");
    // Null is stored as false, since a nil would remove the key from the table.
    Parse("{\"k\":null}").PushValue(mScript.GetState(), "k");
    EXPECT_TRUE(lua_isboolean(mScript.GetState(), -1));
    EXPECT_FALSE(mScript.PopBool());
    // Malformed text gives an empty table and not the part read so far: "[1," doesn't keep its 1.
    for (const char* empty : {"[]", "{}", "{  }", "", "[1,", "[1 2]", "{\"a\"}", "{1:2}", "[\"a\\/b\"]",
                              "[\"open", "[\"\\", "[\"\\u12", "nul", "[-]"})
        EXPECT_EQ(Parse(empty).JsonStringify(), "{  }") << empty;
}

TEST_F(LuaTableTest, NeitherCyclesNorDepthBringJsonDown) {
    // Fifty references to itself would multiply at each level, so a table already being written
    // must appear as null.
    mScript.DoLuaString("t = {} for i = 1, 50 do t[i] = t end");
    EXPECT_EQ(mScript.GetGlobalTable("t")->JsonStringify().find("[ null, null"), 0);
    mScript.DoLuaString("d = {} for i = 1, 100000 do d = { d } end");
    EXPECT_LT(mScript.GetGlobalTable("d")->JsonStringify().bytes(), 1000);
    // The parser has to give up at some depth instead of using up the native stack.
    EXPECT_EQ(Parse(str(std::string(100000, '['))).GetSize(), 0);
}

TEST_F(LuaTableTest, StylesLookThroughParentsThenTheDefault) {
    // A value is sought in the style, its parents, the default style and that one's parents. So w
    // is 1 from base and not 2, z comes from the default's parent, and x = 0 counts as found.
    mScript.DoLuaString("base = { w = 1, x = 1 } gCurrentDefaultStyle = { w = 2, y = 2, parent = { z = 3 } }"
                        "circle = {} circle.parent = circle");
    const TLuaTable    table = Table("{ x = 0, parent = base }");
    const TWindowStyle style(table);
    EXPECT_EQ(style.GetInt("x"), 0);
    EXPECT_EQ(style.GetInt("w"), 1);
    EXPECT_EQ(style.GetInt("y"), 2);
    EXPECT_EQ(style.GetInt("z"), 3);
    EXPECT_EQ(style.GetInt("none", 7), 7);
    const TLuaTable circle = Table("circle");
    EXPECT_EQ(TWindowStyle(circle).GetString("none", "end"), "end");
}

} // namespace
