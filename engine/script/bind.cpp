/*
 * Puts native calls into Lua's globals and takes them back. A binding is a closure over a userdata
 * that holds the bytes of its target. TLuaBindings also keeps the function found under a name
 * right after binding it, so that Release can tell its own function from a later one.
 */
#include "engine/script/bind.h"

namespace OV51 {

TLuaValue<TLuaTable*>::TLuaValue(lua_State* state, int index) {
    luaL_checkstack(state, 3, nullptr);
    // TLuaTable pops what it holds, so it gets a copy and the argument keeps its place.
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
    // The bytes are copied as they are and no destructor will run, which BindLuaTarget's assertion
    // allows. The closure takes the userdata as upvalue 1, where the dispatcher looks for it.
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

TLuaBindings::~TLuaBindings() {
    Release();
}

void TLuaBindings::Remember(const str& name) {
    if (mScript) mBound.emplace_back(name, mScript->GetGlobalFunction(name));
}

void TLuaBindings::Release() {
    if (mScriptLives && *mScriptLives) {
        lua_State* state = mScript->GetState();
        luaL_checkstack(state, 2, nullptr);
        // A name bound twice here has two entries; only the one equal to the present global
        // removes it.
        for (const auto& [name, function] : mBound) {
            lua_getglobal(state, name.get_utf8());
            function->Push(state);
            const bool isOurs = lua_rawequal(state, -1, -2) != 0;
            lua_pop(state, 2);
            if (isOurs) UnbindLua(mScript, name);
        }
    }
    // Makes a second call harmless, such as the destructor's after an explicit Release.
    mBound.clear();
}

} // namespace OV51
