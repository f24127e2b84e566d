/*
 * Gives game code and Lua one place to ask for sounds and music by name. Sounds go to one player
 * and music to another; what is decided here is mainly which track a name or world stands for.
 */
#include "game/audio/audio_manager.h"

#include "engine/core/platform.h"
#include "engine/files/file.h"
#include "engine/script/bind.h"
#include "game/audio/music_player.h"
#include "game/audio/sound_player.h"

using namespace OV51;

TAudioManager::TAudioManager()
    : mMusic(std::make_unique<TMusicPlayer>())
    , mSounds(std::make_unique<TSoundPlayer>())
    , mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("PlaySound", this, &TAudioManager::PlaySoundW);
    mLua.Member("StopSound", this, &TAudioManager::StopSound);
    mLua.Member("PlayComicMusic", this, &TAudioManager::PlayComicMusic);
}

// Stands here because the header only declares the two players, and unique_ptr needs their full
// types to delete them.
TAudioManager::~TAudioManager() = default;

void TAudioManager::Play(const str& name) {
    if (TAudioManager* audio = GetInstance()) audio->PlaySoundW(name);
}

void TAudioManager::PlaySoundW(const str& name) {
    mSounds->Play(name);
}

void TAudioManager::StopSound(const str& name) {
    mSounds->Stop(name);
}

void TAudioManager::PreloadSounds(const str& folder) {
    mSounds->Preload(folder);
}

void TAudioManager::PlayGameMusic(eWorld world, int evening) {
    const str folder = GetWorldFolder(world);
    // A world without a folder leaves the music as it is.
    if (folder.empty()) return;
    const str second = folder + "/second";
    // Evening 2 plays the second piece if its .ogg file exists; evening 3, or a world without that
    // file, plays the folder's own track.
    mMusic->Play(evening % 2 == 0 && TFile::Exists("audio/music/" + second + ".ogg") ? second : folder);
}

void TAudioManager::PlayComicMusic() {
    mMusic->Play("comics");
}

void TAudioManager::PlayMenuMusic() {
    mMusic->Play("menu");
}

void TAudioManager::PlayMapMusic() {
    mMusic->Play("map");
}

void TAudioManager::PlayFPMusic() {
    mMusic->Play("minigame_flip_the_plate");
}

void TAudioManager::PlayHOGMusic() {
    mMusic->Play("minigame_hog");
}

void TAudioManager::PlaySTMusic() {
    mMusic->Play("minigame_stacker");
}

void TAudioManager::PlayUAMusic() {
    mMusic->Play("minigame_up_in_the_air");
}

void TAudioManager::StopMusic() {
    mMusic->Stop();
}

void TAudioManager::PlaySting(const str& name) {
    mMusic->PlaySting(name);
}
