// Frames of the real game, played off screen: everything that the title screen does between two pictures.

#include "engine/render/display.h"
#include "tests/support/game_driver.h"

#include <GLES/gl.h>
#include <benchmark/benchmark.h>

static void TitleScreen(benchmark::State& state) {
    TGameDriver game(BUNDLE_FOLDER);
    game.RunSeconds(3); // until all has arrived
    OV51::TDisplay::MakeGLContextCurrent();
    for (auto _ : state) {
        game.RunFrames();
        glFinish();
    }
    OV51::TDisplay::ReleaseCurrentGLContext();
}

BENCHMARK(TitleScreen)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(2);
