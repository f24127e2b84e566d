#pragma once

#include "engine/windows/window.h"

// The window around the trophies of the medals screen, "MedalsWindow" in scripts. It moves the time that they take to
// appear, and calls the script's UpdateSubmit() when all are there.
class TMedal : public OV51::TWindow {
    OV_CLASS(TMedal, OV51::TWindow)
public:
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;
};
