// What the platform's half of the root object does for the frame loop.

#include "engine/core/event.h"
#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"
#include "engine/network/metrics_manager.h"
#include "engine/platform/game.h"
#include "engine/render/display.h"
#include "engine/sound/sound_manager.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"

namespace OV51 {

void TPlatformData::HandleAppStartup(const str& commandLine) {
    const TGLContextScope context;
    if (!mGame->OrvandelEnter(commandLine)) {
        qkWriteDbg("The game cannot start.");
        mGame = nullptr; // it never came to life: it has nothing to save and hears nothing more
        // Exit only notes the flag and the code, so the return is needed: a command-line run would
        // otherwise go on and replace -1 with 0.
        Exit(-1);
        return;
    }
    if (TPlatform::GetConfig(TPlatform::kCmdLineApp) == "1") Exit(0);
}

void TPlatformData::HandleFrameUpdate(float seconds) {
    if (TSoundManager* sounds = TSoundManager::GetInstance()) sounds->OnFrameUpdate();
    const TGLContextScope context;
    mTaskList.DoAll(TTask::kUpdate);
    if (TMetricsManager* metrics = TMetricsManager::GetInstance()) metrics->Idle();
    if (mGame) mGame->OrvandelUpdate(seconds);
    // The redraw is asked for last, after the tasks and the game have made their changes for this
    // frame.
    if (TDisplay* display = TDisplay::GetInstance()) display->Redraw();
}

void TPlatformData::HandleFrameDraw() {
    const TGLContextScope context;
    if (mGame) mGame->OrvandelDraw();
}

void TPlatformData::HandleAppShutdown() {
    const TGLContextScope context;
    // The window script hears of the closing while mGame is still set, so an event sent from there
    // can still reach the game.
    if (TWindowManager* windows = TWindowManager::GetInstance()) windows->GetScript()->CloseRequested();
    // mGame is emptied before OrvandelExit runs. An update, a draw or an event that comes in
    // meanwhile finds no game, and a second shutdown doesn't call it again.
    if (TGame* game = std::exchange(mGame, nullptr)) game->OrvandelExit();
}

bool TPlatformData::SendEvent(const TEvent& event) {
    const TGLContextScope context;
    return mGame && mGame->OrvandelHandleEvent(event);
}

} // namespace OV51
