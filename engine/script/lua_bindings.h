#pragma once

#include "engine/core/str.h"

#include <memory>
#include <utility>
#include <vector>

namespace OV51 {

class TLuaFunction;
class TScript;

// The Lua functions that an object offers while it lives: a member of it, which takes them back at its end. A name
// that another has bound since stays with its new owner. The .cpp that binds includes bind.h.
//
//     mLua.Member("StartLevel", this, &TLevelScreen::StartLevel);
//     mLua.Function("Choose", Choose);
class TLuaBindings {
public:
    explicit TLuaBindings(TScript* script); // null: nothing is bound
    ~TLuaBindings();
    TLuaBindings(const TLuaBindings&) = delete;
    TLuaBindings& operator=(const TLuaBindings&) = delete;

    template <class Class, class Method>
    void Member(const str& name, Class* object, Method method);
    template <class Result, class... Args>
    void Function(const str& name, Result (*function)(Args...));
    void Release();

private:
    void Remember(const str& name);

    TScript*                                                   mScript;
    std::shared_ptr<const bool>                                mScriptLives;
    std::vector<std::pair<str, std::unique_ptr<TLuaFunction>>> mBound;
};

} // namespace OV51
