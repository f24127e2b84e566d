#pragma once

#include "engine/windows/window.h"
#include "game/online/more_games_row.h"
#include "game/online/tap_swipe_gesture.h"

// The rows of the more-games dialog: the finger scrolls them in the window around them, which is made as high as
// there is something to see. A touch above the dialog closes it.
class TMoreGamesList : public OV51::TWindow {
    OV_CLASS(TMoreGamesList, OV51::TWindow)
public:
    TMoreGamesList() { mFlags |= kDeviceRelative; }

    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void Draw() override;

    // From the gesture, wherever the finger is
    bool OnMouseDown(const OV51::TPoint& point) override;
    bool OnMouseMove(const OV51::TPoint&) override { return true; }
    bool OnMouseUp(const OV51::TPoint& point) override;
    void OnMouseLeave() override;

private:
    int            CreateRows(); // their height
    TMoreGamesRow* FindRow(const OV51::TPoint& point) const;

    std::shared_ptr<OV51::TSwipePositionGesture> mSwipe;
    std::shared_ptr<OV51::TTapSwipeGesture>      mGesture;
    std::vector<std::shared_ptr<TMoreGamesRow>>  mRows;
    int                                          mHeaderTop = 0; // on the device, once the dialog is open
};
