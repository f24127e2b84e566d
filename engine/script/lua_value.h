#pragma once

#include "engine/core/color.h"
#include "engine/core/str.h"

#include <lua.hpp>

#include <limits>
#include <memory>

namespace OV51 {

// How values on a Lua stack read in native code. Each leaves the stack as it is; do not use them on a key while
// lua_next walks its table, for a number there would turn into a text.
str    LuaToStr(lua_State* state, int index);                           // empty for what has no text
bool   LuaToBool(lua_State* state, int index);                          // a number is true when it is not 0
TColor LuaToColor(lua_State* state, int index, const TColor& fallback); // { red, green, blue, alpha }

double LuaToNumber(lua_State* state, int index);

// The whole part; what does not fit becomes the nearest that does, and what is no number 0.
template <class Integer>
Integer LuaToInteger(double number) {
    using Limits = std::numeric_limits<Integer>;
    if (number != number) return 0;
    if (number <= double(Limits::min())) return Limits::min();
    return number >= double(Limits::max()) ? Limits::max() : Integer(number);
}

void PushStr(lua_State* state, const str& text);

// Takes the value on top off the stack when one was pushed, read by one of the functions above; else gives the
// fallback.
template <class Read, class Value>
Value TakeValue(lua_State* state, bool pushed, Read read, const Value& fallback) {
    if (!pushed) return fallback;
    const Value value = read(state, -1);
    lua_pop(state, 1);
    return value;
}

inline TColor TakeColor(lua_State* state, bool pushed, const TColor& fallback) {
    const auto read = [&](lua_State*, int index) { return LuaToColor(state, index, fallback); };
    return TakeValue(state, pushed, read, fallback);
}

// Likewise a holder of the value when it has the type, else null.
template <class Holder>
std::unique_ptr<Holder> TakeHolder(lua_State* state, bool pushed, int type) {
    if (!pushed) return nullptr;
    if (lua_type(state, -1) == type) return std::make_unique<Holder>(state);
    lua_pop(state, 1);
    return nullptr;
}

} // namespace OV51
