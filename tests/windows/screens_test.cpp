// Screens as scripts write them: the order in which things happen, and who waits for whom.

#include "engine/script/bind.h"
#include "engine/windows/button.h"
#include "engine/windows/text.h"
#include "tests/windows/screen_test.h"

using namespace OV51;
using testing::internal::CaptureStderr;
using testing::internal::GetCapturedStderr;

namespace {

class Screens : public TScreenTest {
protected:
    Screens() { AddScript("panel.lua", "MakeDialog{ name = 'panel', Window{} }"); }
    std::string Top() { return mManager.GetTopModalWindow()->GetName().to_string(); }
};

// A level that runs a text on each frame, and answers a Lua global as long as it lives.
class TLevel : public TWindow {
    OV_CLASS(TLevel, TWindow)
public:
    TLevel()
        : mLua(TWindowManager::GetInstance()->GetScript()) {
        ++mAlive;
        // With two levels alive the one made last answers CountRuns(), so a test that wants an
        // older one's count keeps its pointer and reads mRuns.
        mLua.Member("CountRuns", this, &TLevel::CountRuns);
    }
    ~TLevel() override { --mAlive; }
    void Init(TWindowStyle& style) override {
        TWindow::Init(style);
        mText = style.GetString("text");
        StartWindowAnimation(0);
    }
    bool OnTaskAnimate() override {
        ++mRuns;
        for (const char* line : {"first", "second", "third"}) {
            // For the text 'level' the globals are level_first, level_second and level_third.
            // Names that are not defined are skipped.
            const str      key = str::getFormatted("%s_%s", mText, line);
            TWindowScript* script = TWindowManager::GetInstance()->GetScript();
            script->DoLuaString(str::getFormatted("if %s then %s() end", key, key));
        }
        return true;
    }
    int CountRuns() { return mRuns; }

