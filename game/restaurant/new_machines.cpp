/*
 * Finds out whether a machine is new by comparing this level's record with the one before, and
 * marks it in the player's progress once it has been explained.
 */
#include "game/restaurant/new_machines.h"

#include "game/progress/user_data.h"

// Indexed by EMachine, so the rows must keep that enum's order.
static constexpr struct {
    int TLevelData::*owned;
    int TUserData::TBlock::*explained;
} kMachines[kMachineCount] = {
    {&TLevelData::upgcoffee, &TUserData::TBlock::coffeeHintShown},
    {&TLevelData::upgjukebox, &TUserData::TBlock::jukeboxHintShown},
    {&TLevelData::upgchili, &TUserData::TBlock::chiliHintShown},
    {&TLevelData::upgheater, &TUserData::TBlock::heaterHintShown},
};

bool IsMachineNew(EMachine machine) {
    const TUserData* progress = TUserData::GetInstance();
    const auto& [owned, explained] = kMachines[machine];
    // Any rise counts, from 1 to 2 as well as from 0 to 1; a world's first level never does.
    return progress->mLevelInWorld > 1 && progress->mLevel.*owned > progress->mPrevLevel.*owned &&
           progress->GetBlock().*explained != 1;
}

void SetMachineExplained(EMachine machine) {
    TUserData::GetInstance()->GetBlock().*kMachines[machine].explained = 1;
}
