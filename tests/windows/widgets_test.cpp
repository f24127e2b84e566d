/*
 * Tries buttons, sliders, entries, texts, sprites and the console with touches, keys and Lua, and
 * reads back their states, places and messages. A Lua loop joins the type and text of each message
 * it gets to the global log; Log runs a frame so that they arrive, returns that global and clears
 * it. Checks therefore see just what came since the last Log, or nil when nothing did.
 */
#include "engine/render/sprite.h"
#include "engine/text/text_graphic.h"
#include "engine/windows/button.h"
#include "engine/windows/image.h"
#include "engine/windows/lua_console.h"
#include "engine/windows/slider.h"
#include "engine/windows/text_edit.h"
#include "tests/windows/screen_test.h"

using namespace OV51;

namespace {

// Tells the script which messages reach it.
class Widgets : public TScreenTest {
protected:
    Widgets() {
        Start("while true do local m = WaitForMessage() log = (log or '') .. m.type .. m.text .. ' ' end");
    }
    void Show(const std::string& entries) {
        AddScript("show.lua", "MakeDialog{ name = 'show', " + entries + "}");
        Run("function ReadShow() ReadFile('show.lua') end");
        // The dialog is pushed from C++ and then filled by the file, so no DoModal waits for it
        // and its messages go to the loop in the constructor.
        mManager.PushModal(new TModalWindow);
        Run("ReadShow()");
    }
    std::string Log() {
        Frame();
        const std::string log = Eval("log");
        Run("log = nil");
        return log;
    }
};

TEST_F(Widgets, RadioButtonsOfAGroupExcludeEachOther) {
    std::string buttons;
    // group is true for r1 and r4, which begins two groups: r1 to r3, and r4 with r5. Tapping r5
    // turns off r4 but leaves r2, and r1 then turns off r2.
    for (int i = 1; i <= 5; ++i)
        buttons +=
            str::getFormatted("Button{ name = 'r%d', type = kRadio, x = %d, w = 20, h = 20, group = %s },", i,
                              i * 30, i % 3 == 1 ? "true" : "false")
                .to_string();
    Show(buttons);
    const auto on = [&] {
        std::string names;
        for (int i = 1; i <= 5; ++i)
            if (Find(str::getFormatted("r%d", i))->GetCast<TButton>()->IsOn()) names += char('0' + i);
        return names;
    };
    for (const char* name : {"r2", "r4"}) Tap(name);
    EXPECT_EQ(on(), "24");
    Tap("r5");
    EXPECT_EQ(on(), "25");
    Tap("r1");
    EXPECT_EQ(on(), "15");
}

TEST_F(Widgets, AButtonIsPressedOnlyWhenTheFingerLeavesItInside) {
    Show("Button{ name = 'a', x = 10, y = 10, w = 50, h = 50 }, Button{ name = 'b', x = 100, w = 50, h = 50 "
         "}");
    auto* a = Find("a")->GetCast<TButton>();
    Send(TEvent::kMouseDown, 20, 20);
    EXPECT_EQ(a->GetState(), TButton::kDownOver);
    // This is over b, but the finger went down on a: a comes up, and the release presses neither
    // button.
    Send(TEvent::kMouseMove, 110, 20);
    EXPECT_EQ(a->GetState(), TButton::kUp);
    Send(TEvent::kMouseUp, 110, 20);
    EXPECT_EQ(Log(), "nil");
    Tap("a");
    EXPECT_EQ(Log(), "3a ");
    a->SetFlag(TWindow::kEnabled, false);
    Tap("a");
    EXPECT_EQ(Log(), "nil");
}

TEST_F(Widgets, EntriesTakeEachKeyOnce) {
    Show("TextEdit{ name = 'e', label = 'ab', length = 4, ignore = 'x', w = 100, h = 30, font = { "
         "'__DEFAULT', 20 } },"
         "Button{ name = 'ok', y = 50, w = 10, h = 10, default = true },"
         "Button{ name = 'back', y = 70, w = 10, h = 10, cancel = true }");
    bool shown = false;
    TTextEdit::SetKeyboard([&](bool show, TTextEdit::eKeyboard) { shown = show; });
    Type('c'); // nobody writes in it yet
    Tap("e");
    EXPECT_TRUE(shown);
    Type(TEvent::kBackspace);
    EXPECT_EQ(Eval("GetLabel('e')"), "a");
    // Starting from a, the x is ignored, three characters bring the length to 4 and the z no
    // longer fits. Only real changes are told, so with the backspace there are four messages 7e.
    // The é counts as one character though it takes two bytes.
    for (int key : {int('x'), int('<'), 0xe9, int('\\'), int('z')}) Type(key);
    EXPECT_EQ(Eval("GetLabel('e')"), "a<é\\");
    EXPECT_EQ(Log(), "7e 7e 7e 7e ");
    Type(TEvent::kEnter);
    Frame();
    EXPECT_EQ(Log(), "3ok ");
    Type(TEvent::kEscape, false);
    Frame();
    EXPECT_EQ(Log(), "3back ");
    Run("SetLabel('e', 'new')");
    EXPECT_EQ(Eval("GetLabel('e')"), "new");
    EXPECT_EQ(Log(), "nil");
    TRect bounds;
    Find("e")->GetCast<TText>()->GetTextBounds(&bounds);
    // The cursor goes before the first letter, so the backspace finds nothing and the a makes
    // anew; the second tap puts it behind the n, which the last backspace removes.
    Tap(bounds.left + 2, 10); // writing goes on where it is touched
    for (int key : {int(TEvent::kBackspace), int('a')}) Type(key);
    Tap(bounds.left + 2 * bounds.right / 3, 10);
    Type(TEvent::kBackspace);
    EXPECT_EQ(Eval("GetLabel('e')"), "aew");
    Run("DoModalString([[MakeDialog{ Window{} }]])");
    EXPECT_FALSE(shown);
    // The function set above refers to the local shown and must not outlive this test.
    TTextEdit::SetKeyboard([](bool, TTextEdit::eKeyboard) {});
}

TEST_F(Widgets, SlidersFollowTheFingerAndTell) {
    Show("Slider{ name = 's', x = 10, w = 100, h = 20, value = 0.5 }");
    auto* slider = Find("s")->GetCast<TSlider>();
    EXPECT_EQ(slider->GetValue(), 0.5f);
    EXPECT_EQ(Log(), "nil");
    // (35 - 10) / 100 gives 0.25. Outside the slider the finger still counts, and the value stops
    // at 1. Each change sends type 9 and the release type 10.
    Send(TEvent::kMouseDown, 35, 10);
    EXPECT_EQ(slider->GetValue(), 0.25f);
    Send(TEvent::kMouseMove, 300, 200);
    Send(TEvent::kMouseUp, 300, 200);
    EXPECT_EQ(slider->GetValue(), 1);
    EXPECT_EQ(Log(), "9s 9s 10s ");
    slider->SetValue(-3);
    EXPECT_EQ(slider->GetValue(), 0);
    EXPECT_EQ(Log(), "9s ");
    // With true as the second argument the change is not told.
    slider->SetValue(0.5f, true);
    EXPECT_EQ(Log(), "nil");
}

TEST_F(Widgets, PlacesCountBackFromTheWindowAround) {
    Show("Window{ name = 'a', x = 10, w = 100, h = 50, Window{ name = 'b', x = kCenter, y = kMax - 10, w = "
         "kMax - 40,"
         " h = 5 } }, Window{ name = 'c', fit = true, x = kCenter, Window{ x = 5, y = 6, w = 40, h = 50 } }");
    // b is 100 - 40 = 60 wide, so it is centred at (100 - 60) / 2 = 20, and its top is 50 - 10 =
    // 40. c takes its size from its child, 5 + 40 by 6 + 50, and (320 - 45) / 2 is cut to 137.
    EXPECT_EQ(Find("b")->GetWindowRect(), (TRect{20, 40, 80, 45}));
    EXPECT_EQ(Find("b")->GetDeviceWindowRect(), (TRect{30, 40, 90, 45}));
    EXPECT_EQ(Find("c")->GetWindowRect(), (TRect{137, 0, 182, 56}));
    Find("a")->SetWindowSize(200, 60);
    EXPECT_EQ(Find("b")->GetWindowRect(), (TRect{20, 50, 180, 55}));
    Find("b")->SetWindowPos(1, 2); // from here on it stays
    Find("a")->SetWindowSize(100, 50);
    // Only the place is fixed: the width still follows, 100 - 40 = 60.
    EXPECT_EQ(Find("b")->GetWindowRect(), (TRect{1, 2, 61, 7}));
}

TEST_F(Widgets, TouchesGoToWhatLiesBehindUnlessHandled) {
    Show("Button{ name = 'behind', w = 50, h = 50 }, Text{ name = 'cover', label = '#x' },"
         "Text{ name = 'link', y = 100, w = 100, h = 30, label = \"#<a id='behind'>press</a>\","
         " font = { '__DEFAULT', 30 } }");
    // cover comes later in the table and lies on top, but a plain text does not take the touch.
    Tap(10, 10);
    EXPECT_EQ(Log(), "3behind ");
    TRect bounds;
    auto* link = Find("link")->GetCast<TText>();
    link->GetTextBounds(&bounds);
    // A link sends the same message as a button named like its id.
    Tap((bounds.left + bounds.right) / 2, 115);
    EXPECT_EQ(Log(), "3behind ");
}

TEST_F(Widgets, AnEmptyEntryShowsItsCursor) {
    Show("TextEdit{ name = 'e', x = 10, w = 100, h = 50, font = { '__DEFAULT', 40, Color(1, 1, 1) } }");
    const auto lit = [&] {
        mManager.DrawStack();
        const auto screen = ReadScreen();
        int        rows = 0;
        // The cursor stands at the entry's left edge, so column 11 is counted over the 50 rows.
        // Without focus none is lit; with it more than half must be.
        for (int y = 0; y < 50; ++y) rows += (screen.At(11, y).value & 0xff) > 60;
        return rows;
    };
    EXPECT_EQ(lit(), 0);
    Tap("e");
    EXPECT_GT(lit(), 25);
}

TEST_F(Widgets, TextShrunkToFitGrowsWithItsWindow) {
    Show("Text{ name = 't', w = 30, h = 40, autoshrink = true, label = '#abcdefgh', font = { '__DEFAULT', 30 "
         "} }");
    auto* text = Find("t")->GetCast<TText>();
    EXPECT_LT(text->GetGraphic()->GetLineHeight(), 30u);
    text->SetWindowSize(300, 40);
    // The full 30 comes back, so shrinking starts from the size asked for, not from the last one
    // used.
    EXPECT_EQ(text->GetGraphic()->GetLineHeight(), 30u);
}

// A window that opens a screen, or notes what else the mouse does.
class TDoor : public TWindow {
    OV_CLASS(TDoor, TWindow)
public:
    bool CanAcceptFocus() const override { return true; }
    bool OnMouseDown(const TPoint&) override {
        TWindowManager::GetInstance()->GetScript()->DoLuaString(
            "DoModalString([[MakeDialog{ name = 'room', Window{} }]])");
        return true;
    }
    bool OnMouseUp(const TPoint&) override { return mNotes += "up ", true; }
    bool OnExtendedMouseEvent(const TPoint& point, TPlatform::ExtendedMouseEvents kind) override {
        // The point is relative to the window: 30 on the screen is 20 in a door at x = 10.
        return mNotes += str::getFormatted("%d at %d ", int(kind), point.x).get_utf8(), true;
    }
    bool OnMouseHover(const TPoint&) override { return mNotes += "hover ", true; }

