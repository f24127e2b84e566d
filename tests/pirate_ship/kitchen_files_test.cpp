// The pirate ship's kitchen as the game's own files build it

#include "game/data/resource_manager.h"
#include "game/pirate_ship/ps_coffee_st.h"
#include "game/pirate_ship/ps_cola_st.h"
#include "game/pirate_ship/ps_dish_day_supply_st.h"
#include "game/pirate_ship/ps_holder_st.h"
#include "game/pirate_ship/ps_item_place.h"
#include "game/pirate_ship/ps_main_st.h"
#include "game/pirate_ship/ps_supply_st.h"
#include "game/pirate_ship/ps_trash_st.h"
#include "game/progress/user_data.h"
#include "game/scene/short_lived.h"
#include "tests/support/game_driver.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class PirateKitchenFiles : public testing::Test {
protected:
    PirateKitchenFiles()
        : mGame(BUNDLE_FOLDER) {
        TResourceManager::Create(true);
        TResourceManager::GetInstance()->LoadAll();
        TUserData::GetInstance()->SetCurrLevelNum(1);
    }
    ~PirateKitchenFiles() override {
        mObjects.clear();
        TShortLived::Clear();
    }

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

    struct TNamed {
        std::string                    name;
        std::unique_ptr<TPSGameObject> object;
    };
    TGameDriver         mGame;
    std::vector<TNamed> mObjects;
};

// A tap on the middle of each thing reaches that thing alone, and Quilla has a place to stand before it.
TEST_F(PirateKitchenFiles, EachThingCanBeTappedByItself) {
    for (const bool full : {false, true}) {
        SCOPED_TRACE(full ? "all that can be bought" : "the beginning");
        mObjects.clear();
        Add<TPSTrashSt>("bin");
        Add<TPSCoffeeSt>("coffee");
        AddSupplies({"raw_left_1", "raw_right_1", "batter_1", "snack_bottom", "dessert", "cola_ice01",
                     "raw_center_1", "raw_center_2"});
        AddSupplies(full ? std::vector{"souse_1", "souse_2"} : std::vector{"souse_1_single"});
        for (const char* cola : full ? std::vector{"level_3_left", "level_3_right"} : std::vector{"level_1"})
            Add<TPSColaSt>(cola, true, str(cola));
        for (const int id : full ? std::vector{201, 202} : std::vector{101}) {
            Add<TPSMainSt>("fryer" + std::to_string(id), id, true);
            Add<TPSItemPlace>("place" + std::to_string(id), id);
        }
        for (const int id : full ? std::vector{301, 302, 303} : std::vector{101})
            Add<TPSMainSt>("grill" + std::to_string(id), id, false);

        for (const TNamed& tapped : mObjects) {
            const TVec2  place = tapped.object->GetPosition();
            const TPoint cell = tapped.object->GetControlPoint();
            EXPECT_TRUE(cell.x > 2 && cell.x < 62 && cell.y >= 14 && cell.y <= 16) << tapped.name;
            for (const TNamed& other : mObjects)
                EXPECT_EQ(other.object->HitTest({int(place.x), int(place.y)}, {}), &other == &tapped)
                    << "a tap on " << tapped.name << " and " << other.name;
        }
    }
}

} // namespace
