/*
 * Builds the dark room behind the shop's buttons. The base constructor adds the pictures that the
 * worlds share, and the derived one adds the restaurant's own things. Make() chooses the class by
 * world, darkens what is in the scene and finally adds the bright border.
 */
#include "game/shop/shop_level.h"

#include "game/data/resource_manager.h"
#include "game/progress/user_data.h"
#include "game/scene/sprite_holder.h"
#include "game/shop/lr_shop_level.h"
#include "game/shop/ps_shop_level.h"
#include "game/shop/upgrades.h"

using namespace OV51;

// Goes through the children as well, and replaces their tint rather than multiplying it.
static void Darken(TSprite& sprite) {
    sprite.mSpec.tint = {0.5f, 0.5f, 0.5f, 1};
    for (const auto& child : sprite.GetChildren()) Darken(*child);
}

TSHLevel::TSHLevel() {
    constexpr int     kLastShutters = 6; // then the drive-through opens
    constexpr TWorlds kSecondMeatTable{kWorldPirateShip, kWorldLogRide, kWorldGoldMine};
    const TUserData*  progress = TUserData::GetInstance();
    const bool        isShip = progress->GetWorld() == kWorldPirateShip;
    mRoom.AddPicture("center_table01", "interior/center_table01");
    mRoom.AddPicture("left_table_raw01", "interior/left_table_raw");
    mRoom.AddPicture("right_table_raw01", "interior/right_table_raw");
    // The second table needs both the second meat product, owned on the evening before, and a
    // world from the list.
    if (progress->mPrevLevel.upgmeatprod2 && kSecondMeatTable.Has(progress->GetWorld()))
        mRoom.AddPicture("right_table_raw02", "interior/right_table_raw");
    mRoom.AddPicture("greenbin", "interior/greenbin01");
    mRoom.AddPicture("trashbin_over", "interior/trashbin_over");
    mRoom.AddPicture("dish_of_the_day_on", "interior/dish_of_the_day_off");
    mRoom.AddPicture("counter1", "interior/counter1");
    if (isShip && progress->GetCurrLevelNum() <= kLastShutters)
        mRoom.AddPicture("shutters", "interior/shutters");
    mRoom.AddGuestTables(progress->mPrevLevelElem);
    if (TSHUpgrades::IsCookSpeedLater())
        mRoom.AddSprite("granny", TSprite::Create(0, TResourceManager::GetInstance()->GetTexture(
                                                         "shop/{world}/objects/yolvie/granny")));
}

std::unique_ptr<TSHLevel> TSHLevel::Make() {
    std::unique_ptr<TSHLevel> level;
    if (TUserData::GetInstance()->GetWorld() == kWorldPirateShip)
        level = std::make_unique<TPSSHLevel>();
    else
        level = std::make_unique<TLRSHLevel>();
    // This darkens all that hangs in the sprite holder at this moment, not just the room, so
    // sprites that should stay bright must be added later.
    for (const auto& sprite : TSpriteHolder::GetInstance()->GetChildren()) Darken(*sprite);
    for (const char* side : {"bottom", "top", "left", "right"}) {
        // Added after the darkening, which is why the border keeps its colours. The side "top"
        // gives the sprite shop_border_top with the texture shop/border_top.
        const str border = str("border_") + side;
        level->mRoom.AddSprite(
            ("shop_" + border).get_utf8(),
            TSprite::Create(0, TResourceManager::GetInstance()->GetTexture("shop/" + border)));
    }
    return level;
}
