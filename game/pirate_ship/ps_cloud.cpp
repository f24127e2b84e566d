/*
 * Shows one item with a progress ring over it, and keeps both in step with the base cloud's
 * position, layer and fading. SetBlinkProgress starts the ring, Update turns the time since then
 * into an animation frame, and OnHide removes it.
 */
#include "game/pirate_ship/ps_cloud.h"

#include "engine/render/animated_sprite.h"
#include "game/data/resource_manager.h"

using namespace OV51;

TPSCloud::TPSCloud(bool bare)
    : TOrderCloud(bare ? "" : "customers/cloud")
    , mRing(mPictures.Add(CreateGameAnimation(), 3)) {
    mPicture.HideQuality();
    mRing->SetTexture(TResourceManager::GetInstance()->GetAnimTexture("progress/cloud_progress"));
    mRing->SetVisible(false);
    SetItemAlpha(0);
}

sPSItemInfo TPSCloud::GetItem() {
    return IsFading() ? sPSItemInfo() : mPicture.GetItem();
}

void TPSCloud::SetBlinkProgress(float seconds) {
    mRingTime = 0;
    mRingDuration = seconds;
    mRing->SetVisible(true);
    RestartBeat();
}

void TPSCloud::SetPosition(const TVec2& position) {
    TPSGameObject::SetPosition(position);
    TOrderCloud::SetPosition(position);
    mPicture.SetPosition(position);
    mPictures.SetPosition(position);
}

void TPSCloud::SetLayer(int layer) {
    TPSGameObject::SetLayer(layer);
    TOrderCloud::SetLayer(layer);
    // The ring was added with offset 3, so it is drawn one layer above the item.
    mPicture.SetLayer(layer + 2);
    mPictures.SetLayer(layer);
}

void TPSCloud::SetScale(float scale) {
    TOrderCloud::SetScale(scale);
    mPicture.SetScale(scale);
}

void TPSCloud::SetItemAlpha(float alpha) {
    mPicture.SetAlpha(alpha);
    mRing->mSpec.alpha = alpha;
}

void TPSCloud::OnHide() {
    mRing->SetVisible(false);
}

void TPSCloud::Update(float dt) {
    TOrderCloud::Update(dt);
    mRingTime += dt;
    const int frames = mRing->GetNumFrames();
    // With 12 frames over 4 seconds, 1 second gives frame 3. Past the end the last frame stays,
    // and a duration of 0 also lands there, without a division by zero.
    const int frame = mRingTime < mRingDuration ? int(mRingTime / mRingDuration * float(frames)) : frames - 1;
    mRing->SetCurrentFrame(frame);
}
