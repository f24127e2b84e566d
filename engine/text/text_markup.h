#pragma once

#include "engine/core/color.h"
#include "engine/core/str.h"

#include <string>

namespace OV51 {

std::u32string GetCharacters(const str& text); // its code points

// One tag of a marked-up text, read leniently: capitals, blanks and an unknown rest of the name do not matter.
class TTextTag {
public:
    enum EKind {
        kUnknown, // taken out of the text without effect
        kBreak,
        kEndParagraph,
        kLink,
        kEndLink,
        kBold,
        kEndBold,
        kItalic,
        kEndItalic,
        kUnderline,
        kEndUnderline,
        kCursor,
        kCenter,
        kEndCenter,
        kLeft,
        kEndLeft,
        kRight,
        kEndRight,
        kFont,
        kEndFont,
        kOutline,
        kEndOutline,
        kTab,
    };

    // The tag that begins at a '<'; returns its length there, 0 when that begins none.
    size_t Read(const std::u32string& text, size_t start);

    EKind GetKind() const;

    // An attribute counts only with its value in quotes.
    bool GetAttribute(const char* name, str* value) const;
    int  GetInt(const char* name, int fallback) const;
    bool GetColor(const char* name, TColor* color, bool withAlpha = false) const; // hexadecimal

private:
    std::string mText; // as far as it matters: "<fontcolor='ff0000'>"
};

} // namespace OV51
