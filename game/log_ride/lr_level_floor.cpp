// What stands on the floor of the five worlds: a level is built here, from what the player owns and what it asks for.

#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_apprentice.h"
#include "game/log_ride/lr_car_place.h"
#include "game/log_ride/lr_chili.h"
#include "game/log_ride/lr_cola.h"
#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_customer_place.h"
#include "game/log_ride/lr_customer_queue.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_granny.h"
#include "game/log_ride/lr_help_caller.h"
#include "game/log_ride/lr_holder.h"
#include "game/log_ride/lr_juice_granny.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_meat_chopper.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_quilla.h"
#include "game/log_ride/lr_room01.h"
#include "game/log_ride/lr_simple_granny.h"
#include "game/log_ride/lr_source.h"
#include "game/log_ride/lr_stove.h"
#include "game/log_ride/lr_trashbin.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/progress/user_data.h"

using namespace OV51;

static const TiXmlElement* FindRoot(const str& name) {
    return FindConfig("config/{world}/" + name + ".xml");
}

// Null means the file has no such level; the debug log then names the file, and callers leave the
// object out.
static const TiXmlElement* FindLevelElement(const TiXmlElement* root, int level, const str& name) {
    const TiXmlElement* element = XmlChild(root, str::getFormatted("level%d", level));
    if (!element) qkWriteDbg(str::getFormatted("%s has no level %d.", name.get_utf8(), level));
    return element;
}

// Hands the object to the level's list and returns a plain pointer to it, which stays good when
// the list grows because only the unique_ptr moves.
template <class T>
T* TLRLevel::AddObject(std::unique_ptr<T> object) {
    T*       added = object.get();
    // Taken before the move, after which object is null. The recursion then adds the children
    // behind their parent and picks up children of their own.
    TObjects children = object->TakeChildObjects();
    mObjects.push_back(std::move(object));
    for (auto& child : children) AddObject(std::move(child));
    return added;
}

// Makes the object that the player's level of an upgrade calls for: level 2 reads the element
// level2 of the named file. Null comes back for level 0, which means not owned, and for a level
// the file lacks, so callers that use the result must check it.
template <class T>
T* TLRLevel::NewObject(int level, const str& name) {
    if (level <= 0) return nullptr;
    const TiXmlElement* root = FindRoot(name);
    const TiXmlElement* element = FindLevelElement(root, level, name);
    if (!element) return nullptr;
    auto object = std::make_unique<T>();
    // Init comes before AddObject, since children are collected only there; any built later would
    // stay in the object and never reach the level's list.
    object->Init(element, root);
    object->SetupPos(element);
    return AddObject(std::move(object));
}

// The order matters. Quilla and the apprentice must exist before the equipment, which gives her
// the trash bin and him his counters and cooks. The queue must exist before the car place, and the
// car place before the tables.
void TLRLevel::BuildFloor() {
    if (const TiXmlElement* recipes = FindRoot("recipes")) mCooking->Init(recipes);
    mOnOrders = mCooking->mOrdersChanged.Listen(new MethodDelegate0(this, &TLRLevel::OrdersChanged));
    AddObject(std::make_unique<TLRRoom01>());
    mQuilla = AddObject(std::make_unique<TLRQuilla>());
    // Made early but added to the list only after the equipment. Until then the local unique_ptr
    // owns him, and mApprentice already points to him for AddDishOfTheDay and AddCook.
    auto apprentice = std::make_unique<TLRApprentice>(mObjects);
    mApprentice = apprentice.get();
    mApprentice->mQuilla = mQuilla;
    AddEquipment();
    AddWorldEquipment();
    AddObject(std::move(apprentice));

    // The queue is handled the same way: the car place needs its pointer now, while its own place
    // in the list is behind the tables.
    auto queue = std::make_unique<TLRCustomerQueue>();
    mLine = mQueue = queue.get();
    mCarPlace = AddObject(std::make_unique<TLRCarPlace>(mQueue));
    AddTables();
    AddObject(std::move(queue));
}

