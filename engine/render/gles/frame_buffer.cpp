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
    }
    bool Exist() const { return Generate && Delete && Bind && AttachTexture && CheckStatus; }

    PFNGLGENFRAMEBUFFERSOESPROC        Generate;
    PFNGLDELETEFRAMEBUFFERSOESPROC     Delete;
    PFNGLBINDFRAMEBUFFEROESPROC        Bind;
    PFNGLFRAMEBUFFERTEXTURE2DOESPROC   AttachTexture;
    PFNGLCHECKFRAMEBUFFERSTATUSOESPROC CheckStatus;
};

const TFrameBufferFunctions& Functions() {
    static const TFrameBufferFunctions functions;
    return functions;
}

} // namespace

TFrameBuffer::~TFrameBuffer() {
    if (!mName || !TDisplay::GetInstance()) return;
    const TGLContextScope context;
    Functions().Delete(1, &mName);
}

bool TFrameBuffer::SetRenderTarget(TGLESTextureData* data) {
    if (data == mTarget) return true;
    if (!data) {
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
    Functions().AttachTexture(GL_FRAMEBUFFER_OES, GL_COLOR_ATTACHMENT0_OES, GL_TEXTURE_2D,
                              data->GetGLTexture(), 0);
    if (data->GetGLTexture() && Functions().CheckStatus(GL_FRAMEBUFFER_OES) == GL_FRAMEBUFFER_COMPLETE_OES) {
        mTarget = data;
        return true;
    }
    qkWriteDbg(str::getFormatted("Failed to connect texture (%s) to frame buffer",
                                 data->mName.empty() ? str("<unnamed>") : data->mName));
    Functions().AttachTexture(GL_FRAMEBUFFER_OES, GL_COLOR_ATTACHMENT0_OES, GL_TEXTURE_2D,
                              mTarget ? mTarget->GetGLTexture() : 0, 0);
    if (!mTarget) Functions().Bind(GL_FRAMEBUFFER_OES, 0);
    return false;
}

void TFrameBuffer::Forget(const TGLESTextureData* data) {
    if (data && data == mTarget) SetRenderTarget(nullptr);
}

} // namespace OV51
