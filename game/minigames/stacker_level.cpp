/*
 * Runs the stacking game. Play decides what enters mFalling; Move lets it fall, hands what touches
 * mCatch to Catch, and then moves Quilla. A good product joins mStack and may complete a serving,
 * while a bad one only takes products away. Every change of the pile or of Quilla's place has to
 * go through UpdateProductPositions, which keeps the pictures, mCatch and the number in her
 * thought in agreement. The lesson's current step decides what may fall and whether equal products
 * count.
 */
#include "game/minigames/stacker_level.h"

#include "engine/files/xml.h"
#include "game/audio/audio_manager.h"
#include "game/data/bezier_function_set.h"
#include "game/data/random.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/minigames/mg_fx_stars.h"
#include "game/minigames/mg_tutorial.h"
#include "game/minigames/stacker_fx.h"
#include "game/progress/data_container.h"
#include "game/scene/pictures.h"
#include "game/scene/sprite_text.h"

#include <numbers>

using namespace OV51;

namespace {

// The lesson's steps. Nothing new falls while one of them speaks of the servings, the time or a bad thing.
enum eStTutorialStep { kAnyFood, kFirstDish, kSameFood, kSecondDish, kTimer, kBadFood, kTryMore };

int GetStep() {
    return TZVMgTutorial::GetInstance()->GetStep();
}

constexpr TVec2 kHoldPoint{768, 250}; // where the lesson stops a bad thing in the air
constexpr TVec2 kAboveHoldPoint{768, -40};

} // namespace

// Joins two attributes into one range: "product_good_speed" reads "product_good_speed_start" and
// "product_good_speed_finish".
TZVStackerLevel::sRange TZVStackerLevel::ReadRange(const char* name) const {
    const std::string prefix = name;
    return {XmlFloat(GetConfig(), (prefix + "_start").c_str()),
            XmlFloat(GetConfig(), (prefix + "_finish").c_str())};
}

// The delays are doubled because two spawners share the work: "1 1.3" in the file makes each of
// them wait 2 to 2.6 seconds, so together they still drop something about every 1 to 1.3 seconds.
// mStride and mOrder are at least 1, so an empty pile can never pass for a serving. mCommon must
// stay declared before the members that are read from it.
TZVStackerLevel::TZVStackerLevel()
    : TZVMgLevel(kStacker)
    , mCommon(FindConfig("config/minigame_stacker/common.xml"))
    , mStride(unsigned(std::max(XmlInt(GetConfig(), "same_products_required"), 1)))
    , mOrder(unsigned(std::max(XmlInt(GetConfig(), "diff_products_required"), 1)))
    , mBonusTime(XmlFloat(GetConfig(), "bonus_time"))
    , mDelayLow{XmlVec2(GetConfig(), "product_delay_start").x * 2,
                XmlVec2(GetConfig(), "product_delay_finish").x * 2}
    , mDelayHigh{XmlVec2(GetConfig(), "product_delay_start").y * 2,
                 XmlVec2(GetConfig(), "product_delay_finish").y * 2}
    , mGoodSpeed(ReadRange("product_good_speed"))
    , mBadSpeed(ReadRange("product_bad_speed"))
    , mBadRatio(ReadRange("product_bad_ratio"))
    , mCursorOffset(XmlFloat(mCommon, "quilla_cursor_offset"))
    , mQuillaY(XmlFloat(mCommon, "quilla_y"))
    , mLeftLimit(XmlFloat(mCommon, "quilla_limit_left"))
    , mRightLimit(XmlFloat(mCommon, "quilla_limit_right"))
    , mFinishY(XmlFloat(mCommon, "product_finish_y"))
    , mPlateOffset(XmlVec2(mCommon, "plate_offset"))
    , mStackOffset(XmlVec2(mCommon, "product_offset_first"))
    , mMinDistance(XmlVec2(mCommon, "product_min_distance"))
    , mStartY(XmlVec2(mCommon, "product_start_y_range"))
    , mRecoilCurve(TResourceManager::GetInstance()->GetBSet("config/curves/fx_mg_stacker.xml")) {
    cDataContainer::GetInstance()->SetInt("stacker_mg_update_subs", 0);
    mPlate.LoadPairs(XmlAttribute(mCommon, "plate_bbox"));

    // At least two places, so that each spawner has one. With 6 places between 200 and 800 each is
    // 100 wide. Only the timers of the first two entries are counted down, one for each spawner;
    // the other entries serve for their x range.
    const int   slots = std::max(XmlInt(mCommon, "product_slot_count"), 2);
    const TVec2 xRange = XmlVec2(mCommon, "product_x_range");
    const float width = (xRange.y - xRange.x) / float(slots);
    for (int i = 0; i < slots; ++i)
        mSlots.push_back({xRange.x + width * float(i), xRange.x + width * float(i + 1),
                          cRandom::RandFloatRange(0, mDelayHigh.start)});
    mSlots[size_t(cRandom::RandRange(0, 1))].timer = 0; // the first one comes at once

    MakeScenery(mCommon);
    // Has to come last: it moves mQuilla and writes into mNeeded, which MakeScenery creates, and
    // it builds mCatch from mPlate.
    SetQuillaPosition({(mLeftLimit + mRightLimit) / 2, mQuillaY});
}

