/*
 * Holds a text with its style and box, and turns them into placed lines that can be measured,
 * scrolled and searched for links. A new text, flag set, colour or line height goes through
 * RenderText, which builds a TTextLayout, takes over its lines and works out where the block hangs
 * in the box. Bounds, scrolling and link lookup read those lines. RenderText, SetFont,
 * SetLinePadding and Rollover raise mRevision, by which a kept picture is known to be stale.
 */
#include "engine/text/text_graphic.h"

#include "engine/text/text_layout.h"
#include "engine/text/text_markup.h"

#include <numbers>

namespace OV51 {

TTextGraphic::TTextGraphic(const str& text, unsigned width, unsigned height, unsigned flags, const str& font,
                           unsigned lineHeight, const TColor& color, bool systemFont)
    : mColor(color)
    , mFlags(flags)
    , mWidth(width)
    , mHeight(height)
    , mLineHeight(lineHeight)
    , mRequestedLineHeight(lineHeight)
    , mSystemFont(systemFont) {
    // The font has to come before the text, because SetText lays out at once and SetFont does not.
    // An empty text equals the initial mText and so leaves no lines.
    if (!systemFont) SetFont(font);
    TTextGraphic::SetText(text);
}

TTextGraphic::~TTextGraphic() = default;

void TTextGraphic::SetText(const str& text) {
    if (mText == text) return;
    mText = text;
    mCharacters = GetCharacters(text);
    RenderText();
}

void TTextGraphic::SetFont(const str& name) {
    const str font = name.empty() ? str(kDefaultFont) : name;
    if (mFont == font) return;
    mFont = font;
    ++mRevision;
}

void TTextGraphic::SetFlags(unsigned flags) {
    if (mFlags == flags) return;
    mFlags = flags;
    RenderText();
}

void TTextGraphic::SetColor(const TColor& color) {
    if (mColor == color) return;
    mColor = color;
    RenderText();
}

void TTextGraphic::SetLineHeight(unsigned height) {
    if (mLineHeight == height) return;
    mLineHeight = mRequestedLineHeight = height;
    RenderText();
}

void TTextGraphic::SetLinePadding(int pixels) {
    if (mLinePadding != pixels) ++mRevision;
    mLinePadding = pixels;
}

void TTextGraphic::SetRotation(float degrees, int centerX, int centerY) {
    const float angle = degrees * std::numbers::pi_v<float> / 180;
    float       cosine = std::cos(angle), sine = std::sin(angle);
    // A full turn leaves the float sine slightly off zero; snapping gives 360 degrees the same
    // exact placement as 0.
    if (std::abs(cosine - 1) <= 0.0001f && std::abs(sine) <= 0.0001f) {
        cosine = 1;
        sine = 0;
    }
    mCosine = cosine;
    mSine = sine;
    mCenterX = centerX;
    mCenterY = centerY;
}

float TTextGraphic::GetAngleOfRotation() const {
    return std::atan2(mSine, mCosine);
}

void TTextGraphic::RenderText() {
    ++mRevision;
    // Starts from the requested height, not from the last shrunk one, so that a shorter text can
    // grow back.
    mLineHeight = mRequestedLineHeight;
    if (mSystemFont) return;
    while (true) {
        TTextLayout layout(mCharacters, mWidth, mFlags, {mFont, int(mLineHeight), mColor});
        const bool  fits = !layout.mOverflow && layout.mTotalHeight <= int(mHeight);
        mLines = std::move(layout.mLines);
        mTotalHeight = layout.mTotalHeight;
        // A request of 24 that first fits at 21 takes four layouts. The height stops at 1 even
        // when the text still does not fit; sizes set by font tags do not shrink with it.
        if (fits || !(mFlags & kAutoShrink) || mLineHeight < 2) break;
        --mLineHeight;
    }
    if (mFlags & kEvenLines) EvenLines();
    mTop = 0;
    mVerticalOffset = 0;
    if (mFlags & kMiddle) {
        // Drawing scales the offset but not the anchor. In a box of 100, a text of 30 gets 50 and
        // -15: it spans 35 to 65, and 20 to 80 at scale 2.
        mTop = int(mHeight / 2);
        mVerticalOffset = float(-mTotalHeight) / 2;
    } else if (mFlags & kBottom) {
        mTop = int(mHeight);
        mVerticalOffset = float(-mTotalHeight);
    }
}

// Wraps at the smallest width that needs neither more lines nor more words broken.
void TTextGraphic::EvenLines() {
    if (mLines.size() < 2) return;
    const auto wrap = [this](unsigned width) {
        return TTextLayout(mCharacters, mWidth, mFlags, {mFont, int(mLineHeight), mColor}, width);
    };
    const int brokenWords = wrap(mWidth).mBrokenWords;
    // Bisects between a width that fails and one that will do. From 200 it tries 100, then 150 if
    // that took another line, otherwise 50. mLines is replaced only by a layout that passes, so it
    // ends up matching the last good width.
    for (unsigned tooNarrow = 0, wide = mWidth; wide - tooNarrow > 1;) {
        const unsigned width = (tooNarrow + wide) / 2;
        TTextLayout    layout = wrap(width);
        if (layout.mLines.size() > mLines.size() || layout.mBrokenWords > brokenWords) {
            tooNarrow = width;
        } else {
            wide = width;
            mLines = std::move(layout.mLines);
            mTotalHeight = layout.mTotalHeight;
        }
    }
}

int TTextGraphic::GetLineCount() const {
    return int(mLines.size());
}

int TTextGraphic::GetFirstVisibleLine() const {
    return int(std::clamp(mScroll, 0.0f, float(mLines.size())));
}

float TTextGraphic::GetHiddenHeight() const {
    const size_t first = size_t(GetFirstVisibleLine());
    if (first >= mLines.size()) return 0;
    // At mScroll 2.25, with a line of 20 and a padding of 4, a quarter of 24 is hidden: 6 pixels.
    return std::max(0.0f, mScroll - float(first)) * float(mLines[first].height + mLinePadding);
}

void TTextGraphic::GetTextBounds(TRect* bounds, float scale) const {
    *bounds = {0, mTop + int(scale * mVerticalOffset), 0, 0};
    bounds->bottom = int(float(bounds->top) + scale * float(mTotalHeight));
    bool first = true;
    for (size_t i = size_t(GetFirstVisibleLine()); i < mLines.size(); ++i) {
        const TTextLine& line = mLines[i];
        if (line.runs.empty()) continue;
        const auto place = [&](int x) { return int(float(line.anchor) + scale * (float(x) + line.offset)); };
        const int  left = place(line.runs.front().startX), right = place(line.runs.back().endX);
        bounds->left = first ? left : std::min(bounds->left, left);
        bounds->right = first ? right : std::max(bounds->right, right);
        first = false;
    }
}

int TTextGraphic::GetMaxScroll(float scale) const {
    float height = 0;
    for (size_t i = mLines.size(); i-- > 0;) {
        height += scale * float(mLinePadding + mLines[i].height);
        if (height > float(mHeight)) return int(i) + 1;
    }
    return 0;
}

str TTextGraphic::Pick(const TPoint& point) const {
    float y = float(mTop) + mVerticalOffset - GetHiddenHeight();
    for (size_t i = size_t(GetFirstVisibleLine()); i < mLines.size(); ++i) {
        const TTextLine& line = mLines[i];
        // The padding above a line counts as the line's own, so neighbours leave no gap between
        // them.
        if (float(point.y) >= y - float(mLinePadding) && float(point.y) < y + float(line.height))
            for (const TTextRun& run : line.runs) {
                const float x = float(point.x) - line.offset - float(line.anchor);
                if (x >= float(run.startX) && x < float(run.endX)) return run.linkId;
            }
        y += float(mLinePadding + line.height);
    }
    return str();
}

bool TTextGraphic::Rollover(const TPoint* point) {
    const str link = point ? Pick(*point) : str();
    if (link == mHoveredLink) return false;
    mHoveredLink = link;
    ++mRevision;
    return true;
}

bool TTextGraphic::IsCodePointPrintable(unsigned code, bool orInDefaultFont) const {
    if (mSystemFont) return true; // the system finds a font for everything
    TFontData& fonts = *TFontData::GetInstance();
    return fonts.GetMvec(mFont)->GetGlyphIndex(code) >= 0 ||
           (orInDefaultFont && fonts.GetMvec(kDefaultFontFile)->GetGlyphIndex(code) >= 0);
}

str TTextGraphic::stripHTMLTags(str text) {
    while (true) {
        const int open = text.find('<');
        const int close = open < 0 ? -1 : text.find('>', {}, open);
        if (close < 0) return text;
        text.erase(open, close - open + 1);
    }
}

} // namespace OV51
