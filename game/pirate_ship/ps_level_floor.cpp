// What stands on the pirate ship's floor: a level is built here, from what the player owns and what it asks for.

#include "engine/files/xml.h"
#include "game/pirate_ship/ps_car_place.h"
#include "game/pirate_ship/ps_coffee_st.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_cook.h"
#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/pirate_ship/ps_dish_day_supply_st.h"
#include "game/pirate_ship/ps_holder_st.h"
#include "game/pirate_ship/ps_item_place.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_quilla.h"
#include "game/pirate_ship/ps_quilla_apprentice.h"
#include "game/pirate_ship/ps_room01.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "game/pirate_ship/ps_trash_st.h"
#include "game/progress/user_data.h"

using namespace OV51;

// The raw pointer handed back stays good while mObjects grows, because only the unique_ptrs move
// inside the vector and not the objects. Each call appends, so the order of the calls in this code
// is the order of the objects.
template <class T, class... Args>
T* TPSLevel::Add(Args&&... args) {
    auto object = std::make_unique<T>(std::forward<Args>(args)...);
    T*   added = object.get();
    mObjects.push_back(std::move(object));
    return added;
}

// With owned at zero the XML is not searched. An owned supply whose element is not found also
// comes back as null, so callers have to cope with null for things the player has bought.
TPSSupplySt* TPSLevel::AddSupply(int owned, const char* name) {
    const TiXmlElement* element = owned ? TPSStation::FindElement("o_supply_st.xml", name) : nullptr;
    return element ? Add<TPSSupplySt>(element) : nullptr;
}

// The first three objects and mApprentice have to exist before the Add steps below, which write
// links into mQuilla, mCook and mApprentice without checking them.
void TPSLevel::BuildFloor() {
    mRoom = Add<TPSRoom01>();
    mQuilla = Add<TPSQuilla>();
    mCook = Add<TPSCook>();
    mApprentice = std::make_unique<TPSQuillaApprentice>();
    mApprentice->mHeroine = mQuilla;
    mApprentice->mCook = mCook;

    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    if (owned.upgcoffee) Add<TPSCoffeeSt>();
    AddColaStations();
    mIceSupply = AddSupply(owned.upgyoghurt2, "cola_ice01");
    AddMainStations();
    AddCookPlaces();
    AddDishOfTheDay();
    AddSupplies();
    AddHolders();
    mTrash = Add<TPSTrashSt>();
    mQuilla->mTrash = mTrash;

    // The car place needs the queue's pointer long before the queue may join mObjects. Until the
    // last line the local unique_ptr owns it, and moving that into the vector leaves mQueue and
    // mLine pointing at the same object.
    auto queue = std::make_unique<TPSCustomerQueue>();
    mLine = mQueue = queue.get();
    mCarPlace = Add<TPSCarPlace>(mQueue);
    AddTables();
    mObjects.push_back(std::move(queue)); // a tap reaches it after everything else
}

void TPSLevel::AddColaStations() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    if (!owned.upgyoghurt1) return;
    // An upgcola of 1 gives level 2 and 2 gives level 3; any other value, zero included, gives
    // level 1. Level 1 is a single machine and leaves mColaSt[1] null.
    const int level = owned.upgcola == 1 || owned.upgcola == 2 ? owned.upgcola + 1 : 1;
    if (level == 1) {
        mColaSt[0] = Add<TPSColaSt>(true, "level_1");
    } else {
        mColaSt[0] = Add<TPSColaSt>(true, str::getFormatted("level_%d_left", level));
        mColaSt[1] = Add<TPSColaSt>(false, str::getFormatted("level_%d_right", level));
    }
    mApprentice->mColaSt = mColaSt;
}

void TPSLevel::AddMainStations() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    const auto        add = [this](auto& stations, const auto& levels, bool left, bool bakeware) {
        // A station's place goes by how many there are: 201 is the first of two.
        const int count = int(levels.size() - size_t(std::count(levels.begin(), levels.end(), 0)));
        for (size_t i = 0; i < levels.size(); ++i) {
            if (levels[i] == 0) continue;
            // The id keeps the slot that was bought, even where it goes past the count. Levels {0,
            // 2} give 102, and {1, 0, 3} give 201 and 203; the station needs that slot to look up
            // its own upgrade level.
            stations[i] = Add<TPSMainSt>(100 * count + int(i) + 1, left);
            if (bakeware) stations[i]->UpgradeBakeware();
        }
    };
    add(mMainLeft, std::array{owned.upggarnishst1, owned.upggarnishst2}, true, owned.upgstovesafeflames);
    add(mMainRight, std::array{owned.upgmeatst1, owned.upgmeatst2, owned.upgmeatst3}, false,
        owned.upgmrbakeware);
    // Handed over only after both rows are filled; a slot that is not owned goes over as null.
    mApprentice->mLeftStations = mMainLeft;
    mApprentice->mRightStations = mMainRight;
}

