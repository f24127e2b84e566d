#pragma once

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/progress/settings.h"
#include "game/progress/user_data.h"
#include "game/scene/short_lived.h"
#include "game/scene/sprite_holder.h"
#include "tests/support/engine_services.h"

// What the objects of a restaurant need around them, without a window and with configuration files of the test's own. There
// are no pictures, so every animation is over at once.
class TRestaurantServices {
public:
    explicit TRestaurantServices(const std::map<std::string, std::string>& files)
        : mEngine(files) {
        TResourceManager::Create(true);
        TResourceManager::GetInstance()->LoadAll();
        TSettings::Create();
        TUserData::Create();
        TUtils::Create();
        TAudioManager::Create();
        TSpriteHolder::Create();
    }
    ~TRestaurantServices() {
        TShortLived::Clear();
        TSpriteHolder::Delete();
        TAudioManager::Delete();
        TUtils::Delete();
        TUserData::Delete();
        TSettings::Delete();
        TResourceManager::Delete();
    }

private:
    OV51::TEngineServices mEngine;
};
