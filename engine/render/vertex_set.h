#pragma once

#include "engine/core/color.h"
#include "engine/core/matrix.h"
#include "engine/core/vector.h"

#include <cstdint>

namespace OV51 {

class TVbo;

// The layouts that the renderer draws. All are handed to the graphics library as they lie in memory.
struct TVert {
    TVec3 position, normal;
    TVec2 uv;
};
struct TLitVert {
    TVec3    position;
    TColor32 color;
    TVec2    uv;
};
struct TTransformedLitVert { // pixels from the viewport's top left corner; all 2D drawing uses these
    TVec3    position;
    TColor32 color;
    TVec2    uv;
};
struct TPreScaledTransformedLitVert { // pixels from the target's corner, whatever the viewport
    TVec3    position;
    float    w = 1;
    TColor32 color;
    TVec2    uv;
};
struct TVboVertex {
    TVec3 position;
    TVec2 uv;
};

// A view of vertices that somebody else owns, handed to every draw.
class TVertexSet {
public:
    enum EVertexType {
        kVert = 0,
        kLitVert = 1,
        kTransformedLitVert = 2,
        kPreScaledLitVert = 3,
        kVbo = 4,
        kNone = 5
    };

    TVertexSet(const TVert* verts, unsigned count)
        : TVertexSet(kVert, verts, count) {}
    TVertexSet(const TLitVert* verts, unsigned count)
        : TVertexSet(kLitVert, verts, count) {}
    TVertexSet(const TTransformedLitVert* verts, unsigned count)
        : TVertexSet(kTransformedLitVert, verts, count) {}
    TVertexSet(const TPreScaledTransformedLitVert* verts, unsigned count)
        : TVertexSet(kPreScaledLitVert, verts, count) {}
    TVertexSet(const TVertexSet& like, const void* data)
        : TVertexSet(like.mType, data, like.mCount) {}
    // A buffer in video memory, drawn in one colour. When vertices are given they are uploaded first.
    TVertexSet(TVbo* vbo, unsigned byteOffset, const TVboVertex* verts, unsigned bytes,
               const TColor32& color);

    EVertexType GetType() const { return mType; }
    unsigned    GetCount() const { return mCount; }
    void        SetCount(unsigned count) { mCount = count; }
    const void* GetData() const { return mData; }
    TVbo*       GetVbo() const { return mVbo; }
    TColor32    GetColor() const { return mColor; }

    static unsigned GetVertexSize(EVertexType type); // bytes
    static unsigned GetUVOffset(EVertexType type);   // of the texture coordinates within one vertex

private:
    friend class TDrawCache;
    TVertexSet(EVertexType type, const void* data, unsigned count)
        : mType(type)
        , mData(data)
        , mCount(count) {}

    EVertexType mType;
    const void* mData;
    TVbo*       mVbo = nullptr;
    unsigned    mCount;
    TColor32    mColor;
};

// The quad of one picture, to be drawn as a fan: top left, top right, bottom right, bottom left. texCorners
// holds the top left and the bottom right texture coordinate. The first form moves each corner by the matrix
// (and leaves it so in corners) and then by the position.
void CreateVertsFromRect(const TVec2& position, TTransformedLitVert* out, TVec2* corners,
                         const TVec2* texCorners, const TMat3& matrix, float alpha, const TColor& color);
void CreateVertsFromRect(TTransformedLitVert* out, const TVec2* corners, const TVec2* texCorners, float alpha,
                         const TColor& color);

} // namespace OV51
