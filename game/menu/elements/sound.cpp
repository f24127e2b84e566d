/*
 * Counts a scene's time up to the second that its section names and plays the sound in the frame
 * that crosses it; Stop rewinds the count, so the next run plays it again.
 */
#include "game/menu/elements/sound.h"

#include "game/audio/audio_manager.h"
#include "game/menu/elements/section.h"

using namespace OV51;

TCSound::TCSound(const str& iniPath, const str& name) {
    const TSceneSection section(iniPath, name);
    mName = section.Get("name");
    mTime = section.GetFloat("time");
}

TCSound::~TCSound() {
    Stop();
}

void TCSound::Update(float dt) {
    if (mElapsed >= mTime) return;
    mElapsed += dt;
    if (mElapsed >= mTime) TAudioManager::Play(mName);
}

void TCSound::Stop() {
    if (TAudioManager* audio = TAudioManager::GetInstance()) audio->StopSound(mName);
    mElapsed = 0;
}
