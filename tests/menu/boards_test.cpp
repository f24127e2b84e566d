// What opens from the title's boards: help, medals and credits.

#include "engine/files/file.h"
#include "game/menu/trophy_object.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"
#include "tests/support/folders.h"
#include "tests/support/main_menu.h"
#include "tests/support/robot/evening.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Starts each test from the main menu; the few frames after the wait let it settle before the
// first tap or script.
class Boards : public testing::Test {
protected:
    Boards() {
        EXPECT_TRUE(WaitForMainMenu(game));
        game.RunFrames(5);
    }
    // Takes the bare file name of a script. The board is there only after some frames, so they are
    // run here and callers can look at once.
    void Open(const std::string& script) {
        game.RunLua("DoModal('scripts/" + script + "')");
        game.RunFrames(3);
    }
    void Escape() {
        game.Type("\x1b");
        game.RunFrames(3);
    }
    // Needs an open modal window, as the pointer is used unchecked. The name comes back as a
    // string of its own, so it can be compared after the window has gone.
    static std::string GetTop() {
        return TWindowManager::GetInstance()->GetTopModalWindow()->GetName().to_string();
    }

    TGameDriver game{BundleFolder()};
};

} // namespace

TEST_F(Boards, OpenAndCloseByFingerAndKeyboard) {
    game.Tap(906, 44);
    game.RunFrames(15);
    EXPECT_EQ(GetTop(), "help");
    // Two taps on the same spot lead to page3, where the way onward, "after", is no longer
    // offered.
    game.Tap(674, 648);
    game.Tap(674, 648);
    EXPECT_TRUE(FindOnTop("page3")->HasFlag(TWindow::kVisible));
    EXPECT_FALSE(FindOnTop("after")->HasFlag(TWindow::kVisible));
    game.Tap(512, 640);
    game.RunFrames(3);
    EXPECT_EQ(GetTop(), "mainmenu");
    // Script and window share their name, so one word serves to open the board and to recognise
    // it.
    for (const char* board : {"help", "medals", "credits"}) {
        Open(std::string(board) + ".lua");
        EXPECT_EQ(GetTop(), board);
        Escape();
        EXPECT_EQ(GetTop(), "mainmenu");
    }
}

class BoardsOfAnEvening : public testing::Test {
protected:
    BoardsOfAnEvening() { CreateRobotUser(game); }

    TGameDriver game{BundleFolder(), {.fast = true}};
};

TEST_F(BoardsOfAnEvening, PauseAtOnceForWhoIsAway) {
    OpenLevel(game, 1);
    game.RunSeconds(1);
    game.SetActive(false); // no frame comes any more
    ASSERT_TRUE(game.IsOn("pause"));
    // Measured while the game is inactive: the board must already stand at its final place, since
    // no frame could move it there. The second of frames that follows must leave it where it is,
    // and a top above 100 rules out a board still waiting at the upper edge.
    const int top = FindOnTop("resume")->GetDeviceWindowRect().top;
    game.SetActive(true);
    game.RunSeconds(1);
    EXPECT_EQ(FindOnTop("resume")->GetDeviceWindowRect().top, top);
    EXPECT_GT(top, 100);
}

