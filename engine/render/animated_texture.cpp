/*
 * Reads an animation file and offers its frames as one texture with a current frame. Get finds the
 * file and shares the texture through the asset manager; Process then parses it, loads the sheet
 * and makes a texture for each frame. Frames are either cut from one sheet or, when the first
 * names a known tile, tiles with no sheet at all. Queries load on demand, drawing goes to the
 * current frame's texture, and pixel access goes to the sheet if there is one.
 */
#include "engine/render/animated_texture.h"

#include "engine/core/platform.h"
#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/render/draw_spec.h"
#include "engine/render/key_framed_animation.h"
#include "engine/render/proxy_texture.h"
#include "engine/render/surface_texture.h"
#include "engine/render/tile_atlas.h"
#include "engine/render/tile_texture.h"

#include <algorithm>

namespace OV51 {

OV_NOT_CREATABLE(TAnimatedTexture)

namespace {

bool ReadsOldFiles() {
    // Asked once; a later change of the setting has no effect.
    static const bool on = TPlatform::IsEnabled("animreadoldscript");
    return on;
}

str FolderOf(const str& fileName) {
    // "people/cook" gives "people/"; a name without a slash of either kind gives an empty folder.
    const int slash = std::max(fileName.find('/', str::kReverse), fileName.find('\\', str::kReverse));
    return slash < 0 ? str() : fileName.substr(0, slash + 1);
}

} // namespace

str TAnimatedTexture::Find(const str& name) {
    // The options are set aside for the search and put back on the result: "People/Cook?norotate"
    // looks for people/cook.xml, then people/cook.ani, and returns the one that exists with
    // "?norotate" behind it. Empty means that neither does.
    const str options = Flags(name);
    str       file = TAsset::BaseName(name).downcase();
    if (ReadsOldFiles() && file.substr(-4) == ".anm" && TFile::Exists(file)) return file + options;
    if (file.substr(-4) != ".xml" && file.substr(-4) != ".ani") file += ".xml";
    if (TFile::Exists(file)) return file + options;
    file.replace(".xml", ".ani");
    return TFile::Exists(file) ? file + options : str();
}

std::shared_ptr<TAnimatedTexture> TAnimatedTexture::Get(const str& name, bool loadNow) {
    // The found name is the key, so "cook" and "cook.xml" share a texture, while other options
    // make another one.
    const str file = Find(name);
    if (file.empty()) return nullptr;
    auto texture = OV51::GetCast<TAnimatedTexture>(InternalGet(file));
    if (!texture) {
        const str options = Flags(file);
        const str mask = FlagValue(options, "mask=");
        if (!mask.empty() && TSurfaceTexture::Find(mask).empty()) return nullptr;
        texture = std::make_shared<TAnimatedTexture>(file);
        // Without a manager the texture works but is not shared.
        if (TAssetManager* assets = TAssetManager::GetInstance()) assets->AddAsset(file, texture, true);
    }
    // A load that fails here still returns the texture; null stands for a missing file or mask.
    if (loadNow) texture->LoadOnDemand();
    return texture;
}

TAnimatedTexture::TAnimatedTexture(const str& name)
    : mName(name)
    , mNoRotate(Flags(name).find("norotate") >= 0)
    , mUseFrameName(Flags(name).find("useframename") >= 0) {}

TAnimatedTexture::~TAnimatedTexture() = default;

// Loading

bool TAnimatedTexture::Process() {
    // A second load starts afresh; MakeFrameTextures goes by the length of this list and would
    // keep the old entries.
    mFrameTextures.clear();
    mSheet = nullptr;
    // Parsing comes first, as it supplies the frames and the image's name.
    if (!ParseAnimation() || !LoadTextures()) return false;
    // With "proxyload" they wait for their first use.
    if (Flags(mName).find("proxyload") < 0) MakeFrameTextures();
    return true;
}

bool TAnimatedTexture::ParseAnimation() {
    const str base = BaseName(mName);
    for (const char* extension : {"", ".ani", ".xml", ".anm"}) {
        if (str(extension) == ".anm" && !ReadsOldFiles()) break;
        if (!TFile::Exists(base + extension)) continue;
        // The first file that exists decides: if it cannot be read, the other extensions are not
        // tried.
        if (!mFile.Read(base + extension)) return false;
        // Needs a shared pointer that already owns this object, so loading cannot run from the
        // constructor.
        const auto self = std::static_pointer_cast<TAnimatedTexture>(shared_from_this());
        for (const auto& [name, timeline] : mFile.timelines) timeline->SetTexture(self);
        return true;
    }
    return false;
}

bool TAnimatedTexture::LoadTextures() {
    if (mFile.frames.empty()) return false;
    // The first frame speaks for the rest. mSheet stays null, which later tells MakeFrameTextures
    // to look for tiles.
    if (TTileTextureDescriptor::Get(mFile.frames[0].name)) return true;

    // The sheet takes this texture's options, behind those that its name may have in the file.
    str options = Flags(mFile.imageName) + Flags(mName);
    // A name has one question mark, and it is written below. "?a" from the file and "?norotate"
    // from this texture become ",a,norotate" and end up as "?noqueue,a,norotate".
    options.replace("?", ",", str::kAll);
    const str folder = FolderOf(BaseName(mName));
    str       image = BaseName(mFile.imageName);
    // A file that names no image can get one through the option.
    if (image.empty()) image = FlagValue(Flags(mName), "image=");

    std::shared_ptr<TSurfaceTexture> sheet;
    // The animation's own folder goes first, then the name as it stands.
    for (const str& place : {folder, str()}) {
        sheet = mFile.maskName.empty()
                    ? TSurfaceTexture::Get(place + image + "?noqueue" + options, false)
                    : TSurfaceTexture::GetMerged(place + image + "?alpha,noqueue" + options,
                                                 place + mFile.maskName, false);
        if (sheet) break;
    }
    // The sheet was requested without loading it, so one that is not loaded yet is processed here,
    // before frames refer to it.
    if (!sheet || (sheet->GetLoadState() != kLoaded && !sheet->Process())) return false;
    sheet->NoLoad();
    mSheet = sheet;
    return true;
}

void TAnimatedTexture::MakeFrameTextures() {
    if (mFrameTextures.size() == mFile.frames.size()) return; // each draw asks
    const str base = BaseName(mName), folder = FolderOf(base);
    for (size_t i = mFrameTextures.size(); i < mFile.frames.size(); ++i) {
        const TAnimationFrame& frame = mFile.frames[i];
        if (!mSheet) {
            const auto tile = TTileTextureDescriptor::Get(frame.name);
            // A missing tile still gets its null entry, because the list is indexed by frame
            // number.
            mFrameTextures.push_back(tile ? tile->GetOrCreateTileTexture() : nullptr);
            continue;
        }
        // Frame 3 of people/cook is named people/cook[3]. With "useframename", a frame called
        // walk:left.png becomes people/walk/left instead.
        str name = str::getFormatted("%s[%d]", base, int(i));
        if (mUseFrameName) {
            name = frame.name;
            name.replace(":", "/", str::kAll);
            const int dot = name.find('.');
            name = folder + (dot < 0 ? name : name.substr(0, dot));
        }
        mFrameTextures.push_back(TProxyTexture::Create(name, frame.rect, mSheet, false));
    }
}

// Frames

const TAnimationFrame* TAnimatedTexture::GetFrame(int frame) {
    LoadOnDemand();
    // The pointer leads into the parsed file's list and must not be kept across a reload.
    return frame >= 0 && frame < int(mFile.frames.size()) ? &mFile.frames[size_t(frame)] : nullptr;
}

int TAnimatedTexture::GetNumFrames() {
    LoadOnDemand();
    return int(mFile.frames.size());
}

void TAnimatedTexture::SetCurrentFrame(int frame) {
    // An index out of range leaves the current frame as it was; -1 selects none.
    if (frame == -1 || GetFrame(frame)) mCurrentFrame = frame;
}

std::shared_ptr<TTexture> TAnimatedTexture::GetCurrentFrameTexture() {
    // Both checks are needed: frames may have been parsed although their sheet failed to load.
    if (!GetFrame(mCurrentFrame) || GetLoadState() != kLoaded) return nullptr;
    // With "proxyload" this is where the textures come into being.
    MakeFrameTextures();
    return mFrameTextures[size_t(mCurrentFrame)];
}

TPoint TAnimatedTexture::GetRegistrationPoint(int frame) {
    const TAnimationFrame* f = GetFrame(frame);
    return f ? f->registration : TPoint();
}

TRect TAnimatedTexture::GetFrameRect(int frame) {
    const TAnimationFrame* f = GetFrame(frame);
    return f ? f->rect : TRect();
}

bool TAnimatedTexture::GetAnchorPoint(int frame, const str& name, int* x, int* y) {
    const TAnimationFrame* f = GetFrame(frame);
    if (!f) return false;
    for (const TAnimationFrame::TAnchor& anchor : f->anchors) {
        // The first anchor of that name counts. If there is none, x and y keep what they held;
        // either may be null.
        if (!(anchor.name == name)) continue;
        if (x) *x = anchor.x;
        if (y) *y = anchor.y;
        return true;
    }
    return false;
}

std::shared_ptr<T2dAnimation> TAnimatedTexture::Get2dAnimation(const str& timeline) {
    LoadOnDemand();
    const auto found = mFile.timelines.find(timeline);
    return found == mFile.timelines.end() ? nullptr : found->second;
}

// Drawing

TDrawSpec TAnimatedTexture::OnFrame(const TAnimationFrame& frame, const TDrawSpec& spec) const {
    TDrawSpec own = spec;
    // A registration point that the caller has set wins over the frame's.
    if (!(spec.flags & TDrawSpec::kUseRegistrationPoint)) {
        own.flags |= TDrawSpec::kUseRegistrationPoint;
        own.registrationPoint = {float(frame.registration.x), float(frame.registration.y)};
    }
    // The frame's transform stands in front of the caller's matrix, and alphas multiply: 0.5 on
    // both sides gives 0.25.
    if (frame.transform) own.matrix = *frame.transform * spec.matrix;
    own.alpha = spec.alpha * frame.alpha;
    return own;
}

void TAnimatedTexture::DrawSprite(const TDrawSpec& spec) {
    const TAnimationFrame* frame = GetFrame(mCurrentFrame);
    if (!frame) return;
    if (const auto texture = GetCurrentFrameTexture()) texture->DrawSprite(OnFrame(*frame, spec));
}

void TAnimatedTexture::GetRenderVerts(const TDrawSpec& spec, TVec2* corners, TVec2* uv) {
    const TAnimationFrame* frame = GetFrame(mCurrentFrame);
    // Without a frame the corners follow from the caller's values alone.
    TTexture::GetRenderVerts(frame ? OnFrame(*frame, spec) : spec, corners, uv);
}

int TAnimatedTexture::GetWidth() {
    const TAnimationFrame* frame = GetFrame(mCurrentFrame);
    return frame ? frame->rect.Width() : 0;
}

int TAnimatedTexture::GetHeight() {
    const TAnimationFrame* frame = GetFrame(mCurrentFrame);
    return frame ? frame->rect.Height() : 0;
}

bool TAnimatedTexture::IsRotated() {
    const auto texture = GetCurrentFrameTexture();
    return texture && texture->IsRotated();
}

// Pixels are the sheet's, or without one the current tile's

TTexture* TAnimatedTexture::GetPixelTexture() {
    LoadOnDemand();
    // The bare pointer outlasts the temporary one, since mSheet or the list of frame textures
    // still owns the texture.
    return mSheet ? mSheet.get() : GetCurrentFrameTexture().get();
}

bool TAnimatedTexture::Lock(TColor32** pixels, unsigned* pitch, ELockModes mode) {
    TTexture* texture = GetPixelTexture();
    if (!texture || !texture->Lock(pixels, pitch, mode)) return false;
    // Remembered because tiles differ by frame: Unlock must reach the locked one even if another
    // frame has been selected since.
    mLocked = std::static_pointer_cast<TTexture>(texture->shared_from_this());
    return true;
}

void TAnimatedTexture::Unlock() {
    // Emptied first, so a second Unlock does nothing.
    if (const auto texture = std::exchange(mLocked, nullptr)) texture->Unlock();
}

void TAnimatedTexture::CopyPixels(int x, int y, const TRect* source, std::shared_ptr<TTexture> destination) {
    // Copies from the current frame, whereas Lock, Clear and Save work on the whole sheet when
    // there is one.
    if (const auto texture = GetCurrentFrameTexture())
        texture->CopyPixels(x, y, source, std::move(destination));
}

void TAnimatedTexture::Clear() {
    if (TTexture* texture = GetPixelTexture()) texture->Clear();
}

bool TAnimatedTexture::Save(const str& fileName, float quality) {
    TTexture* texture = GetPixelTexture();
    return texture && texture->Save(fileName, quality);
}

bool TAnimatedTexture::IsSlow() {
    return mSheet && mSheet->IsSlow();
}

bool TAnimatedTexture::IsRenderTarget() {
    return mSheet && mSheet->IsRenderTarget();
}

bool TAnimatedTexture::HasAlpha() {
    // Tiles are taken to have alpha without being asked, as long as there are frames.
    return mSheet ? mSheet->HasAlpha() : !mFile.frames.empty();
}

void TAnimatedTexture::Release() {
    // Tiles are not passed the call; only a sheet is released and restored from here.
    if (mSheet) mSheet->Release();
}

void TAnimatedTexture::Restore() {
    if (mSheet) mSheet->Restore();
}

void RegisterAnimationAssets() {
    // The wrapper is needed because Get has a second parameter, whose default a plain function
    // pointer would not supply.
    for (const char* extension : {"xml", "ani", "anm"})
        TAssetManager::RegisterFactory(extension,
                                       [](const str& name) { return TAnimatedTexture::Get(name); });
}

} // namespace OV51
