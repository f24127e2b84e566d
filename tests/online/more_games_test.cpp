/*
 * Drives a running game with Lua, taps and frames to check the strip that advertises more games
 * and the dialog it opens. ShowStrip puts up a modal named below with the strip inside; the tests
 * then read back the top window, the records and the address caught for the browser. Whether a
 * strip can appear depends on InstallPromotion having run before it is shown or the game is
 * reactivated. The positions are those of a screen 768 high, on which the strip lies around y 750.
 */
#include "tests/support/browser_catcher.h"
#include "tests/support/game_driver.h"
#include "tests/support/main_menu.h"
#include "tests/support/promotion.h"
#include "tests/support/records.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// The test screens with a strip of more games at their lower edge.
class MoreGames : public testing::Test {
protected:
    // The members are built before this body runs, so both settings reach a game driver that
    // exists already, but still come before a test shows a strip.
    MoreGames() {
        TPlatform::SetConfig("ipad", "1"); // the content has its pictures only
        TPlatform::SetConfig("scaling_disabled", "1");
    }
    // Quit runs while the browser catcher and the records still exist; the members are destroyed
    // only after this body.
    ~MoreGames() override {
        game.Quit();
        TPlatform::SetConfig("scaling_disabled", "0");
    }

    // The type is pasted into the script as the name of a constructor. A strip that was not made
    // and one that is hidden both give false. The dialog stays open, so a caller that wants the
    // former screen back has to run CloseWindow.
    bool ShowStrip(const std::string& type) {
        game.RunLua("DoModalString[[MakeDialog{ name = 'below', " + type + "{ name = 'strip' } }]]");
        game.RunSeconds(0.2);
        const TWindow* strip = FindOnTop("strip");
        return strip && strip->HasFlag(TWindow::kVisible);
    }
    // A failed ASSERT leaves only this helper, and the test goes on without the dialog. The slide
    // has just begun on return, so callers wait before they rely on positions.
    void OpenDialog() {
        InstallPromotion();
        ASSERT_TRUE(ShowStrip("MoreGamesWidget"));
        game.Tap(200, 750);
    }
    static str Top() { return TWindowManager::GetInstance()->GetTopModalWindow()->GetName(); }
    // The window must be in the top modal, because the result is dereferenced without a test.
    static int Y(const char* name) { return FindOnTop(name)->GetDeviceWindowRect().top; }

    // Declared before the game so that both outlive it: members are destroyed in reverse order.
    TBrowserCatcher browser;
    TRecords        records;
    TGameDriver     game{TestsFolder() + "/bundle"};
};

} // namespace

TEST_F(MoreGames, WithoutContentThereIsNothing) {
    for (const char* type : {"MoreGamesWidget", "MoreGamesWidgetFreemium", "MoreGamesWidgetIGA"})
        EXPECT_FALSE(ShowStrip(type)) << type;
    EXPECT_EQ(game.AskLua("GetAdvertisement('pregame', '')"), "");
    // Strips that stay hidden must leave no record of having been seen.
    EXPECT_TRUE(records.Take().empty());
}

TEST_F(MoreGames, AStripWithNothingToShowBearsWhatScriptsDoToIt) {
    const auto use = [&](const char* type) {
        EXPECT_FALSE(ShowStrip(type)) << type;
        // Neither disabling nor enabling may bring the hidden strip to life: the tap at its place
        // must leave the dialog below on top.
        for (const char* on : {"false", "true"}) {
            game.RunLua(std::string("EnableWindow('strip', ") + on + ")");
            game.Tap(200, 750);
            EXPECT_EQ(Top(), "below") << type;
        }
    };
    for (const char* type : {"MoreGamesWidget", "MoreGamesWidgetFreemium", "MoreGamesWidgetIGA"}) use(type);

    // The second case has content whose lists are empty. The file is replaced after the
    // installation, which would otherwise put the full lists there.
    InstallPromotion();
    const std::string content = "{ \"annoucement\": [], \"moregames\": [] }"; // none at this time
    TFile::ReplaceAll("cache:promo/assets/promo/moregames/moregames.json", content.data(),
                      unsigned(content.size()));
    use("MoreGamesWidget");
}

