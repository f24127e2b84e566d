/*
 * Reads the fields of a held Lua table by text or number key. The getters that take a key let
 * PushValue look it up and hand its result, with the state and a default or a wanted type, to a
 * Take helper. A script that is gone gives a null state, which PushValue answers with false before
 * it touches a stack.
 */
#include "engine/script/lua_table.h"

#include "engine/script/lua_value.h"
#include "engine/script/script.h"

namespace OV51 {

bool TLuaTable::PushValue(lua_State* state, const char* key) const {
    if (!state) return false;
    luaL_checkstack(state, 4, nullptr);
    lua_pushstring(state, key);
    return PushUnderKey(state);
}

bool TLuaTable::PushValue(lua_State* state, double index) const {
    if (!state) return false;
    luaL_checkstack(state, 4, nullptr);
    lua_pushnumber(state, index);
    return PushUnderKey(state);
}

// Uses up the key in either case and leaves at most the value. The stack goes from key, table to
// table, key, then to table, value and at last to the value alone.
bool TLuaTable::PushUnderKey(lua_State* state) const {
    Push(state);
    if (lua_istable(state, -1)) {
        lua_insert(state, -2);
        lua_rawget(state, -2);
        lua_remove(state, -2);
        // Only nil counts as missing; a stored false is a value and is returned as one.
        if (!lua_isnil(state, -1)) return true;
        lua_pop(state, 1);
    } else {
        // The held value need not be a table: JsonParse wraps a bare 5 as well. It goes together
        // with the key.
        lua_pop(state, 2);
    }
    return false;
}

str TLuaTable::GetString(const char* key, const str& fallback) const {
    return TakeValue(GetLuaState(), PushValue(GetLuaState(), key), LuaToStr, fallback);
}

str TLuaTable::GetString(double index, const str& fallback) const {
    return TakeValue(GetLuaState(), PushValue(GetLuaState(), index), LuaToStr, fallback);
}

double TLuaTable::GetNumber(const char* key, double fallback) const {
    return TakeValue(GetLuaState(), PushValue(GetLuaState(), key), LuaToNumber, fallback);
}

double TLuaTable::GetNumber(double index, double fallback) const {
    return TakeValue(GetLuaState(), PushValue(GetLuaState(), index), LuaToNumber, fallback);
}

bool TLuaTable::GetBool(const char* key, bool fallback) const {
    return TakeValue(GetLuaState(), PushValue(GetLuaState(), key), LuaToBool, fallback);
}

TColor TLuaTable::GetColor(const char* key, const TColor& fallback) const {
    return TakeColor(GetLuaState(), PushValue(GetLuaState(), key), fallback);
}

TColor TLuaTable::GetColor(double index, const TColor& fallback) const {
    return TakeColor(GetLuaState(), PushValue(GetLuaState(), index), fallback);
}

int TLuaTable::GetSize() const {
    lua_State* state = GetLuaState();
    if (!state) return 0;
    luaL_checkstack(state, 2, nullptr);
    Push(state);
    // lua_objlen would give the length of a text too, hence the type test. In a table with holes
    // the length may end before one of them, so it is no count of all items.
    const int size = lua_istable(state, -1) ? int(lua_objlen(state, -1)) : 0;
    lua_pop(state, 1);
    return size;
}

std::unique_ptr<TLuaTable> TLuaTable::GetTable(const char* key) const {
    return TakeHolder<TLuaTable>(GetLuaState(), PushValue(GetLuaState(), key), LUA_TTABLE);
}

std::unique_ptr<TLuaTable> TLuaTable::GetTable(double index) const {
    return TakeHolder<TLuaTable>(GetLuaState(), PushValue(GetLuaState(), index), LUA_TTABLE);
}

std::unique_ptr<TLuaFunction> TLuaTable::GetFunction(const char* key) const {
    return TakeHolder<TLuaFunction>(GetLuaState(), PushValue(GetLuaState(), key), LUA_TFUNCTION);
}

void TLuaTable::DeferDelete(TLuaTable* table) {
    // A null table, one whose script is gone and one in a state without a TScript go straight to
    // delete. Otherwise the script takes the table over, and the caller must not delete it.
    lua_State* state = table ? table->GetLuaState() : nullptr;
    if (TScript* script = state ? TScript::FromState(state) : nullptr)
        script->DeferDeleteTable(table);
    else
        delete table;
}

} // namespace OV51
