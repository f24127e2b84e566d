// A paragraph of 300 letters in the built-in font, 24 pixels high: laid out, drawn with shapes that are known and with
// new ones, into a texture in memory.

#include "engine/files/asset_manager.h"
#include "engine/render/texture.h"
#include "engine/text/mini_vec_draw.h"
#include "engine/text/text_graphic.h"

#include <benchmark/benchmark.h>

#include <optional>

using namespace OV51;

namespace {

str MakeParagraph() {
    str text;
    while (text.length_u() < 300)
        text += "Serve them in the order of their <b>hearts</b>, and never let a pirate wait. ";
    return text;
}

TTextGraphic Make(const str& text) {
    return TTextGraphic(text, 400, 400, 0, "", 24, {0, 0, 0, 1});
}

void Layout(benchmark::State& state) {
    TFontData fonts;
    const str text = MakeParagraph();
    for (auto _ : state) benchmark::DoNotOptimize(Make(text).GetLineCount());
}
BENCHMARK(Layout)->Unit(benchmark::kMicrosecond);

void Draw(benchmark::State& state) {
    TFontData                     fonts;
    std::optional<TQkMiniVecDraw> glyphs(std::in_place);

    const bool   known = state.range(0) != 0;
    TTextGraphic graphic = Make(MakeParagraph());
    const auto   texture = TTexture::Create(512, 512, true, TTexture::kSlow, "");
    for (auto _ : state) {
        if (!known) glyphs.emplace();
        graphic.Draw({0, 0}, 512, 1, 1, texture);
    }
}
BENCHMARK(Draw)->ArgName("known")->Arg(1)->Arg(0)->Unit(benchmark::kMicrosecond);

} // namespace