void TZVStackerLevel::MakeScenery(const TiXmlElement* common) {
    TResourceManager* resources = TResourceManager::GetInstance();
    const auto        picture = [&](int layer, const char* name, const TVec2& position) {
        TInScene<> sprite(layer, resources->GetTexture(str("minigame_stacker/{world}/") + name));
        sprite->SetPosition(position);
        return sprite;
    };
    // Products fall on layer 1200, between Quilla on 1000 and the bar and ceiling on 1300.
    mBackground = picture(500, "background", {512, 384});
    mBar = picture(1300, "interface/bar", XmlVec2(common, "bar_position"));
    mCeiling = picture(1300, "interface/ceiling", XmlVec2(common, "ceiling_position"));

    mQuilla = TInScene<TAnimatedSprite>(CreateGameAnimation(1000));
    mQuilla->SetTexture(resources->GetAnimTexture("minigame_stacker/quilla"));
    mQuilla->Play("main");
    const auto child = [&](const char* name, const TVec2& position) {
        const auto sprite = TSprite::Create(10, resources->GetTexture(kStacker.GetFile(name)));
        sprite->SetPosition(position);
        mQuilla->AddChild(sprite);
        return sprite;
    };
    child("tray", mPlateOffset);
    const auto thought = child("thought_cloud", XmlVec2(common, "cloud_offset"));

    constexpr int kBox = 100;
    const TVec2   corner = XmlVec2(common, "cloud_text_offset");
    mNeeded = TSpriteText::Create(20);
    mNeeded->mText.reset(TTextGraphic::Create("", kBox, kBox, TTextGraphic::kCenter, "fonts/vagrounded.mvec",
                                              32, {0.26f, 0.13f, 0.25f, 1}));
    mNeeded->mRect = {int(corner.x), int(corner.y), int(corner.x) + kBox, int(corner.y) + kBox};
    thought->AddChild(mNeeded);
}

// What falls

void TZVStackerLevel::OnBegin() {
    TZVMgTutorial::GetInstance()->Resume();
}

void TZVStackerLevel::Play(float dt) {
    // Comes before the creation because it may end the lesson's step, and the creation then
    // already goes by the new one.
    HoldBadProduct();
    ProcessProductsCreation(dt);
    ProcessProductsHighlight();
}

void TZVStackerLevel::ProcessProductsCreation(float dt) {
    const int step = GetStep();
    // Returns before the timers are touched, so they stand still during these steps and go on
    // afterwards from where they were.
    if (step == kFirstDish || step == kSecondDish || step == kTimer || step == kBadFood) return;
    for (size_t spawner = 0; spawner < 2; ++spawner) {
        mSlots[spawner].timer -= dt;
        if (mSlots[spawner].timer <= 0) Spawn(spawner);
    }
}

// One spawner has the even places, the other the odd ones.
void TZVStackerLevel::Spawn(size_t spawner) {
    constexpr int kTries = 20; // a bad one is passed over while the lesson knows none
    const int     step = GetStep();
    const float   progress = GetProgress();
    auto          next = mQueue.Next(mBadRatio.At(progress));
    for (int i = 0; next.isBad && step <= kBadFood && i < kTries; ++i)
        next = mQueue.Next(mBadRatio.At(progress));
    // While the lesson asks for equal products, only one kind falls, so any catches in a row will
    // do. The same good kind stands in when all the tries have brought bad ones.
    if (step == kSameFood || (next.isBad && step <= kBadFood)) next = {mQueue.GetFirst(false), false};

    // With 6 places the random part is 0 to 2, so spawner 1 takes place 1, 3 or 5.
    const size_t slot = spawner + 2 * size_t(cRandom::RandRange(0, int(mSlots.size() / 2) - 1));
    if (next.kind) CreateProduct(next.kind, next.isBad, GetNewProductPosition(slot));
    // The wait is set even if there was no kind to create. With delays of "1 1.3" and "0.7 0.9" it
    // lies between 2 and 2.6 seconds at the beginning and between 1.7 and 2.2 halfway through.
    mSlots[spawner].timer = cRandom::RandFloatRange(mDelayLow.At(progress), mDelayHigh.At(progress));
}

