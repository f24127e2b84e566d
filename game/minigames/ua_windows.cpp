/*
 * Makes the level for the loop and, if the status panel is there, tells it how many product
 * tickets to show.
 */
#include "game/minigames/ua_windows.h"

#include "game/minigames/ua_level.h"
#include "game/minigames/ua_panel_status.h"

OV_DYNAMIC_CREATE(TZVUaLoop, OV51::TWindow)

std::unique_ptr<TZVMgLevel> TZVUaLoop::MakeLevel() {
    auto level = std::make_unique<TZVUaLevel>();
    if (auto* panel = FindChild<TZVUaPanelStatus>("uapanelstatus"))
        panel->SetProductCount(level->GetProductCount());
    return level;
}
