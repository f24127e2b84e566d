/*
 * Listens to sounds and music in a small bundle and watches a train pass. All sounds share one
 * recording, so the number of its copies that play tells what was started. Music is followed by
 * counting how often a track has ended. Delays and fades need time, so the tests let the game run
 * between a call and its check.
 */
#include "game/audio/audio_manager.h"
#include "game/audio/extended_sound.h"
#include "game/audio/sound_player.h"
#include "game/data/resource_manager.h"
#include "game/scene/env_rollercoaster.h"
#include "game/scene/sprite_holder.h"

#include "tests/support/folders.h"
#include "tests/support/game_driver.h"
#include "tests/support/temp_folder.h"

using namespace OV51;

namespace {

// One sound plays at once, one waits half a second, and one has a name but no file.
constexpr char kSounds[] =
    "<sounds><sound name='bell' file='audio/tone'/><sound name='gong' file='audio/tone' delay='0.5'/>"
    "<sound name='lost'/></sounds>";
// The train waits a second and then takes two for 200 points, which makes 100 points a second.
constexpr char kTrain[] =
    "[TRAIN]\ntexture = people/visitor\nsound = bell\ninterval = 1\nfrom = 0 50\nto = 200 50\ntime = 2\n";

// Counts every end alike, whether a track was stopped or ran out.
struct TEnds : TSoundCallBack {
    void OnSoundDone(TSoundInstance*) override { ++count; }
    int  count = 0;
};

// A small bundle with its configuration loaded
class Ambience : public testing::Test {
protected:
    Ambience() {
        mFolder.Write("assets/scripts/mainloop.lua",
                      "return function() DoModalString('MakeDialog{ Window{} }') end");
        mFolder.Write("assets/config/sounds.xml", kSounds);
        mFolder.Write("assets/config/pirate_ship/rollercoaster.ini", kTrain);
        mFolder.Copy(TestsFolder() + "/sound/tone.ogg", "assets/audio/tone.ogg");
        for (const std::string visitor : {"assets/people/visitor.png", "assets/people/visitor.xml"})
            mFolder.Copy(TestsFolder() + "/bundle/" + visitor, visitor);
        mGame = std::make_unique<TGameDriver>(mFolder.Path().to_string());
        mGame->LoadConfig();
        // The same file as in the table, so this handle counts what is started by the names "bell"
        // and "gong".
        mTone = TExtendedSound::Get("audio/tone");
    }
    // The train and the sound are let go here, while the game they belong to still exists.
    ~Ambience() override {
        mTone.reset();
        TStorage<TEnvObject, 0>::DestroyAll();
    }

