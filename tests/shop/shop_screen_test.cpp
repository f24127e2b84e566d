/*
 * Plays the shop screen in the whole game, with the bundle's own files and screens. The fixture
 * starts the game, creates a user and then enters the shop through the game's Lua functions, while
 * taps go to fixed places on the screen. Progress is read from TUserData, so the tests see both
 * the current evening and the stored records. They cover what leaving does to a purchase, the tour
 * of the first visit, and the pictures and hints of what is for sale.
 */
#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/text/string_table.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/data/resource_manager.h"
#include "game/progress/user_data.h"
#include "game/shop/panel_tutorial.h"
#include "game/shop/upgrades.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"

#include <gtest/gtest.h>

#include <filesystem>

using namespace OV51;
using U = TSHUpgrades;

namespace {

class ShopScreen : public testing::Test {
protected:
    ShopScreen() {
        RunUntilOn("mainmenu");
        mGame.RunFrames(10);
        mGame.RunLua("CreateUser('Buyer')");
    }
    void RunUntilOn(const char* screen) { ASSERT_TRUE(mGame.RunUntilOn(screen)) << screen; }
    // The evening before gets earnings of 1000, without which there would be nothing to buy with.
    // The second of waiting lets the screen settle before the first tap.
    void Enter(int level = 5) {
        TUserData* progress = TUserData::GetInstance();
        progress->GetBlock().levels[size_t(level - 1)].levelhighscore = 1000;
        mGame.RunLua("SetCurrLevelNum(" + std::to_string(level) + ") SetLoadPart(15) LuaLoader()");
        RunUntilOn("sh_shop");
        mGame.RunSeconds(1);
    }
    // Two taps on the same button without a pause open the buying panel; the purchase itself goes
    // through Lua, not through the panel's button.
    void Buy() { // what stands first
        mGame.Tap(130, 680);
        mGame.Tap(130, 680);
        RunUntilOn("sh_buy");
        mGame.RunLua("Upgrade() HideBuyPanel()");
        RunUntilOn("sh_shop");
    }

    TGameDriver mGame{BundleFolder(), {.fast = true}};
};

} // namespace

TEST_F(ShopScreen, OnlyGoingOnKeepsWhatWasBought) {
    Enter();
    mGame.Tap(130, 680);
    mGame.RunSeconds(1);
    mGame.Tap(130, 680);
    mGame.Tap(240, 680);
    mGame.RunSeconds(0.2);
    EXPECT_TRUE(mGame.IsOn("sh_shop")) << "neither two slow taps nor two on different buttons press";
    mGame.RunSeconds(0.5);

    const TUserData& progress = *TUserData::GetInstance();
    // The stored record of evening 5, as opposed to mLevel, which a purchase changes at once. Both
    // must be back at 1 after the way to the menu.
    const auto       getOwned = [&] { return progress.GetBlock().levels[5].upgquilla; };
    Buy();
    EXPECT_EQ(progress.mLevel.upgquilla, 2);
    mGame.RunLua("ToMenu()");
    RunUntilOn("mainmenu");
    EXPECT_EQ(progress.mLevel.upgquilla, 1);
    EXPECT_EQ(getOwned(), 1);

    Enter();
    Buy();
    mGame.RunLua("ToGame()");
    mGame.RunUntil([&] { return !mGame.IsOn("sh_shop"); });
    TUserData::GetInstance()->Load(); // the program is started again
    EXPECT_EQ(getOwned(), 2);
}

// The first visit: six frames tell, the seventh waits for a purchase, the eighth only passes.
TEST_F(ShopScreen, ATourShowsHowToBuy) {
    const auto isShown = [](const char* child) {
        const TWindow* window = TWindowManager::GetInstance()->GetTopModalWindow()->GetChildWindow(child);
        return window && window->HasFlag(TWindow::kVisible);
    };
    const auto isRunning = [] {
        return TWindowManager::GetInstance()
            ->GetTopModalWindow()
            ->FindChild<TSHPanelTutorial>("zvpaneltutorialsh")
            ->IsRunning();
    };
    // A single tap chooses the first button, and the child named buy becomes visible if the tour
    // lets the tap through. Nothing is bought by asking.
    const auto canBuy = [&] {
        mGame.Tap(130, 680);
        mGame.RunFrames(2);
        return isShown("buy");
    };
    const auto readOn = [&] {
        mGame.RunLua("SkipSHFrame()");
        mGame.RunFrames(2);
    };
    // The skipped tour comes first and has to leave no trace: the second Enter must find the
    // continue button hidden again and the tour at its first frame.
    for (const bool skips : {true, false}) {
        SCOPED_TRACE(skips);
        Enter(4);
        EXPECT_FALSE(isShown("continue"));
        if (skips) {
            mGame.RunLua("SkipSHTutorial()");
            mGame.RunFrames(2);
            EXPECT_TRUE(canBuy());
            EXPECT_TRUE(isShown("continue"));
            continue;
        }
        // The step of the loop reads on, so after six rounds the tour stands on the seventh frame,
        // where the tap is let through for the first time.
        for (int frame = 1; frame <= 6; ++frame, readOn()) {
            mGame.RunSeconds(6); // nobody hurries
            EXPECT_FALSE(canBuy()) << frame;
        }
        mGame.RunSeconds(6);
        EXPECT_TRUE(canBuy());
        EXPECT_FALSE(isShown("continue"));
        mGame.RunSeconds(1);
        Buy();
        mGame.RunFrames(2);
        readOn(); // the ninth
        EXPECT_TRUE(isRunning());
        readOn();
        EXPECT_FALSE(isRunning());
        EXPECT_TRUE(isShown("continue"));
    }
}

// Whatever can be bought has its icon, its dark twin and a line that says what it is good for.
TEST_F(ShopScreen, EverythingForSaleIsThere) {
    TPlatform::SetConfig(TPlatform::kCheatMode, "1");
    const std::filesystem::path assets = std::filesystem::path(BundleFolder()) / "assets";
    // The levels are 5, 15 and so on up to 55, one from each of the six worlds, as prices and
    // pictures depend on the world.
    for (int world = 1; world <= 6; ++world) {
        TUserData::GetInstance()->SetCurrLevelNum(unsigned(world * 10 - 5));
        for (int upgrade = 0; upgrade < U::kCount; ++upgrade) {
            if (U::GetCost(upgrade) == U::kNotForSale) continue;
            U::TPictures pictures = U::GetPictures(upgrade);
            if (upgrade == U::kApprenticeTime)
                pictures.base = pictures.preview = ""; // she is not in the room
            // An empty name means that there is no such picture and passes; the others are turned
            // into the name for the current world before the file is looked for.
            for (const str& name : {pictures.icon, pictures.darkIcon, pictures.base, pictures.preview})
                EXPECT_TRUE(name.empty() ||
                            std::filesystem::exists(
                                assets / (TResourceManager::ReplaceWorld(name).to_string() + ".png")))
                    << world << " " << name.get_utf8();
            const str hint = TPlatform::GetInstance()->GetStringTable()->GetString(
                XmlAttribute(U::FindElement(upgrade), "hint_label"));
            // This text stands for a label that the string table does not have.
            EXPECT_NE(hint, "#####") << world << " " << U::GetTag(upgrade);
        }
    }
}
