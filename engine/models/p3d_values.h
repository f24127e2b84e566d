#pragma once

#include "engine/core/matrix.h"
#include "engine/models/p3d_file.pb.h"

namespace OV51 {

struct TColor32;
class TQuat;

// Between the engine's values and those of the containers' messages. What a message lacks reads as 0.
void ReadVecFromProto(const OvProtoBuf::Vec2& message, TVec2& vec);
void ReadVecFromProto(const OvProtoBuf::Vec3& message, TVec3& vec);
void ReadVecFromProto(const OvProtoBuf::Vec4& message, TVec4& vec);
void ReadMatFromProto(const OvProtoBuf::Mat4& message, TMat4& matrix);
void ReadColorFromProto(const OvProtoBuf::Color& message, TColor32& color);
int  P3dToOv(OvProtoBuf::Mesh::MeshType type); // a TRenderer::EDrawType

void WriteVecToProto(const TVec2& vec, OvProtoBuf::Vec2& message);
void WriteVecToProto(const TVec3& vec, OvProtoBuf::Vec3& message);
void WriteVecToProto(const TVec4& vec, OvProtoBuf::Vec4& message);
void WriteMatToProto(const TMat4& matrix, OvProtoBuf::Mat4& message);
void WriteColorToProto(const TColor32& color, OvProtoBuf::Color& message);

OvProtoBuf::Mesh::MeshType OvToP3d(int drawType);

} // namespace OV51
