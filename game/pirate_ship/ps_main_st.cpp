/*
 * Runs one cooking station, the fryer on the left or the grill on the right, from raw food to a
 * product or a burnt piece. AquireQuillaItem passes food from the hands to SetItem, which picks
 * the recipe mFood and enters kCooking. From then on Update counts mTimer down and moves the state
 * through kCooked and kOvercooking to kBurnt, while SetState starts each stage with its timer,
 * picture and sound. During cooking the station may ask once for a tool, and answering in time
 * raises the quality. mFood must be set before any state but kEmpty is entered.
 */
#include "game/pirate_ship/ps_main_st.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/audio/audio_manager.h"
#include "game/data/random.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/user_data.h"
#include "game/restaurant/gauge.h"
#include "game/scene/effects/particles.h"
#include "game/scene/effects/quality.h"

using namespace OV51;
using Item = sPSItemInfo;

static constexpr char kObjects[] = "restaurants/pirate_ship/objects/";

// What lies on the fire. Battered food belongs to the fryer but looks like the grill's.
static const std::map<int, const char*> kItemPictures = {
    {Item::kRawLeft, "main_left/item_raw01"},        {Item::kLeftProduct, "main_left/item01"},
    {Item::kBurntLeft, "main_left/item_bad01"},      {Item::kRawRight, "main_right/item_raw01"},
    {Item::kRightProduct, "main_right/item01"},      {Item::kBurntRight, "main_right/item_bad01"},
    {Item::kBattered, "main_right/item_raw02"},      {Item::kBatteredProduct, "main_right/item02"},
    {Item::kBurntBattered, "main_right/item_bad02"},
};

static std::shared_ptr<TTexture> GetPicture(const str& name) {
    return TResourceManager::GetInstance()->GetTexture(kObjects + name);
}

// Takes the full id with the slot that was bought, not the place where the station is drawn: 102
// on the left reads upggarnishst2, and 203 on the right reads upgmeatst3.
static int GetUpgrade(int id, bool left) {
    const TLevelData& level = TUserData::GetInstance()->mLevel;
    const int         place = id % 100;
    if (left) return place == 1 ? level.upggarnishst1 : level.upggarnishst2;
    return place == 1 ? level.upgmeatst1 : place == 2 ? level.upgmeatst2 : level.upgmeatst3;
}

// mOilBubbles exists only on the left and is null on the right, so code shared by both sides has
// to test it.
TPSMainSt::TPSMainSt(int id, bool left)
    : TPSStation(8)
    , mLeft(left)
    , mFolder(left ? "main_left/" : "main_right/")
    , mLook(mPictures, TCookingLook::kCooked, 5)
    , mBody(mPictures.Add(TSprite::Create(0)))
    , mBakeware(mPictures.Add(TSprite::Create(0, GetPicture(mFolder + "bakeware01")), 2))
    , mLid(mPictures.Add(TSprite::Create(0, GetPicture(mFolder + "lid")), 7))
    , mHeat(mPictures.Add(TSprite::Create(0), 3))
    , mOilBubbles(left ? mPictures.Add(CreateGameAnimation(), 3) : nullptr)
    , mGlow("config/curves/fx_stove_bright.xml")
    , mQuality(new cFxQuality)
    , mOperationBubble(true) {
    const char*         file = left ? "o_main_left.xml" : "o_main_right.xml";
    const TiXmlElement* common = FindElement(file, "common");
    // A gap in the row, as when only the second of two has been bought: it stands where the last one of its row would.
    const int           count = id / 100, place = count * 100 + std::min(id % 100, count);
    // For id 203 the count is 2 and the place becomes 200 + min(3, 2) = 202; 102 becomes 101, and
    // 201 stays as it is.
    const TiXmlElement* element = FindElement(file, str::getFormatted("station%d", place));

    const bool upgraded = GetUpgrade(id, left) >= 2;
    mBody->SetTexture(GetPicture(mFolder + str::getFormatted("station%d", place) + (upgraded ? "upg" : "")));
    InitLook(common, element);
    if (left && id % 2 == 0)
        mOilBubbles->mSpec.flags = TDrawSpec::kFlipHorizontal; // so that two look different
    InitTimes(common, upgraded);

    InitBBox(FindElement(file, "bbox_station"), mBounds);
    InitTouch(common);
    InitPlace(element);
    // Comes last, because entering kEmpty resets the operation delay, whose limits InitTimes has
    // just read, and hides pictures that InitLook has set up.
    SetState(kEmpty);
}

