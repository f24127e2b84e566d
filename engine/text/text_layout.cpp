/*
 * Turns marked-up characters into lines of runs, each run with one font and one style, measured in
 * quarter pixels while a line grows. The constructor calls AddLine until the text is used up:
 * FillLine reads on, ApplyTag changes mState, AddCharacter widens the current run, and FinishLine
 * sets the height and alignment. A line that gets too wide is read again up to its last break.
 * mState and mNext carry over from line to line, so lines can only be made in order.
 */
#include "engine/text/text_layout.h"

#include "engine/text/text_graphic.h"
#include "engine/text/text_markup.h"

namespace OV51 {

namespace {

constexpr char32_t kSoftHyphen = 0xAD;
constexpr float    kMargin = 4; // quarter pixels that stay free at each end of a line
constexpr float    kLargestOutline = 100;

int ToPixels(float quarters) {
    return int(std::lround(quarters)) / 4;
}

} // namespace

int TTextRun::FindGlyph(char32_t character) const {
    return font->GetGlyphIndex(character == kSoftHyphen ? '-' : character);
}

float TTextRun::GetAdvance(int glyph) const {
    // Drawing moves its pen by this, so it has to agree with what AddCharacter adds to x and
    // allowance, leaving aside the overhang and the extras of a line's first glyph.
    return font->GetGlyphAdvance(glyph) * scale + 2 * outline + 2 * GetWideMargin();
}

// A line as it grows; measures in quarter pixels.
struct TTextLayout::TLine {
    TTextLine result;
    bool      open = false;   // whether the last run goes on
    bool      italic = false; // the slant of the last run
    bool      empty = true;   // no glyph yet
    float     x = 0;
    float     allowance = 0; // what outlines add to the width
    float     overhang = 0;  // of the last glyph beyond its advance
    float     shift = 0;     // brings the first glyph to the margin
    int       pad = 0;
    bool      hasBreak = false;
    TBreak    lastBreak;

