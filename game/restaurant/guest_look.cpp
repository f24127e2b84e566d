/*
 * Builds a guest's appearance from several sprites. Body, legs, money and hand item are placed
 * separately, while the keepsake and the mood meter are children of the body and move with it.
 * Init has to come first, since it sets the type that picks the folder and the size used for
 * scaling. After that SetPicture follows state and mood, PlaceBody sets the positions, and
 * UpdateHeldAndWorn fits the held and worn things to the body's current frame.
 */
#include "game/restaurant/guest_look.h"

#include "engine/render/animated_texture.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/restaurant/guest_pictures.h"

#include <algorithm>

using namespace OV51;

// Members are initialised in the order of their declaration, so mBody and mLegs must be declared
// before the figures and the steam that receive them.
TGuestLook::TGuestLook(const std::shared_ptr<TAnimatedSprite>& moodMeter)
    : mBody(mPictures.Add(CreateGameAnimation(), kBodyLayer))
    , mLegs(mPictures.Add(CreateGameAnimation(), -15))
    , mMoney(mPictures.Add(CreateGameAnimation(), 1))
    , mMoodMeter(moodMeter)
    , mHandItem(mPictures.Add(TAnimatedSprite::Create(0), 2))
    , mKeepsake(TSprite::Create(2))
    , mBodyFigure(mBody)
    , mLegsFigure(mLegs)
    , mSteam(mBody, 30) {
    mMoney->SetTexture(TResourceManager::GetInstance()->GetAnimTexture("restaurants/common/money"));
    mBody->AddChild(mKeepsake);
    mBody->AddChild(mMoodMeter);
    SetSpriteScale(mHandItem, 0.5f);
    mHandItem->SetVisible(false);
    Show(false);
    ShowMoney(false);
}

void TGuestLook::Init(int type, const TGuestConfig& config, bool masked, float size) {
    mType = type;
    mSize = size;
    if (config.handItemInFront) mPictures.SetLayerOffset(mHandItem, 6);
    mBodyFigure.SetMasked(masked);
    mLegsFigure.SetMasked(masked);
    mLegsFigure.SetPicture(GetGuestFolder(type) + "legs");
    SetSpriteScale(mLegs, size);
    // The meter is a child of the body and would take on its size; the inverse cancels that, as
    // 0.8 times 1.25 is 1. A size of 0 is therefore not allowed.
    SetSpriteScale(mMoodMeter, 1 / size);
    SetScale(1);
}

void TGuestLook::SetColor(int color) {
    mBodyFigure.SetColor(color);
    mLegsFigure.SetColor(color);
}

void TGuestLook::WearKeepsake() {
    mKeepsake->SetTexture(TResourceManager::GetInstance()->GetTexture(GetGuestFolder(mType) + "keepsake"));
}

void TGuestLook::SetPicture(EGuestState state, TMood::ELevel mood) {
    const str picture = GetGuestPicture(mType, state, mood);
    // An empty name is passed on as it is; with the folder in front it would look like a picture
    // to load.
    mBodyFigure.SetPicture(picture.empty() ? picture : GetGuestFolder(mType) + picture);
    if (state == kGuestPoses)
        PlayOrMain(*mBody, "photo");
    else
        mBody->Play(GetGuestAnimation(state));
    mLegs->SetVisible(IsSeated(state) && !HasLeft(state) && state != kGuestPoses);
}

void TGuestLook::SetFarewellPicture() {
    mBodyFigure.SetPicture(GetGuestFolder(mType) + kFarewellPicture);
    mBody->Play("main");
    // SetPicture hides the legs once HasLeft holds, so they are shown here explicitly, and a later
    // SetPicture in such a state hides them again.
    mLegs->SetVisible(true);
}

void TGuestLook::UpdateSteam(EGuestState state, TMood::ELevel mood, const TGuestConfig& config) {
    // Runs before the early returns, so a puff that has begun goes on even if the mood or state
    // changes.
    mSteam.Update();
    if (mood == TMood::kContent || mSteam.IsPlaying()) return;
    int frame;
    if (state == kGuestWaits || state == kGuestStartled)
        frame = mood == TMood::kAngry ? config.standAngrySteam : config.standVeryAngrySteam;
    else if (state == kGuestTriesSeat || WaitsForFood(state) || state == kGuestPays)
        frame = mood == TMood::kAngry ? config.sitAngrySteam : config.sitVeryAngrySteam;
    else
        return;
    // The frame can stay up for several updates; the IsPlaying check above keeps the steam from
    // starting over meanwhile.
    if (mBody->GetCurrentFrame() == frame) mSteam.Start();
}

