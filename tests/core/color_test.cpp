/*
 * Pins how colours pack into 32 bits and back, and how hue, saturation and lightness become red,
 * green and blue.
 */
#include "engine/core/color.h"

#include <gtest/gtest.h>

using namespace OV51;

TEST(Color, PacksAndClamps) {
    EXPECT_EQ(TColor32(255, 0, 0, 128).value, 0x80FF0000u);
    // Blue 0.5 packs as 0x7F: 127.5 is cut, not rounded up.
    EXPECT_EQ(TColor32(TColor{2, -1, 0.5f, 1}).value, 0xFFFF007Fu);
    TColor c;
    c.Init(TColor32(255, 0, 0, 128));
    EXPECT_EQ(c, (TColor{1, 0, 0, 128 / 255.0f}));
}

TEST(Color, FromHSL) {
    TColor c;
    c.FromHSL(1.0f / 3, 1, 0.5f, 1);
    EXPECT_NEAR(c.red, 0, 1e-6);
    EXPECT_NEAR(c.green, 1, 1e-6);
    EXPECT_NEAR(c.blue, 0, 1e-6);
    c.FromHSL(0.7f, 0, 0.25f, 0.5f);
    EXPECT_EQ(c, (TColor{0.25f, 0.25f, 0.25f, 0.5f}));
}
