#pragma once

#include "engine/script/lua_table.h"

namespace OV51 {

// What a window or sprite is configured by: the Lua table that a script wrote for it. A key is looked up in the
// table, then in the tables reached from it through "parent", then in the script's current default style
// (gCurrentDefaultStyle and its parents); found nowhere, the caller's default holds.
//
// Only looks at the table, which must live longer.
class TWindowStyle {
public:
    explicit TWindowStyle(const TLuaTable& table)
        : mTable(table) {}

    str GetString(const str& key, const str& fallback = str()) const;
    // What is far beyond any screen is cut.
    double GetNumber(const str& key, double fallback = 0) const;
    int    GetInt(const str& key, int fallback = 0) const;
    bool   GetBool(const str& key, bool fallback = false) const;
    TColor GetColor(const str& key, const TColor& fallback) const;
    bool   Has(const str& key) const;

    std::unique_ptr<TLuaTable>    GetTable(const str& key) const; // null when there is none
    std::unique_ptr<TLuaFunction> GetFunction(const str& key) const;

    const TLuaTable& Table() const { return mTable; }

private:
    bool PushValue(lua_State* state, const str& key) const;

    const TLuaTable& mTable;
};

} // namespace OV51
