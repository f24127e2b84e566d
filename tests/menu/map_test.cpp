// The map of the park as a player finds it, with any progress behind him.

#include "engine/windows/button.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"

#include <fstream>
#include <gtest/gtest.h>
#include <unistd.h>

using namespace OV51;

namespace {

// Brings the game to the main menu and gives it a fresh user, whose progress the tests then set as
// they need it.
class Map : public testing::Test {
protected:
    Map() {
        EXPECT_TRUE(game.RunUntilOn("mainmenu"));
        game.RunFrames(10);
        game.RunLua("CreateUser('Ben')");
    }

    static TModalWindow* Top() { return TWindowManager::GetInstance()->GetTopModalWindow(); }
    // Searches only the topmost modal window, so the same name may mean another window once the
    // screen has changed. Null if there is none.
    static TWindow*      Find(const std::string& name) { return Top()->GetChildWindow(name); }
    static bool          IsSeen(const std::string& name) {
                 const TWindow* window = Find(name);
                 return window && window->HasFlag(TWindow::kVisible);
    }
    // Taps the middle of the window: edges at 100 and 140 give 120. A failed check ends only this
    // helper, and the test goes on without the tap.
    void Tap(const std::string& name) {
        ASSERT_TRUE(IsSeen(name)) << name;
        const TRect rect = Find(name)->GetDeviceWindowRect();
        game.Tap((rect.left + rect.right) / 2, (rect.top + rect.bottom) / 2);
        game.RunFrames(30); // a second tap at once may not be meant for the next screen
    }
    // Goes by way of the main menu, so that the map is built anew and finds the progress set in
    // between. Progress set while the map is open would come too late for its making.
    void Open(int highest, int current) {
        game.RunLua("SwapToModal('scripts/mainmenu.lua')");
        game.RunFrames(5);
        Progress().SetHighLevelNum(unsigned(highest), true, false);
        Progress().SetCurrLevelNum(unsigned(current));
        game.RunLua("SwapToModal('scripts/chooserestaurant.lua')");
        ASSERT_TRUE(game.RunUntilOn("map"));
        game.RunFrames(3);
    }
    static int GetButtonOn() { // of those that are seen; 0: none
        // Buttons of the restaurants not on show are passed over. If several were on, the lowest
        // level would be returned.
        for (int level = 1; level <= 30; ++level) {
            const std::string name = "level" + std::to_string(level);
            if (IsSeen(name) && Find(name)->GetCast<TButton>()->IsOn()) return level;
        }
        return 0;
    }

    static TUserData& Progress() { return *TUserData::GetInstance(); }
    TGameDriver       game{BundleFolder(), {.fast = true}};
};

} // namespace

TEST_F(Map, ShowsTheLevelThatComesNextInEachRestaurant) {
    // With 15 as the highest level, cafe 1 offers its last level, 10, and cafe 2 the newest, 15.
    // Cafe 3 starts at 21 and is still closed, so 15 stays selected and no button is on. Cafe 4
    // has no level buttons, so 35 is selected there but cannot be played.
    const struct {
        int  highest, cafe, selected, on;
        bool fire;
    } cases[] = {
        {0, 1, 1, 1, true},    {0, 2, 1, 0, false},   {15, 2, 15, 15, true}, {15, 3, 15, 0, false},
        {15, 1, 10, 10, true}, {35, 2, 20, 20, true}, {35, 4, 35, 0, true},
    };
    int shown = -1;
    for (const auto& [highest, cafe, selected, on, fire] : cases) {
        // Opens the map only when the progress changes, so cafes with the same progress are tapped
        // one after another on one map. The -1 forces the first opening, and max makes level 1 the
        // current one when nothing has been reached.
        if (std::exchange(shown, highest) != highest) Open(highest, std::max(highest, 1));
        Tap("cafe" + std::to_string(cafe));
        const std::string place = std::to_string(highest) + ", " + std::to_string(cafe);
        EXPECT_EQ(Progress().GetCurrLevelNum(), selected) << place;
        EXPECT_EQ(GetButtonOn(), on) << place;
        EXPECT_EQ(IsSeen("fire"), fire) << place;
        EXPECT_EQ(IsSeen("play"), on > 0) << place << ": only what is shown can be played";
        // The first level of each cafe: 1, 11 and 21. The fourth would give 31, for which no
        // button is shown.
        EXPECT_EQ(IsSeen("level" + std::to_string(10 * cafe - 9)), cafe <= 3) << place;
    }
    // The current level, not the highest, is preselected if the two differ.
    Open(15, 12); // played again
    EXPECT_EQ(GetButtonOn(), 12);
}