TVec2 TZVStackerLevel::GetNewProductPosition(size_t slot) const {
    constexpr float kRoom = 5;
    TVec2           position(cRandom::RandFloatRange(mSlots[slot].xFrom, mSlots[slot].xTo),
                             cRandom::RandFloatRange(mStartY.x, mStartY.y));
    const auto      isClose = [&](const auto& product) {
        const TVec2 way = product->GetPosition() - position;
        return std::abs(way.x) < mMinDistance.x && std::abs(way.y) < mMinDistance.y;
    };
    for (;;) { // it only ever moves up, so it gets clear
        const auto close = std::find_if(mFalling.begin(), mFalling.end(), isClose);
        if (close == mFalling.end()) return position;
        // With a minimum distance of 80 and a close product at -100 the new one goes to -185. The
        // extra room puts it clearly beyond the limit, so the same product is not found close
        // again.
        position.y = (*close)->GetPosition().y - mMinDistance.y - kRoom;
    }
}

void TZVStackerLevel::CreateProduct(const TiXmlElement* kind, bool isBad, const TVec2& position) {
    mFalling.push_back(std::make_unique<TZVStackerProduct>(kind, isBad));
    TZVStackerProduct& product = *mFalling.back();
    // The speed is fixed at creation: a product does not get faster while it falls, however far
    // the level goes on.
    product.mSpeed = (isBad ? mBadSpeed : mGoodSpeed).At(GetProgress());
    product.SetLayer(1200);
    product.SetPosition(position);
}

void TZVStackerLevel::Move(float dt) {
    for (const auto& product : mStack) product->Update(dt); // their light fades
    // Comes before ProcessQuilla, so that a catch starts the recoil in the same tick.
    ProcessProductsFalling(dt);
    ProcessQuilla(dt);
}

void TZVStackerLevel::ProcessProductsFalling(float dt) {
    const int step = GetStep();
    for (auto each = mFalling.begin(); each != mFalling.end();) {
        TZVStackerProduct& product = **each;
        product.Update(dt);
        // A product that is missed just disappears; it costs neither time nor servings.
        if (product.GetPosition().y > mFinishY) {
            each = mFalling.erase(each);
        } else if (IsPlaying() && product.HitTest(mCatch)) {
            // The product is taken out and its node erased before Catch runs, so mFalling never
            // shows Catch an empty pointer and the iterator already stands on the next one. Catch
            // also moves mCatch, so the rest of this loop is tested against the new top of the
            // pile.
            auto caught = std::move(*each);
            each = mFalling.erase(each);
            Catch(std::move(caught));
            // Clearing the list makes the iterator invalid, so the loop must be left here.
            if (GetStep() != step) return mFalling.clear(); // the lesson goes on with an empty sky
        } else {
            ++each;
        }
    }
}

// Lights the lowest product that overlaps the catching outline horizontally, the one that would
// land next if Quilla stood still. All lights are put out first, since her last move may have
// changed the choice.
void TZVStackerLevel::ProcessProductsHighlight() {
    TZVStackerProduct* next = nullptr;
    for (const auto& product : mFalling) {
        product->SetHightlighted(false);
        const Poly& outline = product->GetOutline();
        const bool  isAbove = outline.mRight >= mCatch.mLeft && outline.mLeft <= mCatch.mRight;
        if (isAbove && (!next || product->GetPosition().y > next->GetPosition().y)) next = product.get();
    }
    if (next) next->SetHightlighted(true);
}

