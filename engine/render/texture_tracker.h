#pragma once

#include "engine/core/singleton.h"

#include <cstdint>
#include <memory>

namespace OV51 {

class TTexture;

// The renderer tells it which textures a frame draws with, and asks it how many bytes had to be uploaded for
// them. This system keeps no such count: the tracker in use answers 0. Owned by the renderer.
class TTextureTracker : public Singleton<TTextureTracker> {
public:
    virtual ~TTextureTracker() = default;
    virtual void     StartFrame() = 0;
    virtual void     StartDrawing(const std::shared_ptr<TTexture>& texture) = 0;
    virtual uint32_t GetFrameThrash() = 0;
    virtual void     Release() = 0;
};

class TNullTextureTracker : public TTextureTracker {
public:
    void     StartFrame() override {}
    void     StartDrawing(const std::shared_ptr<TTexture>&) override {}
    uint32_t GetFrameThrash() override { return 0; }
    void     Release() override {}
};

} // namespace OV51
