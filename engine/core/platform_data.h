#pragma once

#include "engine/core/random.h"
#include "engine/core/rect.h"
#include "engine/core/str.h"
#include "engine/core/task.h"

#include <memory>

namespace OV51 {

struct TEvent;
class TGame;
class TScript;
class TStringTable;
class TTexture;
class UrlConnection;

// The platform's half of the root object: what it hands out, the data folders, and the operations that ask the
// system for something. They are defined in platform/.
class TPlatformData {
public:
    TPlatformData();
    ~TPlatformData();
    TPlatformData(const TPlatformData&) = delete;
    TPlatformData& operator=(const TPlatformData&) = delete;

    // Folders, made when missing and readable by their owner only
    void GetUserCommonAndDesktopDirs();
    void Init(); // scans the localisation folder once more

    // What the frame loop and the shell call
    void HandleAppStartup(const str& commandLine);
    void HandleFrameUpdate(float seconds);
    void HandleFrameDraw();
    void HandleAppShutdown();
    bool SendEvent(const TEvent& event);
    void Exit(int code);
    void HandleSetConfig(const str& key, const str& value);

    // What only the system can do (platform/)
    static uint32_t GetMsSinceStart();
    void            OpenBrowser(const char* url);
    void            OpenBrowserExtended(const char* url, bool escape, bool followRedirects);
    void            SetCursor(std::shared_ptr<TTexture> texture, TPoint hotSpot);
    str             GetVersion() const;
    str             GetProductName() const;
    static str      GetPreferredLocalization();
    static int      GetDeviceType(); // 3: a tablet
    void            ExposeKeyboard();
    void            HideKeyboard();
    void            SetKeyboardText(const str& text);
    void            SetKeyboardType(int type);
    void            SetKeyboardAutoCapitalization(int type);
    void            IgnoreInputEvents(bool ignore);
    void            StartActivityIndicator(int style, TPoint point);
    void            StopActivityIndicator();

    TStringTable*                  mStringTable = nullptr;
    TScript*                       mScript = nullptr; // the screens' host, one of the tasks
    TGame*                         mGame = nullptr;   // from its start to its end
    std::shared_ptr<UrlConnection> mUrlConnection;    // made when the first address is followed
    TRandom                        mRandom;
    TTaskList                      mTaskList;
    std::shared_ptr<TTexture>      mCursor;
    str                            mUserDir, mCommonDir, mDesktopDir, mCacheDir;
    str                            mVersion;
    bool                           mExitRequested = false;
    int                            mExitCode = 0;
};

} // namespace OV51