// The lesson of bad things hangs one in the air. Should it have been caught or have fallen meanwhile, another one comes.
void TZVStackerLevel::HoldBadProduct() {
    if (GetStep() != kBadFood) return;
    const auto bad =
        std::find_if(mFalling.begin(), mFalling.end(), [](const auto& product) { return product->IsBad(); });
    if (bad == mFalling.end()) {
        if (const TiXmlElement* kind = mQueue.GetFirst(true))
            return CreateProduct(kind, true, kAboveHoldPoint);
        // Without any bad kind in this level the step could never begin, so it is passed over.
        return TZVMgTutorial::GetInstance()->SkipStep(true);
    }
    // Above the hold point it still falls freely. Once there it is put back on every call, which
    // undoes what Move has added, and only then may the step begin.
    if ((*bad)->GetPosition().y < kHoldPoint.y) return;
    (*bad)->SetPosition(kHoldPoint);
    TZVMgTutorial::GetInstance()->Resume();
}

// What lands

void TZVStackerLevel::Catch(std::unique_ptr<TZVStackerProduct> product) {
    // The recoil is measured against the fastest speed the level reaches: a product with speed 190
    // where 300 is the highest gives a strength of about 0.63. If both speeds are 0 there is no
    // recoil and no division by zero.
    const float fastest = std::max(mGoodSpeed.finish, mBadSpeed.finish);
    mRecoilTime = 0;
    mRecoilStrength = fastest > 0 ? product->mSpeed / fastest : 0;
    if (product->IsBad()) return CatchBad(*product);
    product->SetHightlighted(false);
    product->mSpeed = 0;
    mStack.push_back(std::move(product));
    UpdateProductPositions();
    TAudioManager::Play("audio/sfx/minigame_stacker/catch_good");
    // Equal products are checked first because they bring time. With 4 to a serving and 3 equal
    // ones, a pile of A B B B sends off the three B and keeps A. Before kSameFood they do not
    // count, so the first step of the lesson can only end with a full pile.
    if (GetStep() >= kSameFood && CheckSameProductStride()) return;
    CheckOrderComplete();
}

// It flies off to one side, and what it takes along too.
void TZVStackerLevel::CatchBad(const TZVStackerProduct& bad) {
    const auto throwOff = [&bad](const TZVStackerProduct& product) {
        constexpr float kDegree = std::numbers::pi_v<float> / 180;
        const float     side = cRandom::RandFloat() < 0.5f ? -1.0f : 1.0f,
                    turn = cRandom::RandFloat() < 0.5f ? -1.0f : 1.0f;
        // As y grows downwards, 90 degrees is straight down. Adding or taking away 30 to 120
        // degrees throws the product to the left or the right, from steeply down to slightly up,
        // but never straight down.
        const float direction = (90 + side * cRandom::RandFloatRange(30, 120)) * kDegree;
        new TZVStFxFallImage(product.GetPicture(), product.GetPosition(),
                             TVec2(std::cos(direction), std::sin(direction)) * bad.mSpeed,
                             turn * cRandom::RandFloatRange(120, 360) * kDegree);
    };
    // A bad product may be stronger than the pile is high, so the count is limited. A power of 2
    // on a pile of 5 throws off entries 3 and 4. This must happen before the removal, which
    // destroys them.
    const size_t count = std::min(size_t(bad.GetPower()), mStack.size());
    throwOff(bad);
    for (size_t i = mStack.size() - count; i < mStack.size(); ++i) throwOff(*mStack[i]);
    RemoveProductFromPlate(count);

    // Between catches the pile is always lower than mOrder, so a power of mOrder or more clears it
    // completely. That is what makes a bomb.
    const bool isBomb = bad.GetPower() >= mOrder;
    TAudioManager::Play(isBomb ? "audio/sfx/minigame_stacker/catch_bomb"
                               : "audio/sfx/minigame_stacker/catch_bad");
    if (!isBomb) return;
    new TZVMgFxStars("fx/mg_stacker_bomb_explosion.lua", 5500, bad.GetPosition());
    new TZVMgFxStars("fx/mg_stacker_bomb_sparkles.lua", 5490, bad.GetPosition());
}

bool TZVStackerLevel::CheckSameProductStride() {
    if (mStack.size() < mStride) return false;
    // Products are equal if their pictures are. Only the top mStride of the pile are compared;
    // those below stay where they are.
    const str& top = mStack.back()->GetPicture();
    if (!std::all_of(mStack.end() - mStride, mStack.end(),
                     [&](const auto& product) { return product->GetPicture() == top; }))
        return false;
    // Needs the top product's position, so it comes before SendToDish takes that product away.
    GiveTime(mBonusTime, mStack.back()->GetPosition());
    SendToDish(mStride);
    TAudioManager::Play("audio/sfx/minigame_stacker/stack_collected_bonus");
    if (GetStep() == kSameFood) TZVMgTutorial::GetInstance()->SkipStep(false);
    return true;
}

