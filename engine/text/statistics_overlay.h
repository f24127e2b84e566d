#pragma once

#include "engine/core/str.h"

#include <memory>

namespace OV51 {

class TTextGraphic;

// The renderer's figures in the corner of each frame, for developers: what the renderer draws while its option
// "fps" is on. The configuration's "hudformatstring" says which figures and how, "hudupdatefreq" how many frames
// they stand. Owned by the renderer.
class TStatisticsOverlay {
public:
    static void Install();

    TStatisticsOverlay();
    ~TStatisticsOverlay();
    void Draw();

private:
    str Compose() const;

    std::unique_ptr<TTextGraphic> mText;
    const str                     mFormat;
    const int                     mInterval; // 0 or less: the text never changes
    int                           mCountdown;
};

} // namespace OV51
