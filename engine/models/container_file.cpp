/*
 * Finds or makes the object for a file of 3D assets and hands out its parts. Get asks the asset
 * manager first and otherwise chooses the class by the name. The part getters load on demand, so a
 * container can be passed around before anything is read. Searches by name run through those
 * getters and therefore load too. Parts are registered under names like "models/chair<seat>", made
 * from the base name without extension.
 */
#include "engine/models/container_file.h"

#include "engine/files/asset_manager.h"
#include "engine/models/camera.h"
#include "engine/models/dae_file.h"
#include "engine/models/mesh.h"
#include "engine/models/p3d_file.h"
#include "engine/render/animation.h"
#include "engine/render/model.h"

namespace OV51 {

OV_NOT_CREATABLE(TContainerFile)

std::shared_ptr<TContainerFile> TContainerFile::Get(const str& name, bool loadNow) {
    TAssetManager*                  assets = TAssetManager::GetInstance();
    std::shared_ptr<TContainerFile> file;
    // A cached asset of another class ends in null here; it is not replaced by a container.
    if (const auto cached = assets ? assets->GetAsset(name) : nullptr)
        file = cached->GetCast<TContainerFile>();
    else if (name.find(".p3d") >= 0)
        file = std::make_shared<TP3dFile>(name);
    else if (name.find(".dae") >= 0)
        file = std::make_shared<TDaeFile>(name);
    else if (assets)
        file = OV51::GetCast<TContainerFile>(assets->LoadAsset(name, loadNow));
    if (!file) return nullptr;
    if (assets) assets->AddAsset(name, file, false);
    if (loadNow) file->LoadOnDemand();
    return file;
}

const std::vector<std::shared_ptr<TCamera>>& TContainerFile::GetCameras() {
    LoadOnDemand();
    return mCameras;
}

const std::vector<std::shared_ptr<TMesh>>& TContainerFile::GetMeshes() {
    LoadOnDemand();
    return mMeshes;
}

const std::vector<std::shared_ptr<TModel>>& TContainerFile::GetModels() {
    LoadOnDemand();
    return mModels;
}

const std::vector<std::shared_ptr<TAnimation>>& TContainerFile::GetAnimations() {
    LoadOnDemand();
    return mAnimations;
}

template <class T>
static std::shared_ptr<T> SearchListForAsset(const std::vector<std::shared_ptr<T>>& list, const str& name) {
    for (const auto& asset : list)
        if (asset->GetName() == name) return asset;
    return nullptr;
}

std::shared_ptr<TCamera> TContainerFile::GetCamera(const str& name) {
    return SearchListForAsset(GetCameras(), name);
}

std::shared_ptr<TMesh> TContainerFile::GetMesh(const str& name) {
    return SearchListForAsset(GetMeshes(), name);
}

std::shared_ptr<TModel> TContainerFile::GetModel(const str& name) {
    return SearchListForAsset(GetModels(), name);
}

std::shared_ptr<TAnimation> TContainerFile::GetAnimation(const str& name) {
    return SearchListForAsset(GetAnimations(), name);
}

std::shared_ptr<TAsset> TContainerFile::GetAsset(const str& name) {
    if (auto camera = GetCamera(name)) return camera;
    if (auto mesh = GetMesh(name)) return mesh;
    if (auto model = GetModel(name)) return model;
    return GetAnimation(name);
}

str TContainerFile::GetBaseName() const {
    str base = TAsset::BaseName(mName);
    // "models/chair.p3d<seat>" loses "<seat>" first, since the extension is only recognised at the
    // end, and then ".p3d", which leaves "models/chair".
    if (const int part = base.find('<'); part >= 0) base = base.substr(0, part);
    for (const char* extension : {".dae", ".p3d"})
        if (base.substr(-4) == extension) base = base.substr(0, base.length_u() - 4);
    return base;
}

str TContainerFile::NameInside(const str& baseName, const str& name) {
    return baseName + "<" + name + ">";
}

void TContainerFile::Register(const str& baseName, const str& name, const std::shared_ptr<TAsset>& asset) {
    // Without an asset manager the part just goes unregistered.
    if (TAssetManager* assets = TAssetManager::GetInstance())
        assets->AddAsset(NameInside(baseName, name), asset, false);
}

void RegisterModelAssets() {
    // The factories pass false, so asking the manager for such a file makes the container without
    // reading it. Get makes both kinds itself and does not go through LoadAsset for them, which
    // would lead back to these factories.
    for (const char* extension : {"p3d", "dae"})
        TAssetManager::RegisterFactory(extension,
                                       [](const str& name) { return TContainerFile::Get(name, false); });
}

} // namespace OV51
