// The comics between the restaurants, watched as a player does: a tap after a tap.

#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/progress/user_data.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

struct TComic {
    int         level; // it comes after this one
    size_t      number;
    std::string next; // the screen that follows
};

class Comics : public testing::Test {
protected:
    static const TModalWindow* GetTop() { return TWindowManager::GetInstance()->GetTopModalWindow(); }
    static uint32_t            GetScene() {
                   return GetTop() && GetTop()->GetName() == "comic" ? GetTop()->GetSerial() : 0;
    }

    bool Reach(const std::string& screen) {
        return game.RunUntil([&] { return GetTop() && GetTop()->GetName() == screen.c_str(); });
    }
    // Taps until the comic has ended, and counts its scenes; 0: a tap did not go on.
    int Watch() {
        int scenes = 0;
        while (const uint32_t scene = GetScene()) {
            game.RunSeconds(0.5); // in the middle of its movements
            game.Tap(512, 384);
            if (!game.RunUntil([&] { return GetScene() != scene; }, 0.5)) return 0;
            game.RunFrames(5);
            ++scenes;
        }
        return scenes;
    }

    TGameDriver game{BundleFolder(), {.fast = true}};
};

class ComicAfterAWorld : public Comics, public testing::WithParamInterface<TComic> {};

} // namespace

TEST_P(ComicAfterAWorld, LeadsOn) {
    const TComic&     comic = GetParam();
    const std::string family = comic.level <= 10 ? "ps" : "lr", luaFamily = comic.level <= 10 ? "PS" : "LR";
    OpenLevel(game, comic.level);
    game.RunLua("CheatKey('W')");
    ASSERT_TRUE(Reach(family + "_win_board"));
    game.RunSeconds(1.5);
    game.RunLua(luaFamily + "_HideWinPanel()");
    ASSERT_TRUE(Reach("comic"));
    EXPECT_EQ(TUserData::GetInstance()->GetBlock().comicShown[comic.number], 1);
    EXPECT_GE(Watch(), 3);
    EXPECT_TRUE(Reach(comic.next));
}
INSTANTIATE_TEST_SUITE_P(Worlds, ComicAfterAWorld,
                         testing::Values(TComic{10, 2, "map"}, TComic{20, 3, "map"},
                                         TComic{30, 4, "mainmenu"}),
                         [](const auto& info) { return "AfterLevel" + std::to_string(info.param.level); });

TEST_F(Comics, TheFirstLeadsToTheLevelAndCanBeSkipped) {
    OpenLevel(game, 1);
    for (const bool isSkipped : {false, true}) {
        game.RunLua("SetLoadPart(2) ShowCutscene(1)");
        ASSERT_TRUE(Reach("comic"));
        game.RunFrames(20);
        if (isSkipped) {
            game.Tap(110, 710);
            EXPECT_TRUE(game.RunUntil([] { return !GetScene(); }, 0.5));
        } else {
            EXPECT_GE(Watch(), 3);
        }
        EXPECT_TRUE(Reach("ps_start_board"));
    }
}
