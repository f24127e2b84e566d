#include "engine/app/app_delegate.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"
#include "engine/platform/game_routines.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

using TTrace = std::vector<std::string>;

uint32_t sNow = 0;

// Writes down what the program would make, in place of making it.
class TRecordingServices : public TBootstrapper {
public:
    explicit TRecordingServices(TTrace* trace)
        : mTrace(*trace) {}

    bool CreateDisplay() override { return Note("display"), mHasDisplay; }
    void DestroyDisplay() override { Note("no display"); }
    void PauseAllSounds(bool pause) override { Note(pause ? "sounds pause" : "sounds play"); }
    void FreeCaches() override { Note("caches freed"); }

    bool mHasDisplay = true;

protected:
    TWindowManager* CreateWindowManager() override { return Note("windows"), nullptr; }
    TAssetManager*  CreateAssetManager() override { return Note("assets"), nullptr; }
    TStringTable*   CreateStringTable() override { return Note("strings"), nullptr; }
    TPlatformData*  CreatePlatformData() override {
        Note("platform data");
        return new TPlatformData(nullptr, nullptr, nullptr);
    }
    TPlatform*     CreatePlatform() override { return Note("root"), nullptr; }
    void           SetGameStateDirectories() override { Note("states"); }
    void           CreateMetricsManager() override { Note("metrics"); }
    void           ReadAnalyticsDescriptors() override { Note("analytics"); }
    TSoundManager* CreateSoundManager() override { return Note("sound"), nullptr; }
    void           CreateRenderer() override { Note("renderer"); }
    void           DestroyPlatform() override {
        Note("no root");
        delete mPlatformData;
    }

private:
    void    Note(const char* what) { mTrace.push_back(what); }
    TTrace& mTrace;
};

class Start : public testing::Test {
protected:
    Start() {
        setenv("XDG_DATA_HOME", mFolder.Path("data").get_utf8(), 1);
        setenv("XDG_CACHE_HOME", mFolder.Path("cache").get_utf8(), 1);
        qkSetTimeSource([] { return sNow; });
        gGameRoutines = {};
        gGameRoutines.init = [this](const char*) { return mTrace.push_back("enter"), mGameStarts; };
        gGameRoutines.event = [this](const TEvent& event) { return Note(event); };
        gGameRoutines.update = [this](float seconds) {
            mTrace.push_back("frame " + std::to_string(int(seconds * 1000 + 0.5f)));
        };
        gGameRoutines.shutDown = [this] { mTrace.push_back("save"); };
    }
    ~Start() override {
        mProgram.ApplicationWillTerminate(); // harmless when it is done already
        gGameRoutines = {};
        qkSetTimeSource(nullptr);
    }

    bool Note(const TEvent& event) {
        std::string line = "event " + std::to_string(event.type) + " " + std::to_string(event.value);
        if (event.touches)
            for (auto it = event.touches->GetIter(); it.HasNext();) {
                const TEvent::TTouchInfo& touch = it.GetNext();
                line += str::getFormatted(" touch %x phase %d", touch.id, touch.phase).to_string();
            }
        if (!event.text.empty()) line += " " + event.text.to_string();
        mTrace.push_back(line);
        return true;
    }
    TTrace Taken() { return std::exchange(mTrace, {}); }
    TTrace Tick(uint32_t ms) {
        sNow += ms;
        if (mProgram.GetMsUntilTick() == 0) mProgram.Tick();
        return Taken();
    }
    void LaunchAndEnter() {
        mProgram.ApplicationDidFinishLaunching();
        mProgram.ApplicationDidBecomeActive();
        Tick(70);
        Tick(70);
    }

    TTempFolder         mFolder;
    TTrace              mTrace;
    bool                mGameStarts = true;
    TRecordingServices* mServices = new TRecordingServices(&mTrace);
    TAppDelegate        mProgram{std::unique_ptr<TBootstrapper>(mServices)};
};

TEST_F(Start, ServicesFirstThenTheGameThenItsFirstFrame) {
    EXPECT_TRUE(mProgram.ApplicationDidFinishLaunching());
    mProgram.ApplicationDidBecomeActive();
    mProgram.ApplicationHandleOpenURL("fb1://here"); // waits; the key goes nowhere
    TEvent key;
    key.type = TEvent::kKeyDown;
    mProgram.SendEvent(key);
    EXPECT_EQ(Taken(), TTrace{"display"});

    EXPECT_EQ(Tick(60), TTrace{}); // too early
    EXPECT_EQ(Tick(10), (TTrace{"windows", "assets", "strings", "platform data", "root", "states", "metrics",
                                "analytics", "sound", "renderer"}));
    EXPECT_EQ(Tick(70), (TTrace{"enter", "event 20 1", "event 21 0 fb1://here", "event 12 1", "sounds play",
                                "frame 70"}));
    EXPECT_EQ(Tick(16), TTrace{"frame 16"});
}

TEST_F(Start, LosingTheFocusCancelsTouchesAndStopsTheFrames) {
    LaunchAndEnter();
    mProgram.ApplicationWillResignActive();
    mProgram.ApplicationWillResignActive();
    EXPECT_EQ(Taken(), (TTrace{"event 14 0 touch dadababa phase 3", "sounds pause", "event 12 0"}));
    EXPECT_EQ(mProgram.GetMsUntilTick(), -1);

    EXPECT_EQ(Tick(5000), TTrace{});
    mProgram.ApplicationDidBecomeActive();
    EXPECT_EQ(Taken(), (TTrace{"event 12 1", "sounds play"}));
    EXPECT_EQ(Tick(10), TTrace{"frame 5010"});
}

TEST_F(Start, AnExitRequestSavesAndGivesItsCode) {
    LaunchAndEnter();
    mServices->GetPlatformData()->Exit(3);
    EXPECT_EQ(Tick(16), TTrace{}); // no frame any more
    EXPECT_TRUE(mProgram.IsExitRequested());
    mProgram.ApplicationWillTerminate();
    EXPECT_EQ(Taken(), (TTrace{"save", "no root", "no display"}));
    EXPECT_EQ(mProgram.GetExitCode(), 3);
}

TEST_F(Start, AGameThatCannotStartEndsTheProgram) {
    mGameStarts = false;
    LaunchAndEnter();
    EXPECT_TRUE(mProgram.IsExitRequested());
    mProgram.ApplicationWillTerminate();
    EXPECT_EQ(Taken(), (TTrace{"no root", "no display"})); // it has nothing to save
    EXPECT_EQ(mProgram.GetExitCode(), -1);
}

TEST_F(Start, TerminatesAtEveryStage) {
    mServices->mHasDisplay = false;
    EXPECT_FALSE(mProgram.ApplicationDidFinishLaunching());
    mProgram.ApplicationWillTerminate();
    EXPECT_EQ(Taken(), (TTrace{"display", "no root", "no display"}));
}

TEST_F(Start, MemoryWarningsPurgeAtMostEveryTwoSeconds) {
    sNow = 10000;
    LaunchAndEnter();
    mProgram.ApplicationDidReceiveMemoryWarning();
    sNow += 1500;
    mProgram.ApplicationDidReceiveMemoryWarning();
    EXPECT_EQ(Taken(), (TTrace{"caches freed", "event 15 0", "event 15 0"}));
}

} // namespace
