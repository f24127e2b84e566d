// The pirate ship's kitchen as the game's own files build it

#include "game/data/resource_manager.h"
#include "game/pirate_ship/ps_coffee_st.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_cook.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/pirate_ship/ps_hands.h"
#include "game/pirate_ship/ps_item_place.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "game/pirate_ship/ps_trash_st.h"
#include "game/progress/user_data.h"
#include "game/scene/short_lived.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"

#include <gtest/gtest.h>

using namespace OV51;
using Item = sPSItemInfo;

namespace {

// Holds a kitchen made from the bundle's own configuration, so a changed position or time in those
// files can make these tests fail. The objects stand in a list under names that serve the messages
// and the lookup.
class PirateKitchenFiles : public testing::Test {
protected:
    PirateKitchenFiles()
        : mGame(BundleFolder()) {
        mGame.LoadConfig();
        TUserData::GetInstance()->SetCurrLevelNum(1);
    }
    // The objects go first and the short-lived things after them, both while mGame still exists.
    ~PirateKitchenFiles() override {
        mObjects.clear();
        TShortLived::Clear();
    }

    // The list owns the object; the returned pointer is valid until mObjects is cleared.
    template <class T, class... Args>
    T* Add(const std::string& name, Args... args) {
        auto object = std::make_unique<T>(args...);
        T*   result = object.get();
        mObjects.push_back({name, std::move(object)});
        return result;
    }
    void AddSupplies(const std::vector<const char*>& names) {
        for (const char* name : names)
            Add<TPSSupplySt>(name, TPSStation::FindElement("o_supply_st.xml", name));
    }

    // What Quilla does where she arrives
    static bool Visit(TPSGameObject& object, Item& first, Item& second, const TPSOrderBook& orders) {
        // The object is asked first, because it may use something from her hands or be set going
        // by the visit. Only if it does neither does she try to take what it offers.
        if (!object.AquireQuillaItem(first, second, false)) {
            // If only the second hand is full, its item moves to the first, so the hands are in
            // the same order each time.
            if (!first.id) std::swap(first, second);
            if (!TPSHands(orders, false).TakeItem({&first, &second}, object.GetItem())) return false;
            // An empty item tells the object that its own was taken. This must not happen when the
            // hands refused it, hence the early return above.
            object.SetItem({});
        }
        // Afterwards a single item is again in the first hand, where the test looks for the
        // finished dish.
        if (!first.id) std::swap(first, second);
        return true;
    }

