// Fills the resource map: bundle, archives, asset map, player's folders; later also localisation and downloads.
#include "engine/core/platform.h"
#include "engine/files/directory_search.h"
#include "engine/files/disk.h"
#include "engine/files/flat_file.h"
#include "engine/files/json.h"
#include "engine/files/players_folder.h"
#include "engine/files/resource_map.h"

namespace OV51 {

// Below these roots a name is the path without the root, and only these three take an asset map.
static constexpr const char* kAssetRoots[] = {"assets_lowres", "assets_highres", "assets"};

void TFile::ScanForResources() {
    TPlatform::RegisterFiles();

    str mask;
    // The refused names must be known before the folders are scanned, since each scan asks
    // FileAllowed.
    if (ReadAll("::final.txt", &mask, 99999)) InternalAddFileMask(mask.get_utf8(), true);

    ScanFolderForResources("assets", "");

    if (TPlatform::GetConfig("activex") == "1") return;
    const TResourceMap& resources = TResourceMap::Get();
    if (!resources.mUserDir.empty()) ScanFolderForResources(resources.mUserDir, "user:");
    if (!resources.mCommonDir.empty()) ScanFolderForResources(resources.mCommonDir, "common:");
    if (!resources.mCacheDir.empty()) ScanFolderForResources(resources.mCacheDir, "cache:");
}

// The folder's place below its asset root, "" or closed by "/".
static str PlaceInAssets(const str& folder) {
    for (const char* root : kAssetRoots)
        if (BeginsWith(folder, str(root) + "/")) return str(folder.get_utf8() + strlen(root) + 1) + "/";
    return str();
}

// A download may stand in for pictures and texts, but never for a script.
static bool IsPlayersPath(const str& path) {
    const TResourceMap& resources = TResourceMap::Get();
    for (const str& folder : {resources.mUserDir, resources.mCommonDir, resources.mCacheDir})
        if (!folder.empty() && BeginsWith(path, folder + "/")) return true;
    return false;
}

bool LiesInPlayersFolder(const str& name) {
    // Held over both steps, as IsPlayersPath reads the folder names without taking the lock
    // itself.
    TLock lock(TResourceMap::Get().gResourceMapMutex);
    return IsPlayersPath(TFile::TranslateResource(name, true));
}

// Walks a folder and its subfolders and enters the files, the name in lower case and the path as
// the disk spells it: "assets/Gfx/A.png" becomes "gfx/a.png". An empty prefix marks the bundle,
// and "." enters names without a prefix, so that they can replace the bundle's. Later entries
// overwrite earlier ones: in a folder its archives come first, then loose files, and the asset map
// last.
void TFile::ScanFolderForResources(const str& folder, const str& prefix) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);

    // Archives come with the bundle only: nothing that was downloaded or saved is taken for one.
    const bool inAssets = prefix.empty();
    if (inAssets) TFlatFile::InitFlatFiles(folder, resources.mResourceMap);

    str start = inAssets ? PlaceInAssets(folder) : prefix == "." ? str() : prefix;
    start.downcase();

    TDirectorySearch search(folder);
    bool             isFolder;
    for (str entry; search.GetNextFile(&entry, &isFolder);) {
        const str path = folder + "/" + entry;
        const str name = start + str(entry).downcase();
        // Asked for folders too, so a refused folder is not entered. The name is already in lower
        // case, which makes ".LUA" count as ".lua".
        if (!FileAllowed(name) || (!inAssets && IsPlayersPath(path) && name.substr(-4) == ".lua")) continue;
        if (!isFolder)
            resources.mResourceMap[name] = path;
        else if (entry != ".svn" && entry != ".cvs")
            ScanFolderForResources(path, inAssets ? str() : name + "/");
    }
    ProcessAssetMap(folder);
}

// Lets the asset map give a name another source. It works for a root only and returns at once for
// subfolders. The map is read by its virtual name, so the scan must have entered it before.
void TFile::ProcessAssetMap(const str& folder) {
    if (std::none_of(std::begin(kAssetRoots), std::end(kAssetRoots),
                     [&](auto root) { return folder == root; }))
        return;
    str text;
    if (!ReadAll("asset_map.json", &text)) return;

    Json::Value document;
    // Asking a value that is no object for a member can throw, so isObject comes first.
    if (!ParseJson(&document, text) || !document.isObject() || !document["asset"].isArray()) return;

    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gResourceMapMutex);
    const str     below = folder + "/";
    for (const Json::Value& asset : document["asset"]) {
        if (!asset.isObject() || !asset["dest"].isString() || !asset["src"].isString()) continue;
        str dest = asset["dest"].asString(), source = asset["src"].asString();
        dest.downcase();
        // "&" and "@" would make a location in memory or in an archive out of a text from a file.
        if (source.empty() || source[0] == '&' || source[0] == '@') continue;
        // A dest that equals the root would leave an empty name.
        if (!BeginsWith(dest, below) || dest == below) continue;
        // The disk is tried with the spelling given, then in lower case, and the archives only
        // after that. A source that none of them holds is entered as it stands.
        if (!DiskReadable(source)) source.downcase();
        const str packed = DiskReadable(source) ? str() : resources.PackedAsset(source);
        if (!packed.empty()) source = packed;
        resources.mResourceMap[dest.get_utf8() + below.bytes()] = source;
    }
}

bool TFile::InternalAddFileMask(const char* text, bool add) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gIgnoredFilesMutex);

    static constexpr char kBlanks[] = " \t\n\r";
    bool                  emptied = false;
    // Words work in order: "a.png -* b.png" with add set leaves b.png alone. "-*" clears the list
    // whatever add says, and the answer tells whether it occurred.
    for (text += strspn(text, kBlanks); *text; text += strspn(text, kBlanks)) {
        const size_t length = strcspn(text, kBlanks);
        const str    token = str(text, length).downcase();
        text += length;
        if (token == "-*") {
            resources.mIgnoredFiles.clear();
            emptied = true;
        } else if (add) {
            resources.mIgnoredFiles.insert(token);
        } else {
            resources.mIgnoredFiles.erase(token);
        }
    }
    return emptied;
}

bool TFile::FileAllowed(const str& name) {
    TResourceMap& resources = TResourceMap::Get();
    TLock         lock(resources.gIgnoredFilesMutex);
    // Whole names are compared with entries stored in lower case; there are no patterns.
    return !resources.mIgnoredFiles.contains(name);
}

} // namespace OV51
