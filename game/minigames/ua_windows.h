#pragma once

#include "game/minigames/mg_loop.h"
#include "game/minigames/mg_panels.h"

// The windows of up in the air for the screens' scripts: "UaMinigame", "UaPanelStatus", "UaPanelStart" and so on.

class TZVUaLoop final : public TZVMgLoop {
    OV_CLASS(TZVUaLoop, TZVMgLoop)
public:
    TZVUaLoop()
        : TZVMgLoop(kUpInTheAir) {}

private:
    std::unique_ptr<TZVMgLevel> MakeLevel() override;
};

using TZVUaPanelStart = TZVMgBoard<TZVMgPanelStart, kUpInTheAir>;
using TZVUaPanelContinue = TZVMgBoard<TZVMgPanelContinue, kUpInTheAir>;
using TZVUaPanelFail = TZVMgBoard<TZVMgPanelFail, kUpInTheAir>;
