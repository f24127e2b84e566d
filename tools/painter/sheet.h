#pragma once

#include "tools/painter/drawing.h"

#include <vector>

namespace Painter {

struct TFrame {
    TSurface picture, fine;            // without the empty space around it; frames that look alike share one
    int      originX = 0, originY = 0; // its resting point
    int      x = 0, y = 0;             // where it lies in the sheet
    size_t   likeFrame = 0;
};

// An animated texture: NAME.png, a sheet of pictures laid closely, and NAME.xml, its frames and timelines.
class TSheet {
public:
    // Draws the children "frame" of the element in a space that is "width" by "height" around the point "x", "y".
    TSheet(const TiXmlElement& source, const TDrawing& drawing, ELook look);

    void Write(const std::string&  name,
               const TiXmlElement& source) const; // the source has anchors and timelines

private:
    void Place();

    std::vector<TFrame> mFrames;
    int                 mWidth = 0, mHeight = 0;
};

} // namespace Painter
