#pragma once

#include "engine/core/mutex.h"

#include <map>
#include <set>

namespace OV51 {

// What the virtual names stand for, shared by all threads: the state behind TFile's static operations, which
// are the way to it from outside this room. Where both locks are held, the map's is taken first.
struct TResourceMap {
    static TResourceMap& Get();

    // Virtual name -> real path, "@..." (archive member, flat_file.h) or "&..." (memory block, memory_file.h)
    std::map<str, str> mResourceMap;
    str                mUserDir, mCommonDir, mDesktopDir, mCacheDir;
    TMutex             gResourceMapMutex;

    std::set<str> mIgnoredFiles; // names that the scans and reads refuse
    TMutex        gIgnoredFilesMutex;

    // With the map's lock held:
    str  PackedAsset(const str& path); // where an archive holds "assets/..."; empty when none does
    bool HasPackedFolder(const str& path);
    void ForgetLost(const str& path); // the names of a real path, and of all below it, that lead nowhere now

    void Clear();

private:
    void FindPackedAssets();

    std::map<str, str> mPackedAssets; // the members of the archives in the asset folder
    bool               mPackedAssetsFound = false;
};

bool BeginsWith(const str& text, const str& start);
str  PlayersPath(const str& name); // "user:a" as a real path; empty for other names and unsafe ones

} // namespace OV51
