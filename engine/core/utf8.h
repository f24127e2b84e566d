#pragma once

// Single code points in UTF-8 text. ASCII rules only: the engine never folds or classifies beyond them.
namespace OV51::qk_utf8 {

int      to_utf8(unsigned codePoint, char* out); // bytes written, 0 when the code point cannot stand in text
int      sizeof_utf8_char(const char* p);        // 0 at the NUL
unsigned to_utf32(const char* p);                // 0 at the NUL and for a broken sequence
bool     is_space(unsigned codePoint);
bool     is_digit(unsigned codePoint);
unsigned to_lower(unsigned codePoint); // 0 beyond ASCII

} // namespace OV51::qk_utf8
