/*
 * Moves the pictures of a scene along curves and places them in a tree. Update advances a
 * picture's own curve and not its children's; UpdateTransform then works out the placing from a
 * picture downwards and stores it, and Draw uses what is stored. A step of the curve therefore
 * shows only after the next UpdateTransform.
 */
#include "game/menu/elements/picture.h"

#include "engine/render/sprite.h"
#include "game/data/bezier_function_union.h"
#include "game/menu/elements/section.h"

#include <numbers>

using namespace OV51;

TCPicture::TCPicture() = default;

TCPicture::TCPicture(const str& iniPath, const str& name) {
    const TSceneSection section(iniPath, name);
    const auto          texture = TResourceManager::GetInstance()->GetTexture(section.Get("texture"), true);
    if (texture) texture->LoadOnDemand(); // not in the middle of the scene
    mSprite = TSprite::Create(0, texture);
    mDeep = section.GetFloat("deep");
    mAlpha = section.GetFloat("alpha");
    mAngle = section.GetFloat("angle");
    mPosition = section.GetVec2("position");
    mScale = section.GetVec2("scale");
    const str curve = section.Get("curve");
    if (curve.empty()) return;
    mCurve = std::make_unique<TBezierFunctionUnion>(curve);
    mFolder = section.Get("folder");
    // Channels are looked up by folder and name joined, such as "tent.pos_x".
    if (!mFolder.empty()) mFolder = mFolder + ".";
    mCurve->Start(false);
}

TCPicture::~TCPicture() = default;

void TCPicture::AddChild(TCPicture* child) {
    // Both links are bare pointers, so parent and child must live as long as the tree is in use.
    mChildren.push_back(child);
    child->mParent = this;
}

void TCPicture::Update(float dt) {
    if (mCurve) mCurve->Advance(dt);
}

void TCPicture::Stop() {
    // This rewinds the curve but does not hold it: a later Update moves the picture again.
    if (mCurve) mCurve->Start(false);
}

float TCPicture::GetValue(const char* channel, float fallback) const {
    return mCurve ? mCurve->getValue(mFolder + channel, fallback) : fallback;
}

void TCPicture::UpdateTransform() {
    constexpr float kPercent = 0.01f, kOpaque = 256;
    constexpr float kRadians = std::numbers::pi_v<float> / 180;

    // The fallbacks are neutral, so a missing channel changes nothing. A scale of 50 with a
    // scale_x of 200 gives mScale.x * 0.5 * 2, and an alpha of 128 halves mAlpha.
    const float scale = GetValue("scale", 100) * kPercent;
    TDrawSpec   spec(mPosition + TVec2(GetValue("pos_x", 0), GetValue("pos_y", 0)));
    spec.alpha = mAlpha * GetValue("alpha", kOpaque) / kOpaque;
    spec.matrix.Scale(mScale.x * scale * GetValue("scale_x", 100) * kPercent,
                      mScale.y * scale * GetValue("scale_y", 100) * kPercent);
    spec.matrix.Rotate((mAngle + GetValue("angle", 0)) * kRadians);
    // Must be set before the loop below, because each child reads its parent's mSpec.
    mSpec = mParent ? spec.GetRelative(mParent->mSpec) : spec;
    for (TCPicture* child : mChildren) child->UpdateTransform();
}

void TCPicture::Draw() {
    if (mSprite) mSprite->Draw(mSpec);
}
