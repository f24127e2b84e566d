/*
 * Times the store of preferences with 4,000 keys: changing and saving them all, reading single
 * values, and opening a store that ten users have filled. Each benchmark works in a temporary
 * folder and sets the encryption key before it creates a TPrefsDB.
 */
#include "engine/core/platform.h"
#include "engine/storage/prefs_db.h"
#include "tests/support/temp_folder.h"

#include <benchmark/benchmark.h>

using namespace OV51;

constexpr int kValues = 4000;

static std::vector<str> Keys() {
    std::vector<str> keys;
    for (int i = 0; i < kValues; ++i) keys.push_back(str::getFormatted("%d_upgcoffee", i));
    return keys;
}

// A player's whole progress, saved at the end of a level: the player must not notice.
static void SaveChangedValues(benchmark::State& state) {
    // Declared before prefs, so that the folder outlives it.
    TTempFolder folder;
    TPlatform::SetConfig(TPlatform::kEncryptionKey, "key");
    TPrefsDB               prefs;
    const std::vector<str> keys = Keys();
    int                    value = 0;
    for (auto _ : state) {
        // A new number each round, so that every SetInt brings a changed value.
        ++value;
        for (const str& key : keys) prefs.SetInt(key, value, 0);
        if (!prefs.Save()) state.SkipWithError("not saved");
    }
}
BENCHMARK(SaveChangedValues)->Unit(benchmark::kMillisecond);

// Minigames read values many times a frame.
static void ReadValues(benchmark::State& state) {
    TTempFolder folder;
    TPlatform::SetConfig(TPlatform::kEncryptionKey, "key");
    TPrefsDB               prefs;
    const std::vector<str> keys = Keys();
    for (const str& key : keys) prefs.SetInt(key, 1, 0);
    size_t next = 0;
    // Begins with key 1 and wraps from 3,999 to 0, so that successive reads ask for different
    // keys.
    for (auto _ : state) benchmark::DoNotOptimize(prefs.GetInt(keys[++next % kValues], 0, 0));
}
BENCHMARK(ReadValues);

static void OpenWithTenPlayers(benchmark::State& state) {
    TTempFolder folder;
    TPlatform::SetConfig(TPlatform::kEncryptionKey, "key");
    {
        // 4,000 keys for 10 users make 40,000 values. The block ends this store before the timed
        // ones open.
        TPrefsDB prefs;
        for (const str& key : Keys())
            for (int user = 0; user < 10; ++user) prefs.SetInt(key, 1, user);
    }
    for (auto _ : state) TPrefsDB prefs;
}
BENCHMARK(OpenWithTenPlayers)->Unit(benchmark::kMillisecond);
