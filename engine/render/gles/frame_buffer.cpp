/*
 * Redirects drawing into a texture through the OES frame buffer extension, using one frame buffer
 * object whose colour attachment is swapped from target to target. The object is made at the first
 * target and stays bound as long as there is one, which the depth methods rely on, since GL
 * attaches to whatever is bound. Depth is attached on request and comes off at each change of
 * target, while its storage is kept for reuse.
 */
#include "engine/render/gles/frame_buffer.h"

#include "engine/core/system.h"
#include "engine/render/display.h"
#include "engine/render/gles/gles_texture_data.h"

#include <GLES/glext.h>

namespace OV51 {

namespace {

// The extension's functions are no part of the library that we link; the context hands them out.
struct TFrameBufferFunctions {
    template <class T>
    static void Find(T* function, const char* name) {
        *function = reinterpret_cast<T>(TDisplay::GetInstance()->GetGLFunction(name));
    }
    TFrameBufferFunctions() {
        Find(&Generate, "glGenFramebuffersOES");
        Find(&Delete, "glDeleteFramebuffersOES");
        Find(&Bind, "glBindFramebufferOES");
        Find(&AttachTexture, "glFramebufferTexture2DOES");
        Find(&CheckStatus, "glCheckFramebufferStatusOES");
        Find(&GenerateBuffers, "glGenRenderbuffersOES");
        Find(&DeleteBuffers, "glDeleteRenderbuffersOES");
        Find(&BindBuffer, "glBindRenderbufferOES");
        Find(&SetStorage, "glRenderbufferStorageOES");
        Find(&AttachBuffer, "glFramebufferRenderbufferOES");
    }
    // The functions are used together, so a single missing one rules out render targets
    // altogether.
    bool Exist() const {
        return Generate && Delete && Bind && AttachTexture && CheckStatus && GenerateBuffers &&
               DeleteBuffers && BindBuffer && SetStorage && AttachBuffer;
    }

    PFNGLGENFRAMEBUFFERSOESPROC         Generate;
    PFNGLDELETEFRAMEBUFFERSOESPROC      Delete;
    PFNGLBINDFRAMEBUFFEROESPROC         Bind;
    PFNGLFRAMEBUFFERTEXTURE2DOESPROC    AttachTexture;
    PFNGLCHECKFRAMEBUFFERSTATUSOESPROC  CheckStatus;
    PFNGLGENRENDERBUFFERSOESPROC        GenerateBuffers;
    PFNGLDELETERENDERBUFFERSOESPROC     DeleteBuffers;
    PFNGLBINDRENDERBUFFEROESPROC        BindBuffer;
    PFNGLRENDERBUFFERSTORAGEOESPROC     SetStorage;
    PFNGLFRAMEBUFFERRENDERBUFFEROESPROC AttachBuffer;
};

const TFrameBufferFunctions& Functions() {
    // Looked up once, at the first call, and kept from then on. The display must exist by that
    // time, because the lookup goes through it.
    static const TFrameBufferFunctions functions;
    return functions;
}

} // namespace

TFrameBuffer::~TFrameBuffer() {
    // A name exists only after SetRenderTarget has found the functions, so they can be called
    // here. Without a display there is no context to delete in.
    if (!mName || !TDisplay::GetInstance()) return;
    const TGLContextScope context;
    Functions().Delete(1, &mName);
    if (mDepth) Functions().DeleteBuffers(1, &mDepth);
}

void TFrameBuffer::AttachDepth() {
    if (!mTarget || mDepthAttached) return;
    const TPoint size = mTarget->InternalSize(); // GL wants both to be of one size
    if (!mDepth) Functions().GenerateBuffers(1, &mDepth);
    // Targets of equal size share the storage; only a different size allocates it anew.
    if (!(size == mDepthSize)) {
        Functions().BindBuffer(GL_RENDERBUFFER_OES, mDepth);
        Functions().SetStorage(GL_RENDERBUFFER_OES, GL_DEPTH_COMPONENT16_OES, size.x, size.y);
        mDepthSize = size;
    }
    Functions().AttachBuffer(GL_FRAMEBUFFER_OES, GL_DEPTH_ATTACHMENT_OES, GL_RENDERBUFFER_OES, mDepth);
    mDepthAttached = true;
}

void TFrameBuffer::DetachDepth() {
    if (std::exchange(mDepthAttached, false))
        Functions().AttachBuffer(GL_FRAMEBUFFER_OES, GL_DEPTH_ATTACHMENT_OES, GL_RENDERBUFFER_OES, 0);
}

bool TFrameBuffer::SetRenderTarget(TGLESTextureData* data) {
    // Also covers asking for the display when it is already the target, so the functions below are
    // not touched before they are known to exist.
    if (data == mTarget) return true;
    if (!data) {
        // Both attachments are taken off while the object is still bound; after the bind to 0
        // these calls would no longer reach it.
        DetachDepth();
        Functions().AttachTexture(GL_FRAMEBUFFER_OES, GL_COLOR_ATTACHMENT0_OES, GL_TEXTURE_2D, 0, 0);
        Functions().Bind(GL_FRAMEBUFFER_OES, 0);
        mTarget = nullptr;
        return true;
    }
    if (data->IsSlow()) {
        qkWriteDbg(
            str::getFormatted("ERROR: Attempt to set slow texture (%s) as render target.  Only HW textures "
                              "can be render targets.  Ignoring request.",
                              data->mName));
        return false;
    }
    if (!TDisplay::GetInstance() || !Functions().Exist()) return false;
    if (!mName) Functions().Generate(1, &mName);
    Functions().Bind(GL_FRAMEBUFFER_OES, mName);
    // The old depth may differ in size from the new texture, which would make the frame buffer
    // incomplete and fail the check below.
    DetachDepth();
    Functions().AttachTexture(GL_FRAMEBUFFER_OES, GL_COLOR_ATTACHMENT0_OES, GL_TEXTURE_2D,
                              data->GetGLTexture(), 0);
    if (data->GetGLTexture() && Functions().CheckStatus(GL_FRAMEBUFFER_OES) == GL_FRAMEBUFFER_COMPLETE_OES) {
        mTarget = data;
        return true;
    }
    qkWriteDbg(str::getFormatted("Failed to connect texture (%s) to frame buffer",
                                 data->mName.empty() ? str("<unnamed>") : data->mName));
    // Puts the former target's texture back, or none and the display if there was no target. Depth
    // stays detached until the next AttachDepth.
    Functions().AttachTexture(GL_FRAMEBUFFER_OES, GL_COLOR_ATTACHMENT0_OES, GL_TEXTURE_2D,
                              mTarget ? mTarget->GetGLTexture() : 0, 0);
    if (!mTarget) Functions().Bind(GL_FRAMEBUFFER_OES, 0);
    return false;
}

void TFrameBuffer::Forget(const TGLESTextureData* data) {
    // The target is a borrowed pointer. If it outlived its texture, new data at the same address
    // would pass for the current target and never be attached.
    if (data && data == mTarget) SetRenderTarget(nullptr);
}

} // namespace OV51
