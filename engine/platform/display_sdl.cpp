/*
 * Implements the display with SDL: one window, one OpenGL ES 1.1 context and a mouse pointer.
 * CreateInstance builds the object and calls Open, which starts video, makes the window and the
 * context, and leaves that context current nowhere; SetCurrentContext must take it before anything
 * is drawn. ApplyMode later fits the window to the mode, and Present shows each finished picture.
 * The offscreen driver takes its own path through several of these methods, because its window
 * cannot be resized and no screen paces it.
 */
#include "engine/core/system.h"
#include "engine/render/display.h"
#include "engine/render/gles/gl_state_cache.h"
#include "engine/render/images/picture.h"
#include "engine/render/texture.h"

#include <SDL.h>

#include <algorithm>
#include <utility>

namespace OV51 {

namespace {

constexpr int kFirstWidth = 1024, kFirstHeight = 768;
constexpr int kTitleBar = 40; // about as high as desktops have it; there is none off screen

// A window that would not fit on the screen, with the bar that the desktop puts over it, shows the picture smaller.
TPoint FitOnScreen(int screen, int width, int height, int titleBar) {
    SDL_Rect usable;
    if (SDL_GetDisplayUsableBounds(screen, &usable) != 0 || usable.w <= 0 || usable.h <= titleBar)
        return {width, height};
    // The smaller ratio keeps the proportions, and 1.0 keeps a small picture from growing. For
    // 1600 x 1200 on a usable 1280 x 640 with a bar of 40: min(1, 0.8, 600 / 1200) = 0.5, so 800 x
    // 600.
    const double scale = std::min({1.0, double(usable.w) / width, double(usable.h - titleBar) / height});
    return {int(width * scale), int(height * scale)};
}

class TSdlDisplay : public TDisplay {
public:
    ~TSdlDisplay() override;
    bool Open();

    void  SetWindowTitle(const str& title) override { SDL_SetWindowTitle(mWindow, title.get_utf8()); }
    void  SetWindowIcon(const TPicture& picture) override;
    void  SetCursor(TTexture& picture, const TPoint& hotSpot) override;
    void* GetGLFunction(const char* name) const override { return SDL_GL_GetProcAddress(name); }

protected:
    void     ApplyMode() override;
    TPoint   GetScreenSize() const override;
    TPoint   GetDrawableSize() const override;
    EContext GetCurrentContext() const override;
    void     SetCurrentContext(bool own) override;
    void     Present() override;

private:
    SDL_Window* CreateWindow(int width, int height);
    bool        IsOffscreen() const;
    bool        IsSeen() const; // by somebody, on a screen

