/*
 * Checks the text side of popups without any window: Lua templates filled from JSON, blocks cut
 * out of them, and the choice of an advertisement and a layout. Small literals go straight into
 * TPopupTemplate, TPopupValues and TPopupContent. The first test runs the filled template in a
 * real script, so escaping is judged by what Lua reads back; the others compare the returned texts
 * and values.
 */
#include "engine/files/json.h"
#include "engine/script/script.h"
#include "game/online/popup_content.h"
#include "game/online/popup_scripts.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// EXPECT is used because ASSERT cannot stand in a function that returns a value; after a failure
// the caller goes on with whatever was parsed.
Json::Value Parse(const str& text) {
    Json::Value value;
    EXPECT_TRUE(ParseJson(&value, text)) << text.get_utf8();
    return value;
}

constexpr TPopupContent kAds{"", "ads", "", true};

// Puts the list under the key ads, which kAds names too. The answer none means that nothing was
// chosen, while a chosen entry without a name would give an empty text.
str Choose(const str& ads, const str& id, const str& now = "201203151230") {
    const Json::Value chosen = kAds.Select(Parse("{\"ads\":" + ads + "}"), id, now);
    return chosen.isObject() ? str(chosen["name"].asString()) : str("none");
}

} // namespace

TEST(PopupTemplate, WhatContentSaysStaysText) {
    TScript    script;
    // The apostrophe in the remark must not be taken for the start of a quoted text, or the places
    // after it would be judged wrongly. The rest has a place in single quotes, one in double
    // quotes and two outside quotes.
    const char source[] = "-- it's a remark\n"
                          "said = '<a>' .. \"<b.c>\"\nsize = { 10 + <x>, <color> }\n";
    // These try to leave the quotes by a quote, a final backslash, a line break or a long bracket.
    // The one that looks like places must not be filled a second time.
    for (const char* text : {"Don't ' .. os.exit() .. '", "\\", "a\\' .. os.exit() --", "two\nlines\r",
                             "<x> <b.c>", "\"]] --[[", "caf\xc3\xa9"}) {
        Json::Value content = Parse("{\"b\":{\"c\":\"!\"},\"x\":-5,\"color\":\"{1, 0.5,0, 1}\"}");
        // Set directly rather than through Parse, so the text needs no JSON escaping.
        content["a"] = text;
        const str filled = TPopupTemplate(source).Fill(TPopupValues(content));
        ASSERT_FALSE(filled.empty()) << text;
        script.DoLuaString(filled);
        script.DoLuaString("return said", -1, 1);
        EXPECT_EQ(script.PopString(), str(text) + "!");
        // x is -5, so 10 + -5 gives 5, and the colour arrives as a table of four numbers.
        script.DoLuaString("return size[1] .. ' ' .. #size[2]", -1, 1);
        EXPECT_EQ(script.PopString(), "5 4");
    }
}

TEST(PopupTemplate, OutsideQuotesOnlyNumbersMayStand) {
    const auto fill = [](const char* x) {
        return TPopupTemplate("f(<x>)").Fill(TPopupValues(Parse(str::getFormatted("{\"x\":%s}", x))));
    };
    for (const char* x : {"7", "true", "\"7\"", "\"0.25, -3\"", "\"{ 1,1, 1 }\""})
        EXPECT_NE(fill(x), "") << x;
    // A bare 1.5 is refused although fractions pass as text above. Of the others, 1-- would start
    // a Lua remark and 1)f(2 would close the call and begin another. One bad place empties the
    // whole result.
    for (const char* x : {"1.5", "null", "[1]", "\"\"", "\"os.exit()\"", "\"1--\"", "\"--1\"", "\"1)f(2\"",
                          "\"1e\"", "\"{1\"", "\"1}\"", "\"1,\"", "\"1 2\"", "\"1\\n\"", "{\"y\":1}"})
        EXPECT_EQ(fill(x), "") << x;
}

