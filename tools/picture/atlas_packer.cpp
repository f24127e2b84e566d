/*
 * Packs the cells of several pictures onto one square page and writes a binary description of
 * where they went. PackAtlas cuts each picture into rows by columns, CutTile trims each cell to
 * its visible pixels, and Place tries page sizes until all tiles fit. Sorting touches only
 * pointers, so the tiles are described in the order of picture, row and column. The tiles point
 * into the given pictures, from which the pixels are copied last.
 */
#include "tools/picture/encoders.h"

#include "engine/core/rect.h"

#include <algorithm>
#include <bit>

using namespace OV51;

namespace {

struct TPackedTile {
    const TPicture* picture;
    TRect           pixels; // what is visible of the cell, in the picture
    unsigned        dx, dy;
    unsigned        x = 0, y = 0; // on the page
};

TPackedTile CutTile(const TPicture& picture, const TRect& cell) {
    // Starts inside out, so a cell without any visible pixel is recognised below and becomes a
    // tile of no size at the cell's corner.
    TRect visible{cell.right, cell.bottom, cell.left, cell.top};
    for (int y = cell.top; y < cell.bottom; ++y)
        for (int x = cell.left; x < cell.right; ++x)
            if (picture.Row(unsigned(y))[x].Alpha()) visible.Union(visible, {x, y, x + 1, y + 1});
    if (visible.left >= visible.right) visible = {cell.left, cell.top, cell.left, cell.top};
    return {&picture, visible, unsigned(visible.left - cell.left), unsigned(visible.top - cell.top)};
}

// Shelves from the top, the highest tiles first. A free line between tiles keeps their colours apart.
bool Place(std::vector<TPackedTile*> tiles, unsigned size) {
    // The vector is a copy, so the caller's order stays. Tiles of equal height keep theirs, which
    // makes the result repeatable.
    std::stable_sort(tiles.begin(), tiles.end(),
                     [](auto* a, auto* b) { return a->pixels.Height() > b->pixels.Height(); });
    // Starting at 1 leaves a free line at the left and top; the 1 added to each tile's size leaves
    // one to its right and below.
    unsigned x = 1, y = 1, shelf = 0;
    for (TPackedTile* tile : tiles) {
        const unsigned width = unsigned(tile->pixels.Width()) + 1,
                       height = unsigned(tile->pixels.Height()) + 1;
        if (x + width > size) x = 1, y += shelf, shelf = 0;
        // Checked again after the new shelf. Two tiles of 7 by 7 fail on a page of 16: the second
        // needs 9 + 8 = 17 in either direction. The places set so far are overwritten by the next
        // try.
        if (x + width > size || y + height > size) return false;
        tile->x = x;
        tile->y = y;
        x += width;
        shelf = std::max(shelf, height);
    }
    return true;
}

} // namespace

TPackedAtlas PackAtlas(const std::vector<TAtlasPicture>& pictures, unsigned rows, unsigned columns,
                       const std::string& pageName) {
    std::vector<TPackedTile> tiles;
    for (const auto& entry : pictures) {
        // Neither rows nor columns may be 0. Pixels left over by the division belong to no cell:
        // 100 pixels in 3 columns give 33 each, and the last is dropped.
        const int width = int(entry.picture.width / columns), height = int(entry.picture.height / rows);
        for (int row = 0; row < int(rows); ++row)
            for (int column = 0; column < int(columns); ++column)
                tiles.push_back(CutTile(
                    entry.picture, {column * width, row * height, (column + 1) * width, (row + 1) * height}));
    }
    std::vector<TPackedTile*> order;
    // Pointers are taken only once the vector is full, since growing could move the tiles.
    for (auto& tile : tiles) order.push_back(&tile);
    unsigned size = 16;
    while (!Place(order, size)) size *= 2;

    TPackedAtlas atlas;
    atlas.page.Allocate(size, size);
    atlas.page.hasAlpha = true;
    TByteWriter file;
    file.U16(unsigned(pictures.size()));
    file.U16(rows);
    file.U16(columns);
    for (const auto& entry : pictures) file.Name(entry.name, 64);
    // Each cell, even an empty one, has made exactly one tile, so cell and tile numbers are the
    // same.
    for (size_t i = 0; i < tiles.size(); ++i) file.U32(uint32_t(i));
    file.U16(1);
    file.U16(0);
    file.U16(size);
    file.Name(pageName, 64);
    file.U32(uint32_t(tiles.size()));
    for (const auto& tile : tiles) {
        file.U32(0);
        for (unsigned field :
             {tile.x, tile.y, tile.picture->width, tile.picture->height, 0u, 0u, tile.dx, tile.dy,
              unsigned(tile.pixels.Width()), unsigned(tile.pixels.Height()), 0u, 0u})
            file.U16(field);
        // Nothing is copied for an empty tile, as its height is 0.
        for (int y = 0; y < tile.pixels.Height(); ++y)
            std::copy_n(tile.picture->Row(unsigned(tile.pixels.top + y)) + tile.pixels.left,
                        tile.pixels.Width(), atlas.page.Row(tile.y + unsigned(y)) + tile.x);
    }
    file.Name("", 64);
    atlas.coords = file.bytes;
    return atlas;
}
