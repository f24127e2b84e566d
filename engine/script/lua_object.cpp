/*
 * Holds a Lua value for native code in the registry, under the holder's own address as the key.
 * Construction and copying store the entry, Push fetches it and destruction sets it to nil.
 * Copying, Push and destruction look at mAlive first, so that mState is left alone once the script
 * is gone.
 */
#include "engine/script/lua_object.h"

#include "engine/script/script.h"

namespace OV51 {

namespace {

// A state that no host prepared gives no sign of its end.
std::shared_ptr<const bool> AliveFlag(TScript* script) {
    // Stays true for good, so a holder from such a state must go before the state is closed.
    static const auto always = std::make_shared<const bool>(true);
    return script ? script->GetAlive() : always;
}

} // namespace

TLuaObjectWrapper::TLuaObjectWrapper(lua_State* state) {
    TScript* script = TScript::FromState(state);
    mState = script ? script->GetMainState() : state;
    mAlive = AliveFlag(script);
    Replace(state);
}

TLuaObjectWrapper::TLuaObjectWrapper(const TLuaObjectWrapper& other)
    : mState(other.mState)
    , mAlive(other.mAlive) {
    if (!*mAlive) return;
    luaL_checkstack(mState, 3, nullptr);
    // The copy needs an entry under its own address, because a destructor clears only its own.
    other.Push(mState);
    Replace(mState);
}

TLuaObjectWrapper::~TLuaObjectWrapper() {
    if (!*mAlive) return;
    luaL_checkstack(mState, 3, nullptr);
    lua_pushnil(mState);
    Replace(mState);
}

void TLuaObjectWrapper::Replace(lua_State* state) {
    lua_pushlightuserdata(state, this);
    // lua_rawset wants the key below the value.
    lua_insert(state, -2);
    lua_rawset(state, LUA_REGISTRYINDEX);
}

void TLuaObjectWrapper::Push(lua_State* state) const {
    if (!*mAlive) return lua_pushnil(state);
    lua_pushlightuserdata(state, const_cast<TLuaObjectWrapper*>(this));
    lua_rawget(state, LUA_REGISTRYINDEX);
}

} // namespace OV51
