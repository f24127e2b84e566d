/*
 * Decides, when a text graphic is made, between the engine's fonts and the system's. The language
 * has to be set before Create is called to have a say in it.
 */
#include "engine/files/file.h"
#include "engine/text/cached_text_graphic.h"
#include "engine/text/ios_text_graphic.h"

namespace OV51 {

namespace {

constexpr const char* langUseSystemFont[] = {"zh", "ko"};

str& PreferredLanguage() {
    static str language;
    return language;
}

bool UseOVFont(const str& font) {
    // The language outranks the font: under "zh-Hant" even an existing font file is passed over.
    // Otherwise a name that is no file goes to the system.
    for (const char* language : langUseSystemFont)
        if (PreferredLanguage().find(language, {str::kIgnoreCase, str::kAtStart}, 0) >= 0) return false;
    return font.empty() || font == TTextGraphic::kDefaultFont || TFile::Exists(font);
}

} // namespace

void TTextGraphic::SetPreferredLanguage(const str& language) {
    PreferredLanguage() = language;
}

TTextGraphic* TTextGraphic::Create(const str& text, unsigned width, unsigned height, unsigned flags,
                                   const str& font, unsigned lineHeight, const TColor& color, bool) {
    if (UseOVFont(font)) return new TCachedTextGraphic(text, width, height, flags, font, lineHeight, color);
    return new TIOSTextGraphic(text, width, height, flags, font, lineHeight, color);
}

} // namespace OV51
