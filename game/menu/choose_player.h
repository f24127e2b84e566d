#pragma once

#include "engine/script/lua_bindings.h"
#include "engine/windows/window.h"

// The window around the list of players, "ChoosePlayerWindow" in scripts. Its radio buttons "button0" to "button9" are the
// players; the script's UpdatePlayerChoices(current, count, names) is told of them before the list is shown.
//
// Lua: SetPlayerChoices()           tells them again
//      GetCurrentSelectedUser()     0 also when none is
//      GetSelectedPlayerName()
//      UserChanged()                another one than at first, or than at the last UpdateStartSelectedIndex()
class TChoosePlayer : public OV51::TWindow {
    OV_CLASS(TChoosePlayer, OV51::TWindow)
public:
    TChoosePlayer();

    void PostChildrenInit(OV51::TWindowStyle& style) override;

    void      SetPlayerChoices();
    int       GetCurrentSelectedUser();
    OV51::str GetSelectedPlayerName();
    bool      UserChanged() { return GetCurrentSelectedUser() != mStartIndex; }
    void      UpdateStartSelectedIndex() { mStartIndex = GetCurrentSelectedUser(); }

private:
    int                mStartIndex = 0;
    OV51::TLuaBindings mLua;
};
