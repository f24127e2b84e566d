// The kitchens as the game's own files build them

#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_chili.h"
#include "game/log_ride/lr_cola.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_granny.h"
#include "game/log_ride/lr_help_caller.h"
#include "game/log_ride/lr_holder.h"
#include "game/log_ride/lr_juice_granny.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_meat_chopper.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_simple_granny.h"
#include "game/log_ride/lr_stove.h"
#include "game/log_ride/lr_trashbin.h"
#include "game/progress/user_data.h"
#include "game/scene/short_lived.h"

#include "engine/files/xml.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Runs on the game's own bundle with its config loaded, so the data is tested along with the
// classes. Build and ExpectReachable look up files under {world}, so TResourceManager::SetWorld
// has to come before either.
class KitchenFiles : public testing::Test {
protected:
    KitchenFiles()
        : mGame(BundleFolder()) {
        mGame.LoadConfig();
        TUserData::GetInstance()->mLevel.apprenticeNeeded = 100;
    }
    // The body of a destructor runs before the members go, so the short-lived objects are cleared
    // while mGame still exists.
    ~KitchenFiles() override { TShortLived::Clear(); }

    // All levels of a file, or of one part of it. Each must stand where it can be tapped and reached.
    template <class T, class... Args>
    void Build(const char* name, int levels, const char* part = nullptr, Args... args) {
        const TiXmlDocument* file =
            TResourceManager::GetInstance()->GetXml(str::getFormatted("config/{world}/%s.xml", name));
        // ASSERT leaves only this function, not the test: a missing file or level ends this Build,
        // and the test goes on with the next one.
        ASSERT_TRUE(file) << name;
        const TiXmlElement* parent = file->RootElement();
        if (part) parent = parent->FirstChildElement(part);
        // Levels count from 1: with the part "left" and three levels it looks for level1, level2
        // and level3 inside that element. Levels beyond the count are not looked at.
        for (int level = 1; level <= levels; ++level) {
            SCOPED_TRACE(name + std::to_string(level));
            const auto* element = parent->FirstChildElement(("level" + std::to_string(level)).c_str());
            ASSERT_TRUE(element);
            T object(args...);
            object.Init(element, file->RootElement());
            object.SetupPos(element);
            // A compile-time branch, so that the other types need no AddDishes. The counter has
            // its one portion before it is checked.
            if constexpr (std::is_same_v<T, TLRDishOfTheDay>) object.AddDishes(TLRDish(), 1);
            ExpectReachable(object);
            // Only direct children are checked, not what they have built in turn, and triggers
            // need not be reachable.
            for (const auto& child : object.TakeChildObjects())
                if (!child->IsObjectID(kObjectTrigger)) ExpectReachable(*child);
            object.Update(0.02f);
        }
    }
    static void ExpectReachable(TLRObject& object) {
        const TVec2  place = object.GetPosition();
        const TPoint cell = object.GetControlPoint();
        if (dynamic_cast<TLRHelperCook*>(&object)) return; // her buttons and what she serves to are
        EXPECT_TRUE(object.HitTest({int(place.x), int(place.y)}));
        // The column must be 3 to 61 and the row 14 to 28: the bounds of x are exclusive, those of
        // y inclusive.
        EXPECT_TRUE(cell.x > 2 && cell.x < 62 && cell.y >= 14 && cell.y <= 28) << cell.x << ' ' << cell.y;

        const TiXmlElement* leap = XmlChild(FindConfig("config/{world}/c_quilla.xml", "quilla"), "leap");
        if (!leap || place.y < 280 || place.y > 340) return; // not on a counter that she crosses
        // The sum loses its fraction before it is halved: 300.5 and 421 give 721 and then 360. At
        // its own height the object must not answer to a tap there.
        const int middle = int(XmlFloat(leap, "left") + XmlFloat(leap, "right")) / 2;
        EXPECT_FALSE(object.HitTest({middle, int(place.y)})) << "Quilla would tread on it.";
    }

    TGameDriver mGame;
};

TEST_F(KitchenFiles, EachLevelOfEachMachineIsThere) {
    const struct {
        std::vector<const char*> sources;
        bool                     burners, blenders, chopper;
    } kWorlds[] = {
        // from the log ride on
        {{"o_potato", "o_meat", "o_breadbin1", "o_breadbin2", "o_snack_bottom"}, true, false, true},
        {{"o_spaghetti", "o_meatballs", "o_brown_eyes", "o_pink_eyes", "o_snack_bottom"},
         false,
         false,
         false},
        {{"o_meat", "o_ham", "o_breadbin1", "o_breadbin2", "o_greenbin1", "o_greenbin2"}, false, true, false},
        {{"o_rice", "o_meat", "o_batter", "o_snack_bottom"}, false, false, true},
        {{"o_egg", "o_meat", "o_breadbin", "o_snack_bottom"}, true, false, false},
    };
    int world = kWorldLogRide;
    for (const auto& kitchen : kWorlds) {
        SCOPED_TRACE(world);
        // The rows of kWorlds have to be in the order of eWorld, since the world is only counted
        // up from the log ride.
        TResourceManager::SetWorld(eWorld(world++));
        for (const char* source : kitchen.sources) Build<TLRSource>(source, 1);
        for (const char* source : {"o_souse_1", "o_souse_2", "o_dessert", "o_ice"})
            Build<TLRSource>(source, 1);
        for (const char* side : {"left", "center", "right"}) Build<TLRStove>("o_stove", 3, side);
        Build<TLRStation>("o_coffee", 2);
        Build<TLRCola>("o_cola", 2);
        Build<TLRCola>("o_cola_upg", 4);
        Build<TLRChili>("o_chili", 2);
        Build<TLRJukeBox>("o_jukebox", 2);
        Build<TLRHolder>("o_food_holder_1", 1);
        Build<TLRHolder>("o_food_holder_2", 1);
        Build<TLRDishOfTheDay>("o_dish_of_the_day_1", 1);
        Build<TLRHelpCaller>("o_help_caller", 1);
        Build<TLRTrashbin>("o_trashbin", 1);
        if (kitchen.chopper) {
            Build<TLRMeatChopper>("o_meat_chopper", 2);
            Build<TLRMincedMeat>("o_minced_meat", 2);
        }
        // Burners allow one skill more: 0 to 3 there, 0 to 2 elsewhere, each with both levels. The
        // file has the same name in every world, so the flags must pick the class that goes with
        // it.
        for (unsigned skill = 0; skill <= (kitchen.burners ? 3 : 2); ++skill) {
            if (kitchen.burners)
                Build<TLRGranny>("o_granny", 2, nullptr, skill);
            else if (kitchen.blenders)
                Build<TLRJuiceGranny>("o_granny", 2, nullptr, skill);
            else
                Build<TLRSimpleGranny>("o_granny", 2, nullptr, skill);
        }
    }
}

} // namespace
