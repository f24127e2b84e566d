/*
 * Scrolls the credits in an endless round. Init cuts the file into lines and builds three texts
 * from them: left column, right column and full width. Each line of the file adds one line to all
 * three, blank where it does not belong, so that one scroll value keeps them level. Draw derives
 * that value from the time since its first call, which makes the speed independent of the frame
 * rate.
 */
#include "game/menu/credits.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/render/renderer.h"
#include "engine/text/text_graphic.h"

#include <algorithm>
#include <string>
#include <vector>

using namespace OV51;

OV_DYNAMIC_CREATE(TCredits, TWindow)

// The lines of a text file of any system
static std::vector<std::string> SplitLines(const std::string& text) {
    std::vector<std::string> lines;
    for (size_t start = 0; start < text.size();) {
        // The last line may lack a line end; the search then gives npos, which the minimum turns
        // into the end of the text.
        const size_t end = std::min(text.find_first_of("\r\n", start), text.size());
        lines.push_back(text.substr(start, end - start));
        // A "\r\n" counts as one end, so it does not yield an extra empty line. At the end of the
        // text the comparison is still valid, and start moves past the size and ends the loop.
        start = end + (text.compare(end, 2, "\r\n") == 0 ? 2 : 1);
    }
    return lines;
}

// One line of a column, marked up
static std::string CreditLine(std::string text, const str& headerColor) {
    const size_t first = text.find_first_not_of(" \t");
    const size_t last = text.find_last_not_of(" \t\v\f");
    // A line of blanks has no first character and becomes an empty text, but still yields a line,
    // which the columns need to stay level.
    text = first == std::string::npos ? "" : text.substr(first, last + 1 - first);
    std::string line;
    // Brackets turn into font tags one character at a time, so a header may also be just a part of
    // its line.
    for (const char c : text) {
        if (c == '[')
            line += "<font color='" + headerColor.to_string() + "'>";
        else if (c == ']')
            line += "</font>";
        else
            line += c;
    }
    return line + "\n";
}

static unsigned GetLength(const TWindowStyle& style, const char* key, int fallback = 0) {
    // The clamp comes before the conversion, as a negative double has no defined unsigned value.
    // It also limits the times to 1,000,000 ms.
    return unsigned(std::clamp(style.GetNumber(key, fallback), 0.0, 1e6));
}

TCredits::TCredits() = default;
TCredits::~TCredits() = default;

void TCredits::Init(TWindowStyle& style) {
    constexpr TColor kWhite{1, 1, 1, 1};

    TWindow::Init(style);
    mLineHeight = GetLength(style, "fontsize", 16);
    mColumnWidth = GetLength(style, "columnwidth");
    mColumnGap = GetLength(style, "columngap");
    mTime = GetLength(style, "time");
    mIntroPause = GetLength(style, "intropause");
    const TColor header = style.GetColor("headercolor", kWhite);
    // Two hex digits each for red, green, blue and alpha. Fractions are cut off: 0.5 becomes 127,
    // or 7f.
    const str    headerColor =
        str::getFormatted("%02x%02x%02x%02x", int(header.red * 255), int(header.green * 255),
                          int(header.blue * 255), int(header.alpha * 255));

    str file;
    if (!TFile::ReadAll(style.GetString("file"), &file))
        qkWriteDbg("There are no credits in " + style.GetString("file") + ".");
    // The empty first line makes up for Draw, which starts the texts one line above the window.
    std::string left = "\n", right = "\n", wide = "\n";
    for (const std::string& line : SplitLines(file.to_string())) {
        const size_t bar = line.find('|');
        const bool   isPair = bar != std::string::npos;
        left += CreditLine(isPair ? line.substr(0, bar) : "", headerColor);
        right += CreditLine(isPair ? line.substr(bar + 1) : "", headerColor);
        wide += CreditLine(isPair ? "" : line, headerColor);
    }
    const unsigned width = unsigned(mRect.Width()), height = unsigned(mRect.Height());
    // So that the last lines leave the window before the first ones come again
    const std::string end(mLineHeight ? height / mLineHeight : 0, '\n');
    // Nor may a line break: the columns would part.
    const auto makeColumn = [&](const std::string& text, unsigned columnWidth) {
        return std::make_unique<TTextGraphic>(
            str(text + end), columnWidth, height, TTextGraphic::kCenter | TTextGraphic::kNoWrap,
            style.GetString("font"), mLineHeight, style.GetColor("fontcolor", kWhite));
    };
    mLeft = makeColumn(left, mColumnWidth);
    mRight = makeColumn(right, mColumnWidth);
    mWide = makeColumn(wide, width);
    // The line count includes the empty lines added at the end. A window 480 high with lines of 16
    // gets 30 of those; if the text then has 100 lines, a round covers 1600 - 480 = 1120 pixels.
    mDistance = mWide->GetLineCount() * int(mLineHeight) - int(height);
}

void TCredits::Draw() {
    const uint32_t now = TPlatform::GetTime();
    if (!mStart) mStart = now;
    const uint32_t elapsed = now - *mStart;
    // The pause comes once, not in each round. With a time of 10000 and a pause of 2000, a moment
    // 13000 ms after the start lies 1000 ms into the second round. A time of 0 leaves the text
    // standing and keeps the modulo from dividing by zero.
    const uint32_t time = mTime && elapsed >= mIntroPause ? (elapsed - mIntroPause) % mTime : 0;
    const float    pixels = mTime ? float(mDistance) * float(time) / float(mTime) : 0;

    const int height = mRect.Height(), middle = mRect.Width() / 2, line = int(mLineHeight);
    const int gap = int(mColumnGap) / 2;
    TBegin2d  in2d;
    for (const auto& [text, x] : {std::pair(mLeft.get(), middle - int(mColumnWidth) - gap),
                                  std::pair(mRight.get(), middle + gap), std::pair(mWide.get(), 0)}) {
        // The scroll is counted in lines, not pixels: 40 pixels at a line height of 16 are 2.5
        // lines.
        text->mScroll = line ? pixels / float(line) : 0;
        // One line more above and below the window covers the lines that its edges cut.
        text->Draw({float(x), float(-line)}, unsigned(height + 2 * line));
    }
}
