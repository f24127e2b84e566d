#pragma once

#include "game/minigames/mg_loop.h"
#include "game/minigames/mg_panels.h"

// The windows of the hidden objects for the screens' scripts: "HOGMinigame", "HogPanelStatus", "HogPanelStart" and so on.

class TZVHogLoop final : public TZVMgLoop {
    OV_CLASS(TZVHogLoop, TZVMgLoop)
public:
    TZVHogLoop();
    ~TZVHogLoop() override;

private:
    std::unique_ptr<TZVMgLevel> MakeLevel() override;
};

using TZVHogPanelStart = TZVMgBoard<TZVMgPanelStart, kHiddenObjects>;
using TZVHogPanelContinue = TZVMgBoard<TZVMgPanelContinue, kHiddenObjects>;
using TZVHogPanelFail = TZVMgBoard<TZVMgPanelFail, kHiddenObjects>;