bool TZVStackerLevel::CheckOrderComplete() {
    if (mStack.size() < mOrder) return false;
    SendToDish(mStack.size());
    TAudioManager::Play("audio/sfx/minigame_stacker/stack_collected");
    if (GetStep() == kAnyFood) TZVMgTutorial::GetInstance()->SkipStep(false);
    return true;
}

void TZVStackerLevel::SendToDish(size_t count) {
    cDataContainer* blackboard = cDataContainer::GetInstance();
    const TVec2     dish(blackboard->GetFloat("stacker_mg_dish_pos_x", 0),
                         blackboard->GetFloat("stacker_mg_dish_pos_y", 0));
    // The flying pictures take over texture and position while the products still exist; the
    // removal afterwards destroys those.
    for (size_t i = mStack.size() - count; i < mStack.size(); ++i)
        new TZVStFxFlyImage(mStack[i]->GetPicture(), mStack[i]->GetPosition(), dish);
    RemoveProductFromPlate(count);
    AddServing();
    blackboard->SetInt("stacker_mg_update_subs", 1);
}

void TZVStackerLevel::RemoveProductFromPlate(size_t count) {
    // The count must not exceed the size of the pile, or the unsigned subtraction wraps around.
    // CatchBad limits it, and the two checks for a serving compare the size first.
    mStack.resize(mStack.size() - count);
    UpdateProductPositions();
}

void TZVStackerLevel::UpdateProductPositions() {
    // Builds the pile upwards, each shape resting on the one below. With the base at 600 a shape
    // 40 high is centred at 580, and the next one rests at 560. Taking off the shape's own centre
    // allows for pictures whose outline is not centred.
    TVec2 base = mQuillaPosition + mStackOffset;
    for (const auto& product : mStack) {
        const Poly& shape = product->GetShape();
        const float height = shape.mBottom - shape.mTop;
        product->SetPosition(base - TVec2(0, height / 2) - shape.GetCenter());
        base.y -= height;
    }
    // Read after the loop, because the outline of the top product follows its new position.
    mCatch = mStack.empty() ? mPlate : mStack.back()->GetOutline();
    if (mStack.empty()) mCatch.Translate(mQuillaPosition + mPlateOffset);
    const int needed = int(mOrder) - int(mStack.size());
    // This runs on every movement of the pointer, so the text is only set anew when the number has
    // changed.
    if (const str text = str::getFormatted("%d", needed); text != mNeeded->mText->GetText())
        mNeeded->mText->SetText(text);
}

// Quilla

void TZVStackerLevel::OnMouseMove(const TPoint& point) {
    // The upper limit is raised to the lower one if the file has them the wrong way round, since
    // std::clamp requires them in order. The height is kept, so a recoil under way goes on while
    // she is steered.
    SetQuillaPosition(
        {std::clamp(float(point.x) + mCursorOffset, mLeftLimit, std::max(mLeftLimit, mRightLimit)),
         mQuillaPosition.y});
}

void TZVStackerLevel::SetQuillaPosition(const TVec2& position) {
    mQuillaPosition = position;
    mQuilla->SetPosition(position);
    UpdateProductPositions();
}

void TZVStackerLevel::ProcessQuilla(float dt) {
    if (mRecoilTime < 0) return;
    const float end = mRecoilCurve ? mRecoilCurve->getMaxArgDefined("quilla_recoil") : 0;
    // A weaker recoil is also shorter: a strength of 0.25 runs through the curve twice as fast and
    // goes a quarter as deep. A strength of 0 jumps to the end and avoids the division.
    mRecoilTime = mRecoilStrength > 0 ? std::min(mRecoilTime + dt / std::sqrt(mRecoilStrength), end) : end;
    const float down = mRecoilCurve ? mRecoilCurve->getValue("quilla_recoil", mRecoilTime, 0) : 0;
    // The value at the end of the curve has been read by now and is still applied below; the next
    // tick does nothing. Without a curve the end is 0, so the recoil is over at once.
    if (mRecoilTime >= end) mRecoilTime = -1;
    // Reckoned from the resting height and not from the present one, so a new catch in the middle
    // of a recoil cannot make her sink step by step.
    SetQuillaPosition({mQuillaPosition.x, mQuillaY + mRecoilStrength * down});
}
