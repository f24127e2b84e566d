#include "game/restaurant/restaurant_level.h"

#include "engine/core/platform.h"
#include "engine/text/string_table.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/progress/user_data.h"
#include "game/scene/effects/fly_image.h"
#include "game/scene/effects/fly_text.h"
#include "game/scene/effects/moution.h"
#include "game/scene/effects/particles.h"
#include "game/scene/effects/quality.h"
#include "game/scene/storage.h"

using namespace OV51;

namespace {

template <class... Effects>
struct TEffectPools {
    static void Update() {
        ((TStorage<Effects>::ForEach(&Effects::Update), TStorage<Effects>::Remove()), ...);
    }
    static void DestroyAll() { (TStorage<Effects>::DestroyAll(), ...); }
    static bool Empty() { return (TStorage<Effects>::Empty() && ...); }
};
using TPassingEffects = TEffectPools<TZVFlyText, TZVFXNote, TZVFXHippieHeart, TZVFXEvilNote, TZVFXNoise,
                                     TZVFXSnowflake, TZVFXStar, TZVFXColoredParticle, TZVFXParticle>;
using TFurtherEffects = TEffectPools<cFxMoution, cFxFlyImage, cFxFlyPlate, cFxQuality>;

void Announce(const char* label, const char* sound) {
    const str text = TPlatform::GetInstance()->GetStringTable()->GetString(label);
    new TZVFlyText(1000, text, {512, 334}, "config/curves/fx_message.xml", {300, 200});
    TAudioManager::Play(sound);
}

} // namespace

TRestaurantLevel::~TRestaurantLevel() {
    TPassingEffects::DestroyAll();
    TFurtherEffects::DestroyAll();
}

void TRestaurantLevel::UpdateEffects() {
    TPassingEffects::Update();
    TFurtherEffects::Update();
}

bool TRestaurantLevel::AreEffectsOver() {
    return TPassingEffects::Empty();
}

void TRestaurantLevel::UpdateClock(float seconds) {
    float& left = TUserData::GetInstance()->mTimeLeft;
    if (!mClockStopped) left = std::max(left - seconds, 0.0f);
}

void TRestaurantLevel::ShowGoals() {
    const TUserData* progress = TUserData::GetInstance();
    if (!mExpertShown && progress->mLevel.levelscore >= progress->mExpertGoal) {
        mExpertShown = mGoalShown = true;
        Announce("expert_achieved", "audio/sfx/game_interface/expert");
    }
    if (!mGoalShown && progress->mLevel.levelscore >= progress->mGoal) {
        mGoalShown = true;
        Announce("goal_achieved", "audio/sfx/game_interface/goal");
    }
}

void TRestaurantLevel::ShowCursor(ECursor cursor) {
    static constexpr const char* kPictures[] = {"", "cursor/arrow", "cursor/click", "cursor/open",
                                                "cursor/grab"};
    if (cursor == mCursor) return;
    mCursor = cursor;
    TPlatform::GetInstance()->SetCursor(TResourceManager::GetInstance()->GetCursor(kPictures[cursor]),
                                        {1, 1});
}
