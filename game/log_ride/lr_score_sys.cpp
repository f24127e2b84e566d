/*
 * Takes the star goal from two entries of the shared data container, read afresh on each call.
 */
#include "game/log_ride/lr_score_sys.h"

#include "game/progress/data_container.h"

OV51::TVec2 TLRScoreSys::GetStarGoal() const {
    const cDataContainer* blackboard = cDataContainer::GetInstance();
    return {blackboard->GetFloat("apprentice_timer_end_x", 0),
            blackboard->GetFloat("apprentice_timer_end_y", 0)};
}
