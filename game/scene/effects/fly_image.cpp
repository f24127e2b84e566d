/*
 * Carries a picture to its goal after an optional delay. Update() counts the delay down, then
 * shows the sprite and advances its curve; at the end come the sound, the callback and Finish, in
 * that order.
 */
#include "game/scene/effects/fly_image.h"

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/scene/effects/effect_time.h"

using namespace OV51;

static constexpr int kLayer = 895; // over the other effects, below messages

template <class T>
TFlight<T>::TFlight(const str& texture, const TVec2& from, const TVec2& to, const str& curveFile,
                    const str& sound, TCallback callback, unsigned parameter, float delay)
    : TPooledCurveEffect<T>(TSprite::Create(kLayer, TResourceManager::GetInstance()->GetTexture(texture)),
                            {.start = from, .toGoal = to - from},
                            curveFile.empty() ? str(T::kCurveFile) : curveFile)
    , mSound(sound)
    , mCallback(callback)
    , mParameter(parameter)
    , mDelay(delay) {
    this->GetSprite()->SetVisible(mDelay <= 0);
}

template <class T>
void TFlight<T>::Update() {
    // With a delay of 0.5 and ticks of 0.2 the flight starts in the third frame, and the curve
    // gets that frame's whole tick.
    mDelay -= GetEffectTick();
    if (mDelay > 0) return;
    this->GetSprite()->SetVisible(true);
    if (this->Advance()) return;
    if (TAudioManager* audio = TAudioManager::GetInstance()) audio->PlaySoundW(mSound);
    if (mCallback) mCallback(int(mParameter));
    TStorage<T>::Finish(static_cast<T*>(this));
}

// The template's bodies stand in this file, so each class that flies needs a line here to link.
template class TFlight<cFxFlyImage>;
template class TFlight<cFxFlyPlate>;
