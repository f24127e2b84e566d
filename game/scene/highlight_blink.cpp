/*
 * Makes sprites blink by laying an additive glow with the same texture over each. Add() hangs the
 * glow on its sprite as a child, and Update() drives all glows from one curve, so they blink in
 * step.
 */
#include "game/scene/highlight_blink.h"

#include "engine/render/effect.h"
#include "game/data/bezier_function_union.h"
#include "game/data/resource_manager.h"
#include "game/scene/synchro_animated_sprite.h"

using namespace OV51;

THighlightBlink::THighlightBlink()
    : mCurve(TResourceManager::GetInstance()->GetBezierUnion("config/curves/fx_item_blink.xml")) {
    mCurve->Start(true);
}

THighlightBlink::~THighlightBlink() = default;

void THighlightBlink::Add(const std::shared_ptr<TSprite>& sprite) {
    std::shared_ptr<TSprite> glow;
    if (const auto animated = sprite->GetCast<TAnimatedSprite>()) {
        const auto follower = TSynchroAnimatedSprite::Create(1);
        // The glow of an animated sprite takes that sprite as its leader.
        follower->mLeader = animated;
        glow = follower;
    } else {
        glow = TSprite::Create(1);
    }
    glow->SetTexture(sprite->GetTexture());
    glow->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
    glow->SetVisible(false);
    // Update() reads the texture from the glow's parent, so a glow must stay attached.
    sprite->AddChild(glow);
    mGlows.push_back(glow);
}

void THighlightBlink::Update(bool highlighted, float dt) {
    // The curve stands while nothing is highlighted, and the next blink goes on from there.
    if (highlighted) mCurve->Advance(dt);
    for (const auto& glow : mGlows) {
        if (const auto& texture = glow->GetParent()->GetTexture(); texture != glow->GetTexture())
            glow->SetTexture(texture); // the picture may have changed
        glow->SetVisible(highlighted);
        glow->mSpec.alpha = mCurve->getValue("alpha", 0.5f);
    }
}
