#include "game/scene/effects/moution.h"

#include "engine/render/effect.h"
#include "game/data/resource_manager.h"
#include "game/scene/effects/effect_time.h"
#include "game/scene/sprite_holder.h"
#include "game/scene/storage.h"

using namespace OV51;

cFxMoution::cFxMoution(const str& texture, const TVec2& position, float angle, float fadeSpeed,
                       float shrinkSpeed, const str& name, float scale)
    : mSprite(TSprite::Create(1900, TResourceManager::GetInstance()->GetTexture(texture)))
    , mPosition(position)
    , mAngle(angle)
    , mFadeSpeed(fadeSpeed)
    , mShrinkSpeed(shrinkSpeed)
    , mScale(scale) {
    mSprite->SetName(name);
    mSprite->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
    Place();
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance()) holder->AddChild(mSprite);
    TStorage<cFxMoution, 0>::Add(this);
}

cFxMoution::~cFxMoution() {
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance()) holder->RemoveChild(mSprite);
}

void cFxMoution::Update() {
    const float tick = GetEffectTick();
    mAlpha = std::max(mAlpha - mFadeSpeed * tick, 0.0f);
    mScale = std::max(mScale - mShrinkSpeed * tick, 0.0f);
    Place();
    if (mAlpha <= 0) TStorage<cFxMoution, 0>::Finish(this);
}

void cFxMoution::Place() {
    TMat3 matrix;
    matrix.Scale(mScale);
    matrix.Rotate(mAngle);
    matrix.m[2] = {mPosition, 1};
    mSprite->mSpec.matrix = matrix;
    mSprite->mSpec.alpha = mAlpha;
}
