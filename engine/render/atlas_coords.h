#pragma once

#include "engine/core/str.h"

#include <cstdint>
#include <vector>

namespace OV51 {

// The file "coords.tal": many pictures, all cut into a grid of as many cells, and where on which page each cell's
// pixels lie.
struct AtlasCoords {
    struct TTile {
        int16_t x, y;                  // on its page
        int16_t fullWidth, fullHeight; // of the picture that it belongs to
        int16_t dx, dy;                // inside its cell
        int16_t width, height;
        int16_t page;
    };
    struct TPage {
        str     name;
        int16_t size; // what texture coordinates are measured in, both ways
    };

    int                   rows = 0, columns = 0; // of every picture
    std::vector<str>      textureNames;
    std::vector<uint32_t> grids; // for each picture the tile of each of its cells, row by row
    std::vector<TPage>    pages;
    std::vector<TTile>    tiles;
};

bool readCoords(AtlasCoords* coords, const str& path);
bool DecodeCoords(const void* bytes, size_t count, AtlasCoords* coords); // all of it fits together, or false

} // namespace OV51
