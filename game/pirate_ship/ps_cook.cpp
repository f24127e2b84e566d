/*
 * Works through a queue of dish orders one at a time: prepare the front order, wait for a free
 * linked place, carry the dish over, put it down and walk back. SetItem only appends an order and
 * Update decides when to move on, while SetState prepares the pictures, the item and, where
 * needed, the position and timer of the new state. The front order stays in the queue until
 * PutDishDown, because the states from kWorking to kPuttingDown look up their dish through it. The
 * queue must therefore not be emptied in between.
 */
#include "game/pirate_ship/ps_cook.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/audio/audio_manager.h"
#include "game/data/poly.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"
#include "game/pirate_ship/ps_item_place.h"
#include "game/progress/user_data.h"

using namespace OV51;

static constexpr char kPictures[] = "restaurants/pirate_ship/objects/main_center/";

static std::shared_ptr<TAnimatedSprite> MakePrepared(const char* name) {
    auto sprite = CreateGameAnimation();
    sprite->SetTexture(TResourceManager::GetInstance()->GetAnimTexture(str(kPictures) + name));
    return sprite;
}

static std::shared_ptr<TSprite> MakeCarried(const char* name) {
    return TSprite::Create(0, TResourceManager::GetInstance()->GetTexture(str(kPictures) + name));
}

TPSCook::TPSCook()
    : TPSStation(1)
    , mChef(mPictures.Add(CreateGameAnimation()))
    , mPrepared{MakePrepared("salad1_anim"), MakePrepared("salad2_anim")}
    , mCarried{MakeCarried("station01"), MakeCarried("station02")}
    , mOrderQueue(mQueuePictures.Add(TSprite::Create(0), 20))
    , mUpgraded(TUserData::GetInstance()->mLevel.upgyolvie >= 2) {
    const TiXmlElement* element = FindElement("o_main_center.xml", "cook");
    mIdlePos = XmlVec2(element, "idle_pos");
    mWorkPos = XmlVec2(element, "work_pos");
    mSetupPos = XmlVec2(element, "setup_pos");
    mSpeed = XmlFloat(element, "speed");
    mSetupTime = XmlFloat(element, "setup_time");
    mApprenticeModifier = XmlFloat(element, "apprentice_modifier");
    mCookTime = {XmlFloat(element, "cook_time_item01"), XmlFloat(element, "cook_time_item02")};
    // The upgrade takes the same number of seconds off both dishes: 5 and 7 with a decrease of 2
    // become 3 and 5.
    if (mUpgraded)
        for (float& time : mCookTime) time -= XmlFloat(element, "upg_time_decrease");
    // A negative count is raised to 0 before the cast, which would otherwise turn -1 into the
    // largest size_t and leave the queue without a limit.
    mMaxNumOrders = size_t(std::max(XmlInt(element, "max_num_orders"), 0));
    mOrderQueuePos = XmlVec2(element, "order_queue_pos");
    mOrderDistance = XmlFloat(element, "order_off_x");

    const auto carry = [&](const std::shared_ptr<TSprite>& dish, const char* layer, const char* offset) {
        dish->SetLayer(XmlInt(element, layer));
        // The third row of the matrix is the translation. As a child of the chef's sprite, the
        // dish keeps this offset and moves along with the chef.
        dish->mSpec.matrix.m[2] = {XmlVec2(element, offset), 1};
        mChef->AddChild(dish);
    };
    for (const auto& dish : mPrepared) carry(dish, "cooked_prod_layer", "cooked_prod_off");
    for (const auto& dish : mCarried) carry(dish, "moved_prod_layer", "moved_prod_off");
    SetSpriteScale(mChef, XmlFloat(element, "granny_scale"));

    InitPlace(element);
    // The order icons have their own picture set, placed at the idle spot, so that they need not
    // follow the cook's walk.
    mQueuePictures.SetPosition(mIdlePos);
    SetState(kIdle);
}

void TPSCook::SetLayer(int layer) {
    TPSStation::SetLayer(layer);
    mQueuePictures.SetLayer(layer);
}

void TPSCook::SetState(EState state) {
    // Both tables are indexed by EState and must keep its order and length.
    static constexpr const char* kTextures[] = {"chef/stand", "chef/cut",  "chef/move",
                                                "chef/move",  "chef/move", "chef/move"};
    static constexpr const char* kAnimations[] = {"main",       "work",       "bring_dish",
                                                  "bring_dish", "bring_dish", "move_back"};
    mState = state;
    // All dishes are hidden first and the new state shows the one it needs, so no picture is left
    // over from the state before.
    for (const auto& dish : mPrepared) dish->SetVisible(false);
    for (const auto& dish : mCarried) dish->SetVisible(false);
    mChef->SetTexture(TResourceManager::GetInstance()->GetAnimTexture(kTextures[state]));
    mChef->Play(state == kWorking && mUpgraded ? "work_fast" : kAnimations[state]);

    switch (state) {
    case kIdle:
        SetPosition(mIdlePos);
        mItem = {};
        break;
    case kWorking:
        SetPosition(mWorkPos);
        mItem = {.id = mOrders.front(), .quality = 5};
        mTimer = mCookTime[GetFrontDish()];
        mPrepared[GetFrontDish()]->SetVisible(true);
        mPrepared[GetFrontDish()]->Play(mUpgraded ? "work1" : "work");
        TAudioManager::Play("audio/sfx/game/cook_salad");
        break;
    case kPuttingDown:
        if (TPSGameObject* place = FindFreePlace()) mSetupPos = {place->GetPosition().x, mWorkPos.y};
        SetPosition(mSetupPos);
        mTimer = mSetupTime;
        break;
    case kWaiting:
    case kBringing:
    case kWalkingBack:
        break;
    }
    if (state == kWaiting || state == kBringing || state == kPuttingDown)
        mCarried[GetFrontDish()]->SetVisible(true);
}

