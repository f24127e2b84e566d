/*
 * Reads the configuration files in slices and hands out the parsed results and the game's
 * pictures. StartPreload fills a queue, a task works it off through LoadSome, and LoadAll drains
 * it at once for a caller who cannot wait. Files are found again by path in three maps, for XML,
 * ini and curves. Pictures go through FindTexture, which has a map of its own and drops the unused
 * ones when the world changes.
 */
#include "game/data/resource_manager.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/files/xml.h"
#include "engine/render/surface_texture.h"
#include "engine/script/bind.h"
#include "game/data/bezier_function_union.h"

#include <chrono>
#include <functional>

using namespace OV51;

// Does a little in each frame, so that the screen goes on moving.
class TResourceManager::TPreloadTask : public TTask {
public:
    explicit TPreloadTask(std::function<bool()> step)
        : mStep(std::move(step)) {}
    bool Ready(ETaskContext context) override { return context == kUpdate; }
    bool DoTask() override { return mStep(); }

private:
    const std::function<bool()> mStep; // false: nothing waits any more
};

TResourceManager::TResourceManager()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("StartConfigPreload", this, &TResourceManager::StartPreload);
    mLua.Member("GetConfigPreloadProgress", this, &TResourceManager::GetProgress);
}

TResourceManager::~TResourceManager() = default;

// Configuration

void TResourceManager::StartPreload() {
    mReloadPending = mConfigLoaded = false;
    mQueue.clear();
    for (str name; TFile::GetNextFile("config/", &name, true);)
        if (name.find(".xml", str::kAtStart, -4) >= 0 || name.find(".ini", str::kAtStart, -4) >= 0)
            mQueue.push_back(name);
    mQueued = mQueue.size();
    mTask = TTaskHandle(new TPreloadTask([this] {
        LoadSome();
        return !mConfigLoaded;
    }));
    TPlatform::GetInstance()->AdoptTask(mTask.Get());
}

void TResourceManager::LoadSome() {
    constexpr auto kSlice = std::chrono::milliseconds(4);
    const auto start = std::chrono::steady_clock::now(); // the platform's time stands still within a frame
    // The time is checked after a file, so a call with a waiting queue reads at least one, however
    // long it takes.
    do {
        // The end is noted only on a pass that finds the queue empty, so having no files at all
        // finishes too.
        if (mQueue.empty()) {
            mConfigLoaded = true;
            return;
        }
        const str path = mQueue.front();
        mQueue.pop_front();
        LoadFile(path);
    } while (std::chrono::steady_clock::now() - start < kSlice);
}

void TResourceManager::LoadAll() {
    while (!mReloadPending && !mConfigLoaded) LoadSome();
}

float TResourceManager::GetProgress() const {
    if (mConfigLoaded) return 1;
    // With 10 queued and 4 still waiting this is 0.6; with nothing queued there must be no
    // division by zero.
    return mQueued ? float(mQueued - mQueue.size()) / float(mQueued) : 0;
}

void TResourceManager::LoadFile(const str& path) {
    if (path.find(".ini", str::kAtStart, -4) >= 0) {
        // The object is filled in place, so pointers from GetIni outlive a reload. A file that
        // cannot be read has an entry too.
        auto& ini = mIni[path];
        if (!ini) ini = std::make_unique<TIni>(path);
        if (!ini->Load()) qkWriteDbg(str::getFormatted("%s cannot be read", path));
        return;
    }
    auto document = std::make_unique<TiXmlDocument>();
    if (!LoadXml(document.get(), path)) return; // it has said why; what stood here before stays
    const TiXmlElement* root = document->RootElement();
    if (root && root->ValueStr() == "curves") {
        auto& curves = mCurves[path]; // cursors stand on it: it is filled anew in place
        if (!curves) curves = std::make_unique<TBezierFunctionSet>();
        curves->Load(root);
    }
    auto& kept = mXml[path];
    // Pointers from GetXml may still be in use, so the old document is kept rather than destroyed.
    if (kept) mOldXml.push_back(std::move(kept));
    kept = std::move(document);
}

void TResourceManager::ReloadConfig() {
    LoadAll();
    // Paths are gathered first, because LoadFile writes to the maps. Only files known by now are
    // read again.
    std::vector<str> paths;
    for (const auto& entry : mXml) paths.push_back(entry.first);
    for (const auto& entry : mIni) paths.push_back(entry.first);
    for (const str& path : paths) LoadFile(path);
}

str TResourceManager::ReplaceWorld(const str& name) {
    if (name.find("{world}") < 0) return name;
    str replaced = name;
    return replaced.replace("{world}", GetWorldFolder(mWorld), str::kAll);
}

