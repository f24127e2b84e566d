/*
 * Unpacks the table of a tile atlas: the pictures' names, their grids of tile numbers, the pages
 * and the tiles. readCoords loads the file and DecodeCoords takes it apart in file order,
 * comparing each count with the bytes left before it reads that many records. Numbers that point
 * into another list are checked last.
 */
#include "engine/render/atlas_coords.h"

#include "engine/core/system.h"
#include "engine/files/byte_reader.h"
#include "engine/files/file.h"

#include <algorithm>

namespace OV51 {

namespace {

// The tile size is the sum of what ReadTile takes, skipped bytes included, and has to change with
// it.
constexpr size_t kNameBytes = 64, kTileBytes = 28;

str ReadName(TByteReader& file) {
    const auto* text = reinterpret_cast<const char*>(file.Bytes(kNameBytes));
    // A name that fills all 64 bytes has no closing zero, hence the bounded length.
    return text ? str(text, strnlen(text, kNameBytes)) : str();
}

AtlasCoords::TTile ReadTile(TByteReader& file) {
    AtlasCoords::TTile tile{};
    file.Skip(4);
    tile.x = file.S16();
    tile.y = file.S16();
    tile.fullWidth = file.S16();
    tile.fullHeight = file.S16();
    file.Skip(4);
    tile.dx = file.S16();
    tile.dy = file.S16();
    tile.width = file.S16();
    tile.height = file.S16();
    tile.page = file.S16();
    file.Skip(2);
    return tile;
}

} // namespace

// Appends to the lists, so coords must come in empty. On false it may be left partly filled.
bool DecodeCoords(const void* bytes, size_t count, AtlasCoords* coords) {
    TByteReader file(bytes, count);
    const int   textures = file.S16();
    coords->rows = file.S16();
    coords->columns = file.S16();
    // A picture keeps its grid's sides in a byte each.
    if (textures < 0 || coords->rows < 1 || coords->rows > 127 || coords->columns < 1 ||
        coords->columns > 127)
        return false;
    // At most 32767 * 127 * 127 cells, whose bytes still fit into 32 bits.
    const size_t cells = size_t(textures) * size_t(coords->rows) * size_t(coords->columns);
    if (size_t(textures) * kNameBytes + cells * 4 > file.Left()) return false;
    for (int i = 0; i < textures; ++i) coords->textureNames.push_back(ReadName(file));
    for (size_t i = 0; i < cells; ++i) coords->grids.push_back(file.U32());

    const int pages = file.S16();
    if (pages < 0 || size_t(pages) * (4 + kNameBytes) > file.Left()) return false;
    // Pages are stored by column: two unused bytes for each page, then all sizes, then all names.
    file.Skip(size_t(pages) * 2);
    coords->pages.resize(size_t(pages));
    for (auto& page : coords->pages) page.size = file.S16();
    for (auto& page : coords->pages) page.name = ReadName(file);

    const int32_t tiles = file.S32();
    if (tiles < 0 || size_t(tiles) * kTileBytes > file.Left()) return false;
    for (int32_t i = 0; i < tiles; ++i) coords->tiles.push_back(ReadTile(file));

    // The grids precede the tiles in the file, so their numbers can be checked only now.
    return file.Ok() &&
           std::all_of(coords->pages.begin(), coords->pages.end(), [](auto& p) { return p.size > 0; }) &&
           std::all_of(coords->tiles.begin(), coords->tiles.end(),
                       [&](auto& tile) { return tile.page >= 0 && tile.page < pages; }) &&
           std::all_of(coords->grids.begin(), coords->grids.end(),
                       [&](uint32_t tile) { return tile < uint32_t(tiles); });
}

// A file that cannot be read leaves coords untouched, while a damaged one empties it.
bool readCoords(AtlasCoords* coords, const str& path) {
    str file;
    if (!TFile::ReadAll(path, &file)) return false;
    *coords = AtlasCoords();
    if (DecodeCoords(file.get_utf8(), size_t(file.bytes()), coords)) return true;
    qkWriteDbg(str::getFormatted("ERROR: The tile atlas %s is damaged.", path));
    *coords = AtlasCoords();
    return false;
}

} // namespace OV51
