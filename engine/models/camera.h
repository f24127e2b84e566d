#pragma once

#include "engine/core/matrix.h"
#include "engine/core/str.h"
#include "engine/files/asset.h"

namespace OvProtoBuf {
class Camera;
}

namespace OV51 {

// A named view of a 3D container. Whoever wants to look through it gives its matrix to the renderer.
class TCamera : public TAsset {
    OV_CLASS(TCamera, TAsset)
public:
    explicit TCamera(const str& name)
        : mName(name) {
        SetLoadState(kLoaded);
    }
    static std::shared_ptr<TCamera> Create(const OvProtoBuf::Camera& message);
    void                            CopyToP3dCamera(OvProtoBuf::Camera& message) const;
    bool                            Process() override { return true; }

    const str&   GetName() const { return mName; }
    const TMat4& GetViewMatrix() const { return mViewMatrix; }
    void         SetViewMatrix(const TMat4& matrix) { mViewMatrix = matrix; }

private:
    str   mName;
    TMat4 mViewMatrix;
};

} // namespace OV51
