// What the platform's half of the root object does for the frame loop.

#include "engine/core/event.h"
#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"
#include "engine/network/metrics_manager.h"
#include "engine/platform/game_routines.h"
#include "engine/render/display.h"
#include "engine/sound/sound_manager.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"

namespace OV51 {

void TPlatformData::HandleAppStartup() {
    const TGLContextScope context;
    if (mRoutines->init && !mRoutines->init(mRoutines->commandLine.get_utf8())) {
        qkWriteDbg("qkInit reported failure and requested termination.");
        // The game never came to life: it has nothing to save and hears nothing more.
        mRoutines->event = nullptr;
        mRoutines->shutDown = nullptr;
        Exit(-1);
        return;
    }
    if (TPlatform::GetConfig(TPlatform::kCmdLineApp) == "1") Exit(0);
}

void TPlatformData::HandleFrameUpdate(float seconds) {
    if (TSoundManager* sounds = TSoundManager::GetInstance()) sounds->OnFrameUpdate();
    const TGLContextScope context;
    mTaskList.DoAll(TTask::kUpdate);
    if (mMetricsManager) mMetricsManager->Idle();
    mRoutines->update(seconds);
    if (TDisplay* display = TDisplay::GetInstance()) display->Redraw();
}

void TPlatformData::HandleFrameDraw() {
    const TGLContextScope context;
    if (mRoutines->draw) mRoutines->draw();
}

void TPlatformData::HandleAppShutdown() {
    const TGLContextScope context;
    if (mWindowManager && mWindowManager->GetScript()) mWindowManager->GetScript()->CloseRequested();
    if (mRoutines->shutDown) mRoutines->shutDown();
}

bool TPlatformData::SendEvent(const TEvent& event) {
    const TGLContextScope context;
    return mRoutines->event && mRoutines->event(event);
}

} // namespace OV51
