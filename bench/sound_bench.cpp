#include "engine/files/asset_manager.h"
#include "engine/sound/ogg_data_source.h"
#include "engine/sound/sound_instance.h"
#include "engine/sound/sound_manager.h"

#include <benchmark/benchmark.h>

#include <cstdlib>

namespace OV51 {

// What the main thread pays in the frame that starts a sound. SOUND names another Ogg file to play.
static void Play(benchmark::State& state, const char* flags) {
    setenv("ALSOFT_DRIVERS", "null", 1);
    TOggDataSource::Register();
    TAssetManager assets;
    TSoundManager manager;
    const char*   file = getenv("SOUND");
    const auto    sound = TSound::Get(str("::") + (file ? file : "tests/sound/tone.ogg") + flags, true);
    if (!sound || sound->GetLoadState() != TAsset::kLoaded)
        return state.SkipWithError("run it in the project's folder");
    for (auto _ : state) benchmark::DoNotOptimize(sound->Play(true, 0));
}
BENCHMARK_CAPTURE(Play, streamed, "?group=1")->Iterations(30)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Play, in_memory, "?inmemory")->Iterations(30)->Unit(benchmark::kMicrosecond);

} // namespace OV51
