/*
 * Turns virtual names into locations: real paths, archive members or memory blocks.
 * TranslateResource asks the map first, then handles "::" names, then the player's folders, and
 * last strips "assets/" and tries again. Names in the player's folders enter the map when they are
 * first translated, beside what the scans and AddMemoryFile put there. Functions that hold the
 * map's lock call others that take it again, so TMutex must let one thread lock it repeatedly.
 */
#include "engine/files/resource_map.h"

#include "engine/files/disk.h"
#include "engine/files/flat_file.h"
#include "engine/files/memory_file.h"

namespace OV51 {

TResourceMap& TResourceMap::Get() {
    // Never destroyed: threads may still open files while the process exits.
    static TResourceMap& resources = *new TResourceMap;
    return resources;
}

bool BeginsWith(const str& text, const str& start) {
    return text.bytes() >= start.bytes() &&
           memcmp(text.get_utf8(), start.get_utf8(), size_t(start.bytes())) == 0;
}

static str Behind(const str& text, int bytes) {
    return str(text.get_utf8() + bytes);
}

static bool ClimbsUp(const str& path) {
    // The added slashes catch ".." at either end as well: "../a" and "a/.." climb, "a..b" does
    // not.
    return ("/" + path + "/").find("/../") >= 0;
}

bool TFile::IsPlayersName(const str& name) {
    // Stricter than ClimbsUp: two dots anywhere refuse the name, so "user:a..b" fails here.
    return (BeginsWith(name, "user:") || BeginsWith(name, "cache:")) && name.find("..") < 0;
}

str PlayersPath(const str& name) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);
    const struct {
        const char* prefix;
        const str&  folder;
    } kFolders[] = {{"user:", resources.mUserDir},
                    {"cache:", resources.mCacheDir},
                    {"common:", resources.mCommonDir},
                    {"desktop:", resources.mDesktopDir}};
    for (const auto& [prefix, folder] : kFolders) {
        if (!BeginsWith(name, prefix)) continue;
        const str rest = Behind(name, int(strlen(prefix)));
        // Empty when the folder is not set, or when the rest would climb out of it.
        return folder.empty() || ClimbsUp(rest) ? str() : folder + "/" + rest;
    }
    return str();
}

// The engine reads a few files past the map ("::assets/settings.xml", before any scan), and the asset map
// names its sources by path. In a packed bundle these stand in the archives.
void TResourceMap::FindPackedAssets() {
    if (mPackedAssetsFound) return;
    mPackedAssetsFound = true; // first: looking for the archives comes by here again
    TFlatFile::InitFlatFiles("assets", mPackedAssets);
}

str TResourceMap::PackedAsset(const str& path) {
    if (!BeginsWith(path, "assets/")) return str();
    FindPackedAssets();
    // Looked up without the 7 bytes of "assets/" and in lower case, as ReadFlatFile stores the
    // names.
    const auto found = mPackedAssets.find(Behind(path, 7).downcase());
    return found == mPackedAssets.end() ? str() : found->second;
}

bool TResourceMap::HasPackedFolder(const str& path) {
    if (!BeginsWith(path, "assets/")) return false;
    FindPackedAssets();
    const str  folder = Behind(path, 7).downcase() + "/";
    // The map is sorted, so the first name not before "gfx/" tells whether there is one below it.
    // The slash keeps "gfx2/a.png" from counting.
    const auto found = mPackedAssets.lower_bound(folder);
    return found != mPackedAssets.end() && BeginsWith(found->first, folder);
}

void TResourceMap::ForgetLost(const str& path) {
    const str below = path + "/";
    std::erase_if(mResourceMap, [&](const auto& entry) {
        // Names whose file can still be read stay, so a file that was replaced keeps its name.
        return (entry.second == path || BeginsWith(entry.second, below)) && !DiskReadable(entry.second);
    });
}

void TResourceMap::Clear() {
    mResourceMap.clear();
    mPackedAssets.clear();
    mPackedAssetsFound = false;
}

str TFile::TranslateResource(const str& name, bool forReading) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);

    const auto found = resources.mResourceMap.find(name);
    // An empty location counts as none, and the search goes on.
    if (found != resources.mResourceMap.end() && !found->second.empty()) return found->second;

    if (BeginsWith(name, "::")) {
        const str path = Behind(name, 2);
        return DiskReadable(path) ? path : resources.PackedAsset(path);
    }
    if (forReading && !FileAllowed(name)) return str();

    const str path = PlayersPath(name);
    if (!path.empty()) {
        if (forReading && !DiskReadableAndWritable(path)) return str();
        // For writing, the name is entered before its file need exist, and later lookups take it
        // from the map without asking the disk.
        resources.mResourceMap[name] = path;
        return path;
    }
    // "assets/gfx/a.png" is looked up again as "gfx/a.png".
    if (BeginsWith(name, "assets/") || BeginsWith(name, "assets\\"))
        return TranslateResource(Behind(name, 7), false);
    return str();
}

bool TFile::Exists(const str& name) {
    return !TranslateResource(name, true).empty();
}

bool TFile::DirectoryExists(const str& name) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);

    std::string folder = name.to_string();
    if (!folder.empty() && folder.back() == '/') folder.pop_back();
    const bool players = BeginsWith(name, "user:") || BeginsWith(name, "cache:");
    const str  path = players ? PlayersPath(folder) : str(folder);
    return DiskIsFolder(path) || resources.HasPackedFolder(path);
}

bool TFile::GetNextFile(const str& folder, str* name, bool recursive) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);

    const auto& map = resources.mResourceMap;
    auto        next = map.lower_bound(name->empty() ? folder : *name);
    // When the last name has left the map meanwhile, lower_bound already stands on the one after
    // it, which must not be skipped.
    if (next != map.end() && next->first == *name) ++next;
    const auto inSubfolder = [&folder](const str& candidate) {
        // The byte behind the folder's name is passed over, as it may be the slash itself. For
        // "gfx", "gfx/a.png" counts as directly inside and "gfx/ui/b.png" does not.
        return candidate.bytes() > folder.bytes() && strchr(candidate.get_utf8() + folder.bytes() + 1, '/');
    };
    while (!recursive && next != map.end() && BeginsWith(next->first, folder) && inSubfolder(next->first))
        ++next;
    if (next == map.end() || !BeginsWith(next->first, folder)) return false;
    *name = next->first;
    return true;
}

void TFile::AddMemoryFile(const str& name, const void* data, unsigned size) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);
    TMemoryFile::AddFile(resources.mResourceMap, name, data, size);
}

void TFile::SetUserDataDirs(const str& user, const str& common, const str& desktop, const str& cache) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);
    // Paths already in the map stay as they are, and ScanForResources passes over unset folders,
    // so this belongs before the scan.
    resources.mUserDir = user;
    resources.mCommonDir = common;
    resources.mDesktopDir = desktop;
    resources.mCacheDir = cache;
}

void TFile::ShutDownFileSystem() {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);
    // The player's folders and the ignored names are kept.
    resources.Clear();
}

} // namespace OV51
