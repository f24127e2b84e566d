#pragma once

#include "game/log_ride/lr_object.h"
#include "game/restaurant/car_window.h"

class TLRCar;
class TLRCustomerQueue;

// The window for cars of the log ride's family. The waiting line has the car.
class TLRCarPlace final : public TLRObject, public TCarWindow {
public:
    explicit TLRCarPlace(TLRCustomerQueue* queue);

    eObjectID GetObjectID() const override { return kObjectCarPlace; }
    void      Update(float dt) override;
    TComing   GetComing() const override;
    bool      HitBubble(const OV51::TPoint& point) const; // of what the car wants
    void      DrawTouchAreas() override { DrawBBox(GetPosition(), mBBox); }
    TLRCar*   GetCar() const; // null: none is there

private:
    TLRCustomerQueue* const mQueue;
};
