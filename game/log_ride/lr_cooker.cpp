/*
 * Leads food through the states of a fire: empty, cooking, cooked, overcooking, burning, burnt.
 * The station's own work ends the cooking; from then on UpdateBurning counts the time of each
 * state and moves to the next. SetState is the one place where a state is entered, with its
 * sounds, offsets and loss of quality. Beside this runs the request for attention, which waits,
 * opens and closes with a timer of its own and advances only while the food is cooking or cooked.
 */
#include "game/log_ride/lr_cooker.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/str_utils.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_product_files.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/progress/user_data.h"
#include "game/restaurant/gauge.h"
#include "game/scene/effects/particles.h"

using namespace OV51;

TLRCooker::TLRCooker(int flameLayer)
    : mLook(mPictures, TCookingLook::kBurnt, flameLayer) {}

TLRCooker::~TLRCooker() = default;

void TLRCooker::Init(const TiXmlElement* level, const TiXmlElement* root) {
    TLRStation::Init(level, root);
    // Only the pointer is kept, and later states read offsets, sounds and burnt products from it,
    // so the XML document must live as long as the cooker.
    mRoot = root;

    TResourceManager* resources = TResourceManager::GetInstance();
    const auto        setup = [&](const std::shared_ptr<TAnimatedSprite>& picture, const char* texture,
                           const char* offset) {
        picture->SetTexture(resources->GetAnimTexture(XmlAttribute(root, texture), true));
        mPictures.SetOffset(picture, XmlVec2(root, offset));
    };
    setup(mLook.mCookProgress, "texture_cook_progress", "offset_cook_progress");
    setup(mLook.mBadProgress, "texture_bad_progress", "offset_bad_progress");
    setup(mLook.mCookEffect, "texture_cook_effect", "offset_cook_effect");
    setup(mLook.mSteam, "texture_steam", "offset_steam");
    setup(mLook.mSteamBad, "texture_steam_bad", "offset_steam_bad");
    setup(mLook.mFlame, "texture_safe_flame", "offset_safe_flame");
    mLook.mBurnIcon->SetTexture(resources->GetTexture(XmlAttribute(root, "texture_burn_icon"), true));
    mPictures.SetOffset(mLook.mBurnIcon, XmlVec2(root, "offset_safe_flame"));
    mPictures.SetOffset(mLook.mFood, XmlVec2(root, "offset_product"));
    mCloudOffset = XmlVec2(root, "offset_quality_request");
    mAnswerOffset = XmlVec2(root, "offset_quality_trigger");
    mFoodPictures = ReadTextures(root, "product_");
    mRequestIcons = ReadTextures(root, "quality_");

    mDurations[kCooked] = XmlFloat(level, "cooking_delay");
    mDurations[kOvercooking] = XmlFloat(level, "burning_time");
    mDurations[kBurning] = XmlFloat(level, "burning_delay");
    // Counted from the start of burning: with a burning_delay of 10 and a lead of 3 the warning
    // sounds after 7 seconds. A lead as long as the delay or longer leaves nothing to count, and
    // no warning sounds.
    mWarningTime = mDurations[kBurning] - XmlFloat(level, "burn_sound_lead");
    mRequestDelay.minimum = XmlFloat(level, "quality_delay_time_min");
    mRequestDelay.maximum = XmlFloat(level, "quality_delay_time_max");
    // Equal ends make this wait a fixed one, unlike the delay before it.
    mRequestWait.minimum = mRequestWait.maximum = XmlFloat(level, "quality_wait_time");
    SetState(kEmpty);
}

// On the fire

bool TLRCooker::Run(eProduct raw) {
    // When the station refuses the food, the state and the request stay untouched.
    if (!TLRStation::Run(raw)) return false;
    if (mState == kEmpty) SetState(kCooking);
    return true;
}

void TLRCooker::Complete() {
    TLRStation::Complete();
    if (mState == kCooking) SetState(kCooked);
}

eProduct TLRCooker::Take() {
    if (mRequest == kRequestOpen) SetRequestState(kRequestClosed); // it would answer for the next food
    // Entering kEmpty also clears the quality, so whoever needs it has to read it before taking
    // the food.
    SetState(kEmpty);
    return TLRStation::Take();
}

void TLRCooker::SetCurProduct(eProduct product) {
    TLRStation::SetCurProduct(product);
    // A product without a picture of its own is not drawn, instead of showing the food that lay
    // here before.
    const auto picture = mFoodPictures.find(product);
    mLook.mFood->SetVisible(picture != mFoodPictures.end());
    if (mLook.mFood->IsVisible()) mLook.mFood->SetTexture(picture->second);
}