    TTempFolder                     mFolder;
    std::unique_ptr<TGameDriver>    mGame;
    std::shared_ptr<TExtendedSound> mTone;
};

TEST_F(Ambience, SoundsPlayByTheNamesOfTheTable) {
    TAudioManager* audio = TAudioManager::GetInstance();
    // A path is not a name of the table, and a name without a file has nothing to play; both are
    // passed over in silence.
    for (const char* nothing : {"", "audio/tone", "lost"}) audio->PlaySoundW(nothing);
    EXPECT_EQ(mTone->GetPlayingCount(), 0);
    audio->PlaySoundW("bell");
    audio->PlaySoundW("bell"); // in one moment with the first
    EXPECT_EQ(mTone->GetPlayingCount(), 1);
    mGame->RunSeconds(0.1);
    mGame->RunLua("PlaySound('bell')");
    EXPECT_EQ(mTone->GetPlayingCount(), 2);
    audio->StopSound("bell");
    audio->PlaySoundW("bell"); // begins anew
    // The two that were stopped are still fading and count until they are silent; the third is
    // new.
    EXPECT_EQ(mTone->GetPlayingCount(), 3);
    audio->StopSound("bell");
    EXPECT_TRUE(mGame->RunUntil([&] { return mTone->GetPlayingCount() == 0; }, 5));

    audio->PlaySoundW("gong");
    mGame->RunSeconds(0.3);
    EXPECT_EQ(mTone->GetPlayingCount(), 0);
    mGame->RunSeconds(0.3);
    EXPECT_EQ(mTone->GetPlayingCount(), 1);
    // The player is a temporary and is gone at the end of this statement, long before the half
    // second is over. Only the first gong may still be heard, or it has ended by now.
    TSoundPlayer().Play("gong"); // what waits for a player that has gone is never heard
    mGame->RunSeconds(1);
    EXPECT_LE(mTone->GetPlayingCount(), 1);
}

TEST_F(Ambience, OneTrackGivesWayToTheNext) {
    for (const std::string track : {"menu", "map"})
        mFolder.Copy(TestsFolder() + "/sound/tone.ogg", "assets/audio/music/" + track + ".ogg");
    // The tracks were copied after the game had started, so the folders are read again before
    // anybody asks for them.
    TFile::ScanForResources();
    TEnds      menuEnds, mapEnds;
    const auto menu = TSound::Get("audio/music/menu?group=1", true);
    const auto map = TSound::Get("audio/music/map?group=1", true);
    ASSERT_TRUE(menu && map);
    menu->SetCallBack(&menuEnds);
    map->SetCallBack(&mapEnds);

    TAudioManager* audio = TAudioManager::GetInstance();
    audio->PlayMenuMusic();
    mGame->RunSeconds(0.2);
    // If this began the track anew, the menu music would end twice; below it must have ended just
    // once.
    audio->PlayMenuMusic(); // goes on as it is
    audio->PlayMapMusic();
    mGame->RunSeconds(0.2);
    EXPECT_EQ(menuEnds.count, 0); // still fading out
    EXPECT_TRUE(mGame->RunUntil([&] { return menuEnds.count > 0; }, 5));
    mGame->RunSeconds(2);
    EXPECT_EQ(menuEnds.count, 1);
    EXPECT_EQ(mapEnds.count, 0);
}

TEST_F(Ambience, TheMusicIsSilentForAStingAndBeginsAgainBehindIt) {
    for (const std::string name : {"map", "stings/level_goal"})
        mFolder.Copy(TestsFolder() + "/sound/tone.ogg", "assets/audio/music/" + name + ".ogg");
    TFile::ScanForResources();
    TEnds      mapEnds;
    const auto map = TSound::Get("audio/music/map?group=1", true);
    const auto sting = TSound::Get("audio/music/stings/level_goal?group=1", true);
    map->SetCallBack(&mapEnds);
    TAudioManager* audio = TAudioManager::GetInstance();

    audio->PlayMapMusic();
    audio->PlaySting("level_goal");
    // The sting makes the map music end the first time.
    EXPECT_TRUE(mGame->RunUntil([&] { return mapEnds.count == 1; }, 5));
    // Stopped without a fade, the sting is over at once and the music may come back.
    sting->StopAll(0);
    mGame->RunSeconds(1);
    audio->StopMusic(); // it plays again, or it could not end
    EXPECT_TRUE(mGame->RunUntil([&] { return mapEnds.count == 2; }, 5));

    audio->PlaySting("level_goal");
    sting->StopAll(0);
    mGame->RunSeconds(1);
    audio->StopMusic(); // there was none to come back
    mGame->RunSeconds(2);
    // No music played when this sting began, so nothing returned that could end a third time.
    EXPECT_EQ(mapEnds.count, 2);
}

TEST_F(Ambience, TheTrainPassesAfterAWhile) {
    // No pointer is kept: the object is in the storage, which destroys it below and with it the
    // sprite.
    new TEnvRollercoaster;
    const auto train =
        std::dynamic_pointer_cast<TAnimatedSprite>(TSpriteHolder::GetInstance()->GetChildren().at(0));
    ASSERT_TRUE(train && train->GetNumFrames() > 1);
    TEnvObject::Process(0.9f);
    EXPECT_FALSE(train->IsVisible());
    // 1.1 seconds have passed, more than the interval of 1, so the train appears and its bell
    // rings.
    TEnvObject::Process(0.2f);
    EXPECT_TRUE(train->IsVisible());
    EXPECT_EQ(mTone->GetPlayingCount(), 1);
    TEnvObject::Process(1);
    // Half of the 2 seconds is half of the way. The tenth by which the interval was exceeded is
    // not added, or this would be 110.
    EXPECT_EQ(train->mSpec.matrix.m[2].x, 100);
    const int frame = train->GetCurrentFrame();
    TEnvObject::Process(0.1f);
    EXPECT_NE(train->GetCurrentFrame(), frame); // its wheels turn
    // 2.1 seconds on the way are more than the 2 it needs, so it is hidden again.
    TEnvObject::Process(1);
    EXPECT_FALSE(train->IsVisible());
    TStorage<TEnvObject, 0>::DestroyAll();
    EXPECT_TRUE(TSpriteHolder::GetInstance()->GetChildren().empty());
}

} // namespace
