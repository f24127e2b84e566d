#pragma once

#include "game/data/bezier_function_union.h"
#include "game/restaurant/guest_look.h"

// The last gesture of a guest who has left, good or bad: it outlives the guest by a moment. Made with `new`, in the pool of
// its class, on the game's timer. It ends with its curve file (pos_x and pos_y for somebody who faces right, alpha), or when
// somebody else wants the place.
class TFarewell final {
public:
    TFarewell(std::unique_ptr<TGuestLook> look, const TGuestConfig& config, const OV51::TVec2& place,
              bool seated);
    TFarewell(const TFarewell&) = delete;
    TFarewell& operator=(const TFarewell&) = delete;

    static void EndAt(const OV51::TVec2& place);

    void Update();

private:
    void Place();

    const std::unique_ptr<TGuestLook> mLook;
    const TGuestConfig                mConfig;
    const OV51::TVec2                 mPlace;
    const bool                        mSeated;
    TBezierFunctionUnion              mCurve;
};
