/*
 * Holds the display mode that the game asked for and fits its picture into the window. A new mode
 * first gets its device size, from which the picture's area in the drawable is worked out; Redraw
 * works it out again for each frame, since the window may have changed. Positions in the window
 * are converted back through the same area. The file also counts the users of the GL context on
 * each thread.
 */
#include "engine/render/display.h"

#include "engine/files/asset_manager.h"

#include <algorithm>
#include <tuple>
#include <utility>

namespace OV51 {

namespace {

thread_local int sContextCount = 0;

// Leaves out the device size, which is derived from the rest. With it, a repeated request would
// differ from the stored mode and be applied again.
auto Request(const THandheldDisplayMode& m) {
    const TPlatform::TDisplayMode& d = m.display;
    return std::tuple(d.width, d.height, d.further, d.fullScreen, d.letterbox, m.scaling, m.orientation);
}

} // namespace

bool THandheldDisplayMode::operator==(const THandheldDisplayMode& other) const {
    return Request(*this) == Request(other);
}

TDisplay::~TDisplay() {
    sContextCount = 0;
}

// Calls may nest, and each needs its ReleaseCurrentGLContext. A context that is already current is
// left in place.
void TDisplay::MakeGLContextCurrent() {
    ++sContextCount;
    if (m_this && m_this->GetCurrentContext() == kNoContext) m_this->SetCurrentContext(true);
}

void TDisplay::ReleaseCurrentGLContext() {
    sContextCount = std::max(sContextCount - 1, 0);
    // Only the last release lets the context go, and only if it is the display's own.
    if (!sContextCount && m_this && m_this->GetCurrentContext() == kOwnContext)
        m_this->SetCurrentContext(false);
}

bool TDisplay::SetHandheldDisplayMode(const THandheldDisplayMode& mode) {
    if (mode.display.width <= 0 || mode.display.height <= 0) return false;
    if (mode == mMode) return true;
    mMode = mode;
    TPoint size{mode.display.width, mode.display.height};
    if (mode.scaling == THandheldDisplayMode::kScreenSize)
        size = GetDeviceDimensions(mode.orientation == THandheldDisplayMode::kLandscape);
    // ApplyMode and UpdatePictureArea come after this, as the picture's area depends on the device
    // size.
    mMode.display.deviceWidth = size.x;
    mMode.display.deviceHeight = size.y;
    ApplyMode();
    UpdatePictureArea();
    return true;
}

bool TDisplay::SetDisplayMode(const TPlatform::TDisplayMode& mode) {
    THandheldDisplayMode handheld = mMode;
    handheld.display = mode;
    return SetHandheldDisplayMode(handheld);
}

float TDisplay::GetDeviceScale() const {
    return mMode.scaling == THandheldDisplayMode::kDoubled ? 2.0f : 1.0f;
}

int TDisplay::GetDeviceResolutionType() const {
    if (mMode.scaling == THandheldDisplayMode::kDoubled) return 3;
    return TPlatform::IsEnabled(TPlatform::kAllowRetinaAndNonRetina) ? 1 : 0;
}

// Sorts the sides first, so the result does not depend on how the screen is turned. When doubled,
// a 320 x 480 screen gives 960 x 640 for landscape.
TPoint TDisplay::GetDeviceDimensions(bool landscape) const {
    const TPoint screen = GetScreenSize();
    const int    longer = int(float(std::max(screen.x, screen.y)) * GetDeviceScale());
    const int    shorter = int(float(std::min(screen.x, screen.y)) * GetDeviceScale());
    return landscape ? TPoint{longer, shorter} : TPoint{shorter, longer};
}

void TDisplay::Redraw() {
    const TGLContextScope context;
    UpdatePictureArea();
    TAssetManager* assets = TAssetManager::GetInstance();
    const bool     fine = ShowsFinePictures();
    // The exchange stores the new state while comparing with the old, so assets are reloaded once
    // for each change and not at every frame.
    if (std::exchange(mFine, fine) != fine && assets) { // another window, other pictures
        assets->PurgeAssets();
        assets->RestoreAssets();
    }
    if (mDrawFrame) mDrawFrame();
    Present();
}

void TDisplay::UpdatePictureArea() {
    mDrawableSize = GetDrawableSize();
    const TPlatform::TDisplayMode& mode = mMode.display;
    const TPoint                   all = mDrawableSize;
    if (mode.deviceWidth <= 0 || mode.deviceHeight <= 0 ||
        mMode.scaling == THandheldDisplayMode::kStretched) {
        mPictureArea = {0, 0, all.x, all.y};
        return;
    }
    // The smaller ratio keeps the whole picture visible. A device size of 800 x 600 in 1920 x 1080
    // is scaled by 1.8 to 1440 x 1080, with 240 pixels free on either side.
    const double scale = std::min(double(all.x) / mode.deviceWidth, double(all.y) / mode.deviceHeight);
    const int    width = int(mode.deviceWidth * scale + 0.5), height = int(mode.deviceHeight * scale + 0.5);
    const int    left = (all.x - width) / 2, bottom = (all.y - height) / 2;
    mPictureArea = {left, bottom, left + width, bottom + height};
}

float TDisplay::GetPictureScale() const {
    return std::max(1.0f, float(mPictureArea.Width()) / float(std::max(mMode.display.deviceWidth, 1)));
}

// Takes fractions of the window, measured from its top left. In the example of 1920 x 1080, x =
// 0.5 is pixel 960, which is 720 into the picture and 400 on the device; a game 640 wide then gets
// 400 - 80 = 320.
TPoint TDisplay::WindowToGame(float x, float y) const {
    const TPlatform::TDisplayMode& mode = mMode.display;
    const TRect&                   area = mPictureArea;
    if (area.IsEmpty()) return {};
    // The picture is centred, so its distance from the top is that from the bottom.
    const float deviceX =
        (x * float(mDrawableSize.x) - float(area.left)) * float(mode.deviceWidth) / float(area.Width());
    const float deviceY = (y * float(mDrawableSize.y) - float(mDrawableSize.y - area.bottom)) *
                          float(mode.deviceHeight) / float(area.Height());
    // Rounds down and not towards zero, so that a point just left of the picture becomes -1 and
    // not 0.
    return {int(std::floor(deviceX)) - (mode.deviceWidth - mode.width) / 2,
            int(std::floor(deviceY)) - (mode.deviceHeight - mode.height) / 2};
}

// Removes no event here; it only notes the time of the call.
void TDisplay::ClearAllInputEvents() {
    mInputClearedTime = TPlatform::GetTime();
}

} // namespace OV51
