/*
 * Copies vectors, matrices, colours and draw types between the engine and the container messages,
 * field by field. Each reader has a writer that mirrors it, so a change to one side needs the same
 * change on the other. Matrices go through the four-component vectors row by row, and draw types
 * through one table that is searched in both directions.
 */
#include "engine/models/p3d_values.h"

#include "engine/core/color.h"
#include "engine/render/renderer.h"

namespace OV51 {

using OvProtoBuf::Mesh;

void ReadVecFromProto(const OvProtoBuf::Vec2& message, TVec2& vec) {
    vec = {message.x(), message.y()};
}

void ReadVecFromProto(const OvProtoBuf::Vec3& message, TVec3& vec) {
    vec = {message.x(), message.y(), message.z()};
}

// Serves rotations too, since TQuat derives from TVec4.
void ReadVecFromProto(const OvProtoBuf::Vec4& message, TVec4& vec) {
    vec = {message.x(), message.y(), message.z(), message.w()};
}

// A row that the message lacks becomes a row of zeros, not one of the identity.
void ReadMatFromProto(const OvProtoBuf::Mat4& message, TMat4& matrix) {
    ReadVecFromProto(message.row0(), matrix.m[0]);
    ReadVecFromProto(message.row1(), matrix.m[1]);
    ReadVecFromProto(message.row2(), matrix.m[2]);
    ReadVecFromProto(message.row3(), matrix.m[3]);
}

// All four channels travel as one packed number, so nothing is converted or rounded.
void ReadColorFromProto(const OvProtoBuf::Color& message, TColor32& color) {
    color.value = message.argb();
}

void WriteVecToProto(const TVec2& vec, OvProtoBuf::Vec2& message) {
    message.set_x(vec.x);
    message.set_y(vec.y);
}

void WriteVecToProto(const TVec3& vec, OvProtoBuf::Vec3& message) {
    message.set_x(vec.x);
    message.set_y(vec.y);
    message.set_z(vec.z);
}

void WriteVecToProto(const TVec4& vec, OvProtoBuf::Vec4& message) {
    message.set_x(vec.x);
    message.set_y(vec.y);
    message.set_z(vec.z);
    message.set_w(vec.w);
}

// The mutable calls create each row in the message, so a row of zeros is stored as present.
void WriteMatToProto(const TMat4& matrix, OvProtoBuf::Mat4& message) {
    WriteVecToProto(matrix.m[0], *message.mutable_row0());
    WriteVecToProto(matrix.m[1], *message.mutable_row1());
    WriteVecToProto(matrix.m[2], *message.mutable_row2());
    WriteVecToProto(matrix.m[3], *message.mutable_row3());
}

void WriteColorToProto(const TColor32& color, OvProtoBuf::Color& message) {
    message.set_argb(color.value);
}

// Triangle fans are not listed: both searches fall back to them when nothing matches. A new draw
// type without an entry here would thus be stored, and read, as a fan.
static constexpr struct {
    TRenderer::EDrawType drawType;
    Mesh::MeshType       meshType;
} kKinds[] = {{TRenderer::kPoints, Mesh::POINTLIST},
              {TRenderer::kLines, Mesh::LINELIST},
              {TRenderer::kLineStrip, Mesh::LINESTRIP},
              {TRenderer::kTriangles, Mesh::TRIANGLELIST},
              {TRenderer::kTriangleStrip, Mesh::TRIANGLESTRIP}};

int P3dToOv(Mesh::MeshType type) {
    for (const auto& kind : kKinds)
        if (kind.meshType == type) return kind.drawType;
    return TRenderer::kTriangleFan;
}

Mesh::MeshType OvToP3d(int drawType) {
    for (const auto& kind : kKinds)
        if (kind.drawType == drawType) return kind.meshType;
    return Mesh::TRIANGLEFAN;
}

} // namespace OV51
