#include "engine/script/game_state.h"
#include "game/online/promotional_network.h"
#include "tests/support/game_driver.h"
#include "tests/support/main_menu.h"
#include "tests/support/promotion.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Remembers the records that windows write: "Click_Game: 2 Tea for Eleven icon autumn" without its time.
class TRecords : public TGameStateHandler {
public:
    bool SetState(const char* name, const char* value) override {
        if (name == std::string("begin-status")) records.push_back(value + std::string(":"));
        if (name == std::string("add-value") && !std::strchr(value, '\n'))
            records.back() += std::string(" ") + value;
        return false;
    }
    static std::vector<std::string> records;
};
std::vector<std::string> TRecords::records;

// The test screens with a strip of more games at their lower edge. Addresses go to a program of the test's own.
class MoreGames : public testing::Test {
protected:
    MoreGames() {
        TRecords::records.clear();
        TGameState::RegisterHandler(new TRecords);
        TPlatform::SetConfig("ipad", "1"); // the content has its pictures only
    }
    ~MoreGames() override { game.Quit(); }

    bool ShowStrip(const std::string& type) {
        game.RunLua("DoModalString[[MakeDialog{ name = 'below', " + type + "{ name = 'strip' } }]]");
        game.RunSeconds(0.2);
        const TWindow* strip = FindOnTop("strip");
        return strip && strip->HasFlag(TWindow::kVisible);
    }
    void OpenDialog() {
        InstallPromotion();
        ASSERT_TRUE(ShowStrip("MoreGamesWidget"));
        game.Tap(200, 750);
    }
    static str  Top() { return TWindowManager::GetInstance()->GetTopModalWindow()->GetName(); }
    static int  Y(const char* name) { return FindOnTop(name)->GetDeviceWindowRect().top; }
    TGameDriver game{TestsFolder() + "/bundle"};
};

} // namespace

TEST_F(MoreGames, WithoutContentThereIsNothing) {
    for (const char* type : {"MoreGamesWidget", "MoreGamesWidgetFreemium", "MoreGamesWidgetIGA"})
        EXPECT_FALSE(ShowStrip(type)) << type;
    EXPECT_EQ(game.AskLua("GetAdvertisement('pregame', '')"), "");
    EXPECT_TRUE(TRecords::records.empty());
}

TEST_F(MoreGames, TheDialogSlidesInAndOutAndComesBack) {
    OpenDialog();
    for (int times = 0; times < 2; ++times) {
        EXPECT_EQ(Top(), "xselldialog");
        const int closed = 768;
        game.RunSeconds(0.25);
        EXPECT_NEAR(Y("moregameslist_viewcontainer"), closed - 112, 30); // half the way
        game.RunSeconds(0.5);
        EXPECT_EQ(Y("moregameslist_viewcontainer"), closed - 224);
        game.Tap(500, 100); // above
        game.RunSeconds(0.7);
        EXPECT_EQ(Top(), "below");
        game.Tap(200, 750);
    }
}

TEST_F(MoreGames, AFingerTapsOrScrolls) {
    OpenDialog();
    game.RunSeconds(1);
    TRecords::records.clear();
    game.Tap(190, 600);
    EXPECT_EQ(TRecords::records, std::vector<std::string>{"Click_Game: 1 Lighthouse Lunch icon autumn"});

    game.Drag(190, 740, 190, 640);
    const int scrolled = Y("moregameslist");
    EXPECT_LT(scrolled, 768 - 224 - 50);
    game.RunSeconds(0.2);
    EXPECT_LT(Y("moregameslist"), scrolled); // coasts
    EXPECT_EQ(TRecords::records.size(), 1u);
    game.RunSeconds(2);
    game.Tap(190, 600);
    EXPECT_EQ(TRecords::records.back(), "Click_Game: 3 Balloon Post icon autumn");
}

TEST_F(MoreGames, AStripWaitsForItsPictures) {
    EXPECT_FALSE(ShowStrip("MoreGamesWidgetFreemium"));
    game.SetActive(false);
    game.SetActive(true);
    EXPECT_EQ(TPromotionalNetwork::GetInstance()->mPendingWidget, TPromotionalNetwork::kFreemiumWidget);
    InstallPromotion();
    const size_t before = TWindowManager::GetInstance()->GetTopModalWindow()->GetChildren().size();
    for (int times = 0; times < 2; ++times) {
        game.SetActive(false);
        game.SetActive(true);
        EXPECT_EQ(TWindowManager::GetInstance()->GetTopModalWindow()->GetChildren().size(), before + 1);
    }
}

TEST_F(MoreGames, AnAdvertisementIsAPopupOfTheProgramsMaking) {
    InstallPromotion();
    EXPECT_EQ(game.AskLua("GetAdvertisement('nobody', '')"), "");
    EXPECT_EQ(game.AskLua("GetAdvertisement('pregame', '')"), ""); // too early after that
    TPromotionalNetwork::GetInstance()->mAdInterval = 0;
    EXPECT_EQ(game.AskLua("GetAdvertisement('letter', '')"), ""); // there is nowhere to keep the address
}
