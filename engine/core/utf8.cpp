#include "engine/core/utf8.h"

namespace OV51::qk_utf8 {

int to_utf8(unsigned cp, char* out) {
    if (cp <= 0x7F) {
        out[0] = char(cp);
        return 1;
    }
    if (cp <= 0x7FF) {
        out[0] = char(0xC0 | cp >> 6);
        out[1] = char(0x80 | (cp & 0x3F));
        return 2;
    }
    // Byte order marks and non-characters would turn up again as white space or broken text.
    if (cp == 0xFEFF || cp == 0xFFFE || cp == 0xFFFF || cp > 0x10FFFF) return 0;
    if (cp <= 0xFFFF) {
        out[0] = char(0xE0 | cp >> 12);
        out[1] = char(0x80 | (cp >> 6 & 0x3F));
        out[2] = char(0x80 | (cp & 0x3F));
        return 3;
    }
    out[0] = char(0xF0 | cp >> 18);
    out[1] = char(0x80 | (cp >> 12 & 0x3F));
    out[2] = char(0x80 | (cp >> 6 & 0x3F));
    out[3] = char(0x80 | (cp & 0x3F));
    return 4;
}

int sizeof_utf8_char(const char* p) {
    const unsigned char lead = static_cast<unsigned char>(*p);
    if (lead == 0) return 0;
    if (lead < 0xC0) return 1;
    if (lead < 0xE0) return 2;
    return lead < 0xF0 ? 3 : 4;
}

unsigned to_utf32(const char* p) {
    const auto* bytes = reinterpret_cast<const unsigned char*>(p);
    if (bytes[0] < 0x80) return bytes[0];
    if (bytes[0] < 0xC0) return 0;

    static constexpr unsigned kOffsets[] = {0x3080, 0xE2080,
                                            0x3C82080}; // marker bits of lead and tail summed up
    const int                 size = sizeof_utf8_char(p);
    unsigned                  value = bytes[0];
    for (int i = 1; i < size; ++i) {
        if (bytes[i] < 0x80) return 0;
        value = (value << 6) + bytes[i];
    }
    return value - kOffsets[size - 2];
}

bool is_space(unsigned cp) {
    return cp == 0xFEFF || cp == ' ' || (cp >= '\t' && cp <= '\r');
}

bool is_digit(unsigned cp) {
    return cp >= '0' && cp <= '9';
}

unsigned to_lower(unsigned cp) {
    if (cp >= 0x80) return 0;
    return cp >= 'A' && cp <= 'Z' ? cp + ('a' - 'A') : cp;
}

} // namespace OV51::qk_utf8
