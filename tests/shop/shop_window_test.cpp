// The shop's row of buttons under the player's finger, in a shop without pictures and with a clock of its own.

#include "engine/script/script.h"
#include "engine/script/window_style.h"
#include "game/progress/user_data.h"
#include "game/shop/shop_loop.h"
#include "tests/support/restaurant_services.h"

#include <gtest/gtest.h>

using namespace OV51;
using U = TSHUpgrades;

namespace {

// Eight things, six in view: one button every 100 pixels. The last one in view is too dear.
std::map<std::string, std::string> GetFiles() {
    constexpr int kSold[] = {U::kQuillaJuggles, U::kCookSpeed, U::kCookPlace, U::kChili,
                             U::kCoffee,        U::kWarmer,    U::kFryer,     U::kFloor};
    std::string   shop = "<shop max_num_buttons_in_list='6' first_button_pos_x='100' first_button_pos_y='600'"
                         " buttons_off_x='100' buttons_off_y='-100'>"
                         "<button_bbox x1='-40' y1='-40' x2='40' y2='-40' x3='40' y3='40' x4='-40' y4='40'/>";
    for (const int upgrade : kSold)
        shop += str::getFormatted("<%s cost='%d'/>", U::GetTag(upgrade), upgrade == U::kWarmer ? 501 : 100)
                    .get_utf8();
    return {{"assets/config/pirate_ship/shop.xml", shop + "</shop>"}};
}

class ShopWindow : public testing::Test {
protected:
    // DoModal is replaced by a Lua function that only notes the name of the board, so the test can
    // ask which one the shop wanted to open without loading it. The script must run before the
    // window exists.
    ShopWindow() {
        Run("function DoModal(name) board = name end style = {}");
        TUserData& progress = *TUserData::GetInstance();
        // One less than the warmer costs, so that it is just too dear while the others can be paid
        // for.
        progress.GetBlock().levels[4].levelhighscore = 500;
        progress.SetCurrLevelNum(5);
        mWindow = std::make_unique<TSHShopLoop>();
        const auto   table = TPlatform::GetInstance()->GetScript()->GetGlobalTable("style");
        TWindowStyle style(*table);
        mWindow->Init(style);
        Wait(1000);
    }

    static void Run(const std::string& lua) { TPlatform::GetInstance()->GetScript()->DoLuaString(lua); }
    // Time passes in steps of 100 ms with an animation after each, as frames would do it. A
    // remainder, such as the 99 of 799, passes without one.
    void        Wait(uint32_t ms) {
               for (; ms >= 100; ms -= 100) {
                   mServices.PassTime(100);
                   mWindow->OnTaskAnimate();
        }
               mServices.PassTime(ms);
    }
    void Tap(const TPoint& down, const TPoint& up) {
        mWindow->OnMouseDown(down);
        mWindow->OnMouseUp(up);
    }
    // Reading the name also clears it, so an answer covers the time since the last question.
    // Without a board the text is nil and the answer no.
    bool WantsToSell() const { // since it was asked last
        TScript* script = TPlatform::GetInstance()->GetScript();
        script->DoLuaString("local wanted = board board = nil return tostring(wanted)", -1, 1);
        return script->PopString() == "scripts/sh_panel_buy.lua";
    }
    // Asks at eight places although six buttons are in view; the last two must give -1.
    std::vector<int> GetRow() const {
        std::vector<int> row;
        for (int x = 100; x <= 800; x += 100)
            row.push_back(mWindow->GetList()->GetUpgradeIdentifier({x, 600}));
        return row;
    }

    TRestaurantServices          mServices{GetFiles()};
    std::unique_ptr<TSHShopLoop> mWindow;
};

} // namespace

TEST_F(ShopWindow, TwoQuickTapsOnOneButtonWantToBuyIt) {
    // The second tap must come less than 800 ms after the first: 799 sells, 800 does not. A button
    // reaches 40 to each side, so a release 50 away is beside it and one 100 away hits its
    // neighbour. Button 5 is the warmer for 501.
    const struct {
        const char* what;
        int         first, second; // buttons, from 0 on
        uint32_t    between;
        int         release; // so far beside it
        bool        sells;
    } kCases[] = {
        {"quick", 0, 0, 799, 0, true},
        {"slow", 0, 0, 800, 0, false},
        {"two buttons", 0, 1, 100, 0, false},
        {"released beside it", 0, 0, 100, 50, false},
        {"released on the next one", 0, 0, 100, 100, false},
        {"too dear", 5, 5, 100, 0, false},
    };
    for (const auto& [what, first, second, between, release, sells] : kCases) {
        SCOPED_TRACE(what);
        const auto at = [](int button) { return TPoint{100 + 100 * button, 600}; };
        // Longer than the time allowed between two taps, so the last tap of one case cannot pair
        // with the first of the next.
        Wait(1000);
        Tap(at(first), at(first));
        EXPECT_FALSE(WantsToSell());
        Wait(between);
        Tap(at(second), {at(second).x + release, 600});
        EXPECT_EQ(WantsToSell(), sells);
    }
}

// Rolling left drops 36 at the front and brings in 4 from the hidden ones. The first roll to the
// right undoes this; the second brings 13, the last of the eight, round to the front.
TEST_F(ShopWindow, TheRowTurnsRound) {
    using R = std::vector<int>;
    EXPECT_EQ(GetRow(), (R{36, 1, 3, 11, 12, 31, -1, -1}));
    mWindow->RollLeft();
    EXPECT_EQ(GetRow(), (R{1, 3, 11, 12, 31, 4, -1, -1}));
    mWindow->RollRight();
    mWindow->RollRight();
    EXPECT_EQ(GetRow(), (R{13, 36, 1, 3, 11, 12, -1, -1}));
}

// The chosen button can be paid for, so it is the call of ToGame before it that must keep Upgrade
// from changing the level or the cash.
TEST_F(ShopWindow, NobodyBuysOnTheWayOut) {
    const TUserData& progress = *TUserData::GetInstance();
    mWindow->GetList()->Select({100, 600});
    mWindow->ToGame();
    mWindow->Upgrade();
    EXPECT_EQ(progress.mLevel.upgquilla, 1);
    EXPECT_EQ(mWindow->GetList()->GetCash(), 500);
}
