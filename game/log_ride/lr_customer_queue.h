#pragma once

#include "game/log_ride/lr_object.h"
#include "game/log_ride/lr_order.h"
#include "game/restaurant/waiting_line.h"

class TLRCar;

// The waiting line of the log ride's family. The codes of its timetable mean other dishes in each world.
class TLRCustomerQueue final : public TLRObject, public TWaitingLine {
public:
    TLRCustomerQueue()
        : TWaitingLine(1) {}

    eObjectID GetObjectID() const override { return kObjectCustomerQueue; }
    void      Update(float dt) override { UpdateLine(dt); }
    bool      HitTest(const OV51::TPoint& point) override { return HitLine(point); }
    void      DrawTouchAreas() override { DrawLineTouchAreas(); }

    TLRCar* GetCar() const; // null: none is there

    static TLROrder ConverCustomerOrder(int code); // the empty one: no dish of this world

private:
    std::unique_ptr<TGuest> CreateGuest(int type, const TTimetable::TEntry& entry) override;
    std::unique_ptr<TCar>   CreateCar(const TTimetable::TEntry& entry) override;
    int                     ConverCustomerType(int type) const override;
    bool                    IsLineLocked() const override { return IsLocked(); }
};
