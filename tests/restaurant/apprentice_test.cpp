// The apprentice prepares in a real kitchen what somebody has ordered, while the player touches nothing.

#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_stove.h"
#include "game/pirate_ship/ps_game_object.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_level.h"
#include "game/progress/user_data.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"

#include <gtest/gtest.h>

namespace {

// One stove with either the raw or the finished product is enough, so cooking that ends between
// two looks still counts. It captures nothing, which lets its address stand as a plain function
// pointer in the table of cases.
template <eProduct raw, eProduct cooked>
bool Cooks() {
    for (const auto& object : TLRLevel::GetInstance()->GetObjects())
        if (object->IsObjectID(kObjectStove)) {
            // The cast is unchecked and relies on the object ID tested just before.
            const auto& stove = static_cast<const TLRStove&>(*object);
            if (stove.GetProductType() == raw || stove.GetProductType() == cooked) return true;
        }
    return false;
}

// Offers each main station a list with one product on it. A list that comes back empty means that
// the station took the product off.
bool FriesFish() {
    for (const auto& object : TPSLevel::GetInstance()->GetObjects()) {
        // The filter edits the list in place, so each object gets a fresh one.
        std::list<int> needed{sPSItemInfo::kBatteredProduct};
        if (object->GetObjectID() == TPSGameObject::kMainSt) object->FilterApprenticeList(needed);
        if (needed.empty()) return true;
    }
    return false;
}

TEST(Apprentice, CooksInBothFamilies) {
    const struct {
        int level;
        void (*order)();
        bool (*isCooking)();
    } cases[] = {
        {10, [] { TPSKitchenProcessor::GetInstance()->AddOrder(20100); }, &FriesFish},
        {20, [] { TLRCookingManager::GetInstance()->AddOrder(kProductPotato); },
         &Cooks<kProductPotatoRaw, kProductPotato>},
        // raw meat goes through the chopper first
        {20,
         [] {
             TLRCookingManager::GetInstance()->AddOrder({kProductCutlet, kProductBreadForMeat});
         },
         &Cooks<kProductCutletRaw, kProductCutlet>},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.level);
        TGameDriver game(BundleFolder(), {.fast = true});
        OpenLevel(game, each.level);
        game.RunLua("CheatKey('A')");
        game.RunSeconds(5);
        // Must be false before the order, or the wait below would pass at once and prove nothing.
        EXPECT_FALSE(each.isCooking());
        each.order();
        EXPECT_TRUE(game.RunUntil(each.isCooking, 30));
        EXPECT_TRUE(game.RunUntil([] { return !TUserData::GetInstance()->mLevel.apprenticeWorking; }, 120));
    }
}

} // namespace
