#pragma once

#include "engine/core/str.h"

namespace OV51 {

// For a Lua text put together in native code: any text as a literal in quotes, which nothing in it can end.
str LuaQuote(const str& text);

} // namespace OV51
