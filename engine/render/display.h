#pragma once

#include "engine/core/platform.h"
#include "engine/core/rect.h"
#include "engine/core/singleton.h"
#include "engine/core/str.h"

#include <functional>
#include <memory>

namespace OV51 {

class TTexture;
struct TPicture;

// A display mode with what a handheld adds to it.
struct THandheldDisplayMode {
    enum EScaling { kAsRequested = 0, kScreenSize = 1, kStretched = 2, kFitted = 3, kDoubled = 4 };
    enum EOrientation { kPortrait = 0, kLandscape = 1, kAnyOrientation = 2 };

    TPlatform::TDisplayMode display{-1, -1};
    int                     scaling = kAsRequested;
    int                     orientation = kAnyOrientation;

    bool operator==(const THandheldDisplayMode& other) const; // the device size is an outcome, not compared
};

// The window that the game is drawn in, with its graphics context. Made at launch, before everything that draws. Main
// thread only, save for the context's bracket, which counts for each thread. The game draws a picture of the mode's
// device size. When the window is larger or smaller, the picture keeps its proportions and is centred in it; what
// draws never notices.
class TDisplay : public Singleton<TDisplay> {
public:
    static std::unique_ptr<TDisplay> CreateInstance(); // null: no window or no context; the line says why

    // Bracket everything that may draw or touch a texture. Pairs nest; TGLContextScope is one.
    static void MakeGLContextCurrent();
    static void ReleaseCurrentGLContext();

    virtual ~TDisplay();

    // The mode; there is none until the game sets it
    bool                        SetHandheldDisplayMode(const THandheldDisplayMode& mode);
    const THandheldDisplayMode& GetHandheldDisplayMode() const { return mMode; }
    bool                        SetDisplayMode(const TPlatform::TDisplayMode& mode);
    TPlatform::TDisplayMode     GetDisplayMode() const { return mMode.display; }

    // The device
    float  GetDeviceScale() const;
    int    GetDeviceResolutionType() const;           // 0 to 3; decides which art is loaded
    TPoint GetDeviceDimensions(bool landscape) const; // of the screen, in pixels

    // Frames
    void SetFrameDrawer(std::function<void()> draw) { mDrawFrame = std::move(draw); }
    void Redraw(); // lets the drawer draw, and presents

    // The window
    virtual void SetWindowTitle(const str& title) = 0;
    virtual void SetWindowIcon(const TPicture& picture) = 0;
    virtual void SetCursor(TTexture& picture, const TPoint& hotSpot) = 0; // of the mouse, over the window
    const TRect& GetPictureArea() const {
        return mPictureArea;
    }                              // in the window's pixels; bottom left is (0, 0)
    float GetPictureScale() const; // the window's pixels for each of the game's, 1 or more
    // Whether pictures of two pixels for each of the game's are worth their time and memory
    bool          ShowsFinePictures() const { return GetPictureScale() > 1.15f; }
    TPoint        WindowToGame(float x, float y) const;      // from shares of the window's size, 0 to 1
    virtual void* GetGLFunction(const char* name) const = 0; // for the extensions; null: none

    // Touches that began before now are to be ignored.
    void     ClearAllInputEvents();
    uint32_t GetInputClearedTime() const { return mInputClearedTime; }

protected:
    enum EContext { kNoContext, kOwnContext, kForeignContext };

    virtual void     ApplyMode() = 0; // the mode has changed
    virtual TPoint   GetScreenSize() const = 0;
    virtual TPoint   GetDrawableSize() const = 0;   // of the window, in pixels
    virtual EContext GetCurrentContext() const = 0; // on the calling thread
    virtual void     SetCurrentContext(bool own) = 0;
    virtual void     Present() = 0;

private:
    void UpdatePictureArea();

    TRect                 mPictureArea;
    TPoint                mDrawableSize;
    bool                  mFine = false; // those that are loaded
    THandheldDisplayMode  mMode;
    std::function<void()> mDrawFrame;
    uint32_t              mInputClearedTime = 0;
};

// Keeps the graphics context current for a scope.
class TGLContextScope {
public:
    TGLContextScope() { TDisplay::MakeGLContextCurrent(); }
    ~TGLContextScope() { TDisplay::ReleaseCurrentGLContext(); }
    TGLContextScope(const TGLContextScope&) = delete;
    TGLContextScope& operator=(const TGLContextScope&) = delete;
};

} // namespace OV51
