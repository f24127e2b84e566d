#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/sound/sound_instance.h"
#include "engine/sound/sound_manager.h"
#include "tests/sound/tone.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

namespace OV51 {

namespace {

void RunFrames(uint32_t ms) {
    for (const uint32_t start = qkGetMilliseconds(); qkGetMilliseconds() - start < ms; qkSleep(5))
        TSoundManager::GetInstance()->OnFrameUpdate();
}

// The levels of a recorded stretch, one for each 10 ms, and the worst break in its wave
struct THeard {
    std::vector<double> levels;
    double              worstClick = 0;
};

THeard Analyse(const std::string& wave) {
    const size_t        data = wave.find("data") + 8;
    std::vector<double> left;
    for (size_t i = data; i + 4 <= wave.size(); i += 4)
        left.push_back(int16_t(uint8_t(wave[i]) | uint8_t(wave[i + 1]) << 8) / 32768.0);

    THeard heard;
    for (size_t start = 0; start + 441 <= left.size(); start += 441) {
        double sum = 0;
        for (size_t i = start; i < start + 441; ++i) sum += left[i] * left[i];
        heard.levels.push_back(std::sqrt(sum / 441));
    }
    // In a tone each sample follows from the two before it.
    const double turn = 2 * std::cos(2 * M_PI * 440 / 44100);
    for (size_t i = 2; i < left.size(); ++i)
        heard.worstClick = std::max(heard.worstClick, std::fabs(left[i] - turn * left[i - 1] + left[i - 2]));
    return heard;
}

#define REQUIRE(condition)                                                                                   \
    if (!(condition)) {                                                                                      \
        fprintf(stderr, "not so: " #condition "\n");                                                         \
        return 1;                                                                                            \
    }

// Plays a loop of half a second through OpenAL's recorder and listens to it.
int PlayAndListen() {
    TTempFolder folder;
    folder.Write("openal.conf",
                 "frequency=44100\nchannels=stereo\nsample-type=int16\n[wave]\nfile=heard.wav\n");
    setenv("ALSOFT_DRIVERS", "wave", 1);
    setenv("ALSOFT_CONF", "openal.conf", 1);
    folder.Write("assets/tone.tone", "500");
    TToneSource::Register();
    TFile::ScanForResources();
    TAssetManager assets;
    {
        TSoundManager manager;
        manager.SetTypeVolume(TSound::kEffects, 0.5f); // at full volume the limiter would join in
        const auto    tone = TSound::Get("tone", true)->Play(true, 0.1f);
        RunFrames(1400);
        tone->SetVolume(0.5f);
        manager.SetTypeVolume(TSound::kEffects, 0.25f);
        RunFrames(200);
        tone->Stop(0.1f);
        RunFrames(300);
    }
    const THeard heard = Analyse(folder.Read("heard.wav"));
    // A busy machine starts it late and lets a stretch last longer, so only what is heard says where each begins.
    const auto isNear = [](double wanted) {
        return [=](double level) { return std::fabs(level - wanted) < 0.02; };
    };
    const double full = 0.5 / std::sqrt(2.0);
    const auto&  levels = heard.levels;
    const auto   begin = std::find_if(levels.begin(), levels.end(), [](double level) { return level > 0; });
    const auto   loud = std::find_if(begin, levels.end(), isNear(full));
    const auto   quieter = std::find_if_not(loud, levels.end(), isNear(full));
    REQUIRE(loud - begin > 2);     // fades in
    REQUIRE(quieter - loud > 100); // without a gap, over two seams
    REQUIRE(std::count_if(quieter, levels.end(), isNear(full / 4)) > 10);
    REQUIRE(heard.worstClick < 0.1);
    REQUIRE(heard.levels.back() < 0.001);
    return 0;
}

// The recorder's folder comes only when a sound plays already, as headphones do.
int PlugInWhilePlaying() {
    TTempFolder folder;
    folder.Write("openal.conf",
                 "frequency=44100\nchannels=stereo\nsample-type=int16\n[wave]\nfile=out/heard.wav\n");
    setenv("ALSOFT_DRIVERS", "wave", 1);
    setenv("ALSOFT_CONF", "openal.conf", 1);
    folder.Write("assets/tone.tone", "500");
    TToneSource::Register();
    TFile::ScanForResources();
    TAssetManager assets;
    {
        TSoundManager manager;
        TSound::Get("tone", true)->Play(true, 0);
        RunFrames(300);
        std::filesystem::create_directory("out");
        RunFrames(4500);
    }
    const THeard heard = Analyse(folder.Read("out/heard.wav"));
    REQUIRE(std::count_if(heard.levels.begin(), heard.levels.end(),
                          [](double level) { return level > 0.3; }) > 20);
    return 0;
}

} // namespace

// OpenAL chooses its driver once in a process, so this needs one of its own.
TEST(RecordingTest, ALoopHasNoGapAndNoClickAndVolumesMultiply) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(std::exit(PlayAndListen()), testing::ExitedWithCode(0), "");
}

TEST(RecordingTest, SoundComesBackWithADevice) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(std::exit(PlugInWhilePlaying()), testing::ExitedWithCode(0), "");
}

} // namespace OV51
