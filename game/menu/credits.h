#pragma once

#include "engine/core/color.h"
#include "engine/windows/window.h"

#include <memory>
#include <optional>

namespace OV51 {
class TTextGraphic;
}

// Who has made the game, "CreditsWindow" in scripts: a text that goes by for as long as the window is there, from its first
// line to its last. Keys:
//   file         one entry a line; "left|right" stands in two columns, [brackets] hold a header
//   time         of one round, in milliseconds
//   intropause   before the first one
//   font (a file), fontsize (16), fontcolor, headercolor, columnwidth, columngap
class TCredits : public OV51::TWindow {
    OV_CLASS(TCredits, OV51::TWindow)
public:
    TCredits();
    ~TCredits() override;

    void Init(OV51::TWindowStyle& style) override;
    void Draw() override;

private:
    std::unique_ptr<OV51::TTextGraphic> mLeft, mRight, mWide;
    std::optional<uint32_t>             mStart; // with the first frame
    int                                 mDistance = 0;
    unsigned                            mLineHeight = 0, mColumnWidth = 0, mColumnGap = 0;
    uint32_t                            mTime = 0, mIntroPause = 0;
};
