// From one evening to the next through shop and minigame, as a player's finger goes; and what is left of a visit that ends
// in another way.

#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/minigames/mg_tutorial.h"
#include "game/progress/user_data.h"
#include "game/shop/upgrades_list.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"
#include "tests/support/robot/minigame_view.h"

#include <gtest/gtest.h>

#include <filesystem>

using namespace OV51;
using U = TSHUpgrades;

namespace {

// Plays the real game on a data folder of its own, so that the game can be closed or killed and
// started again on what was saved. Its methods expect the screen on which the one before them
// ended.
class Player {
public:
    explicit Player(int mode)
        : mMode(mode) {
        // mkdtemp writes the final name over the six X in place, so it needs a buffer that can be
        // changed.
        std::string folder = (std::filesystem::temp_directory_path() / "buyer-XXXXXX").string();
        mData = mkdtemp(folder.data());
        mFolder = mData + "/0";
        Start();
        mGame->RunLua("CreateUser('Buyer')");
    }
    // The game has to be gone before its folder is removed, as it may still write while it closes.
    ~Player() {
        mGame.reset();
        std::filesystem::remove_all(mData);
    }
    Player(const Player&) = delete;
    Player& operator=(const Player&) = delete;

    // The game ends in the regular way and starts again on the same folder, so whatever it saves
    // while closing is found again.
    void Close() {
        mGame.reset();
        Start();
    }
    // The copy is taken before the game is destroyed, and the next life starts from the copy. What
    // the old game still writes while closing goes into the old folder and is not seen again. The
    // folders are numbered 0, 1, 2 and so on.
    void Kill() { // what is on the disk at this moment is all there is
        const std::string next = mData + "/" + std::to_string(++mLives);
        std::filesystem::copy(mFolder, next, std::filesystem::copy_options::recursive);
        mGame.reset();
        mFolder = next;
        Start();
    }
    void ToMenu() {
        mGame->Tap(80, 28);
        RunUntilOn("mainmenu");
    }

    void OpenEvening(int level) {
        mGame->RunLua("SetCurrentGameMode(" + std::to_string(mMode) + ") SetCurrLevelNum(" +
                      std::to_string(level) + ") SetLoadPart(2) LuaLoader()");
        RunUntilOn("ps_start_board");
    }
    void PlayOn(const char* screen) { // on the map, where the player left
        mGame->RunLua("SetCurrentGameMode(" + std::to_string(mMode) +
                      ") SwapToModal('scripts/chooserestaurant.lua')");
        RunUntilOn("map");
        mGame->RunLua("SetDifficulty(GetCurrGameMode())");
        RunUntilOn(screen);
        mGame->RunSeconds(1);
    }
    void WinEvening() {
        mGame->RunSeconds(1.5);
        mGame->RunLua("PS_HideStartPanel()");
        RunUntilOn("ps_level");
        mGame->RunSeconds(0.5);
        mGame->RunLua("CheatKey('E')");
        RunUntilOn("ps_win_board");
        mGame->RunSeconds(1.5);
        mGame->Tap(512, 528);
        RunUntilOn("sh_shop");
        mGame->RunSeconds(1);
    }
    void SkipTour() {
        mGame->RunLua("SkipSHTutorial()");
        mGame->RunSeconds(0.5);
    }
    void Buy() { // what stands first
        mGame->Tap(130, 680);
        mGame->Tap(130, 680);
        RunUntilOn("sh_buy");
        mGame->RunSeconds(1);
        mGame->Tap(397, 466);
        RunUntilOn("sh_shop");
    }
    void GoOn() {
        ToMinigame();
        mGame->RunLua("FpSkip() HideFpStartPanel(1)");
        RunUntilOn("ps_start_board");
    }
    void ToMinigame() {
        SkipTour();
        mGame->Tap(916, 682);
        RunUntilOn("fp_start_board");
        mGame->RunSeconds(1.5);
    }
    void PlayMinigame() {
        mGame->RunLua("HideFpStartPanel(0)");
        RunUntilOn("fpminigame");
        mGame->RunSeconds(3);
    }
    // Ends on the board after the minigame and does not go on from there, so that a test can kill
    // the game at that point.
    void WinMinigame() {
        mGame->RunLua("MgSkipTutorial(false)");
        TMinigameView::FindLoop()->GetLevel()->CheatContinue(2);
        RunUntilOn("fp_continue_board");
    }
    void LeaveMinigame() {
        mGame->RunLua("FpToMainMenu()");
        RunUntilOn("mainmenu");
    }

private:
    // Close and Kill reset mGame before they call this, because make_unique builds the new game
    // before the assignment would destroy an old one, and two would then exist at once.
    void Start() {
        mGame = std::make_unique<TGameDriver>(BundleFolder(),
                                              TGameDriver::TOptions{.dataFolder = mFolder, .fast = true});
        RunUntilOn("mainmenu");
        mGame->RunFrames(10);
    }
    // A failed ASSERT leaves only this function, not the test that called it; the later steps
    // still run and may fail as a result.
    void RunUntilOn(const char* screen) { ASSERT_TRUE(mGame->RunUntilOn(screen)) << screen; }

