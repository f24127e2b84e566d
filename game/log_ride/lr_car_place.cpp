/*
 * Joins a fixed place on the floor with whatever car stands at the window. The car is asked from
 * the queue each time and not kept, so every use must reckon with null.
 */
#include "game/log_ride/lr_car_place.h"

#include "game/data/xml_values.h"
#include "game/log_ride/lr_car.h"
#include "game/log_ride/lr_customer_queue.h"

TLRCarPlace::TLRCarPlace(TLRCustomerQueue* queue)
    : mQueue(queue) {
    TLRObject::Init(GetWindowElement(), GetWindowElement());
    SetControlPoint(XmlPoint(GetWindowElement(), "control_pnt", {-1, -1}));
    SetPosition(mWindowPosition);
    SetLayer(mWindowLayer);
}

TLRCar* TLRCarPlace::GetCar() const {
    return mQueue->GetCar();
}

TLRObject::TComing TLRCarPlace::GetComing() const {
    // Without a car the time left is infinite, so an empty window never seems urgent.
    return {GetCar() ? GetCar()->GetTimeLeft() : HUGE_VALF};
}

bool TLRCarPlace::HitBubble(const OV51::TPoint& point) const {
    return GetCar() && !IsLocked() && GetCar()->HitBubble(point);
}

void TLRCarPlace::Update(float) {
    UpdateWindow(GetCar(), IsPointed());
}
