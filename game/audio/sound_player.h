#pragma once

#include "engine/core/str.h"
#include "engine/core/task.h"

#include <map>
#include <memory>
#include <vector>

class TExtendedSound;

// Plays the sounds of "config/sounds.xml", each of them any number of times at once:
//
//   <sound name="audio/sfx/game/person_sit" file="..." volume="0.8" delay="0.2"/>
//
// The name is the file unless the table names another; the delay counts in seconds.
class TSoundPlayer {
public:
    TSoundPlayer();
    ~TSoundPlayer();

    void Play(const OV51::str& name);
    void Stop(const OV51::str& name);

private:
    class TDelayedSound;
    struct TEntry {
        OV51::str                       file;
        float                           volume = 1, delay = 0;
        std::shared_ptr<TExtendedSound> sound; // from its first playing on
    };

    TEntry*     Find(const OV51::str& name); // null: it is no sound
    void        ReadTable();
    static void PlayNow(TEntry& entry);

    std::map<OV51::str, TEntry>                   mSounds;
    std::vector<OV51::TTaskHandle<TDelayedSound>> mDelayed;
};
