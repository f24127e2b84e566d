/*
 * Runs the picture decoders and encoders on real sample files, damaged copies of them and small
 * hand-made data. Samples come from the test bundle as plain bytes, so each test can cut or change
 * its own copy before it hands it to a decoder. The encoders serve as the other half of round
 * trips, and blocks written by hand pin down the bit order of palette masks and PVRTC. Nothing
 * here needs a screen, since the results are pixels in memory.
 */
#include "engine/render/images/image_files.h"

#include "engine/render/images/pvr_texture.h"
#include "tests/support/folders.h"
#include "tests/support/picture_readers.h"
#include "tools/picture/encoders.h"

#include <fstream>
#include <gtest/gtest.h>
#include <random>

using namespace OV51;

// A file that cannot be opened gives empty bytes and no error, so a wrong name shows up only when
// a test expects the sample to decode.
static TFileBytes ReadSample(const std::string& name) {
    std::ifstream file(TestsFolder() + "/bundle/assets/pictures/" + name, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

TEST(ImageFiles, ShortAndDamagedFilesAreRefusedOrReadSafely) {
    // The fixed seed gives the same damage in each run, so a failure can be repeated.
    std::mt19937 random(5);
    for (const TPictureReader& reader : kPictureReaders) {
        SCOPED_TRACE(reader.sample);
        const TFileBytes good = ReadSample(reader.sample);
        // The whole sample has to decode first, or the refusals below would prove nothing.
        ASSERT_TRUE(reader.read(good));
        // The last bytes may be a trailer that can be done without.
        for (size_t eighth = 0; eighth < 8; ++eighth)
            EXPECT_FALSE(reader.read({good.begin(), good.begin() + long(good.size() * eighth / 8)}))
                << eighth;
        for (int i = 0; i < 60; ++i) {
            TFileBytes   damaged = good;
            // Odd rounds damage only the first 64 bytes, where a header is hit far more often than
            // by chance; even rounds may hit any byte.
            const size_t area = i % 2 ? std::min<size_t>(good.size(), 64) : good.size();
            // One, two or three flips of a single bit. Two flips may meet on the same bit and undo
            // each other, which does no harm here.
            for (int flips = 1 + i % 3; flips; --flips)
                damaged[random() % area] ^= uint8_t(1 << random() % 8);
            // The result is ignored on purpose: a flipped bit may still leave a picture that
            // decodes. What counts is that the call comes back.
            reader.read(damaged);
        }
    }
}

TEST(ImageFiles, AHugeClaimGetsNoMemory) {
    TPicture picture;
    // A width of 2^32 becomes 0 when it is cut to 32 bits, so the size has to be judged before it
    // is narrowed.
    EXPECT_FALSE(picture.Allocate(uint64_t(1) << 32, 1));
    // Each side is modest, but 2^30 pixels of four bytes make 2^32 bytes, which is 0 in 32 bits.
    EXPECT_FALSE(picture.Allocate(32768, 32768));
    TFileBytes pvr = ReadSample("pvrtc4.pvr");
    // Bytes 6 and 10 are the third bytes of the little-endian numbers at offsets 4 and 8. The
    // pixel data stays as short as before.
    pvr[6] = pvr[10] = 1; // 65536 more each way
    EXPECT_FALSE(ReadPvr(pvr));
}

TEST(ImageFiles, WhatIsWrittenWithoutLossIsReadAgain) {
    TPicture picture = Blank(37, 23);
    picture.hasAlpha = true;
    std::mt19937 random(7);
    for (TColor32& pixel : picture.pixels)
        pixel.value = uint32_t(random()) | 0x01000000; // WebP drops what is invisible
    for (const auto& [file, decode] :
         {std::pair{EncodeWebp(picture), &DecodeWebp}, std::pair{EncodeJp2(picture), &DecodeJp2}}) {
        TPicture read;
        ASSERT_TRUE(decode(file.data(), file.size(), &read));
        EXPECT_TRUE(read.hasAlpha);
        EXPECT_EQ(read.pixels, picture.pixels);
    }
    // PVR pads to powers of two: 37 x 23 is stored 64 wide, and the real size is kept beside it.
    // Comparing the last real pixel, column 36 of row 22, also shows that rows are found with the
    // padded width.
    TPVRTexture  pvr;
    const TBytes file = EncodePvr(picture, TPVRTexture::k8888);
    ASSERT_TRUE(TPVRTexture::Decode(file.data(), file.size(), &pvr));
    EXPECT_EQ(pvr.realWidth, 37u);
    EXPECT_EQ(pvr.realHeight, 23u);
    EXPECT_EQ(pvr.picture.width, 64u);
    EXPECT_EQ(pvr.picture.Row(22)[36], picture.Row(22)[36]);

    // The pixels still hold their random alpha values. The flag alone makes the file opaque, so
    // alpha reads back as 255.
    picture.hasAlpha = false;
    const TBytes opaque = EncodeJp2(picture);
    TPicture     read;
    ASSERT_TRUE(DecodeJp2(opaque.data(), opaque.size(), &read));
    EXPECT_FALSE(read.hasAlpha);
    EXPECT_EQ(read.pixels[0].Alpha(), 255);
}

TEST(ImageFiles, PaletteMasksArePackedFromTheHighestBit) {
    // The first byte of a mask is the number of bits per pixel, and packed values follow it. The
    // mask is deflated before it is decoded, and the alphas come back in reading order.
    const auto alphas = [](const TFileBytes& mask, unsigned width) {
        TPicture     picture = Blank(width, 1);
        const TBytes file = Deflate(mask);
        EXPECT_TRUE(DecodePaletteMask(file.data(), file.size(), "mask", &picture));
        std::vector<int> result;
        for (TColor32 pixel : picture.pixels) result.push_back(pixel.Alpha());
        return result;
    };
    // 0x81 is 10000001 and 0x40 starts with 01, which gives the ten pixels; the six bits left over
    // are ignored.
    EXPECT_EQ(alphas({1, 0x81, 0x40}, 10), (std::vector<int>{255, 0, 0, 0, 0, 0, 0, 255, 0, 255}));
    // Four bits are spread over a byte by multiplying with 17: 8 gives 136, 15 gives 255 and 1
    // gives 17. The last half byte is not used.
    EXPECT_EQ(alphas({4, 0x8F, 0x10}, 3), (std::vector<int>{136, 255, 17}));
}

// One block of 4 x 4 pixels: its two colours, opaque, and how its pixels mix them
static void Block(TByteWriter* out, uint32_t mixes, unsigned low, unsigned high) {
    // The mixes take two bits a pixel. Bit 15 makes a colour opaque, and bit 0 of the low colour
    // is a flag and not part of the colour, so it is cleared: 0x7FFF is written as 0xFFFE.
    out->U32(mixes);
    out->U16(0x8000 | (low & ~1u));
    out->U16(0x8000 | high);
}

TEST(ImageFiles, PvrtcBlocksBlendIntoEachOther) {
    // Two columns of blocks, the left black and the right white, all of their low colour
    TByteWriter data;
    // The second block lies below the first and not beside it, so two blacks followed by two
    // whites make columns.
    for (const unsigned color : {0u, 0u, 0x7FFFu, 0x7FFFu}) Block(&data, 0, color, color);
    TPicture picture = Blank(8, 8);
    DecodePvrtc(data.bytes.data(), 4, &picture);
    std::vector<int> row;
    for (unsigned x = 0; x < 8; ++x) row.push_back(picture.Row(3)[x].Red());
    // From the middle of one block to the middle of the next, and around the edge
    const std::vector<int> ramp{127, 63, 0, 63, 127, 191, 255, 191};
    for (size_t x = 0; x < 8; ++x) EXPECT_NEAR(row[x], ramp[x], 1) << x;

    // The flag of the low colour turns the third mix into a hole.
    TByteWriter holes;
    // Four equal blocks, so blending with the neighbours changes nothing and only the mixes show.
    // 0xE4 is 11 10 01 00, read from the lowest bits. With the flag set, mix 1 is half of each
    // colour, mix 2 is the same with alpha 0 and mix 3 is the high colour.
    for (int i = 0; i < 4; ++i) {
        holes.U32(0x000000E4); // 0, 1, 2, 3 from the left
        holes.U16(0x8001);
        holes.U16(0xFFFF);
    }
    DecodePvrtc(holes.bytes.data(), 4, &picture);
    const TColor32* first = picture.Row(0);
    EXPECT_EQ(first[0], TColor32(0, 0, 0, 255));
    EXPECT_NEAR(first[1].Green(), 127, 1);
    EXPECT_EQ(first[1].Alpha(), 255);
    EXPECT_EQ(first[2].Alpha(), 0);
    EXPECT_EQ(first[3], TColor32(255, 255, 255, 255));
}

TEST(ImageFiles, AnAtlasThatDoesNotFitTogetherIsRefusedAsAWhole) {
    const TFileBytes good = ReadSample("atlas/coords.tal");
    // Byte offsets into this one sample: grid is 134, pages is 166 and firstTile is 240. A sample
    // with other counts needs other sums.
    const size_t     grid = 6 + 2 * 64, pages = grid + 2 * 4 * 4, firstTile = pages + 2 + 2 + 2 + 64 + 4;
    const struct {
        const char* fault;
        size_t      offset;
        uint8_t     value;
    } kFaults[] = {{"no columns", 4, 0},
                   {"more pictures", 1, 9},
                   {"no such tile", grid, 200},
                   {"page of size 0", pages + 5, 0},
                   {"no such page", firstTile + 24, 7}};
    AtlasCoords coords;
    ASSERT_TRUE(DecodeCoords(good.data(), good.size(), &coords));
    EXPECT_EQ(coords.textureNames[0], "pink.png");
    for (const auto& fault : kFaults) {
        TFileBytes bad = good;
        // If the byte already had the faulty value, the file would be unchanged and its refusal
        // would mean something else.
        ASSERT_NE(bad[fault.offset], fault.value) << fault.fault;
        bad[fault.offset] = fault.value;
        AtlasCoords refused;
        EXPECT_FALSE(DecodeCoords(bad.data(), bad.size(), &refused)) << fault.fault;
    }
}
