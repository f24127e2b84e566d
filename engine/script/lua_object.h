#pragma once

#include <lua.hpp>

#include <memory>

namespace OV51 {

// Keeps the value on top of a stack alive for native code. Copies share the value; all of them may outlive the
// script.
class TLuaObjectWrapper {
public:
    explicit TLuaObjectWrapper(lua_State* state); // pops the value
    TLuaObjectWrapper(const TLuaObjectWrapper& other);
    TLuaObjectWrapper& operator=(const TLuaObjectWrapper&) = delete;
    virtual ~TLuaObjectWrapper();

    void       Push(lua_State* state) const; // nil when the script is gone
    lua_State* GetLuaState() const { return *mAlive ? mState : nullptr; }

protected:
    void Replace(lua_State* state); // holds the value on top instead, and pops it

private:
    lua_State*                  mState; // the script's main one: a coroutine may be collected before this
    std::shared_ptr<const bool> mAlive;
};

// A function: push it and its arguments on TScript::GetState() and call TScript::RunFunction.
class TLuaFunction : public TLuaObjectWrapper {
public:
    using TLuaObjectWrapper::TLuaObjectWrapper;
};

} // namespace OV51