void TPSCook::Update(float dt) {
    switch (mState) {
    case kIdle:
        if (!mOrders.empty()) SetState(kWorking);
        break;
    case kWorking: {
        const TLevelData& level = TUserData::GetInstance()->mLevel;
        // The bonus speeds up the clock instead of shortening the timer: with a modifier of 1.5, a
        // dish of 6 seconds takes 4. It is checked on each frame, so it also helps a dish already
        // begun when the last apprentice point comes in.
        mTimer -= level.apprenticeCollected >= level.apprenticeNeeded ? dt * mApprenticeModifier : dt;
        if (mTimer <= 0) SetState(kWaiting);
        break;
    }
    case kWaiting:
        // With every place taken the cook stands here holding the dish, and the orders behind it
        // wait as well.
        if (FindFreePlace()) SetState(kBringing);
        break;
    case kBringing:
        if (MoveTo(mSetupPos, dt)) SetState(kPuttingDown);
        break;
    case kPuttingDown:
        mTimer -= dt;
        if (mTimer <= 0) PutDishDown();
        break;
    case kWalkingBack:
        // The next order is begun straight from the work spot; the cook goes to the idle spot only
        // when the queue is empty.
        if (MoveTo(mWorkPos, dt)) SetState(mOrders.empty() ? kIdle : kWorking);
        break;
    }
}

void TPSCook::PutDishDown() {
    // Removing the order first is possible because mItem still holds the dish. The icons are
    // redrawn right after, so that they match the shortened queue.
    mOrders.pop_front();
    UpdateOrderQueue();
    if (TPSGameObject* place = FindFreePlace()) place->SetItem(mItem);
    TAudioManager::Play("audio/sfx/game/ready_salad");
    SetState(kWalkingBack);
}

bool TPSCook::MoveTo(const TVec2& target, float dt) {
    SetPosition(Math::StepTowards(mPosition, target, mSpeed * dt));
    // Arrival is an exact comparison, so the step has to end on the target itself and not merely
    // near it, or the walk would never finish.
    return mPosition == target;
}

bool TPSCook::SetItem(sPSItemInfo order) {
    // A full queue refuses the order and stays unchanged. The dish in work counts too: with a
    // limit of 3, two more can wait behind it.
    if (mOrders.size() >= mMaxNumOrders) return false;
    mOrders.push_back(order.id);
    UpdateOrderQueue();
    return true;
}

void TPSCook::UpdateOrderQueue() {
    mOrderQueue->RemoveChildren();
    for (size_t i = 0; i < mOrders.size(); ++i) {
        const bool first = mOrders[i] == sPSItemInfo::kCenterProduct1;
        // The falling layer number puts each icon beneath the one before it, so where they overlap
        // the next order due stays in front.
        const auto icon =
            TSprite::Create(-int(i), TResourceManager::GetInstance()->GetTexture(
                                         first ? "chef/pirate_ship/item01" : "chef/pirate_ship/item02"));
        // With a distance of 30 the icons stand at 0, 30 and 60 from the start of the queue.
        icon->mSpec.matrix.m[2] = {mOrderQueuePos + TVec2(float(i) * mOrderDistance, 0), 1};
        mOrderQueue->AddChild(icon);
    }
}

TPSGameObject* TPSCook::FindFreePlace() const {
    // The first empty place in link order wins, so the order in which places are linked decides
    // where dishes go first.
    const auto found = std::find_if(mLinkedObjects.begin(), mLinkedObjects.end(),
                                    [](TPSGameObject* place) { return place->GetItem().id == 0; });
    return found == mLinkedObjects.end() ? nullptr : *found;
}

TPSGameObject::TComing TPSCook::GetBrought(const TPSGameObject& place) const {
    // Only the place that would receive the dish now, the first free one, hears of it; for the
    // others the answer is empty.
    if ((mState != kBringing && mState != kPuttingDown) || FindFreePlace() != &place) return {};
    // While walking, the time is the remaining way plus the whole setup: 200 pixels at speed 100
    // and a setup of 1 second give 3. During the setup just the timer is left.
    const float way = mState == kBringing ? (mSetupPos - mPosition).Length() / mSpeed + mSetupTime : mTimer;
    return {way, mItem};
}

void TPSCook::FilterApprenticeList(std::list<int>& needed) {
    // Both queued orders and dishes already on the places count as supplied. A dish leaves the
    // queue just before it is set on its place, so it is not counted twice.
    for (const int order : mOrders) ExcludeItemFromList(order, needed);
    for (TPSGameObject* place : mLinkedObjects) ExcludeItemFromList(place->GetItem().id, needed);
}

void TPSCook::SetDenyGrandmaHearts(bool deny) {
    // The cast is unchecked, so nothing but a TPSItemPlace may be linked to the cook.
    for (TPSGameObject* place : mLinkedObjects) static_cast<TPSItemPlace*>(place)->SetDenyHeart(deny);
}
