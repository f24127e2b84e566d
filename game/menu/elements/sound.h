#pragma once

#include "engine/core/str.h"

// A sound of a menu scene, heard once a run. Its section:
//
//   [SOUND_1]
//   name = audio/sfx/menu/lamps    of "config/sounds.xml"
//   time = 0.4                     seconds after the scene's start; at 0 it never plays
class TCSound {
public:
    TCSound(const OV51::str& iniPath, const OV51::str& section);
    ~TCSound();
    TCSound(const TCSound&) = delete;
    TCSound& operator=(const TCSound&) = delete;

    void Update(float dt);
    void Stop(); // silent, and back to the start

private:
    float     mElapsed = 0, mTime;
    OV51::str mName;
};
