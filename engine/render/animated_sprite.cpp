/*
 * Connects a sprite, a shared animated texture and an instance that plays a timeline. Draw updates
 * the instance, takes over a new texture and the frame from it, and then draws as a sprite does.
 * Since the texture has one current frame for its users, SelectFrame sets this sprite's own again
 * before drawing or measuring.
 */
#include "engine/render/animated_sprite.h"

#include "engine/core/clock.h"
#include "engine/render/2d_animation_instance.h"
#include "engine/render/animated_texture.h"

namespace OV51 {

OV_DYNAMIC_CREATE(TAnimatedSprite, TSprite)

TAnimatedSprite::TAnimatedSprite(int layer)
    : TSprite(layer) {}

TAnimatedSprite::~TAnimatedSprite() {
    Stop();
}

std::shared_ptr<TAnimatedSprite> TAnimatedSprite::Create(int layer) {
    return std::make_shared<TAnimatedSprite>(layer);
}

// Playing

void TAnimatedSprite::Play(const str& timeline) {
    // A timeline that is not found arrives as null and stops what plays; without an animated
    // texture nothing changes.
    if (mAnimatedTexture) Play(mAnimatedTexture->Get2dAnimation(timeline));
}

void TAnimatedSprite::Play(const std::shared_ptr<T2dAnimation>& animation) {
    if (animation)
        mAnimation = T2dAnimationInstance::Create(animation, mClock);
    else
        Stop();
}

void TAnimatedSprite::Stop() {
    // Dropping the pointer alone would not end an instance that Draw still holds while its script
    // runs.
    if (mAnimation) mAnimation->Reset();
    mAnimation = nullptr;
}

bool TAnimatedSprite::IsPlaying(int depth) const {
    if (mAnimation && mAnimation->IsPlaying()) return true;
    // 0 asks this sprite alone, 1 its children too; a negative depth never gets to 0 and so
    // reaches down to the leaves. A child that is no animated sprite ends the search in its
    // branch.
    if (depth == 0) return false;
    for (const auto& child : GetChildren()) {
        const auto animated = child->GetCast<TAnimatedSprite>();
        if (animated && animated->IsPlaying(depth - 1)) return true;
    }
    return false;
}

void TAnimatedSprite::SetClock(std::shared_ptr<TClock> clock) {
    mClock = std::move(clock);
    // A null clock is kept for the next Play, but what plays now stays on its old one.
    if (mAnimation && mClock) mAnimation->SetAnimClock(mClock);
}

// Frames

void TAnimatedSprite::SetTexture(std::shared_ptr<TTexture> texture) {
    TSprite::SetTexture(texture);
    mAnimatedTexture = texture ? texture->GetCast<TAnimatedTexture>() : nullptr;
    if (texture) SetCurrentFrame(0);
}

void TAnimatedSprite::SetCurrentFrame(int frame) {
    if (frame < -1) return;
    // The texture is shared, so the sprite remembers its frame; beyond the last one it keeps what it shows.
    if (mAnimatedTexture && frame >= mAnimatedTexture->GetNumFrames()) return;
    mFrame = frame;
    if (!mAnimatedTexture) return;
    mAnimatedTexture->SetCurrentFrame(frame);
    // Told to the instance too, or its next update would bring back the earlier frame.
    if (mAnimation) mAnimation->SetCurrentFrame(frame);
}

int TAnimatedSprite::GetNumFrames() const {
    return mAnimatedTexture ? mAnimatedTexture->GetNumFrames() : 1;
}

void TAnimatedSprite::SelectFrame() {
    // The remembered frame may lie beyond this texture's last; then none is selected.
    if (mAnimatedTexture)
        mAnimatedTexture->SetCurrentFrame(mFrame < mAnimatedTexture->GetNumFrames() ? mFrame : -1);
}

// Drawing

void TAnimatedSprite::Draw(const TDrawSpec& parent, int depth) {
    if (const auto animation = mAnimation) { // a key frame's script may start another
        animation->Update();
        // Read before SetTexture, which sets the frame to 0 in the sprite and in the instance.
        const int frame = animation->GetCurrentFrame();
        if (auto texture = animation->GetNewTexture()) SetTexture(std::move(texture));
        // If the script has started or stopped an animation, the frame of the old one no longer
        // applies.
        if (animation == mAnimation) SetCurrentFrame(frame);
    }
    TSprite::Draw(parent, depth);
}

void TAnimatedSprite::DrawSprite(const TDrawSpec& spec) {
    SelectFrame(); // children behind this one may have selected theirs
    TSprite::DrawSprite(spec);
}

TRect TAnimatedSprite::GetRect(const TDrawSpec& parent, int depth) {
    // The size depends on the frame that is selected in the texture.
    SelectFrame();
    return TSprite::GetRect(parent, depth);
}

} // namespace OV51
