/*
 * Reads typed settings out of Lua style tables. The getters let PushValue search for the key,
 * which leaves one value on the stack or none, and a Take function converts and removes it. The
 * caller's fallback holds when the key is found nowhere; a value of the wrong type doesn't send
 * the search on to a parent.
 */
#include "engine/script/window_style.h"

#include "engine/script/lua_value.h"

namespace OV51 {

namespace {

constexpr int    kMostParents = 64;    // a chain that runs in a circle ends too
// Two of these still add up within a 32-bit int: 2,000,000,000 against a limit of 2,147,483,647.
constexpr double kLargestNumber = 1e9; // places and lengths are added up as whole numbers

// Looks the key up in the table on top of the stack and in its parents, and puts what it finds, or nil, in the
// table's place.
void FindInherited(lua_State* state, const str& key) {
    // A pass that misses puts the parent in the table's place, so the stack doesn't grow along the
    // chain. Only nil counts as a miss: a false in a child hides its parent's value.
    for (int i = 0; lua_istable(state, -1) && i < kMostParents; ++i) {
        PushStr(state, key);
        lua_rawget(state, -2);
        if (!lua_isnil(state, -1)) {
            lua_replace(state, -2);
            return;
        }
        lua_pop(state, 1);
        lua_pushliteral(state, "parent");
        lua_rawget(state, -2);
        lua_replace(state, -2);
    }
    lua_pop(state, 1);
    lua_pushnil(state);
}

} // namespace

bool TWindowStyle::PushValue(lua_State* state, const str& key) const {
    if (!state) return false;
    luaL_checkstack(state, 5, nullptr);
    mTable.Push(state);
    FindInherited(state, key);
    if (lua_isnil(state, -1)) {
        lua_pop(state, 1);
        lua_pushliteral(state, "gCurrentDefaultStyle");
        // The raw read skips metamethods on the globals, so one that rejects unknown names can't
        // raise an error. Without the global, FindInherited answers nil.
        lua_rawget(state, LUA_GLOBALSINDEX);
        FindInherited(state, key);
    }
    if (!lua_isnil(state, -1)) return true;
    lua_pop(state, 1);
    return false;
}

bool TWindowStyle::Has(const str& key) const {
    lua_State* state = mTable.GetLuaState();
    const bool found = PushValue(state, key);
    if (found) lua_pop(state, 1);
    return found;
}

str TWindowStyle::GetString(const str& key, const str& fallback) const {
    lua_State* state = mTable.GetLuaState();
    return TakeValue(state, PushValue(state, key), LuaToStr, fallback);
}

double TWindowStyle::GetNumber(const str& key, double fallback) const {
    lua_State*   state = mTable.GetLuaState();
    const double number = TakeValue(state, PushValue(state, key), LuaToNumber, fallback);
    // NaN doesn't equal itself and becomes 0; infinity is cut to 1e9. The fallback goes through
    // the same limits.
    return number == number ? std::clamp(number, -kLargestNumber, kLargestNumber) : 0;
}

int TWindowStyle::GetInt(const str& key, int fallback) const {
    // Cut toward zero: 2.7 gives 2 and -2.7 gives -2.
    return LuaToInteger<int>(GetNumber(key, fallback));
}

bool TWindowStyle::GetBool(const str& key, bool fallback) const {
    lua_State* state = mTable.GetLuaState();
    return TakeValue(state, PushValue(state, key), LuaToBool, fallback);
}

TColor TWindowStyle::GetColor(const str& key, const TColor& fallback) const {
    lua_State* state = mTable.GetLuaState();
    return TakeColor(state, PushValue(state, key), fallback);
}

std::unique_ptr<TLuaTable> TWindowStyle::GetTable(const str& key) const {
    lua_State* state = mTable.GetLuaState();
    return TakeHolder<TLuaTable>(state, PushValue(state, key), LUA_TTABLE);
}

std::unique_ptr<TLuaFunction> TWindowStyle::GetFunction(const str& key) const {
    lua_State* state = mTable.GetLuaState();
    return TakeHolder<TLuaFunction>(state, PushValue(state, key), LUA_TFUNCTION);
}

} // namespace OV51
