#pragma once

#include "engine/files/asset.h"

#include <lua.hpp>

namespace OV51 {

// A Lua file compiled to bytecode, shared as long as somebody holds it.
class TScriptCode : public TAsset {
    OV_CLASS(TScriptCode, TAsset)
public:
    explicit TScriptCode(const str& bytes);

    // The path holds templates such as "?.lua;fx/?.lua" for names that are no file themselves. Empty when there is
    // no such file or it does not compile; the error text tells which.
    static std::shared_ptr<TScriptCode> Get(const str& name, const str& luaPath = str(),
                                            str* errorText = nullptr);

    const str& GetBytes() const { return mBytes; }

private:
    str mBytes;
};

// Pushes the function of a file. False: pushes the error text in its place.
bool LoadScriptFile(lua_State* state, const str& name, const str& luaPath);

void RegisterScriptAssets(); // files that end in ".lua"

} // namespace OV51
