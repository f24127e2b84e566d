// What the engine calls: the game's beginning, its events, its frames and its end.

#include "engine/app/game_entry.h"
#include "engine/app/touch_manager.h"
#include "engine/app/touch_to_mouse.h"
#include "engine/platform/handheld_platform.h"
#include "engine/render/renderer.h"
#include "engine/script/script.h"
#include "engine/windows/window_script.h"
#include "game/menu/anim_image.h"
#include "game/menu/options.h"

using namespace OV51;

// Works on static settings alone, as no platform object is passed in.
void OrvandelInit() {
    TPlatform::SetConfig(TPlatform::kGameName, "quilla at the fair");
    TPlatform::SetConfig(TPlatform::kSoftwareTextureCulling, "1");
    TPlatform::SetConfig(TPlatform::kQKGameHandle, "quilla");
}

bool OrvandelEnter(TPlatform* platform, const char*) {
    TPlatform::SetConfig(TPlatform::kWindowTitle, "Quilla at the Fair");
    TRenderer* renderer = TRenderer::GetInstance();
    for (const char* option : {"new_subtractive", "new_render_blend", "texture_rectangle"})
        renderer->SetOption(option, "1");
    renderer->SetOption("fps", "0");

    THandheldPlatform::TDisplayMode mode;
    mode.display.width = 1024;
    mode.display.height = 768;
    mode.display.fullScreen = true;
    mode.orientation = THandheldPlatform::TDisplayMode::kLandscape;
    THandheldPlatform::GetInstance().SetDisplay(mode);

    TWindowManager* windows = TWindowManager::GetInstance();
    // The types are registered before the script runs, so that windows it makes can already use
    // these names.
    windows->AddWindowType("AnimBitmap", TAnimImage::ClassId());
    windows->AddWindowType("OptionsWindow", TOptions::ClassId());
    platform->GetScript()->RunScript("scripts/mainloop.lua");
    return true;
}

// True reports the event as handled. Quitting is answered here, and what is neither a quit nor a
// touch gets the window manager's own answer.
bool OrvandelHandleEvent(TPlatform* platform, TEvent* event) {
    switch (event->type) {
    case TEvent::kQuit:
        platform->Exit(0);
        return true;
    case TEvent::kTouch:
        // The touch manager comes first. Only touches it does not claim are passed on to be turned
        // into mouse input, so one it has used does not act a second time.
        return TTouchManager::GetInstance()->ProcessTouches(*event->touches) ||
               TTouchToMouse::GetInstance()->ProcessTouches(*event->touches);
    default:
        return platform->GetWindowManager()->HandleEvent(event);
    }
}

// The frame's time goes to the window manager alone; the game's own timers are not moved on here.
void OrvandelUpdate(float seconds) {
    TWindowManager::GetInstance()->Update(seconds);
}

// The functions above keep nothing of their own that would have to be released.
void OrvandelExit() {}
