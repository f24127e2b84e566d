/*
 * Compiles Lua files to bytecode and loads that bytecode into the states that ask for it.
 * LoadScriptFile gets the code through TScriptCode::Get, which asks the asset manager first and
 * otherwise finds, checks and compiles the file in a temporary state. The result is filed with the
 * asset manager under its base name, so that later requests can share it.
 */
#include "engine/script/script_code.h"

#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/script/lua_value.h"
#include "engine/script/script.h"

namespace OV51 {

OV_NOT_CREATABLE(TScriptCode)

namespace {

// Tries the name as it is, then each template: "intro" with "?.lua;fx/?.lua" gives intro,
// intro.lua and fx/intro.lua. After the last template start is one past the size, which ends the
// loop.
str FindFile(const str& name, const str& luaPath) {
    if (TFile::Exists(name)) return name;
    const std::string templates = (luaPath.empty() ? str(TScript::mDefaultLuaPath) : luaPath).to_string();
    for (size_t start = 0; start < templates.size();) {
        const size_t end = std::min(templates.find(';', start), templates.size());
        str          file(templates.substr(start, end - start));
        file.replace("?", name, str::kAll);
        if (TFile::Exists(file)) return file;
        start = end + 1;
    }
    return str();
}

// lua_dump hands over its output in pieces; 0 tells it to go on.
int Append(lua_State*, const void* bytes, size_t count, void* target) {
    static_cast<std::string*>(target)->append(static_cast<const char*>(bytes), count);
    return 0;
}

// The line numbers stay in: without them nobody could place an error.
bool Compile(const str& name, const str& luaPath, std::string* bytecode, str* errorText) {
    const str file = FindFile(name, luaPath);
    str       source;
    // What was downloaded or saved never runs.
    if (file.empty() || TFile::IsPlayersName(file) || !TFile::ReadAll(file, &source)) {
        *errorText = str::getFormatted("cannot open %s", name);
        return false;
    }
    if (source[0] == LUA_SIGNATURE[0]) { // compiled: a damaged one could do anything
        *errorText = str::getFormatted("%s is no text", name);
        return false;
    }
    lua_State* state = luaL_newstate();
    // The @ marks a file name, so errors read like "intro.lua:3:". The dump carries this name
    // along.
    const str  chunkName = "@" + name;
    const bool compiled =
        luaL_loadbuffer(state, source.get_utf8(), size_t(source.bytes()), chunkName.get_utf8()) == 0;
    if (compiled)
        lua_dump(state, Append, bytecode);
    else
        *errorText = LuaToStr(state, -1);
    // The error text has been copied out by now; closing the state frees Lua's own.
    lua_close(state);
    return compiled;
}

} // namespace

TScriptCode::TScriptCode(const str& bytes)
    : mBytes(bytes) {
    SetLoadState(kLoaded);
}

std::shared_ptr<TScriptCode> TScriptCode::Get(const str& name, const str& luaPath, str* errorText) {
    const str file = BaseName(name);
    if (file.empty()) return nullptr;
    TAssetManager* assets = TAssetManager::GetInstance();
    // A hit returns before luaPath is looked at, so the path plays no part then.
    if (assets)
        if (auto code = OV51::GetCast<TScriptCode>(assets->GetAsset(file))) return code;

    std::string                  bytecode;
    str                          problem;
    std::shared_ptr<TScriptCode> code;
    if (Compile(file, luaPath, &bytecode, &problem))
        code = std::make_shared<TScriptCode>(str(bytecode));
    else if (errorText)
        *errorText = problem;
    if (assets) assets->AddAsset(file, code, false);
    return code;
}

bool LoadScriptFile(lua_State* state, const str& name, const str& luaPath) {
    str        errorText;
    const auto code = TScriptCode::Get(name, luaPath, &errorText);
    if (!code) {
        PushStr(state, errorText);
        return false;
    }
    const str& bytes = code->GetBytes();
    return luaL_loadbuffer(state, bytes.get_utf8(), size_t(bytes.bytes()), name.get_utf8()) == 0;
}

void RegisterScriptAssets() {
    // No path is given here, so FindFile falls back on the default one.
    TAssetManager::RegisterFactory("lua", [](const str& name) { return TScriptCode::Get(name); });
}

} // namespace OV51
