#pragma once

#include "engine/core/str.h"

#include <memory>

namespace OV51 {
class TSoundInstance;
}

// The one track of music that plays, round and round. The next one fades in while it fades out.
class TMusicPlayer {
public:
    ~TMusicPlayer();

    void Play(const OV51::str& track); // of "audio/music"; the one that plays goes on
    void Stop();

private:
    OV51::str                             mTrack;
    std::shared_ptr<OV51::TSoundInstance> mPlaying;
};
