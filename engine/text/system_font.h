#pragma once

#include "engine/core/str.h"

#include <cstdint>
#include <vector>

namespace OV51 {

// The fonts that are installed on the device: for languages that the engine's own fonts do not have.
struct TSystemText {
    str      text;
    str      font;       // the name of a family; the system finds the nearest one
    unsigned lineHeight; // pixels
    unsigned width, height;
    unsigned flags; // TTextGraphic's, for the place in the box
};

bool IsSystemFont(const str& name); // the name of an installed family or of one of its faces

// The text wrapped at words, as the coverage of width times height pixels, top row first; empty when it fails.
std::vector<uint8_t> DrawSystemText(const TSystemText& text);

} // namespace OV51