void TPSMainSt::InitLook(const TiXmlElement* common, const TiXmlElement* own) {
    // A station's own element wins over the common one only if it has this very attribute, written
    // either as the plain name or with _x. An element that lacks it, or no element at all, falls
    // back to the common value.
    const auto offset = [&](const str& name) {
        const bool has = own && (own->Attribute(name.get_utf8()) || own->Attribute((name + "_x").get_utf8()));
        return XmlVec2(has ? own : common, name);
    };
    TResourceManager* resources = TResourceManager::GetInstance();
    const auto        setup = [&](const std::shared_ptr<TAnimatedSprite>& picture, const char* texture,
                           const char* place) {
        picture->SetTexture(resources->GetAnimTexture(texture));
        mPictures.SetOffset(picture, offset(place));
    };
    setup(mLook.mCookProgress, "progress/progress_green", "progress_pos_off");
    setup(mLook.mBadProgress, "progress/progress_red", "progress_pos_off");
    setup(mLook.mCookEffect, "restaurants/cook_effect", "cook_effect_pos_off");
    setup(mLook.mSteam, "restaurants/steam", "steam_pos_off");
    setup(mLook.mSteamBad, "restaurants/steam_bad", "steam_bad_pos_off");
    setup(mLook.mFlame, "restaurants/common/pre_burn_timer", "safe_flame_off");
    mLook.mBurnIcon->SetTexture(resources->GetTexture("restaurants/common/burn_icon"));
    mPictures.SetOffset(mLook.mBurnIcon, offset("safe_flame_off"));
    mPictures.SetOffset(mLook.mFood, offset("item_pos_off"));
    mPictures.SetOffset(mLid, offset("lid_pos_off"));
    if (mLeft) {
        setup(mOilBubbles, "restaurants/pirate_ship/objects/main_left/oil_bubbles", "stove_cook_effect_off");
        mHeat->SetTexture(resources->GetAnimTexture("restaurants/pirate_ship/objects/main_left/oil"));
        mPictures.SetOffset(mHeat, offset("item_pos_off"));
    } else {
        mHeat->SetTexture(GetPicture("main_right/stove_bright"));
        mPictures.SetOffset(mHeat, offset("stove_cook_effect_off"));
    }
    mBakewareOffset = offset("bakeware_pos_off");
    mPictures.SetOffset(mBakeware, mBakewareOffset);
    // The quality mark and the cloud are not among mPictures, so their offsets are kept for
    // SetPosition to apply.
    mQualityOffset = offset("quality_off");
    mCloudOffset = offset("cloud_off");
}

