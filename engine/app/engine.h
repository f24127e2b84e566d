#pragma once

#include "engine/app/event_manager.h"
#include "engine/app/touch_manager.h"
#include "engine/app/touch_to_mouse.h"
#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/files/asset_manager.h"
#include "engine/network/metrics_manager.h"
#include "engine/platform/handheld_platform.h"
#include "engine/render/renderer.h"
#include "engine/script/game_state.h"
#include "engine/sound/sound_manager.h"
#include "engine/text/mini_vec_draw.h"
#include "engine/text/mvec_font.h"
#include "engine/text/string_table.h"
#include "engine/windows/window_manager.h"

namespace OV51 {

// All services of the engine, in the order in which they need one another: each is there before those below it and
// ends after them. A new one is a Singleton and one line here. Only the display is older, since the player is to see
// a picture while these are made.
class TEngine {
public:
    explicit TEngine(const str& commandLine = str());
    ~TEngine();

    TPlatformData& GetData() { return mData; }
    void           PauseAllSounds(bool pause); // unless the system has paused them itself
    void           FreeCaches();               // what can be made again: the system is short of memory

private:
    struct TGround { // the configuration and the files
        TGround(const str& commandLine, TPlatformData* data);
        ~TGround();
    };
    TWindowScript* MakeScript();
    void           LoadStrings();
    void           ReadAnalyticsDescriptors();

    TPlatformData     mData;
    TGround           mGround;
    TAssetManager     mAssets;
    TStringTable      mStrings;
    TSoundManager     mSounds;
    TRenderer         mRenderer;
    TFontData         mFonts;
    TQkMiniVecDraw    mGlyphs;
    TPlatform         mPlatform{&mData};
    THandheldPlatform mHandheld;
    TWindowManager    mWindows;
    TWindowScript*    mScript = MakeScript(); // the task list owns it
    TEventManager     mEvents;
    TTouchToMouse     mMouse{[this](const TEvent& event) { return mWindows.HandleEvent(&event); },
                         [this] { return mWindows.IsMouseHeld(); }};
    TTouchManager     mTouches;
    TGameState        mStates;
    TMetricsManager   mMetrics{TPlatform::GetConfig("metricsfile", "user:metrics.dat")};
};

} // namespace OV51
