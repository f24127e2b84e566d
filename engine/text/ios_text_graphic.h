#pragma once

#include "engine/text/text_graphic.h"

namespace OV51 {

// A text in one of the system's fonts, drawn into a texture whenever it changes. Of the markup it knows line breaks
// and, for a text without a colour of its own, the first colour named.
class TIOSTextGraphic : public TTextGraphic {
public:
    TIOSTextGraphic(const str& text, unsigned width, unsigned height, unsigned flags, const str& font,
                    unsigned lineHeight, const TColor& color);

    void Draw(const TVec2& position, unsigned clipBottom, float scale, float alpha,
              const std::shared_ptr<TTexture>& target) override;

    static bool IsValidFont(const str& name); // installed on this device

private:
    bool CreateTextureWithString();

    std::shared_ptr<TTexture> mTexture;
    unsigned                  mShownRevision = 0; // what the texture shows
};

} // namespace OV51
