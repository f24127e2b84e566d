// What a server sends, as players meet it in the game's own bundle: from the first request to what they do with it.

#include "tests/support/browser_catcher.h"
#include "tests/support/main_menu.h"
#include "tests/support/promotion.h"
#include "tests/support/promotion_server.h"
#include "tests/support/records.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <optional>

using namespace OV51;

// Runs the real bundle against a local server. The game and the preferences are optional because
// they may be made only after the server's address is configured, which Start does. Tests then
// install content, open a popup by its number and work it by window names.
class Promotion : public testing::Test {
protected:
    // The preferences go before the game, and the addresses are cleared only when both are gone,
    // so no running game sees them vanish.
    ~Promotion() override {
        mPreferences.reset();
        mGame.reset();
        for (const char* key : {"prodserver", "promo_manifest_url"}) TPlatform::SetConfig(key, "");
    }

    void Start() {
        TPlatform::SetConfig("prodserver", mServer.Address() + "/");
        mGame.emplace(BundleFolder());
        ASSERT_TRUE(mGame->RunUntil([] { return Top() == "mainmenu"; }));
        mPreferences.emplace();
    }
    // Earlier records are dropped first, so a following Take shows what this popup caused. The
    // number is an index into kPopups and is not checked.
    void Open(int popup) {
        mRecords.Take();
        mGame->RunLua(kPopups[popup]);
        mGame->RunFrames(3);
    }
    // Taps the middle of the window, wherever the layout has put it, then leaves half a second for
    // what follows. If the window is missing, only this helper ends and the test goes on.
    void TapOn(const char* name) {
        const TWindow* window = FindOnTop(name);
        ASSERT_TRUE(window) << name << " on " << Top();
        const TRect place = window->GetDeviceWindowRect();
        mGame->Tap((place.left + place.right) / 2, (place.top + place.bottom) / 2);
        mGame->RunSeconds(0.5);
    }
    static std::string Top() {
        return TWindowManager::GetInstance()->GetTopModalWindow()->GetName().to_string();
    }
    // The address must be given as it stands in the request, with %40 for the @.
    bool HasSignedUp(const std::string& email) {
        return mGame->RunUntil([&] {
            // Sleeping gives the server real time to receive the request while the game runs its
            // frames.
            usleep(1000);
            // Kept in a variable so that begin and end belong to the same list.
            const auto requests = mServer.Requests();
            return std::any_of(requests.begin(), requests.end(), [&](const std::string& request) {
                return request.starts_with("POST /api/email/ ") &&
                       request.find("email=" + email) != std::string::npos;
            });
        });
    }

    TPromotionServer                     mServer;
    TBrowserCatcher                      mBrowser;
    TRecords                             mRecords;
    std::optional<TGameDriver>           mGame;
    std::optional<TPromotionPreferences> mPreferences;
};

TEST_F(Promotion, ReachesTheTitleWhenItOpensAgain) {
    mServer.PutFiles(GetPromotion());
    TPlatform::SetConfig("promo_manifest_url", mServer.Address() + "/manifest.json");
    Start();
    const auto hasStrip = [] { return TPromotionalNetwork::GetInstance()->mWidgetHeight > 0; };
    EXPECT_FALSE(hasStrip());
    // The content comes over the network at its own pace, so the menu is opened again up to 50
    // times until its strip has a height.
    for (int i = 0; i < 50 && !hasStrip(); ++i) {
        // The condition is false each time, so this simply runs the game up to its limit, with a
        // millisecond of real time at each check.
        mGame->RunUntil([] { return usleep(1000), false; }, 1);
        mGame->RunLua("SwapToModal('scripts/mainmenu.lua')");
        mGame->RunSeconds(0.2);
    }
    EXPECT_TRUE(hasStrip());
}

TEST_F(Promotion, AnAdvertisementLeadsToItsGame) {
    Start();
    InstallPromotion();
    Open(0);
    // The quote and the Lua call are part of the content and must reach the records as plain text.
    const std::string values = "game new PGA Don't ' .. os.exit() 7";
    EXPECT_EQ(mRecords.Take(), std::vector{"View_Upsell: " + values});
    TapOn("appstore");
    EXPECT_EQ(mBrowser.Take(), "https://games.example/lighthouse");
    EXPECT_EQ(mRecords.Take(), std::vector{"Click_Upsell: " + values});
    Open(0);
    TapOn("close");
    EXPECT_EQ(mRecords.Take(), (std::vector{"View_Upsell: " + values, "Cancel_Upsell: " + values}));
    EXPECT_EQ(Top(), "mainmenu");
}

TEST_F(Promotion, OnlyAnEmailAddressSignsUp) {
    Start();
    InstallPromotion();
    // Of these two popups only the first has a box to agree to, hence the extra tap below.
    for (const int popup : {1, 2}) {
        Open(popup);
        const std::string name = Top();
        EXPECT_NE(name, "mainmenu");
        TapOn("textfieldbutton");
        mGame->Type("nobody");
        TapOn("enterok");
        EXPECT_EQ(Top(), "popupok");
        mGame->Tap(512, 430); // its only button
        mGame->RunSeconds(0.5);
        EXPECT_EQ(Top(), name);
        // The field has kept nobody from the refused attempt, so this completes the address. The
        // popup's own name serves as the domain, so the second round cannot be satisfied by the
        // request of the first.
        mGame->Type("@" + name + ".com");
        if (popup == 1) TapOn("agreement");
        TapOn("enterok");
        EXPECT_EQ(Top(), "mainmenu");
        EXPECT_TRUE(HasSignedUp("nobody%40" + name + ".com"));
    }
}

TEST_F(Promotion, NobodySignsUpWhoDoesNotAgree) {
    Start();
    InstallPromotion();
    Open(1);
    TapOn("textfieldbutton");
    mGame->Type("nobody@example.com");
    TapOn("enterok");
    // The popup closes as after a sign-up; the difference is that no address has been kept, as the
    // next question shows.
    EXPECT_EQ(Top(), "mainmenu");
    EXPECT_EQ(mGame->AskLua("ServerGetPlayerEmail('')"), "");
}
