/*
 * Takes one plate through its states: hidden, turning up, up, and from there either back down when
 * its time is over, or locked by a pick and finally collected. The level starts these changes from
 * outside, and Update carries them on frame by frame until the plate is hidden again. A single
 * sprite serves for both sides, its texture being swapped in mid flip; shadow, mark, glow and
 * number are switched to suit the state.
 */
#include "game/minigames/fp_object.h"

#include "engine/render/effect.h"
#include "game/data/resource_manager.h"
#include "game/minigames/fp_fx_fly_image.h"
#include "game/minigames/minigame.h"
#include "game/scene/pictures.h"

using namespace OV51;

static std::shared_ptr<TTexture> GetOwnPicture(const char* name) {
    return TResourceManager::GetInstance()->GetTexture(kFlipThePlate.GetFile(name));
}

str TZVFpObject::GetPicture(int type) {
    return kFlipThePlate.GetFile("{world}/") +
           (type == 0 ? str("plate_empty") : str::getFormatted("plate_%d", type));
}

TZVFpObject::TZVFpObject(const TVec2& place, const Poly& outline, bool rises)
    : mPlace(place)
    , mTop(place.y - (rises ? 30 : 0))
    , mOutline(outline)
    , mShadow(98, GetOwnPicture("shadow"))
    , mPlate(100)
    , mSelect(102, GetOwnPicture("plate_select"))
    , mHighlight(102)
    , mCount(TSpriteText::Create(0)) {
    mHighlight->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
    mHighlight->mSpec.alpha = 0.2f;
    mPlate->AddChild(mCount);
    // The shadow is placed once and left out of SetPosition, so it stays on the table when a
    // picked plate rises.
    mShadow->SetPosition(mPlace + TVec2(0, 5));
    SetType(0);
    SetPosition(mPlace);
    mSelect->SetVisible(false);
    Hide();
}

TZVFpObject::~TZVFpObject() = default;

void TZVFpObject::SetType(int type) {
    mType = type;
    const auto texture = TResourceManager::GetInstance()->GetTexture(GetPicture(type));
    mPlate->SetTexture(texture);
    mHighlight->SetTexture(texture);
}

void TZVFpObject::SetPosition(const TVec2& position) {
    mPosition = position;
    mPlate->SetPosition(position);
    mSelect->SetPosition(position);
    mHighlight->SetPosition(position);
}

void TZVFpObject::SetScale(float width, float height) {
    mPlate->mSpec.matrix.m[0] = {width, 0, 0};
    mPlate->mSpec.matrix.m[1] = {0, height, 0};
}

// Turned over and back

void TZVFpObject::StartShow(int type, float showTime) {
    mState = kAppearing;
    // Kept apart from mType, which still names the side in view until the flip is half done.
    mNextType = type;
    mShowTime = showTime;
    mFlip = 0;
    mShadow->SetVisible(false);
}

void TZVFpObject::StartHide() {
    if (mState != kUp && mState != kLocked) return;
    mState = kDisappearing;
    mFlip = 0;
    mShadow->SetVisible(false);
    mHighlight->SetVisible(false);
    mSelect->SetVisible(false);
    mCount->SetVisible(false);
    // A locked plate may have risen, so it goes back to its place before it turns.
    SetPosition(mPlace);
}

// Leaves mType alone and relies on its callers having set type 0 before. Setting the scale to 1
// also removes what the last growing step overshot.
void TZVFpObject::Hide() {
    mState = kHidden;
    mShadow->SetVisible(true);
    mHighlight->SetVisible(false);
    mCount->SetVisible(false);
    SetScale(1, 1);
}

bool TZVFpObject::Flip(float dt, int type) {
    constexpr float kSpeed = 11; // halves a second
    // The height runs from 1 through 0 back to 1. In steps of 0.05 s, mFlip goes 0.55, 1.1, 1.65,
    // 2 and the height 0.45, 0.1, 0.65, 1, with the new picture from 1.1 on. The cap lets even a
    // very long frame end at full height.
    mFlip = std::min(mFlip + kSpeed * dt, 2.0f);
    if (mFlip >= 1 && mType != type) SetType(type);
    SetScale(1, std::abs(1 - mFlip));
    return mFlip >= 2;
}

void TZVFpObject::Update(float dt) {
    constexpr float kRiseSpeed = 300, kGrowSpeed = 5;
    switch (mState) {
    case kAppearing:
        if (!Flip(dt, mNextType)) break;
        mState = kUp;
        mShadow->SetVisible(true);
        break;
    case kUp:
        // Counted in this state only, so neither the turning nor a lock uses up show time.
        mShowTime -= dt;
        if (mShowTime <= 0) StartHide();
        break;
    case kDisappearing:
        if (Flip(dt, 0)) Hide();
        break;
    case kLocked:
        // Smaller y is higher. A rise of 30 at this speed takes 0.1 s, and max stops it at mTop;
        // for a plate that does not rise, mTop is its own place.
        SetPosition({mPlace.x, std::max(mPosition.y - kRiseSpeed * dt, mTop)});
        break;
    case kCollected:
        mDelay -= dt;
        if (mDelay > 0) break;
        // After the delay the empty plate grows from nothing to full size in 0.2 s.
        mSize += kGrowSpeed * dt;
        SetScale(mSize, mSize);
        if (mSize >= 1) Hide();
        break;
    case kHidden:
        break;
    }
}

// Picked

bool TZVFpObject::HitTest(const TPoint& point) {
    // The outline is given relative to the plate, so the point is shifted rather than the polygon.
    const TVec2 onPlate = TVec2(float(point.x), float(point.y)) - mPosition;
    const bool  hit = mState == kUp && Math::PointInPolygon(onPlate, mOutline);
    mHighlight->SetVisible(hit);
    return hit;
}

void TZVFpObject::Lock(int remaining) {
    constexpr int kBox = 500, kOffset = 10;
    mState = kLocked;
    mCount->mText.reset(TTextGraphic::Create(
        str::getFormatted(
            "<font size='28' color='000000'><outline color='FFFFFF' size='3'>%d</outline></font>", remaining),
        kBox, kBox, TTextGraphic::kCenter | TTextGraphic::kMiddle, "fonts/vagrounded.mvec", 28,
        {0, 0, 0, 1}));
    // The box reaches from -240 to 260 both ways, which puts the centred number 10 off the plate's
    // origin.
    mCount->mRect = {kOffset - kBox / 2, kOffset - kBox / 2, kOffset + kBox / 2, kOffset + kBox / 2};
    mCount->SetVisible(true);
    mSelect->SetVisible(true);
    mHighlight->SetVisible(false);
}

void TZVFpObject::RunEffect(const TVec2& target) {
    constexpr float kDelay = 0.3f;
    // Has to come first, since it needs the dish and the risen position that the lines below
    // reset.
    new TZVFpFxFlyImage(GetPicture(mType), mPosition, target);
    mState = kCollected;
    mDelay = kDelay;
    mSize = 0;
    SetScale(0, 0);
    SetType(0);
    SetPosition(mPlace);
    mShadow->SetVisible(false);
    mSelect->SetVisible(false);
    mCount->SetVisible(false);
}
