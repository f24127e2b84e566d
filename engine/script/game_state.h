#pragma once

#include "engine/core/singleton.h"
#include "engine/core/str.h"
#include "engine/script/lua_bindings.h"

#include <map>

namespace OV51 {

// Watches the game's named values, may answer for them and may say whether the game is to be quiet, restarted
// or left. Registered handlers belong to the registry.
class TGameStateHandler {
public:
    virtual ~TGameStateHandler() = default;

    virtual bool SetState(const char* name, const char* value) = 0; // true: handled, ask nobody further
    virtual const char* GetState(const char* /*name*/, const char* current) { return current; }
    virtual bool        QueryRestartMode() { return false; }
    virtual bool        QueryJumpToMenu() { return false; }
    virtual bool        QueryMuteGame() { return false; }
    virtual bool        QueryPauseGame() { return false; }
    virtual void        ShutdownHandler() { mShutDown = true; }

protected:
    bool mShutDown = false;
};

// The game's named values, as texts, that screens and native code share. Writing "++name" counts the value up;
// writing "mute" silences the sound and brings it back. Its end is that of the handlers, too. Main thread only.
class TGameState : public Singleton<TGameState> {
public:
    TGameState(); // binds itself to the root object's script
    ~TGameState();

    static void RegisterHandler(TGameStateHandler* handler); // works before there is a registry

    void SetState(str name, str value);
    void SetState(str name, int value);
    template <class... Values>
    void SetBlock(const char* name, const Values&... values); // a record: values between a begin and an end
    str  GetState(str name);
    bool QueryMuteGame();
    bool QueryRestartMode();
    bool QueryJumpToMenu();

    static constexpr const char* kMute = "mute";

private:
    void SetMute(bool was, bool is);

    TLuaBindings       mLua;
    std::map<str, str> mValues;
    float              mSavedVolume = 0;
};

template <class... Values>
void TGameState::SetBlock(const char* name, const Values&... values) {
    SetState("begin-status", str(name));
    (SetState("add-value", values), ...);
    SetState("end-status", str(name));
}

} // namespace OV51
