#pragma once

#include "game/scene/short_lived.h"
#include "game/services.h"
#include "tests/support/engine_services.h"

// What the objects of a restaurant need around them, without a window and with configuration files of the test's own. There
// are no pictures, so every animation is over at once.
class TRestaurantServices {
public:
    explicit TRestaurantServices(const std::map<std::string, std::string>& files)
        : mEngine(files) {
        mGame.mResources.StartPreload();
        mGame.mResources.LoadAll();
        mGame.mProgress.Load();
    }
    ~TRestaurantServices() { TShortLived::Clear(); }

private:
    OV51::TEngineServices mEngine;
    TGameServices         mGame;
};
