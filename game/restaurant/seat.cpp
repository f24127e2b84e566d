/*
 * Keeps a seat's chair, tray, combo sign and "reserved" tablets in step with the guest it owns.
 * InitSeat reads places and pictures from the configuration and needs the seat's number
 * beforehand, because mirroring decides the sign of the offsets. SetCustomer settles the colour
 * match and ends in SetChairState, which refreshes sign and tablets. UpdateSeat then does the work
 * of a frame: it frees a guest who is gone, updates one who remains and slides the chair.
 */
#include "game/restaurant/seat.h"

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/restaurant/farewell.h"
#include "game/restaurant/score_system.h"
#include "game/scene/sprite_text.h"

#include "engine/files/xml.h"

using namespace OV51;

TSeat::TSeat(const TRules& rules)
    : mRules(rules)
    , mChair(mPictures.Add(TSprite::Create(0)))
    , mTray(mPictures.Add(TSprite::Create(0)))
    , mTablet(mPictures.Add(TSprite::Create(0)))
    , mBigTablet(mPictures.Add(TSprite::Create(0)))
    , mComboSign(mPictures.Add(TAnimatedSprite::Create(0)))
    , mTabletText(mPictures.Add(CreateNote("reserved", 60, 10, {0, 0, 0, 1})))
    , mBigTabletText(mPictures.Add(CreateNote("reserved", 60, 10, {0, 0, 0, 1}))) {
    UpdateTablets();
    UpdateNumsFrame(false);
}

void TSeat::SetNumber(int number) {
    mNumber = number;
    for (TSprite* sprite : {mChair.get(), mTray.get()})
        sprite->mSpec.flags = IsMirrored() ? uint32_t(TDrawSpec::kFlipHorizontal) : 0;
}

// A colour outside 0 to 6 is remembered but leaves the pictures as they are. The textures are
// empty until InitSeat has loaded them, which is why it calls this again with the stored colour.
void TSeat::SetColor(int color) {
    mSeatColor = color;
    if (color < 0 || size_t(color) >= mChairTextures.size()) return;
    mChair->SetTexture(mChairTextures[size_t(color)]);
    mTray->SetTexture(mTrayTextures[size_t(color)]);
}

