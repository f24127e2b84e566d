#pragma once

#include "engine/core/singleton.h"
#include "engine/core/str.h"
#include "engine/script/lua_bindings.h"
#include "game/data/enums.h"

#include <memory>

class TMusicPlayer;
class TSoundPlayer;

// The game's sounds and music by name. Until the configuration is there no name means a sound. Lua: PlaySound(name),
// StopSound(name), PlayComicMusic().
class TAudioManager : public Singleton<TAudioManager> {
public:
    TAudioManager();
    ~TAudioManager();

    static void Play(const OV51::str& name); // from whoever may come after the sounds' end

    void PlaySoundW(const OV51::str& name); // of "config/sounds.xml"; an unknown or empty name plays nothing
    void StopSound(const OV51::str& name);  // every playing of it, and those that still wait

    void PreloadSounds(const OV51::str& folder); // so that nobody waits for their first playing: "audio/sfx/game/"

    // One track plays at a time; what plays already goes on.
    void PlayGameMusic(eWorld world,
                       int    evening = 1); // worlds of the story have a second piece for even ones
    void PlayComicMusic();
    void PlayMenuMusic();
    void PlayMapMusic();
    void PlayFPMusic();
    void PlayHOGMusic();
    void PlaySTMusic();
    void PlayUAMusic();
    void StopMusic();

    void PlaySting(const OV51::str& name); // "level_goal": alone, and then the music begins again

private:
    std::unique_ptr<TMusicPlayer> mMusic;
    std::unique_ptr<TSoundPlayer> mSounds;
    OV51::TLuaBindings            mLua;
};
