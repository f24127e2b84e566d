/*
 * Lets the apprentice work alone in a small kitchen and watches whether she starts the food that
 * open orders call for. Orders go into the kitchen processor; she fetches raw food from the
 * supplies and brings it to a station, or starts the tap. Only she is updated, so stations never
 * cook, burn or finish, and what she put into them stays until a test empties them. Whether a
 * station has been started is asked through the same list filter that tells which foods are still
 * needed.
 */
#include "game/pirate_ship/ps_quilla_apprentice.h"

#include "engine/files/xml.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "tests/support/restaurant_services.h"

#include <gtest/gtest.h>

using namespace OV51;
using Item = sPSItemInfo;

namespace {

// A fryer, a grill and a tap in a row, and behind them what they need
class Apprentice : public testing::Test {
protected:
    // The members are already built when this runs, so only the links are left to set: which
    // supply and which station she uses for what. The control points name cells of the aisle
    // below.
    Apprentice() {
        TUserData::GetInstance()->mLevel.apprenticeWorking = true;
        mMeat = Supply(Item::kRawLeft, "60 36");
        mFish = Supply(Item::kRawRight, "62 36");
        mBatter = Supply(Item::kBattered, "30 36");
        mApprentice.mLeftRawSupply = mMeat.get();
        mApprentice.mRightRawSupply = mFish.get();
        mApprentice.mBatterSupply = mBatter.get();
        mApprentice.mLeftStations[0] = &mFryer;
        mApprentice.mRightStations[0] = &mGrill;
        mApprentice.mColaSt[0] = &mTap;
    }
    // The element lives only for this call, so the supply has to read its item and its cell while
    // it is constructed.
    static std::unique_ptr<TPSSupplySt> Supply(int item, const char* cell) {
        TiXmlElement element("supply");
        element.SetAttribute("item", item);
        element.SetAttribute("control_pnt", cell);
        return std::make_unique<TPSSupplySt>(&element);
    }
    // Asks before each frame and once more at the end, so a condition that holds already costs no
    // time. 20 seconds are 1280 frames of 1/64. With a condition that is never true it simply lets
    // the time pass.
    template <class Condition>
    bool RunUntil(Condition reached, double seconds = 20) {
        for (int frame = 0; frame < seconds * 64; ++frame) {
            if (reached()) return true;
            mApprentice.Update(1 / 64.0f);
        }
        return reached();
    }
    template <class Maker>
    static bool Makes(Maker& maker, int code) {
        // The maker strikes out of the list what it already has or is making. An empty list means
        // that this code is taken care of.
        std::list<int> needed{code};
        maker.FilterApprenticeList(needed);
        return needed.empty();
    }

    // Both delays are longer than RunUntil's usual 20 seconds, and the control point puts the
    // station at the far end of the aisle.
    static constexpr char kStation[] =
        "<common cook_time_item01='90' cook_time_item02='90' operation_delay_time_min='80' "
        "operation_delay_time_max='80'/><station101 control_pnt='66 36'/>";
    // Declared first, because the stations and the apprentice after it read these files in their
    // constructors.
    TRestaurantServices mServices{
        {{"assets/config/pirate_ship/o_main_left.xml", std::string("<s>") + kStation + "</s>"},
         {"assets/config/pirate_ship/o_main_right.xml", std::string("<s>") + kStation + "</s>"},
         {"assets/config/pirate_ship/o_cola_st.xml", "<s><level_1 work_time='90' control_pnt='58 36'/></s>"},
         {"assets/config/pirate_ship/c_quilla.xml", "<quilla speed='500' apprentice_time='60'/>"}}};
    // A straight path of 70 cells in row 36, which contains all control points used here. The user
    // data only points into the document, so the document has to live as long as anybody walks on
    // it.
    struct TAisle {
        TAisle() {
            std::string cells = "<path>";
            for (int x = 0; x < 70; ++x) cells += "<c x='" + std::to_string(x) + "' y='36'/>";
            ParseXml(&file, (cells + "</path>").c_str());
            TUserData::GetInstance()->mPathElem = file.RootElement();
        }
        TiXmlDocument file;
    } mAisle;
    TPSKitchenProcessor          mKitchen;
    TPSMainSt                    mFryer{101, true}, mGrill{101, false};
    TPSColaSt                    mTap{true, "level_1"};
    std::unique_ptr<TPSSupplySt> mMeat, mFish, mBatter;
    TPSQuillaApprentice          mApprentice;
};

// An order is the food's number plus 100 for the plate: 1100 needs kLeftProduct from the fryer.
// The cola is an order by itself and comes last, as the tap is not emptied between the cases.
TEST_F(Apprentice, SheStartsWhatOpenOrdersNeed) {
    const struct {
        int            order, code;
        TPSGameObject& maker;
    } cases[] = {{1100, Item::kLeftProduct, mFryer},
                 {10100, Item::kRightProduct, mGrill},
                 {20100, Item::kBatteredProduct, mFryer},
                 {Item::kCola, Item::kCola, mTap}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.order);
        mFryer.SetItem({});
        mGrill.SetItem({});
        mKitchen.AddOrder(each.order);
        // Before she moves nothing is under way, so the next line can only succeed through her
        // work.
        EXPECT_FALSE(Makes(each.maker, each.code));
        EXPECT_TRUE(RunUntil([&] { return Makes(each.maker, each.code); }));
        mKitchen.RemoveOrder(each.order);
        EXPECT_EQ(mApprentice.GetItem(0).id, 0);
    }
}

// Twice somebody else was faster, and the fish for the fryer is still in her hands.
TEST_F(Apprentice, WhatSheCouldNotUseDoesNotStopHer) {
    // In the first round the fish gets stuck in hand 0. She keeps it, so in the second round the
    // next one lands in hand 1.
    for (const int hand : {0, 1}) {
        mKitchen.AddOrder(20100);
        ASSERT_TRUE(RunUntil([&] { return mApprentice.GetItem(hand).id == Item::kRawRight; }));
        // Meat in the fryer takes the place that the battered fish was meant for.
        mFryer.SetItem({.id = Item::kRawLeft});
        RunUntil([] { return false; }, 2);
        EXPECT_EQ(mApprentice.GetItem(hand).id, Item::kRawRight);
        mKitchen.RemoveOrder(20100);
        mFryer.SetItem({});
    }
    // With a fish in each hand she still has to get meat into the fryer, and four times in a row,
    // so a single lucky meal is not enough.
    for (int meal = 0; meal < 4; ++meal) {
        mKitchen.AddOrder(1100);
        EXPECT_TRUE(RunUntil([&] { return Makes(mFryer, Item::kLeftProduct); })) << meal;
        mKitchen.RemoveOrder(1100);
        mFryer.SetItem({});
    }
}

// Her 60 seconds pass at 59.5 + 0.6 = 60.1, but the order came half a second earlier and she is
// still busy with it. She finishes it first and only then stops; an order given after that is not
// begun.
TEST_F(Apprentice, HerTimeEndsWhenHerWorkIsDone) {
    RunUntil([] { return false; }, 59.5);
    mKitchen.AddOrder(20100);
    RunUntil([] { return false; }, 0.6);
    TLevelData& level = TUserData::GetInstance()->mLevel;
    EXPECT_TRUE(level.apprenticeWorking);
    EXPECT_TRUE(RunUntil([&] { return !level.apprenticeWorking; }, 5));
    EXPECT_TRUE(Makes(mFryer, Item::kBatteredProduct));
    mKitchen.AddOrder(10100);
    RunUntil([] { return false; }, 5);
    EXPECT_FALSE(Makes(mGrill, Item::kRightProduct));
}

} // namespace
