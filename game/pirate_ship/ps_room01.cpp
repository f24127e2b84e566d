/*
 * Furnishes the room once, on construction, from the player's level data: upgvegetplace chooses
 * the table top, and counter1 appears only while counters is below 2.
 */
#include "game/pirate_ship/ps_room01.h"

#include "game/progress/user_data.h"

TPSRoom01::TPSRoom01() {
    const TLevelData& level = TUserData::GetInstance()->mLevel;
    AddPicture("center_table01", "interior/center_table01");
    const char* top = level.upgvegetplace == 0 ? "center_table_w1" : "center_table_w2";
    AddPicture(top, OV51::str("interior/") + top);
    if (level.counters < 2) AddPicture("counter1", "interior/counter1");
}
