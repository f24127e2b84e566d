/*
 * Measures three ways from native code into Lua: a function looked up beforehand, a short text
 * handed over anew each time, and a step of the script's animation. Each benchmark has its own
 * TScript.
 */
#include "engine/script/bind.h"

#include <benchmark/benchmark.h>

using namespace OV51;

namespace {

int Add(int a, int b) {
    return a + b;
}

// Lua calling native code, a thousand times
void NativeCalls(benchmark::State& state) {
    TScript script;
    BindLuaFunction(&script, "Add", Add);
    script.DoLuaString("function Loop() local n = 0 for i = 1, 1000 do n = Add(n, i) end end");
    // Looked up once, so that the search by name is not timed.
    const auto loop = script.GetGlobalFunction("Loop");
    for (auto _ : state) {
        loop->Push(script.GetState());
        script.RunFunction(0, 0);
    }
}
BENCHMARK(NativeCalls)->Unit(benchmark::kMicrosecond);

// What game code does several times a frame
void ShortText(benchmark::State& state) {
    TScript script;
    script.DoLuaString("function SetGamePause(on) paused = on end");
    for (auto _ : state) script.DoLuaString("SetGamePause(false)");
}
BENCHMARK(ShortText)->Unit(benchmark::kMicrosecond);

void CoroutineFrame(benchmark::State& state) {
    TScript script;
    // The loop never ends, so the coroutine does not run out during the measurement.
    script.DoLuaString("return function() while true do coroutine.yield() end end");
    for (auto _ : state) script.Animate();
}
BENCHMARK(CoroutineFrame)->Unit(benchmark::kMicrosecond);

} // namespace
