#pragma once

#include "engine/core/rect.h"

#include <GLES/gl.h>

namespace OV51 {

class TGLESTextureData;

// The frame buffer object behind render targets; each thread's state cache has one. The display is frame buffer 0.
class TFrameBuffer {
public:
    TFrameBuffer() = default;
    ~TFrameBuffer();
    TFrameBuffer(const TFrameBuffer&) = delete;
    TFrameBuffer& operator=(const TFrameBuffer&) = delete;

    bool SetRenderTarget(TGLESTextureData* data); // none: the display. False: nothing has changed
    // What is drawn into the target hides what lies behind it. The depth of a target stays while it is the last one
    // that has asked.
    void AttachDepth();
    void Forget(const TGLESTextureData* data); // it is about to die

private:
    void DetachDepth();

    GLuint            mName = 0;
    TGLESTextureData* mTarget = nullptr;
    GLuint            mDepth = 0;
    TPoint            mDepthSize;
    bool              mDepthAttached = false;
};

} // namespace OV51
