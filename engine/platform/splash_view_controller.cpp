/*
 * Reads one picture when constructed and, at each Draw, uploads it into a texture of its own and
 * paints it over a cleared black display.
 */
#include "engine/platform/splash_view_controller.h"

#include "engine/core/system.h"
#include "engine/platform/bundle.h"
#include "engine/render/display.h"
#include "engine/render/gles/gl_draw.h"
#include "engine/render/gles/gl_state_cache.h"
#include "engine/render/gles/gles_texture_data.h"
#include "engine/render/images/image_files.h"

namespace OV51 {

// The inner lookup is the default of the outer one: the iPad key wins, then the general key, then
// Default.png.
static str GetSplashFromPlist() {
    return TBundle::GetInfo("UILaunchImageFile~ipad", TBundle::GetInfo("UILaunchImageFile", "Default.png"));
}

SplashViewController::SplashViewController() {
    if (!EzPngLoadImage("::" + GetSplashFromPlist(), &mPicture))
        qkWriteDbg("### ERROR ### Default.png (or Default@2x.png) is missing and is expected.");
}

void SplashViewController::Draw() const {
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);

    // Drawn twice at most, so the texture need not outlive the call.
    TGLESTextureData texture;
    // The display is already cleared at this point, so a return for want of a picture, an area or
    // a texture leaves a black frame.
    const TRect      window = TDisplay::GetInstance()->GetPictureArea();
    if (mPicture.pixels.empty() || window.IsEmpty() ||
        !texture.CreateTexture(mPicture.width, mPicture.height, false) || texture.IsSlow())
        return;
    texture.FillSurface(mPicture.width, mPicture.height, mPicture.pixels.data());

    // It covers all of the window and keeps its proportions; what is too much is cut off on both sides.
    const float  width = float(mPicture.width), height = float(mPicture.height);
    // The larger ratio is the one that leaves no gap. A picture of 1024 by 768 in a window of 1920
    // by 1080 has 1.875 and 1.406; at 1.875 the window takes 576 of its rows, so x is 0 and y is
    // (768 - 576) / 2 = 96.
    const float  scale = std::max(float(window.Width()) / width, float(window.Height()) / height);
    const float  x = (width - float(window.Width()) / scale) / 2;
    const float  y = (height - float(window.Height()) / scale) / 2;
    const TPoint surface = texture.InternalSize();

    TGlStateCache* cache = TGlStateCache::Current();
    cache->mWanted.texture = &texture;
    cache->PushOrtho(0, 1, 1, 0, -1, 1);
    cache->mViewports.push_back(window);
    // Texture coordinates are fractions of the surface, which may be larger than the picture,
    // hence the division by its size.
    GL::DrawTexturedRect(0, 0, 1, 1, x / float(surface.x), y / float(surface.y),
                         (width - x) / float(surface.x), (height - y) / float(surface.y));
    cache->mViewports.pop_back();
    cache->mProjections.pop_back();
}

} // namespace OV51
