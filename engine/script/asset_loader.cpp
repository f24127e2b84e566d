/*
 * Collects file names from a Lua list and then loads them as assets. LoadSpec runs the list in a
 * temporary script host whose functions call back into AddFiles and SetFlags, and AddFiles builds
 * the pending set. StartLoading, called from C++ or by the script as Start, empties that set.
 * Flags join a name when it is added, so SetFlags must come before the AddFiles it is meant for,
 * and an exclusion removes only names already collected.
 */
#include "engine/script/asset_loader.h"

#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/script/bind.h"

namespace OV51 {

namespace {

const char kSupport[] =
#include "engine/script/assetloadersupport.lua.h"
    ;

} // namespace

void TAssetLoader::LoadSpec(const str& script, const str& tableName) {
    TScript host;
    BindLuaMember(&host, "_AddFiles", this, &TAssetLoader::AddFiles);
    BindLuaMember(&host, "SetFlags", this, &TAssetLoader::SetFlags);
    BindLuaMember(&host, "Start", this, &TAssetLoader::StartLoading);
    BindLuaMember(&host, "GetNextFile", this, &TAssetLoader::GetNextFile);

    lua_State* state = host.GetState();
    // The length leaves out the literal's closing zero, which is no part of the Lua source.
    luaL_loadbuffer(state, kSupport, sizeof kSupport - 1, "assetloadersupport.lua");
    host.RunFunction(0, 0);
    if (!host.RunScript(script) || tableName.empty()) return;
    if (const auto list = host.GetGlobalTable(tableName)) {
        // Lua wants the function on the stack before its argument.
        lua_getglobal(state, "Load");
        list->Push(state);
        host.RunFunction(1, 0);
    }
}

void TAssetLoader::AddFiles(str name, bool exclude, bool recursive) {
    for (str file = GetNextFile(name, str(), recursive); !file.empty();
         file = GetNextFile(name, file, recursive)) {
        if (exclude)
            Exclude(file);
        else if (!mPending.count(file))
            mPending.insert(AppendFlags(file));
    }
}

// With whatever flags it has
void TAssetLoader::Exclude(const str& file) {
    // Names that start with the file's name stand together from here on; comparing base names
    // spares longer names that merely begin alike.
    for (auto name = mPending.lower_bound(file);
         name != mPending.end() && name->find(file, str::kAtStart) >= 0;)
        name = TAsset::BaseName(*name) == file ? mPending.erase(name) : std::next(name);
}

void TAssetLoader::SetFlags(str prefix, str flags) {
    mFlags[prefix] = flags;
}

// Prefixes of a name sort before it, the longest last; the first key that is none ends the walk.
str TAssetLoader::AppendFlags(const str& name) const {
    str flagged = name;
    // With keys "ui/" and "ui/big/", the name "ui/big/a.png" gets the flags of "ui/big/" first and
    // then those of "ui/".
    for (auto prefix = mFlags.lower_bound(name); prefix != mFlags.begin();) {
        --prefix;
        if (name.find(prefix->first, str::kAtStart) < 0) break;
        flagged = TAsset::AddFlags(flagged, prefix->second);
    }
    return flagged;
}

str TAssetLoader::GetNextFile(str folder, str current, bool recursive) {
    return TFile::GetNextFile(folder, &current, recursive) ? current : str();
}

int TAssetLoader::GetSize(const str& name) {
    TFile file;
    return file.Open(name) ? int(file.Size()) : 0;
}

void TAssetLoader::StartLoading() {
    // An animation loads its own frames.
    const str xml = ".xml";
    // Walks a copy, because the loop erases from mPending. "ui/hero.xml" itself stays and drops
    // "ui/hero_1.png" and whatever else starts with "ui/hero".
    for (const str& name : std::set<str>(mPending)) {
        const int stem = name.length_u() - xml.length_u();
        if (stem < 0 || !(name.substr(stem) == xml)) continue;
        const str prefix = name.substr(0, stem);
        std::erase_if(mPending, [&](const str& other) {
            return other != name && other.find(prefix, str::kAtStart) >= 0;
        });
    }
    // The set is emptied before loading starts, so a second call does not load the same names
    // again.
    for (const str& name : std::exchange(mPending, {})) {
        TAssetManager* assets = TAssetManager::GetInstance();
        const auto     asset = assets ? assets->LoadAsset(name, false, false) : nullptr;
        // A failure, or having no asset manager, is logged and skipped: it adds neither to the
        // total size nor to the loaded names.
        if (!asset) {
            qkWriteDbg(str::getFormatted("TAssetLoader Failed to load %s", name));
            continue;
        }
        mTotalSize += GetSize(TAsset::BaseName(name));
        mAssets.push_back(asset);
        mLoaded.insert(name);
    }
}

} // namespace OV51