    void NoteBreak(const TBreak& place) {
        lastBreak = place;
        hasBreak = true;
    }
    void CloseRun() {
        if (open) result.runs.back().endX = ToPixels(x + allowance);
        open = false;
    }
    bool IsWiderThan(unsigned pixels, float more = 0) const {
        // x already holds the margin on the left, and this adds the one on the right: in 100
        // pixels, 396 quarters fit and 397 do not.
        return std::lround(x + allowance + more + kMargin) > 4 * long(pixels);
    }
};

TTextLayout::TTextLayout(const std::u32string& text, unsigned width, unsigned flags,
                         const TTextState::TFont& font, unsigned wrapWidth)
    : mText(text)
    , mWidth(width)
    , mWrapWidth(std::min(width, wrapWidth))
    , mFlags(flags)
    , mFallback(TFontData::GetInstance()->GetMvec(TTextGraphic::kDefaultFontFile)) {
    mState.fonts = {font};
    while (mNext < mText.size()) AddLine();
}

// A line that turns out too long is laid out once more from its start, so that nothing behind its break, runs or
// markup, has to be taken back.
void TTextLayout::AddLine() {
    const TTextState             state = mState;
    const size_t                 start = mNext;
    const TTextState::EAlignment alignment = state.alignments.back();

    TLine line;
    if (!FillLine(&line, nullptr)) {
        const TBreak cut = line.lastBreak;
        mState = state;
        mNext = start;
        line = TLine();
        FillLine(&line, &cut);
        mNext = cut.next;
        // In "ab cd" the break at the space has end 2 and next 3, which drops the space. Equal
        // values mean a cut inside a word, at a soft hyphen or between two letters.
        if (cut.end == cut.next) ++mBrokenWords;
    }
    // Alignment tags end their line, so the value from the line's start holds for all of it.
    // FinishLine tests it against the kCenter and kRight bits, which EAlignment's values therefore
    // have to match.
    FinishLine(&line, alignment == TTextState::kAsFlags ? mFlags : unsigned(alignment));
}

bool TTextLayout::FillLine(TLine* line, const TBreak* cut) {
    const size_t end = cut ? cut->end : mText.size();
    const bool   wraps = !cut && !(mFlags & TTextGraphic::kNoWrap);
    TTextTag     tag;
    while (mNext < end) {
        const size_t start = mNext;
        char32_t     character = mText[mNext];
        if (character == '<') {
            if (const size_t length = tag.Read(mText, mNext)) {
                mNext += length;
                if (ApplyTag(line, tag)) break;
                continue;
            }
        }
        ++mNext;
        if (character == '\n') {
            // It counts as a part of the line, which is so as high as the font even when it holds nothing else.
            AddCharacter(line, character, start);
            break;
        }
        // An unescaped soft hyphen is drawn only in the second pass, when the line is cut right
        // behind it. Otherwise it is a possible break, if the hyphen still fits, and it closes the
        // run so that drawing passes over it.
        if (character == kSoftHyphen && !(cut && cut->hyphen && mNext == end)) {
            if (!line->open) continue;
            const TTextRun& run = line->result.runs.back();
            if (!line->IsWiderThan(mWrapWidth, run.GetAdvance(run.FindGlyph(character))))
                line->NoteBreak({mNext, mNext, true});
            line->CloseRun();
            continue;
        }
        if (character == ' ') line->NoteBreak({start, mNext});
        // Coming after the tests above, this lets an escaped bracket through as plain text, and an
        // escaped space is no place to break.
        if (character == '\\' && mNext < end) character = mText[mNext++];

        const bool first = line->empty;
        AddCharacter(line, character, start);
        // With no break noted, the first glyph stays even if it alone is too wide, so that the
        // text moves on. A later glyph is then cut off at its own start.
        if (wraps && line->IsWiderThan(mWrapWidth) && (line->hasBreak || !first)) {
            if (!line->hasBreak) line->NoteBreak({start, start});
            return false;
        }
    }
    line->CloseRun();
    return true;
}

void TTextLayout::AddCharacter(TLine* line, char32_t character, size_t start) {
    const TTextRun*    run = line->open ? &line->result.runs.back() : nullptr;
    // A run in a substitute font keeps the wanted one in homeFont, so the next letter tries that
    // first again. The fallback comes second; a letter that both lack stays in the open run's font
    // instead of splitting the run.
    const TFontPointer home = !run            ? TFontData::GetInstance()->GetMvec(mState.fonts.back().face)
                              : run->homeFont ? run->homeFont
                                              : run->font;
    TFontPointer       font = home;
    if (home->GetGlyphIndex(character) < 0) {
        if (mFallback->GetGlyphIndex(character) >= 0)
            font = mFallback;
        else if (run)
            font = run->font;
    }
    if (run && run->font != font) line->CloseRun();
    if (!line->open) OpenRun(line, start, font, font == home ? nullptr : home);

    TTextRun& current = line->result.runs.back();
    current.last = int(mNext) - 1;
    const int glyph = current.FindGlyph(character);
    // The character stays in the run's range but takes no width; DrawRun skips it likewise.
    if (glyph < 0) return;
    // Only the last glyph needs room beyond its advance. With advance 10, right edge 12 and scale
    // 2, a glyph adds 20 + 4, and the next one takes the 4 back.
    line->x -= line->overhang;
    if (line->empty) {
        // Puts the glyph's left edge on the margin: at scale 2, a left edge of -3 gives 4 + 6 =
        // 10.
        line->shift = kMargin - current.scale * font->GetGlyphMinX(glyph);
        line->x += line->shift;
        line->allowance += 2 * current.outline;
        line->empty = false;
    }
    line->overhang = std::max(0.0f, font->GetGlyphMaxX(glyph) - font->GetGlyphAdvance(glyph)) * current.scale;
    line->x += font->GetGlyphAdvance(glyph) * current.scale + 2 * current.GetWideMargin() + line->overhang;
    line->allowance += 2 * current.outline;
}

void TTextLayout::OpenRun(TLine* line, size_t start, const TFontPointer& font, const TFontPointer& homeFont) {
    const TTextState::TFont& wanted = mState.fonts.back();
    TTextRun                 run;
    run.font = font;
    run.homeFont = homeFont;
    run.size = wanted.size;
    // Quarter pixels in a font unit: size 20, a line percent of 1 and 1000 units of ascent and
    // descent give 0.08, so those 1000 units fill 80 quarters, or 20 pixels.
    run.scale = float(run.size) * font->GetLinePercent() * 4 / (font->GetAscent() + font->GetDescent());
    run.baseline = int(run.scale * (font->GetAscent() + font->GetLeading(true)));
    run.first = int(start);
    // An empty range until AddCharacter extends it. A run made just for a cursor or tab keeps it,
    // and FinishLine leaves such runs out of the height.
    run.last = run.first - 1;
    run.startX = run.endX = ToPixels(line->x);
    run.color = wanted.color;
    run.linkColor = mState.linkColor;
    run.linkId = mState.linkId;
    run.outline = mState.outline;
    run.outlineColor = mState.outlineColor;
    run.bold = mState.bold;
    run.italic = mState.italic;
    run.underline = mState.underline;
    run.wide = mState.wide;
    if (run.italic != line->italic) line->x += run.GetItalicShift();
    line->italic = run.italic;
    line->result.runs.push_back(run);
    line->open = true;
}

// True when the tag ends the line. Bold, italic, underline and outline are switches that one end
// tag turns off, however often they were begun; fonts and alignments are stacks whose bottom entry
// stays, so surplus end tags do nothing to them.
bool TTextLayout::ApplyTag(TLine* line, const TTextTag& tag) {
    // The run that a cursor or a tab stands behind
    const auto lastRun = [&]() -> TTextRun& {
        // A tab acts at the end of its run, so whatever follows one needs a run of its own.
        if (line->result.runs.empty() || line->result.runs.back().tab) {
            OpenRun(line, mNext, TFontData::GetInstance()->GetMvec(mState.fonts.back().face), nullptr);
            line->CloseRun();
        }
        return line->result.runs.back();
    };
    const auto popAlignment = [&] {
        if (mState.alignments.size() > 1) mState.alignments.pop_back();
        return true;
    };
    const auto pushAlignment = [&](TTextState::EAlignment alignment) {
        mState.alignments.push_back(alignment);
        return true;
    };

    line->CloseRun();
    str value;
    switch (tag.GetKind()) {
    case TTextTag::kUnknown:
        break;
    case TTextTag::kBreak:
        line->pad = tag.GetInt("pad", 0);
        return true;
    case TTextTag::kEndParagraph:
        return true;
    case TTextTag::kLink:
        if (tag.GetAttribute("id", &value)) mState.linkId = value;
        // The link colour shows only while the link is hovered; without a colour in the tag it is
        // the current font's.
        mState.linkColor = mState.fonts.back().color;
        tag.GetColor("color", &mState.linkColor);
        break;
    case TTextTag::kEndLink:
        mState.linkId = "";
        mState.linkColor = mState.fonts.back().color;
        break;
    case TTextTag::kBold:
        mState.bold = true;
        break;
    case TTextTag::kEndBold:
        mState.bold = false;
        break;
    case TTextTag::kItalic:
        mState.italic = true;
        break;
    case TTextTag::kEndItalic:
        mState.italic = false;
        break;
    case TTextTag::kUnderline:
        mState.underline = true;
        break;
    case TTextTag::kEndUnderline:
        mState.underline = false;
        break;
    case TTextTag::kCursor:
        lastRun().cursor = true;
        break;
    case TTextTag::kCenter:
        return pushAlignment(TTextState::kCenter);
    case TTextTag::kLeft:
        return pushAlignment(TTextState::kLeft);
    case TTextTag::kRight:
        return pushAlignment(TTextState::kRight);
    case TTextTag::kEndCenter:
    case TTextTag::kEndLeft:
    case TTextTag::kEndRight:
        return popAlignment();
    case TTextTag::kFont: {
        TTextState::TFont font = mState.fonts.back();
        font.size = std::max(1, tag.GetInt("size", font.size));
        tag.GetColor("color", &font.color, true);
        tag.GetAttribute("face", &font.face);
        mState.fonts.push_back(font);
        break;
    }
    case TTextTag::kEndFont:
        if (mState.fonts.size() > 1) mState.fonts.pop_back();
        break;
    case TTextTag::kOutline:
        mState.outline = 2;
        if (tag.GetAttribute("size", &value)) {
            const float size = value.to_float();
            mState.outline = size > 0 ? std::min(size, kLargestOutline) : 0; // 0 for what is no number, too
        }
        mState.outlineColor = {0, 0, 0, 1};
        tag.GetColor("color", &mState.outlineColor);
        if (!tag.GetAttribute("track", &value) || value == "narrow")
            mState.wide = false;
        else if (value == "wide")
            mState.wide = true;
        break;
    case TTextTag::kEndOutline:
        mState.outline = 0;
        mState.outlineColor = {};
        mState.wide = false;
        break;
    case TTextTag::kTab:
        line->x = float(4 * std::max(0, tag.GetInt("pos", 0)));
        // The overhang belongs to the glyph before the tab; left in, it would pull the next glyph
        // back from the tab's place.
        line->overhang = 0;
        lastRun().tab = int(line->x);
        break;
    }
    return false;
}

void TTextLayout::FinishLine(TLine* line, unsigned flags) {
    TTextLine& result = line->result;
    float      wideOutline = 0;
    for (const TTextRun& run : result.runs) {
        if (run.last < run.first) continue;
        result.height = std::max(result.height, run.size);
        result.baseline = std::max(result.baseline, run.baseline);
        if (run.wide) wideOutline = std::max(wideOutline, run.outline);
    }
    result.height += int(2 * wideOutline) + line->pad;

    const int right = ToPixels(line->x + line->allowance);
    // In 200 pixels, a centred line of 60 gets anchor 100 and offset -30, so scaling keeps its
    // middle in place. Centring wins when both flags are set.
    if (flags & TTextGraphic::kCenter) {
        result.anchor = int(mWidth / 2);
        result.offset = float(-right) / 2;
    } else if (flags & TTextGraphic::kRight) {
        result.anchor = int(mWidth) - 1;
        result.offset = float(-right);
    }
    result.offset += line->shift / 4 + 0.5f;
    mTotalHeight += result.height;
    // Wrapping cannot prevent this for a lone wide glyph, a far tab or kNoWrap. One such line
    // marks the whole layout, and RenderText then shrinks it if kAutoShrink is set.
    mOverflow = mOverflow || right > int(mWidth);
    mLines.push_back(std::move(result));
}

} // namespace OV51
