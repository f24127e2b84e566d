#pragma once

#include "engine/core/str.h"
#include "engine/files/asset.h"
#include "engine/render/vertex_set.h"

#include <memory>
#include <vector>

namespace OvProtoBuf {
class Mesh;
}

namespace OV51 {

// Geometry that is drawn in one piece, with the effect and the matrices that the caller has set. Whole from the
// start; its container keeps it.
class TMesh : public TAsset {
    OV_CLASS(TMesh, TAsset)
public:
    explicit TMesh(const str& name)
        : mName(name) {
        SetLoadState(kLoaded);
    }
    bool Process() override { return true; }

    const str&              GetName() const { return mName; } // within its container
    virtual void            Draw() = 0;
    virtual const uint16_t* GetIndices() const = 0;
    virtual unsigned        GetNumIndices() const = 0;
    virtual const TVert*    GetVerts() = 0;    // null when its vertices have colours
    virtual const TLitVert* GetLitVerts() = 0; // null when they have normals
    virtual unsigned        GetNumVerts() const = 0;
    virtual void            CopyToP3dMesh(OvProtoBuf::Mesh&) const {}

private:
    str mName;
};

// A mesh that has its own vertices, with normals or with colours.
class TMeshImpl : public TMesh {
public:
    // Null, with one line, when an index names no vertex: the graphics library would read it all the same. Normals
    // that are missing (0, 0, 0) are made from the triangles around them.
    template <class TVertex>
    static std::shared_ptr<TMeshImpl> Make(const str& name, std::vector<TVertex> verts,
                                           const std::vector<uint32_t>& indices, int drawType);
    // From a container of this base name, with the asset manager told. Null when the message has no vertices.
    static std::shared_ptr<TMeshImpl> Create(const str& baseName, const OvProtoBuf::Mesh& message);
    void                              CopyToP3dMesh(OvProtoBuf::Mesh& message) const override;

    void            Draw() override;
    const uint16_t* GetIndices() const override { return mIndices.data(); }
    unsigned        GetNumIndices() const override { return unsigned(mIndices.size()); }
    const TVert*    GetVerts() override { return mVerts.empty() ? nullptr : mVerts.data(); }
    const TLitVert* GetLitVerts() override { return mLitVerts.empty() ? nullptr : mLitVerts.data(); }
    unsigned        GetNumVerts() const override { return unsigned(mVerts.size() + mLitVerts.size()); }

    // Draws other vertices in place of its own
    void DrawMesh(const TVertexSet& verts) const;

private:
    using TMesh::TMesh;
    void CompleteNormals();

    int                   mDrawType = 0;
    std::vector<TVert>    mVerts; // one of the two is empty
    std::vector<TLitVert> mLitVerts;
    std::vector<uint16_t> mIndices;
};

} // namespace OV51
