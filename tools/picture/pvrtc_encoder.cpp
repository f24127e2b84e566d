#include "tools/picture/encoders.h"

#include <algorithm>

using namespace OV51;

// Two colours for each block, the ends of what the pixels around it span, and then for each pixel the mix that
// comes out nearest. What a mix comes out as, the decoder says itself.

namespace {

struct TEnds {
    TColor32 low, high;
};

int Brightness(TColor32 c) {
    return c.Red() * 2 + c.Green() * 4 + c.Blue() + c.Alpha() * 4;
}

// As it looks: colour counts as far as it is visible.
int Distance(TColor32 a, TColor32 b) {
    const auto square = [&](int from, int to) {
        const int difference = (from * a.Alpha() - to * b.Alpha()) / 255;
        return difference * difference;
    };
    const int alpha = a.Alpha() - b.Alpha();
    return square(a.Red(), b.Red()) + square(a.Green(), b.Green()) + square(a.Blue(), b.Blue()) +
           alpha * alpha;
}

TEnds FindEnds(const TPicture& picture, unsigned left, unsigned top, unsigned blockWidth) {
    TEnds ends{picture.Row(top)[left], picture.Row(top)[left]};
    for (unsigned y = top; y < std::min(top + 4, picture.height); ++y)
        for (unsigned x = left; x < std::min(left + blockWidth, picture.width); ++x) {
            const TColor32 c = picture.Row(y)[x];
            if (Brightness(c) < Brightness(ends.low)) ends.low = c;
            if (Brightness(c) > Brightness(ends.high)) ends.high = c;
        }
    return ends;
}

// Fifteen bits and a flag for opaque; the low colour leaves its last bit to the block.
unsigned PackColor(TColor32 c, bool low) {
    const unsigned packed =
        c.Alpha() > 247
            ? 0x8000u | c.Red() >> 3 << 10 | c.Green() >> 3 << 5 | c.Blue() >> 3
            : unsigned(c.Alpha() >> 5 << 12 | c.Red() >> 4 << 8 | c.Green() >> 4 << 4 | c.Blue() >> 4);
    return low ? packed & ~1u : packed;
}

// Invisible pixels take the colour of what stands beside them, so that the ends of a block at an outline differ in
// alpha alone.
TPicture SpreadColors(TPicture picture, unsigned distance) {
    for (; distance; --distance) {
        const TPicture before = picture;
        for (unsigned y = 0; y < picture.height; ++y)
            for (unsigned x = 0; x < picture.width; ++x) {
                if (before.Row(y)[x].value) continue;
                for (const auto& [dx, dy] : {std::pair{-1, 0}, {1, 0}, {0, -1}, {0, 1}}) {
                    const unsigned column = x + unsigned(dx), row = y + unsigned(dy);
                    if (column >= picture.width || row >= picture.height || !before.Row(row)[column].value)
                        continue;
                    picture.Row(y)[x] = before.Row(row)[column];
                    picture.Row(y)[x].SetAlpha(0);
                }
            }
    }
    return picture;
}

} // namespace

TBytes EncodePvrtc(const TPicture& original, unsigned bitsPerPixel) {
    const TPicture picture = SpreadColors(original, 8);
    const unsigned blockWidth = bitsPerPixel == 2 ? 8 : 4;
    const unsigned columns = std::max(picture.width / blockWidth, 2u),
                   rows = std::max(picture.height / 4, 2u);
    TBytes     data(PvrtcSize(picture.width, picture.height, bitsPerPixel));
    const auto forEachBlock = [&](auto action) {
        for (unsigned row = 0; row < rows; ++row)
            for (unsigned column = 0; column < columns; ++column)
                action(column * blockWidth, row * 4, &data[PvrtcBlockIndex(column, row, columns, rows) * 8]);
    };
    const auto write = [](uint8_t* to, uint32_t value) {
        for (int i = 0; i < 4; ++i) to[i] = uint8_t(value >> 8 * i);
    };

    // With 2 bits, every other pixel is stored and the rest lies between its neighbours.
    const uint32_t special = bitsPerPixel == 2;
    forEachBlock([&](unsigned left, unsigned top, uint8_t* block) {
        if (left >= picture.width || top >= picture.height) return;
        const TEnds ends = FindEnds(picture, left, top, blockWidth);
        write(block + 4, PackColor(ends.high, false) << 16 | PackColor(ends.low, true) | special);
    });

    TPicture mixes[4];
    for (uint32_t mix = 0; mix < 4; ++mix) {
        // In the two pixels that lend a bit, 1 and 2 mean how to fill in; only 0 and 3 are compared there.
        forEachBlock([&](unsigned, unsigned, uint8_t* block) { write(block, mix * 0x55555555u); });
        mixes[mix].Allocate(picture.width, picture.height);
        DecodePvrtc(data.data(), bitsPerPixel, &mixes[mix]);
    }
    forEachBlock([&](unsigned left, unsigned top, uint8_t* block) {
        uint32_t bits = 0;
        for (unsigned place = 0; place < 16; ++place) {
            const unsigned y = top + place / 4;
            const unsigned x = left + (special ? place % 4 * 2 + place / 4 % 2 : place % 4);
            if (x >= picture.width || y >= picture.height) continue;
            uint32_t best = 0;
            for (uint32_t mix = 1; mix < 4; ++mix) {
                if (special && place == 0 && mix != 3) continue;
                if (Distance(mixes[mix].Row(y)[x], picture.Row(y)[x]) <
                    Distance(mixes[best].Row(y)[x], picture.Row(y)[x]))
                    best = mix;
            }
            if (special && place == 0 && best == 3) best = 2;
            bits |= best << 2 * place;
        }
        write(block, bits);
    });
    return data;
}
