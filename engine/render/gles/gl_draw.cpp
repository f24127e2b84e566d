/*
 * Draws and reads pixels through the calling thread's state cache. Callers' wishes are collected
 * in the cache first and reach GL only when it synchronizes, which therefore comes right before a
 * draw or a read. The colour conversion at the end stands apart and touches no GL state.
 */
#include "engine/render/gles/gl_draw.h"

#include "engine/render/gles/gl_state_cache.h"
#include "engine/render/gles/raw_memory_cache.h"

#include <GLES/glext.h>

#include <cstring>

namespace OV51::GL {

void DrawTexturedRect(short left, short top, short right, short bottom, float uLeft, float vTop, float uRight,
                      float vBottom) {
    const float    l = left, t = top, r = right, b = bottom;
    // In strip order: the first three corners make one triangle, the last three the other.
    const TLitVert verts[] = {{{l, t, 0}, {}, {uLeft, vTop}},
                              {{r, t, 0}, {}, {uRight, vTop}},
                              {{l, b, 0}, {}, {uLeft, vBottom}},
                              {{r, b, 0}, {}, {uRight, vBottom}}};
    TGlStateCache* cache = TGlStateCache::Current();
    auto&          on = cache->mWanted.capabilities;
    const auto     before = on;
    on[TGlStateCache::kVertexArray] = on[TGlStateCache::kTexCoordArray] = true;
    on[TGlStateCache::kColorArray] = on[TGlStateCache::kNormalArray] = false;
    cache->mWanted.color = TColor32(255, 255, 255, 255);
    cache->SetVerts({verts, 4});
    DrawMesh(GL_TRIANGLE_STRIP, 4, nullptr, 0);
    // Only the capabilities are restored; the wanted colour stays white. The vertices are cleared
    // because the array ends with this call.
    on = before;
    cache->ClearVerts();
}

void DrawMesh(GLenum mode, unsigned vertexCount, const uint16_t* indices, unsigned indexCount) {
    TGlStateCache::Current()->SynchronizeOvAndGlStates();
    if (indices)
        glDrawElements(mode, GLsizei(indexCount), GL_UNSIGNED_SHORT, indices);
    else
        glDrawArrays(mode, 0, GLsizei(vertexCount));
}

void ReadPixelsIntoSubImage(int x, int y, int width, int height, int rowLength, void* destination) {
    if (width <= 0 || height <= 0) return;
    TGlStateCache::Current()->SynchronizeOvAndGlStates();
    if (width == rowLength) {
        glReadPixels(x, y, width, height, GL_BGRA_EXT, GL_UNSIGNED_BYTE, destination);
        return;
    }
    // GL ES 1 cannot skip bytes between rows, so they are read tightly packed and spread out
    // afterwards. With a width of 100 and a row length of 128, 400 bytes are copied for every 512
    // stepped over, and the rest of the destination row is left alone.
    const size_t   row = size_t(width) * 4;
    auto* const    memory = &TGlStateCache::Current()->mScratch;
    const uint8_t* from = memory->LockCache(row * size_t(height));
    glReadPixels(x, y, width, height, GL_BGRA_EXT, GL_UNSIGNED_BYTE, const_cast<uint8_t*>(from));
    auto* to = static_cast<uint8_t*>(destination);
    for (int i = 0; i < height; ++i, from += row, to += size_t(rowLength) * 4) std::memcpy(to, from, row);
    memory->UnlockCache();
}

void MakeColorArray(const uint8_t* colors, unsigned stride, unsigned count, std::vector<uint8_t>* out) {
    // The buffer grows but never shrinks, so bytes beyond count * 4 may be left from an earlier
    // call.
    if (out->size() < size_t(count) * 4) out->resize(size_t(count) * 4);
    uint8_t* to = out->data();
    for (; count; --count, colors += stride, to += 4) {
        uint32_t c; // 0xAARRGGBB; exchanging red and blue gives GL's bytes
        std::memcpy(&c, colors, 4);
        // 0xFF112233 becomes 0xFF332211, which lies in little-endian memory as 11 22 33 FF: red,
        // green, blue, alpha.
        c = (c & 0xFF00FF00) | (c & 0xFF) << 16 | (c >> 16 & 0xFF);
        std::memcpy(to, &c, 4);
    }
}

} // namespace OV51::GL