    std::string mNotes;
};
OV_DYNAMIC_CREATE(TDoor, TWindow)

TEST_F(Widgets, ATouchThatOpensAScreenEndsThere) {
    mManager.AddWindowType("Door", TDoor::ClassId());
    Show("Door{ name = 'door', x = 10 }");
    auto*  door = Find("door")->GetCast<TDoor>();
    TEvent event;
    event.type = TEvent::kExtendedMouse;
    event.value = 1;
    event.point = {30, 5};
    EXPECT_TRUE(mManager.HandleEvent(&event));
    Send(TEvent::kMouseHover, 30, 5);
    EXPECT_EQ(door->mNotes, "1 at 20 hover ");
    // The down opens the room, so the up must not reach the door, and the focus belongs to the
    // room although the door accepts it.
    Tap(30, 5);
    EXPECT_EQ(door->mNotes, "1 at 20 hover ");
    EXPECT_EQ(mManager.GetFocus(), mManager.GetTopModalWindow());
}

TEST_F(Widgets, TheConsoleRunsLuaInCheatModeOnly) {
    const auto type = [](int key) {
        TEvent event;
        event.value = key;
        bool taken = false;
        for (int part : {TEvent::kKeyDown, TEvent::kChar, TEvent::kKeyUp}) {
            event.type = part;
            taken |= TLuaConsole::HandleEvent(&event);
        }
        return taken;
    };
    EXPECT_EQ(TLuaConsole::Init(), nullptr);
    EXPECT_FALSE(type('`'));
    TPlatform::SetConfig("cheatmode", "1");
    auto console = TLuaConsole::Init();
    EXPECT_FALSE(type('x'));
    EXPECT_TRUE(type('`'));
    // The two deletes take away 4 and <, which leaves x=5. The text is in two pieces because \x7f5
    // would be read as one escape; the check of c skips the zero at the string's end.
    for (const char c : "x=<4\x7f\x7f"
                        "5\r")
        if (c) type(c);
    EXPECT_EQ(Eval("x"), "5");
    mManager.DrawStack();
    console.reset();
    EXPECT_FALSE(type('`'));
}

TEST_F(Widgets, SpritesOfScriptsHangBelowOneRoot) {
    Run("Sprite{ name = 'cart', layer = 2, Sprite{ name = 'wheel' }, Sprite{ name = 'horse' } }()"
        " AnimatedSprite{ name = 'cook' }()");
    const auto root = mScript->GetRootSprite();
    ASSERT_EQ(root->GetChildren().size(), 2u);
    EXPECT_EQ(root->GetChildSprite("cart")->GetChildren().size(), 2u);
    Run("RemoveSprite('wheel') RemoveSprite('cart')");
    EXPECT_EQ(root->GetChildren().size(), 1u);
    testing::internal::CaptureStderr();
    // The error strikes while bad is being built; the next sprite must hang below the root again,
    // not below bad.
    Run("Sprite{ name = 'bad', function() error('oops') end }()");
    testing::internal::GetCapturedStderr();
    Run("Sprite{ name = 'good' }()");
    EXPECT_EQ(root->GetChildSprite("good")->GetParent(), root.get());
}

TEST_F(Widgets, ThePanelForOtherGamesOpensTheirPage) {
    // Written before Show, because the scan in AddScript then finds this file too.
    mFolder.Write("assets/xsell/xsell.xml",
                  "<games><game image='none' url='https://example.org/cafe'/></games>");
    Show("XSellWindow{ w = 50, h = 50 }");
    Tap(10, 10);
    // OpenBrowser of these tests opens nothing and notes the address under opened.
    EXPECT_EQ(TPlatform::GetConfig("opened"), "https://example.org/cafe");
}

// A window that is going takes its claims with it.
TEST_F(Widgets, DestroyedWindowsAreForgotten) {
    Show("TextEdit{ name = 'e', w = 50, h = 50 }, Button{ name = 'b', x = 50, w = 50, h = 50 }");
    Tap("e");
    Tap("b");
    TWindow* entry = Find("e");
    // Pressing a button does not take the focus from the entry.
    EXPECT_EQ(mManager.GetFocus(), entry);
    Send(TEvent::kMouseDown, 60, 10);
    for (const char* name : {"e", "b"}) mManager.SafeDestroyWindow(Find(name));
    Frame();
    EXPECT_EQ(mManager.GetFocus(), nullptr);
    EXPECT_EQ(Find("b"), nullptr);
    // The entry had the focus and the button the finger; neither claim may lead these events to a
    // deleted window.
    Send(TEvent::kMouseUp, 60, 10);
    Type('a');
}

} // namespace