void TPSMainSt::InitTimes(const TiXmlElement* common, bool upgraded) {
    // An upgrade helps in all three stages: it shortens the cooking and lengthens the other two.
    // With a decrease of 2, times of 10, 5 and 12 become 8, 7 and 14.
    const float faster = upgraded ? XmlFloat(common, "upg_time_decrease") : 0;
    const auto  read = [&](const char* item) -> TTimes {
        // The attribute name is glued together, for example cook_time_item01.
        const auto time = [&](const char* name) { return XmlFloat(common, (str(name) + item).get_utf8()); };
        return {time("cook_time") - faster, time("ready_wait_time") + faster, time("bad_time") + faster};
    };
    // mFood points into this list, so it must not be refilled while food lies on the station.
    if (mLeft)
        mFoods = {
            {Item::kRawLeft, Item::kLeftProduct, Item::kBurntLeft, Item::kStrainer, read("_item01")},
            {Item::kBattered, Item::kBatteredProduct, Item::kBurntBattered, Item::kPepper, read("_item02")}};
    else
        mFoods = {{Item::kRawRight, Item::kRightProduct, Item::kBurntRight, Item::kPaddle, read("_item01")}};

    constexpr float kSafeTime = 60;
    const bool      safe = TUserData::GetInstance()->mLevel.upgstovesafeflames == 1;
    mLook.SetSafeFlame(safe);
    // Replaces the ready time altogether, including what the upgrade has just added to it.
    if (safe)
        for (TFood& food : mFoods) food.times.ready = kSafeTime;

    mSoundToBadDelay = XmlFloat(common, "sound_to_bad_delay");
    mOperationDelay.minimum = XmlFloat(common, "operation_delay_time_min");
    mOperationDelay.maximum = XmlFloat(common, "operation_delay_time_max");
    // Equal limits give the wait a fixed length, whereas the delay above has a range.
    mOperationWait.minimum = mOperationWait.maximum = XmlFloat(common, "operation_wait_time");
    mUpgOperationWaitTime = XmlFloat(common, "upg_operation_wait_time");
}

// Needs the upgraded wait time that InitTimes reads, so it can only follow the constructor, whose
// wait and bakeware picture it replaces.
void TPSMainSt::UpgradeBakeware() {
    mOperationWait.minimum = mOperationWait.maximum = mUpgOperationWaitTime;
    mBakeware->SetTexture(GetPicture(mFolder + "bakeware02"));
}

// Exchange

const TPSMainSt::TFood* TPSMainSt::FindFood(int raw) const {
    const auto found =
        std::find_if(mFoods.begin(), mFoods.end(), [&](const TFood& food) { return food.raw == raw; });
    return found == mFoods.end() ? nullptr : &*found;
}

// An item without an id clears the station and always succeeds. Raw food is accepted only by an
// empty station that knows it; on false nothing has changed.
bool TPSMainSt::SetItem(sPSItemInfo item) {
    if (!item.id) {
        if (mState != kEmpty) SetState(kEmpty);
        return true;
    }
    const TFood* food = FindFood(item.id);
    if (!food || mState != kEmpty) return false;
    // Has to be set before SetState, which takes the cooking time from it.
    mFood = food;
    // Quality is earned here by the tool, so whatever the raw food brought along is dropped.
    item.quality = 0;
    ShowItem(item);
    SetState(kCooking);
    return true;
}

bool TPSMainSt::AquireQuillaItem(sPSItemInfo& left, sPSItemInfo& right, bool onlyAsk) {
    // While food cooks the answer is true even if no tool is asked for, and the hands are neither
    // checked nor changed.
    if (mState == kCooking) {
        if (mOperationPending && !onlyAsk) {
            EndRequest();
            // The hold serves one request only; the next one runs out normally unless the hold is
            // set again.
            mDenyLoseHeart = false;
            ShowItem({.id = mFood->raw, .quality = 1});
            TAudioManager::Play("audio/sfx/game/mstation_operation_good");
        }
        return true;
    }
    // The left hand goes first: if both hold food for this station, the right one keeps its own.
    sPSItemInfo* hand = FindFood(left.id) ? &left : &right;
    if (mState != kEmpty || !FindFood(hand->id)) return false;
    if (!onlyAsk) SetItem(*hand);
    *hand = {};
    return true;
}

TPSGameObject::TComing TPSMainSt::GetComing() const {
    // Nothing is promised while a tool is awaited, since IsHeld can stop the timer then.
    if (mState != kCooking || mOperationPending) return {};
    return {mTimer, {.fromStation = true, .id = mFood->product}};
}

void TPSMainSt::FilterApprenticeList(std::list<int>& needed) {
    // Burnt food does not count as supply, so its product stays on the list. The state test also
    // keeps mFood from being read before the first food has set it.
    if (mState != kEmpty && mState != kBurnt) ExcludeItemFromList(mFood->product, needed);
}

// Cooking

