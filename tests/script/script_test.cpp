/*
 * Checks the script host: running text and files, coroutines that go on once per frame, deferred
 * calls, errors, and functions bound from native code. Text that returns a function starts it as a
 * coroutine, which runs to its first yield at once and then moves on with each frame. Other text
 * may run while it waits. Many tests read globals back as strings, and several check that the Lua
 * stack returns to height zero. Some collect garbage on purpose, to show that whatever is still in
 * use is held.
 */
#include "engine/script/script.h"

#include "engine/script/bind.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

using namespace OV51;
using testing::internal::CaptureStderr;
using testing::internal::GetCapturedStderr;

namespace {

class ScriptTest : public testing::Test {
protected:
    // tostring runs inside Lua, so a nil comes back as "nil" and a missing global can be compared
    // like any other value. Asking for one result also makes the text run at once beside a waiting
    // coroutine.
    std::string Eval(const char* expression) {
        mScript.DoLuaString(str("return tostring(") + expression + ")", -1, 1);
        return mScript.PopString().to_string();
    }
    // Does one update step, and nothing if the script isn't ready for it.
    void Frame() {
        if (mScript.Ready(TTask::kUpdate)) mScript.DoTask();
    }
    int StackHeight() { return lua_gettop(mScript.GetState()); }

    TTempFolder mFolder;
    TScript     mScript;
};

TEST_F(ScriptTest, TextThatReturnsAFunctionRunsItAsCoroutineOncePerFrame) {
    mScript.DoLuaString(
        "count = 0 return function() for i = 1, 3 do count = i coroutine.yield() end done = true end");
    // The first step has already run inside DoLuaString. Two frames bring count to 3, and the
    // third runs past the loop to set done.
    EXPECT_EQ(Eval("count"), "1");
    EXPECT_TRUE(mScript.CoroutineWaiting());
    Frame();
    Frame();
    EXPECT_EQ(Eval("count"), "3");
    Frame();
    EXPECT_EQ(Eval("done"), "true");
    EXPECT_FALSE(mScript.CoroutineWaiting());
    EXPECT_TRUE(mScript.IsPaused());
    EXPECT_EQ(StackHeight(), 0);
}

TEST_F(ScriptTest, ACoroutineMayStartItsSuccessor) {
    // The collection runs while the first coroutine is still in the middle of its call, and the
    // one after RunFile does the same for the second. Either would break if its thread were no
    // longer referenced.
    mFolder.Write("assets/next.lua",
                  "return function() collectgarbage() step = 'b1' coroutine.yield() step = 'b2' end");
    TFile::ScanForResources();
    BindLuaMember(&mScript, "RunFile", &mScript, &TScript::RunScript);
    mScript.DoLuaString(
        "return function() coroutine.yield() RunFile('next.lua') collectgarbage() after = step end");
    Frame();
    EXPECT_EQ(Eval("after"), "b1"); // the first went on to its end
    // The end of the first coroutine must not clear the waiting state, which now belongs to its
    // successor.
    EXPECT_TRUE(mScript.CoroutineWaiting());
    Frame();
    EXPECT_EQ(Eval("step"), "b2");
}

TEST_F(ScriptTest, TextRunsBesideAWaitingCoroutineAndCannotYield) {
    mScript.DoLuaString("return function() local kept = 'kept' answer = coroutine.yield() result = kept end");
    mScript.DoLuaString("x = 5; y = { 1, 2 }");
    EXPECT_EQ(Eval("x"), "5");
    CaptureStderr();
    // Plain text isn't run as a coroutine, so a yield has nowhere to go and is an error. The
    // waiting coroutine must survive it with its local variable.
    mScript.DoLuaString("coroutine.yield()");
    EXPECT_NE(GetCapturedStderr().find("Lua error: "), std::string::npos);
    Frame();
    EXPECT_EQ(Eval("result"), "kept");
}

TEST_F(ScriptTest, ADeclinedCallRunsAtOnceWithItsArguments) {
    // Returning coroutine.yield itself is the shortest way to leave the script waiting: the
    // coroutine yields in its first step.
    mScript.DoLuaString("function Take(a, b) taken = a .. b end return coroutine.yield");
    mScript.GetGlobalFunction("Take")->Push(mScript.GetState());
    lua_pushstring(mScript.GetState(), "x");
    lua_pushstring(mScript.GetState(), "y");
    // A waiting coroutine offers the call to InjectFunction first. When that declines, the
    // function and both arguments are still on the stack and are called straight away.
    EXPECT_EQ(mScript.RunFunction(2, 0), 0);
    EXPECT_EQ(Eval("taken"), "xy");
    EXPECT_EQ(StackHeight(), 0);
}

// Takes over every deferred call and runs it later.
class TQueueingScript : public TScript {
public:
    bool InjectFunction() override {
        // The call arrives as one function that needs no arguments, as they are already bound in
        // it. The holder takes it off the stack.
        mQueue.push_back(std::make_unique<TLuaFunction>(GetState()));
        return true;
    }
    std::vector<std::unique_ptr<TLuaFunction>> mQueue;
};

TEST_F(ScriptTest, DeferredCallsKeepTheirOwnArguments) {
    TQueueingScript script;
    script.DoLuaString(
        "sum = '' function Add(a, b) sum = sum .. a .. tostring(b) end return coroutine.yield");
    for (const char* argument : {"x", "y"}) {
        script.GetGlobalFunction("Add")->Push(script.GetState());
        lua_pushstring(script.GetState(), argument);
        // A trailing nil is an argument too and must not be lost when the call is stored.
        lua_pushnil(script.GetState());
        EXPECT_EQ(script.RunFunction(2, 0), 0);
    }
    EXPECT_EQ(lua_gettop(script.GetState()), 0);
    ASSERT_EQ(script.mQueue.size(), 2u);
    for (const auto& call : script.mQueue) {
        call->Push(script.GetState());
        lua_call(script.GetState(), 0, 0);
    }
    script.DoLuaString("return sum", -1, 1); // whoever asks for a value isn't put off
    // If the queued calls shared one set of arguments, both would add "ynil".
    EXPECT_EQ(script.PopString(), "xnilynil");
}

TEST_F(ScriptTest, ErrorsAreOneLineAndLeaveTheStackAlone) {
    // Only errors in parsing reach this function; for errors at run time message stays nil.
    mScript.DoLuaString("function LuaErrorMessage(text) message = text end");
    // The last two cases recurse without end. The first adds 1 after its call, so it isn't a tail
    // call and fills the Lua stack; the second goes through gsub and so nests native calls.
    struct {
        const char* text;
        const char* line;
        const char* message;
    } const cases[] = {
        {"x = = 1", "DoLuaString Lua Error: ", "when parsing"},
        {"error('broken')", "Lua error: ", "nil"},
        {"return function() error('in coroutine') end", "Lua error: ", "nil"},
        {"return function() local function f() return 1 + f() end f() end", "Lua error: ", "nil"},
        {"return function() local function f() string.gsub('a', 'a', f) end f() end", "Lua error: ", "nil"},
    };
    for (const auto& test : cases) {
        mScript.DoLuaString("message = nil");
        CaptureStderr();
        mScript.DoLuaString(test.text);
        const std::string lines = GetCapturedStderr();
        // The report must begin the output, and no second one may follow it.
        EXPECT_EQ(lines.find(test.line), 0u) << lines;
        EXPECT_EQ(lines.find("Lua error: ", 1), std::string::npos) << lines;
        EXPECT_NE(Eval("message").find(test.message), std::string::npos);
        EXPECT_EQ(StackHeight(), 0);
    }
    mFolder.Write("assets/broken.lua", "x = \n = 2");
    TFile::ScanForResources();
    CaptureStderr();
    EXPECT_FALSE(mScript.RunScript("broken.lua"));
    // The report names the file and the line where parsing stopped, here the second.
    EXPECT_NE(GetCapturedStderr().find("broken.lua:2:"), std::string::npos);
    CaptureStderr();
    // A file that doesn't exist gives false without a message, unlike one that fails to parse.
    EXPECT_FALSE(mScript.RunScript("missing.lua"));
    EXPECT_EQ(GetCapturedStderr(), "");
}

TEST_F(ScriptTest, ScriptsFindTheirFilesAmongTheEngines) {
    mFolder.Write("assets/scripts/part.lua", "return { name = 'part' }");
    TFile::ScanForResources();
    // require looks in the scripts folder and adds the extension, while dofile wants the path with
    // both.
    EXPECT_EQ(Eval("require('part').name"), "part");
    EXPECT_EQ(Eval("dofile('scripts/part.lua').name"), "part");
    EXPECT_EQ(Eval("pcall(require, 'nothing')"), "false");
}

TEST_F(ScriptTest, ScriptsBringNoCodeForTheMachine) {
    EXPECT_EQ(Eval("package.loadlib"), "nil");
    // Lua 5.1 starts with four package loaders; two of them are left here.
    EXPECT_EQ(Eval("#package.loaders"), "2");
    // string.dump gives a compiled chunk, which must be refused like the sources in the download
    // and user folders below, even though those are plain text.
    mFolder.Write("assets/compiled.lua", Eval("string.dump(function() ran = true end)"));
    mFolder.Write("cache/download/part.lua", "ran = true");
    mFolder.Write("user/own.lua", "ran = true");
    TFile::ScanForResources();
    TFile::ScanFolderForResources(mFolder.Path("cache/download"), ".");
    CaptureStderr();
    for (const char* name : {"compiled.lua", "part.lua", "user:own.lua", "cache:download/part.lua"})
        EXPECT_FALSE(mScript.RunScript(name)) << name;
    GetCapturedStderr();
    mScript.DoLuaString("code = string.dump(function() ran = true end) at = 0");
    EXPECT_EQ(Eval("loadstring(code)"), "nil");
    // The reader gives one byte per call, so the compiled form has to be recognised from a first
    // piece of a single byte.
    EXPECT_EQ(Eval("load(function() at = at + 1 return code:sub(at, at) end)"), "nil"); // in pieces
    EXPECT_EQ(Eval("ran"), "nil");
    // Plain text in pieces still loads. The third call of the wrapped function returns nothing,
    // which ends the text "return 7".
    EXPECT_EQ(Eval("load(coroutine.wrap(function() coroutine.yield('return ') coroutine.yield('7') end))()"),
              "7");
}

TEST_F(ScriptTest, ValuesComeOffTheStackByLuasRules) {
    lua_State* state = mScript.GetState();
    // Leaves the value on the stack for the pop that follows.
    const auto push = [&](const char* expression) {
        mScript.DoLuaString(str("return ") + expression, -1, 1);
    };
    CaptureStderr();
    for (const char* truth : {"true", "2"}) {
        push(truth);
        EXPECT_TRUE(mScript.PopBool()) << truth;
    }
    // Lua itself takes 0, strings and tables as true, but PopBool doesn't. The last two also leave
    // a message, where type 5 is Lua's number for a table.
    for (const char* lie : {"nil", "false", "0", "'yes'", "{}"}) {
        push(lie);
        EXPECT_FALSE(mScript.PopBool()) << lie;
    }
    EXPECT_EQ(GetCapturedStderr(),
              "PopBool used on lua string yes\nPopBool used on a type that isn't a number, a "
              "boolean, or nil. (type: 5)\n");
    push("{ 1, 0.5, 0.25 }");
    // With three numbers the alpha is 0 here, not 1.
    EXPECT_EQ(mScript.PopColor(), (TColor{1, 0.5f, 0.25f, 0}));
    push("{}");
    EXPECT_EQ(mScript.PopString(), "");
    mScript.DoLuaString("n = 4");
    // A global of another type gives null, and the value looked at must not stay on the stack.
    EXPECT_EQ(mScript.GetGlobalFunction("n"), nullptr);
    EXPECT_EQ(mScript.GetGlobalTable("n"), nullptr);
    EXPECT_EQ(mScript.GetGlobalNumber("n"), 4);
    EXPECT_EQ(lua_gettop(state), 0);
}

struct TTarget {
    str Join(int number, const str& text, bool truth, float fraction) {
        return str::getFormatted("%d %s %d %.2f", number, text, int(truth), fraction);
    }
    // Runs a text before it reads its table: the table must outlive that.
    double ReadAfterText(TLuaTable* table) {
        mScript->DoLuaString("collectgarbage() x = 1");
        return table->GetNumber("value");
    }
    std::unique_ptr<TLuaTable> Make(bool empty) {
        // A null result reaches the script as an empty table, which is why #Make(true) is 0 and
        // not an error.
        return empty ? nullptr : TLuaTable::JsonParse(mScript->GetState(), "[7]");
    }
    int Count(lua_State* state) {
        // Works on the raw stack, whose height is the number of arguments, nils included. The 1
        // returned tells Lua how many results were pushed.
        lua_pushnumber(state, lua_gettop(state));
        return 1;
    }
    TScript* mScript;
};

TEST_F(ScriptTest, NativeFunctionsTakeAndGiveValuesByType) {
    TTarget target{&mScript};
    BindLuaMember(&mScript, "Join", &target, &TTarget::Join);
    BindLuaMember(&mScript, "ReadAfterText", &target, &TTarget::ReadAfterText);
    BindLuaMember(&mScript, "Make", &target, &TTarget::Make);
    BindLuaStateMember(&mScript, "Count", &target, &TTarget::Count);
    // -2.9 is cut toward zero, the number 5 becomes text, and the string '0.25' becomes a number.
    // As a bool argument 0 is true, by Lua's rule and unlike PopBool.
    EXPECT_EQ(Eval("Join(-2.9, 5, 0, '0.25')"), "-2 5 1 0.25");
    // A number too large for int stops at the highest one. Arguments left out become "", false and
    // 0.
    EXPECT_EQ(Eval("Join(1e300)"), "2147483647  0 0.00");
    EXPECT_EQ(Eval("ReadAfterText{ value = 3 }"), "3");
    EXPECT_EQ(Eval("Make(false)[1]"), "7");
    EXPECT_EQ(Eval("#Make(true)"), "0");
    EXPECT_EQ(Eval("Count(1, nil, 3)"), "3");
    // A script's own coroutines may call native code, which works on their stack.
    EXPECT_EQ(Eval("coroutine.wrap(function() return ReadAfterText{ value = 4 } end)()"), "4");
    UnbindLua(&mScript, "Join");
    EXPECT_EQ(Eval("Join"), "nil");
}

TEST_F(ScriptTest, AnObjectTakesBackOnlyWhatItStillOffers) {
    // The plus before each lambda turns it into the plain function pointer wanted here.
    const auto bind = [&](TLuaBindings& lua, str (*function)()) {
        lua.Function("Shared", function);
        lua.Function("Shared", function); // binding twice is binding once
    };
    auto first = std::make_unique<TLuaBindings>(&mScript);
    bind(
        *first, +[] { return str("first"); });
    first->Function(
        "Own", +[] { return str("own"); });
    auto second = std::make_unique<TLuaBindings>(&mScript);
    bind(
        *second, +[] { return str("second"); });
    // Shared now belongs to the second object, so the first may remove only Own. Clearing by name
    // alone would take away the newer function.
    first.reset();
    EXPECT_EQ(Eval("Shared()"), "second");
    EXPECT_EQ(Eval("Own"), "nil");
    second.reset();
    EXPECT_EQ(Eval("Shared"), "nil");
}

TEST_F(ScriptTest, GetClosureSharesItsArguments) {
    // All closures made this way use the arguments given last, so a() also returns "2" once b has
    // been made.
    mScript.DoLuaString("a = GetClosure(tostring, 1) b = GetClosure(tostring, 2)");
    EXPECT_EQ(Eval("a() .. b()"), "22");
}

TEST_F(ScriptTest, HoldersOutliveTheirScript) {
    auto script = std::make_unique<TScript>();
    script->DoLuaString("t = { 1 }");
    const auto      table = script->GetGlobalTable("t");
    // The copy and the holder both refer to the table when the script goes. Afterwards reads give
    // the default, 5 instead of the stored 1, JSON is empty, and their destructors must do without
    // the script.
    const TLuaTable copy = *table;
    script.reset();
    EXPECT_EQ(copy.GetNumber(1, 5), 5);
    EXPECT_EQ(table->JsonStringify(), "");
}

} // namespace
