#pragma once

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
    void Forget(const TGLESTextureData* data);    // it is about to die

private:
    GLuint            mName = 0;
    TGLESTextureData* mTarget = nullptr;
};

} // namespace OV51
