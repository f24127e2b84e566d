#include "engine/files/byte_reader.h"
#include "engine/render/images/pvr_texture.h"

#include <algorithm>

namespace OV51 {

// PVRTC keeps two small pictures, one pixel for each block, and says for every real pixel how far it lies between
// the two. Both are enlarged smoothly across the borders of the blocks, around the edges of the picture too, so a
// pixel depends on four blocks.

namespace {

// A colour of 5 bits a channel and 4 of alpha.
struct TBlockColor {
    int red, green, blue, alpha;
};

struct TBlock {
    TBlockColor low, high;
    uint32_t    bits;    // how the pixels are mixed
    bool        special; // 4 bits: pixels can be punched out; 2 bits: only every other pixel is stored
};

constexpr int Widen(int value, int bits) {
    return value << (5 - bits) | value >> (2 * bits - 5);
}

// Fifteen bits and a flag: opaque colours have 5 bits a channel, others 3 of alpha and 4 a channel. The low
// colour has one bit less of blue, for the block's own flag.
TBlockColor UnpackColor(uint32_t c, int blueLost) {
    const int blueBits = (c & 0x8000 ? 5 : 4) - blueLost;
    const int blue = int(c & (c & 0x8000 ? 31 : 15)) >> blueLost;
    if (c & 0x8000)
        return {int(c >> 10 & 31), int(c >> 5 & 31), blueBits == 5 ? blue : Widen(blue, blueBits), 15};
    return {Widen(int(c >> 8 & 15), 4), Widen(int(c >> 4 & 15), 4), Widen(blue, blueBits),
            int(c >> 12 & 7) << 1};
}

class TDecoder {
public:
    TDecoder(const uint8_t* data, unsigned bitsPerPixel, const TPicture& picture)
        : mBlockWidth(bitsPerPixel == 2 ? 8 : 4)
        , mColumns(std::max(picture.width / mBlockWidth, 2u))
        , mRows(std::max(picture.height / 4, 2u))
        , mBlocks(size_t(mColumns) * mRows) {
        for (unsigned row = 0; row < mRows; ++row)
            for (unsigned column = 0; column < mColumns; ++column) {
                TByteReader    block(data + PvrtcBlockIndex(column, row, mColumns, mRows) * 8, 8);
                const uint32_t bits = block.U32(), colors = block.U32();
                mBlocks[size_t(row) * mColumns + column] = {
                    UnpackColor(colors & 0xFFFF, 1), UnpackColor(colors >> 16, 0), bits, (colors & 1) != 0};
            }
    }

    TColor32 At(unsigned x, unsigned y) const {
        // A block's colour sits in its middle, so the four around a pixel begin half a block before it.
        const unsigned left = x + mBlockWidth * mColumns - mBlockWidth / 2, top = y + 4 * mRows - 2;
        const int      u = int(left % mBlockWidth), v = int(top % 4), width = int(mBlockWidth);
        const unsigned column = left / mBlockWidth, row = top / 4;
        const TBlock*  corners[] = {&Block(column, row), &Block(column + 1, row), &Block(column, row + 1),
                                    &Block(column + 1, row + 1)};
        const int      weights[] = {(width - u) * (4 - v), u * (4 - v), (width - u) * v, u * v};

        bool       punched = false;
        const int  mix = mBlockWidth == 4 ? Mix4(x, y, &punched) : Mix2(x, y);
        const auto channel = [&](int TBlockColor::*part, int bits) {
            int low = 0, high = 0;
            for (int i = 0; i < 4; ++i) {
                low += corners[i]->low.*part * weights[i];
                high += corners[i]->high.*part * weights[i];
            }
            return (ToByte(low, bits) * (8 - mix) + ToByte(high, bits) * mix) / 8;
        };
        return TColor32(uint8_t(channel(&TBlockColor::red, 5)), uint8_t(channel(&TBlockColor::green, 5)),
                        uint8_t(channel(&TBlockColor::blue, 5)),
                        punched ? 0 : uint8_t(channel(&TBlockColor::alpha, 4)));
    }

private:
    const TBlock& Block(unsigned column, unsigned row) const {
        return mBlocks[size_t(row % mRows) * mColumns + column % mColumns];
    }