TEST_F(BoardsOfAnEvening, EscapeIsTheWayBack) {
    // The rows build on each other, so their order matters: each script runs on the screen that
    // the row before has left. An empty back keeps the board open for the next row, and the empty
    // script expects the pause that Escape has just opened over hogminigame.
    const struct {
        std::string open, board, back;
    } kCases[] = {
        {"SetCurrLevelNum(1) SetLoadPart(2) LuaLoader()", "ps_start_board", "map"},
        {"SetCurrLevelNum(11) SetLoadPart(2) LuaLoader()", "lr_start_board", "map"},
        {"SetCurrLevelNum(5) SetLoadPart(2) LuaLoader()", "ps_start_board", ""},
        {"PS_HideStartPanel()", "ps_level", ""},
        {"CheatKey('L')", "ps_fail_board", "map"},
        {"SetLoadPart(5) LuaLoader()", "hog_start_board", ""},
        {"HideHogStartPanel(0)", "hogminigame", "pause"},
        {"", "pause", "hogminigame"},
        {"SetLoadPart(15) LuaLoader()", "sh_shop", ""},
        {"DoModal('scripts/sh_panel_buy.lua')", "sh_buy", "sh_shop"},
        {"SetLoadPart(4) ShowCutscene(1)", "comic", "map"},
    };
    for (const auto& [open, board, back] : kCases) {
        game.RunLua(open);
        EXPECT_TRUE(game.RunUntilOn(board)) << board;
        game.RunSeconds(1.5);
        if (back.empty()) continue; // only the way to the next one
        game.Type("\x1b");
        EXPECT_TRUE(game.RunUntilOn(back, 5)) << board;
    }
}

// The green of one point on the board's paper serves as its brightness. Escape runs only 3 frames,
// so the second picture falls into the fading; a board that vanished at once would make it equal
// to the last one and miss the margin of 10.
TEST_F(Boards, GiveWaySoftly) {
    const auto getPaper = [&] { return int(game.Capture().At(330, 670).Green()); };
    Open("help.lua");
    game.RunSeconds(0.5);
    const int open = getPaper();
    Escape();
    const int leaving = getPaper();
    game.RunSeconds(0.5);
    const int gone = getPaper();
    EXPECT_GT(open, leaving + 10);
    EXPECT_GT(leaving, gone + 10);
}

TEST_F(Boards, AMedalOfOldEveningsFadesInOnce) {
    game.RunLua("CreateUser('Ben')");
    TUserData* progress = TUserData::GetInstance();
    for (size_t level = 1; level <= 10; ++level)
        progress->mBlocks[TUserData::kStory].levels[level].levelhighscore = 100;
    progress->Save(); // as before there were medals
    TSettings::GetInstance()->SetCurrentUser(0);

    // A missing window or one of another type gives -1, which fails the comparison instead of
    // crashing the test.
    const auto getState = [](const char* medal) {
        auto* trophy = dynamic_cast<TTrophyObject*>(FindOnTop(medal));
        return trophy ? int(trophy->GetState()) : -1;
    };
    Open("medals.lua");
    EXPECT_EQ(getState("ship"), TTrophyObject::kShowing);
    EXPECT_EQ(getState("log_ride"), TTrophyObject::kNotEarned);
    game.RunSeconds(1);
    EXPECT_EQ(getState("ship"), TTrophyObject::kShown);
    Escape();
    // A medal that has faded in once must start as kShown, with no kShowing in between.
    Open("medals.lua");
    EXPECT_EQ(getState("ship"), TTrophyObject::kShown);
}

TEST_F(Boards, TheLastOfManyCreditsIsSeen) {
    const std::string credits = std::string(199, '\n') + "[The | end]\n";
    TFile::AddMemoryFile("many.txt", credits.data(), unsigned(credits.size()));
    game.RunLua("DoModalString[[MakeDialog{ Window{ w = 400, h = 300, CreditsWindow{ file = 'many.txt',"
                " time = 4000, fontsize = 20, columnwidth = 200 } } }]]");
    bool isSeen = false;
    for (int i = 0; i < 45 && !isSeen; ++i) {
        game.RunFrames(5);
        const TImage picture = game.Capture();
        // Any almost white point counts as text. The uppermost and lowest 20 rows of the 300 are
        // left out, so the line must come properly into the window.
        for (int y = 20; y < 280; ++y)
            for (int x = 0; x < 400; ++x) isSeen |= picture.At(x, y).Green() > 250;
    }
    EXPECT_TRUE(isSeen);
    // Registers the name again without data, so that this text is not left behind under it for
    // later tests.
    TFile::AddMemoryFile("many.txt", nullptr, 0);
}
