/*
 * Takes the program's delegate through launching, focus changes, exit and failure, on a clock set
 * by hand, and compares what the game was told and in which order. The recording game writes each
 * call into a trace owned by the fixture. Tick moves the clock, runs the delegate if it is due,
 * and hands over the lines written since the last look.
 */
#include "engine/app/app_delegate.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/platform/bundle.h"
#include "engine/render/display.h"
#include "engine/script/script.h"
#include "engine/sound/sound_manager.h"
#include "tests/support/idle_game.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

using TTrace = std::vector<std::string>;

// Milliseconds. It isn't set back between tests, so they rely on differences and not on its value.
uint32_t sNow = 0;

// Writes down what it is told.
class TRecordingGame : public TIdleGame {
public:
    TRecordingGame(TTrace* trace, bool starts)
        : mTrace(*trace)
        , mStarts(starts) {
        mTrace.push_back("game");
    }
    ~TRecordingGame() override { mTrace.push_back("no game"); }

    bool OrvandelEnter(const str& commandLine) override {
        mTrace.push_back("enter " + commandLine.to_string());
        return mStarts;
    }
    bool OrvandelHandleEvent(const TEvent& event) override {
        std::string line = "event " + std::to_string(event.type) + " " + std::to_string(event.value);
        if (event.touches)
            for (const TEvent::TTouchInfo& touch : *event.touches)
                line += str::getFormatted(" touch %x phase %d", touch.id, touch.phase).to_string();
        if (!event.text.empty()) line += " " + event.text.to_string();
        mTrace.push_back(line);
        return true;
    }
    void OrvandelUpdate(float seconds) override {
        // The half rounds to the nearest millisecond; without it a time a hair below 70 ms would
        // be written as 69.
        mTrace.push_back("frame " + std::to_string(int(seconds * 1000 + 0.5f)));
    }
    void OrvandelExit() override { mTrace.push_back("save"); }

private:
    TTrace&    mTrace;
    const bool mStarts;
};

class Start : public testing::Test {
protected:
    Start() {
        TBundle::SetFolder(mFolder.Path());
        setenv("XDG_DATA_HOME", mFolder.Path("data").get_utf8(), 1);
        setenv("XDG_CACHE_HOME", mFolder.Path("cache").get_utf8(), 1);
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        // The 0 leaves a driver chosen in the environment alone, whereas the lines above replace
        // what is there.
        setenv("ALSOFT_DRIVERS", "null", 0);
        qkSetTimeSource([] { return sNow; });
    }
    ~Start() override {
        mProgram.ApplicationWillTerminate(); // harmless when it is done already
        qkSetTimeSource(nullptr);
    }

    TTrace Taken() { return std::exchange(mTrace, {}); }
    TTrace Tick(uint32_t ms) {
        sNow += ms;
        // 0 means that a tick is due; while the program is stopped the answer is -1 and only the
        // clock moves.
        if (mProgram.GetMsUntilTick() == 0) mProgram.Tick();
        return Taken();
    }
    // The first tick creates the services and the second the game. Each takes 70 ms because 60 are
    // too few, as the first test shows. Both traces are dropped, so a test starts with an empty
    // one.
    void LaunchAndEnter() {
        mProgram.ApplicationDidFinishLaunching();
        mProgram.ApplicationDidBecomeActive();
        Tick(70);
        Tick(70);
    }

    // The order matters: the program is destroyed first, while the trace that the game's
    // destructor writes to and the folder still exist. The factory reads mGameStarts only when the
    // game is made, so a test can change it before that.
    TTempFolder  mFolder;
    TTrace       mTrace;
    bool         mGameStarts = true;
    TAppDelegate mProgram{[this] { return std::make_unique<TRecordingGame>(&mTrace, mGameStarts); },
                          "quilla"};
};

TEST_F(Start, ServicesFirstThenTheGameThenItsFirstFrame) {
    EXPECT_TRUE(mProgram.ApplicationDidFinishLaunching());
    mProgram.ApplicationDidBecomeActive();
    mProgram.ApplicationHandleOpenURL("fb1://here"); // waits; the key goes nowhere
    TEvent key;
    key.type = TEvent::kKeyDown;
    mProgram.SendEvent(key);
    EXPECT_TRUE(TDisplay::GetInstance());

    Tick(60); // too early
    EXPECT_FALSE(TPlatform::GetInstance());
    // Now 70 ms have passed and the services exist, but the game has to wait for the next tick.
    EXPECT_EQ(Tick(10), TTrace{});
    EXPECT_TRUE(TPlatform::GetInstance());
    // The address that came before there was a game is delivered after it has been entered, then
    // the news that the program is active. The key is missing.
    EXPECT_EQ(Tick(70), (TTrace{"game", "enter quilla", "event 20 1", "event 21 0 fb1://here", "event 12 1",
                                "frame 70"}));
    EXPECT_EQ(Tick(16), TTrace{"frame 16"});
}

