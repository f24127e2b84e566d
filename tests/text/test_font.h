#pragma once

#include "engine/text/mvec_font.h"

#include <map>
#include <string>

// A font of squares to reckon with. At a line height of 20 one font unit is one pixel: each letter is 10 wide and
// 16 high, and there is no leading between its box and the next.
inline std::string MakeTestFont(const std::u32string& characters, int size = 10) {
    const auto number = [](unsigned value, int bytes) {
        std::string text;
        for (int i = 0; i < bytes; ++i) text += char(value >> (8 * i));
        return text;
    };
    const auto unit = [&](int value) { return number(unsigned(value * 128), 2); };

    // A square from the baseline up
    const std::string program = std::string("\x02\x01\x04", 3) + unit(0) + unit(0) + '\x05' + unit(size) +
                                unit(0) + '\x05' + unit(size) + unit(-size) + '\x05' + unit(0) + unit(-size) +
                                '\x05' + unit(0) + unit(0) + '\x08';
    std::map<char32_t, bool> sorted;
    for (const char32_t c : characters) sorted[c] = true;
    std::string    image = "MVC4" + number(unsigned(sorted.size()), 2) + std::string(6, '\0');
    const unsigned programs = unsigned(12 + 18 * sorted.size());
    for (const auto& [c, unused] : sorted)
        image += number(c, 4) + unit(0) + unit(size) + unit(-16) + unit(0) + unit(size) + number(programs, 4);
    return image + program;
}
