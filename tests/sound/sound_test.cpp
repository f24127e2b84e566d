/*
 * Plays sounds from start to end through TSound, TSoundManager and the instances that Play
 * returns. The fixture writes its assets and scans them; a test then creates a manager, plays
 * something and calls OnFrameUpdate through RunFrames, because endings are told to the TListener
 * from there. Most waits end on a condition, with kLongest as the limit, so that slow machines
 * pass. Two tests replace the clock and have to give it back before they finish.
 */
#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/sound/ogg_data_source.h"
#include "engine/sound/silent_output.h"
#include "engine/sound/sound_instance.h"
#include "engine/sound/sound_manager.h"
#include "tests/sound/tone.h"
#include "tests/support/folders.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

#include <thread>

namespace OV51 {

namespace {

constexpr int      kRate = 44100;
constexpr uint32_t kLongest = 30000; // a busy machine is slow; only a fault takes all of it

// Keeps what it was told: which instances ended, in order and with repeats, and the thread and
// time of the latest call. A second call for one instance would therefore show up in the vector.
struct TListener : TSoundCallBack {
    void OnSoundDone(TSoundInstance* instance) override {
        ended.push_back(instance);
        thread = std::this_thread::get_id();
        time = qkGetMilliseconds();
    }
    std::vector<TSoundInstance*> ended;
    std::thread::id              thread;
    uint32_t                     time = 0;
};

// Runs frames about 5 ms apart until the time is up or the condition holds. The condition is
// tested before each frame, so it may also do work of its own, as the test with the releasing
// thread does. The unsigned subtraction stays right when the millisecond counter wraps.
void RunFrames(
    uint32_t ms, const std::function<bool()>& until = [] { return false; }) {
    for (const uint32_t start = qkGetMilliseconds(); qkGetMilliseconds() - start < ms && !until(); qkSleep(5))
        if (TSoundManager* manager = TSoundManager::GetInstance()) manager->OnFrameUpdate();
}

} // namespace

class SoundTest : public testing::Test {
protected:
    // The .tone files hold their length in ms, so "second" lasts 1000 ms and "blip" 50. The broken
    // file has a known ending but no sound in it, so it is found by name and fails on loading.
    SoundTest() {
        TOggDataSource::Register();
        TToneSource::Register();
        RegisterSoundAssets();
        mFolder.Write("assets/sfx/second.tone", "1000");
        mFolder.Write("assets/sfx/blip.tone", "50");
        mFolder.Write("assets/sfx/broken.ogg", "nothing to hear");
        mFolder.Copy(TestsFolder() + "/sound/tone.ogg", "assets/sfx/long.ogg");
        TFile::ScanForResources();
    }

