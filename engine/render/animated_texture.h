#pragma once

#include "engine/core/matrix.h"
#include "engine/render/texture.h"

#include <map>
#include <optional>
#include <vector>

namespace OV51 {

class T2dAnimation;
class TKeyFramedAnimation;

struct TAnimationFrame {
    struct TAnchor {
        str name;
        int x = 0, y = 0;
    };

    str                  name;
    TRect                rect;         // in the sheet
    TPoint               registration; // the frame's pixel that lands on the sprite's origin
    std::vector<TAnchor> anchors;
    std::optional<TMat3> transform; // applied before the sprite's own
    float                alpha = 1;
};

// What an animation file holds.
struct TAnimationFile {
    str                          imageName, maskName; // relative to the file's folder
    std::vector<TAnimationFrame> frames;
    std::map<str, std::shared_ptr<TKeyFramedAnimation>> timelines;
};

// A texture made of frames, which are cut from one sheet or are tiles of an atlas, with the timelines that play
// over them. Read from an animation file (.xml, .ani) on first use and shared by its name, current frame
// included: select a frame before every use, as TAnimatedSprite does.
//
// Options: norotate, keepsurface, useframename, proxyload, image=FILE, mask=FILE, and those of the sheet.
class TAnimatedTexture : public TTexture {
    OV_CLASS(TAnimatedTexture, TTexture)
public:
    static std::shared_ptr<TAnimatedTexture> Get(const str& name, bool loadNow = false); // null: no such file
    static str                               Find(const str& name); // the file behind a name, its options kept

    explicit TAnimatedTexture(const str& name);
    ~TAnimatedTexture() override;

    // Frames, from 0; -1 is none. A frame out of range has no size and its registration point at (0, 0).
    int                       GetNumFrames();
    void                      SetCurrentFrame(int frame);
    int                       GetCurrentFrame() const { return mCurrentFrame; }
    std::shared_ptr<TTexture> GetCurrentFrameTexture();
    TPoint                    GetRegistrationPoint(int frame);
    TRect                     GetFrameRect(int frame); // in the sheet
    const TMat3*              GetFrameTransform(int frame);
    bool                      GetAnchorPoint(int frame, const str& name, int* x, int* y); // either may be null

    std::shared_ptr<T2dAnimation> Get2dAnimation(const str& timeline);

    bool Process() override;
    void Release() override;
    void Restore() override;
    void DrawSprite(float x, float y, float alpha = 1, float scale = 1, float angle = 0, unsigned flags = 0) override;
    void DrawSprite(const TDrawSpec& spec) override;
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
    void                   LoadOnDemand();
    bool                   ParseAnimation();
    bool                   LoadTextures();
    const TAnimationFrame* GetFrame(int frame);
    TTexture*              GetFrameTexture(int frame);
    TTexture*              GetPixelTexture();

    str                                    mName;
    TAnimationFile                         mFile;
    int                                    mCurrentFrame = 0;
    std::vector<std::shared_ptr<TTexture>> mFrameTextures;
    std::shared_ptr<TTexture>              mSheet; // none when the frames are tiles
    bool                                   mNoRotate = false;
    bool                                   mUseFrameName = false;
};

void RegisterAnimationAssets(); // the animation files, with the asset manager

} // namespace OV51
