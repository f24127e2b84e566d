// Names on their way into scripts, and scores on theirs to the service.

#include "game/progress/settings.h"
#include "tests/support/folders.h"
#include "tests/support/main_menu.h"
#include "tests/support/score_server.h"

#include <gtest/gtest.h>

#include <atomic>

using namespace OV51;

namespace {

// Plays the high score screen of a running game against web servers whose replies the tests
// choose. The fixture starts the game and waits for its main menu; each test then sets up players
// or replies, presses buttons by name and polls the script's state until the screen has settled.
// Server address and local-only switch live in the platform's config, outside the fixture, so the
// destructor puts them back before the game goes. Reply functions run while the test goes on,
// hence the atomic flags they share with it.
class ScoreService : public testing::Test {
protected:
    ScoreService() { EXPECT_TRUE(WaitForMainMenu(game)); }
    ~ScoreService() override {
        TPlatform::SetConfig(TPlatform::kHiscoreLocalOnly, "1");
        TPlatform::SetConfig("hiscoreurl", "");
    }
    // Taps the middle of the window's place on the device, then gives the screen 15 frames to
    // react. A failed ASSERT leaves just this method, and the test goes on.
    void Press(const char* button) {
        ASSERT_TRUE(FindOnTop(button)) << button;
        const TRect place = FindOnTop(button)->GetDeviceWindowRect();
        game.Tap((place.left + place.right) / 2, (place.top + place.bottom) / 2);
        game.RunFrames(15);
    }
    // States are compared as text, since AskLua answers with strings. The tests await 4 after a
    // table has come, 5 after a failed request and 0 back at the local scores.
    bool WaitForState(const char* state) {
        return game.RunUntil([&] { return game.AskLua("HSGetState()") == state; }, 10);
    }
    // The config has to be set before "view" is pressed, because that press sends the request.
    void OpenTable(const TWebServer& tables) {
        TPlatform::SetConfig(TPlatform::kHiscoreLocalOnly, "0");
        TPlatform::SetConfig("hiscoreurl", tables.Address());
        game.RunLua("DoModal('scripts/hiscore.lua')");
        game.RunFrames(5);
        Press("view");
        EXPECT_TRUE(WaitForState("4"));
    }
    // A window that isn't there counts as not shown, so callers needn't look for it first.
    static bool IsShown(const char* window) {
        return FindOnTop(window) && FindOnTop(window)->HasFlag(TWindow::kVisible);
    }

    // Declared before the game and so destroyed after it: the game never outlives the server it
    // may be talking to.
    TScoreServer server;
    TGameDriver  game{BundleFolder(), {.fast = true}};
};

} // namespace

TEST_F(ScoreService, NamesArriveAsTheyAre) {
    // A quote, a backslash and a piece that would turn into code if it were pasted between single
    // quotes in Lua. With the plain numbers these make ten players.
    for (const char* name : {"O'Neil", "a\\b", "'..x..'", "4", "5", "6", "7", "8", "9", "10"})
        TSettings::GetInstance()->CreateUser(name);
    // Goes past CreateUser and writes to the preferences directly, which brings the number of
    // players to twelve.
    for (const char* name : {"11", "12"}) // of a time when there could be more
        TSettings::GetInstance()->mPrefs.SetStr("name", name, TSettings::GetInstance()->mPrefs.AddUser());
    // Players count from 0, so this is a\b.
    TSettings::GetInstance()->SetCurrentUser(1);
    // The script brings its own UpdatePlayerChoices to catch what the window reports. gTold is
    // global so that AskLua can read it afterwards.
    game.RunLua(
        "DoModalString[[function UpdatePlayerChoices(current, count, names) gTold = count .. "
        "table.concat(names, '|') end"
        " MakeDialog{ ChoosePlayerWindow{ Button{ name = 'button1', type = kRadio, on = true } } }]]");
    game.RunFrames(3);
    // Count and names run together: 12 is the number of players, and the names begin with O'Neil
    // and stop after the tenth.
    EXPECT_EQ(game.AskLua("gTold"), "12O'Neil|a\\b|'..x..'|4|5|6|7|8|9|10"); // the list shows ten
    EXPECT_EQ(game.AskLua("GetSelectedPlayerName()"), "a\\b");
    EXPECT_EQ(game.AskLua("tostring(UserChanged())"), "false");
}

