#pragma once

#include "engine/core/str.h"

#include <memory>
#include <vector>

namespace OV51 {

class TScript;

// The Lua functions that an object offers while it lives: a member of it, which takes them back at its end, save for
// those that another object offers by then. The .cpp that binds includes bind.h.
//
//     mLua.Member("StartLevel", this, &TLevelScreen::StartLevel);
//     mLua.Function("Choose", Choose);
class TLuaBindings {
public:
    explicit TLuaBindings(TScript* script); // null: nothing is bound
    ~TLuaBindings() { Release(); }
    TLuaBindings(const TLuaBindings&) = delete;
    TLuaBindings& operator=(const TLuaBindings&) = delete;

    template <class Class, class Method>
    void Member(const str& name, Class* object, Method method);
    template <class Result, class... Args>
    void Function(const str& name, Result (*function)(Args...));
    void Release();

private:
    struct TBound {
        str name;
        int function; // a reference in the script's registry
    };
    void Keep(const str& name);

    TScript*                    mScript;
    std::shared_ptr<const bool> mScriptLives;
    std::vector<TBound>         mBound;
};

} // namespace OV51
