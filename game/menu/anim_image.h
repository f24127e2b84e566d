#pragma once

#include "engine/windows/image.h"

namespace OV51 {
class TAnimatedSprite;
class TAnimatedTexture;
} // namespace OV51

// An image that plays the timeline "main" of an animated texture; "AnimBitmap" in scripts. The point on which the
// frames stand lies at off_x, off_y of the window.
class TAnimImage : public OV51::TImage {
public:
    TAnimImage();
    ~TAnimImage() override;

    static OV51::TClassId ClassId();
    const char*           GetTypeName() const override { return "TAnimImage"; }
    bool _IsKindOf(OV51::TClassId id) const override; // a window, but no TImage: its picture is a timeline

    void SetTexture(const std::shared_ptr<OV51::TAnimatedTexture>& texture);
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void Draw() override;

private:
    std::shared_ptr<OV51::TAnimatedSprite> mSprite;
};
