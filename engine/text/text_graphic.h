#pragma once

#include "engine/core/color.h"
#include "engine/core/rect.h"
#include "engine/core/str.h"
#include "engine/core/vector.h"

#include <memory>
#include <string>
#include <vector>

namespace OV51 {

class TTexture;
struct TDrawSpec;
struct TTextLine;
struct TTextRun;

// A text laid out in a box: marked up, wrapped, aligned, and drawn in one of the engine's own fonts. Make one
// with Create, which picks the way to draw that suits the player's language and keeps the drawn text in a
// texture; the constructor gives the plain kind that draws every glyph each time. Whoever makes it owns it. Main
// thread only.
//
// Markup: <b> <i> <u> <br pad='4'> <font size='20' color='ff8800' face='fonts/arial.mvec'>
// <outline size='2' color='000000' track='wide'> <a id='link' color='0000ff'> <center> <left> <right>
// <tab pos='100'> <cursor>; </b> and the like end a style. Values need their quotes. A backslash takes the next
// character as it stands, U+00AD marks where a word may be broken.
class TTextGraphic {
public:
    enum EFlags : unsigned {
        kCenter = 1,
        kRight = 2,
        kMiddle = 4, // vertically
        kBottom = 8,
        kNoWrap = 16,
        kAutoShrink = 32, // lowers the line height until the text fits the box
        kEvenLines = 64,  // makes the lines alike in length, so that no word ends up alone
    };
    static constexpr const char* kDefaultFont = "__DEFAULT"; // the font that is built into the engine
    // Stands in for fonts and letters that are missing.
    static constexpr const char* kDefaultFontFile = "fonts/default.mvec";

    static TTextGraphic* Create(const str& text, unsigned width, unsigned height, unsigned flags,
                                const str& font, unsigned lineHeight, const TColor& color,
                                bool useAtlas = false);
    // The language that decides between the engine's fonts and the system's; set once at start-up.
    static void SetPreferredLanguage(const str& language);

    TTextGraphic(const str& text, unsigned width, unsigned height, unsigned flags, const str& font,
                 unsigned lineHeight, const TColor& color, bool systemFont = false);
    virtual ~TTextGraphic();
    TTextGraphic(const TTextGraphic&) = delete;
    TTextGraphic& operator=(const TTextGraphic&) = delete;

    // Draws the lines from mScroll on that begin less than clipBottom pixels below the position; without a
    // target onto the screen or the current render target, in the renderer's 2D mode.
    virtual void Draw(const TVec2& position, unsigned clipBottom, float scale = 1, float alpha = 1,
                      const std::shared_ptr<TTexture>& target = nullptr);

    // Draws it as a sprite: the anchor, a point of the box, lands on spec's place, and the text turns and grows
    // about it.
    void DrawSprite(const TDrawSpec& spec, const TVec2& anchor);

    // What changes the layout lays the text out again at once, unless said otherwise.
    virtual void SetText(const str& text);
    void         SetFont(const str& name); // from the next layout on
    void         SetFlags(unsigned flags);
    void         SetColor(const TColor& color);
    void         SetLineHeight(unsigned height);
    void         SetLinePadding(int pixels);                   // space below each line; no new layout
    void SetRotation(float degrees, int centerX, int centerY); // about a point of the box or beside it
    void SetAlphaBlend() { mAccumulateAlpha = true; }          // for drawing into a transparent texture

    const str& GetText() const { return mText; }
    const str& GetFont() const { return mFont; }
    unsigned   GetFlags() const { return mFlags; }
    TColor     GetColor() const { return mColor; }
    unsigned   GetLineHeight() const { return mLineHeight; } // after shrinking
    unsigned   GetRequestedLineHeight() const { return mRequestedLineHeight; }
    unsigned   GetWidth() const { return mWidth; }
    unsigned   GetHeight() const { return mHeight; }
    float      GetAngleOfRotation() const; // radians

    // The layout as it came out
    int  GetLineCount() const;
    void GetTextBounds(TRect* bounds, float scale = 1) const; // from the first visible line on
    int  GetMaxScroll(float scale = 1) const;
    const std::vector<TTextLine>& GetLines() const { return mLines; } // text_layout.h

    // Links
    str  Pick(const TPoint& point) const; // the id of the link there, or empty
    bool Rollover(const TPoint* point);   // marks it; null for no point. True when that changed something

    bool       IsCodePointPrintable(unsigned code, bool orInDefaultFont) const;
    static str stripHTMLTags(str text);

    float mScroll = 0; // the first visible line, set by whoever scrolls the text; a fraction shows part of it

protected:
    str      mText;
    str      mFont;
    TColor   mColor;
    unsigned mFlags;
    unsigned mWidth, mHeight;
    unsigned mLineHeight;
    unsigned mRequestedLineHeight;
    int      mLinePadding = 0;
    unsigned mRevision = 0; // counts the changes that show; whoever keeps a picture of the text compares it

private:
    struct TPen;

    void  RenderText();
    void  EvenLines();
    int   GetFirstVisibleLine() const;
    float GetHiddenHeight() const; // of that line, above the box
    void  DrawRun(const TTextRun& run, TPen* pen, bool outlinePass) const;

    std::u32string         mCharacters; // the text by code point
    std::vector<TTextLine> mLines;
    int                    mTop = 0; // where in the box the text is anchored
    int                    mTotalHeight = 0;
    float                  mVerticalOffset = 0;
    float                  mCosine = 1, mSine = 0;
    int                    mCenterX = 0, mCenterY = 0;
    str                    mHoveredLink;
    bool                   mSystemFont;
    bool                   mAccumulateAlpha = false;
};

} // namespace OV51
