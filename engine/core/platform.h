#pragma once

#include "engine/core/rect.h"
#include "engine/core/singleton.h"
#include "engine/core/str.h"

#include <cstdint>
#include <memory>

namespace OV51 {

class TAssetManager;
class TMetricsManager;
class TPlatformData;
class TScript;
class TStringTable;
class TTask;
class TTaskList;
class TTexture;
class TWindowManager;

// The engine's root object, at which the whole engine may ask for a service; TEngine (engine/app/engine.h) owns it
// with them. Beside it lies the configuration, which works before the root object exists and after it is gone.
//
// It stands in the lowest room and knows the services by name only. What needs more than their names is defined
// in platform/.
class TPlatform : public Singleton<TPlatform> {
public:
    explicit TPlatform(TPlatformData* data);
    ~TPlatform(); // ends the tasks while they may still ask for everything

    // Configuration: texts by exact key
    static void SetConfig(const str& key, const str& value);
    static str  GetConfig(const str& key, const str& fallback = str()); // the fallback only for an absent key
    static bool IsEnabled(const str& key);                              // its value read as a number is not 0

    // Services; null when there is none
    TWindowManager*  GetWindowManager() const;
    TAssetManager*   GetAssetManager() const;
    TStringTable*    GetStringTable() const;
    TMetricsManager* GetMetricsManager() const;
    TScript*         GetScript() const; // the screens' Lua host; key frames of animations run in it too
    TTaskList*       GetTaskList() const;
    bool             AdoptTask(TTask* task); // on the platform's task list
    bool             OrphanTask(TTask* task);
    TPlatformData*   GetData() const { return mData; } // for platform/ and app/

    // Time and chance
    static uint32_t GetTime(); // milliseconds, never backwards
    static void     Sleep(uint32_t ms);
    uint32_t        Rand();
    int             RandRange(int low, int high);
    float           RandFloat();
    static void     GenerateGUID(uint32_t out[4]);
    static str      FormatTime(const str& format); // local time by strftime, 63 characters at most

    // The outside world (platform/platform_data.cpp)
    struct TDisplayMode {
        int32_t width = 0, height = 0; // as the game asked for
        int32_t further = 0;
        bool    fullScreen = false, letterbox = false;
        int32_t deviceWidth = 0, deviceHeight = 0; // as it came out
    };
    enum ExtendedMouseEvents { kExtendedMouseDown = 0, kExtendedMouseCancel = 1 };

    void         OpenBrowser(const str& url);
    void         Exit(int code); // leaves the frame loop, shuts down in order and returns the code
    TDisplayMode GetDisplay() const;
    bool         SetDisplay(const TDisplayMode& mode);
    void         SetFullscreen(bool on);
    void         SetLetterbox(bool on);
    bool         GetDisplayReady() const { return true; }
    void         ReportDisplayChange(const TDisplayMode& mode);
    void         SetCursor(std::shared_ptr<TTexture> texture, TPoint hotSpot);
    int          GetCursorMode() const { return 0; }
    void         StringToClipboard(const str&) {}
    str          StringFromClipboard() const { return str(); }
    void         IgnoreInputEvents(bool ignore);
    int          GetDeviceType() const;
    static void  RegisterFiles(); // the built-in ones (files/built_in_files.cpp)

    // Configuration keys
    static constexpr const char* kCheatMode = "cheatmode";
    static constexpr const char* kDownloadURL = "downloadurl";
    static constexpr const char* kComputerId = "computerid";
    static constexpr const char* kPostMetrics = "postmetrics";
    static constexpr const char* kInstallKey = "installkey";
    static constexpr const char* kVirtualVRAM = "virtualvram";
    static constexpr const char* kGameName = "gamename";
    static constexpr const char* kUserInteractionEnabled = "userinteractionenabled";
    static constexpr const char* kGameVersion = "version";
    static constexpr const char* kEncryptionKey = "encryptionkey";
    static constexpr const char* kWindowTitle = "windowtitle";
    static constexpr const char* kHiscoreLocalOnly = "hiscorelocal";
    static constexpr const char* kHiscoreAnonymous = "hiscoreanon";
    static constexpr const char* kVerboseDebug = "verbosedebug";
    static constexpr const char* kQKGameHandle = "qkgamehandle";
    static constexpr const char* kQKGameModeName = "qkgamemodename";
    static constexpr const char* kQKGameMedalName = "qkgamemedalname";
    static constexpr const char* kKeepOGGUncompressed = "keepogguncompressed";
    static constexpr const char* kSoftwareTextureCulling = "softwaretextureculling";
    static constexpr const char* kCmdLineApp = "nowindow";
    static constexpr const char* kScriptJITDisable = "nojit";
    static constexpr const char* kLegacyTextureDrawFlipAroundImageCenter = "noflipcenter";
    static constexpr const char* kFixDrawSprite = "fixdrawsprite";
    static constexpr const char* kHudUpdateFreq = "hudupdatefreq";
    static constexpr const char* kHudFormatString = "hudformatstring";
    static constexpr const char* kSystemFontName = "systemfontname";
    static constexpr const char* kDeviceModel = "device.model";
    static constexpr const char* kDeviceSystemName = "device.systemName";
    static constexpr const char* kDeviceSystemVersion = "device.systemVersion";
    static constexpr const char* kDeviceName = "device.name";
    static constexpr const char* kDefaultPixelFormat = "DefaultPixelFormat";
    static constexpr const char* kDepthBufferDisable = "DepthBufferDisable";
    static constexpr const char* kAllowRetinaAndNonRetina = "dualresolution";

private:
    TPlatformData* mData;
};

} // namespace OV51
