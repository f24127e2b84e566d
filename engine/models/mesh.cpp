/*
 * Builds indexed meshes, draws them, and converts them from and to container messages. A message
 * comes in through Create, which gathers vertices of one kind and hands them to Make. There the
 * indices are checked and narrowed to 16 bits, and gaps in the normals are filled. Drawing relies
 * on that check and does not repeat it. CopyToP3dMesh goes the other way and tells the kind of
 * vertex by which of the two vectors is filled.
 */
#include "engine/models/mesh.h"

#include "engine/core/system.h"
#include "engine/models/container_file.h"
#include "engine/models/p3d_values.h"
#include "engine/render/renderer.h"

#include <algorithm>

namespace OV51 {

OV_NOT_CREATABLE(TMesh)

template <class TVertex>
std::shared_ptr<TMeshImpl> TMeshImpl::Make(const str& name, std::vector<TVertex> verts,
                                           const std::vector<uint32_t>& indices, int drawType) {
    // Indices are kept in 16 bits, so one of 0x10000 or more is refused even where that many
    // vertices exist. With 3 vertices the limit is 3: index 2 passes, index 3 does not.
    const size_t limit = std::min<size_t>(verts.size(), 0x10000);
    const auto   wrong = std::find_if(indices.begin(), indices.end(), [=](uint32_t i) { return i >= limit; });
    if (wrong != indices.end()) {
        qkWriteDbg(str::getFormatted("Mesh %s is left out: index %u, but %u vertices.", name, *wrong,
                                     unsigned(verts.size())));
        return nullptr;
    }
    std::shared_ptr<TMeshImpl> mesh(new TMeshImpl(name));
    mesh->mDrawType = drawType;
    mesh->mIndices.assign(indices.begin(), indices.end());
    // Settled at compile time, since each kind of vertex has a vector of its own and normals are
    // completed for TVert only.
    if constexpr (std::is_same_v<TVertex, TVert>) {
        mesh->mVerts = std::move(verts);
        mesh->CompleteNormals();
    } else {
        mesh->mLitVerts = std::move(verts);
    }
    return mesh;
}

// The template's body stands in this file alone, so both kinds are instantiated here for callers
// elsewhere to link with.
template std::shared_ptr<TMeshImpl> TMeshImpl::Make(const str&, std::vector<TVert>,
                                                    const std::vector<uint32_t>&, int);
template std::shared_ptr<TMeshImpl> TMeshImpl::Make(const str&, std::vector<TLitVert>,
                                                    const std::vector<uint32_t>&, int);

void TMeshImpl::CompleteNormals() {
    const bool fan = mDrawType == TRenderer::kTriangleFan, list = mDrawType == TRenderer::kTriangles;
    if (!fan && !list && mDrawType != TRenderer::kTriangleStrip) return;
    // Noted before any face is added: after the first sum a normal is no longer 0 and would pass
    // for a given one. Normals that came with the mesh stay as they are.
    std::vector<bool> missing;
    for (const TVert& vert : mVerts) missing.push_back(vert.normal == TVec3());
    if (std::find(missing.begin(), missing.end(), true) == missing.end()) return;

    // A list takes three new indices for each triangle, a strip or a fan one. Seven indices make
    // two triangles as a list, with the last one left over, but five as a strip. The triangles of
    // a fan all share the first index.
    for (size_t k = 0; k + 2 < mIndices.size(); k += list ? 3 : 1) {
        const uint16_t corners[] = {mIndices[fan ? 0 : k], mIndices[k + 1], mIndices[k + 2]};
        const TVec3&   a = mVerts[corners[0]].position;
        // Its length is the triangle's area, so that larger faces weigh more.
        const TVec3 face = CrossProduct(mVerts[corners[1]].position - a, mVerts[corners[2]].position - a);
        for (uint16_t corner : corners)
            if (missing[corner]) mVerts[corner].normal += face;
    }
    for (size_t i = 0; i < mVerts.size(); ++i)
        if (missing[i]) mVerts[i].normal.Normalize();
}

void TMeshImpl::Draw() {
    const unsigned count = GetNumVerts();
    DrawMesh(mVerts.empty() ? TVertexSet(mLitVerts.data(), count) : TVertexSet(mVerts.data(), count));
}

// Make has checked the indices against the mesh's own vertices only, so a set given in their place
// must reach as far as the highest index.
void TMeshImpl::DrawMesh(const TVertexSet& verts) const {
    if (mIndices.empty()) return; // without any, all vertices would be drawn
    TRenderer::GetInstance()->DrawIndexedVertices(mDrawType, verts, mIndices.data(),
                                                  unsigned(mIndices.size()));
}

std::shared_ptr<TMeshImpl> TMeshImpl::Create(const str& baseName, const OvProtoBuf::Mesh& message) {
    // The type of the example selects the vertex kind, and read fills the one field in which the
    // kinds differ. The example is reused for each vertex, which works because every field set
    // here is overwritten each time. A normal that the message lacks reads as 0 and is completed
    // in Make.
    const auto make = [&](auto example, auto read) {
        std::vector<decltype(example)> verts;
        for (const OvProtoBuf::Vertex& vertex : message.vertices()) {
            ReadVecFromProto(vertex.position(), example.position);
            ReadVecFromProto(vertex.texcoord(), example.uv);
            read(vertex, &example);
            verts.push_back(example);
        }
        return Make(message.meshname(), std::move(verts),
                    std::vector<uint32_t>(message.indices().begin(), message.indices().end()),
                    P3dToOv(message.meshtype()));
    };
    std::shared_ptr<TMeshImpl> mesh;
    if (message.vertices().empty()) return nullptr;
    if (message.vertextype() == OvProtoBuf::VERTEXTYPE_VERT)
        mesh = make(TVert(), [](const OvProtoBuf::Vertex& from, TVert* to) {
            ReadVecFromProto(from.normal(), to->normal);
        });
    else if (message.vertextype() == OvProtoBuf::VERTEXTYPE_LITVERT)
        mesh = make(TLitVert(), [](const OvProtoBuf::Vertex& from, TLitVert* to) {
            ReadColorFromProto(from.color(), to->color);
        });
    else
        qkWriteDbg(str::getFormatted("TMeshImpl : Attempt to create a mesh with unknown vertex type %d",
                                     int(message.vertextype())));
    if (mesh) TContainerFile::Register(baseName, mesh->GetName(), mesh);
    return mesh;
}

void TMeshImpl::CopyToP3dMesh(OvProtoBuf::Mesh& message) const {
    message.set_meshname(GetName().to_string());
    message.set_meshtype(OvToP3d(mDrawType));
    for (uint16_t index : mIndices) message.add_indices(index);
    // Stores what both kinds share and returns the new vertex, which the message owns, for the
    // loops below to add the normal or the colour.
    const auto add = [&](const auto& vert) {
        OvProtoBuf::Vertex& stored = *message.add_vertices();
        WriteVecToProto(vert.position, *stored.mutable_position());
        WriteVecToProto(vert.uv, *stored.mutable_texcoord());
        return &stored;
    };
    for (const TVert& vert : mVerts) WriteVecToProto(vert.normal, *add(vert)->mutable_normal());
    for (const TLitVert& vert : mLitVerts) WriteColorToProto(vert.color, *add(vert)->mutable_color());
    message.set_vertextype(mVerts.empty() ? OvProtoBuf::VERTEXTYPE_LITVERT : OvProtoBuf::VERTEXTYPE_VERT);
}

} // namespace OV51
