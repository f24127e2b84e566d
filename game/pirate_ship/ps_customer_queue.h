/*
 * Ties the general waiting line to the ship's object interface, so that the level can update it,
 * test taps and draw it like its other objects, while the line asks back here for guests and cars
 * of the ship's own types.
 */
#pragma once

#include "game/pirate_ship/ps_game_object.h"
#include "game/restaurant/waiting_line.h"

class TPSCar;

// The pirate ship's waiting line.
class TPSCustomerQueue final : public TPSGameObject, public TWaitingLine {
public:
    TPSCustomerQueue()
        : TWaitingLine(-1) {}

    int  GetObjectID() const override { return kCustomerQueue; }
    void Update(float dt) override { UpdateLine(dt); }
    bool HitTest(const OV51::TPoint& point, const OV51::TDrawSpec&) override { return HitLine(point); }
    void DrawTouchAreas() override { DrawLineTouchAreas(); }

    TPSCar* GetCar() const; // null: none is there

    static int GetItemOfCode(int code); // 0: no dish

private:
    std::unique_ptr<TGuest> CreateGuest(int type, const TTimetable::TEntry& entry) override;
    std::unique_ptr<TCar>   CreateCar(const TTimetable::TEntry& entry) override;
    // Types 1 and 2 stay, 3 becomes the celebrity, and whatever else comes in is 0.
    int                     ConverCustomerType(int type) const override;
    bool                    IsLineLocked() const override { return mLocked; }
};
