#pragma once

#include "engine/core/class_registry.h"
#include "engine/core/str.h"
#include "engine/render/vertex_set.h"

#include <cstdint>
#include <memory>

namespace OvProtoBuf {
class Effect;
}

namespace OV51 {

class TRendererData;
class TRendererImpl;
class TTexture;

// The state that the renderer applies before it draws. An effect may name a next pass, which draws the same
// vertices again with its own state. Shared by its users; main thread only.
class TEffect : public std::enable_shared_from_this<TEffect> {
    OV_ROOT_CLASS(TEffect)
public:
    enum EBlendMode {
        kBlendNormal = 0,
        kBlendOpaque = 1,
        kBlendAdditiveAlpha = 2,
        kBlendSubtractive = 3,
        kBlendMultiplicative = 4,
        kBlendReplace = 5,
        kBlendAdditive = 6,
    };
    enum ECullMode { kCullNone = 1, kCullClockwise = 2, kCullCounterClockwise = 3 };
    enum EFilteringMode { kNearest = 0, kLinear = 1 };
    enum ETextureMapMode { kClamp = 0, kRepeat = 1, kMirroredRepeat = 2 };

    // Everything but the texture. A blend, filtering or map mode outside its enumeration leaves what the renderer
    // has.
    struct TState {
        int     blendMode = kBlendNormal;
        int     cullMode = kCullNone;
        bool    colorWrite = true;
        bool    alphaWrite = true;
        bool    depthTest = false;
        bool    depthWrite = false;
        uint8_t alphaTest = 0; // pixels pass from this alpha on; 0: all do
        int     filteringMode = kLinear;
        int     textureMapModeU = kClamp;
        int     textureMapModeV = kClamp;

        bool operator==(const TState&) const = default;
    };

    virtual ~TEffect() = default;
    virtual std::shared_ptr<TEffect> Clone() const {
        return std::make_shared<TEffect>(*this);
    } // shares the next pass

    TState&       State() { return mState; }
    const TState& State() const { return mState; }
    int           GetBlendMode() const { return mState.blendMode; }
    void          SetBlendMode(int mode); // modes that do not look at alpha switch the alpha test off

    std::shared_ptr<TEffect> GetNextPass() const { return mNextPass; }
    void                     SetNextPass(std::shared_ptr<TEffect> pass);

    virtual std::shared_ptr<TTexture> GetTexture() const { return nullptr; }
    virtual void                      Set3dDefaults();

    // As 3D containers store effects (effect.proto). Textures are looked for beside the container first. None when
    // the message asks for no effect, or for one that cannot be made (a line says so).
    static std::shared_ptr<TEffect> Create(const str& containerName, const OvProtoBuf::Effect& message);
    virtual void                    CopyToP3dEffect(OvProtoBuf::Effect& message) const;
    virtual void SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message);

    // What the renderer calls
    virtual bool Commit(TRendererImpl* backEnd, TRendererData* renderer);
    virtual void Draw(TRendererData* renderer, int drawType, const TVertexSet& verts, const uint16_t* indices,
                      unsigned count);
    virtual bool CheckDirty(); // this effect, or else its next pass, is not as it was at the last check

protected:
    // A picture that a container names: one of the bundle, beside the container or else by its name alone
    static std::shared_ptr<TTexture> FindTexture(const str& containerName, const str& name);

    TState mState;

private:
    TState                   mCheckedState;
    bool                     mNextPassChanged = false;
    std::shared_ptr<TEffect> mNextPass;
};

// An effect with a texture.
class TBasicEffect : public TEffect {
    OV_CLASS(TBasicEffect, TEffect)
public:
    std::shared_ptr<TEffect> Clone() const override { return std::make_shared<TBasicEffect>(*this); }

    void                      SetTexture(std::shared_ptr<TTexture> texture) { mTexture = std::move(texture); }
    std::shared_ptr<TTexture> GetTexture() const override { return mTexture; }
    void                      Set3dDefaults() override;
    bool                      Commit(TRendererImpl* backEnd, TRendererData* renderer) override;
    void                      CopyToP3dEffect(OvProtoBuf::Effect& message) const override;
    void SerializeFromP3d(const str& containerName, const OvProtoBuf::Effect& message) override;

private:
    std::shared_ptr<TTexture> mTexture;
};

// The effect of all 2D drawing. The renderer has one and resets it at each Begin2d; whoever draws sets its
// texture and blend mode.
class T2dEffect : public TBasicEffect {
    OV_CLASS(T2dEffect, TBasicEffect)
public:
    static std::shared_ptr<T2dEffect> Create() { return std::make_shared<T2dEffect>(); }
    std::shared_ptr<TEffect>          Clone() const override { return std::make_shared<T2dEffect>(*this); }
    void                              CopyToP3dEffect(OvProtoBuf::Effect& message) const override;
};

} // namespace OV51
