#pragma once

#include "engine/core/rect.h"
#include "engine/core/str.h"

#include <climits>
#include <cstdint>
#include <memory>
#include <vector>

namespace OV51 {

// One notice of the platform to the game: input, activation, memory, URLs. Copied by value.
struct TEvent {
    enum EType {
        kQuit = 0,
        kMouseDown = 1,     // value of the mouse's: which finger plays it; 0: the first one
        kExtendedMouse = 2, // value: TPlatform::ExtendedMouseEvents
        kMouseUp = 3,
        kMouseMove = 4,
        kMouseLeave = 5, // the pointer has left the game; what it holds is let go without a press
        kMouseHover = 6, // it moves with no button down
        kKeyDown = 7,
        kKeyUp = 8,
        kChar = 9,
        kActivate = 12, // value 1: became active, 0: became inactive
        kDisplayChange = 13,
        kTouch = 14,
        kLowMemory = 15,
        kBrowserFailed = 16,
        kBrowserOpened = 17,
        kLocalNotification = 18,
        kStartupComplete = 20,
        kHandleURL = 21, // text: the URL
        kOpenURL = 22,   // likewise, from another application
    };
    enum EPhase { kBegan = 0, kMoved = 1, kEnded = 2, kCancelled = 3 };

    static constexpr uint32_t kAllTouches = 0xdadababa; // no finger has this id: a cancel of all there are

    struct TTouchInfo {
        uint32_t id = 0; // one finger, from its first touch to its last; never 0
        uint32_t time = 0;
        int      phase = kBegan;
        int      x = 0, y = 0; // game coordinates
    };
    using TTouchList = std::vector<TTouchInfo>;

    int                         type = 0;
    int                         value = 0; // key or character code, or a flag
    TPoint                      point;
    unsigned                    modifiers = 0;
    std::shared_ptr<TTouchList> touches;
    str                         text;

    // Keys that this platform does not have share one code that no key sends.
    static constexpr int kEnter = 13, kEscape = 14, kBackspace = 127;
    static constexpr int kUp = INT_MIN, kDown = INT_MIN, kLeft = INT_MIN, kRight = INT_MIN, kTab = INT_MIN,
                         kPageUp = INT_MIN, kPageDown = INT_MIN, kDelete = INT_MIN, kPaste = INT_MIN,
                         kShiftKey = INT_MIN, kAltKey = INT_MIN, kControlKey = INT_MIN, kFnBase = INT_MIN;
    static str GetKeyName(int code);
};

} // namespace OV51