    struct TNamed {
        std::string                    name;
        std::unique_ptr<TPSGameObject> object;
    };
    TGameDriver         mGame;
    std::vector<TNamed> mObjects;
};

// A tap on the middle of each thing reaches that thing alone, and Quilla has a place to stand before it.
TEST_F(PirateKitchenFiles, EachThingCanBeTappedByItself) {
    // Runs with the smallest kitchen and with the largest, because bought stations stand at other
    // places and may cover their neighbours.
    for (const bool full : {false, true}) {
        SCOPED_TRACE(full ? "all that can be bought" : "the beginning");
        // Objects of the first round would otherwise answer the taps of the second.
        mObjects.clear();
        Add<TPSTrashSt>("bin");
        Add<TPSCoffeeSt>("coffee");
        AddSupplies({"raw_left_1", "raw_right_1", "batter_1", "snack_bottom", "dessert", "cola_ice01",
                     "raw_center_1", "raw_center_2"});
        AddSupplies(full ? std::vector{"souse_1", "souse_2"} : std::vector{"souse_1_single"});
        for (const char* cola : full ? std::vector{"level_3_left", "level_3_right"} : std::vector{"level_1"})
            Add<TPSColaSt>(cola, true, str(cola));
        // A fryer and the item place with the same number are both added, so they too must not
        // overlap at their middles.
        for (const int id : full ? std::vector{201, 202} : std::vector{101}) {
            Add<TPSMainSt>("fryer" + std::to_string(id), id, true);
            Add<TPSItemPlace>("place" + std::to_string(id), id);
        }
        for (const int id : full ? std::vector{301, 302, 303} : std::vector{101})
            Add<TPSMainSt>("grill" + std::to_string(id), id, false);

        for (const TNamed& tapped : mObjects) {
            const TVec2  place = tapped.object->GetPosition();
            const TPoint cell = tapped.object->GetControlPoint();
            // Columns 3 to 61 and rows 14 to 16 are the strip in which her standing place has to
            // lie.
            EXPECT_TRUE(cell.x > 2 && cell.x < 62 && cell.y >= 14 && cell.y <= 16) << tapped.name;
            // Compares each pair, the object with itself included: that one must be hit and no
            // other.
            for (const TNamed& other : mObjects)
                EXPECT_EQ(other.object->HitTest({int(place.x), int(place.y)}, {}), &other == &tapped)
                    << "a tap on " << tapped.name << " and " << other.name;
        }
    }
}

// Whatever a guest can order comes together in Quilla's hands, whichever component she fetches first.
TEST_F(PirateKitchenFiles, EveryDishCanBePutTogetherInAnyOrder) {
    auto* fryer = Add<TPSMainSt>("fryer", 101, true);
    auto* grill = Add<TPSMainSt>("grill", 101, false);
    auto* cook = Add<TPSCook>("cook");
    auto* place = Add<TPSItemPlace>("place", 101);
    // The cook puts her dishes on this place, and the two centre supplies linked below pass their
    // orders to her.
    cook->mLinkedObjects = {place};
    AddSupplies({"raw_left_1", "raw_right_1", "batter_1", "raw_center_1", "raw_center_2", "souse_1",
                 "souse_2", "snack_bottom", "dessert", "cola_ice01"});
    auto*      cola = Add<TPSColaSt>("cola", true, str("level_1"));
    // The name has to be one that was added before, since the search result is used unchecked.
    const auto supply = [&](const std::string& name) {
        return std::find_if(mObjects.begin(), mObjects.end(), [&](const TNamed& n) { return n.name == name; })
            ->object.get();
    };
    supply("raw_center_1")->mLinkedObjects = supply("raw_center_2")->mLinkedObjects = {cook};

    // The way to each component. A station appears twice: the first visit puts the raw food in or
    // starts the tap, the second takes the product. Battered fish needs the batter around the raw
    // fish in her hand before it goes to the fryer. For centre food she visits the supply, which
    // sets the cook to work, and then the place.
    const std::map<int, std::vector<TPSGameObject*>> visits = {
        {Item::kLeftProduct, {supply("raw_left_1"), fryer, fryer}},
        {Item::kRightProduct, {supply("raw_right_1"), grill, grill}},
        {Item::kBatteredProduct, {supply("raw_right_1"), supply("batter_1"), fryer, fryer}},
        {Item::kCenterProduct1, {supply("raw_center_1"), place}},
        {Item::kCenterProduct2, {supply("raw_center_2"), place}},
        {Item::kSauce1, {supply("souse_1")}},
        {Item::kSauce2, {supply("souse_2")}},
        {Item::kSnack, {supply("snack_bottom")}},
        {Item::kDessert, {supply("dessert")}},
        {Item::kCola, {cola, cola}},
        {Item::kEmptyGlass, {supply("cola_ice01")}},
    };
    TPSGameObject guest;
    TPSOrderBook  orders;
    // The book keeps a pointer to the guest, so giving the guest another item below changes the
    // order without adding it again.
    orders.AddCustomerPlace(&guest);

    // The codes start at 1, and the first one without an item gives 0 and ends the loop.
    for (int code = 1; const int order = TPSCustomerQueue::GetItemOfCode(code); ++code) {
        guest.SetItem({.id = order});
        // Cola with ice is put together from two things that the general splitting does not give,
        // so it is listed by hand.
        std::vector<int> components = order == Item::kColaWithIce
                                          ? std::vector<int>{Item::kCola, Item::kEmptyGlass}
                                          : GetPSComponents(order, kPSSauces | kPSColas | kPSSideDishes);
        // next_permutation only goes through all orders when it starts from the sorted one. Three
        // components give six runs.
        std::sort(components.begin(), components.end());
        do {
            // The hands start empty for each run, so nothing of the last one is left in them.
            Item first, second;
            for (const int component : components) {
                for (TPSGameObject* object : visits.at(component)) {
                    EXPECT_TRUE(Visit(*object, first, second, orders)) << order << " with " << component;
                    // 240 steps of 0.05 are 12 seconds after each visit.
                    for (int i = 0; i < 12 * 20; ++i)
                        for (const TNamed& each : mObjects)
                            each.object->Update(0.05f); // until it is done, and not burnt
                }
            }
            // The finished dish has to be one item in one hand, with nothing left over in the
            // other.
            EXPECT_EQ(first.id, order) << "begun with " << components.front();
            EXPECT_EQ(second.id, 0);
        } while (std::next_permutation(components.begin(), components.end()));
    }
}

} // namespace
