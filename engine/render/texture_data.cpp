/*
 * Turns a name with options into a filled surface. LoadFile sets flags from the options, finds the
 * picture and its mask, and chooses a loader by extension. PVR and WebP files go to loaders of
 * their own; the others are decoded into a TPicture, the @2x version first where allowed, then
 * checked for size, stretched if asked and copied to the surface. The flags outlive the load, and
 * later steps and TSurfaceTexture go by them.
 */
#include "engine/render/texture_data.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/render/display.h"
#include "engine/render/images/image_files.h"
#include "engine/render/surface_texture.h"

#include <bit>

namespace OV51 {

namespace {

// What follows the question mark of a name. The mask's file name is no option, whatever words it has in it.
class TLoadOptions {
public:
    explicit TLoadOptions(const str& name)
        : mask(TAsset::FlagValue(TAsset::Flags(name), "mask="))
        , mText(TAsset::Flags(name).replace("mask=" + mask, "")) {}
    // Finds parts of words too: "alpha" is found in "noalpha", which LoadFile has to allow for.
    bool Has(const char* option) const { return mText.find(option) >= 0; }

    // Must be declared before mText, whose initialiser uses it. For "a.jpg?mask=alpha.png,565" the
    // text left is "?,565", so the mask's name does not pass for the alpha option.
    str mask;

private:
    str mText;
};

bool HasExtension(const str& file, const char* extension) {
    return file.substr(-4) == extension;
}

} // namespace

str TTextureData::RawTextureHandle(const TTexture* texture) {
    // InternalNew and the destructor of TSurfaceTexture must get the same key, so it depends on
    // the address alone.
    return str::getFormatted("%x:tex:r", reinterpret_cast<uintptr_t>(texture));
}

TPoint TTextureData::GetSize() const {
    // Halves round away from zero: 101 pixels at density 2 are 51 units.
    return {int32_t(std::lround(float(mWidth) / mDensity)), int32_t(std::lround(float(mHeight) / mDensity))};
}

bool TTextureData::AdmitSize(unsigned width, unsigned height) {
    const unsigned largest = unsigned(TTexture::GetMaxTextureSize());
    if (Has(kSlow) || (width <= largest && height <= largest)) return true;
    // Too large for the GPU: with autoslow the picture stays in memory, without it the load fails.
    Set(kSlow, TPlatform::IsEnabled("autoslow"));
    return Has(kSlow);
}

void TTextureData::StretchIfAsked(TPicture* picture) const {
    // A picture of 100 x 60 becomes 128 x 64; sides that are powers of two already stay as they
    // are.
    const unsigned width = std::bit_ceil(picture->width), height = std::bit_ceil(picture->height);
    if (Has(kStretch) && !Has(kSlow) && (width != picture->width || height != picture->height))
        picture->Stretch(width, height);
}

bool TTextureData::LoadFile(const str& name, const str& maskName) {
    const TLoadOptions options(name);
    if (options.Has("slow") || options.Has("simple")) Set(kSlow);
    if (options.Has("norotate")) Set(kNoRotate);
    if (options.Has("mipmap")) Set(kMipmap);
    if (options.Has("stretch")) Set(kStretch);
    const bool opaque = options.Has("noalpha");
    if (opaque) Set(kAlpha | kAutoAlpha, false);
    // A mask among the options turns alpha on even beside noalpha. Clearing kAutoAlpha keeps
    // LoadPicture from overruling the choice.
    if ((!opaque && options.Has("alpha")) || !options.mask.empty()) {
        Set(kAlpha);
        Set(kAutoAlpha, false);
    }

    const str file = TSurfaceTexture::Find(TAsset::BaseName(name));
    if (file.empty()) return false;
    // A mask in the options wins over the one from GetMerged. If its file is missing, the load
    // fails.
    str mask = options.mask.empty() ? maskName : options.mask;
    if (!mask.empty()) {
        mask = TSurfaceTexture::Find(mask);
        if (mask.empty()) return false;
    }
    mName = name;
    mMaskName = mask;
    // These kinds return here and do not reach the .mask and @2x steps below.
    if (HasExtension(file, ".pvz") || HasExtension(file, ".pvr")) return PvrLoadImage(file, mask);
    if (HasExtension(file, ".wbp")) return WebpLoadImage(file, options.Has("webp16bit"));

    // A photograph can have its alpha beside it. That mask is found again at each load, so nobody remembers it.
    bool paletteMask = false;
    // For "ui/face.jpg" this looks for "ui/face.mask.png", then "ui/face.mask.pal".
    if (mask.empty() && HasExtension(file, ".jpg")) {
        const str base = file.substr(0, file.length_u() - 4);
        if (TFile::Exists(base + ".mask.png")) {
            mask = base + ".mask.png";
        } else if (TFile::Exists(base + ".mask.pal")) {
            mask = base + ".mask.pal";
            paletteMask = true;
        }
        if (!mask.empty() && !opaque) Set(kAlpha);
    }

    // A screen loads hundreds: to get new memory for each would take a third of the time.
    static thread_local TPicture picture;
    // An @2x picture has no mask merged into it, so one is tried only when there is none. If it
    // fails, the ordinary file is decoded into the same buffer.
    mDensity = mask.empty() && LoadFinePicture(file, &picture) ? 2 : 1;
    if (mDensity == 1 &&
        (!LoadPicture(file, mask, paletteMask, &picture) || !AdmitSize(picture.width, picture.height)))
        return false;
    StretchIfAsked(&picture);
    const bool filled = CreateTexture(picture.width, picture.height, false) &&
                        FillSurface(picture.width, picture.height, picture.pixels.data());
    constexpr size_t kKept = 4 << 20; // pixels; the few larger ones would take it up for nothing
    // 4 << 20 is 2048 x 2048, and a picture of just that size is still kept.
    if (picture.pixels.size() > kKept) picture.Free();
    return filled;
}

// "NAME@2x.png" beside "NAME.png" has two pixels for each of its, both ways. That is for large windows.
bool TTextureData::LoadFinePicture(const str& file, TPicture* picture) {
    const TDisplay* display = TDisplay::GetInstance();
    // Slow and coarse textures need one pixel per unit, and a stretched one gets sides of its own.
    if (!display || !display->ShowsFinePictures() || Has(kSlow | kStretch | kCoarse)) return false;
    const int dot = file.find('.', str::kReverse);
    const str fine = file.substr(0, dot) + "@2x" + file.substr(dot);
    // A fine picture too large for the GPU is passed over for the ordinary one and not made slow.
    return TFile::Exists(fine) && LoadPicture(fine, str(), false, picture) &&
           int(std::max(picture->width, picture->height)) <= TTexture::GetMaxTextureSize();
}

bool TTextureData::LoadPicture(const str& file, const str& mask, bool paletteMask, TPicture* picture) {
    if (HasExtension(file, ".jpg")) {
        if (!EzJpegLoadImage(file, picture)) return false;
    } else {
        const bool jp2 = HasExtension(file, ".jp2");
        if (jp2 ? !EzJp2LoadImage(file, picture) : !EzPngLoadImage(file, picture)) return false;
        if (jp2) Set(kNoRestore);
        if (Has(kAutoAlpha)) Set(kAlpha, picture->hasAlpha);
    }
    if (mask.empty()) return true;

    if (paletteMask) {
        if (EzPalMergeImage(mask, picture)) return true;
        qkWriteDbg(str::getFormatted("ERROR: Failed to merge %s mask file into %s texture.", mask, file));
        return false;
    }
    TPicture alpha;
    if (HasExtension(mask, ".png") && !EzPngLoadImage(mask, &alpha)) return false;
    if (HasExtension(mask, ".jpg") && !EzJpegLoadImage(mask, &alpha)) return false;
    // A mask of another size is only logged and the load succeeds, whereas a palette mask that
    // fails to merge fails the load.
    if (!picture->TakeAlphaFrom(alpha))
        qkWriteDbg(str::getFormatted(
            "ERROR: Attempting to merge two textures that don't have identical dimensions! [%s][%s]", mName,
            mask));
    return true;
}

} // namespace OV51
