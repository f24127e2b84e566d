#pragma once

#include "engine/core/color.h"
#include "engine/core/str.h"
#include "engine/script/lua_object.h"

namespace OV51 {

// A Lua table held by native code: reads with defaults, and JSON both ways. A missing key gives the default; a
// value of another type gives Lua's conversion, which is an empty text or 0. Metatables play no part.
class TLuaTable : public TLuaObjectWrapper {
public:
    using TLuaObjectWrapper::TLuaObjectWrapper; // from the top of a stack, or sharing another's table

    // Pushes a value on the stack given; false and nothing pushed when it is nil.
    bool PushValue(lua_State* state, const char* key) const;
    bool PushValue(lua_State* state, double index) const;

    str    GetString(const char* key, const str& fallback = str()) const;
    str    GetString(double index, const str& fallback = str()) const;
    double GetNumber(const char* key, double fallback = 0) const;
    double GetNumber(double index, double fallback = 0) const;
    bool   GetBool(const char* key, bool fallback = false) const; // a number is true when it is not 0
    TColor GetColor(const char* key, const TColor& fallback) const;
    TColor GetColor(double index, const TColor& fallback) const; // { red, green, blue, alpha }
    int    GetSize() const;

    std::unique_ptr<TLuaTable>    GetTable(const char* key) const; // null when it is none
    std::unique_ptr<TLuaTable>    GetTable(double index) const;
    std::unique_ptr<TLuaFunction> GetFunction(const char* key) const;

    str                               JsonStringify() const;
    static std::unique_ptr<TLuaTable> JsonParse(lua_State* state,
                                                const str& text); // an empty table when broken

    static void DeferDelete(TLuaTable* table); // through its script: deleted before the next run or resume

private:
    bool PushUnderKey(lua_State* state) const; // the key is on top
};

} // namespace OV51