void TLRLevel::AddEquipment() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    mJukeBox = NewObject<TLRJukeBox>(owned.upgjukebox, "o_jukebox");
    NewObject<TLRStation>(owned.upgcoffee, "o_coffee");
    NewObject<TLRChili>(owned.upgchili, "o_chili");
    AddDrinks();
    // The comparison yields 0 or 1, so each holder uses level1 of its own file: upgheater 1 gives
    // the first holder, 2 gives both.
    NewObject<TLRHolder>(owned.upgheater > 0, "o_food_holder_1");
    NewObject<TLRHolder>(owned.upgheater > 1, "o_food_holder_2");
    NewObject<TLRSource>(owned.upgdonut, "o_snack_bottom");
    NewObject<TLRSource>(owned.upgdessert, "o_dessert");
    NewObject<TLRSource>(owned.upgsouse1, "o_souse_1");
    NewObject<TLRSource>(owned.upgsouse2, "o_souse_2");
    NewObject<TLRHelpCaller>(1, "o_help_caller");
    AddStoves();
    AddDishOfTheDay();
    mQuilla->mTrashbin = NewObject<TLRTrashbin>(1, "o_trashbin");
}

void TLRLevel::AddDrinks() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    // With upgyoghurt1 owned, upgcola 1 gives levels 1 and 2 of o_cola_upg, and upgcola 2 gives
    // levels 3 and 4.
    if (owned.upgyoghurt1 && (owned.upgcola == 1 || owned.upgcola == 2)) { // a pair
        NewObject<TLRCola>(2 * owned.upgcola - 1, "o_cola_upg");
        NewObject<TLRCola>(2 * owned.upgcola, "o_cola_upg");
    } else {
        // One machine, whose level is the sum: 0 and 2 give level2, 1 and 0 give level1, and 0 and
        // 0 give none.
        NewObject<TLRCola>(owned.upgyoghurt1 + owned.upgcola, "o_cola");
    }
    NewObject<TLRSource>(owned.upgyoghurt2, "o_ice");
}

// NewObject cannot serve here, because a stove's levels lie one step deeper, under center, left or
// right, while Init still gets the root of the whole file.
void TLRLevel::AddStoves() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    const struct {
        int         level;
        const char* side;
    } kStoves[] = {{owned.upgmeatst1, "center"}, {owned.upgmeatst2, "left"}, {owned.upgmeatst3, "right"}};
    const TiXmlElement* root = FindRoot("o_stove");
    for (const auto& [level, side] : kStoves) {
        // Must be tested before the safe flames are added; otherwise a side without a stove would
        // get level1 as soon as upgstovesafeflames is 1.
        if (level == 0) continue;
        // A left stove of level 1 with upgstovesafeflames 1 reads level2 under left.
        const TiXmlElement* element =
            FindLevelElement(XmlChild(root, side), level + owned.upgstovesafeflames, str("o_stove, ") + side);
        if (!element) continue;
        auto stove = std::make_unique<TLRStove>();
        stove->Init(element, root);
        stove->SetupPos(element);
        AddObject(std::move(stove));
    }
}

// Needs mApprentice, who gets the counter in his list as well.
void TLRLevel::AddDishOfTheDay() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    mDishOfTheDay = NewObject<TLRDishOfTheDay>(1, "o_dish_of_the_day_1");
    if (!mDishOfTheDay) return;
    TLRDish dish;
    ConvetrDishOfTheDay(dish, owned.dishday1type);
    mDishOfTheDay->AddDishes(dish, dish.IsEmpty() ? 0 : owned.dishday1count);
    mApprentice->mCounters.push_back(mDishOfTheDay);
}

// The element depends on upgvegetplace, so 0 there reads level1, while the cook's own level goes
// to the constructor. Level 0 does not stop it: a cook is made whenever the element exists. Both
// triggers are set explicitly, on or off.
template <class Cook>
void TLRLevel::AddCook(int level, eProduct first, bool hasFirst, eProduct second, bool hasSecond) {
    const TiXmlElement* root = FindRoot("o_granny");
    const TiXmlElement* element =
        FindLevelElement(root, TUserData::GetInstance()->mLevel.upgvegetplace + 1, "o_granny");
    if (!element) return;
    auto cook = std::make_unique<Cook>(unsigned(level));
    cook->Init(element, root);
    cook->SetupPos(element);
    cook->ActivateProductTrigger(first, hasFirst);
    cook->ActivateProductTrigger(second, hasSecond);
    mApprentice->mCooks.push_back(AddObject(std::move(cook)));
}

