#pragma once

#include "engine/core/str.h"
#include "engine/sound/sound_manager.h"

#include <memory>

// The one track of music that plays, round and round. The next one fades in while it fades out.
class TMusicPlayer : OV51::TSoundCallBack {
public:
    ~TMusicPlayer() override;

    void Play(const OV51::str& track); // of "audio/music"; the one that plays goes on
    void Stop();

    // A short piece in a key of its own, of "audio/music/stings". The track is silent for it and then begins again,
    // unless another one has been chosen meanwhile.
    void PlaySting(const OV51::str& name);

private:
    void OnSoundDone(OV51::TSoundInstance* sting) override;

    OV51::str                             mTrack;
    std::shared_ptr<OV51::TSoundInstance> mPlaying, mSting;
};
