#pragma once

#include "engine/core/str.h"

#include <cstdint>

namespace OV51 {

class TWindow;

// A notice from one window to its parents: what was pressed, changed or asked for. Post it with
// TWindowManager::PostMessage; it goes to the target, then up through the parents until one's OnMessage takes
// it, and from the modal window to the screen's script.
struct TMessage {
    enum EType {
        kGeneric = 0,
        kCloseWindow = 1, // of the modal window that is the target
        kDefaultAction = 2,
        kButtonPress = 3, // text: the button's name
        kPressAnyKey = 4,
        kQuitNow = 5,
        kModalClosed = 6, // text: the modal window's name
        kTextEditChanged = 7,
        kCommandOnly = 8,
        kSliderValueChanged = 9, // text: the slider's name
        kSliderMouseUp = 10,
        kSliderPageUp = 11,
        kSliderPageDown = 12,
        kLowMemory = 13,
        kUserMessageBase = 1000,
    };

    int      type = kGeneric;
    str      text;
    TWindow* target = nullptr;
    uint32_t sender = 0; // the window's serial number
};

} // namespace OV51
