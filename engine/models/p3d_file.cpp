/*
 * Loads a whole container from one serialized message and sorts what it holds into the lists of
 * animations, cameras, meshes and models. Bytes that cannot be read or parsed fail the file; a
 * single asset that is refused is merely left out.
 */
#include "engine/models/p3d_file.h"

#include "engine/files/file.h"
#include "engine/models/camera.h"
#include "engine/models/p3d_file.pb.h"
#include "engine/models/skeletal_animation.h"
#include "engine/models/skin_mesh.h"
#include "engine/models/skinned_model.h"

namespace OV51 {

OV_NOT_CREATABLE(TP3dFile)

bool TP3dFile::Process() {
    // A second call does no work and answers with the outcome of the first.
    if (GetLoadState() != kNotLoaded) return GetLoadState() == kLoaded;
    str                 bytes;
    OvProtoBuf::P3dFile message;
    if (!TFile::ReadAll(TAsset::BaseName(GetName()), &bytes) ||
        !message.ParseFromArray(bytes.get_utf8(), bytes.bytes()))
        return false;

    const str  base = GetBaseName();
    const auto add = [](auto* list, const auto& asset) {
        if (asset) list->push_back(asset); // who refuses one says why
    };
    for (const auto& stored : message.animations())
        add(&mAnimations, TSkeletalAnimation::Create(base, stored));
    for (const auto& stored : message.cameras()) add(&mCameras, TCamera::Create(stored));
    for (const auto& stored : message.meshes()) add(&mMeshes, TMeshImpl::Create(base, stored));
    // Skins join the plain meshes in one list, and come before the models, which may refer to
    // either.
    for (const auto& stored : message.skins()) add(&mMeshes, TSkinMesh::Create(base, stored));
    // Models find their meshes among those above.
    for (const auto& stored : message.models()) add(&mModels, TSkinnedModel::Create(base, stored));
    return true;
}

} // namespace OV51
