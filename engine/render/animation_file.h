#pragma once

#include "engine/core/matrix.h"
#include "engine/core/rect.h"
#include "engine/core/str.h"

#include <map>
#include <memory>
#include <optional>
#include <vector>

namespace OV51 {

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

// What an animation file holds, in any of its three formats: ".xml", ".ani" and the old ".anm".
struct TAnimationFile {
    str                          imageName, maskName; // relative to the file's folder
    std::vector<TAnimationFrame> frames;
    std::map<str, std::shared_ptr<TKeyFramedAnimation>>
        timelines; // "main" shows all frames where the file has none

    bool Read(const str& fileName); // a damaged file leaves this as it was

private:
    bool ReadXml(const str& fileName);
    bool ReadAni(const str& fileName);
    bool ReadAnm(const str& fileName);
    void AddTimeline(const std::shared_ptr<TKeyFramedAnimation>& timeline);
    void SetDefaultTimeline();
};

} // namespace OV51
