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
    // The serial tells one scene's window from the next. 0 stands for no comic at all, which both
    // ends the loop in Watch and counts as a change after the last tap.
    static uint32_t GetScene() {
        return TGameDriver::IsOn("comic") ? TWindowManager::GetInstance()->GetTopModalWindow()->GetSerial()
                                          : 0;
    }

    // Taps until the comic has ended, and counts its scenes; 0: a tap did not go on.
    int Watch() {
        int scenes = 0;
        while (const uint32_t scene = GetScene()) {
            game.RunSeconds(0.5); // in the middle of its movements
            game.Tap(512, 384);
            // True as soon as the scene differs, be it the next one or the end, so the final tap
            // is counted too. A tap that changes nothing within half a second spoils the whole
            // count.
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
    // Screens and Lua functions carry the same prefix in different case: level 10 still gives ps
    // and PS, level 20 gives lr and LR.
    const std::string family = comic.level <= 10 ? "ps" : "lr", luaFamily = comic.level <= 10 ? "PS" : "LR";
    OpenLevel(game, comic.level);
    game.RunLua("CheatKey('W')");
    ASSERT_TRUE(game.RunUntilOn(family + "_win_board"));
    game.RunSeconds(1.5);
    game.RunLua(luaFamily + "_HideWinPanel()");
    ASSERT_TRUE(game.RunUntilOn("comic"));
    // The comic is marked as shown while it is still running, not only after its end.
    EXPECT_EQ(TUserData::GetInstance()->GetBlock().comicShown[comic.number], 1);
    // Also fails if a tap got stuck, since Watch then returns 0.
    EXPECT_GE(Watch(), 3);
    EXPECT_TRUE(game.RunUntilOn(comic.next));
}
INSTANTIATE_TEST_SUITE_P(Worlds, ComicAfterAWorld,
                         testing::Values(TComic{10, 2, "map"}, TComic{20, 3, "map"},
                                         TComic{30, 4, "mainmenu"}),
                         [](const auto& info) { return "AfterLevel" + std::to_string(info.param.level); });

TEST_F(Comics, TheFirstLeadsToTheLevelAndCanBeSkipped) {
    OpenLevel(game, 1);
    // The same comic is played twice, so having been shown already must not keep it from opening
    // again.
    for (const bool isSkipped : {false, true}) {
        // The load part decides what follows: 2 leads to the level's start board.
        game.RunLua("SetLoadPart(2) ShowCutscene(1)");
        ASSERT_TRUE(game.RunUntilOn("comic"));
        game.RunFrames(20);
        if (isSkipped) {
            // One tap on the skip button must end the comic whole; going on to its next scene
            // would not satisfy the check.
            game.Tap(110, 710);
            EXPECT_TRUE(game.RunUntil([] { return !GetScene(); }, 0.5));
        } else {
            EXPECT_GE(Watch(), 3);
        }
        EXPECT_TRUE(game.RunUntilOn("ps_start_board"));
    }
}