void TSeat::InitSeat(int index) {
    TResourceManager*   resources = TResourceManager::GetInstance();
    const TiXmlElement* places = FindConfig("config/{world}/c_customer_tables.xml", "customer_places");
    const TiXmlElement* place = XmlChild(XmlChild(places, "set6"), str::getFormatted("place%d", index));
    mEmptyArea.Load(XmlChild(place, "bbox_empty"));
    mBusyArea.Load(XmlChild(place, "bbox_busy"));
    mSittingArea.Load(XmlChild(place, "bbox_sitting"));

    // Distances are given for somebody who faces right.
    const auto distance = [&](const char* name) {
        // Only x changes sign: an offset of 40 becomes -40 for seat 2 and stays 40 for seat 1.
        const TVec2 offset = XmlVec2(places, name);
        return TVec2(IsMirrored() ? -offset.x : offset.x, offset.y);
    };
    mChairPosition = XmlVec2(place, "chair_pos");
    mChairEmptyOffset = mChairOffset = distance("off_chair_empty");
    mChairSpeed = XmlFloat(places, "chair_move_speed");
    mCounterPosition = mChairPosition + distance("counter_off");
    mCustomerPosition = mChairPosition + distance("customer_off");
    const TVec2 tray = mChairPosition + distance("tray_off");

    const int chairLayer = XmlInt(place, "chair_layer"), trayLayer = XmlInt(place, "tray_layer");
    mCustomerLayer = XmlInt(place, "customer_layer");
    mPictures.SetLayerOffset(mChair, chairLayer);
    mPictures.SetLayerOffset(mTray, trayLayer);
    mPictures.SetLayerOffset(mComboSign, trayLayer + 1);
    for (const auto& tablet : {mTablet, mBigTablet}) mPictures.SetLayerOffset(tablet, trayLayer + 2);
    for (const auto& text : {mTabletText, mBigTabletText}) mPictures.SetLayerOffset(text, trayLayer + 3);

    static constexpr const char* kNames[] = {"red", "green", "blue", "yellow", "purple", "turquoise"};
    const str                    folder = "restaurants/{world}/chairs/";
    mChairTextures[0] = resources->GetTexture(folder + "chair_gray01");
    mTrayTextures[0] = resources->GetTexture(folder + "tray_grey01");
    for (size_t color = 1; color < mChairTextures.size(); ++color) {
        // Names begin at colour 1, since 0 is grey: colour 3 takes kNames[2], "blue". A further
        // colour needs both a name here and a place in the texture arrays.
        mChairTextures[color] = resources->GetTexture(folder + "chair_" + kNames[color - 1] + "01");
        mTrayTextures[color] = resources->GetTexture(folder + "tray_" + kNames[color - 1] + "01");
    }
    SetColor(mSeatColor);
    mComboSign->SetTexture(resources->GetAnimTexture(folder + "chair_nums"));
    SetActiveTablet(false);
    mBlink.Add(mTray);
    mBlink.Add(mChair); // dishes alone are easily missed

    mPictures.SetOffset(mTray, tray);
    mPictures.SetOffset(mTablet, tray + TVec2(0, 24));
    mPictures.SetOffset(mBigTablet, tray);
    const int x = int(tray.x), y = int(tray.y);
    mTabletText->mRect = {x - 150, y - 80, x + 90, y + 110};
    mBigTabletText->mRect = {x - 150, y - 100, x + 90, y + 90};
    PlaceChair();
    SetVisibleTablet(false);
    SetChairState(kChairFree);
    OnSeatInit(places, tray, mCustomerLayer + 30);
}

void TSeat::PlaceChair(float shift) {
    mPictures.SetOffset(mChair, mChairPosition + mChairOffset + TVec2(shift, 0));
    mPictures.SetOffset(mComboSign, mCounterPosition + mChairOffset);
}

// Lands exactly on the goal once the rest is no longer than one step, so the chair cannot swing
// past it. At speed 200 and dt 0.05 a step is 10: an offset of 25 goes to 15, 5 and then 0.
void TSeat::UpdateChairPos(float dt) {
    const float goal = mChairState == kChairFree ? mChairEmptyOffset.x : 0;
    const float way = goal - mChairOffset.x, step = mChairSpeed * dt;
    mChairOffset.x = std::abs(way) <= step ? goal : mChairOffset.x + std::copysign(step, way);
    PlaceChair(mGuest && mGuest->GetState() == kGuestPoses ? mRules.photoShift : 0);
}

// A chair that is taken but has no guest yet leaves the combo sign as it was, so what a match
// would count stays in view while a group is held over it. The sign goes when SetCustomer calls
// this with the guest in place.
void TSeat::SetChairState(EChair state) {
    mChairState = state;
    if (state == kChairTaken) TFarewell::EndAt(mCustomerPosition);
    if (state == kChairFree)
        UpdateNumsFrame(true);
    else if (mGuest)
        UpdateNumsFrame(false);
    UpdateTablets();
}

// A free chair shows what the next guest of its colour will count.
void TSeat::UpdateNumsFrame(bool show) {
    mComboSign->SetVisible(show && mColorCombo >= 2);
    // The combo is 2 to 4 here, which gives frames 0 to 2.
    if (mComboSign->IsVisible()) mComboSign->SetCurrentFrame(mColorCombo - 2);
}

void TSeat::SetVisibleTablet(bool visible) {
    mTabletVisible = visible;
    UpdateTablets();
}