void TLRLevel::AddMeatChopper() {
    const TLevelData& owned = TUserData::GetInstance()->mLevel;
    TLRMeatChopper*   chopper = NewObject<TLRMeatChopper>(owned.upgmeatchopper, "o_meat_chopper");
    // The bowl depends on the chopper: without one, no bowl is made, whatever upgmeatplace says. A
    // chopper without a bowl stays on the floor.
    TLRMincedMeat* bowl = chopper ? NewObject<TLRMincedMeat>(owned.upgmeatplace, "o_minced_meat") : nullptr;
    if (!bowl) return;
    bowl->mChopper = chopper;
    // Each finished run of the chopper calls FillMeat. The delegate holds a plain pointer to the
    // bowl, which the level's list owns just like the chopper.
    chopper->mCompleted.Add(new MethodDelegate0(bowl, &TLRMincedMeat::FillMeat));
}

void TLRLevel::AddWorldEquipment() {
    const TUserData*  progress = TUserData::GetInstance();
    const TLevelData& owned = progress->mLevel;
    // These switch the cook's two triggers, except in the submarine, where the fruit upgrades do
    // so and upgvegetprod1 and upgvegetprod2 are the levels of the green bins.
    const bool        hasFirst = owned.upgvegetprod1 != 0, hasSecond = owned.upgvegetprod2 != 0;
    switch (progress->GetWorld()) {
    case kWorldLogRide:
        AddCook<TLRGranny>(owned.upgyolvie + owned.upgmcfreshbox, kProductSoupClamRaw, hasFirst,
                           kProductSoupTomatoRaw, hasSecond);
        NewObject<TLRSource>(owned.upggarnishprod1, "o_potato");
        NewObject<TLRSource>(owned.upgmeatprod1, "o_meat");
        // One upgrade drives both bins, so the meat and this bread come together and at the same
        // level; o_breadbin2 is there from the start.
        NewObject<TLRSource>(owned.upgmeatprod1, "o_breadbin1");
        NewObject<TLRSource>(1, "o_breadbin2");
        AddMeatChopper();
        break;
    case kWorldHauntedHouse:
        AddCook<TLRSimpleGranny>(owned.upgyolvie, kProductSaladGreen, hasFirst, kProductSaladRed, hasSecond);
        NewObject<TLRSource>(owned.upggarnishprod1, "o_spaghetti");
        for (const char* name : {"o_meatballs", "o_brown_eyes", "o_pink_eyes"})
            NewObject<TLRSource>(owned.upgmeatprod1, name);
        break;
    case kWorldSubmarine:
        AddCook<TLRJuiceGranny>(owned.upgyolvie, kProductOrangeJuice, owned.upgfruit1 != 0,
                                kProductGreenJuice, owned.upgfruit2 != 0);
        NewObject<TLRSource>(owned.upgmeatprod1, "o_meat");
        NewObject<TLRSource>(owned.upgmeatprod2, "o_ham");
        NewObject<TLRSource>(owned.upggarnishprod1, "o_breadbin1");
        NewObject<TLRSource>(owned.upggarnishprod2, "o_breadbin2");
        NewObject<TLRSource>(owned.upgvegetprod1, "o_greenbin1");
        NewObject<TLRSource>(owned.upgvegetprod2, "o_greenbin2");
        break;
    case kWorldTreeTop:
        AddCook<TLRSimpleGranny>(owned.upgyolvie, kProductSaladGreen, hasFirst, kProductSaladRed, hasSecond);
        NewObject<TLRSource>(owned.upggarnishprod1, "o_rice");
        NewObject<TLRSource>(owned.upgmeatprod1, "o_meat");
        NewObject<TLRSource>(owned.upgmeatprod1, "o_batter");
        AddMeatChopper();
        break;
    case kWorldGoldMine:
        AddCook<TLRGranny>(owned.upgyolvie + owned.upgmcfreshbox, kProductBeans1Raw, hasFirst,
                           kProductBeans2Raw, hasSecond);
        NewObject<TLRSource>(owned.upggarnishprod1, "o_egg");
        NewObject<TLRSource>(owned.upgmeatprod1, "o_meat");
        NewObject<TLRSource>(1, "o_breadbin");
        break;
    default:
        break;
    }
}

// AddSeats comes first because the loop reads mPlaces. The car place is registered last and must
// already be set by BuildFloor.
void TLRLevel::AddTables() {
    AddSeats(mObjects, mPlaces, *mNeighbours);
    for (TLRCustomerPlace* place : mPlaces) mQuilla->AddCustomerPlace(place);
    mQuilla->AddCustomerPlace(mCarPlace);
}
