#pragma once

#include "engine/core/str.h"
#include "engine/core/task.h"

#include <map>
#include <memory>
#include <optional>
#include <random>
#include <vector>

class TExtendedSound;

// Plays the sounds of "config/sounds.xml", each of them any number of times at once:
//
//   <sound name="audio/sfx/game/person_sit" file="..." volume="0.8" delay="0.2" vary="0.05"/>
//
// The name is the file unless the table names another; the delay counts in seconds. What is heard often varies: each time it
// is up to that share higher or lower. Asked for twice in one moment, by two who sit down together, it plays once;
// rest="2" makes that moment two seconds.
class TSoundPlayer {
public:
    TSoundPlayer();
    ~TSoundPlayer();

    void Play(const OV51::str& name);
    void Stop(const OV51::str& name);
    void Preload(const OV51::str& folder); // all of its sounds, so that nobody waits for their first playing

private:
    class TDelayedSound;
    struct TEntry {
        OV51::str                       file;
        float                           volume = 1, delay = 0, vary = 0, rest = 0;
        std::shared_ptr<TExtendedSound> sound; // from its first playing on
        std::optional<uint32_t>         lastTime;
    };

    TEntry* Find(const OV51::str& name); // null: it is no sound
    void    ReadTable();
    void    Load(TEntry& entry);
    void    PlayNow(TEntry& entry);

    std::map<OV51::str, TEntry>                   mSounds;
    std::vector<OV51::TTaskHandle<TDelayedSound>> mDelayed;
    std::minstd_rand                              mChance; // not the game's, which an evening depends on
};