template <class T>
static T* Find(const std::map<str, std::unique_ptr<T>>& files, const str& path) {
    // For the log ride, "config/{world}.xml" is looked up as "config/log_ride.xml". Nothing is
    // read here: a path that is not loaded gives null.
    const auto found = files.find(TResourceManager::ReplaceWorld(path));
    return found == files.end() ? nullptr : found->second.get();
}

TiXmlDocument* TResourceManager::GetXml(const str& path) {
    return Find(mXml, path);
}

TIni* TResourceManager::GetIni(const str& path) {
    return Find(mIni, path);
}

const TBezierFunctionSet* TResourceManager::GetBSet(const str& path) {
    return Find(mCurves, path);
}

// Stands here so that curves know nothing of files.
TBezierFunctionUnion::TBezierFunctionUnion(const str& fileName)
    : TBezierFunctionUnion(
          TResourceManager::GetInstance() ? TResourceManager::GetInstance()->GetBSet(fileName) : nullptr) {}

// The caller owns the cursor; the set stays with the manager.
TBezierFunctionUnion* TResourceManager::GetBezierUnion(const str& path) {
    return new TBezierFunctionUnion(GetBSet(path));
}

// Pictures

std::shared_ptr<TTexture> TResourceManager::FindTexture(const str& name, bool animated) {
    // Of the worlds' pictures only those of the one that is played stay in memory.
    const str world = ReplaceWorld("{world}");
    // Must come before the lookup: a fresh entry is held by the map alone and would be erased
    // again.
    if (world != mTextureWorld) ReleaseUnusedTextures();
    mTextureWorld = world;

    // The flag is part of the key, so one name can stand for a still and an animation. A null
    // result is kept as well and not searched for again while it stays here.
    const auto [entry, isNew] = mTextures.try_emplace({name, animated});
    if (isNew && animated) entry->second = TAnimatedTexture::Get(name);
    // By its file's name, a sheet of pictures is not taken for the animation that it belongs to.
    if (isNew && !animated)
        entry->second =
            TTexture::Get(TAnimatedTexture::Find(name).empty() ? name : TSurfaceTexture::Find(name));
    return entry->second;
}

std::shared_ptr<TTexture> TResourceManager::GetTexture(const str& name, bool flush) {
    if (flush) LoadAll();
    return GetMenuSceneTexture(ReplaceWorld(name));
}

std::shared_ptr<TTexture> TResourceManager::GetMenuSceneTexture(const str& name) {
    const str empty = "ui/empty";
    auto      texture = FindTexture(name.empty() ? empty : name, false);
    if (texture || name == empty) return texture;
    qkWriteDbg(str::getFormatted("There is no picture %s", name));
    // Stored under the missing name, so the next request gets it without another search or
    // message.
    return mTextures[{name, false}] = FindTexture(empty, false);
}

std::shared_ptr<TAnimatedTexture> TResourceManager::GetAnimTexture(const str& name, bool flush) {
    if (flush) LoadAll();
    return GetCast<TAnimatedTexture>(FindTexture(name.empty() ? "ui/empty_a" : ReplaceWorld(name), true));
}

std::shared_ptr<TTexture> TResourceManager::GetAnyTexture(const str& name) {
    // GetAnimTexture puts nothing in the place of a missing animation, so null leads on to the
    // still picture.
    if (const auto animated = GetAnimTexture(name)) return animated;
    return GetTexture(name);
}

std::shared_ptr<TTexture> TResourceManager::GetCursor(const str& name) {
    return GetTexture(name, false);
}

void TResourceManager::PreloadTexture(const str& name) {
    mTextureQueue.push_back(name);
    // One task serves the whole queue; while it is set, a name just joins the line.
    if (mTextureTask) return;
    mTextureTask = TTaskHandle(new TPreloadTask([this] { return LoadNextTexture(); }));
    TPlatform::GetInstance()->AdoptTask(mTextureTask.Get());
}

bool TResourceManager::LoadNextTexture() {
    while (!mTextureQueue.empty()) {
        const auto texture = GetAnyTexture(mTextureQueue.front());
        mTextureQueue.pop_front();
        // Pictures that need no loading are passed over in the same run; the return below ends it
        // after one that does.
        if (!texture || texture->GetLoadState() != TAsset::kNotLoaded) continue;
        texture->LoadOnDemand();
        return true;
    }
    return false;
}

void TResourceManager::ReleaseUnusedTextures() {
    // A count of 1 means that the map alone holds it. Null entries count 0 and go too, so their
    // names are searched for again later.
    std::erase_if(mTextures, [](const auto& entry) { return entry.second.use_count() <= 1; });
}
