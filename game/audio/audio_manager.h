#pragma once

#include "engine/core/str.h"
#include "game/data/enums.h"
#include "game/data/singleton.h"

#include <memory>

class TMusicPlayer;
class TSoundPlayer;

// The game's sounds and music by name. Made by the main menu once the configuration is there: whoever may play earlier
// asks whether it exists. Lua: PlaySound(name), StopSound(name).
class TAudioManager : public GameSingleton<TAudioManager> {
    friend GameSingleton;

public:
    static void RegisterLuaFunctions(); // at start-up: scripts may call them earlier, and then hear nothing

    static void Play(const OV51::str& name); // the same, from whoever may come before the sounds or after them

    void PlaySoundW(const OV51::str& name); // of "config/sounds.xml"; an unknown or empty name plays nothing
    void StopSound(const OV51::str& name);  // every playing of it, and those that still wait

    // One track plays at a time; what plays already goes on.
    void PlayGameMusic(eWorld world);
    void PlayMenuMusic();
    void PlayMapMusic();
    void PlayFPMusic();
    void PlayHOGMusic();
    void PlaySTMusic();
    void PlayUAMusic();
    void StopMusic();

private:
    TAudioManager();
    ~TAudioManager();

    std::unique_ptr<TMusicPlayer> mMusic;
    std::unique_ptr<TSoundPlayer> mSounds;
};