// One place gets the id 101, two get 201 and 202. At least one is built whatever the player owns,
// and IsPizzaReady counts on that when it uses mItemPlace[0] unchecked.
void TPSLevel::AddCookPlaces() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    const int         count = owned.upgvegetplace ? 2 : 1;
    for (int i = 0; i < count; ++i) {
        TPSItemPlace* place = Add<TPSItemPlace>(100 * count + i + 1);
        place->Upgrade(unsigned(owned.upgmcfreshbox));
        mCook->mLinkedObjects.push_back(place);
        place->mCook = mCook;
        mItemPlace[size_t(i)] = place;
    }
}

void TPSLevel::AddDishOfTheDay() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    if (!owned.dishday1type) return;
    const TiXmlElement* dish =
        TPSStation::FindElement("o_supply_st.xml", str::getFormatted("dish_day_sub_%d", owned.dishday1type));
    const TiXmlElement* sign = TPSStation::FindElement("interior.xml", "dish_of_the_day_on");
    // The counter needs both its dish and its sign. If either is absent, mDishDayCounter stays
    // null, just as on a day without a dish.
    if (!dish || !sign) return;
    mDishDayCounter = Add<TPSDishDaySupplySt>(dish, sign);
    mDishDayCounter->SetItemQuantity(owned.dishday1count);
}

void TPSLevel::AddSupplies() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    mCenterSupply = {AddSupply(owned.upgvegetprod1, "raw_center_1"),
                     AddSupply(owned.upgvegetprod2, "raw_center_2")};
    for (TPSSupplySt* supply : mCenterSupply)
        if (supply) supply->mLinkedObjects.push_back(mCook);
    mSnackSupply = AddSupply(owned.upgdonut, "snack_bottom");
    mDessertSupply = AddSupply(owned.upgdessert, "dessert");
    mLeftSupply[2] = AddSupply(owned.upggarnishprod3, "raw_left_3"); // the nearest to the player last
    mLeftSupply[1] = AddSupply(owned.upggarnishprod2, "raw_left_2");
    mLeftSupply[0] = AddSupply(owned.upggarnishprod1, "raw_left_1");
    // A braced list is evaluated from left to right, so these join mObjects as 1, 2, 3, while the
    // left row above is added backwards.
    mRightSupply = {AddSupply(owned.upgmeatprod1, "raw_right_1"),
                    AddSupply(owned.upgmeatprod2, "raw_right_2"),
                    AddSupply(owned.upgmeatprod3, "raw_right_3")};
    // upgsouse2 only chooses between two stands and the single one. Whether there is sauce at all
    // hangs on upgsouse1 in both cases.
    if (owned.upgsouse2)
        mSauceSupply = {AddSupply(owned.upgsouse1, "souse_1"), AddSupply(owned.upgsouse1, "souse_2")};
    else
        mSauceSupply[0] = AddSupply(owned.upgsouse1, "souse_1_single");
    // The constant 1 makes batter independent of purchases.
    mBatterSupply = AddSupply(1, "batter_1");

    mApprentice->mLeftRawSupply = mLeftSupply[0];
    mApprentice->mRightRawSupply = mRightSupply[0];
    mApprentice->mBatterSupply = mBatterSupply;
}

void TPSLevel::AddHolders() {
    // Counts down, so holder 2 joins mObjects before holder 1. An upgheater of 3 is cut to 2, and
    // zero builds none. The XML names count from 1, the apprentice's slots from 0.
    for (int i = std::min(TUserData::GetInstance()->mLevel.upgheater, 2); i > 0; --i) {
        const TiXmlElement* holder =
            TPSStation::FindElement("o_food_holder_st.xml", str::getFormatted("food_holder_st_%d", i));
        const TiXmlElement* table =
            TPSStation::FindElement("interior.xml", str::getFormatted("food_holder_table0%d", i));
        if (holder && table) mApprentice->mHolders[size_t(i - 1)] = Add<TPSHolderSt>(holder, table);
    }
}

void TPSLevel::AddTables() {
    // mNeighbours is dereferenced here and not created in BuildFloor, so it must be set before the
    // floor is built. The loop below relies on mPlaces having been filled by this call.
    AddSeats(mObjects, mPlaces, *mNeighbours);
    for (TPSCustomerPlace* place : mPlaces) {
        mQuilla->AddCustomerPlace(place);
        mApprentice->AddCustomerPlace(place);
    }
    // The car place is no member of mPlaces, so it has to be registered separately; it comes after
    // the tables for both helpers.
    mQuilla->AddCustomerPlace(mCarPlace);
    mApprentice->AddCustomerPlace(mCarPlace);
    // Experts know the cars already; the others watch the planks come off.
    const TUserData* progress = TUserData::GetInstance();
    if (progress->GetCurrLevelNum() == 6 && progress->mGameMode != TUserData::kStory)
        mCarPlace->RemovePlanks();
}
