#pragma once

#include "engine/core/color.h"
#include "engine/windows/window.h"

#include <memory>

namespace OV51 {

class TTexture;

// The picture of a name, loaded; null when there is none.
std::shared_ptr<TTexture> LoadPicture(const str& name);
// How large a style wants its pictures, which is never beyond reason
float ReadScale(const TWindowStyle& style);
// From the window's top left corner, in 2D mode; flags 1 and 2 mirror it within its own area.
void DrawPicture(const std::shared_ptr<TTexture>& texture, float scale, float alpha = 1,
                 const TColor& tint = {1, 1, 1, 1}, unsigned flags = 0, const TPoint& at = {0, 0});

// A window that shows a picture; "Bitmap" in scripts. As large as the picture unless told otherwise.
class TImage : public TWindow {
    OV_CLASS(TImage, TWindow)
public:
    void Init(TWindowStyle& style) override;
    void Draw() override;

    void                             SetTexture(std::shared_ptr<TTexture> texture, float scale);
    const std::shared_ptr<TTexture>& GetTexture() const { return mTexture; }
    float                            GetScale() const { return mScale; }
    void                             SetAlpha(float alpha) { mAlpha = alpha; }
    void                             SetTint(const TColor& tint) { mTint = tint; }

protected:
    std::shared_ptr<TTexture> mTexture;
    float                     mScale = 1;
    float                     mAlpha = 1;
    unsigned                  mDrawFlags = 0;
    TColor                    mTint{1, 1, 1, 1};
};

} // namespace OV51
