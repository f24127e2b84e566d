// When a level ends, where each way out of it leads and what the developers' keys do, in both families and both modes. The
// restaurants are nearly empty, and without pictures.

#include "engine/files/file.h"
#include "engine/script/script.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_windows.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_windows.h"
#include "game/scene/effects/fly_image.h"
#include "game/scene/effects/fly_text.h"
#include "game/scene/effects/particles.h"
#include "game/scene/effects/quality.h"
#include "tests/support/restaurant_services.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Opens one level window at a time over files made up in memory and finds out where it leads. The
// fixture replaces the script functions that would show a screen or a board by ones that note its
// name, so a test calls a way out, lets some frames pass and compares the note. Open begins with a
// fresh window and empty notes, and has to come before Frames and Level. GetFiles keeps the levels
// so bare that each thing still going on in a restaurant can be tested by itself.
std::map<std::string, std::string> GetFiles() {
    std::map<std::string, std::string> files;
    const std::string                  who = "<customer1 color='1' count='1' order_1='1'/>";
    std::string                        pack;
    // The first level of a pack is empty, the second has a guest for the line, the third a car.
    // NothingThatIsLeftIsCutOff counts on this order.
    for (const std::string& content :
         {std::string(), "<line1>" + who + "</line1>", "<line7>" + who + "</line7>"})
        pack += "<level time='60' goal='400' expert_goal='600' is_dessert='1'>" + content + "</level>";
    // Seven more make ten to a pack, so level 11 is again an empty first one. The goals 400 and
    // 600 are the scores which the developers' keys W and E set.
    for (int i = 3; i < 10; ++i) pack += "<level time='60' goal='400' expert_goal='600'/>";
    for (const char* name : {"version1/pack1", "version1/pack2", "version1/pack3", "version2/pack4"})
        files["assets/config/levels/" + std::string(name) + ".xml"] = "<levels>" + pack + "</levels>";
    // What can be taken from the dessert's place is a dirty plate.
    const std::string place = " pos='500 300' layer='10' control_pnt='30 16'",
                      box = "<bbox x1='-20' y1='-20' x2='20' y2='-20' x3='20' y3='20' x4='-20' y4='20'/>";
    // The box reaches 20 to each side of 500, 300, which is where NothingThatIsLeftIsCutOff taps.
    files["assets/config/log_ride/o_dessert.xml"] =
        "<object><level1 product='dirty_plate'" + place + ">" + box + "</level1></object>";
    files["assets/config/log_ride/recipes.xml"] =
        "<recipes><recipe><stage product='dirty_plate'/></recipe></recipes>";
    files["assets/config/pirate_ship/o_supply_st.xml"] =
        "<supply_st><dessert item='3'" + place + ">" + box + "</dessert></supply_st>";
    for (const char* world : {"log_ride", "pirate_ship"})
        files["assets/config/" + std::string(world) + "/c_customers_queue.xml"] =
            "<customers_queue num_places_in_queue='2'/>";
    return files;
}

// Used for making the files as well as for comparing the notes, so both have the same form.
std::string GetScript(const std::string& screen) {
    return "scripts/" + screen + ".lua";
}

class LevelWindow : public testing::Test {
protected:
    LevelWindow() {
        // A script of a single blank is enough: it only has to exist, because the window passes by
        // what the bundle lacks.
        for (const char* screen :
             {"mainmenu", "hiscore", "chooserestaurant", "sh_shop_loop", "minigame_flip_the_plate/fp_loop",
              "minigame_hog/hog_loop", "minigame_up_in_the_air/ua_loop", "minigame_stacker/stacker_loop",
              "comics/comic2/scene1", "comics/comic3/scene1", "comics/comic_final/scene1"})
            TFile::AddMemoryFile(GetScript(screen).c_str(), " ", 1);
        // No screen opens. The global screen keeps the last one asked for, and board the last
        // panel.
        Run("function SwapToModal(name) screen = name end function DoModal(name) board = name end");
    }

    static TUserData& Progress() { return *TUserData::GetInstance(); }
    static void       Run(const std::string& lua) { TPlatform::GetInstance()->GetScript()->DoLuaString(lua); }
    static std::string Get(const char* global) {
        TScript* script = TPlatform::GetInstance()->GetScript();
        // A global that is not set comes back as "nil". One result is asked for and has to be
        // popped, or it would stay on the script's stack.
        script->DoLuaString(str("return tostring(") + global + ")", -1, 1);
        return script->PopString().to_string();
    }
    // Null once the window has left its level, by which the tests tell leaving from staying.
    static TRestaurantLevel* Level() {
        if (TPSLevel::GetInstance()) return TPSLevel::GetInstance();
        return TLRLevel::GetInstance();
    }

