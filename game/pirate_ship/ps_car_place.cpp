/*
 * Stands between the player and whichever car is at the window: touches, dishes and questions
 * about the order are passed on to the car that the queue reports. The car is not stored here, so
 * every use has to allow for null. Apart from that it plays the one-time removal of the planks,
 * started by RemovePlanks and carried on by Update.
 */
#include "game/pirate_ship/ps_car_place.h"

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/pirate_ship/ps_car.h"
#include "game/pirate_ship/ps_customer_queue.h"
#include "game/progress/user_data.h"

#include "engine/files/xml.h"

#include <algorithm>

using namespace OV51;

static constexpr int kOpeningLevel = 6;

static int GetLevel() {
    return TUserData::GetInstance()->GetCurrLevelNum();
}

TPSCarPlace::TPSCarPlace(TPSCustomerQueue* queue)
    : mQueue(queue)
    , mPlanks(mWindowPictures.Add(TSprite::Create(0, TResourceManager::GetInstance()->GetTexture(
                                                         "restaurants/pirate_ship/interior/shutters")),
                                  2, XmlVec2(GetWindowElement(), "planks_off")))
    , mBellCurve("config/curves/fx_car_bell.xml")
    , mPlanksCurve("config/curves/fx_car_planks.xml") {
    const TiXmlElement* element = GetWindowElement();
    InitPointers(element);
    InitBBox(XmlChild(element, "bbox_window"), mBounds);
    // Level 5 shows the planks alone, level 7 the bell alone, and level 6 has both, since the
    // change from one to the other happens there.
    mBell->SetVisible(GetLevel() >= kOpeningLevel);
    mPlanks->SetVisible(GetLevel() <= kOpeningLevel);
    SetPosition(mWindowPosition);
    SetControlPoint(XmlPoint(element, "control_pnt"));
    SetLayer(mWindowLayer);
}

TPSCar* TPSCarPlace::GetCar() const {
    return mQueue->GetCar();
}

TPSGameObject::TComing TPSCarPlace::GetComing() const {
    // With no car the time left is infinite, so a search for the most urgent customer passes this
    // place over.
    return {GetCar() ? GetCar()->GetTimeLeft() : HUGE_VALF};
}

bool TPSCarPlace::HitBubble(const TPoint& point) const {
    return GetCar() && !mLocked && GetCar()->HitBubble(point);
}

void TPSCarPlace::Update(float dt) {
    if (mRemovingPlanks) UpdatePlanks(dt);
    UpdateWindow(GetCar(), mPointerShown);
}

bool TPSCarPlace::HitTest(const TPoint& point, const TDrawSpec&) {
    return !mLocked && GetLevel() >= kOpeningLevel && HitBBox(point, mPosition, mBounds);
}

void TPSCarPlace::RemovePlanks() {
    // A second call during the animation must not restart the curves, and once the planks are
    // hidden there is nothing left to remove.
    if (mRemovingPlanks || !mPlanks->IsVisible()) return;
    mRemovingPlanks = true;
    TAudioManager::GetInstance()->PlaySoundW("audio/sfx/game/boards");
    mBellCurve.Start(false);
    mPlanksCurve.Start(false);
}

void TPSCarPlace::UpdatePlanks(float dt) {
    mBellCurve.Advance(dt);
    mPlanksCurve.Advance(dt);
    // Whichever curve ends first ends the whole animation. The last frame then ignores the curves
    // and sets the final values outright: bell opaque, planks transparent and hidden. While it
    // runs, the curves' alpha of 0 to 255 is scaled to 0 to 1.
    mRemovingPlanks = !mBellCurve.IsComplete() && !mPlanksCurve.IsComplete();
    mBell->mSpec.alpha = mRemovingPlanks ? mBellCurve.getValue("alpha", 255) / 255 : 1;
    mPlanks->mSpec.alpha = mRemovingPlanks ? mPlanksCurve.getValue("alpha", 0) / 255 : 0;
    mPlanks->SetVisible(mRemovingPlanks);
}

bool TPSCarPlace::SetItem(sPSItemInfo item) {
    return GetCar() && GetCar()->SetItem(item);
}

sPSItemInfo TPSCarPlace::GetOrdered(size_t index) const {
    return GetCar() ? GetCar()->GetOrdered(index) : sPSItemInfo();
}

bool TPSCarPlace::FindItem(int id) const {
    if (!GetCar()) return false;
    const std::vector<int>& orders = GetCar()->GetOrders();
    return std::find(orders.begin(), orders.end(), id) != orders.end();
}

void TPSCarPlace::SetOrderBlink(bool blink) {
    if (GetCar()) GetCar()->SetOrderBlink(blink);
}

// Both hands may hold what the car has ordered; a thing ordered once is taken once.
bool TPSCarPlace::AquireQuillaItem(sPSItemInfo& first, sPSItemInfo& second, bool onlyAsk) {
    if (!GetCar() || !GetCar()->IsWaiting()) return false;
    // Matching is done on a copy, so that asking leaves the car's orders alone and SetItem can
    // erase from the real list meanwhile. With orders {3, 4} and a 3 in both hands, the first hand
    // uses up the 3 and the second finds no match and keeps its item.
    std::vector<int> open = GetCar()->GetOrders();
    int              served = 0;
    for (sPSItemInfo* hand : {&first, &second}) {
        const auto order = std::find(open.begin(), open.end(), hand->id);
        if (hand->id == 0 || order == open.end()) continue;
        open.erase(order);
        if (!onlyAsk) {
            sPSItemInfo item;
            item.id = hand->id;
            SetItem(item);
        }
        *hand = {};
        ++served;
    }
    return served > 0;
}