TEST(PopupTemplate, ABlockIsLeftOutWithThePlacesInIt) {
    TPopupTemplate     source("a <x> -- {close.begin}\nb <y>\n-- {close.end}\nc");
    const TPopupValues values(Parse("{\"x\":1}"));
    // y has no value, so nothing at all is returned. Leaving out closebox changes nothing, as
    // names must match in full. Once close is left out, the text from the first marker's dashes to
    // the end of the second is gone, and with it the need for y.
    EXPECT_EQ(source.Fill(values), "");
    source.LeaveOut("closebox");
    EXPECT_EQ(source.Fill(values), "");
    source.LeaveOut("close");
    EXPECT_EQ(source.Fill(values), "a 1 \nc");
}

TEST(PopupTemplate, TextsAreFoundByTheirPaths) {
    const TPopupValues values(
        Parse("{\"close\":{\"label\":\"close the headline\"},\"headline\":\"close.label\",\"n\":3}"));
    EXPECT_EQ(values.Translate("close.label"), "close the headline");
    // Only one pass is made: headline becomes close.label, which is itself a path but is not
    // looked up again. A path without a text, like subline below, comes back unchanged.
    EXPECT_EQ(values.Translate("[headline] n"), "[close.label] n");
    EXPECT_EQ(values.Translate("subline"), "subline");
}

TEST(PopupContent, TheLongestBeginningOfTheIdChooses) {
    // The number in the list and the one among the ids are there to be skipped.
    const str ads =
        R"([1, {"name":"any"}, {"name":"also any"}, {"name":"other","conditions":{"ids":["shop", 3]}},
        {"name":"level1","conditions":{"ids":["level","level1"]}}, {"name":"exact","conditions":{"ids":["level17"]}}])";
    // Entries without ids fit any id but lose to a matching beginning; among equals the first
    // wins. For level12 both level and level1 fit and the longer counts, while level17 is no
    // beginning of it.
    EXPECT_EQ(Choose(ads, "pregame"), "any");
    EXPECT_EQ(Choose(ads, "level12"), "level1");
    EXPECT_EQ(Choose(ads, "level17"), "exact");
    EXPECT_EQ(Choose(ads, "shop"), "other");
    EXPECT_EQ(Choose(R"([{"conditions":{"ids":["a"]}}])", "b"), "none");
    for (const char* broken : {"3", "{}", "null", R"([{"conditions":{"ids":3}}])"})
        EXPECT_EQ(Choose(broken, "b"), "none") << broken;
}

TEST(PopupContent, DatesAreComparedAsWholeTexts) {
    const auto lasts = [](const char* end, const char* now) {
        return Choose(
                   str::getFormatted(
                       R"([{"name":"ad","conditions":{"date":{"startdate":"2012","enddate":"%s"}}}])", end),
                   "x", now) == "ad";
    };
    EXPECT_TRUE(lasts("201203151230", "201203151230"));
    EXPECT_FALSE(lasts("201203151230", "201203151231"));
    // The end is a mere beginning of the present time and so sorts before it: an end without hours
    // is over as soon as its day starts. In the next case the advertisement has not begun, because
    // 2011 sorts before the start 2012.
    EXPECT_FALSE(lasts("20120315", "201203150000"));
    EXPECT_FALSE(lasts("2013", "201112312359"));
}

TEST(PopupContent, TheLayoutHasTheShapeOfTheScreen) {
    // The first two entries are unusable, a number and a width given as text, so the choice must
    // fall on index 2. Its 1024 x 768 has the shape of 2048 x 1536, and 2048 / 1024 gives the
    // scale 2. An empty layout gets the scale 1.
    const Json::Value layouts = Parse(
        R"([3, {"size":{"w":"1024","h":768}}, {"size":{"w":1024,"h":768}}, {"size":{"w":768,"h":1024}}])");
    const Json::Value layout = TPopupContent::SelectLayout(layouts, 2048, 1536);
    EXPECT_EQ(layout, layouts[2]);
    EXPECT_EQ(TPopupContent::GetScale(layout, 2048, 1536), "2.000000");
    EXPECT_EQ(TPopupContent::SelectLayout(layouts, 768, 1024), layouts[3]);
    EXPECT_TRUE(TPopupContent::SelectLayout(layouts, 1000, 1000).isNull());
    EXPECT_EQ(TPopupContent::GetScale(Parse("{}"), 2048, 1536), "1.000000");
}