void TPSMainSt::SetState(EState state) {
    mState = state;
    mLook.SetStage(state);
    // Relies on the order of the enum: the lid stays on for kCooking and whatever is declared
    // before it.
    mLid->SetVisible(state <= kCooking);
    mHeat->SetVisible(state != kEmpty);
    if (mOilBubbles) mOilBubbles->SetVisible(state != kEmpty);
    // Any change of state withdraws an open request, so food that gets done before the tool
    // arrives keeps quality 0 and leaves no bubble behind.
    if (mOperationPending) EndRequest();

    switch (state) {
    case kEmpty:
        ShowItem({});
        mOperationDelay.Reset();
        // Rearmed only here, which limits each piece of food to one request.
        mOperationToCome = true;
        break;
    case kCooking:
        mTimer = mFood->times.cook;
        if (mOilBubbles) mOilBubbles->Play("main");
        TAudioManager::Play(
            str::getFormatted(mLeft ? "audio/sfx/game/cook_deep_fryer%d" : "audio/sfx/game/cook_grill%d",
                              cRandom::RandRange(1, 2)));
        break;
    case kCooked:
        mTimer = mFood->times.ready;
        // Carries over the quality that the tool earned during cooking.
        ShowItem({.fromStation = true, .id = mFood->product, .quality = mItem.quality});
        mQuality->mPulse = 1;
        new TZVFXParticle(mPosition + mBakewareOffset, "restaurants/common/wave",
                          "config/curves/fx_wave.xml");
        TAudioManager::Play(mLeft ? "audio/sfx/game/ready_boiling_pot" : "audio/sfx/game/ready_frying_pan");
        break;
    case kOvercooking:
        mTimer = mFood->times.bad;
        // Zero makes the first warning sound as soon as the last seconds begin.
        mSoundToBadLeft = 0;
        // Built from the id alone, so the earned quality is lost once overcooking starts.
        ShowItem({.id = mFood->product});
        break;
    case kBurning:
        break;
    case kBurnt:
        ++TUserData::GetInstance()->mLevel.burncount;
        TAudioManager::Play("audio/sfx/game/burnt");
        ShowItem({.id = mFood->burnt});
        break;
    }
}

void TPSMainSt::ShowItem(const sPSItemInfo& item) {
    // The other methods here change mItem only through this one, which keeps the food's picture
    // and the quality mark in step with it. An id without a picture hides the food.
    mItem = item;
    const auto picture = kItemPictures.find(item.id);
    mLook.mFood->SetVisible(picture != kItemPictures.end());
    if (mLook.mFood->IsVisible()) mLook.mFood->SetTexture(GetPicture(picture->second));
    mQuality->SetVisible(item.quality);
    mQuality->Update();
}

void TPSMainSt::Update(float dt) {
    if (!IsHeld()) mOperationBubble.Update(dt);
    // What ends in this frame lets the next begin in it.
    if (mState == kCooking) Cook(dt);
    if (mState == kCooked) WaitReady(dt);
    if (mState == kOvercooking) Overcook(dt);
    // Only the grill's glow follows the curve; on the left mHeat is the oil.
    if (!mLeft && mState != kEmpty) {
        mGlow.Advance(dt);
        mHeat->mSpec.alpha = mGlow.getValue("alpha", 1);
    }
}

// The bars have their last step a little before their time is over.
static constexpr float kBarSteps = 8, kStepsInTime = 8.2f;

void TPSMainSt::Cook(float dt) {
    if (!mOperationDelay.Elapsed()) {
        // Cooking goes on during the delay. If the food is done before the delay is over, this
        // piece gets no request.
        mOperationDelay.Advance(dt);
    } else if (mOperationToCome) {
        RequestOperation();
    }
    // A held station stops both the wait for the tool and the cooking until the request ends or
    // the hold is lifted.
    if (IsHeld()) return;
    if (mOperationPending) {
        mOperationWait.Advance(dt);
        // An unanswered request costs no cooking time; the food merely stays without quality.
        if (mOperationWait.Elapsed()) EndRequest();
    }
    mTimer -= dt;
    const float cook = mFood->times.cook;
    // With a cooking time of 10 the bar is full after about 9.76, because 8 / 8.2 of the time is
    // enough for all its steps.
    mLook.SetProgress(std::min(GetShare(cook - mTimer, cook) * kStepsInTime / kBarSteps, 1.0f));
    if (mTimer <= 0) SetState(kCooked);
}

