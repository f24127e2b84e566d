#pragma once

#include "engine/core/rect.h"
#include "game/menu/elements/picture.h"

#include <cstdint>
#include <vector>

namespace OV51 {
class TWindow;
}

// A picture of a menu scene that takes windows along: they stand where they stood, moved by its own way. They are back
// at their places when it ends.
class TWindowHolder : public TCPicture {
public:
    using TCPicture::TCPicture;
    ~TWindowHolder() override;

    void AddWindow(const OV51::TWindow* window);
    void UpdateTransform() override;

private:
    struct TCarried {
        uint32_t     window; // its serial number
        OV51::TPoint place;
    };
    void Move(const OV51::TPoint& offset);

    std::vector<TCarried> mWindows;
};