    void Open(int level, int mode = TUserData::kStory) {
        // The old window goes before the new one is made, since the level is reached through
        // GetInstance and there should be one at a time.
        mWindow.reset();
        Run("screen = 'none' board = 'none'");
        // Mode, number and empty progress have to be in place before the window is made, because
        // it sets up its level from them.
        TSettings::GetInstance()->SetCurrentGameMode(mode);
        Progress().SetCurrLevelNum(unsigned(level));
        Progress().mLevel = {};
        if (level <= 10)
            mWindow = std::make_unique<TPSGameLoop>();
        else
            mWindow = std::make_unique<TLRGameLoop>();
        // The window wants a style from the script, and an empty table will do.
        Run("style = {}");
        const auto   table = TPlatform::GetInstance()->GetScript()->GetGlobalTable("style");
        TWindowStyle style(*table);
        mWindow->Init(style);
        mWindow->PostChildrenInit(style);
        Frames(1);
    }
    void Frames(int count) {
        for (; count > 0; --count) {
            // The clock moves first, otherwise the window would find that no time has passed.
            mServices.PassTime(100);
            mWindow->OnTaskAnimate();
        }
    }

    // Declared before the window and so destroyed after it: the window still needs these services
    // while it goes.
    TRestaurantServices           mServices{GetFiles()};
    std::unique_ptr<TLevelWindow> mWindow;
};

} // namespace

TEST_F(LevelWindow, EveryWayOutLeadsToItsScreen) {
    constexpr int     kStory = TUserData::kStory, kExpert = TUserData::kExpert;
    const std::string kShop = "sh_shop_loop", kMap = "chooserestaurant", kMenu = "mainmenu",
                      kHere = "none"; // the next level begins in the same window
    // The column next is the level number after the way out. A comic that has not been seen comes
    // before the map or the menu, so winning level 10 leads to comic2 the first time and to the
    // map later, with 11 as the next level both times.
    const struct {
        int         mode, level;
        bool        comicsSeen;
        std::string way, screen;
        int         next;
    } kWays[] = {
        // Won
        {kStory, 1, false, "NextLevel()", kHere, 2},
        {kStory, 2, false, "NextLevel()", kHere, 3},
        {kStory, 3, false, "NextLevel()", kShop, 4},
        {kStory, 9, false, "NextLevel()", kShop, 10},
        {kStory, 10, false, "NextLevel()", "comics/comic2/scene1", 11},
        {kStory, 10, true, "NextLevel()", kMap, 11},
        {kStory, 11, false, "NextLevel()", kShop, 12},
        {kStory, 19, false, "NextLevel()", kShop, 20},
        {kStory, 20, false, "NextLevel()", "comics/comic3/scene1", 21},
        {kStory, 20, true, "NextLevel()", kMap, 21},
        {kStory, 30, false, "NextLevel()", "comics/comic_final/scene1", 1},
        {kStory, 30, true, "NextLevel()", kMenu, 30},
        {kStory, 32, true, "NextLevel()", kMenu, 32},
        {kExpert, 1, false, "NextLevel()", kShop, 2},
        {kExpert, 10, false, "NextLevel()", "comics/comic2/scene1", 11},
        {kExpert, 11, false, "NextLevel()", kShop, 12},
        {kExpert, 30, true, "NextLevel()", kMenu, 30},
        // Lost, or begun again
        {kStory, 3, false, "ResetLevel(true)", kHere, 3},
        {kStory, 4, false, "ResetLevel(true)", "minigame_flip_the_plate/fp_loop", 4},
        {kStory, 11, false, "ResetLevel(true)", kHere, 11},
        {kStory, 12, false, "ResetLevel(true)", "minigame_up_in_the_air/ua_loop", 12},
        {kStory, 21, false, "ResetLevel(true)", kHere, 21},
        {kStory, 23, false, "ResetLevel(true)", "minigame_stacker/stacker_loop", 23},
        {kExpert, 1, false, "ResetLevel(true)", kHere, 1},
        {kExpert, 2, false, "ResetLevel(true)", "minigame_flip_the_plate/fp_loop", 2},
        {kExpert, 12, false, "ResetLevel(true)", "minigame_up_in_the_air/ua_loop", 12},
        // Left
        {kStory, 5, false, "ToMap()", kMap, 5},
        {kStory, 15, false, "ToMap()", kMap, 15},
        {kStory, 5, false, "ToHighscore()", "hiscore", 5},
        {kStory, 15, false, "ToHighscore()", "hiscore", 15},
    };
    for (const auto& [mode, level, comicsSeen, way, screen, next] : kWays) {
        SCOPED_TRACE((mode == kStory ? "story " : "expert ") + std::to_string(level) + " " + way);
        Open(level, mode);
        // Remembered to show that the call alone changes nothing: the same level must still be
        // there until the darkening is over.
        const TRestaurantLevel* before = Level();
        ASSERT_TRUE(before);
        Progress().GetBlock().comicShown.fill(comicsSeen);
        Run((level <= 10 ? "PS_" : "LR_") + way);
        EXPECT_EQ(Level(), before); // while it darkens
        Frames(8);
        // "none" is the note that Open wrote and is no script, so it is compared as it stands.
        EXPECT_EQ(Get("screen"), screen == kHere ? kHere : GetScript(screen));
        // A level exists afterwards only where the next one begins in the same window.
        EXPECT_EQ(Level() != nullptr, screen == kHere);
        EXPECT_EQ(Progress().GetCurrLevelNum(), next);
    }
}

