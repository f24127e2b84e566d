#include "engine/script/bind.h"

namespace OV51 {

TLuaValue<TLuaTable*>::TLuaValue(lua_State* state, int index) {
    luaL_checkstack(state, 3, nullptr);
    lua_pushvalue(state, index);
    value = new TLuaTable(state);
}

void TLuaValue<std::unique_ptr<TLuaTable>>::Push(lua_State* state, const std::unique_ptr<TLuaTable>& result) {
    if (result)
        result->Push(state);
    else
        lua_newtable(state);
}

void SetLuaGlobal(TScript* script, const str& name, const void* target, size_t size,
                  lua_CFunction dispatcher) {
    if (!script) return;
    lua_State* state = script->GetState();
    luaL_checkstack(state, 2, nullptr);
    memcpy(lua_newuserdata(state, size), target, size);
    lua_pushcclosure(state, dispatcher, 1);
    lua_setglobal(state, name.get_utf8());
}

void UnbindLua(TScript* script, const str& name) {
    if (!script) return;
    lua_State* state = script->GetState();
    luaL_checkstack(state, 1, nullptr);
    lua_pushnil(state);
    lua_setglobal(state, name.get_utf8());
}

TLuaBindings::TLuaBindings(TScript* script)
    : mScript(script)
    , mScriptLives(script ? script->GetAlive() : nullptr) {}

void TLuaBindings::Keep(const str& name) {
    if (!mScript) return;
    lua_State* state = mScript->GetState();
    luaL_checkstack(state, 1, nullptr);
    lua_getglobal(state, name.get_utf8());
    mBound.push_back({name, luaL_ref(state, LUA_REGISTRYINDEX)});
}

void TLuaBindings::Release() {
    if (mScriptLives && *mScriptLives) {
        lua_State* state = mScript->GetState();
        luaL_checkstack(state, 2, nullptr);
        for (const auto& [name, function] : mBound) {
            lua_getglobal(state, name.get_utf8());
            lua_rawgeti(state, LUA_REGISTRYINDEX, function);
            const bool isStillOurs = lua_rawequal(state, -1, -2);
            lua_pop(state, 2);
            if (isStillOurs) UnbindLua(mScript, name);
            luaL_unref(state, LUA_REGISTRYINDEX, function);
        }
    }
    mBound.clear();
}

} // namespace OV51
