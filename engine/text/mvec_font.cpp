/*
 * Reads an outline font from its image, works out the measures of a line and hands out each
 * glyph's outline as a range of bytes within that image. The constructor reads the glyph table and
 * sorts it by code point, which the binary search in GetGlyphIndex needs, and then Measure derives
 * ascent, descent and the squeeze of tall glyphs. TFontData keeps fonts by name and falls back
 * step by step to the built-in one.
 */
#include "engine/text/mvec_font.h"

#include "engine/core/system.h"
#include "engine/files/byte_reader.h"
#include "engine/files/file.h"
#include "engine/text/built_in_font.h"
#include "engine/text/text_graphic.h"

namespace OV51 {

namespace {

// Measures are stored as 16-bit integers in steps of 1/128, so 192 means 1.5.
constexpr float  kUnit = 1.0f / 128;
// Code point 4 bytes, five measures of 2, program offset 4.
constexpr size_t kGlyphRecordSize = 18;

// The parts of a line's height that lie above and below its glyphs
constexpr float kLeadingAbove = 0.15f, kLeadingBelow = 0.05f;
constexpr float kGlyphPart = 1 - kLeadingAbove - kLeadingBelow;

} // namespace

TMvecFont::TMvecFont(const str& image)
    : mImage(image) {
    // Ids start at 1 and fill the upper half of a glyph's id, which therefore is never 0, the
    // value that forbids keeping its pixels.
    static uint64_t lastId = 0;
    mId = ++lastId;

    TByteReader    reader(mImage.get_utf8(), size_t(mImage.bytes()));
    const uint8_t* magic = reader.Bytes(4);
    if (!magic || memcmp(magic, "MVC4", 4) != 0) return;
    const unsigned count = reader.U16();
    reader.Skip(6);
    // Checked before the loop so that every record is read from within the image. A table cut
    // short gives a font without glyphs.
    if (reader.Left() < count * kGlyphRecordSize) return;

    mGlyphs.resize(count);
    for (TGlyph& glyph : mGlyphs) {
        glyph.codePoint = reader.U32();
        for (float* measure : {&glyph.minX, &glyph.maxX, &glyph.top, &glyph.bottom, &glyph.advance})
            *measure = float(reader.S16()) * kUnit;
        glyph.program = reader.U32();
    }
    // Of two glyphs with the same code point the earlier one in the image stays in front, and the
    // search finds that one.
    std::stable_sort(mGlyphs.begin(), mGlyphs.end(),
                     [](const TGlyph& a, const TGlyph& b) { return a.codePoint < b.codePoint; });
    Measure();
}

void TMvecFont::Measure() {
    for (const TGlyph& glyph : mGlyphs)
        if (glyph.codePoint < 128 && glyph.codePoint != '_') mDescent = std::max(mDescent, glyph.bottom);
    if (const TGlyph* capital = Glyph(GetGlyphIndex('W'))) mAscent = -capital->top;
    if (mAscent <= 0) // no capitals to go by
        for (const TGlyph& glyph : mGlyphs) mAscent = std::max(mAscent, -glyph.top);
    // The ascent must be above 0, or the divisions below could be by 0.
    if (mAscent <= 0) mAscent = 1;

    const float top = mAscent + GetLeading(true), bottom = mDescent + GetLeading(false);
    for (TGlyph& glyph : mGlyphs) {
        // With ascent 0.75 and descent 0.25 the leading above is 0.1875, so a glyph may rise
        // 0.9375. One that rises 1.25 exceeds this by 4/3 and gets scaleY 0.75.
        const float excess = std::max(-glyph.top / top, glyph.bottom / bottom);
        glyph.scaleY = excess > 1 ? 1 / excess : 1;
    }
}

float TMvecFont::GetLeading(bool above) const {
    return (mAscent + mDescent) / kGlyphPart * (above ? kLeadingAbove : kLeadingBelow);
}

float TMvecFont::GetLinePercent() const {
    return kGlyphPart;
}

int TMvecFont::GetGlyphIndex(unsigned codePoint) const {
    const auto found =
        std::lower_bound(mGlyphs.begin(), mGlyphs.end(), codePoint,
                         [](const TGlyph& glyph, unsigned code) { return glyph.codePoint < code; });
    return found != mGlyphs.end() && found->codePoint == codePoint ? int(found - mGlyphs.begin()) : -1;
}

const TMvecFont::TGlyph* TMvecFont::Glyph(int index) const {
    return index >= 0 && index < GetGlyphCount() ? &mGlyphs[size_t(index)] : nullptr;
}

TGlyphProgram TMvecFont::GetGlyphData(int index) const {
    const TGlyph* glyph = Glyph(index);
    if (!glyph || glyph->program >= unsigned(mImage.bytes())) return {};
    const auto* image = reinterpret_cast<const uint8_t*>(mImage.get_utf8());
    // The pointers lead into mImage, so they are good only while this font lives.
    return {image + glyph->program, image + mImage.bytes(), mId << 32 | glyph->program};
}

float TMvecFont::GetGlyphAdvance(int index) const {
    const TGlyph* glyph = Glyph(index);
    return glyph ? glyph->advance : 0;
}

float TMvecFont::GetGlyphMinX(int index) const {
    const TGlyph* glyph = Glyph(index);
    return glyph ? glyph->minX : 0;
}

float TMvecFont::GetGlyphMaxX(int index) const {
    const TGlyph* glyph = Glyph(index);
    return glyph ? glyph->maxX : 0;
}

float TMvecFont::GetGlyphScaleY(int index) const {
    const TGlyph* glyph = Glyph(index);
    return glyph ? glyph->scaleY : 1;
}

std::shared_ptr<const TMvecFont> TFontData::GetMvec(const str& name) {
    // The reference stays valid through the recursive calls below, because a std::map does not
    // move its entries. Storing the substitute under the missing name means that the file is tried
    // and the log written only once.
    std::shared_ptr<const TMvecFont>& font = mFonts[name];
    if (font) return font;

    str image;
    if (name == TTextGraphic::kDefaultFont)
        image = str(reinterpret_cast<const char*>(kBuiltInFont), kBuiltInFontSize);
    else
        TFile::ReadAll(name, &image);
    auto read = std::make_shared<const TMvecFont>(image);
    if (read->GetGlyphCount() > 0 || name == TTextGraphic::kDefaultFont) return font = read;

    if (name != TTextGraphic::kDefaultFontFile) {
        qkWriteDbg("Font " + name + " not found.  Using default.mvec.");
        return font = GetMvec(TTextGraphic::kDefaultFontFile);
    }
    qkWriteDbg("Font default.mvec not found.  Using Orvandel internal font.");
    return font = GetMvec(TTextGraphic::kDefaultFont);
}

} // namespace OV51
