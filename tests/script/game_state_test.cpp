/*
 * Checks how named game values pass from native code and scripts through handlers, and how asset
 * lists written in Lua become loaded files. A write reaches the registered handlers before they
 * may change what a read returns, and the state deletes them when it goes. The mute value also
 * drives the sound volume. The asset test writes a folder of small files, scans it, and follows a
 * list from its pending names to loaded assets and their release.
 */
#include "engine/script/game_state.h"

#include "engine/files/asset_manager.h"
#include "engine/script/asset_loader.h"
#include "engine/sound/sound_manager.h"
#include "tests/support/temp_folder.h"
#include "tests/support/test_root.h"

#include <gtest/gtest.h>

#include <optional>

using namespace OV51;

namespace {

class GameStates : public testing::Test {
protected:
    // The script must be set in the root before the state is created. The optional lets a test
    // destroy the state early, and as the last member it goes before the root and the script.
    GameStates() {
        mRoot.mData.mScript = &mScript;
        mStates.emplace();
    }

    TScript                   mScript;
    TTestRoot                 mRoot;
    std::optional<TGameState> mStates;
};

// Logs through a pointer because the state deletes the handler, and the log has to be readable
// afterwards.
class TRecorder : public TGameStateHandler {
public:
    explicit TRecorder(std::string* log)
        : mLog(log) {}
    ~TRecorder() override { *mLog += "deleted"; }

    bool SetState(const char* name, const char* value) override {
        *mLog += std::string(name) + "=" + value + " ";
        return mClaims;
    }
    const char* GetState(const char* name, const char* current) override {
        return str(name) == "weather" ? "rain" : current;
    }
    bool QueryMuteGame() override { return mMute; }
    void ShutdownHandler() override { *mLog += "shut "; }