    static inline int mAlive = 0;
    int               mRuns = 0;
    str               mText;
    TLuaBindings      mLua;
};
OV_DYNAMIC_CREATE(TLevel, TWindow)

TEST_F(Screens, APanelOpenedByATaskStopsThatTaskUntilItCloses) {
    mManager.AddWindowType("Level", TLevel::ClassId());
    AddScript("level.lua", "MakeDialog{ name = 'level', Level{ text = 'level' } }");
    AddScript("result.lua", "MakeDialog{ name = 'result', Level{ text = 'result' } }");
    Start("DoModal('level.lua') done = true");
    // level_first clears itself before it opens the panel; otherwise later runs of the level would
    // open more. The second CloseWindow in result_third must not fall through to the level below.
    Run("log = '' function Log(text) log = log .. text end"
        " function level_first() level_first = nil; DoModal('result.lua') Log('back ') end"
        " function result_first() Log('one ') end"
        " function result_second() Log('two ') end"
        " function result_third() CloseWindow() CloseWindow() end");
    Frame();
    EXPECT_EQ(Top(), "result");
    EXPECT_EQ(Eval("log"), "");
    EXPECT_EQ(Eval("CountRuns()"), "0"); // the panel's own
    // A new screen hangs below the one that was on top, so the panel's parent is the level's
    // dialog, and that dialog's first child is the TLevel.
    auto* level = mManager.GetTopModalWindow()->GetParent()->GetChildren()[0]->GetCast<TLevel>();
    EXPECT_EQ(level->mRuns, 1);
    Frame();
    EXPECT_EQ(Eval("log"), "one two ");
    EXPECT_EQ(level->mRuns, 1);
    Frame(3);
    EXPECT_EQ(Top(), "level"); // only the panel has closed
    EXPECT_EQ(Eval("log"), "one two back ");
    EXPECT_GT(level->mRuns, 1);
    EXPECT_EQ(Eval("done"), "nil");
}

// Both levels stand in one screen and are due in the same pass. The first opens a panel, and the
// second, whose turn comes later, must already be held back: its count stays 0 until the panel
// closes.
TEST_F(Screens, OnlyTheTopScreenWorksEvenWithinOnePass) {
    mManager.AddWindowType("Level", TLevel::ClassId());
    AddScript("level.lua", "MakeDialog{ Level{ text = 'level' }, Level{ name = 'tutor', text = 'tutor' } }");
    Start("DoModal('level.lua')");
    // Start runs the coroutine up to its first wait, so the screen can be searched before any
    // Frame.
    auto* tutor = Find("tutor")->GetCast<TLevel>();
    Run("function level_first() level_first = nil; DoModal('panel.lua') end");
    Frame(2);
    EXPECT_EQ(Top(), "panel");
    EXPECT_EQ(tutor->mRuns, 0);
    Run("CloseWindow()");
    Frame(2);
    EXPECT_GT(tutor->mRuns, 0);
}

TEST_F(Screens, ASwapDeletesTheOldWindowsBeforeItMakesNewOnes) {
    mManager.AddWindowType("Level", TLevel::ClassId());
    // alive is taken before MakeDialog, so on the second run it would be 1 if the old level still
    // existed.
    AddScript("level.lua",
              "alive = AliveLevels() MakeDialog{ name = 'level' .. tostring(n), Level{ text = 'level' } }");
    BindLuaFunction(
        mScript, "AliveLevels", +[] { return TLevel::mAlive; });
    Start("returned = DoModal('level.lua')");
    // Of two swaps in a row the later one counts.
    Run("n = 2 function level_first() level_first = nil; SwapToModal('nothing.lua') SwapToModal('level.lua') "
        "end");
    Frame(4);
    EXPECT_EQ(Top(), "level2");
    EXPECT_EQ(Eval("alive"), "0");
    EXPECT_EQ(TLevel::mAlive, 1);
    EXPECT_NE(Eval("CountRuns()"), "0");
    Run("CloseWindow('end')");
    Frame(3);
    // The loop's DoModal outlasts the swap and returns the value with which the new screen was
    // closed.
    EXPECT_EQ(Eval("returned"), "end");
}

TEST_F(Screens, NoFrameIsDrawnBetweenTwoScreens) {
    AddScript("next.lua", "MakeDialog{ name = 'next', Window{} }");
    Start("DoModal('panel.lua') DoModal('next.lua')");
    Run("CloseWindow()");
    std::string drawn;
    for (int i = 0; i < 3; ++i) {
        // No time passes and the update tasks are left out, so the change of screens has to come
        // from Update and the draw tasks alone.
        mManager.Update(0);
        TPlatform::GetInstance()->GetTaskList()->DoAll(TTask::kDraw); // what the drawing begins with
        drawn = Top();
        EXPECT_TRUE(drawn == "panel" || drawn == "next") << drawn;
    }
    EXPECT_EQ(drawn, "next");
}

// Closing the panel lets its coroutine go on to the swap, which replaces play with next. Both are
// done before the first drawing, so neither play nor the bare root is seen.
TEST_F(Screens, NoFrameIsEmptyWhenASwapFollowsADialog) {
    mManager.AddWindowType("Level", TLevel::ClassId());
    AddScript("next.lua", "MakeDialog{ name = 'next', Level{ text = 'next' } }");
    AddScript("play.lua", "MakeDialog{ name = 'play', Window{} }");
    Start("while true do DoModal('play.lua') end");
    Run("DoModal('panel.lua') SwapToModal('next.lua')");
    Run("CloseWindow()");
    std::string drawn;
    for (int i = 0; i < 4; ++i) {
        mManager.Update(0);
        mManager.DrawStack();
        drawn += Top() + " ";
    }
    EXPECT_EQ(drawn, "next next next next ");
    EXPECT_EQ(Eval("CountRuns()"), "4"); // the first time before it was seen
}

TEST_F(Screens, ASwapFromADialogLeavesNothingOfTheScreenBelow) {
    AddScript("play.lua", "MakeDialog{ name = 'play', Window{} }");
    AddScript("next.lua", "MakeDialog{ name = 'next', Window{} }");
    Start("while true do DoModal('play.lua') end");
    // This coroutine waits in its first DoModal. The swap throws away the screen it belongs to, so
    // it must neither open the second panel nor set never.
    Run("DoModal('panel.lua') DoModal('panel.lua') never = true"); // a level that is left asks for no more panels
    Run("SwapToModal('next.lua')");
    Run("CloseWindow()"); // as panels do after what follows them
    Frame(3);
    EXPECT_EQ(Top(), "next");
    // A dialog opened over play would have play's dialog as its parent; the root as parent shows
    // that play is gone.
    EXPECT_EQ(mManager.GetTopModalWindow()->GetParent(), mManager.GetScreen());
    EXPECT_EQ(Eval("never"), "nil");
    // This ends the loop's first DoModal, and the loop makes play anew.
    Run("CloseWindow()");
    Frame(3);
    EXPECT_EQ(Top(), "play");
}

TEST_F(Screens, APanelTakesTheFingerFromWhatItHolds) {
    AddScript("menu.lua", "MakeDialog{ name = 'menu', Button{ name = 'a', w = 50, h = 50,"
                          " command = function() pressed = true end } }");
    Start("DoModal('menu.lua')");
    Send(TEvent::kMouseDown, 10, 10);
    EXPECT_EQ(Find("a")->GetCast<TButton>()->GetState(), TButton::kDownOver);
    Run("DoModal('panel.lua')");
    Send(TEvent::kMouseUp, 10, 10);
    // Find searches only the top screen, which is the panel now, so the button is looked up from
    // the root.
    EXPECT_EQ(mManager.GetScreen()->GetChildWindow("a")->GetCast<TButton>()->GetState(), TButton::kUp);
    Run("CloseWindow()");
    Frame(3);
    EXPECT_EQ(Eval("pressed"), "nil");
}

// Both buttons cover the same square. A tap 3 frames, 48 ms, after the one that closed ask.lua is
// dropped; after 3 + 1 + 13 frames, 272 ms, a tap counts again.
TEST_F(Screens, ASecondTapOnWhatClosedAScreenIsNotForTheOneBelow) {
    AddScript("menu.lua", "MakeDialog{ name = 'menu', Button{ name = 'a', w = 50, h = 50,"
                          " command = function() pressed = true end } }");
    Start("DoModal('menu.lua')");
    AddScript("ask.lua",
              "MakeDialog{ Button{ name = 'yes', w = 50, h = 50, command = function() CloseWindow() end } }");
    Run("DoModal('ask.lua')");
    Frame();
    Tap("yes");
    Frame(3);
    Tap("a");
    Frame();
    EXPECT_EQ(Eval("pressed"), "nil");
    Frame(13);
    Tap("a");
    Frame();
    EXPECT_EQ(Eval("pressed"), "true");
}

// A command can wait inside DoModal while the frames go on, so answer stays nil until the dialog
// closes. Then both DoModal's result and gReturnValue hold yes, which gives yesyes.
TEST_F(Screens, CommandsWaitForTheirDialogs) {
    AddScript("menu.lua",
              "MakeDialog{ name = 'menu', Button{ name = 'quit', w = 50, h = 50, command = function()"
              " local a = DoModal('yesno.lua') answer = a .. tostring(gReturnValue) end } }");
    AddScript("yesno.lua", "MakeDialog{ name = 'yesno', x = 100, y = 100, w = 100, h = 100,"
                           " Button{ name = 'yes', command = function() CloseWindow('yes') end } }");
    Start("while true do DoModal('menu.lua') end");
    Tap("quit");
    Frame();
    EXPECT_EQ(Top(), "yesno");
    EXPECT_EQ(Eval("answer"), "nil");
    // The point lies in the quit button but outside the dialog, which begins at 100, 100.
    Tap(10, 10); // beside the dialog: nothing below it is touched
    Frame();
    EXPECT_EQ(Top(), "yesno");
    Tap("yes");
    Frame(3);
    EXPECT_EQ(Top(), "menu");
    EXPECT_EQ(Eval("answer"), "yesyes");
}

// Both taps come before the frame that runs commands. One CloseWindow must then lead back to the
// menu; a second panel would still be on top.
TEST_F(Screens, TwoPressesAtOnceOpenOneDialog) {
    AddScript("menu.lua",
              "MakeDialog{ name = 'menu', Button{ name = 'ask', w = 50, h = 50, command = function()"
              " DoModal('panel.lua') end } }");
    Start("while true do DoModal('menu.lua') end");
    Tap("ask");
    Tap("ask");
    Frame();
    Run("CloseWindow()");
    Frame(3);
    EXPECT_EQ(Top(), "menu");
}

// The upper dialog is destroyed from C++ without CloseWindow. The panel must have a running clock
// and the focus again, and the Lua text that waits for the dialog must go on.
TEST_F(Screens, ADestroyedScreenLeavesTheOneBelowAtWork) {
    Start("DoModal('panel.lua')");
    TModalWindow* panel = mManager.GetTopModalWindow();
    Run("DoModalString([[MakeDialog{ name = 'second', Window{} }]]) after = true");
    mManager.SafeDestroyWindow(mManager.GetTopModalWindow());
    Frame(2);
    EXPECT_EQ(mManager.GetTopModalWindow(), panel);
    EXPECT_FALSE(panel->GetClock()->IsPaused());
    EXPECT_EQ(mManager.GetFocus(), panel);
    EXPECT_EQ(Eval("after"), "true");
}

TEST_F(Screens, ABrokenCommandHurtsOnlyItself) {
    AddScript("menu.lua",
              "MakeDialog{ Button{ name = 'bad', w = 50, h = 50, command = function() error('oops') end },"
              " Button{ name = 'good', x = 100, w = 50, h = 50, command = function() good = true end } }");
    Start("DoModal('menu.lua')");
    Tap("bad");
    CaptureStderr();
    // The command runs here and not in Tap, so the capture could start after the tap. The error
    // gives one line, and the next button's command still runs.
    Frame();
    const std::string lines = GetCapturedStderr();
    EXPECT_EQ(lines.find("Lua error: "), 0u);
    EXPECT_EQ(std::count(lines.begin(), lines.end(), '\n'), 1) << lines;
    Tap("good");
    Frame();
    EXPECT_EQ(Eval("good"), "true");
}

TEST_F(Screens, AMissingScreenDoesNotHoldTheGame) {
    AddScript(
        "menu.lua",
        "MakeDialog{ Button{ name = 'play', w = 50, h = 50, command = function() played = true end } }");
    AddScript("empty.lua", "");
    Start("DoModal('menu.lua')");
    Run("count = 0; DoModalString('')");
    CaptureStderr();
    // Count 0 asks for missing.lua, a name without a file, count 1 for empty.lua, which makes no
    // dialog, and so on in turn. Each DoModal must return, yet the loop must also yield, or Run
    // would not come back.
    Run("while true do DoModal(count % 2 == 0 and 'missing.lua' or 'empty.lua') count = count + 1 end");
    Frame(5);
    GetCapturedStderr();
    EXPECT_GE(std::stoi(Eval("count")), 4);
    Run("DoModal = error"); // ends the loop
    CaptureStderr();
    Frame(3);
    GetCapturedStderr();
    Tap("play");
    Frame();
    EXPECT_EQ(Eval("played"), "true");
}

// Makes windows inside itself as its last step.
class TNest : public TWindow {
    OV_CLASS(TNest, TWindow)
public:
    void PostChildrenInit(TWindowStyle& style) override {
        TWindow::PostChildrenInit(style);
        // MakeDialog fills this window here instead of a new dialog. Its name and x are not taken
        // over: the test still finds the window as nest, at x = 20.
        TWindowManager::GetInstance()->DoLuaString(
            this, "MakeDialog{ name = 'other', x = 1, Text{ name = 'egg' } }");
        mEgg = GetChildWindow("egg", 1);
    }
    TWindow* mEgg = nullptr;
};
OV_DYNAMIC_CREATE(TNest, TWindow)

TEST_F(Screens, AWindowMayMakeItsOwnChildren) {
    mManager.AddWindowType("Nest", TNest::ClassId());
    AddScript("nest.lua", "MakeDialog{ name = 'tree', Nest{ name = 'nest', x = 20, y = 30, w = 40, h = 50 },"
                          " Text{ name = 'after' } }");
    Start("DoModal('nest.lua')");
    auto* nest = Find("nest")->GetCast<TNest>();
    ASSERT_TRUE(nest->mEgg);
    EXPECT_EQ(nest->GetWindowRect(), (TRect{20, 30, 60, 80}));
    // The inner MakeDialog must give the parent back; otherwise after would end up inside nest.
    EXPECT_EQ(Find("after")->GetParent(), mManager.GetTopModalWindow());
    // Later, with the coroutine waiting, too
    mManager.DoLuaString(nest, "MakeDialog{ Text{ name = 'chick' } }");
    EXPECT_TRUE(nest->GetChildWindow("chick", 1));
}

TEST_F(Screens, StylesHoldUntilTheirTableEnds) {
    // a takes w from base and h from SetStyle, 10 by 5. AppendStyle changes only w, so b is 30 by
    // 5, and PopStyle returns c to 20 by 5. d comes after the table that set the style and fills
    // the screen.
    AddScript("styles.lua", "local base = { w = 10 } MakeDialog{ Window{ SetStyle{ w = 20, h = 5 }, Window{ "
                            "name = 'a', parent = base },"
                            " AppendStyle{ w = 30 }, Window{ name = 'b' }, PopStyle(), Window{ name = 'c' } "
                            "}, Window{ name = 'd' } }");
    Start("DoModal('styles.lua')");
    const auto size = [&](const char* name) {
        const TRect rect = Find(name)->GetClientRect();
        return TPoint{rect.right, rect.bottom};
    };
    EXPECT_EQ(size("a"), (TPoint{10, 5}));
    EXPECT_EQ(size("b"), (TPoint{30, 5}));
    EXPECT_EQ(size("c"), (TPoint{20, 5}));
    EXPECT_EQ(size("d"), (TPoint{320, 240}));
}

TEST_F(Screens, TextsFromNativeCodeRunOnceAndInOrder) {
    Start("coroutine.yield() DoModal('panel.lua')");
    // Run's texts are held back during the bare yield, but Eval's, which wants a result, runs at
    // once and finds log unset. The frame runs both in order, giving 12. Once the script waits in
    // DoModal, a text runs immediately.
    Run("log = (log or '') .. 1");
    Run("log = log .. 2");
    EXPECT_EQ(Eval("log"), "nil"); // the script waits by itself and is not to be disturbed
    Frame();
    EXPECT_EQ(Eval("log"), "12");
    Run("log = log .. 3");
    EXPECT_EQ(Eval("log"), "123");
}

TEST_F(Screens, ClosingBelowEndsEveryDialogAbove) {
    Start("DoModal('panel.lua') order = order .. 'outer' finished = true");
    Run("order = '' DoModalString([[MakeDialog{ name = 'second', Window{} }]]) order = order .. 'inner '");
    EXPECT_EQ(Top(), "second");
    // Closing panel also closes second, which stands on it. The upper wait ends first, so its text
    // is added before that of the main loop.
    Run("PopModal('panel')");
    Frame(2);
    EXPECT_EQ(Top(), "_screen_");
    EXPECT_EQ(Eval("order"), "inner outer");
}

TEST_F(Screens, WithoutACoroutineDialogsStillOpen) {
    // No main loop was started; the text itself opens the panel, and closing it leaves the bare
    // root, named _screen_.
    Run("DoModal('panel.lua') never = true");
    Frame();
    EXPECT_EQ(Top(), "panel");
    Run("CloseWindow()");
    Frame(2);
    EXPECT_EQ(Top(), "_screen_");
}

TEST_F(Screens, ScriptsMayWaitForMessagesThemselves) {
    // The file goes on after MakeDialog and reads the messages itself. A press arrives as type 3
    // with the button's name, after its command has run: joining an unset pressed would fail.
    // Closing sends type 6, and when the file ends, DoModal returns.
    AddScript("own.lua",
              "MakeDialog{ Button{ name = 'a', w = 50, h = 50, command = function() pressed = 1 end } }"
              " local m = WaitForMessage() got = m.type .. m.text .. pressed"
              " got2 = WaitForMessage().type");
    Start("DoModal('own.lua') ended = true");
    Tap("a");
    Frame();
    EXPECT_EQ(Eval("got"), "3a1");
    Run("CloseWindow()");
    Frame(3);
    EXPECT_EQ(Eval("got2"), "6");
    EXPECT_EQ(Eval("ended"), "true");
}

} // namespace
