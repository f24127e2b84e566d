/*
 * Builds the room's pictures once, in the constructor, from the player's upgrade levels:
 * upgvegetplace 0 picks center_table_w1, other values center_table_w2.
 */
#include "game/log_ride/lr_room01.h"

#include "game/progress/user_data.h"

TLRRoom01::TLRRoom01() {
    const TLevelData& level = TUserData::GetInstance()->mLevel;
    AddPicture("counter1", "interior/counter1");
    const char* center = level.upgvegetplace == 0 ? "center_table_w1" : "center_table_w2";
    AddPicture(center, OV51::str("interior/") + center);
    if (level.upgmcfreshbox == 1) AddPicture("mc_heart_keep", "interior/fresh_box");
}