void TLRCooker::SetState(eState state) {
    mState = state;
    // Each state counts from zero, since mDurations holds the length of a single state and not a
    // moment in the whole cooking.
    mStateTime = 0;
    mLook.SetStage(state);

    const eProduct product = GetProductType();
    switch (state) {
    case kEmpty:
    // Quality is lost as soon as the food begins to overcook, not only when it is burnt.
    case kOvercooking:
        SetQuality(false);
        break;
    case kCooking:
        SetQuality(false); // an answer that came too late belonged to another dish
        SetRequestState(kRequestWaiting);
        Place(mLook.mFood, "offset_product", product);
        Place(mLook.mSteam, "offset_steam", product);
        Place(mLook.mCookEffect, "offset_cook_effect", product);
        PlayProductSound(mRoot, "sound_cooking_", product);
        break;
    case kCooked:
        new TZVFXParticle(GetPosition(), "restaurants/common/wave", "config/curves/fx_wave.xml");
        PlayProductSound(mRoot, "sound_ready_", product);
        break;
    case kBurning:
        mWarningLeft = mWarningTime;
        break;
    case kBurnt:
        ++TUserData::GetInstance()->mLevel.burncount;
        TAudioManager::Play("audio/sfx/game/burnt");
        // What lies on the fire may become another product here. That is why the steam below asks
        // for the product again instead of using the one read above.
        if (const str burnt = XmlOfProduct(mRoot, "burnt_", product); Tags<eProduct>::hasTag(burnt))
            SetCurProduct(Tags<eProduct>::getValue(burnt));
        Place(mLook.mSteamBad, "offset_steam_bad", GetProductType());
        break;
    }
}

void TLRCooker::Place(const std::shared_ptr<TSprite>& picture, const char* offset, eProduct product) {
    // A product's own offset wins over the common one: for a cutlet offset_steam_cutlet is looked
    // up first, then offset_steam.
    const str own = XmlOfProduct(mRoot, (str(offset) + "_").get_utf8(), product);
    mPictures.SetOffset(picture, own.empty() ? XmlVec2(mRoot, offset) : strUtils::strToVec2(own));
}

void TLRCooker::Update(float dt) {
    TLRStation::Update(dt);
    if (mState == kCooking) mLook.SetProgress(GetWorkShare());
    // This range and the step to state + 1 in UpdateBurning need kCooked, kOvercooking, kBurning
    // and kBurnt to follow one another in EStage.
    if (mState >= kCooked && mState <= kBurning) UpdateBurning(dt);
    // Asked after UpdateBurning, so food that has just begun to overcook no longer moves its
    // request on.
    if (CanBeImproved()) UpdateRequest(dt);
    mCloud.Update(dt);
}

void TLRCooker::UpdateBurning(float dt) {
    // A copy, because SetState changes mState while the branches below still choose by the state
    // this step began with.
    const eState state = mState;
    const float  duration = mDurations[state];
    if (!TLRTutorialManager::IsCookingFrozen()) mStateTime += dt;
    // The check for more than zero lets the warning sound once: after the step that crosses zero
    // it fails until burning begins anew.
    if (state == kBurning && mWarningLeft > 0 && (mWarningLeft -= dt) <= 0)
        TAudioManager::Play("audio/sfx/game/mstation_to_bad");

    // A lesson holds only cooked food. Its time runs on meanwhile, so when the lesson lets go
    // after the duration has passed, the next step overcooks it.
    if (mStateTime >= duration && !(state == kCooked && IsKeptForLesson())) {
        SetState(eState(state + 1));
    } else if (state == kCooked) {
        // The flame shrinks as the wait goes by: after 3 of 12 seconds it stands at 0.75.
        mLook.SetFlame(1 - GetShare(mStateTime, duration));
        mLook.Beat(dt);
    } else if (state == kOvercooking) {
        mLook.SetProgress(GetShare(mStateTime, duration));
    } else {
        mLook.Beat(dt);
    }
}

// The request

void TLRCooker::UpdateRequest(float dt) {
    if (TLRTutorialManager::IsCookingFrozen()) dt = 0;
    if (mRequest == kRequestWaiting) {
        mRequestDelay.Advance(dt);
        if (mRequestDelay.Elapsed()) SetRequestState(kRequestOpen);
    } else if (mRequest == kRequestOpen) {
        mRequestWait.Advance(dt);
        mCloud.SetProgress(GetShare(mRequestWait.elapsed, mRequestWait.duration));
        // A lesson keeps the request open past its time; it then closes in the first step after
        // the lesson lets go.
        if (mRequestWait.Elapsed() && !IsRequestForLesson()) SetRequestState(kRequestClosed);
    }
}

void TLRCooker::SetRequestState(eRequestState state) {
    mRequest = state;
    // Waiting is silent: it only prepares both timers, with no change to the cloud or the answer,
    // no sound and no report.
    if (state == kRequestWaiting) {
        mRequestDelay.Reset();
        mRequestWait.Reset();
        return;
    }
    const bool open = state == kRequestOpen;
    SetAnswerActive(open);
    if (open) {
        // Without an icon for this product the cloud still opens, with an empty texture.
        const auto icon = mRequestIcons.find(GetProductType());
        mCloud.SetObjectTexture(icon == mRequestIcons.end() ? nullptr : icon->second);
        mCloud.SetProgress(0);
        mCloud.Show();
    } else {
        mCloud.Hide(false);
    }
    TAudioManager::Play(open ? "audio/sfx/game/mstation_operation"
                             : "audio/sfx/game/mstation_operation_good");
    ReportRequest(open);
}

// Place

void TLRCooker::SetPosition(const TVec2& position) {
    TLRStation::SetPosition(position);
    // The cloud and the answer are moved apart from the station's pictures, each by its own
    // offset. GetAnswer is pure virtual here, so this must not run from this class's constructor
    // or destructor.
    mCloud.SetPosition(position + mCloudOffset);
    GetAnswer().SetPosition(position + mAnswerOffset);
}

void TLRCooker::SetLayer(int layer) {
    constexpr int kOverFood = 15;
    TLRStation::SetLayer(layer);
    mCloud.SetLayer(layer + kOverFood);
    GetAnswer().SetLayer(layer + kOverFood);
}
