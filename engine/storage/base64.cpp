/*
 * Turns bytes into Base64 text and back, gathering three bytes or four six-bit digits in one
 * integer, most significant first.
 */
#include "engine/storage/base64.h"

#include <cstdint>

namespace OV51 {

static const std::string kAlphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

std::string EncodeBase64(const std::string& bytes) {
    std::string text;
    for (size_t i = 0; i < bytes.size(); i += 3) {
        const size_t count = std::min<size_t>(3, bytes.size() - i);
        uint32_t     group = 0;
        for (size_t k = 0; k < 3; ++k) group = group << 8 | (k < count ? uint8_t(bytes[i + k]) : 0);
        // One left-over byte 0x41 makes the group 0x410000, whose first two digits are both 16:
        // "QQ==".
        for (size_t k = 0; k < 4; ++k) text += k <= count ? kAlphabet[group >> (18 - 6 * k) & 63] : '=';
    }
    return text;
}

bool DecodeBase64(const std::string& text, std::string* bytes) {
    if (text.size() % 4 != 0) return false;
    const size_t padding = text.ends_with("==") ? 2 : text.ends_with("=") ? 1 : 0;
    std::string  decoded;
    uint32_t     group = 0;
    for (size_t i = 0; i < text.size(); ++i) {
        const size_t digit = i < text.size() - padding ? kAlphabet.find(text[i]) : 0;
        if (digit == std::string::npos) return false;
        group = group << 6 | uint32_t(digit);
        // Digits of earlier groups still stand in the top byte; the three shifts and the cast
        // leave them out.
        if (i % 4 == 3)
            for (int shift = 16; shift >= 0; shift -= 8) decoded += char(group >> shift);
    }
    // Padding was decoded as zeros: "QQ==" gives three bytes, of which two go.
    decoded.erase(decoded.size() - padding);
    *bytes = std::move(decoded);
    return true;
}

} // namespace OV51