// At most one size is seen: the small tablet with a guest, the big one without. The choice depends
// on mGuest, so a change of guest must be followed by this call, which SetChairState makes.
void TSeat::UpdateTablets() {
    for (const std::shared_ptr<TSprite>& sprite : {mTablet, std::shared_ptr<TSprite>(mTabletText)})
        sprite->SetVisible(mTabletVisible && mGuest);
    for (const std::shared_ptr<TSprite>& sprite : {mBigTablet, std::shared_ptr<TSprite>(mBigTabletText)})
        sprite->SetVisible(mTabletVisible && !mGuest);
}

void TSeat::SetActiveTablet(bool active) {
    const str end = active ? "_a" : "";
    mTablet->SetTexture(TResourceManager::GetInstance()->GetTexture("restaurants/common/tablet" + end));
    mBigTablet->SetTexture(
        TResourceManager::GetInstance()->GetTexture("restaurants/common/tablet_big" + end));
}

void TSeat::TintSeat(const TColor& tint) {
    mChair->mSpec.tint = mTray->mSpec.tint = tint;
}

void TSeat::SetCustomer(std::unique_ptr<TGuest> guest) {
    mGuest = std::move(guest);
    mGuest->SetLeftDir(IsMirrored());
    mGuest->mPenaltyOnLeave = true;
    mGuest->SetState(kGuestReads);
    mGuest->SetPosition(mCustomerPosition);
    mGuest->SetLayer(mCustomerLayer);
    // Taking the chair's colour first turns the test below into a match, except on a grey chair:
    // there both stay 0 and no bonus is given.
    if (mRules.colorlessMatch && mGuest->GetColor() == 0) mGuest->SetColor(mSeatColor);

    if (mSeatColor != 0 && mGuest->GetColor() == mSeatColor) {
        // Points are given for the combo as it stands, and only then is it raised: matches in a
        // row pass 1, 2, 3, 4 and then 4 again.
        TScoreSystem::GetInstance()->AddColor(mSeatColor, mColorCombo, mCustomerPosition);
        TAudioManager::Play("audio/sfx/game/color_match_bonus");
        mGuest->mHappySound = false;
        mGuest->IncreaseMood(0, false);
        if (mRules.readsAtOnce) mGuest->SetState(kGuestReads);
        mColorCombo = std::min(mColorCombo + 1, 4);
    } else {
        // The chair is repainted and counting starts over, so the next guest of this new colour
        // passes 1.
        mColorCombo = 1;
        SetColor(mGuest->GetColor());
    }
    SetChairState(kChairTaken);
    TAudioManager::Play("audio/sfx/game/person_sit");
}

void TSeat::UpdateSeat(float dt) {
    // A guest who becomes gone during Update below stays until the next frame. The reset comes
    // before SetChairState, which looks at mGuest to choose the tablet.
    if (mGuest && mGuest->GetState() == kGuestGone) {
        mGuest.reset();
        SetChairState(kChairFree);
    }
    if (mGuest) {
        if (mGuest->GetState() != kGuestPoses) mGuest->mFreezeMood = IsOrderOnItsWay();
        mGuest->Update(dt);
    }
    UpdateChairPos(dt);
    mBlink.Update(mDishesLit, dt);
}

bool TSeat::HasDirtyDishes() const {
    return mGuest && mGuest->HasDirtyDishes();
}

// A guest who has left counts as an empty place here, although mGuest stays set until its state is
// kGuestGone.
const Poly& TSeat::GetTouchArea() const {
    return mGuest && !HasLeft(mGuest->GetState()) ? mBusyArea : mEmptyArea;
}

bool TSeat::HitSeat(const TPoint& point) const {
    if (IsSeatLocked()) return false;
    if (mGuest && !HasLeft(mGuest->GetState()) && mGuest->HitTest(point)) return true;
    return Math::PointInPolygon({float(point.x), float(point.y)}, GetTouchArea());
}

bool TSeat::HitBubble(const TPoint& point) const {
    return mGuest && !IsSeatLocked() && mGuest->HitBubble(point);
}

bool TSeat::HitTestBBoxSitting(const TPoint& point) const {
    return !IsSeatLocked() && Math::PointInPolygon({float(point.x), float(point.y)}, mSittingArea);
}
