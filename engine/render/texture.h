#pragma once

#include "engine/core/color.h"
#include "engine/core/rect.h"
#include "engine/core/vector.h"
#include "engine/files/asset.h"

#include <map>

namespace OV51 {

struct TDrawSpec;

// Every image that the engine draws: a picture file, a blank surface, a region of either, an animation's
// current frame, or a picture cut into tiles. Main thread only, save that another one may lock a loaded texture while GL's
// context is current there.
//
//   auto button = TTexture::Get("ui/button");                     no extension needed; loaded on first use
//   button->DrawSprite(x, y);                                     centred, between Begin2d and End2d
//   auto canvas = TTexture::Create(256, 256, true, TTexture::kPlain, "");
//
// Options follow a question mark, divided by commas: "ui/button?alpha,565".
//   slow, simple     pixels in memory only: can be locked and copied, never drawn
//   alpha, noalpha   rather than what the file says       mask=FILE     alpha from another picture's red
//   565 5551 4444 8888   pixel format on the GPU          webp16bit     a WebP picture in 16 bits
//   stretch          until its sides are powers of two: a model's picture, which must repeat without gaps
//   noqueue          not shared with others of its name   norotate, mipmap   kept for those who ask
// The file assets/textureflags.xml gives options to names for good. It names a picture as it is asked for: those of the
// screens' scripts with their extension, all others without.
//   <flags><any name="ui/button" flags="565"/> <any name="ui/board.png" flags="noalpha"/></flags>
class TTexture : public TAsset {
    OV_CLASS(TTexture, TAsset)
public:
    enum ETextureTypes {
        kPlain = 0,
        kRenderTarget = 1, // for TRenderer::BeginRenderTarget
        kTransient = 2,
        kSlow = 3,        // in memory only
        kNotRestored = 4, // its owner fills it again after the GPU lost it
        kTransientNotRestored = 5,
    };
    enum ELockModes {
        kReadWrite = 0,
        kReadOnly = 1,  // changes are dropped
        kWriteOnly = 2, // what the buffer holds at first has no meaning
    };

    // Null when there is no such picture
    static std::shared_ptr<TTexture> Get(const str& name);
    static std::shared_ptr<TTexture> GetMerged(const str& image, const str& mask); // alpha from a mask's red
    // A cleared surface; one without a name is shared with nobody.
    static std::shared_ptr<TTexture> Create(unsigned width, unsigned height, bool hasAlpha,
                                            ETextureTypes type, const str& name);

    // Drawing, in 2D mode only. A slow texture draws nothing: CopyPixels shows it.
    virtual void DrawSprite(float x, float y, float alpha = 1, float scale = 1, float angle = 0,
                            unsigned flags = 0);
    virtual void DrawSprite(const TDrawSpec& spec) = 0;

    // Copies a rectangle (null: all) to (x, y) of another texture or, without one, of the screen.
    virtual void CopyPixels(int x, int y, const TRect* source, std::shared_ptr<TTexture> destination) = 0;

    // The pixels, top row first; pitch is the length of a row in pixels. No frame is drawn until Unlock.
    // A slow texture gives its own memory (TColor32). One on the GPU gives a buffer in GL's byte order: red,
    // green, blue, alpha.
    virtual bool Lock(TColor32** pixels, unsigned* pitch, ELockModes mode) = 0;
    virtual void Unlock() = 0;
    virtual bool IsLocked() { return false; }

    virtual int  GetWidth() = 0;
    virtual int  GetHeight() = 0;
    virtual str  GetName() = 0;
    virtual bool IsSlow() = 0;
    virtual bool IsRenderTarget() = 0;
    virtual bool HasAlpha() = 0;
    virtual void Clear() = 0;                                  // to transparent black
    virtual bool Save(const str& fileName, float quality) = 0; // ".jpg" or ".png"; quality 0 to 1 for a JPEG

    // The quad that a draw specification gives: four corners from the top left clockwise, and, unless null, the
    // texture coordinates of the first and third.
    virtual void GetRenderVerts(const TDrawSpec& spec, TVec2* corners, TVec2* uv);

    virtual bool IsRotated() { return false; } // stored turned by a quarter in its backing texture
    virtual bool IsNoRotate() { return false; }
    virtual bool IsProxyTexture() { return false; }
    virtual bool IsSurfaceTexture() { return false; }

    // Where the image lies on the GPU's surface: offset u, v, then scale u, v. False: all of it.
    virtual bool GetUV(float* uv, bool* rotated) = 0;

    static int  GetMaxTextureSize(); // the longest side that the GPU takes
    static void SetLegacyFlip() { mLegacyFlip = true; }
    static void ReadTextureFlagsFile(); // once, at start-up

protected:
    // The name with the options that the flags file keeps for the key
    static str                     AddFlagsFromFile(const str& name, const str& key);
    static std::shared_ptr<TAsset> InternalGet(const str& name); // from the cache only

    // Draws a quad with its draw specification's colours and blend mode; corners and uv as GetRenderVerts gives them.
    static void DrawQuad(const std::shared_ptr<TTexture>& texture, const TDrawSpec& spec,
                         const TVec2* corners, const TVec2* uv);

private:
    static std::map<str, str> msTextureFlags;
    static bool               mLegacyFlip;
    static int                mMaxTextureSize;
};

// Stands for a texture that nobody has set yet; it belongs to every class and draws nothing.
std::shared_ptr<TTexture> GetInvalidTexture();

void RegisterTextureAssets(); // the picture files' kinds and tile atlases, with the asset manager

} // namespace OV51