    // Declared before the assets, so the folder is destroyed after them.
    TTempFolder   mFolder;
    TAssetManager mAssets;
};

TEST_F(SoundTest, IsFoundByNameAndRemembered) {
    const auto sound = TSound::Get("sfx/long", false);
    ASSERT_TRUE(sound);
    EXPECT_EQ(sound->GetLoadState(), TAsset::kNotLoaded);
    EXPECT_EQ(sound->GetGroup(), TSound::kEffects);
    // Asking again with loading switched on must load the object already handed out, not make a
    // second one.
    EXPECT_EQ(TSound::Get("sfx/long", true), sound);
    EXPECT_EQ(sound->GetLoadState(), TAsset::kLoaded);

    // The options behind the question mark belong to the name: this is another sound in another
    // group, and the plain name still leads to the first.
    const auto music = TSound::Get("sfx/long?inmemory,group=1", false);
    EXPECT_EQ(music->GetGroup(), TSound::kMusic);
    EXPECT_EQ(TSound::Get("sfx/long", false), sound);

    EXPECT_TRUE(GetCast<TSound>(mAssets.LoadAsset("sfx/broken", false)));
    EXPECT_TRUE(TSound::Get("sfx/second.tone", false));
    // An ending given in the name must match the file's, so "second.ogg" is not found although
    // "second.tone" exists.
    for (const char* name : {"sfx/none", "sfx/second.ogg", "sfx/long.spx", ""})
        EXPECT_FALSE(TSound::Get(name, true)) << name;
}

TEST_F(SoundTest, TellsOnceAndOnTheMainThreadThatItHasEnded) {
    TListener  listener;
    const auto sound = TSound::Get("sfx/second", true);
    sound->SetCallBack(&listener);
    std::shared_ptr<TSoundInstance> last;
    {
        TSoundManager  manager;
        const uint32_t start = qkGetMilliseconds();
        const auto     instance = sound->Play(false, 0);
        RunFrames(kLongest, [&] { return !listener.ended.empty(); });
        // The sound lasts 1000 ms; 50 ms are allowed for an end that is told a little early.
        EXPECT_GE(listener.time - start, 950u);
        EXPECT_EQ(listener.thread, std::this_thread::get_id());
        EXPECT_FALSE(instance->IsPlaying());
        // These further frames would bring out a second call for the same instance.
        RunFrames(100);
        EXPECT_EQ(listener.ended, std::vector{instance.get()});

        // A stop tells too; a listener that died hears nothing.
        sound->Play(true, 0);
        sound->Play(true, 0);
        sound->StopAll(0.05f);
        // One ending from before and two from StopAll make three.
        RunFrames(kLongest, [&] { return listener.ended.size() == 3; });
        EXPECT_EQ(listener.ended.size(), 3u);
        {
            TListener shortLived;
            sound->SetCallBack(&shortLived);
            // The listener dies at the end of this block, before another frame could tell it of
            // the stop. The frames that follow must not call it.
            sound->Play(true, 0)->Stop(0);
        }
        RunFrames(100);

        sound->SetCallBack(&listener);
        last = sound->Play(false, 0);
        // No frame runs between this stop and the end of the manager, so the listener's count
        // stays at three.
        last->Stop(0);
    }
    EXPECT_EQ(listener.ended.size(), 3u);
    // Without a manager Play returns null. An instance that is still held outlives the manager,
    // and its methods must then do nothing.
    EXPECT_FALSE(sound->Play(false, 0));
    EXPECT_FALSE(last->IsPlaying());
    last->SetVolume(0.5f);
    last->Pause(true);
    last->Stop(1);
}

TEST_F(SoundTest, AStopOutlastsFramesThatTakeNoTime) {
    // Static, because a lambda without captures has to reach it, and atomic, so that other threads
    // may read the clock too.
    static std::atomic<uint32_t> now = 1000;
    qkSetTimeSource([] { return now.load(); });
    {
        TSoundManager manager;
        TListener     listener;
        const auto    sound = TSound::Get("sfx/second", true);
        sound->SetCallBack(&listener);
        sound->Play(true, 0)->Stop(0);
        manager.OnFrameUpdate();
        now += 50;
        // Only the first of these frames sees the 50 ms pass; the other five take no time. The
        // ending must still come, and just once.
        for (int i = 0; i < 6; ++i) manager.OnFrameUpdate();
        EXPECT_EQ(listener.ended.size(), 1u);
    }
    // The clock is shared by the whole process and would otherwise stand still for the tests that
    // follow.
    qkSetTimeSource(nullptr);
}

TEST_F(SoundTest, WhatCannotBeReadDoesNotPlay) {
    TSoundManager manager;
    const auto    sound = TSound::Get("sfx/broken", true);
    ASSERT_TRUE(sound);
    EXPECT_EQ(sound->GetLoadState(), TAsset::kFailed);
    EXPECT_FALSE(sound->Play(false, 0));
}

// Returning to the game resumes what it had paused for the player, not what the game paused by itself.
TEST_F(SoundTest, PausesAreCountedApart) {
    TSoundManager manager;
    TListener     listener;
    const auto    sound = TSound::Get("sfx/blip", true);
    sound->SetCallBack(&listener);
    const auto pausedByGame = sound->Play(false, 0);
    pausedByGame->Pause(true);
    manager.PauseAllSounds(true, -1);
    const auto startedWhilePaused = sound->Play(false, 0);
    // Twelve times the length of the blip, so an instance that ran on despite either pause would
    // have ended by now.
    RunFrames(600);
    EXPECT_TRUE(listener.ended.empty());

    manager.PauseAllSounds(false, -1);
    RunFrames(kLongest, [&] { return !listener.ended.empty(); });
    RunFrames(100);
    // Lifting the general pause lets the second instance play out. The first still has its own
    // pause, and being paused counts as playing.
    EXPECT_EQ(listener.ended, std::vector{startedWhilePaused.get()});
    EXPECT_TRUE(pausedByGame->IsPlaying());
    pausedByGame->Pause(false);
    RunFrames(kLongest, [&] { return listener.ended.size() == 2; });
    EXPECT_EQ(listener.ended.size(), 2u);
}

TEST_F(SoundTest, TheOldestEffectGivesWayAndMusicNever) {
    TSoundManager                                manager;
    const auto                                   music = TSound::Get("sfx/long?group=1", true)->Play(true, 0);
    const auto                                   effect = TSound::Get("sfx/second", true);
    std::vector<std::shared_ptr<TSoundInstance>> effects;
    // Forty loops are more than may sound at once. The first effect has to give up its place to
    // later ones, though the music is older still.
    for (int i = 0; i < 40; ++i) effects.push_back(effect->Play(true, 0));
    EXPECT_TRUE(music->IsPlaying());
    EXPECT_FALSE(effects.front()->IsPlaying());
    EXPECT_TRUE(effects.back()->IsPlaying());
}

TEST_F(SoundTest, AssetsMayBeReleasedWhileSoundsStream) {
    TSoundManager     manager;
    std::atomic<bool> stop = false;
    // Releases assets without a break, so that a release can fall between any two steps of
    // getting, loading and playing a sound on the main thread.
    std::thread       releasing([&] {
        while (!stop) mAssets.ReleaseAssets();
    });
    const auto        music = TSound::Get("sfx/long?group=1", true)->Play(true, 0);
    int               played = 0;
    const uint32_t    start = qkGetMilliseconds();
    // Both pointers are dropped right after Play, so a playing blip has to keep what it needs by
    // itself.
    RunFrames(kLongest, [&] {
        const auto sound = TSound::Get("sfx/blip", true);
        played += sound->Play(false, 0) != nullptr;
        return played > 10 && qkGetMilliseconds() - start > 700;
    });
    // Has to come before the join, which would otherwise wait forever.
    stop = true;
    releasing.join();
    EXPECT_TRUE(music->IsPlaying());
    EXPECT_GT(played, 10);
}

TEST(SilentOutputTest, TakesAsLongAsADevice) {
    static uint32_t now = 1000;
    qkSetTimeSource([] { return now; });
    const std::vector<int16_t> second(kRate);
    // The output is a temporary and gone after this line, so the voice must not depend on it.
    const auto                 voice = TSilentOutput().CreateVoice(1, kRate);
    voice->Queue(second.data(), kRate);
    now += 500;
    // A voice that has not started uses nothing up: the 500 ms leave the whole second queued.
    EXPECT_FLOAT_EQ(voice->GetQueuedSeconds(), 1);
    voice->SetPlaying(true);
    now += 400;
    voice->SetPlaying(false);
    now += 5000;
    // 400 ms of playing leave 0.6 s, and the 5000 ms of the pause do not count.
    EXPECT_FLOAT_EQ(voice->GetQueuedSeconds(), 0.6f);
    voice->SetPlaying(true);
    // One ms more than the 600 left, so the queue must stop at exactly zero and not go below.
    now += 601;
    EXPECT_EQ(voice->GetQueuedSeconds(), 0);
    qkSetTimeSource(nullptr);
}

} // namespace OV51
