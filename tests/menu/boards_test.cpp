// What opens from the title's boards: help, medals and credits.

#include "engine/core/event.h"
#include "engine/files/file.h"
#include "game/menu/trophy_object.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"
#include "tests/support/folders.h"
#include "tests/support/main_menu.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class Boards : public testing::Test {
protected:
    Boards() {
        EXPECT_TRUE(WaitForMainMenu(game));
        game.RunFrames(5);
    }
    void Open(const std::string& script) {
        game.RunLua("DoModal('scripts/" + script + "')");
        game.RunFrames(3);
    }
    void Escape() {
        for (const auto type : {TEvent::kKeyDown, TEvent::kKeyUp}) {
            TEvent event;
            event.type = type;
            event.value = TEvent::kEscape;
            TWindowManager::GetInstance()->HandleEvent(&event);
        }
        game.RunFrames(3);
    }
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
    game.Tap(674, 648);
    game.Tap(674, 648);
    EXPECT_TRUE(FindOnTop("page3")->HasFlag(TWindow::kVisible));
    EXPECT_FALSE(FindOnTop("after")->HasFlag(TWindow::kVisible));
    game.Tap(512, 640);
    game.RunFrames(3);
    EXPECT_EQ(GetTop(), "mainmenu");
    for (const char* board : {"help", "medals", "credits"}) {
        Open(std::string(board) + ".lua");
        EXPECT_EQ(GetTop(), board);
        Escape();
        EXPECT_EQ(GetTop(), "mainmenu");
    }
}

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
        for (int y = 20; y < 280; ++y)
            for (int x = 0; x < 400; ++x) isSeen |= picture.At(x, y).Green() > 250;
    }
    EXPECT_TRUE(isSeen);
    TFile::AddMemoryFile("many.txt", nullptr, 0);
}
