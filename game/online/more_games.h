#pragma once

#include "engine/windows/window.h"

// The dialog that shows other games: it slides up from the lower edge of the screen, with a strip of more games on top
// of the list, and takes itself away when it has slid back. The strips open it (TMoreGamesStrip).
class TMoreGames : public OV51::TWindow {
    OV_CLASS(TMoreGames, OV51::TWindow)
public:
    TMoreGames() { mFlags |= kDeviceRelative; }

    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;
    void CloseMoreGames();

    static void PopMoreGames();

private:
    enum EMode { kClosed = 0, kOpening = 1, kOpen = 2, kClosing = 3 };

    void Slide(EMode mode);

    uint32_t mLastStepTime = 0;
    EMode    mMode = kClosed;
    float    mTimeLeft = 0;     // of the slide, in seconds
    int      mOpenPosition = 0; // above the place where it is closed
    bool     mIsClosing = false;
};
