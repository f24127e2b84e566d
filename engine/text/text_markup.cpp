/*
 * Turns marked-up text into code points and reads the tags in it. Read copies one tag into mText
 * in a normal form, without the blanks outside quotes and in small letters up to the values;
 * GetKind and the getters look at that copy alone, so Read comes first. GetInt and GetColor get
 * their value through GetAttribute and add the range or the channels.
 */
#include "engine/text/text_markup.h"

#include "engine/core/utf8.h"

namespace OV51 {

namespace {

constexpr size_t kLongestTag = 128;
constexpr int    kLargestNumber = 10000;

// The first that fits counts, so the short names take what begins like them.
constexpr struct {
    const char*     name;
    TTextTag::EKind kind;
} kTags[] = {
    {"br", TTextTag::kBreak},          {"/p", TTextTag::kEndParagraph}, {"a", TTextTag::kLink},
    {"/a", TTextTag::kEndLink},        {"b", TTextTag::kBold},          {"/b", TTextTag::kEndBold},
    {"i", TTextTag::kItalic},          {"/i", TTextTag::kEndItalic},    {"u", TTextTag::kUnderline},
    {"/u", TTextTag::kEndUnderline},   {"cursor", TTextTag::kCursor},   {"center", TTextTag::kCenter},
    {"/center", TTextTag::kEndCenter}, {"left", TTextTag::kLeft},       {"/left", TTextTag::kEndLeft},
    {"right", TTextTag::kRight},       {"/right", TTextTag::kEndRight}, {"font", TTextTag::kFont},
    {"/font", TTextTag::kEndFont},     {"outline", TTextTag::kOutline}, {"/outline", TTextTag::kEndOutline},
    {"tab", TTextTag::kTab},
};

} // namespace

std::u32string GetCharacters(const str& text) {
    std::u32string characters;
    const int      length = text.length_u();
    for (int i = 0; i < length; ++i) characters += char32_t(text[i]);
    return characters;
}

size_t TTextTag::Read(const std::u32string& text, size_t start) {
    mText.clear();
    char32_t quote = 0; // the kind that is open
    bool     keepCase = false;
    size_t   length = 0;
    // For "<Font Color='FF0000'>" this stores "<fontcolor='FF0000'>" and returns 21, the length in
    // the text with its blank. A '=' keeps the capitals of a value that has no quotes, up to the
    // next blank.
    for (size_t i = start; i < text.size(); ++i) {
        char32_t c = text[i];
        if (quote ? c == quote : c == '\'' || c == '"') quote = quote ? 0 : c;
        if (c == ' ') keepCase = false;
        if (c == ' ' && !quote) continue;
        if (!quote && !keepCase && c >= 'A' && c <= 'Z') c += 'a' - 'A';
        if (c == '=') keepCase = true;
        char bytes[8];
        mText.append(bytes, size_t(qk_utf8::to_utf8(c, bytes)));
        // Only stored characters count towards the limit. A '>' ends the tag even between quotes.
        if (c == '>' || ++length == kLongestTag) return i + 1 - start;
    }
    return 0;
}

TTextTag::EKind TTextTag::GetKind() const {
    // Comparing from 1 skips the '<'.
    for (const auto& tag : kTags)
        if (mText.compare(1, strlen(tag.name), tag.name) == 0) return tag.kind;
    return kUnknown;
}

bool TTextTag::GetAttribute(const char* name, str* value) const {
    // With the blanks gone the name may follow the tag's name directly, so no separator can be
    // asked for in front of it.
    const size_t found = mText.find(std::string(name) + '=');
    if (found == mText.npos) return false;
    const size_t open = found + strlen(name) + 1;
    if (open >= mText.size() || (mText[open] != '"' && mText[open] != '\'')) return false;
    const size_t close = mText.find(mText[open], open + 1);
    if (close == mText.npos) return false;
    *value = mText.substr(open + 1, close - open - 1);
    return true;
}

int TTextTag::GetInt(const char* name, int fallback) const {
    str value;
    return GetAttribute(name, &value) ? std::clamp(value.to_int(), -kLargestNumber, kLargestNumber)
                                      : fallback;
}

bool TTextTag::GetColor(const char* name, TColor* color, bool withAlpha) const {
    str value;
    if (!GetAttribute(name, &value)) return false;
    if (value[0] == '#') value.erase(0, 1);
    unsigned long digits = value.to_uint(0, str::kHexadecimal);
    int           alpha = 255;
    // With alpha, "ff800080" gives 128 from its last two digits, and the shift leaves ff8000 for
    // the three channels.
    if (withAlpha && value.length_u() == 8) {
        alpha = int(digits & 255);
        digits >>= 8;
    }
    const auto channel = [digits](int shift) { return float(digits >> shift & 255) / 255; };
    *color = {channel(16), channel(8), channel(0), float(alpha) / 255};
    return true;
}

} // namespace OV51