    // A sum weighted by a block's pixels, 16 or 32, back to a byte by repeating its upper bits.
    int ToByte(int sum, int bits) const {
        const int extra = mBlockWidth == 4 ? 4 : 5, all = bits + extra;
        return (sum >> (all - 8)) + (sum >> (all - 8 + bits));
    }

    // Eighths of the high colour
    static constexpr int kMixes[] = {0, 3, 5, 8};

    int Mix4(unsigned x, unsigned y, bool* punched) const {
        const TBlock&  block = Block(x / 4, y / 4);
        const unsigned value = block.bits >> 2 * (y % 4 * 4 + x % 4) & 3;
        if (!block.special) return kMixes[value];
        *punched = value == 2;
        return value == 0 ? 0 : value == 3 ? 8 : 4;
    }

    int Mix2(unsigned x, unsigned y) const {
        const TBlock& block = Block(x / 8, y / 4);
        if (!block.special) return block.bits >> (y % 4 * 8 + x % 8) & 1 ? 8 : 0;
        if ((x + y) % 2 == 0) return Stored2(x, y);
        // The missing pixels lie between their neighbours: all four, or only those beside or above and below.
        const unsigned width = mColumns * 8, height = mRows * 4;
        const int      beside = Stored2((x + width - 1) % width, y) + Stored2((x + 1) % width, y);
        const int      upright = Stored2(x, (y + height - 1) % height) + Stored2(x, (y + 1) % height);
        if (!(block.bits & 1)) return (beside + upright + 2) / 4;
        return ((block.bits & kUpright ? upright : beside) + 1) / 2;
    }

    int Stored2(unsigned x, unsigned y) const {
        const TBlock& block = Block(x / 8, y / 4);
        if (!block.special) return block.bits >> (y % 4 * 8 + x % 8) & 1 ? 8 : 0;
        const unsigned place = y % 4 * 4 + x % 8 / 2;
        const unsigned value = block.bits >> 2 * place & 3;
        // Two pixels gave their lower bit away to say how the missing ones are found; they are 0 or 8.
        const bool lent = place == 0 || (place == kMiddle && (block.bits & 1));
        return lent ? (value & 2 ? 8 : 0) : kMixes[value];
    }

    static constexpr unsigned kMiddle = 10;
    static constexpr uint32_t kUpright = 1u << 2 * kMiddle;

    unsigned            mBlockWidth, mColumns, mRows;
    std::vector<TBlock> mBlocks;
};

} // namespace

// Blocks lie in Morton order: the bits of their column and row alternate, and what the longer side has more follows.
size_t PvrtcBlockIndex(unsigned column, unsigned row, unsigned columns, unsigned rows) {
    size_t   index = 0;
    unsigned shift = 0;
    for (unsigned bit = 1; bit < std::min(columns, rows); bit <<= 1, ++shift) {
        if (row & bit) index |= size_t(bit) << shift;
        if (column & bit) index |= size_t(bit) << (shift + 1);
    }
    return index | size_t((columns > rows ? column : row) >> shift) << (2 * shift);
}

size_t PvrtcSize(unsigned width, unsigned height, unsigned bitsPerPixel) {
    return size_t(std::max(height / 4, 2u)) * std::max(width / (bitsPerPixel == 2 ? 8 : 4), 2u) * 8;
}

void DecodePvrtc(const uint8_t* data, unsigned bitsPerPixel, TPicture* picture) {
    const TDecoder decoder(data, bitsPerPixel, *picture);
    for (unsigned y = 0; y < picture->height; ++y)
        for (unsigned x = 0; x < picture->width; ++x) picture->Row(y)[x] = decoder.At(x, y);
}

} // namespace OV51
