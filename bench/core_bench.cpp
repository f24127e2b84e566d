#include "engine/core/str.h"

#include <benchmark/benchmark.h>

using namespace OV51;

// Most interfaces take texts by value.
static void CopyText(benchmark::State& state) {
    const str text("scripts/mainmenu.lua");
    for (auto _ : state) {
        str copy = text;
        benchmark::DoNotOptimize(copy);
    }
}
BENCHMARK(CopyText);

// Text layout reads character by character; the time must grow with the length, not with its square.
static void ReadCharacters(benchmark::State& state) {
    str text;
    for (int i = 0; i < state.range(0); ++i) text += i % 2 ? 0xE9 : 'e';
    for (auto _ : state)
        for (int i = 0; i < text.length_u(); ++i) benchmark::DoNotOptimize(text[i]);
    state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(ReadCharacters)->Arg(100)->Arg(10000);

static void FormatNumbers(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(str::getFormatted("%s: %d of %d", "level", 7, 50));
}
BENCHMARK(FormatNumbers);
