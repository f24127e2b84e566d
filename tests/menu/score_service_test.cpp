// Names on their way into scripts, and scores on theirs to the service.

#include "game/progress/settings.h"
#include "tests/support/folders.h"
#include "tests/support/main_menu.h"
#include "tests/support/score_server.h"

#include <gtest/gtest.h>

#include <atomic>

using namespace OV51;

namespace {

class ScoreService : public testing::Test {
protected:
    ScoreService() { EXPECT_TRUE(WaitForMainMenu(game)); }
    ~ScoreService() override {
        TPlatform::SetConfig(TPlatform::kHiscoreLocalOnly, "1");
        TPlatform::SetConfig("hiscoreurl", "");
    }
    void Press(const char* button) {
        ASSERT_TRUE(FindOnTop(button)) << button;
        const TRect place = FindOnTop(button)->GetDeviceWindowRect();
        game.Tap((place.left + place.right) / 2, (place.top + place.bottom) / 2);
        game.RunFrames(15);
    }
    static bool IsShown(const char* window) {
        return FindOnTop(window) && FindOnTop(window)->HasFlag(TWindow::kVisible);
    }

    TScoreServer server;
    TGameDriver  game{BundleFolder()};
};

} // namespace

TEST_F(ScoreService, NamesArriveAsTheyAre) {
    const std::vector<str> names = {"O'Neil", "a\\b", "'..x..'"};
    for (const str& name : names) TSettings::GetInstance()->CreateUser(name);
    game.RunLua(
        "DoModalString[[function UpdatePlayerChoices(current, count, names) gTold = count .. "
        "table.concat(names, '|') end"
        " MakeDialog{ ChoosePlayerWindow{ Button{ name = 'button1', type = kRadio, on = true } } }]]");
    game.RunFrames(3);
    EXPECT_EQ(game.AskLua("gTold"), "3O'Neil|a\\b|'..x..'");
    EXPECT_EQ(game.AskLua("GetSelectedPlayerName()"), "a\\b");
    EXPECT_EQ(game.AskLua("tostring(UserChanged())"), "false");
}

TEST_F(ScoreService, AShorterListOfTablesShowsItsFirst) {
    std::atomic<bool> isShort = false;
    TWebServer        tables([&](const std::string& request) {
        const bool asksForList = request.find("action=categories") != std::string::npos;
        return TWebServer::Ok(!asksForList ? "<reply/>"
                                     : isShort    ? "<reply><category name=\"One\"/></reply>"
                                               : "<reply><category name=\"One\"/><category name=\"Two\"/></reply>");
    });
    TPlatform::SetConfig(TPlatform::kHiscoreLocalOnly, "0");
    TPlatform::SetConfig("hiscoreurl", tables.Address());
    game.RunLua("DoModal('scripts/hiscore.lua')");
    game.RunFrames(5);
    const auto waitForTable = [&] {
        return game.RunUntil([&] { return game.AskLua("HSGetState()") == "4"; }, 10);
    };
    Press("view");
    EXPECT_TRUE(waitForTable());
    Press("categoryright");
    EXPECT_TRUE(waitForTable());
    EXPECT_EQ(game.AskLua("GetLabel('category')"), "Two");
    isShort = true;
    Press("viewlocal");
    Press("view");
    EXPECT_TRUE(waitForTable());
    EXPECT_EQ(game.AskLua("GetLabel('category')"), "One");
}

TEST_F(ScoreService, ASecondTryBringsTheScoreIntoTheTable) {
    TSettings::GetInstance()->CreateUser("Ben");
    TSettings::GetInstance()->mHiscores->LogScore(700);
    TPlatform::SetConfig(TPlatform::kHiscoreLocalOnly, "0"); // no address yet: nobody answers
    game.RunLua("DoModal('scripts/hiscore.lua')");
    game.RunFrames(5);
    Press("submit");
    EXPECT_FALSE(IsShown("submittoserver"));
    game.RunLua("KludgeSetFocus('nameedit')");
    game.Type("O'Ben");
    game.RunFrames(3);
    Press("submittoserver");
    EXPECT_TRUE(game.RunUntil([] { return IsShown("submiterror"); }, 5));
    TPlatform::SetConfig("hiscoreurl", server.Address());
    Press("submiterrorok");
    Press("submittoserver");
    EXPECT_TRUE(
        game.RunUntil([&] { return FindOnTop("scrollup") && game.AskLua("HSGetState()") == "4"; }, 10));
    EXPECT_EQ(game.AskLua("GetLabel('name1') .. GetLabel('score1')"), "O'Ben700");
    EXPECT_TRUE(IsShown("congratulations"));
    EXPECT_EQ(game.AskLua("GetLuaServerSubmitSetupVars(true):sub(1, 19)"), "gNameEdit='O\\'Ben';");
}
