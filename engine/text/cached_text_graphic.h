#pragma once

#include "engine/text/text_graphic.h"

#include <set>

namespace OV51 {

// A text that is drawn once into a texture of its own and from then on as one picture, until something about it
// changes. A turned text is drawn glyph by glyph.
class TCachedTextGraphic : public TTextGraphic {
public:
    TCachedTextGraphic(const str& text, unsigned width, unsigned height, unsigned flags, const str& font,
                       unsigned lineHeight, const TColor& color);
    ~TCachedTextGraphic() override;

    void Draw(const TVec2& position, unsigned clipBottom, float scale, float alpha,
              const std::shared_ptr<TTexture>& target) override;

    static void ReleaseCaches(); // gives back the textures of all texts; they are made again when drawn

private:
    struct TKey { // what the picture shows
        unsigned revision = 0;
        float    scroll = 0;
        unsigned clipBottom = 0;
        float    scale = 0;
        float    density = 0; // pixels for each one that the game counts
        bool     operator==(const TKey&) const = default;
    };

    void RenderToCache(const TKey& key);
    void RenderCacheToTexture(const TVec2& position, float alpha, const std::shared_ptr<TTexture>& target);

    TRect GetArea(float scale) const;

    std::shared_ptr<TTexture> mCache;
    TKey                      mKey;
    TVec2                     mOrigin; // of the picture, from the text's position

    static std::set<TCachedTextGraphic*> mAllInstances;
};

} // namespace OV51
