/*
 * Times opening one small file by its bare name while a hundred or ten thousand files in memory
 * are registered beside it, so that the two results can be compared.
 */
#include "engine/files/file.h"
#include "tests/support/temp_folder.h"

#include <benchmark/benchmark.h>

using namespace OV51;

// Opening a file must not grow dearer with the bundle.
static void OpenAmong(benchmark::State& state) {
    TTempFolder folder;
    folder.Write("assets/a.txt", "a");
    TFile::ScanForResources();
    const int count = int(state.range(0));
    for (int i = 0; i < count; ++i)
        TFile::AddMemoryFile(str::getFormatted("pictures/picture%05d.png", i), "x", 1);
    for (auto _ : state) {
        TFile file;
        benchmark::DoNotOptimize(file.Open("a.txt"));
    }
}
BENCHMARK(OpenAmong)->Arg(100)->Arg(10000);
