#include "engine/platform/keyboard_controller.h"

#include <SDL.h>

namespace OV51 {

void TKeyboardController::ReplaceText(const str& replacement) {
    int code = replacement.empty() ? TEvent::kBackspace : int(replacement[0]);
    if (code == '\n') {
        Hide();
        code = TEvent::kEnter;
    }
    PressKey(code, true);
}

void TKeyboardController::PressKey(int code, bool isCharacter) {
    TEvent event;
    event.value = code;
    for (int type : {TEvent::kKeyDown, TEvent::kChar, TEvent::kKeyUp}) {
        if (type == TEvent::kChar && !isCharacter) continue;
        event.type = type;
        mSend(event);
    }
}

void TKeyboardController::Expose() {
    if (SDL_WasInit(SDL_INIT_VIDEO)) SDL_StartTextInput();
}

// Ending the text input would silence a keyboard on the desk too, which is always at hand.
void TKeyboardController::Hide() {
    if (SDL_WasInit(SDL_INIT_VIDEO) && SDL_HasScreenKeyboardSupport()) SDL_StopTextInput();
}

} // namespace OV51
