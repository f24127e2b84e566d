#include "tests/support/models/model_viewer.h"
#include "tests/support/view_3d.h"

#include "engine/models/mesh.h"
#include "engine/models/skinned_model.h"
#include "engine/render/3d_effect.h"
#include "engine/render/renderer.h"

#include <algorithm>

using namespace OV51;

namespace {

// The box around all vertices at rest
struct TBox {
    void Add(const TVec3& point) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y), std::min(low.z, point.z)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y), std::max(high.z, point.z)};
    }
    void Add(const TModel& model) {
        const auto*      skinned = dynamic_cast<const TSkinnedModel*>(&model);
        const TSkeleton* skeleton = skinned ? skinned->GetSkeleton() : nullptr;
        for (const auto& entry : model.GetMeshDataList()) {
            const int   bone = skeleton ? skeleton->FindById(entry.boneNodeId) : -1;
            const TMat4 matrix =
                bone < 0 ? TMat4() : skeleton->GetBones()[size_t(bone)].GetBoneToSkinMatrix();
            const TVert*    verts = entry.mesh->GetVerts();
            const TLitVert* litVerts = entry.mesh->GetLitVerts();
            for (unsigned i = 0; i < entry.mesh->GetNumVerts(); ++i)
                Add(matrix * (verts ? verts[i].position : litVerts[i].position));
        }
    }

    TVec3 low{1e9f, 1e9f, 1e9f}, high{-1e9f, -1e9f, -1e9f};
};

TLight Lamp(const TVec3& direction, const TColor& color) {
    TLight light;
    light.direction = direction;
    light.diffuse = light.specular = color;
    return light;
}

} // namespace

TModelViewer::TModelViewer(std::shared_ptr<TContainerFile> file)
    : mFile(std::move(file))
    , mModels(mFile->GetModels()) {
    if (mModels.empty() && !mFile->GetMeshes().empty()) {
        TModel::TMeshDataList meshes;
        for (const auto& mesh : mFile->GetMeshes()) meshes.push_back({mesh, "", nullptr, false});
        mModels.push_back(std::make_shared<TModelImpl>("meshes", std::move(meshes), TMat4()));
    }
    if (!mFile->GetAnimations().empty())
        mAnimations.push_back(std::make_shared<T3dAnimationInstance>(mFile->GetAnimations()[0], mClock));
    TBox box;
    for (const auto& model : mModels) box.Add(*model);
    if (box.low.x > box.high.x) return;
    mMiddle = (box.low + box.high) * 0.5f;
    mRadius = std::max((box.high - box.low).Length() * 0.5f, 1e-6f);
}

void TModelViewer::Draw(float aspect) {
    if (!mAnimations.empty()) {
        const float length = mFile->GetAnimations()[0]->GetDuration();
        const float time = length > 0 && mSeconds > length ? std::fmod(mSeconds, length) : mSeconds;
        mClock->SetTime(uint32_t(std::lround(time * 1000)));
    }
    const auto grey = std::make_shared<T3dEffect>(); // for meshes that name no effect
    grey->Lighting().material.diffuse = {0.8f, 0.8f, 0.8f, 1};
    grey->State().cullMode = TEffect::kCullNone;

    TRenderer* renderer = TRenderer::GetInstance();
    renderer->SetLights(
        {Lamp({0.3f, 0.5f, 1}, {1, 0.97f, 0.92f, 1}), Lamp({-1, -0.6f, 0.4f}, {0.35f, 0.4f, 0.5f, 1})});
    renderer->SetProjectionMatrix(View3d::Perspective(35, aspect, 1, 20));
    renderer->SetViewMatrix(View3d::Move(0, 0, -3.8f));
    const TMat4 world = View3d::Move(-mMiddle.x, -mMiddle.y, -mMiddle.z) * View3d::Scale(1 / mRadius) *
                        View3d::TurnY(mTurn) * View3d::TurnX(mTilt);
    for (const auto& model : mModels) {
        renderer->SetEffect(grey);
        model->Draw(model->GetMeshDataList(), mAnimations, world);
    }
}