TEST_F(ScoreService, AShorterListOfTablesShowsItsFirst) {
    // Declared before the server that reads it, so it is still there when the last request is
    // answered.
    std::atomic<bool> isShort = false;
    TWebServer        tables([&](const std::string& request) {
        // One server gets both kinds of request: the list of tables and the rows of one table,
        // which stay empty here.
        const bool asksForList = request.find("action=categories") != std::string::npos;
        return TWebServer::Ok(!asksForList ? "<reply/>"
                                     : isShort    ? "<reply><category name=\"One\"/></reply>"
                                               : "<reply><category name=\"One\"/><category name=\"Two\"/></reply>");
    });
    OpenTable(tables);
    Press("categoryright");
    EXPECT_TRUE(WaitForState("4"));
    EXPECT_EQ(game.AskLua("GetLabel('category')"), "Two");
    isShort = true;
    // Going to the local scores and back asks for the list anew. The second table was chosen, but
    // the new list has just one, so the choice must fall back to the first.
    Press("viewlocal");
    Press("view");
    EXPECT_TRUE(WaitForState("4"));
    EXPECT_EQ(game.AskLua("GetLabel('category')"), "One");
}

TEST_F(ScoreService, ATableScrollsToItsEndAndWithoutAnAnswerThereIsTheLocalOne) {
    std::string rows;
    for (int rank = 1; rank <= 23; ++rank)
        rows += "<score rank=\"" + std::to_string(rank) +
                "\" name=\"Ann\" anonymous=\"1\" value=\"9\" data=\"\"/>";
    std::atomic<bool> waits = false, works = true;
    TWebServer        tables([&](const std::string& request) {
        while (waits) usleep(1000);
        const bool asksForList = request.find("action=categories") != std::string::npos;
        return works ? TWebServer::Ok("<reply>" + (asksForList ? "<category name=\"One\"/>" : rows) +
                                             "</reply>")
                            : "";
    });
    OpenTable(tables);
    std::string ranks = game.AskLua("GetLabel('1')");
    for (const char* button : {"scrolldown", "scrolldown", "scrollup"}) {
        Press(button);
        ranks += game.AskLua("GetLabel('1')");
    }
    // The first row's rank after opening and after each press: down by ten from 1 to 11, then to
    // 19 instead of 21 because the 23 rows end, then up by ten to 9.
    EXPECT_EQ(ranks, "1.11.19.9.");

    works = false;
    // Must be set before "view" is pressed, or the answer could arrive before the press that is to
    // be ignored.
    waits = true;
    Press("viewlocal");
    Press("view");
    const int mode = TSettings::GetInstance()->mCurrentGameMode;
    Press("gamemoderight"); // nothing while a request runs
    EXPECT_EQ(TSettings::GetInstance()->mCurrentGameMode, mode);
    // Lets the held request go; it now gets an empty answer instead of a reply, which must end in
    // the error state.
    waits = false;
    EXPECT_TRUE(WaitForState("5"));
    EXPECT_TRUE(IsShown("error"));
    Press("viewlocal");
    EXPECT_TRUE(WaitForState("0"));
}

TEST_F(ScoreService, ASecondTryBringsTheScoreIntoTheTable) {
    TSettings::GetInstance()->CreateUser("Ben");
    // Logged before the dialog opens, so there is a score to submit.
    TSettings::GetInstance()->mHiscores->LogScore(700);
    TPlatform::SetConfig(TPlatform::kHiscoreLocalOnly, "0"); // no address yet: nobody answers
    game.RunLua("DoModal('scripts/hiscore.lua')");
    game.RunFrames(5);
    Press("submit");
    // The button stays away until a name has been written.
    EXPECT_FALSE(IsShown("submittoserver"));
    game.RunLua("KludgeSetFocus('nameedit')");
    game.Type("O'Ben");
    game.RunFrames(3);
    Press("submittoserver");
    EXPECT_TRUE(game.RunUntil([] { return IsShown("submiterror"); }, 5));
    // The dialog stays open while the address changes, so the second try has to use the new one.
    TPlatform::SetConfig("hiscoreurl", server.Address());
    Press("submiterrorok");
    Press("submittoserver");
    EXPECT_TRUE(
        game.RunUntil([&] { return FindOnTop("scrollup") && game.AskLua("HSGetState()") == "4"; }, 10));
    EXPECT_EQ(game.AskLua("GetLabel('name1') .. GetLabel('score1')"), "O'Ben700");
    EXPECT_TRUE(IsShown("congratulations"));
    // The 19 characters are exactly this assignment, with the quote in the name escaped for Lua.
    EXPECT_EQ(game.AskLua("GetLuaServerSubmitSetupVars(true):sub(1, 19)"), "gNameEdit='O\\'Ben';");
}
