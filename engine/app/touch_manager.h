#pragma once

#include "engine/core/event.h"

namespace OV51 {

// Offers touches to the handlers that are registered with it. For now there are none.
class TTouchManager {
public:
    static TTouchManager& GetInstance() {
        static TTouchManager instance;
        return instance;
    }
    bool ProcessTouches(const TQkList<TEvent::TTouchInfo>&) { return false; }
    void InvalidateAllTouches() {}
};

} // namespace OV51
