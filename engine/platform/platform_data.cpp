/*
 * Carries out what the root object asks of the outside world, from folders and the browser to the
 * cursor, input and the display mode. TPlatformData holds the state, such as the exit request and
 * the cursor; the TPlatform methods at the end hand their calls on to it or to TDisplay. Changes
 * of mode run through SetDisplay to ReportDisplayChange, which brings the window screen and the
 * renderer into line. How the opening of a browser went comes back as an event through SendEvent.
 */
#include "engine/core/platform_data.h"

#include "engine/core/event.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/network/form_post.h"
#include "engine/network/url_connection.h"
#include "engine/platform/activity_indicator.h"
#include "engine/platform/browser.h"
#include "engine/platform/bundle.h"
#include "engine/platform/early_setup.h"
#include "engine/platform/gl_view_controller.h"
#include "engine/platform/keyboard_controller.h"
#include "engine/render/display.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "engine/windows/screen.h"
#include "engine/windows/window_manager.h"

#include <ctime>

namespace OV51 {

TPlatformData::TPlatformData() {
    // The seed is the time in seconds, so two starts within one second get the same row of numbers
    // from rand.
    srand(unsigned(time(nullptr)));
    TBundle::Enter();
    GetUserCommonAndDesktopDirs();
    mVersion = TBundle::GetVersion();
}

TPlatformData::~TPlatformData() {
    StopActivityIndicator();
    CancelFormPosts();
}

void TPlatformData::GetUserCommonAndDesktopDirs() {
    const TDataFolders folders = TDataFolders::Get();
    mUserDir = folders.user;
    mCommonDir = folders.common;
    mCacheDir = folders.cache;
}

void TPlatformData::Init() {
    TFile::ScanFolderForResources("localization/" + GetPreferredLocalization(), ".");
}

void TPlatformData::Exit(int code) {
    // Nothing ends here: the caller goes on, and whoever asks for the exit last decides the code.
    mExitRequested = true;
    mExitCode = code;
}

void TPlatformData::HandleSetConfig(const str& key, const str& value) {
    if (key == TPlatform::kWindowTitle && TDisplay::GetInstance())
        TDisplay::GetInstance()->SetWindowTitle(value);
}

uint32_t TPlatformData::GetMsSinceStart() {
    return qkGetMilliseconds();
}

void TPlatformData::OpenBrowser(const char* url) {
    OpenBrowserExtended(url, true, false);
}

void TPlatformData::OpenBrowserExtended(const char* url, bool escape, bool followRedirects) {
    if (!url) return;
    const str address = escape ? EscapeUrl(url) : str(url);
    qkWriteDbg(str::getFormatted("TPlatformData::OpenBrowser: URL = %s", address));
    // Opens the address and tells the game how it went. It serves both ways: called at once, or
    // handed to the connection when redirects are followed.
    const auto open = [this](const str& where) {
        TEvent event;
        event.type = OpenInBrowser(where) ? TEvent::kBrowserOpened : TEvent::kBrowserFailed;
        SendEvent(event);
    };
    if (!followRedirects) return open(address);
    // The connection is made for the first address that needs it and kept for later ones. It holds
    // open, which points back to this object and must not be called once the object is gone.
    if (!mUrlConnection) mUrlConnection = std::make_shared<UrlConnection>(open);
    mUrlConnection->OpenURL(address);
}

void TPlatformData::SetCursor(std::shared_ptr<TTexture> texture, TPoint hotSpot) {
    // A null texture leaves the display alone and only empties mCursor.
    if (TDisplay* display = texture ? TDisplay::GetInstance() : nullptr) {
        const TGLContextScope context; // the picture may have to come back from the GPU
        display->SetCursor(*texture, hotSpot);
    }
    // Moved last, because the lines above still use the texture; mCursor then keeps the picture
    // alive.
    mCursor = std::move(texture);
}

str TPlatformData::GetVersion() const {
    return mVersion;
}

str TPlatformData::GetProductName() const {
    // The configured name wins; without one it is the bundle's name in small letters, so "Chess"
    // becomes "chess".
    return TPlatform::GetConfig(TPlatform::kGameName, TBundle::GetDisplayName().downcase());
}

str TPlatformData::GetPreferredLocalization() {
    return TBundle::GetPreferredLocalization();
}

int TPlatformData::GetDeviceType() {
    return 3;
}

// The game draws what is typed itself, and a keyboard here sends its keys without a text field behind them: the
// field's text, kind of keyboard and capital letters have nothing to act on.
void TPlatformData::ExposeKeyboard() {
    TKeyboardController::Expose();
}
void TPlatformData::HideKeyboard() {
    TKeyboardController::Hide();
}
void TPlatformData::SetKeyboardText(const str&) {}
void TPlatformData::SetKeyboardType(int) {}
void TPlatformData::SetKeyboardAutoCapitalization(int) {}

void TPlatformData::IgnoreInputEvents(bool ignore) {
    if (TGLViewController* controller = TGLViewController::GetInstance())
        controller->IgnoreInputEvents(ignore);
}

void TPlatformData::StartActivityIndicator(int, TPoint point) {
    TActivityIndicator::Start(point);
}
void TPlatformData::StopActivityIndicator() {
    TActivityIndicator::Stop();
}

// The root object's questions to the outside. They stand here because lower rooms ask them too, and the linker
// takes what it needs of this room before it comes to those.

void TPlatform::OpenBrowser(const str& url) {
    mData->OpenBrowser(url.get_utf8());
}
void TPlatform::Exit(int code) {
    mData->Exit(code);
}
void TPlatform::IgnoreInputEvents(bool ignore) {
    mData->IgnoreInputEvents(ignore);
}
int TPlatform::GetDeviceType() const {
    return TPlatformData::GetDeviceType();
}

void TPlatform::SetCursor(std::shared_ptr<TTexture> texture, TPoint hotSpot) {
    if (texture) texture->LoadOnDemand();
    mData->SetCursor(std::move(texture), hotSpot);
}

TPlatform::TDisplayMode TPlatform::GetDisplay() const {
    const TDisplay* display = TDisplay::GetInstance();
    return display ? display->GetDisplayMode() : TDisplayMode();
}

bool TPlatform::SetDisplay(const TDisplayMode& mode) {
    TDisplay* display = TDisplay::GetInstance();
    if (!display || !display->SetDisplayMode(mode)) return false;
    ReportDisplayChange(display->GetDisplayMode());
    return true;
}

void TPlatform::SetFullscreen(bool on) {
    // Starts from the present mode so that its other fields stay. Without a display this is an
    // empty mode, which SetDisplay turns down.
    TDisplayMode mode = GetDisplay();
    mode.fullScreen = on;
    SetDisplay(mode);
}

void TPlatform::SetLetterbox(bool on) {
    TDisplayMode mode = GetDisplay();
    mode.letterbox = on;
    SetDisplay(mode);
}

void TPlatform::ReportDisplayChange(const TDisplayMode& mode) {
    TWindowManager* windows = TWindowManager::GetInstance();
    // The next line needs a screen, so an empty one is made if none is set yet.
    if (!windows->GetScreen()) windows->SetScreen(new TScreen);
    windows->GetScreen()->SetWindowSize(mode.deviceWidth, mode.deviceHeight);
    TRenderer* renderer = TRenderer::GetInstance();
    renderer->SetViewport({0, 0, mode.deviceWidth, mode.deviceHeight});
    // One clipping rectangle goes for the one that comes, so repeated changes of mode don't pile
    // them up.
    renderer->PopClippingRectangle();
    renderer->PushClippingRectangle(TRect{0, 0, mode.deviceWidth, mode.deviceHeight});
    renderer->SetOption("initcache", "1");
    // The options take the mode's own size, the viewport above the device's: with 800 by 600 on a
    // device of 1600 by 1200, they get 800 and 600.
    renderer->SetOption("width", str::getFormatted("%d", mode.width));
    renderer->SetOption("height", str::getFormatted("%d", mode.height));
}

} // namespace OV51