// For each picture the strip is first shown intact, then with a much higher picture in the same
// file, and must hide itself and report a height of 0.
TEST_F(MoreGames, AStripThatIsTooHighHidesItself) {
    constexpr char kCommon[] = "cache:promo/assets/promo/common/";
    InstallPromotion();
    // MoreGamesWidget stands here twice because both its background and its announcement button
    // can make it too high.
    const std::pair<const char*, const char*> kStrips[] = {
        {"MoreGamesWidget", "xsellbg_ipad_hz"},
        {"MoreGamesWidgetFreemium", "freemium/xsellbg_open"},
        {"MoreGamesWidgetIGA", "freemium/igamoregames_bg_ipad_up"},
        {"MoreGamesWidget", "button_announce_up"}};
    str high;
    ASSERT_TRUE(TFile::ReadAll("promo/ads/letter.png", &high));
    for (const auto& [type, picture] : kStrips) {
        const str file = str(kCommon) + picture + ".png";
        str       good;
        // The original bytes are kept so that they can be put back at the end of the round;
        // otherwise the last row would meet a background that is still too high.
        ASSERT_TRUE(TFile::ReadAll(file, &good));
        EXPECT_TRUE(ShowStrip(type)) << picture;
        EXPECT_GT(TPromotionalNetwork::GetInstance()->mWidgetHeight, 0) << picture;
        // The old dialog is closed and given three frames to go before the file changes, so the
        // next ShowStrip builds a new strip.
        game.RunLua("CloseWindow()");
        game.RunFrames(3);
        TFile::ReplaceAll(file, high.get_utf8(), unsigned(high.bytes()));
        EXPECT_FALSE(ShowStrip(type)) << picture;
        EXPECT_EQ(TPromotionalNetwork::GetInstance()->mWidgetHeight, 0) << picture;
        game.RunLua("CloseWindow()");
        game.RunFrames(3);
        TFile::ReplaceAll(file, good.get_utf8(), unsigned(good.bytes()));
    }

    // In the dialog the list stays.
    TFile::ReplaceAll(str(kCommon) + "freemium/headerbg_ipad_hz.png", high.get_utf8(),
                      unsigned(high.bytes()));
    ASSERT_TRUE(ShowStrip("MoreGamesWidgetFreemium"));
    game.Tap(50, 750);
    game.RunSeconds(1);
    EXPECT_EQ(Top(), "xselldialog");
    // The container of the list stands at 544, the same place as with an intact header.
    EXPECT_EQ(Y("moregameslist_viewcontainer"), 768 - 224);
    game.Tap(500, 100);
    game.RunSeconds(1);
    EXPECT_EQ(Top(), "below");
}

TEST_F(MoreGames, TheDialogSlidesInAndOutAndComesBack) {
    OpenDialog();
    // The first round closes the dialog by a tap above it, the second by the Escape key.
    for (int times = 0; times < 2; ++times) {
        EXPECT_EQ(Top(), "xselldialog");
        const int closed = 768;
        game.RunSeconds(0.25);
        // The whole way is 224, from 768 up to 544. After a quarter of a second the top should be
        // near 656, and 626 to 686 is accepted because frames do not fall exactly on that moment.
        EXPECT_NEAR(Y("moregameslist_viewcontainer"), closed - 112, 30); // half the way
        game.RunSeconds(0.5);
        EXPECT_EQ(Y("moregameslist_viewcontainer"), closed - 224);
        if (times == 0)
            game.Tap(500, 100); // above
        else
            game.Type("\x1b");
        game.RunSeconds(0.7);
        EXPECT_EQ(Top(), "below");
        // Opens the dialog for the next round, whose quarter second counts from here. After the
        // second round it is left open.
        game.Tap(200, 750);
    }
}

TEST_F(MoreGames, AFingerTapsOrScrolls) {
    OpenDialog();
    game.RunSeconds(1);
    // Drops what opening the dialog recorded, so that the next Take holds the click alone.
    records.Take();
    game.Tap(190, 570);
    EXPECT_EQ(records.Take(), std::vector<std::string>{"Click_Game: 1 Lighthouse Lunch icon autumn"});
    EXPECT_EQ(browser.Take(), "https://games.example/lighthouse");

    game.Drag(190, 740, 190, 640);
    const int scrolled = Y("moregameslist");
    // The list began at 544 and the finger went up by 100. A top above 494 means that at least
    // half of that way was followed.
    EXPECT_LT(scrolled, 768 - 224 - 50);
    game.RunSeconds(0.2);
    EXPECT_LT(Y("moregameslist"), scrolled); // coasts
    EXPECT_TRUE(records.Take().empty());
    // A second, longer drag and two seconds to come to rest bring the seventh entry under the
    // point that is tapped next.
    game.Drag(190, 740, 190, 540);
    game.RunSeconds(2);
    game.Tap(190, 740);
    EXPECT_EQ(records.Take().back(), "Click_Game: 7 Lighthouse Breakfast icon autumn");

    // Too slow for a swipe, and it ends on the strip, below which other rows have gone
    game.Press(190, 560);
    // 22 moves of 2 pixels, 0.2 seconds apart, make 10 pixels a second. The last one, at 516, lies
    // above the list's upper edge at 544, so letting go there must not count as a click.
    for (int y = 558; y >= 516; y -= 2) {
        game.RunSeconds(0.2);
        game.Move(190, y);
    }
    game.Release();
    EXPECT_TRUE(records.Take().empty());
}

TEST_F(MoreGames, AStripWaitsForItsPictures) {
    EXPECT_FALSE(ShowStrip("MoreGamesWidgetFreemium"));
    game.SetActive(false);
    game.SetActive(true);
    // The strip that could not be shown is remembered by its kind, and coming back to the game
    // tries it again.
    EXPECT_EQ(TPromotionalNetwork::GetInstance()->mPendingWidget, TPromotionalNetwork::kFreemiumWidget);
    InstallPromotion();
    // Counted after the content is there but before the next activation. The first return adds one
    // child; the second must not add another, so both rounds expect the same number.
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
    // Even the fruitless question for nobody starts the waiting time, so this one is refused
    // whatever the content holds.
    EXPECT_EQ(game.AskLua("GetAdvertisement('pregame', '')"), ""); // too early after that
    // Without the interval the next question is no longer refused for coming too early, and its
    // empty answer has another cause.
    TPromotionalNetwork::GetInstance()->mAdInterval = 0;
    EXPECT_EQ(game.AskLua("GetAdvertisement('letter', '')"), ""); // there is nowhere to keep the address
}
