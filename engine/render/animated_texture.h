#pragma once

#include "engine/render/animation_file.h"
#include "engine/render/texture.h"

#include <vector>

namespace OV51 {

class T2dAnimation;

// A texture made of frames, which are cut from one sheet or are tiles of an atlas, with the timelines that play
// over them. Read from an animation file (.xml, .ani) on first use and shared by its name, current frame
// included: select a frame before every use, as TAnimatedSprite does.
//
// Options: norotate, keepsurface, useframename, proxyload, image=FILE, mask=FILE, and those of the sheet.
class TAnimatedTexture : public TTexture {
    OV_CLASS(TAnimatedTexture, TTexture)
public:
    static std::shared_ptr<TAnimatedTexture> Get(const str& name, bool loadNow = false); // null: no such file
    static str Find(const str& name); // the file behind a name, its options kept

    explicit TAnimatedTexture(const str& name);
    ~TAnimatedTexture() override;

    // Frames, from 0; -1 is none. A frame out of range has no size and its registration point at (0, 0).
    int                       GetNumFrames();
    void                      SetCurrentFrame(int frame);
    int                       GetCurrentFrame() const { return mCurrentFrame; }
    std::shared_ptr<TTexture> GetCurrentFrameTexture();
    TPoint                    GetRegistrationPoint(int frame);
    TRect                     GetFrameRect(int frame);               // in the sheet
    bool GetAnchorPoint(int frame, const str& name, int* x, int* y); // either may be null

    std::shared_ptr<T2dAnimation> Get2dAnimation(const str& timeline);

    bool Process() override;
    void Release() override;
    void Restore() override;
    using TTexture::DrawSprite;
    void DrawSprite(const TDrawSpec& spec) override;
    void GetRenderVerts(const TDrawSpec& spec, TVec2* corners,
                        TVec2* uv) override; // as DrawSprite places them
    void CopyPixels(int x, int y, const TRect* source, std::shared_ptr<TTexture> destination) override;
    bool Lock(TColor32** pixels, unsigned* pitch, ELockModes mode) override;
    void Unlock() override;
    int  GetWidth() override;
    int  GetHeight() override;
    str  GetName() override { return mName; }
    bool IsSlow() override;
    bool IsRenderTarget() override;
    bool HasAlpha() override;
    void Clear() override;
    bool Save(const str& fileName, float quality) override;
    bool IsRotated() override;
    bool IsNoRotate() override { return mNoRotate; }
    bool GetUV(float*, bool*) override { return false; }

private:
    bool                   ParseAnimation();
    bool                   LoadTextures();
    void                   MakeFrameTextures();
    const TAnimationFrame* GetFrame(int frame);
    TDrawSpec              OnFrame(const TAnimationFrame& frame, const TDrawSpec& spec) const;
    TTexture*              GetPixelTexture(); // the sheet, or without one the current tile

    str                                    mName;
    TAnimationFile                         mFile;
    int                                    mCurrentFrame = 0;
    std::vector<std::shared_ptr<TTexture>> mFrameTextures;
    std::shared_ptr<TTexture>              mSheet; // none when the frames are tiles
    bool                                   mNoRotate = false;
    bool                                   mUseFrameName = false;
    std::shared_ptr<TTexture>              mLocked;
};

void RegisterAnimationAssets(); // the animation files, with the asset manager

} // namespace OV51
