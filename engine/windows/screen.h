#pragma once

#include "engine/windows/modal_window.h"

namespace OV51 {

// The root of all windows, as large as the device: "_screen_".
class TScreen : public TModalWindow {
    OV_CLASS(TScreen, TModalWindow)
public:
    TScreen();
};

} // namespace OV51