    // This and the next three record what has been made. Open can fail half way, and the
    // destructor undoes only what they show.
    bool          mVideo = false;
    SDL_Window*   mWindow = nullptr;
    SDL_GLContext mContext = nullptr;
    SDL_Cursor*   mCursor = nullptr;
    TPoint        mPictureSize{kFirstWidth, kFirstHeight}; // for which the window was made
};

SDL_Window* TSdlDisplay::CreateWindow(int width, int height) {
    const TPoint size = FitOnScreen(0, width, height, IsOffscreen() ? 0 : kTitleBar);
    return SDL_CreateWindow(TPlatform::GetConfig(TPlatform::kWindowTitle).get_utf8(), SDL_WINDOWPOS_CENTERED,
                            SDL_WINDOWPOS_CENTERED, size.x, size.y,
                            SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

bool TSdlDisplay::Open() {
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1"); // what gives OpenGL ES 1.1 its extensions everywhere
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    mVideo = true;
    // Where no display can be reached the library draws for nobody, unasked.
    const char* driver = SDL_getenv("SDL_VIDEODRIVER");
    // A driver named in SDL_VIDEODRIVER is accepted even if nobody can see its output.
    if (!IsSeen() && !(driver && *driver)) {
        // CreateInstance prints SDL_GetError, so a refusal that does not come from SDL has to set
        // its own text.
        SDL_SetError("no display can be reached");
        return false;
    }
    // SDL reads these attributes when it makes the window and the context, so they must be set
    // before both.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 1);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 1);
    SDL_GL_SetAttribute(SDL_GL_RED_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_GREEN_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_BLUE_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, TPlatform::IsEnabled(TPlatform::kDepthBufferDisable) ? 0 : 16);
    mWindow = CreateWindow(kFirstWidth, kFirstHeight);
    if (mWindow) mContext = SDL_GL_CreateContext(mWindow);
    // Without a window no context was attempted, so this one test covers both failures.
    if (!mContext) return false;
    SDL_GL_SetSwapInterval(1);
    // A context can be current on one thread at a time; letting go here leaves any thread free to
    // take it.
    SetCurrentContext(false);
    return true;
}

TSdlDisplay::~TSdlDisplay() {
    if (mContext) {
        // The state cache is released while the context still exists and is current. The window
        // goes after the context, and the video subsystem last.
        SetCurrentContext(true);
        TGlStateCache::Release();
        SDL_GL_DeleteContext(mContext);
    }
    if (mCursor) SDL_FreeCursor(mCursor);
    if (mWindow) SDL_DestroyWindow(mWindow);
    if (mVideo) SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void TSdlDisplay::SetWindowIcon(const TPicture& picture) {
    // The surface only borrows the picture's pixels, and freeing it leaves them alone. SDL keeps
    // its own copy of the icon, so the surface need not outlive the call.
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(
        const_cast<TColor32*>(picture.pixels.data()), picture.width, picture.height, 32,
        int(size_t(picture.width) * sizeof(TColor32)), SDL_PIXELFORMAT_RGBA32);
    SDL_SetWindowIcon(mWindow, surface);
    SDL_FreeSurface(surface);
}

void TSdlDisplay::SetCursor(TTexture& picture, const TPoint& hotSpot) {
    TColor32* pixels;
    unsigned  pitch;
    if (!picture.Lock(&pixels, &pitch, TTexture::kReadOnly)) return;
    // Desktops lay the pointer over the screen as it is: its colours must have been multiplied by their alpha.
    constexpr uint32_t kFormat = SDL_PIXELFORMAT_ARGB8888, kGpuFormat = SDL_PIXELFORMAT_RGBA32;
    const int          width = int(picture.GetWidth()), height = int(picture.GetHeight());
    // A surface of its own, because the colours are changed in place below while the texture is
    // locked for reading only.
    SDL_Surface*       surface = SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, kFormat);
    if (surface) {
        // The pitch counts pixels where SDL wants bytes: 64 pixels of four bytes make 256.
        SDL_ConvertPixels(width, height, picture.IsSlow() ? kFormat : kGpuFormat, pixels,
                          int(pitch * sizeof *pixels), kFormat, surface->pixels, surface->pitch);
        SDL_PremultiplyAlpha(width, height, kFormat, surface->pixels, surface->pitch, kFormat,
                             surface->pixels, surface->pitch);
    }
    SDL_Cursor* cursor = surface ? SDL_CreateColorCursor(surface, hotSpot.x, hotSpot.y) : nullptr;
    // Accepts null too, so a failed surface takes the same way out and the texture is unlocked in
    // either case.
    SDL_FreeSurface(surface);
    picture.Unlock();
    if (!cursor) return; // there is no mouse here
    // The new pointer is set before the old one is freed: freeing the one in use would make SDL
    // fall back to its default pointer.
    SDL_SetCursor(cursor);
    if (SDL_Cursor* before = std::exchange(mCursor, cursor)) SDL_FreeCursor(before);
}

void TSdlDisplay::Present() {
    if (IsOffscreen())
        glFinish(); // no screen waits for the picture, and what it was drawn with would pile up
    SDL_GL_SwapWindow(mWindow);
}

bool TSdlDisplay::IsOffscreen() const {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && str(driver) == "offscreen";
}

bool TSdlDisplay::IsSeen() const {
    const char* driver = SDL_GetCurrentVideoDriver();
    return !IsOffscreen() && driver && str(driver) != "dummy" && str(driver) != "evdev";
}

void TSdlDisplay::ApplyMode() {
    const TPlatform::TDisplayMode mode = GetDisplayMode();
    if (IsOffscreen()) {
        // Its surfaces keep the size that they were made with.
        const bool current = GetCurrentContext() == kOwnContext;
        // The context is let go of before the window that it draws to is replaced, and taken again
        // only if this thread had it. The old window is destroyed only once the new one exists, so
        // a failure keeps the old one.
        SetCurrentContext(false);
        const TPoint size = mode.fullScreen ? GetScreenSize() : TPoint{mode.deviceWidth, mode.deviceHeight};
        if (SDL_Window* window = CreateWindow(size.x, size.y))
            SDL_DestroyWindow(std::exchange(mWindow, window));
        if (current) SetCurrentContext(true);
        return;
    }
    SDL_SetWindowFullscreen(mWindow, mode.fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    // mPictureSize stays untouched here, so coming back from full screen with the same picture
    // size leaves the window's size to the desktop.
    if (mode.fullScreen) return;
    // The window stays as the player wants it until a picture of another size comes.
    if (std::exchange(mPictureSize, {mode.width, mode.height}) == TPoint{mode.width, mode.height}) return;
    // A negative index means that SDL could not tell the screen; the first one is used then.
    const int    screen = std::max(SDL_GetWindowDisplayIndex(mWindow), 0);
    const TPoint size = FitOnScreen(screen, mode.width, mode.height, IsOffscreen() ? 0 : kTitleBar);
    SDL_SetWindowSize(mWindow, size.x, size.y);
    SDL_SetWindowPosition(mWindow, int(SDL_WINDOWPOS_CENTERED_DISPLAY(unsigned(screen))),
                          int(SDL_WINDOWPOS_CENTERED_DISPLAY(unsigned(screen))));
}

TPoint TSdlDisplay::GetScreenSize() const {
    SDL_DisplayMode mode;
    // Off screen there is no desktop to ask, so full screen means the first window size there.
    if (IsOffscreen() || SDL_GetDesktopDisplayMode(0, &mode) != 0) return {kFirstWidth, kFirstHeight};
    return {mode.w, mode.h};
}

TPoint TSdlDisplay::GetDrawableSize() const {
    // In pixels, which can outnumber the window's own units: on a display scaled by two, a window
    // 1024 wide has 2048.
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(mWindow, &width, &height);
    return {width, height};
}

TDisplay::EContext TSdlDisplay::GetCurrentContext() const {
    const SDL_GLContext current = SDL_GL_GetCurrentContext();
    // No context is tested for first: while mContext is still null, it would otherwise pass for
    // the own one.
    return !current ? kNoContext : current == mContext ? kOwnContext : kForeignContext;
}

// With own false, whatever context this thread has is released, a foreign one included. A failure
// only writes a line, so callers do not learn of it.
void TSdlDisplay::SetCurrentContext(bool own) {
    if (SDL_GL_MakeCurrent(own ? mWindow : nullptr, own ? mContext : nullptr) != 0)
        qkWriteDbg(str::getFormatted("The graphics context cannot be made current: %s", SDL_GetError()));
}

} // namespace

std::unique_ptr<TDisplay> TDisplay::CreateInstance() {
    auto display = std::make_unique<TSdlDisplay>();
    if (!display->Open()) {
        // Written before the return destroys the half-opened display, whose clean-up calls SDL
        // again and could replace the error text.
        qkWriteDbg(str::getFormatted("No window with OpenGL ES 1.1: %s", SDL_GetError()));
        return nullptr;
    }
    display->UpdatePictureArea();
    return display;
}

} // namespace OV51