    const int                    mMode;
    std::string                  mData, mFolder; // all lives, this one
    int                          mLives = 0;
    std::unique_ptr<TGameDriver> mGame;
};

} // namespace

TEST(ShopVisits, OnlyWhoGoesOnHasBought) {
    for (const int mode : {TUserData::kStory, TUserData::kExpert}) {
        SCOPED_TRACE(mode);
        Player     player(mode);
        // Both helpers ask for the instance on each call, since the game behind it is replaced
        // whenever the player closes or kills it.
        const auto getProgress = [] { return TUserData::GetInstance(); };
        const auto getCash = [] { return TSHUpgradesList::GetInstance()->GetCash(); };
        player.OpenEvening(4);
        player.WinEvening();
        const int earned = getCash();
        EXPECT_EQ(earned, getProgress()->GetCash());

        const std::pair<const char*, void (Player::*)()> kWaysOut[] = {
            {"menu", &Player::ToMenu}, {"closed", &Player::Close}, {"killed", &Player::Kill}};
        for (const auto& [name, leave] : kWaysOut) {
            SCOPED_TRACE(name);
            if (mode == TUserData::kExpert && leave != &Player::Kill) continue; // what is saved is the same
            player.Buy();
            EXPECT_EQ(getProgress()->mLevel.upgquilla, 2);
            EXPECT_LT(getCash(), earned);
            (player.*leave)();
            // The block is taken by mode, not with GetBlock, because after a new start the player
            // is on the main menu and has not chosen the mode again.
            EXPECT_EQ(getProgress()->mBlocks[size_t(mode)].levels[5].upgquilla, 1);
            player.PlayOn("sh_shop");
            EXPECT_EQ(getCash(), earned);
        }

        player.Buy();
        const int left = getCash();
        EXPECT_GE(left, 0);
        player.GoOn();
        EXPECT_EQ(getProgress()->mLevel.upgquilla, 2);
        // Going on must have put the purchase on the disk already, for nothing written from here
        // on survives.
        player.Kill();
        player.PlayOn("ps_start_board");
        EXPECT_EQ(getProgress()->GetCurrLevelNum(), 5);
        EXPECT_EQ(getProgress()->mLevel.upgquilla, 2);
        player.WinEvening();
        // The cash is what was left after the purchase plus the earnings of evening 5. Were the
        // purchase charged a second time, the sum would be lower by its price.
        EXPECT_EQ(getCash(), left + getProgress()->GetBlock().levels[5].levelhighscore) << "paid once";
        EXPECT_EQ(getProgress()->mLevel.upgquilla, 2);
    }
}

TEST(ShopVisits, WhoLeavesAMinigameFindsItAgain) {
    for (const int mode : {TUserData::kStory, TUserData::kExpert}) {
        SCOPED_TRACE(mode);
        Player     player(mode);
        const auto getCash = [] { return TSHUpgradesList::GetInstance()->GetCash(); };
        const auto isTaught = [] { return !TZVMgTutorial::GetInstance()->IsOver(); };
        player.OpenEvening(3);
        player.WinEvening();
        player.SkipTour();
        player.Buy();
        const int left = getCash();
        // GetCash of the progress does not count what was just bought, while the list in the shop
        // does.
        EXPECT_LT(left, TUserData::GetInstance()->GetCash());
        player.ToMinigame();
        // Each round begins on the start board of the minigame and has to end there too, which is
        // why the last step goes back to it through the shop.
        for (const auto leave : {&Player::LeaveMinigame, &Player::Close, &Player::Kill}) {
            if (mode == TUserData::kExpert && leave != &Player::Kill) continue; // what is saved is the same
            player.PlayMinigame();
            // The tutorial belongs to story mode, and a minigame that was left before its end does
            // not count as taught: it must begin anew in each round.
            EXPECT_EQ(isTaught(), mode == TUserData::kStory);
            (player.*leave)();
            player.PlayOn("sh_shop");
            EXPECT_EQ(getCash(), left) << "what was bought stays";
            player.ToMinigame();
        }
        player.PlayMinigame();
        player.WinMinigame();
        player.Kill(); // on the board after it
        player.PlayOn("ps_start_board");
        // The 2 passed to CheatContinue has to arrive in the next evening, even though the game
        // was killed before the player went on.
        EXPECT_EQ(TUserData::GetInstance()->mLevel.dishday1count, 2);
    }
}