TEST_F(LevelWindow, WhatTheBundleLacksIsPassedBy) {
    const std::string kPlates = "minigame_flip_the_plate/fp_loop",
                      kUpInTheAir = "minigame_up_in_the_air/ua_loop";
    const struct {
        std::vector<std::string> missing;
        std::string              screen;
    } kCases[] = {{{}, "sh_shop_loop"},
                  {{"sh_shop_loop"}, kUpInTheAir},
                  {{"sh_shop_loop", kUpInTheAir}, kPlates},
                  {{"sh_shop_loop", kUpInTheAir, kPlates}, "log_ride/lr_game_loop"}};
    for (const auto& [missing, screen] : kCases) {
        SCOPED_TRACE(screen);
        // Deleted scripts stay deleted through the following cases, so each list contains the one
        // before it. Without the shop one minigame is tried, then the other, and at last the
        // level's own script.
        for (const std::string& name : missing) TFile::DeleteFile(GetScript(name).c_str());
        Open(11);
        Run("LR_NextLevel()");
        Frames(8);
        EXPECT_EQ(Get("screen"), GetScript(screen));
    }
    // Marks the shop as still to be visited, though its script is gone by now.
    Progress().GetBlock().levels[12].shopwaits = 1;
    Open(12);
    // Reading the progress back shows that opening the level has also saved the cleared mark, not
    // only changed it in memory.
    Progress().Load();
    EXPECT_EQ(Progress().GetBlock().levels[12].shopwaits, 0) << "or the map would lead to the shop again";
}

TEST_F(LevelWindow, BeyondTheStoryWaitsItsEnd) {
    // No way out is called here. Opening the level is enough to be sent to the last comic and back
    // to number 1.
    Open(31);
    EXPECT_EQ(Get("screen"), "scripts/comics/comic_final/scene1.lua");
    EXPECT_EQ(Progress().GetCurrLevelNum(), 1);
}

TEST_F(LevelWindow, DevelopersEndALevelAsTheyLike) {
    // Each key starts with a score of 450 and a best of 500. W sets the score to the goal of 400,
    // which leaves the best alone; E sets 600, which raises it. T changes neither and opens no
    // board.
    const struct {
        const char *key, *board;
        int         score, best;
    } kKeys[] = {{"W", "win", 400, 500},
                 {"E", "win", 600, 600},
                 {"L", "fail", 0, 500},
                 {"P", "none", 10000, 10000},
                 {"T", "none", 450, 500}};
    for (const int level : {1, 12})
        for (const auto& [key, board, score, best] : kKeys) {
            SCOPED_TRACE(key + std::string(" on ") + std::to_string(level));
            // Wipes what the key before has left for this level, as a best of 10000 would spoil
            // the next case.
            Progress().GetBlock().levels[size_t(level)] = {};
            Open(level);
            Frames(6); // it is bright
            TUtils::GetInstance()->SetGamePause(false);
            Progress().mLevel.levelscore = 450;
            Progress().mLevel.levelhighscore = 500;
            // The note is cleared in the same breath, so that a board from the opening is not
            // taken for the key's.
            Run("board = 'none' CheatKey('" + std::string(key) + "')");
            EXPECT_EQ(Progress().mLevel.levelscore, score);
            EXPECT_EQ(Progress().mLevel.levelhighscore, best);
            Frames(2);
            // The win board of level 1 is thus scripts/pirate_ship/ps_panel_win.lua.
            const std::string folder = level == 1 ? "scripts/pirate_ship/ps_" : "scripts/log_ride/lr_";
            EXPECT_EQ(Get("board"),
                      board == std::string("none") ? board : folder + "panel_" + board + ".lua");
        }
    // The key's function has to go with the window, or a key pressed later would reach one that no
    // longer exists.
    mWindow.reset();
    EXPECT_EQ(Get("CheatKey"), "nil");
}

