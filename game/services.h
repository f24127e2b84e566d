#pragma once

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/online/promotional_network.h"
#include "game/online/server_connector.h"
#include "game/progress/data_container.h"
#include "game/progress/metrics.h"
#include "game/progress/settings.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"
#include "game/scene/sprite_holder.h"

// All services of the game, as TEngine has the engine's: in the order in which they need one another, ended in reverse.
// A new one is a Singleton and one line here.
struct TGameServices {
    TResourceManager    mResources;
    TAudioManager       mAudio;
    TSettings           mSettings;
    cDataContainer      mBlackboard;
    TMetrics            mMetrics;
    TStatistics         mStatistics;
    TUserData           mProgress;
    TUtils              mUtils;
    TSpriteHolder       mScene;
    TServerConnector    mServer;
    TPromotionalNetwork mPromotion;
};
