#pragma once

#include "engine/files/asset.h"

#include <map>
#include <set>
#include <vector>

namespace OV51 {

// Loads a group of assets that a Lua script lists and keeps them alive as long as this lives. The list's script
// is one of nested tables of masks ("ui/*", "-ui/old/*"); it runs in a host of its own.
class TAssetLoader {
public:
    TAssetLoader() = default;
    virtual ~TAssetLoader() = default;
    TAssetLoader(const TAssetLoader&) = delete;
    TAssetLoader& operator=(const TAssetLoader&) = delete;

    void LoadSpec(const str& script, const str& tableName); // collects names
    void StartLoading();                                    // loads what is collected before it returns

    // What the list calls
    void        AddFiles(str name, bool exclude, bool recursive);
    void        SetFlags(str prefix, str flags); // load flags for every name below the prefix
    str         AppendFlags(const str& name) const;
    virtual str GetNextFile(str folder, str current, bool recursive); // empty at the end

    static int GetSize(const str& name); // of the file, in bytes
    int        GetTotalSize() const { return mTotalSize; }

    const std::set<str>& GetPendingNames() const { return mPending; }
    const std::set<str>& GetLoadedNames() const { return mLoaded; }

private:
    void Exclude(const str& file);

    std::map<str, str>                   mFlags;
    std::set<str>                        mPending;
    std::set<str>                        mLoaded;
    std::vector<std::shared_ptr<TAsset>> mAssets;
    int                                  mTotalSize = 0;
};

} // namespace OV51
