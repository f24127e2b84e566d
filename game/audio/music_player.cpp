#include "game/audio/music_player.h"

#include "engine/sound/sound.h"
#include "engine/sound/sound_instance.h"

using namespace OV51;

static constexpr float kFadeSeconds = 1;

TMusicPlayer::~TMusicPlayer() {
    Stop();
}

void TMusicPlayer::Play(const str& track) {
    if (track == mTrack && mPlaying && mPlaying->IsPlaying()) return;
    Stop();
    const auto music = TSound::Get("audio/music/" + track + "?group=1", true);
    if (!music) return;
    mTrack = track;
    mPlaying = music->Play(true, kFadeSeconds);
}

void TMusicPlayer::Stop() {
    if (mPlaying) mPlaying->Stop(kFadeSeconds);
    mPlaying.reset();
    mTrack = str();
}