TEST_F(Start, LosingTheFocusCancelsTouchesAndStopsTheFrames) {
    LaunchAndEnter();
    mProgram.ApplicationWillResignActive();
    // The second call must add nothing, so the trace below holds one cancellation.
    mProgram.ApplicationWillResignActive();
    // The last frames show what the game has opened for the absent player.
    EXPECT_EQ(Taken(),
              (TTrace{"event 14 0 touch dadababa phase 3", "event 12 0", "frame 0", "frame 0", "frame 0"}));
    EXPECT_TRUE(TSoundManager::GetInstance()->IsPaused(TSound::kMusic));
    EXPECT_EQ(mProgram.GetMsUntilTick(), -1);

    EXPECT_EQ(Tick(5000), TTrace{});
    mProgram.ApplicationDidBecomeActive();
    EXPECT_EQ(Taken(), TTrace{"event 12 1"});
    EXPECT_FALSE(TSoundManager::GetInstance()->IsPaused(TSound::kMusic));
    // The time without focus counts: 5000 + 10 ms arrive in one frame.
    EXPECT_EQ(Tick(10), TTrace{"frame 5010"});
}

TEST_F(Start, AnExitRequestSavesAndGivesItsCode) {
    LaunchAndEnter();
    TPlatform::GetInstance()->Exit(3);
    EXPECT_EQ(Tick(16), TTrace{}); // no frame any more
    EXPECT_TRUE(mProgram.IsExitRequested());
    // The request alone leaves the game alive; here it saves and is then destroyed.
    mProgram.ApplicationWillTerminate();
    EXPECT_EQ(Taken(), (TTrace{"save", "no game"}));
    EXPECT_EQ(mProgram.GetExitCode(), 3);
}

// The library would draw off screen of its own accord, and the game run for nobody.
TEST_F(Start, WithoutADisplayTheProgramEnds) {
    // In this style the child process starts the test program afresh instead of going on from a
    // fork, which matters once threads are running.
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_EXIT(
        {
            for (const char* variable : {"SDL_VIDEODRIVER", "DISPLAY", "WAYLAND_DISPLAY"}) unsetenv(variable);
            std::exit(TRunLoop(mProgram).Run());
        },
        testing::ExitedWithCode(1), "no display");
}

TEST_F(Start, AGameThatCannotStartEndsTheProgram) {
    mGameStarts = false;
    LaunchAndEnter();
    EXPECT_TRUE(mProgram.IsExitRequested());
    mProgram.ApplicationWillTerminate();
    EXPECT_EQ(Taken(), TTrace{"no game"}); // it has nothing to save
    EXPECT_EQ(mProgram.GetExitCode(), -1);
}

TEST_F(Start, TerminatesAtEveryStage) {
    // With an unknown driver launching fails before a game is made, and terminating must still
    // work, here and once more in the destructor.
    setenv("SDL_VIDEODRIVER", "none such", 1);
    EXPECT_FALSE(mProgram.ApplicationDidFinishLaunching());
    mProgram.ApplicationWillTerminate();
    EXPECT_EQ(Taken(), TTrace{});
}

TEST_F(Start, MemoryWarningsPurgeAtMostEveryTwoSeconds) {
    sNow = 10000;
    LaunchAndEnter();
    // Tells whether the table planted by the previous call has been collected, then plants a new
    // one behind a weak reference. The first call below therefore only plants, and its result is
    // ignored.
    const auto isPurged = [] { // garbage that only a whole collection takes away
        TScript* script = TPlatform::GetInstance()->GetScript();
        script->DoLuaString("return weak and #weak == 0 and 1 or 0", -1, 1);
        const bool purged = script->PopString() == "1";
        script->DoLuaString("weak = setmetatable({ {} }, { __mode = 'v' })");
        return purged;
    };
    isPurged();
    mProgram.ApplicationDidReceiveMemoryWarning();
    EXPECT_TRUE(isPurged());
    // The first warning came at 10000 + 2 * 70 = 10140 and this one comes at 11640, less than two
    // seconds later. The game hears of both, but only the first one purges.
    sNow += 1500;
    mProgram.ApplicationDidReceiveMemoryWarning();
    EXPECT_FALSE(isPurged());
    EXPECT_EQ(Taken(), (TTrace{"event 15 0", "event 15 0"}));
}

} // namespace
