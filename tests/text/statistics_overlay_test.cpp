/*
 * Checks that the statistics show only while the renderer's fps option is set, by counting
 * strongly red pixels in frames that draw nothing themselves.
 */
#include "engine/text/statistics_overlay.h"

#include "engine/text/mini_vec_draw.h"
#include "engine/text/mvec_font.h"
#include "tests/support/gl_test.h"

#include <algorithm>

using namespace OV51;

class StatisticsOverlay : public TDrawingTest {
protected:
    TFontData      mFonts;
    TQkMiniVecDraw mGlyphs;
};

TEST_F(StatisticsOverlay, ShowsWhileTheRendererIsAskedTo) {
    const auto isRed = [](const TColor32& pixel) { return pixel.Red() > 200; };
    const auto nothing = [] {};
    TStatisticsOverlay::Install();
    // Both halves let the same number of frames pass before they look, so an overlay that needs
    // some frames to appear would be seen in either.
    for (int i = 0; i < 14; ++i) Draw(nothing);
    TImage screen = Draw(nothing);
    EXPECT_EQ(std::count_if(screen.pixels.begin(), screen.pixels.end(), isRed), 0);

    mRenderer->SetOption("fps", "1");
    for (int i = 0; i < 14; ++i) Draw(nothing);
    screen = Draw(nothing);
    EXPECT_GT(std::count_if(screen.pixels.begin(), screen.pixels.end(), isRed), 300);
}
