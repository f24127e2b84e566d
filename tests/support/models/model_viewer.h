#pragma once

#include "engine/core/clock.h"
#include "engine/models/3d_animation.h"
#include "engine/models/container_file.h"
#include "engine/render/model.h"

// Looks at what a 3D container holds, whatever its size: at its models or, when it has none, at its bare meshes. Two
// lamps stand beside the eye.
class TModelViewer {
public:
    explicit TModelViewer(std::shared_ptr<OV51::TContainerFile> file);

    bool IsEmpty() const { return mModels.empty(); }
    void Draw(float aspect); // in a frame or a render target, outside 2D mode

    float mTurn = 0, mTilt = 0; // degrees
    float mSeconds = 0;         // into the file's first animation, which begins again at its end

private:
    std::shared_ptr<OV51::TContainerFile>      mFile;
    std::vector<std::shared_ptr<OV51::TModel>> mModels;
    std::shared_ptr<OV51::TClock>              mClock = OV51::TClock::Create();
    OV51::TModel::TAnimationInstances          mAnimations;
    OV51::TVec3                                mMiddle;
    float                                      mRadius = 1;
};
