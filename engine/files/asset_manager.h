#pragma once

#include "engine/core/singleton.h"
#include "engine/files/asset.h"

#include <functional>
#include <map>
#include <vector>

namespace OV51 {

// Finds, makes and remembers assets. It holds them weakly: an asset lives as long as somebody uses it, and a
// second request for its name gives the same one meanwhile. Any thread may ask the cache.
class TAssetManager : public Singleton<TAssetManager> {
public:
    using TFactory = std::function<std::shared_ptr<TAsset>(const str& name)>;

    virtual ~TAssetManager();

    // Each kind of asset names its factory for the extensions that it reads, once, at start-up.
    static void RegisterFactory(const str& extension, TFactory factory);

    // The asset of a name with or without extension; "models/chair<seat>" names a part of a 3D container.
    // A missing file gives a line, unless quiet, and no asset.
    std::shared_ptr<TAsset> LoadAsset(const str& name, bool loadNow = true, bool quiet = false);
    str                     FindValidExtension(const str& name);

    std::shared_ptr<TAsset> GetAsset(const str& name); // from the cache only, under exactly this name
    void AddAsset(const str& name, const std::shared_ptr<TAsset>& asset, bool alsoBaseNames);
    void RemoveAsset(const str& name); // an entry that holds a living asset stays

    virtual void QueueToLoad(const std::shared_ptr<TAsset>& asset, bool now);
    virtual void BackgroundRelease(const std::shared_ptr<TAsset>&) {}
    void         Idle() {}

    // All that live
    virtual void ReleaseAssets();
    virtual void PurgeAssets();
    virtual void RestoreAssets();

private:
    std::vector<std::shared_ptr<TAsset>> LivingAssets();

    std::map<str, std::weak_ptr<TAsset>> mCache;
};

// Keeps a group of assets alive.
class TAssetMap {
public:
    virtual ~TAssetMap() = default;
    void Release() { mAssets.clear(); }

    std::map<str, std::shared_ptr<TAsset>> mAssets;
};

} // namespace OV51