    std::string* mLog;
    bool         mClaims = false, mMute = false;
};

TEST_F(GameStates, HandlersSeeWritesAndAnswerReads) {
    std::string log;
    auto*       recorder = new TRecorder(&log);
    TGameState::RegisterHandler(recorder);
    // The prefix adds one to the stored number and ignores the value given. An unset count starts
    // from 0, and handlers see the plain name with the result.
    for (int i = 0; i < 3; ++i) mStates->SetState("++count", "ignored");
    // Nothing ever sets weather, so its value comes from the handler alone, while lives passes
    // through it unchanged.
    mScript.DoLuaString("_SetState('lives', 5) lives = GetState('lives') weather = GetState('weather')");
    EXPECT_EQ(log, "count=1 count=2 count=3 lives=5 ");
    EXPECT_EQ(mStates->GetState("count"), "3");
    EXPECT_EQ(mScript.GetGlobalNumber("lives"), 5);
    mScript.DoLuaString("return weather", -1, 1);
    EXPECT_EQ(mScript.PopString(), "rain");
    recorder->mMute = true;
    EXPECT_TRUE(mStates->QueryMuteGame());

    log.clear();
    mStates.reset();
    EXPECT_EQ(log, "shut deleted");
    EXPECT_EQ(TGameState::GetInstance(), nullptr); // somebody who asks on the way out
}

// Brings others at its first call and writes a value on its way out.
class TBusyHandler : public TGameStateHandler {
public:
    explicit TBusyHandler(int companions)
        : mCompanions(companions) {}
    bool SetState(const char*, const char*) override {
        // Registers handlers while the state is calling handlers, so that walk must stand its list
        // growing. Companions get 0 and bring no more.
        for (; mCompanions > 0; --mCompanions) TGameState::RegisterHandler(new TBusyHandler(0));
        return false;
    }
    // The instance must still be reachable and take writes while handlers shut down; it becomes
    // null only later.
    void ShutdownHandler() override { TGameState::GetInstance()->SetState("last", "word"); }
    int  mCompanions;
};

TEST_F(GameStates, HandlersMayWriteAndRegisterWhenCalled) {
    for (int i = 0; i < 2; ++i) TGameState::RegisterHandler(new TBusyHandler(8));
    mStates->SetState("first", "word");
    mStates.reset();
}

TEST_F(GameStates, MuteSavesTheVolumeOnce) {
    // Muting has to work without a sound manager, and then there is no volume to save. The unmute
    // below must therefore leave 0.5 alone.
    mStates->SetState("mute", 1); // before there is any sound
    TSoundManager sounds;
    sounds.SetVolume(0.5f);
    mStates->SetState("mute", 0);
    EXPECT_EQ(sounds.GetVolume(-1), 0.5f);
    mStates->SetState("mute", 1);
    // If the second mute saved again, it would store 0 over 0.5 and the volume could not come
    // back.
    mStates->SetState("mute", 1);
    EXPECT_EQ(sounds.GetVolume(-1), 0);
    EXPECT_TRUE(mStates->QueryMuteGame());
    // A word such as "no" unmutes just as 0 does.
    mStates->SetState("mute", "no");
    EXPECT_EQ(sounds.GetVolume(-1), 0.5f);
}

class TPlainAsset : public TAsset {};

TEST(AssetLists, CollectLoadAndKeepWhatTheyName) {
    TTempFolder   folder;
    TAssetManager assets;
    // No factory is registered for txt, which is what makes bad.txt fail further down.
    for (const char* kind : {"png", "xml"})
        TAssetManager::RegisterFactory(kind, [](const str&) { return std::make_shared<TPlainAsset>(); });
    for (const char* file : {"ui/a.png", "ui/old/b.png", "ui/new/c.png", "anim/walk.xml", "anim/walk_1.png",
                             "anim/run.png", "map.png", "bad.txt"})
        folder.Write(std::string("assets/") + file, "12345");
    folder.Write("assets/list.lua",
                 "SetFlags('ui/new/', 'noqueue') SetFlags('map.png', 'alpha')"
                 "Screen = { 'ui/*', '-ui/old/*', { AsAtlas{ name = 'a', 'anim/' } }, 'map' }"
                 "Flat = { function() Add('ui/') end } Bad = { 'bad' }"
                 "Less = { 'ui/*', '-ui/new/*' }");
    TFile::ScanForResources();

    TAssetLoader flat;
    flat.LoadSpec("list.lua", "Flat");
    EXPECT_EQ(flat.GetPendingNames(), (std::set<str>{"ui/a.png"}));
    // An unknown table leaves the pending names as they were.
    flat.LoadSpec("list.lua", "NoSuchTable");
    EXPECT_EQ(flat.GetPendingNames().size(), 1u);
    flat.LoadSpec("list.lua", "Less");
    EXPECT_EQ(flat.GetPendingNames(), (std::set<str>{"ui/a.png", "ui/old/b.png"}));

    auto loader = std::make_unique<TAssetLoader>();
    loader->LoadSpec("list.lua", "Screen");
    loader->StartLoading();
    // The noqueue flag becomes part of the name, while alpha doesn't show. In the atlas folder
    // walk_1.png is left out beside walk.xml, but run.png stays.
    const std::set<str> expected{"anim/run.png", "anim/walk.xml", "map.png", "ui/a.png",
                                 "ui/new/c.png?noqueue"};
    EXPECT_EQ(loader->GetLoadedNames(), expected);
    // Five files of five bytes each.
    EXPECT_EQ(loader->GetTotalSize(), 5 * 5);
    EXPECT_TRUE(assets.GetAsset("map.png"));
    // The loader's hold is what keeps the assets alive; the manager finds them no longer once it's
    // gone.
    loader.reset();
    EXPECT_FALSE(assets.GetAsset("map.png"));

    TAssetLoader broken;
    broken.LoadSpec("list.lua", "Bad");
    testing::internal::CaptureStderr();
    broken.StartLoading();
    EXPECT_NE(testing::internal::GetCapturedStderr().find("TAssetLoader Failed to load bad.txt"),
              std::string::npos);
    // A file that fails is reported and still leaves the pending names, so loading can come to an
    // end.
    EXPECT_TRUE(broken.GetPendingNames().empty());
}

} // namespace
