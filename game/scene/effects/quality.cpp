#include "game/scene/effects/quality.h"

#include "game/data/resource_manager.h"
#include "game/scene/effects/effect_time.h"
#include "game/scene/sprite_holder.h"
#include "game/scene/storage.h"

#include <numbers>

using namespace OV51;

static std::shared_ptr<TSprite> MakeSprite(const char* texture) {
    const auto sprite = TSprite::Create(0, TResourceManager::GetInstance()->GetTexture(texture));
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance()) holder->AddChild(sprite);
    return sprite;
}

cFxQuality::cFxQuality()
    : mHeart(MakeSprite("restaurants/common/quality_heart"))
    , mCircle(MakeSprite("restaurants/common/quality_circle")) {
    SetLayer(0);
    SetVisible(false);
    TStorage<cFxQuality, 0>::Add(this);
}

cFxQuality::~cFxQuality() {
    TSpriteHolder* holder = TSpriteHolder::GetInstance();
    if (!holder) return;
    holder->RemoveChild(mHeart);
    holder->RemoveChild(mCircle);
}

void cFxQuality::SetVisible(bool visible) {
    mHeart->SetVisible(visible);
    mCircle->SetVisible(visible);
    if (visible) return;
    mPulse = 0;
    mScale = 1;
    Place();
}

void cFxQuality::SetLayer(int layer) {
    mCircle->SetLayer(layer);
    mHeart->SetLayer(layer + 1);
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance()) holder->mNeedsSort = true;
}

void cFxQuality::SetPosition(const TVec2& position) {
    mPosition = position;
    Place();
}

void cFxQuality::Update() {
    constexpr float kTurn = 1.2f, kBeat = 0.5f; // radians, and parts of its size, in a second
    constexpr float kSmallest = 0.9f, kLargest = 1.1f;
    if (!mCircle->IsVisible()) return;
    const float tick = GetEffectTick();
    mAngle = std::fmod(mAngle + kTurn * tick, 2 * std::numbers::pi_v<float>);
    mScale = std::clamp(mScale + float(mPulse) * kBeat * tick, kSmallest, kLargest);
    if (mScale == kLargest) mPulse = -1;
    if (mScale == kSmallest) mPulse = 1;
    Place();
}

void cFxQuality::Place() {
    TMat3 matrix;
    matrix.m[2] = {mPosition, 1};
    mHeart->mSpec.matrix = matrix;
    matrix.Scale(mScale);
    matrix.Rotate(mAngle);
    mCircle->mSpec.matrix = matrix;
}
