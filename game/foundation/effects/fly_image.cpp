/*
 * Carries one sprite from a start to a target along a curve, then plays a sound, calls back and
 * ends. The derived constructors enter the object into the pool of their class, and their Update
 * hands it to Finish as soon as Advance returns false. Place turns the curve's present values into
 * the sprite's matrix and alpha; the constructor runs it too, so the sprite stands right before
 * its first frame.
 */
#include "game/foundation/effects/fly_image.h"

#include "game/foundation/audio_manager.h"
#include "game/foundation/effects/effect_time.h"
#include "game/foundation/resource_manager.h"
#include "game/foundation/sprite_holder.h"
#include "game/foundation/storage.h"

#include <numbers>

using namespace OV51;

static constexpr int kLayer = 895; // over the other effects, below messages

TFlight::TFlight(const str& texture, const TVec2& from, const TVec2& to, const str& curveFile,
                 const str& sound, TCallback callback, unsigned parameter, float delay)
    : mFrom(from)
    , mTo(to)
    , mSound(sound)
    , mCallback(callback)
    , mParameter(parameter)
    , mDelay(delay)
    , mSprite(TSprite::Create(kLayer, TResourceManager::GetInstance()->GetTexture(texture)))
    , mCurve(curveFile) {
    mCurve.Start(false);
    mSprite->SetVisible(mDelay <= 0);
    Place();
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance()) holder->AddChild(mSprite);
}

TFlight::~TFlight() {
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance()) holder->RemoveChild(mSprite);
}

bool TFlight::Advance() {
    const float tick = GetEffectTick();
    // The tick that ends the delay goes to the curve in full: with 0.1 left and a tick of 0.3, the
    // curve advances by 0.3, not by 0.2.
    mDelay -= tick;
    if (mDelay > 0) return true;
    mSprite->SetVisible(true);
    mCurve.Advance(tick);
    Place();
    if (!mCurve.IsComplete()) return true;
    if (TAudioManager* audio = TAudioManager::GetInstance()) audio->PlaySoundW(mSound);
    if (mCallback) mCallback(int(mParameter));
    return false;
}

void TFlight::Place() {
    TMat3 matrix;
    matrix.Scale(mCurve.getValue("scale", 1));
    matrix.Rotate(mCurve.getValue("angle", 0) * std::numbers::pi_v<float> / 180);
    const TVec2 onLine = mFrom + (mTo - mFrom) * mCurve.getValue("way", 0);
    // The whole row is overwritten, so scale and angle never shift the path. From (100, 200) to
    // (300, 200) with way 0.5 and arc 40 the place is (200, 160); y grows downwards, hence the
    // minus.
    matrix.m[2] = {onLine - TVec2(0, mCurve.getValue("arc", 0)), 1};
    mSprite->mSpec.matrix = matrix;
    mSprite->mSpec.alpha = std::clamp(mCurve.getValue("alpha", 1), 0.0f, 1.0f);
}

// An empty curveFile stands for the default curve of the class.
cFxFlyImage::cFxFlyImage(const str& texture, const TVec2& from, const TVec2& to, const str& curveFile,
                         const str& sound, TCallback callback, unsigned parameter, float delay)
    : TFlight(texture, from, to, curveFile.empty() ? "config/curves/fx_fly_image.xml" : curveFile, sound,
              callback, parameter, delay) {
    TStorage<cFxFlyImage, 0>::Add(this);
}

void cFxFlyImage::Update() {
    if (!Advance()) TStorage<cFxFlyImage, 0>::Finish(this);
}

cFxFlyPlate::cFxFlyPlate(const str& texture, const TVec2& from, const TVec2& to, const str& curveFile,
                         const str& sound, TCallback callback, unsigned parameter, float delay)
    : TFlight(texture, from, to, curveFile.empty() ? "config/curves/fx_fly_plate.xml" : curveFile, sound,
              callback, parameter, delay) {
    TStorage<cFxFlyPlate, 0>::Add(this);
}

void cFxFlyPlate::Update() {
    if (!Advance()) TStorage<cFxFlyPlate, 0>::Finish(this);
}
