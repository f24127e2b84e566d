/*
 * Lays a tinted mask over a body sprite, as its child and follower, so that one grey picture
 * serves several clothes colours.
 */
#include "game/restaurant/colored_figure.h"

#include "engine/render/effect.h"
#include "game/data/enums.h"
#include "game/data/resource_manager.h"
#include "game/restaurant/guest_pictures.h"
#include "game/scene/synchro_animated_sprite.h"

using namespace OV51;

TColoredFigure::TColoredFigure(std::shared_ptr<TAnimatedSprite> body)
    : mBody(std::move(body))
    , mMask(TSynchroAnimatedSprite::Create(1)) {
    mMask->mLeader = mBody;
    mMask->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
    mBody->AddChild(mMask);
    SetColor(0);
}

void TColoredFigure::SetPicture(const str& name) {
    TResourceManager* resources = TResourceManager::GetInstance();
    mBody->Stop();
    mBody->SetTexture(resources->GetAnimTexture(name));
    // An empty name or unmasked clothes hide the mask, and then no "_mask" texture is asked for.
    // SetMasked takes effect only here, at the next SetPicture.
    mMask->SetVisible(mMasked && !name.empty());
    if (mMask->IsVisible()) mMask->SetTexture(resources->GetAnimTexture(name + "_mask"));
}

void TColoredFigure::SetColor(int color) {
    if (color >= kColorNone && color <= kColorTurquoise) mMask->mSpec.tint = GetGuestColor(color);
}
