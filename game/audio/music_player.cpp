/*
 * Keeps one looping track and at most one current sting. A sting silences the track but leaves its
 * name in mTrack, from which OnSoundDone starts it again.
 */
#include "game/audio/music_player.h"

#include "engine/sound/sound.h"
#include "engine/sound/sound_instance.h"

using namespace OV51;

static constexpr float kFadeSeconds = 1;
static constexpr float kStingFadeSeconds = 0.2f;

TMusicPlayer::~TMusicPlayer() {
    Stop();
}

void TMusicPlayer::Play(const str& track) {
    if (track == mTrack && mPlaying && mPlaying->IsPlaying()) return;
    Stop();
    const auto music = TSound::Get("audio/music/" + track + "?group=1", true);
    if (!music) return;
    // Set only now, as Stop has just cleared it; a missing file therefore leaves silence and no
    // name.
    mTrack = track;
    mPlaying = music->Play(true, kFadeSeconds);
}

void TMusicPlayer::PlaySting(const str& name) {
    const auto sting = TSound::Get("audio/music/stings/" + name + "?group=1", true);
    if (!sting) return;
    for (const auto& playing : {std::exchange(mPlaying, nullptr), mSting})
        if (playing) playing->Stop(kStingFadeSeconds);
    sting->SetCallBack(this);
    mSting = sting->Play(false, 0);
}

void TMusicPlayer::OnSoundDone(TSoundInstance* sting) {
    // A sting that a newer one has replaced must not bring the music back.
    if (sting != mSting.get()) return;
    mSting.reset();
    // Play needs a copy, because it calls Stop, which empties mTrack while the name is still in
    // use.
    if (!mPlaying && !mTrack.empty()) Play(str(mTrack));
}

void TMusicPlayer::Stop() {
    for (const auto& playing : {std::exchange(mPlaying, nullptr), std::exchange(mSting, nullptr)})
        if (playing) playing->Stop(kFadeSeconds);
    mTrack = str();
}
