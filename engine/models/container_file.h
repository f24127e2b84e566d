#pragma once

#include "engine/core/str.h"
#include "engine/files/asset.h"

#include <memory>
#include <vector>

namespace OV51 {

class TAnimation;
class TCamera;
class TMesh;
class TModel;

// A file that holds several 3D assets: the engine's own .p3d, or a COLLADA document (.dae). It keeps what it holds
// alive, and loads when it is first asked for any of it:
//
//   auto chair = TContainerFile::Get("models/chair.p3d", false);
//   chair->GetModel("chair")->Draw(...);
//
// The asset manager knows the parts too, as "models/chair<seat>".
class TContainerFile : public TAsset {
    OV_CLASS(TContainerFile, TAsset)
public:
    explicit TContainerFile(const str& name)
        : mName(name) {}

    static std::shared_ptr<TContainerFile> Get(const str& name, bool loadNow); // null: there is none

    const str& GetName() const { return mName; } // as it was asked for

    const std::vector<std::shared_ptr<TCamera>>&    GetCameras();
    const std::vector<std::shared_ptr<TMesh>>&      GetMeshes();
    const std::vector<std::shared_ptr<TModel>>&     GetModels();
    const std::vector<std::shared_ptr<TAnimation>>& GetAnimations();

    // The first of this name; null: none
    std::shared_ptr<TCamera>    GetCamera(const str& name);
    std::shared_ptr<TMesh>      GetMesh(const str& name);
    std::shared_ptr<TModel>     GetModel(const str& name);
    std::shared_ptr<TAnimation> GetAnimation(const str& name);
    std::shared_ptr<TAsset>     GetAsset(const str& name) override; // any of them, searched in this order

    // "models/chair" and "seat" make "models/chair<seat>", the name that the asset manager knows a part by.
    static str  NameInside(const str& baseName, const str& name);
    static void Register(const str& baseName, const str& name, const std::shared_ptr<TAsset>& asset);

protected:
    str GetBaseName() const; // without flags, part and extension

    std::vector<std::shared_ptr<TCamera>>    mCameras;
    std::vector<std::shared_ptr<TMesh>>      mMeshes;
    std::vector<std::shared_ptr<TModel>>     mModels;
    std::vector<std::shared_ptr<TAnimation>> mAnimations;

private:
    str mName;
};

void RegisterModelAssets(); // both kinds of files, with the asset manager

} // namespace OV51
