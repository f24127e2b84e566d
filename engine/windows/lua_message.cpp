/*
 * Hands messages to scripts as userdata, each with its own copy inside. One metatable for each Lua
 * state serves them all: it answers field reads, destroys the copy on collection and is the mark
 * by which ToMessage knows a message.
 */
#include "engine/windows/lua_message.h"

#include <new>

namespace OV51 {

namespace {

constexpr char kMetatable[] = "qkMessageMetatable";

int Collect(lua_State* state) {
    // Lua frees the memory but runs no C++ destructor, so the text is released here.
    static_cast<TMessage*>(lua_touserdata(state, 1))->~TMessage();
    return 0;
}

int Index(lua_State* state) {
    const auto* message = static_cast<TMessage*>(luaL_checkudata(state, 1, kMetatable));
    const str   key = LuaToStr(state, 2);
    if (key == "type")
        lua_pushnumber(state, message->type);
    else if (key == "text")
        PushStr(state, message->text);
    else
        lua_pushnil(state);
    return 1;
}

} // namespace

void PushMessage(lua_State* state, const TMessage& message) {
    luaL_checkstack(state, 3, nullptr);
    auto* copy = new (lua_newuserdata(state, sizeof(TMessage))) TMessage(message);
    copy->target = nullptr; // may be gone when a script looks
    // The metatable is filled only once; later calls just push the existing one.
    if (luaL_newmetatable(state, kMetatable)) {
        lua_pushcfunction(state, Collect);
        lua_setfield(state, -2, "__gc");
        lua_pushcfunction(state, Index);
        lua_setfield(state, -2, "__index");
    }
    lua_setmetatable(state, -2);
}

TMessage* ToMessage(lua_State* state, int index) {
    auto* message = static_cast<TMessage*>(lua_touserdata(state, index));
    // Without a metatable nothing was pushed, so there is nothing to pop.
    if (!message || !lua_getmetatable(state, index)) return nullptr;
    luaL_getmetatable(state, kMetatable);
    const bool isMessage = lua_rawequal(state, -1, -2) != 0;
    lua_pop(state, 2);
    return isMessage ? message : nullptr;
}

} // namespace OV51
