// Frames of the real game, played off screen: everything that the title screen does between two pictures.

#include "engine/render/display.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "tests/support/game_driver.h"
#include "tests/support/robot/evening.h"

#include <GLES/gl.h>
#include <algorithm>
#include <benchmark/benchmark.h>
#include <fstream>
#include <numeric>
#include <unistd.h>

using namespace OV51;

static void TitleScreen(benchmark::State& state) {
    TGameDriver game(BUNDLE_FOLDER);
    game.RunSeconds(3); // until all has arrived
    TDisplay::MakeGLContextCurrent();
    for (auto _ : state) {
        game.RunFrames();
        glFinish();
    }
    TDisplay::ReleaseCurrentGLContext();
}

BENCHMARK(TitleScreen)->Unit(benchmark::kMillisecond)->UseRealTime()->MinTime(2);

static constexpr int kMsPerFrame = 16;

// The minute that took longest, of an evening that the robot plays.
static void BusiestMinute(benchmark::State& state) {
    const int           level = int(state.range(0));
    std::vector<double> frames;
    for (auto _ : state) {
        TGameDriver::TOptions options;
        options.msPerFrame = kMsPerFrame;
        options.onFrame = [&](double ms) { frames.push_back(ms); };
        TGameDriver game(BUNDLE_FOLDER, options);
        OpenLevel(game, level);
        frames.clear();
        TRobot(game, TRobot::kGood).Play(150);
    }
    constexpr size_t kMinute = 60000 / kMsPerFrame;
    if (frames.size() < kMinute) return state.SkipWithError("the evening is too short");
    size_t busiest = 0;
    double most = 0;
    for (size_t first = 0; first + kMinute <= frames.size(); first += 60) {
        const auto   begin = frames.begin() + std::ptrdiff_t(first);
        const double sum = std::accumulate(begin, begin + kMinute, 0.0);
        if (sum > most) {
            most = sum;
            busiest = first;
        }
    }
    const auto begin = frames.begin() + std::ptrdiff_t(busiest);
    std::sort(begin, begin + kMinute);
    state.counters["median_ms"] = begin[kMinute / 2];
    state.counters["p99_ms"] = begin[kMinute * 99 / 100];
    state.counters["worst_ms"] = begin[kMinute - 1];
}
BENCHMARK(BusiestMinute)->Arg(10)->Arg(20)->Iterations(1)->Unit(benchmark::kSecond);

static double GetMegabytes() { // of the process, in memory
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

// From the map to the board before the level, on to the next one, and what many levels leave in memory. The time is that
// of a player, who sees no frame sooner than the clock lets him.
static void FromLevelToLevel(benchmark::State& state) {
    const auto isOn = [](const char* screen) {
        const TModalWindow* top = TWindowManager::GetInstance()->GetTopModalWindow();
        return top && top->GetName() == screen;
    };
    const auto isBefore = [&] { return isOn("ps_start_board") || isOn("lr_start_board"); };
    for (auto _ : state) {
        double                seconds = 0;
        TGameDriver::TOptions options;
        options.msPerFrame = kMsPerFrame;
        options.onFrame = [&](double ms) { seconds += std::max(ms, double(kMsPerFrame)) / 1000; };
        TGameDriver game(BUNDLE_FOLDER, options);
        game.RunUntil([&] { return isOn("mainmenu"); });
        game.RunLua("CreateUser('Ben') SwapToModal('scripts/chooserestaurant.lua')");
        game.RunUntil([&] { return isOn("map"); });
        game.RunSeconds(2);
        seconds = 0;
        game.RunLua("SetLoadPart(2) LuaLoader()");
        game.RunUntil(isBefore);
        state.counters["start_s"] = seconds;

        double slowest = 0;
        for (int level = 1; level <= 50; ++level) {
            OpenLevel(game, level);
            TRobot(game, TRobot::kGood).Play(5);
            if (level == 5 || level == 30 || level == 50)
                state.counters["MB_after_" + std::to_string(level)] = GetMegabytes();
            if (level % 10 == 0) continue; // a new world begins with a story
            game.RunLua("CheatKey('W')");
            game.RunSeconds(3);
            seconds = 0;
            game.RunLua(level <= 10 ? "PS_HideWinPanel()" : "LR_HideWinPanel()");
            game.RunUntil(isBefore);
            slowest = std::max(slowest, seconds);
        }
        state.counters["next_s"] = slowest;
    }
}
BENCHMARK(FromLevelToLevel)->Iterations(1)->Unit(benchmark::kSecond);
