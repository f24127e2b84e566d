#pragma once

namespace OV51 {

// The font for the day when no font file can be read; the build makes it from one of the bundle's fonts.
extern const unsigned char kBuiltInFont[];
extern const unsigned      kBuiltInFontSize;

} // namespace OV51
