/*
 * Wraps a text in single quotes and escapes the characters that would end or break the literal.
 */
#include "engine/script/lua_quote.h"

using namespace OV51;

str OV51::LuaQuote(const str& text) {
    std::string quoted = "'";
    for (const char c : text.to_string()) {
        // The zero byte gets all three digits, or a digit after it would be read as part of the
        // escape.
        if (c == '\0' || c == '\n' || c == '\r')
            quoted += c == '\n' ? "\\n" : c == '\r' ? "\\r" : "\\000";
        else if (c == '\'' || c == '\\')
            quoted += std::string("\\") + c;
        else
            quoted += c;
    }
    return quoted + "'";
}
