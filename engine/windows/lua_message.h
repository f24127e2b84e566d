#pragma once

#include "engine/script/bind.h"
#include "engine/windows/message.h"

namespace OV51 {

// Messages in scripts: message.type, message.text. Lua keeps a copy of its own, so a script may hold one for as
// long as it likes.
void      PushMessage(lua_State* state, const TMessage& message);
TMessage* ToMessage(lua_State* state, int index); // null for anything else

template <>
struct TLuaValue<TMessage*> {
    TLuaValue(lua_State* state, int index)
        : value(ToMessage(state, index)) {}
    TMessage* value;
};

} // namespace OV51
