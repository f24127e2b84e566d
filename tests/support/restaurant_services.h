#pragma once

#include "engine/core/system.h"
#include "game/scene/short_lived.h"
#include "game/services.h"
#include "tests/support/engine_services.h"

// What the objects of a restaurant need around them, without a window and with configuration files of the test's own. There
// are no pictures, so every animation is over at once. The clock stands but for PassTime.
class TRestaurantServices {
public:
    explicit TRestaurantServices(const std::map<std::string, std::string>& files)
        : mEngine(files) {
        OV51::qkSetTimeSource([] { return sNow; });
        mGame.mResources.StartPreload();
        mGame.mResources.LoadAll();
        mGame.mProgress.Load();
    }
    ~TRestaurantServices() {
        TShortLived::Clear();
        OV51::qkSetTimeSource(nullptr);
    }

    static void PassTime(uint32_t ms) { sNow += ms; }

private:
    static inline uint32_t sNow = 1000;

    OV51::TEngineServices mEngine;
    TGameServices         mGame;
};
