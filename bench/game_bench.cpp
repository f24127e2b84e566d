// Frames of the real game, played off screen: everything that the title screen does between two pictures.

#include "engine/render/display.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/online/manifest_downloader.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"
#include "tests/support/promotion_server.h"
#include "tests/support/robot/evening.h"
#include "tests/support/robot/minigame_player.h"
#include "tests/support/robot/minigame_view.h"

#include <GLES/gl.h>
#include <algorithm>
#include <benchmark/benchmark.h>
#include <fstream>
#include <numeric>
#include <optional>
#include <random>
#include <unistd.h>

using namespace OV51;

static void TitleScreen(benchmark::State& state) {
    TGameDriver game(BundleFolder());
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

using TFrames = std::vector<double>::iterator; // in milliseconds

static void ReportFrames(benchmark::State& state, TFrames begin, TFrames end) {
    std::sort(begin, end);
    const auto count = end - begin;
    state.counters["median_ms"] = begin[count / 2];
    state.counters["p99_ms"] = begin[count * 99 / 100];
    state.counters["worst_ms"] = begin[count - 1];
}

// Of so many frames that follow each other, those that took longest together
static void ReportBusiest(benchmark::State& state, std::vector<double>& frames, std::ptrdiff_t count) {
    if (std::ssize(frames) < count) return state.SkipWithError("it was over too soon");
    TFrames              busiest = frames.begin();
    double               most = 0;
    const std::ptrdiff_t step = std::min<std::ptrdiff_t>(count, 60);
    for (std::ptrdiff_t first = 0; first + count <= std::ssize(frames); first += step) {
        const TFrames begin = frames.begin() + first;
        if (const double sum = std::accumulate(begin, begin + count, 0.0); sum > most) {
            most = sum;
            busiest = begin;
        }
    }
    ReportFrames(state, busiest, busiest + count);
}

// The minute that took longest, of an evening that the robot plays.
static void BusiestMinute(benchmark::State& state) {
    const int           level = int(state.range(0));
    std::vector<double> frames;
    for (auto _ : state) {
        TGameDriver::TOptions options;
        options.msPerFrame = kMsPerFrame;
        options.onFrame = [&](double ms) { frames.push_back(ms); };
        TGameDriver game(BundleFolder(), options);
        OpenLevel(game, level);
        frames.clear();
        TRobot(game, TRobot::kGood).Play(150);
    }
    ReportBusiest(state, frames, 60000 / kMsPerFrame);
}
BENCHMARK(BusiestMinute)->Arg(10)->Arg(20)->Iterations(1)->Unit(benchmark::kSecond);

static void BusiestSecond(benchmark::State& state) { // of the minigame before that level
    std::vector<double> frames;
    for (auto _ : state) {
        TGameDriver::TOptions options;
        options.msPerFrame = kMsPerFrame;
        options.onFrame = [&](double ms) { frames.push_back(ms); };
        TGameDriver game(BundleFolder(), options);
        OpenMinigame(game, int(state.range(0)));
        state.SetLabel(TMinigameView::FindLoop()->GetGame().name);
        frames.clear();
        TMinigamePlayer(game, TMinigamePlayer::kGood).Play(30);
    }
    ReportBusiest(state, frames, 1000 / kMsPerFrame);
}
BENCHMARK(BusiestSecond)->Arg(20)->Arg(27)->Arg(29)->Arg(30)->Iterations(1)->Unit(benchmark::kSecond);

// An evening alone (0), and while promotional content keeps arriving (12: by 12 MB a second, as through a fast line): archives
// of 20 MB, fetched, checked and unpacked.
static void EveningDuringDownloads(benchmark::State& state) {
    using TClock = std::chrono::steady_clock;
    const size_t     speed = size_t(state.range(0));
    TPromotionServer server;
    server.SetSpeed(speed * 1000);
    std::string  manifests[2];
    std::mt19937 random;
    for (std::string& manifest : manifests) {
        TPromotionServer::TEntries pictures;
        for (int i = 0; i < 20; ++i) {
            std::string bytes(1 << 20, 0);
            for (char& byte : bytes) byte = char(random());
            pictures.emplace_back("promo/" + std::to_string(i) + ".png", bytes);
        }
        const std::string archive = TPromotionServer::Zip(pictures);
        const std::string url = "/" + std::to_string(&manifest - manifests) + ".zip";
        server.Put(url, archive);
        manifest = "{\"files\": [" + server.Entry("all.zip", url, archive) + "]}";
    }
    std::vector<double> frames;
    int                 sets = 0;
    for (auto _ : state) {
        std::optional<TManifestDownloader> downloader;
        TGameDriver::TOptions              options;
        options.msPerFrame = kMsPerFrame;
        options.onFrame = [&](double ms) {
            const auto start = TClock::now();
            if (downloader &&
                (!downloader->Update() || downloader->GetState() == TManifestDownloader::kStaged)) {
                server.Put("/manifest.json", manifests[++sets % 2]);
                downloader->Start();
            }
            frames.push_back(ms + std::chrono::duration<double, std::milli>(TClock::now() - start).count());
        };
        TGameDriver game(BundleFolder(), options);
        OpenLevel(game, 10);
        if (speed) downloader.emplace(str(server.Address() + "/manifest.json"), "cache:promo/");
        frames.clear();
        TRobot(game, TRobot::kGood).Play(60);
        downloader.reset();
    }
    ReportFrames(state, frames.begin(), frames.end());
    state.counters["archives"] = sets;
}
BENCHMARK(EveningDuringDownloads)->Arg(0)->Arg(12)->Iterations(1)->Unit(benchmark::kSecond);

// From the map to the board before the level, and from a level that is won to the next. The time is that of a player, who
// sees no frame sooner than the clock lets him. Boards that fly and screens that fade are part of it: "loading" is what the
// machine adds to them.
static void BetweenLevels(benchmark::State& state) {
    for (auto _ : state) {
        double                seconds = 0, loading = 0;
        TGameDriver::TOptions options;
        options.msPerFrame = kMsPerFrame;
        options.onFrame = [&](double ms) {
            seconds += std::max(ms, double(kMsPerFrame)) / 1000;
            loading += std::max(ms - kMsPerFrame, 0.0) / 1000;
        };
        TGameDriver game(BundleFolder(), options);
        if (!game.RunUntilOn("mainmenu")) return state.SkipWithError("the title did not come");
        game.RunLua("CreateUser('Ben') TheRobotPlays = true SwapToModal('scripts/chooserestaurant.lua')");
        if (!game.RunUntilOn("map")) return state.SkipWithError("the map did not come");
        game.RunSeconds(2);
        seconds = loading = 0;
        game.RunLua("SetLoadPart(2) LuaLoader()");
        if (!game.RunUntilOn("ps_start_board")) return state.SkipWithError("the first board did not come");
        state.counters["start_s"] = seconds;
        state.counters["start_loading_s"] = loading;

        OpenLevel(game, 2); // from the third on, the shop comes between
        game.RunSeconds(1);
        game.RunLua("CheatKey('W')");
        game.RunSeconds(3);
        seconds = loading = 0;
        game.RunLua("PS_HideWinPanel()");
        if (!game.RunUntilOn("ps_start_board")) return state.SkipWithError("the next board did not come");
        state.counters["next_s"] = seconds;
        state.counters["next_loading_s"] = loading;
    }
}
BENCHMARK(BetweenLevels)->Iterations(1)->Unit(benchmark::kSecond);

// From the shop to the board before the minigame, as a player waits: both screens fade for half a second.
static void ShopToMinigame(benchmark::State& state) {
    for (auto _ : state) {
        double                seconds = 0, worst = 0;
        TGameDriver::TOptions options;
        options.msPerFrame = kMsPerFrame;
        options.onFrame = [&](double ms) {
            seconds += std::max(ms, double(kMsPerFrame)) / 1000;
            worst = std::max(worst, ms);
        };
        TGameDriver game(BundleFolder(), options);
        CreateRobotUser(game);
        ChooseLevel(game, int(state.range(0)));
        game.RunLua("SetLoadPart(15) LuaLoader()");
        game.RunSeconds(2);
        seconds = worst = 0;
        game.RunLua("ToGame()");
        const bool hasCome = game.RunUntil([] {
            const TModalWindow* top = TWindowManager::GetInstance()->GetTopModalWindow();
            return top && top->GetName().to_string().ends_with("_start_board");
        });
        if (!hasCome) return state.SkipWithError("the minigame's board did not come");
        state.counters["seconds"] = seconds;
        state.counters["worst_ms"] = worst;
    }
}
BENCHMARK(ShopToMinigame)->Arg(20)->Arg(27)->Arg(29)->Arg(30)->Iterations(1)->Unit(benchmark::kSecond);

static double GetMegabytes() { // of the process, in memory
    long pages = 0, resident = 0;
    std::ifstream("/proc/self/statm") >> pages >> resident;
    return double(resident) * double(sysconf(_SC_PAGESIZE)) / (1 << 20);
}

// What the process holds after so many levels, in each world's turn
static void ManyLevels(benchmark::State& state) {
    for (auto _ : state) {
        TGameDriver::TOptions options;
        options.fast = true;
        TGameDriver game(BundleFolder(), options);
        for (int count = 1; count <= 50; ++count) {
            OpenLevel(game, 2 + (count - 1) * 10 % 50 + (count - 1) / 5 % 9); // 31 is the story's end
            TRobot(game, TRobot::kGood).Play(10);
            if (count == 5 || count == 30 || count == 50)
                state.counters["MB_after_" + std::to_string(count)] = GetMegabytes();
        }
    }
}
BENCHMARK(ManyLevels)->Iterations(1)->Unit(benchmark::kSecond);
