/*
 * Shows the renderer's figures as a text that is composed anew every mInterval draws and drawn in
 * each. Install hands the renderer a function that holds the overlay. Draw creates the text object
 * at its first call, counts down, and lets Compose fill the format with the current figures.
 */
#include "engine/text/statistics_overlay.h"

#include "engine/core/platform.h"
#include "engine/render/display.h"
#include "engine/render/renderer.h"
#include "engine/text/string_table.h"
#include "engine/text/text_graphic.h"

namespace OV51 {

static constexpr const char* kDefaultFormat =
    "Orvandel Version %1% %9%<br>Mem: %2%kB<tab pos='140'>AvgTexThrash: %3%kB<br>MaxMem: %4%kB<tab pos='140'>"
    "MaxTexThrash: %5%kB<br>%6% FPS<tab pos='75'>%7%ms<tab pos='140'>Sprites: %8%<br>";

void TStatisticsOverlay::Install() {
    TRenderer::GetInstance()->SetOverlay(
        [overlay = std::make_shared<TStatisticsOverlay>()] { overlay->Draw(); });
}

// mInterval must be declared before mCountdown, which starts from it. With 15 the text stays empty
// for 14 draws and gets its first figures in the 15th.
TStatisticsOverlay::TStatisticsOverlay()
    : mFormat(TPlatform::GetConfig(TPlatform::kHudFormatString, kDefaultFormat))
    , mInterval(TPlatform::GetConfig(TPlatform::kHudUpdateFreq, "15").to_int())
    , mCountdown(mInterval) {}

TStatisticsOverlay::~TStatisticsOverlay() = default;

void TStatisticsOverlay::Draw() {
    if (!mText) {
        const TDisplay* display = TDisplay::GetInstance();
        const bool      large = display && display->GetDeviceResolutionType() == 2;
        mText.reset(TTextGraphic::Create(str(), 512, 512, 0, TTextGraphic::kDefaultFont, large ? 32 : 16,
                                         {1, 0, 0, 1}));
    }
    if (--mCountdown == 0) {
        mCountdown = mInterval;
        mText->SetText(Compose());
    }
    mText->Draw({0, 0}, 512);
}

str TStatisticsOverlay::Compose() const {
    const auto  number = [](double value) { return str::getFormatted("%4.1f", value); };
    const auto& figures = TRenderer::GetInstance()->GetStatistics();
    // The order is that of the placeholders: the first entry is %1%, the last %9%. A configured
    // format relies on these numbers.
    const str   arguments[] = {
          "5, 1, 37, 0",
          number(0), // nobody counts what is allocated
          number(figures.averageThrash / 1024),
          number(0),
          number(figures.maximumThrash / 1024.0),
          number(figures.framesPerSecond),
          number(figures.lastFrameMs),
          str::getFormatted("%d", TPlatform::GetConfig("current_sprite_count").to_int()),
        TPlatform::IsEnabled(TPlatform::kCheatMode) ? "CHEAT" : "",
    };
    // The table is empty, so a format can use numbers and %%, but a label in it finds no text.
    return TStringTable().FormatString(mFormat, 9, arguments);
}

} // namespace OV51
