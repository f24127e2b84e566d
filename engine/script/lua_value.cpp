/*
 * Reads single values off a Lua stack and pushes texts onto it, with a fixed answer where the type
 * doesn't fit.
 */
#include "engine/script/lua_value.h"

#include "engine/core/system.h"

namespace OV51 {

str LuaToStr(lua_State* state, int index) {
    size_t      length = 0;
    const char* text = lua_tolstring(state, index, &length);
    return text ? str(text, length) : str();
}

bool LuaToBool(lua_State* state, int index) {
    // Unlike in Lua itself, the number 0 is false here, and so is every text, even "true".
    switch (const int type = lua_type(state, index)) {
    case LUA_TNONE:
    case LUA_TNIL:
        return false;
    case LUA_TBOOLEAN:
        return lua_toboolean(state, index) != 0;
    case LUA_TNUMBER:
        return lua_tonumber(state, index) != 0;
    case LUA_TSTRING:
        qkWriteDbg(str::getFormatted("PopBool used on lua string %s", LuaToStr(state, index)));
        return false;
    default:
        qkWriteDbg(str::getFormatted(
            "PopBool used on a type that isn't a number, a boolean, or nil. (type: %d)", type));
        return false;
    }
}

TColor LuaToColor(lua_State* state, int index, const TColor& fallback) {
    if (!lua_istable(state, index)) return fallback;
    // The copy on top lets the loop count from -1 whatever index came in. A nil channel keeps the
    // fallback's value: { 1, 0.5 } sets red and green only.
    lua_pushvalue(state, index);
    float channels[] = {fallback.red, fallback.green, fallback.blue, fallback.alpha};
    for (int i = 0; i < 4; ++i) {
        lua_rawgeti(state, -1, i + 1);
        if (!lua_isnil(state, -1)) channels[i] = float(lua_tonumber(state, -1));
        lua_pop(state, 1);
    }
    lua_pop(state, 1);
    return {channels[0], channels[1], channels[2], channels[3]};
}

double LuaToNumber(lua_State* state, int index) {
    return lua_tonumber(state, index);
}

void PushStr(lua_State* state, const str& text) {
    // The length goes along, so zero bytes inside the text don't end it.
    lua_pushlstring(state, text.get_utf8(), size_t(text.bytes()));
}

} // namespace OV51