void TGuestLook::PlaceBody(const TVec2& position, bool seated, const TGuestConfig& config) {
    // The chair's offset counts only for seated guests. At (300, 400), facing right, with chair
    // (10, -20) and legs (0, 30), the body lands at (310, 380) and the legs at (310, 410).
    const TVec2 chair = seated ? Turn(config.chair) : TVec2();
    mPictures.SetOffset(mBody, position + chair);
    mPictures.SetOffset(mLegs, position + chair + Turn(config.legs));

    // The rest moves with the body
    const TVec2 mood = Turn(seated ? config.sitMood : config.standMood);
    // Only the translation row is written, which leaves the rest of the meter's matrix as it was.
    mMoodMeter->mSpec.matrix.m[2] = {mood, 1};
    const TVec2 head = seated ? chair + Turn(config.sitSteam) : TVec2();
    mSteam.Place(head + TVec2(0, config.steam.y), config.steam.x, seated ? config.steamRotation : 0,
                 mLeft);
}

void TGuestLook::SetScale(float scale) {
    // The legs are left out: they get their size once in Init.
    SetSpriteScale(mBody, scale * mSize);
}

void TGuestLook::SetLeftDir(bool left) {
    // This flips the pictures but moves nothing. PlaceBody works out the offsets for the side, so
    // it has to be called again after a turn.
    mLeft = left;
    // The mood is turned back, so that it reads the same on both sides
    for (const auto& sprite : {mBody.get(), mLegs.get(), mMoodMeter.get()})
        sprite->mSpec.flags = left ? TDrawSpec::kFlipHorizontal : 0u;
}

void TGuestLook::Show(bool show) {
    mBody->SetVisible(show);
    mMoodMeter->SetVisible(show);
    // Hiding takes the legs along, but showing does not bring them back, since that depends on the
    // state and is decided in SetPicture.
    if (!show) mLegs->SetVisible(false);
}

void TGuestLook::ShowMoney(bool show) {
    mMoney->SetVisible(show);
    if (show)
        mMoney->Play("main");
    else
        mMoney->Stop();
}

void TGuestLook::SetAlpha(float alpha) {
    mBody->mSpec.alpha = mLegs->mSpec.alpha = alpha;
}

void TGuestLook::SetHandItem(const str& picture) {
    mHandItem->SetTexture(picture.empty() ? nullptr
                                          : TResourceManager::GetInstance()->GetAnyTexture(picture));
    // Called at once, so that a new item appears in the hand and a removed one vanishes without
    // waiting for the next update.
    UpdateHeldAndWorn();
}

void TGuestLook::EatHandItem(float share) {
    const int frames = mHandItem->GetNumFrames();
    // With 4 frames a share of 0.5 shows frame 2, and a share of 1 would give 4, which the clamp
    // turns into the last frame, 3. Pictures with a single frame stay as they are.
    if (frames > 1) mHandItem->SetCurrentFrame(std::clamp(int(share * float(frames)), 0, frames - 1));
}

void TGuestLook::UpdateHeldAndWorn() {
    // The item shows only in frames of the body that have this anchor, so it can disappear and
    // return during an animation.
    const auto hand = mHandItem->GetTexture() ? FindOnBody("donut") : std::nullopt;
    mHandItem->SetVisible(hand.has_value());
    // The item is not a child of the body, so the body's position is added here. The keepsake
    // below is one and needs only the offset.
    if (hand) mPictures.SetOffset(mHandItem, TVec2(mBody->mSpec.matrix.m[2]) + Turn(*hand));

    const auto face = mKeepsake->GetTexture() ? FindOnBody("face") : std::nullopt;
    mKeepsake->SetVisible(face.has_value());
    if (face) mKeepsake->SetPosition(Turn(*face));
}

std::optional<TVec2> TGuestLook::FindOnBody(const char* anchor) const {
    const auto texture = mBody->GetAnimatedTexture();
    int        x = 0, y = 0;
    // An empty result means there is no such point in this frame, which the callers must tell
    // apart from an anchor at (0, 0).
    if (!texture || !texture->GetAnchorPoint(mBody->GetCurrentFrame(), anchor, &x, &y)) return std::nullopt;
    return TVec2(float(x), float(y));
}
