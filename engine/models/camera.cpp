/*
 * Builds a named camera from its protobuf message and writes it back, carrying the name and the
 * view matrix over in both directions.
 */
#include "engine/models/camera.h"

#include "engine/models/p3d_values.h"

namespace OV51 {

OV_NOT_CREATABLE(TCamera)

std::shared_ptr<TCamera> TCamera::Create(const OvProtoBuf::Camera& message) {
    auto camera = std::make_shared<TCamera>(message.cameraname());
    ReadMatFromProto(message.viewmatrix(), camera->mViewMatrix);
    return camera;
}

void TCamera::CopyToP3dCamera(OvProtoBuf::Camera& message) const {
    message.set_cameraname(mName.to_string());
    WriteMatToProto(mViewMatrix, *message.mutable_viewmatrix());
}

} // namespace OV51
