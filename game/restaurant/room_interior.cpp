/*
 * Furnishes the room from the player's record and keeps its signs up to date. The constructor adds
 * upgrades, tables and signs; the base class finds the place of each by its element name. From
 * then on UpdateRoom shows the closed signs when time is up, lets the dish sign blink and moves
 * the objects of the surroundings.
 */
#include "game/restaurant/room_interior.h"

#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/user_data.h"
#include "game/scene/env_rollercoaster.h"
#include "game/scene/sprite_text.h"

using namespace OV51;

static std::shared_ptr<TTexture> GetPicture(const str& name) {
    return TResourceManager::GetInstance()->GetTexture("restaurants/{world}/" + name);
}

TRoomInterior::TRoomInterior() {
    AddUpgrades();
    AddTables();
    AddSigns();
    // After AddSigns, because it may change the texture of mDishSign.
    SetDishOfTheDay(TUserData::GetInstance()->mLevel.dishday1count);
    new TEnvRollercoaster;
}

TRoomInterior::~TRoomInterior() {
    // Empties the whole storage of TEnvObject, which also takes the rollercoaster that the
    // constructor made without keeping a pointer.
    TStorage<TEnvObject>::DestroyAll();
}

void TRoomInterior::AddUpgrades() {
    const TLevelData& level = TUserData::GetInstance()->mLevel;
    // The record counts from 0 and the files from 1: upgfloor 0 gives floor01.
    AddPicture("floor", str::getFormatted("interior/floor0%d", level.upgfloor + 1));
    AddPicture("wall", str::getFormatted("interior/wall0%d", level.upgwall + 1));

    struct TUpgrade {
        int         value; // 0: not bought, 1 or 2: which one
        const char *element, *texture;
    };
    const TUpgrade upgrades[] = {
        {level.upgfloorkitchen, "floor_kitchen", "interior/floor_kitchen0%d"},
        {level.upgfloordecor, "floor_decor", "interior/floor_decor0%d"},
        {level.upginterior01, "interior01_%d", "interior/decor10%d"},
        {level.upginterior02, "interior02_%d", "interior/decor20%d"},
        {level.upginterior03, "interior03_%d", "interior/decor30%d"},
    };
    // The value goes into both names: upginterior01 at 2 gives element interior01_2 and texture
    // interior/decor102. Elements without %d, such as floor_kitchen, have one place for either
    // choice.
    for (const auto& [value, element, texture] : upgrades)
        if (value == 1 || value == 2)
            AddPicture(str::getFormatted(element, value), str::getFormatted(texture, value));
}

void TRoomInterior::AddTables() {
    AddPicture("right_table_raw01", "interior/right_table_raw");
    AddPicture("left_table_raw01", "interior/left_table_raw");
    AddPicture("greenbin", "interior/greenbin01");
    AddPicture("trashbin_over", "interior/trashbin_over");

    const TUserData* progress = TUserData::GetInstance();
    // A level of 0 adds no holder, and one above 2 still adds two.
    for (int i = 1; i <= std::min(progress->mLevel.upgheater, 2); ++i)
        AddPicture(str::getFormatted("food_holder_table0%d", i),
                   str::getFormatted("objects/food_holder_st/food_holder0%d", i));
    AddGuestTables(progress->mLevelElem);
}

void TRoomInterior::AddSigns() {
    mDishSign =
        AddSprite("dish_of_the_day_on", TSprite::Create(0, GetPicture("interior/dish_of_the_day_on")));
    mBlink.Add(mDishSign);
    mClosedSign = AddSprite("closed_rest", TSprite::Create(0, GetPicture("interior/closed_rest")));
    mClosedSign->SetVisible(false);

    mClosedText = AddSprite("closed_rest_text", CreateNote("closed_rest", 100, 50, {0, 0, 0, 0}));
    mClosedText->SetVisible(false);
}

void TRoomInterior::SetDishOfTheDay(int portions) {
    // Only the step between some and none changes the picture: 3 to 2 leaves it, 1 to 0 darkens
    // it. mPortions must agree with the lit picture from AddSigns, or a first call with 0 would be
    // taken for no change.
    if ((portions > 0) != (mPortions > 0))
        mDishSign->SetTexture(
            GetPicture(portions > 0 ? "interior/dish_of_the_day_on" : "interior/dish_of_the_day_off"));
    mPortions = portions;
}

void TRoomInterior::UpdateRoom(float dt) {
    // Once shown, both stay; nothing here hides them again.
    if (TUserData::GetInstance()->GetLevelTime() <= 0) {
        mClosedSign->SetVisible(true);
        mClosedText->SetVisible(true);
    }
    mBlink.Update(mSignHighlighted && mPortions > 0, dt);
    TEnvObject::Process(dt);
}
