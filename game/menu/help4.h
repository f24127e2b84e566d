#pragma once

#include "engine/windows/window.h"

#include <array>
#include <memory>

class TSynchroAnimatedSprite;

namespace OV51 {
class TAnimatedSprite;
}

// The page of the help on which all nine guests stand and pass the time, "ZVPanelHelp4" in scripts. The feet of guest 1 are
// at customer1x, customer1y of the page, and so on.
class THelp4 : public OV51::TWindow {
    OV_CLASS(THelp4, OV51::TWindow)
public:
    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void PostDraw() override; // they stand before what the page holds
    bool OnTaskAnimate() override;

private:
    struct TPortrait {
        std::shared_ptr<OV51::TAnimatedSprite>  figure;
        std::shared_ptr<TSynchroAnimatedSprite> mask; // the clothes' colour
    };
    std::array<TPortrait, 9> mPortraits;
};
