/*
 * Counts colour combos and departing customers into the inherited counters of the level.
 */
#include "game/progress/statistics.h"

void TStatistics::ComboColor(int color, int size) {
    if (color >= 0 && size_t(color) < mComboColor.size()) Count(mComboColor[size_t(color)], size);
}

void TStatistics::CustomerLeft(bool inLine, int mood) {
    // Mood 7 gives (7 - 1) / 2 = 3.
    if (mood > 0)
        Count(mMoods, (mood - 1) / 2);
    else
        ++(inLine ? mLostInLine : mLostAtTable);
}
