#pragma once

#include "engine/core/vector.h"
#include "engine/windows/window.h"

// A display that slides into the screen when a level starts and out when it is left, straight on from one place to the other.
// Its style: start_pos_x, start_pos_y, end_pos_x, end_pos_y, move_speed.
class TSlidingPanel : public OV51::TWindow {
    OV_CLASS(TSlidingPanel, OV51::TWindow)
public:
    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;

    virtual void Show(); // from where it starts
    virtual void Hide(); // from where it is

protected:
    TSlidingPanel() = default;

    bool IsLeaving() const { return mSlide == kHiding; }

private:
    enum ESlide { kRest, kShowing, kHiding };

    ESlide      mSlide = kRest;
    OV51::TVec2 mStartPos, mEndPos, mPos;
    float       mMoveSpeed = 0;
};