// Time is up and the restaurant is empty, but for one thing.
TEST_F(LevelWindow, NothingThatIsLeftIsCutOff) {
    static constexpr char kCurve[] = "config/curves/one_second.xml";
    const auto            pass = [this](float seconds) {
        // Updates the level directly and not through the window, so the window's own way of ending
        // a level does not interfere.
        for (; seconds > 0; seconds -= 0.1f) Level()->Update(0.1f);
    };
    // Nothing here keeps the pointers: an effect is found through the list of short-lived things,
    // and TShortLived::Clear removes it again.
    const std::pair<const char*, std::function<void()>> kEffects[] = {
        {"text", [] { new TZVFlyText(1, "+10", {}, kCurve, {}); }},
        {"note", [] { new TZVFXNote; }},
        {"heart", [] { new TZVFXHippieHeart({}, kCurve); }},
        {"evil note", [] { new TZVFXEvilNote({}); }},
        {"noise", [] { new TZVFXNoise({}, true, false, 0, 0); }},
        {"snowflake", [] { new TZVFXSnowflake({}, 0); }},
        {"star", [] { new TZVFXStar({}); }},
        {"coloured particle", [] { new TZVFXColoredParticle({}, "", kCurve, {}, 1); }},
        {"particle", [] { new TZVFXParticle({}, "", kCurve); }},
    };
    // Added to the place within a pack: 1, 2 and 3 for the ship, 11, 12 and 13 for the log ride.
    for (const int world : {0, 10}) {
        SCOPED_TRACE(world);
        Open(world + 1);
        EXPECT_FALSE(Level()->Finished());
        // The smallest rest of time keeps the evening open, exactly 0 ends it. This shows that the
        // empty level can finish, so a refusal below comes from the one thing added.
        Progress().mTimeLeft = 0.01f;
        EXPECT_FALSE(Level()->Finished());
        Progress().mTimeLeft = 0;
        EXPECT_TRUE(Level()->Finished());
        for (const auto& [name, make] : kEffects) {
            make();
            EXPECT_FALSE(Level()->Finished()) << name;
            TShortLived::Clear();
        }
        // This effect is the exception and does not hold the evening up.
        new cFxQuality;
        EXPECT_TRUE(Level()->Finished());
        new cFxFlyPlate("", {}, {}, "", "", nullptr, 0, 0);
        EXPECT_EQ(Level()->Finished(), world == 0); // only in the second family they fly to the bin
        TShortLived::Clear();

        Open(world + 1);
        Progress().mTimeLeft = 0;
        // Picks up the dirty plate from the dessert's place; the 3 seconds are for her way there.
        Level()->OnMouseDown({500, 300});
        pass(3);
        EXPECT_FALSE(Level()->Finished()) << "dirty dishes in her hand";

        Open(world + 2);
        pass(1.5f);
        // Only now, after the guest has had time to come; with no time left from the start it
        // might not appear.
        Progress().mTimeLeft = 0;
        EXPECT_FALSE(Level()->GetLine().EmptyQueue());
        EXPECT_FALSE(Level()->Finished()) << "a guest in the line";

        Open(world + 3);
        pass(0.5f);
        Progress().mTimeLeft = 0;
        // The line is empty, so it must be the car that keeps the level from finishing.
        EXPECT_TRUE(Level()->GetLine().EmptyQueue());
        EXPECT_FALSE(Level()->Finished()) << "a car";
    }
}
