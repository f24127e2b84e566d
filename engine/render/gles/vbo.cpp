/*
 * Creates, fills and deletes one GL vertex buffer. Binding goes through the thread's
 * TGlStateCache: BindVbo and UnbindVbo just record which buffer is wanted, so
 * SynchronizeOvAndGlStates has to run between them and a GL call that acts on the bound buffer.
 */
#include "engine/render/vbo.h"

#include "engine/core/system.h"
#include "engine/render/display.h"
#include "engine/render/gles/gl_state_cache.h"

namespace OV51 {

TVbo::TVbo(EVboType type, unsigned bytes)
    : mBytes(bytes) {
    glGenBuffers(1, &mName);
    if (!mName) {
        qkWriteDbg("ERROR: Vertex buffer is invalid and will not render.");
        return;
    }
    BindVbo();
    TGlStateCache::Current()->SynchronizeOvAndGlStates();
    glBufferData(GL_ARRAY_BUFFER, bytes, nullptr, type == kStatic ? GL_STATIC_DRAW : GL_DYNAMIC_DRAW);
    UnbindVbo();
}

TVbo::~TVbo() {
    if (!mName || !TDisplay::GetInstance()) return;
    const TGLContextScope context;
    // GL drops the binding of a buffer it deletes, so the cache lets go of it first and stays in
    // step.
    UnbindVbo();
    TGlStateCache::Current()->SynchronizeOvAndGlStates();
    glDeleteBuffers(1, &mName);
}

bool TVbo::AssignRange(unsigned byteOffset, const TVboVertex* verts, unsigned bytes) {
    // Subtracting the offset, already known to be no larger than mBytes, cannot wrap as a sum
    // could: with 100 bytes and offset 60, up to 40 pass.
    if (!mName || byteOffset > mBytes || bytes > mBytes - byteOffset) return false;
    BindVbo();
    TGlStateCache::Current()->SynchronizeOvAndGlStates();
    glBufferSubData(GL_ARRAY_BUFFER, byteOffset, bytes, verts);
    UnbindVbo();
    return true;
}

void TVbo::BindVbo() const {
    TGlStateCache::Current()->mWanted.arrayBuffer = mName;
}

void TVbo::UnbindVbo() {
    TGlStateCache::Current()->mWanted.arrayBuffer = 0;
}

} // namespace OV51
