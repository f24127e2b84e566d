/*
 * Turns asset names into shared assets. LoadAsset asks the cache first, then looks for a file,
 * picks the factory by its extension, loads the new asset if wanted and remembers it under several
 * names. The cache holds weak pointers, so it never keeps an asset alive, and one mutex guards it.
 * The calls for all living assets work on a list of shared pointers, which keeps each asset alive
 * until the loop is over.
 */
#include "engine/files/asset_manager.h"

#include "engine/core/mutex.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"

namespace OV51 {

static TMutex& gAssetMapMutex() {
    static TMutex& mutex = *new TMutex; // assets may die while the process exits
    return mutex;
}

static std::map<str, TAssetManager::TFactory>& Factories() {
    // Made on first use, so factories can be registered from static initializers in any order.
    static std::map<str, TAssetManager::TFactory> factories;
    return factories;
}

TAssetManager::~TAssetManager() {
    // Virtual calls in a destructor do not reach a derived class; the qualified name shows that
    // this version runs.
    TAssetManager::ReleaseAssets();
}

void TAssetManager::RegisterFactory(const str& extension, TFactory factory) {
    Factories()[extension] = std::move(factory);
}

str TAssetManager::FindValidExtension(const str& name) {
    // The order decides when several files share a name. The empty entry comes first, so a name
    // that already has its extension is taken as it stands.
    static constexpr const char* kExtensions[] = {"",     ".xml", ".ani", ".anm", ".wbp",  ".jpg",
                                                  ".jp2", ".png", ".spx", ".ogg", ".mesh", ".lua",
                                                  ".p3d", ".dae", ".pvr", ".pvz", ".caf",  ".tal"};
    for (const char* extension : kExtensions)
        if (TFile::Exists(name + extension)) return name + extension;
    return str();
}

std::shared_ptr<TAsset> TAssetManager::LoadAsset(const str& name, bool loadNow, bool quiet) {
    const auto load = [loadNow](const std::shared_ptr<TAsset>& asset) {
        if (asset && loadNow) asset->LoadOnDemand();
    };
    if (std::shared_ptr<TAsset> asset = GetAsset(name)) {
        load(asset);
        return asset;
    }

    // "models/chair<seat>?flags": file, part, flags
    const str base = TAsset::BaseName(name), flags = TAsset::Flags(name);
    const int partStart = base.find('<');
    const str resource = partStart < 0 ? base : base.substr(0, partStart);

    const str file = FindValidExtension(resource);
    if (file.empty()) {
        if (!quiet)
            qkWriteDbg("TAssetManager::LoadAsset: Failed to find assetName " + name +
                       " with any standard extension (jpg/jp2/png/wbp/anm/ani/xml/ogg/mod/p3d/dae)");
        return nullptr;
    }
    // Factories are keyed without the dot: "ui/button.png" looks up "png".
    const auto factory = Factories().find(file.substr(file.find('.', str::kReverse) + 1));
    if (factory == Factories().end()) return nullptr;

    std::shared_ptr<TAsset> asset = GetAsset(resource + flags); // a part's container may live already
    if (!asset) asset = factory->second(file + flags);
    if (!asset) return nullptr;
    // The container gets its chance to load before it is asked for a part below.
    load(asset);
    AddAsset(resource + flags, asset, true);
    if (partStart < 0) return asset;

    str part = base.substr(partStart + 1);
    if (part[-1] == '>') part.erase(-1);
    const std::shared_ptr<TAsset> inside = asset->GetAsset(part);
    // The part is stored under its full name only; base names would put it in the container's
    // place.
    if (inside) AddAsset(name, inside, false);
    return inside;
}

std::shared_ptr<TAsset> TAssetManager::GetAsset(const str& name) {
    TLock      lock(gAssetMapMutex());
    const auto found = mCache.find(name);
    // Locking the weak pointer gives null for an asset that has died but whose entry is still
    // there.
    return found == mCache.end() ? nullptr : found->second.lock();
}

void TAssetManager::AddAsset(const str& name, const std::shared_ptr<TAsset>& asset, bool alsoBaseNames) {
    TLock lock(gAssetMapMutex());
    mCache[name] = asset;
    if (!alsoBaseNames) return;
    const str base = TAsset::BaseName(name);
    mCache[base] = asset;
    const int dot = base.find('.', str::kReverse);
    // The dot must come after the last slash, or "ui.v2/button" would be stored as "ui". So
    // "ui/button.png?alpha" is also found as "ui/button.png" and "ui/button".
    if (dot > base.find('/', str::kReverse) && base[-1] != ']') mCache[base.substr(0, dot)] = asset;
}

void TAssetManager::RemoveAsset(const str& name) {
    // A new asset may already stand under the name of the dying one that asks for this.
    TLock      lock(gAssetMapMutex());
    const auto found = mCache.find(name);
    if (found != mCache.end() && found->second.expired()) mCache.erase(found);
}

void TAssetManager::QueueToLoad(const std::shared_ptr<TAsset>& asset, bool now) {
    // Loads on the calling thread. Without now nothing happens here, and the load state stays as
    // it was.
    if (asset && now) asset->SetLoadState(asset->Process() ? TAsset::kLoaded : TAsset::kFailed);
}

// An asset that is released may let others go, and their destructors change the cache: walk a copy.
std::vector<std::shared_ptr<TAsset>> TAssetManager::LivingAssets() {
    TLock lock(gAssetMapMutex());
    // Dead entries are cleared on the way, so the map does not keep them for good.
    std::erase_if(mCache, [](const auto& entry) { return entry.second.expired(); });
    std::vector<std::shared_ptr<TAsset>> assets;
    for (const auto& [name, asset] : mCache)
        if (auto living = asset.lock()) assets.push_back(std::move(living));
    return assets;
}

void TAssetManager::ReleaseAssets() {
    // LivingAssets takes the same mutex again, so it has to be one that a thread can lock twice.
    TLock lock(gAssetMapMutex());
    for (const auto& asset : LivingAssets()) asset->Release();
}

void TAssetManager::PurgeAssets() {
    TLock lock(gAssetMapMutex());
    for (const auto& asset : LivingAssets()) asset->Purge();
}

void TAssetManager::RestoreAssets() {
    // No lock is held while the assets restore themselves, so other threads can use the cache
    // meanwhile.
    for (const auto& asset : LivingAssets()) asset->Restore();
}

} // namespace OV51
