/*
 * Runs the helper's working time through a flag in mLevel. Call only raises the flag, and the next
 * UpdateApprentice sees it, counts the time down and publishes the share that is left. When time
 * and tasks are used up, it sends her home and lowers the flag. InitApprentice must come first, as
 * it sets the time she has.
 */
#include "game/restaurant/apprentice.h"

#include "engine/core/platform.h"
#include "engine/text/string_table.h"
#include "game/audio/audio_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"
#include "game/scene/effects/fly_text.h"

#include "engine/files/xml.h"

#include <algorithm>

using namespace OV51;

void TApprentice::Call() {
    TUserData::GetInstance()->mLevel.apprenticeWorking = true;
    const str text = TPlatform::GetInstance()->GetStringTable()->GetString("apprentice_activated");
    new TZVFlyText(1000, text, {512, 334}, "config/curves/fx_message.xml", {300, 200});
    TAudioManager::Play("audio/sfx/game_interface/prep_mode_on");
    TStatistics::GetInstance()->ApprenticeUsed();
}

void TApprentice::InitApprentice(const char* layers) {
    const TiXmlElement* quilla = FindConfig("config/{world}/c_quilla.xml", "quilla");
    ReadWalker(quilla, layers);
    const bool staysLonger = TUserData::GetInstance()->mLevel.upgapprentice > 0;
    mWorkTime = mWorkLeft = XmlFloat(quilla, staysLonger ? "upg_apprentice_time" : "apprentice_time");
    SetLayer(XmlInt(quilla, "layer"));
}

bool TApprentice::UpdateApprentice(float dt, bool hasTasks, bool isLocked) {
    UpdatePose(dt);
    if (!mPath.empty()) Move(dt);
    TLevelData& level = TUserData::GetInstance()->mLevel;
    if (!level.apprenticeWorking) return false;
    // A lock stops the clock as well as her work.
    if (!isLocked) mWorkLeft -= dt;
    if (HasTime()) mWasWorking = true;
    // With 5 of 20 seconds left the ratio is 0.25.
    level.apprenticeRatio = mWorkTime > 0 ? std::clamp(mWorkLeft / mWorkTime, 0.0f, 1.0f) : 0;
    // On her way she takes no new task, and her shift cannot end before she arrives.
    if (!mPath.empty()) return false;
    if (HasTime() || hasTasks) return !isLocked;

    CalcPath(mHome); // what she had begun is done
    // Refilled now, so that the next call starts with the full time.
    mWorkLeft = mWorkTime;
    level.apprenticeCollected = 0;
    level.apprenticeRatio = 0;
    level.apprenticeWorking = false;
    if (std::exchange(mWasWorking, false)) TAudioManager::Play("audio/sfx/game_interface/prep_mode_off");
    return false;
}