void TPSMainSt::WaitReady(float dt) {
    mLook.Beat(dt);
    // Cut off at zero so that the test below can match exactly. While overcooking is denied the
    // food rests at zero, and it turns in the first frame after the ban is lifted.
    mTimer = std::max(mTimer - dt, 0.0f);
    mLook.SetFlame(GetShare(mTimer, mFood->times.ready));
    if (mTimer == 0 && !mDenyOverCook) SetState(kOvercooking);
}

void TPSMainSt::Overcook(float dt) {
    constexpr float kLastSeconds = 5, kBeatingTime = 7;
    const float     bad = mFood->times.bad;
    mTimer -= dt;
    if (mTimer <= 0) {
        SetState(kBurnt);
        return;
    }
    // The bar fills early to leave about kBeatingTime for beating, so the bad time has to be
    // longer than that. With 15, after 3 seconds the steps are floor(3 / 8 * 8.2) = 3 and the bar
    // shows (1 + 3) / 8, one half.
    const float steps = std::floor(GetShare(bad - mTimer, bad - kBeatingTime) * kStepsInTime);
    const float share = (1 + steps) / kBarSteps; // the first one shows at once
    mLook.SetProgress(std::min(share, 1.0f));
    if (share >= 1) mLook.Beat(dt);
    if (mTimer > kLastSeconds) return;
    mSoundToBadLeft -= dt;
    if (mSoundToBadLeft > 0) return;
    // With a delay of 2 the warning sounds at about 5, 3 and 1 seconds before the food burns.
    mSoundToBadLeft = mSoundToBadDelay;
    TAudioManager::Play("audio/sfx/game/mstation_to_bad");
}

// The tool that it asks for

void TPSMainSt::RequestOperation() {
    // Cleared at once, so that Cook does not ask again after this request has ended, answered or
    // not.
    mOperationToCome = false;
    mOperationPending = true;
    // Must come before the blink is set up, which reads the duration of this wait.
    mOperationWait.Reset();
    mOperationBubble.SetItem({});
    mOperationBubble.SetItem({.id = mFood->tool});
    mOperationBubble.Show();
    mOperationBubble.SetOrderBlink(true);
    mOperationBubble.SetBlinkProgress(mOperationWait.duration);
    TAudioManager::Play("audio/sfx/game/mstation_operation");
}

// Shared by all endings: tool used, wait over, state changed. It grants no quality itself;
// AquireQuillaItem does that.
void TPSMainSt::EndRequest() {
    mOperationPending = false;
    mOperationBubble.Hide();
}

// Freezes a lesson's request in its last second instead of letting it run out. With a wait of 6 it
// holds from 5 elapsed seconds on, and since Cook then no longer advances the wait, it stays held
// until the tool is used or the flag is cleared.
bool TPSMainSt::IsHeld() const {
    constexpr float kLastSecond = 1;
    return mDenyLoseHeart && mOperationPending &&
           mOperationWait.duration - mOperationWait.elapsed <= kLastSecond;
}

// Place

void TPSMainSt::SetLayer(int layer) {
    TPSStation::SetLayer(layer);
    // The base class does not know the quality mark and the bubble, so both have to follow by hand
    // here and in SetPosition.
    mQuality->SetLayer(layer + 7);
    mOperationBubble.SetLayer(layer + 20);
}

void TPSMainSt::SetPosition(const TVec2& position) {
    TPSStation::SetPosition(position);
    mQuality->SetPosition(position + mQualityOffset);
    mOperationBubble.SetPosition(position + mCloudOffset);
}