TEST_F(Map, TellsWhatWasReached) {
    // Wraps the Button function to remember each button's graphics under its name. This has to
    // happen before Open, since the map makes its buttons then.
    game.RunLua(
        "made, make = {}, Button function Button(t) made[t.name or ''] = t.graphics return make(t) end");
    auto& levels = Progress().GetBlock().levels;
    levels[11].levelhighscore = levels[12].levelhighscore = 900;
    levels[12].expertcollected = 1;
    // 1, 2 and 4 have a different sum for every choice among them, so the 3 expected below proves
    // that table and queue are counted and the drive-through is not.
    levels[12].customerslostontable = 1;
    levels[12].customerslostonqueue = 2;
    levels[12].customerslostondrivethrough = 4;
    Progress().Save();
    Open(13, 13);
    EXPECT_EQ(game.AskLua("made.level11 == MapGoalButtonGraphics2"), "true");
    EXPECT_EQ(game.AskLua("made.level12 == MapExpertButtonGraphics2"), "true");
    EXPECT_EQ(game.AskLua("made.level14 == MapLockedButtonGraphics2"), "true");
    EXPECT_EQ(game.AskLua("GetLabel('bestscore')"), "Not won yet");
    Tap("level12");
    EXPECT_EQ(game.AskLua("GetLabel('level_name')"), "Level 12");
    EXPECT_EQ(game.AskLua("GetLabel('bestscore')"), "Best score: 900");
    EXPECT_EQ(game.AskLua("GetLabel('customerslost_shadow')"), "Guests lost: 3");
    // The tap finds a visible button but must leave level 12 selected.
    Tap("level14"); // locked
    EXPECT_EQ(Progress().GetCurrLevelNum(), 12);
}

TEST_F(Map, ANewWorldAnnouncesItselfOnce) {
    Open(0, 1);
    EXPECT_FALSE(IsSeen("shine1"));
    // 11 is the first level of the second restaurant, so only that one shines, and only at the
    // first opening.
    Open(11, 11);
    EXPECT_TRUE(IsSeen("shine2"));
    EXPECT_FALSE(IsSeen("shine1") || IsSeen("shine3"));
    Open(11, 11);
    EXPECT_FALSE(IsSeen("shine2"));
}

TEST_F(Map, LeadsToTheLevelInTheModeThatIsShown) {
    Open(7, 7);
    Tap("expert_mode");
    ASSERT_TRUE(game.RunUntilOn("map"));
    EXPECT_EQ(GetButtonOn(), 1); // the experts begin anew
    Tap("story_mode");
    ASSERT_TRUE(game.RunUntilOn("map"));
    EXPECT_EQ(GetButtonOn(), 7);
    Tap("level5");
    Tap("play");
    ASSERT_TRUE(game.RunUntilOn("ps_start_board"));
    EXPECT_EQ(Progress().GetCurrLevelNum(), 5);
    EXPECT_EQ(Progress().mGameMode, TUserData::kStory);
    game.RunLua("PS_HideStartPanel()");
    ASSERT_TRUE(game.RunUntilOn("ps_level"));
    game.RunLua("PS_ToMap()");
    ASSERT_TRUE(game.RunUntilOn("map"));
    // Coming back from a level the map keeps the one just played, though 7 is the highest.
    EXPECT_EQ(GetButtonOn(), 5);
}

// A desktop whose services only write down what they are asked for
TEST_F(Map, AsksOnceWhetherToCallTheAbsentPlayer) {
    // mkdtemp replaces the six X in the string itself, so from here on it holds the folder's real
    // name.
    std::string desktop = (std::filesystem::temp_directory_path() / "desktop-XXXXXX").string();
    ASSERT_TRUE(mkdtemp(desktop.data()));
    std::filesystem::create_directory(desktop + "/systemd");
    std::ofstream(desktop + "/systemd/private");
    for (const char* program : {"/notify-send", "/systemd-run", "/systemctl"}) {
        // Each script appends its own path and its arguments to one log. The permissions are
        // needed because a file without them would not be run from PATH.
        std::ofstream(desktop + program) << "#!/bin/sh\necho \"$0 $*\" >> '" << desktop << "/log'\n";
        std::filesystem::permissions(desktop + program, std::filesystem::perms::owner_all);
    }
    const auto read = [&] {
        std::ifstream log(desktop + "/log");
        return std::string(std::istreambuf_iterator<char>(log), {});
    };
    const std::string path = getenv("PATH");
    // The folder comes first, so its scripts are found before the system's programs, while
    // everything else is still found behind it.
    setenv("PATH", (desktop + ":" + path).c_str(), 1);
    setenv("XDG_RUNTIME_DIR", desktop.c_str(), 1);

    // If this pause already sent a message, notify-send would stand in the log twice and the
    // comparison of its first and last place would fail.
    game.SetActive(false); // nobody has allowed anything
    game.SetActive(true);
    game.RunLua("SwapToModal('scripts/chooserestaurant.lua')");
    ASSERT_TRUE(game.RunUntil([] { return IsSeen("yes"); }));
    game.RunFrames(20);
    Tap("yes");
    EXPECT_TRUE(game.IsOn("map"));
    EXPECT_TRUE(TSettings::GetInstance()->GetNotificationsAlertDismissed());
    EXPECT_TRUE(TSettings::GetInstance()->GetNotificationsState());
    // The map is opened anew and given time to ask; it must stay on top without a second question.
    Open(1, 1);
    game.RunFrames(40);
    EXPECT_TRUE(game.IsOn("map"));

    game.SetActive(false);
    // The programs may write a little later than they are called, so the log is read again every
    // 10 milliseconds, for 5 seconds at most.
    for (int i = 0; i < 500 && read().find("notify-send") == std::string::npos; ++i) usleep(10000);
    const std::string written = read();
    EXPECT_EQ(written.find("notify-send"), written.rfind("notify-send")) << written;
    EXPECT_NE(written.find("your guests ask for you"), std::string::npos) << written;
    // The game ends before the environment is restored and the folder removed, so whatever it
    // calls on its way out still meets these scripts.
    game.Quit();
    setenv("PATH", path.c_str(), 1);
    unsetenv("XDG_RUNTIME_DIR");
    std::filesystem::remove_all(desktop);
}
