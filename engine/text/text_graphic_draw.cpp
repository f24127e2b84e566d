/*
 * Draws the laid-out lines glyph by glyph through the shared TQkMiniVecDraw. Draw finds the
 * rotated start of each line's baseline and walks its runs twice, outlines first, while DrawRun
 * moves a pen along by the same advances that the layout measured with. DrawSprite turns a
 * sprite's matrix into a rotation and a scale for Draw.
 */
#include "engine/render/draw_spec.h"
#include "engine/text/mini_vec_draw.h"
#include "engine/text/text_graphic.h"
#include "engine/text/text_layout.h"

#include <numbers>

namespace OV51 {

namespace {

constexpr float kBoldStroke = 0.0125f; // of the line's height

// A square of one unit, from which underlines and text cursors are made: 1.0 is 128 in a font's steps.
constexpr uint8_t kSquare[] = {2, 1,   4, 0, 0, 0, 0,   5, 128, 0, 0, 0, 5, 128,
                               0, 128, 0, 5, 0, 0, 128, 0, 5,   0, 0, 0, 0, 8};

} // namespace

// Where the next glyph goes: quarter pixels along the line and below its baseline, before rotation.
struct TTextGraphic::TPen {
    TQkMiniVecDraw* draw;
    float           scale, alpha;
    float           x = 0;
    bool            italic = false;

    void DrawGlyph(const TGlyphProgram& program, const TGlyphStyle& style, float right, float down) const {
        const float px = x + right;
        draw->Draw(program, style, px * style.cosine - down * style.sine,
                   px * style.sine + down * style.cosine);
    }
    // The style is a copy, so the caller's keeps its own scales. The bar stays upright in italic
    // text but takes on the run's outline.
    void DrawBar(TGlyphStyle style, float left, float top, float width, float height) const {
        style.scaleX = width;
        style.scaleY = height;
        style.italic = false;
        DrawGlyph({kSquare, kSquare + sizeof kSquare}, style, left, top);
    }
};

void TTextGraphic::Draw(const TVec2& position, unsigned clipBottom, float scale, float alpha,
                        const std::shared_ptr<TTexture>& target) {
    // Written this way round, the test turns away NaN as well as zero and negative scales.
    if (!(scale > 0)) return;
    TQkMiniVecDraw* draw = TQkMiniVecDraw::GetInstance();
    draw->SetTextureMode(mAccumulateAlpha ? TQkMiniVecDraw::kAccumulate : TQkMiniVecDraw::kBlend);

    const float hidden = GetHiddenHeight();
    float       y = mVerticalOffset; // the text grows from its anchor, whose own place stays
    for (size_t i = size_t(GetFirstVisibleLine()); i < mLines.size(); ++i) {
        const TTextLine& line = mLines[i];
        const float      bottom = (float(mTop) + y + float(mLineHeight)) * scale;
        if (bottom >= 0 && bottom <= float(clipBottom)) {
            const float x = float(line.anchor) + scale * line.offset - float(mCenterX);
            // The baseline is in quarter pixels, hence the division. The place is taken relative
            // to the centre, turned and moved back: at 90 degrees, a point 10 to the right of the
            // centre lands 10 below it.
            const float down =
                float(mTop) + (y - hidden + float(line.baseline) / 4) * scale - float(mCenterY);
            const TVec2 start = position + TVec2(float(mCenterX) + x * mCosine - down * mSine,
                                                 float(mCenterY) + x * mSine + down * mCosine);
            draw->Start(start.x, start.y, target);
            // All outlines of a line go down before its fills, or one run's outline would cover
            // its neighbour's letters. Each pass needs a fresh pen to start at the line's
            // beginning.
            for (const bool outlinePass : {true, false}) {
                TPen pen = {draw, scale, alpha};
                for (const TTextRun& run : line.runs) DrawRun(run, &pen, outlinePass);
            }
        }
        y += float(mLinePadding + line.height);
    }
    draw->Stop();
}

void TTextGraphic::DrawSprite(const TDrawSpec& spec, const TVec2& anchor) {
    const TVec2 axis(spec.matrix.m[0]), position(spec.matrix.m[2]);
    // Only the matrix's first axis is read, for angle and scale alike: (0, 2) means 90 degrees at
    // scale 2. The rotation stays set for later calls of Draw.
    const float scale = axis.Length();
    SetRotation(std::atan2(axis.y, axis.x) * 180 / std::numbers::pi_v<float>, int(anchor.x), int(anchor.y));
    Draw(position - anchor, unsigned(std::ceil(float(mHeight) * scale)), scale, spec.alpha);
}

void TTextGraphic::DrawRun(const TTextRun& run, TPen* pen, bool outlinePass) const {
    const bool  hovered = !run.linkId.empty() && run.linkId == mHoveredLink;
    const bool  visible = !outlinePass || run.outline > 0;
    const float scale = run.scale * pen->scale; // quarter pixels in a font unit

    TGlyphStyle style;
    style.cosine = mCosine;
    style.sine = mSine;
    style.italic = run.italic;
    if (run.bold) style.bold = float(run.size) * pen->scale * kBoldStroke;
    if (outlinePass) style.outline = run.outline * pen->scale + style.bold;
    // The outline pass leaves out what the fill will cover, so that the two meet without a seam.
    pen->draw->SetColor(TGlyphScanner::kOutlineStroke, run.outlineColor, pen->alpha);
    pen->draw->SetColor(TGlyphScanner::kFill, hovered ? run.linkColor : run.color,
                        outlinePass ? 0 : pen->alpha);

    // Matches the shift that OpenRun adds when the slant changes; if the two differ, letters leave
    // the place that was measured for them.
    if (run.italic != pen->italic) pen->x += run.GetItalicShift() * pen->scale;
    pen->italic = run.italic;
    const float start = pen->x;
    for (int i = run.first; i <= run.last; ++i) {
        // Passes over the backslash of an escape; one that ends the run is drawn as itself.
        if (mCharacters[size_t(i)] == '\\' && i < run.last) ++i;
        const int glyph = run.FindGlyph(mCharacters[size_t(i)]);
        if (glyph < 0) continue;
        style.scaleX = scale;
        style.scaleY = scale * run.font->GetGlyphScaleY(glyph);
        if (visible)
            pen->DrawGlyph(run.font->GetGlyphData(glyph), style, run.GetWideMargin() * pen->scale, 0);
        // The pen also moves in a pass that draws nothing, so that the runs behind keep their
        // places.
        pen->x += run.GetAdvance(glyph) * pen->scale;
    }
    if (visible && run.cursor)
        pen->DrawBar(style, 0, -run.font->GetAscent() * scale, 3,
                     (run.font->GetAscent() + run.font->GetDescent()) * scale);
    if (visible && run.underline) {
        const float width = pen->x - start;
        // The width is known only after the letters, so the pen goes back for the bar and then
        // returns.
        pen->x = start;
        pen->DrawBar(style, 0, 8, width, 3);
        pen->x += width;
    }
    if (run.tab) pen->x = float(run.tab) * pen->scale;
}

} // namespace OV51
