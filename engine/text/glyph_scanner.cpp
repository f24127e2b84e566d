/*
 * Turns glyph outlines into spans of covered pixels by walking sample rows, four to a pixel. Scan
 * has ReadProgram send each line and curve through Transform and AddEdge into mEdges, then moves
 * down the rows with the edges that meet each one. ScanRow cuts a row into runs of one colour,
 * HLineBatch adds these up in mCoverage, and HLineBatchFlush makes spans of the sums once a pixel
 * row is complete. The buffers are members kept for the next glyph, so a scanner can do only one
 * Scan at a time.
 */
#include "engine/text/glyph_scanner.h"

#include "engine/files/byte_reader.h"

#include <numbers>

namespace OV51 {

namespace {

constexpr int kSamples = 4;  // across a pixel, each way
constexpr int kReach = 1600; // pixels that a glyph may extend from the pen, each way
constexpr int kChords = 3;   // straight edges that stand for a curve
// Layers below this number count the direction of their edges; those from it on are filled
// even-odd.
constexpr int kStrokeLayers = 2;

// The first sample whose middle lies at or behind the place.
int FirstSample(float place) {
    constexpr float kLimit = kReach * kSamples;
    // Sample n has its middle at n + 0.5: place 2.5 gives 2, place 2.6 gives 3. The clamp to 6400
    // either way keeps the later column indices inside the coverage buffer.
    return int(std::ceil(std::clamp(place, -kLimit, kLimit) - 0.5f));
}

} // namespace

// Spans are appended, so the caller clears the vector. mCoverage needs no clearing, as each flush
// leaves it zeroed.
void TGlyphScanner::Scan(const TGlyphProgram& program, const TGlyphStyle& style, int x, int y,
                         std::vector<TGlyphSpan>* spans) {
    mStyle = style;
    mPenX = x;
    mPenY = y;
    mEdges.clear();
    mActive.clear();
    mOwnColors.clear();
    ReadProgram(program);
    if (mEdges.empty()) return;

    std::sort(mEdges.begin(), mEdges.end(),
              [](const TEdge& a, const TEdge& b) { return a.firstRow < b.firstRow; });
    size_t next = 0;
    int    row = mEdges[0].firstRow;
    for (; next < mEdges.size() || !mActive.empty(); ++row) {
        for (; next < mEdges.size() && mEdges[next].firstRow == row; ++next) mActive.push_back(mEdges[next]);
        ScanRow();
        // lastRow still belongs to the edge, so it goes only after the row is scanned; the others
        // then move on to the middle of the next row.
        std::erase_if(mActive, [row](const TEdge& edge) { return edge.lastRow == row; });
        for (TEdge& edge : mActive) edge.x += edge.step;
        // Mask and shift hold above the pen too: row -1 ends pixel row -1, just as row 7 ends
        // pixel row 1.
        if ((row & (kSamples - 1)) == kSamples - 1) HLineBatchFlush(row >> 2, spans);
    }
    // For a last pixel row left incomplete: when row 5 was the last, row is now 6 and 6 >> 2 = 1.
    // If row 7 was the last, its flush is done and this one finds nothing.
    HLineBatchFlush(row >> 2, spans);
}

void TGlyphScanner::ReadProgram(const TGlyphProgram& program) {
    TByteReader reader(program.begin, size_t(program.end - program.begin));
    TPoint2     pen = {0, 0};
    size_t      layerColors = 0; // colours that earlier layers brought along
    uint8_t     fillA = 0, fillB = 0;
    mFillLayer = kStrokeLayers;

    const auto readPoint = [&]() -> TPoint2 {
        // Coordinates come in 128ths of a font unit, x first: 192 means 1.5.
        const float x = float(reader.S16()) / 128, y = float(reader.S16()) / 128;
        return {x, y};
    };
    const auto lineTo = [&](TPoint2 to) {
        AddEdge(Transform(pen), Transform(to));
        pen = to;
    };
    while (true) {
        const int opcode = reader.U8();
        TPoint2   control = pen, to = pen;
        if (opcode == 6) control = readPoint();
        if (opcode >= 4 && opcode <= 6) to = readPoint();
        // Points are read before this test, so a truncated one adds no edge; the edges gathered so
        // far are still drawn.
        if (!reader.Ok()) return; // cut short by the font's end
        switch (opcode) {
        case 1:
            // The first fill layer is 2 and the last 3; further layers of the program share the
            // last.
            if (mFillLayer + 1 < kLayers) ++mFillLayer;
            layerColors = mOwnColors.size();
            fillA = fillB = 0;
            break;
        case 2:
            fillA = reader.U8();
            break;
        case 3:
            fillB = reader.U8();
            break;
        case 4:
            pen = to;
            break;
        case 5:
            lineTo(to);
            break;
        case 6: {
            const TPoint2 from = pen;
            for (int i = 1; i <= kChords; ++i) {
                // The weights of a quadratic Bezier curve, at t = 1/3: 4/9, 4/9 and 1/9. The last
                // chord takes the end point itself, so that rounding leaves no gap before the next
                // edge.
                const float t = float(i) / kChords, a = (1 - t) * (1 - t), b = 2 * t * (1 - t), c = t * t;
                lineTo(i == kChords ? to
                                    : TPoint2{a * from.x + b * control.x + c * to.x,
                                              a * from.y + b * control.y + c * to.y});
            }
            break;
        }
        case 7: {
            const unsigned red = reader.U8(), green = reader.U8(), blue = reader.U8();
            // At most 254 colours, as 255 is the outline stroke's.
            if (mOwnColors.size() < kOutlineStroke - 1) mOwnColors.push_back(red << 16 | green << 8 | blue);
            break;
        }
        default:
            return;
        }
        // Worked out after every opcode, so a new fill counts from the next line on. Fill numbers
        // start anew in each layer: with two colours from earlier layers, fill 1 becomes colour 3.
        const unsigned fill = fillA ? fillA : fillB;
        mFillColor =
            fill ? uint8_t(std::min<size_t>(layerColors + fill, kOutlineStroke - 1)) : uint8_t(kNone);
    }
}

TGlyphScanner::TPoint2 TGlyphScanner::Transform(TPoint2 p) const {
    // Slanted in font units before the turn, so that the slant turns with the text; a point at y =
    // -30 moves 10 to the right. The pen is added last, being in quarter pixels already.
    if (mStyle.italic) p.x -= p.y / 3;
    p.x *= mStyle.scaleX;
    p.y *= mStyle.scaleY;
    return {p.x * mStyle.cosine - p.y * mStyle.sine + float(mPenX),
            p.x * mStyle.sine + p.y * mStyle.cosine + float(mPenY)};
}

void TGlyphScanner::AddEdge(TPoint2 from, TPoint2 to) {
    // The strokes do not depend on the fill, so a line without a fill colour gets them too.
    if (mStyle.outline > 0) SetEdgeOutline(from, to, mStyle.outline, kOutlineStroke, 0);
    if (mStyle.bold > 0) SetEdgeOutline(from, to, mStyle.bold, kFill, 1);
    if (mFillColor) SetEdge(from, to, mFillColor, mFillLayer);
}

// All strokes run the same way round, so that where they overlap they add up.
void TGlyphScanner::SetEdgeOutline(TPoint2 from, TPoint2 to, float width, uint8_t color, int layer) {
    const float dx = to.x - from.x, dy = to.y - from.y, length = std::sqrt(dx * dx + dy * dy);
    // An edge without length has no direction to stroke along.
    if (!(length > 0)) return;
    // A vector along the edge, as long as the stroke reaches to either side: width 2 gives 8
    // quarter pixels.
    const float ax = dx / length * width * kSamples, ay = dy / length * width * kSamples;
    const int   steps = width <= 2 ? 2 : width <= 4 ? 4 : 6; // of each half round cap

    TPoint2 first = {}, last = {};
    for (int end = 0; end < 2; ++end)
        for (int i = 0; i <= steps; ++i) {
            // Runs from -90 to 90 degrees around the end point, then from 90 to 270 around the
            // start; the straight sides arise where one cap joins the other.
            const float   angle = std::numbers::pi_v<float> * (float(i) / float(steps) - 0.5f + float(end));
            const float   c = std::cos(angle), s = std::sin(angle);
            const TPoint2 middle = end == 0 ? to : from;
            const TPoint2 point = {middle.x + ax * c - ay * s, middle.y + ax * s + ay * c};
            if (end == 0 && i == 0)
                first = point;
            else
                SetEdge(last, point, color, layer);
            last = point;
        }
    SetEdge(last, first, color, layer);
}

void TGlyphScanner::SetEdge(TPoint2 from, TPoint2 to, uint8_t color, int layer) {
    // A NaN would get through the clamp in FirstSample, and turning it into an int is undefined.
    if (!std::isfinite(from.x + from.y + to.x + to.y)) return;
    const int8_t direction = from.y < to.y ? 1 : -1;
    if (direction < 0) std::swap(from, to);
    // From y 1.2 to 3.6 the edge meets rows 1 to 3, whose middles are 1.5, 2.5 and 3.5. Where two
    // edges join, the row belongs to one of them only, so no crossing counts twice.
    const int firstRow = FirstSample(from.y), lastRow = FirstSample(to.y) - 1;
    // Drops edges that pass no row's middle, level ones among them, which also keeps the division
    // below from dividing by zero.
    if (firstRow > lastRow) return;
    const float step = (to.x - from.x) / (to.y - from.y);
    const float x = from.x + (float(firstRow) + 0.5f - from.y) * step;
    mEdges.push_back({firstRow, lastRow, x, step, direction, color, uint8_t(layer)});
}

void TGlyphScanner::ScanRow() {
    // Nearly in order from the row before
    for (size_t i = 1; i < mActive.size(); ++i)
        for (size_t j = i; j > 0 && mActive[j].x < mActive[j - 1].x; --j)
            std::swap(mActive[j], mActive[j - 1]);

    int        strokes[kStrokeLayers] = {};
    uint8_t    fills[kLayers] = {};
    const auto visible = [&]() -> uint8_t {
        // From the top layer down, so that a fill hides the bold stroke and that one the outline.
        for (int layer = kLayers - 1; layer >= 0; --layer)
            if (fills[layer]) return fills[layer];
        return kNone;
    };
    int left = 0;
    for (const TEdge& edge : mActive) {
        const int x = FirstSample(edge.x);
        // The run up to this edge takes the colour from before the crossing, so it must be noted
        // before the fills change.
        if (const uint8_t color = visible(); color && x > left) HLineBatch(color, left, x - 1);
        if (edge.layer < kStrokeLayers) {
            // Two overlapping strokes count 1, 2, 1, 0, and the layer stays filled until the 0.
            strokes[edge.layer] += edge.direction;
            fills[edge.layer] = strokes[edge.layer] ? edge.color : uint8_t(kNone);
        } else {
            fills[edge.layer] ^= edge.color; // back to nothing at every second edge, whatever the colours
        }
        left = x;
    }
}

// Notes by how much the coverage changes from one pixel to the next, rather than touch each pixel between.
void TGlyphScanner::HLineBatch(uint8_t color, int first, int last) {
    auto row = std::find_if(mCoverage.begin(), mCoverage.end(),
                            [color](const TRowCoverage& r) { return r.color == color; });
    if (row == mCoverage.end()) {
        // Places from -6400 to 6400 give columns 0 to 3200, and a change also touches the column
        // behind, hence 3202 entries.
        mCoverage.push_back({std::vector<int8_t>(2 * kReach + 2), color, 2 * kReach, -1});
        row = mCoverage.end() - 1;
    }
    const auto change = [&](int place, int sign) {
        // Samples 2 to 9 cover 2, 4 and 2 samples of three pixels. The start adds 2 and 2 to the
        // first two columns, the end at 10 takes 2 and 2 from the next two, and the running sum is
        // 2, 4, 2, 0.
        const int column = (place + kReach * kSamples) / kSamples, part = place & (kSamples - 1);
        row->changes[size_t(column)] = int8_t(row->changes[size_t(column)] + sign * (kSamples - part));
        row->changes[size_t(column) + 1] = int8_t(row->changes[size_t(column) + 1] + sign * part);
        row->first = std::min(row->first, column);
        row->last = std::max(row->last, column + 1);
    };
    change(first, 1);
    change(last + 1, -1);
}

void TGlyphScanner::HLineBatchFlush(int row, std::vector<TGlyphSpan>* spans) {
    for (TRowCoverage& coverage : mCoverage) {
        int covered = 0, left = 0;
        for (int column = coverage.first; column <= coverage.last; ++column) {
            // Runs in a sample row do not overlap, so over four rows neighbouring pixels differ by
            // at most 16, which an int8_t holds.
            int8_t& change = coverage.changes[size_t(column)];
            // Where nothing changes the span simply grows, so pixels covered alike come out as
            // one.
            if (change == 0) continue;
            if (covered)
                spans->push_back({int16_t(left - kReach), int16_t(column - kReach), int16_t(row),
                                  coverage.color, uint8_t(covered)});
            covered += change;
            left = column;
            // Cleared on the way, so the next pixel row starts from zeros without a pass over the
            // whole buffer.
            change = 0;
        }
        coverage.first = 2 * kReach;
        coverage.last = -1;
    }
}

} // namespace OV51
