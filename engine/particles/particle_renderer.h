#pragma once

#include "engine/core/str.h"
#include "engine/core/vector.h"
#include "engine/particles/particle_collection.h"
#include "engine/render/texture.h"

namespace OV51 {

// Draws particles and says which members that takes: they are the first floats of every record.
class TParticleRenderer {
public:
    virtual ~TParticleRenderer() = default;

    virtual void Draw(const TVec3& position, float alpha, const TParticleCollection& particles) = 0;
    virtual void SetTexture(std::shared_ptr<TTexture> texture) = 0;
    virtual void SetRendererOption(const str& name, const float (&values)[4]) = 0; // unknown ones are ignored
    virtual const float* GetPrototypeParticle() const = 0; // what a new record begins with
    virtual int          GetPrototypeParticleSize() const = 0;
    virtual str GetLuaInitString() const = 0; // allocates the members, before the particle script runs
};

// Draws each particle as a quad with the texture of its system, newest first. The option "blendmode" takes a
// TEffect::EBlendMode. Of an animated texture, each particle shows the frame that it names.
class T2dParticleRenderer : public TParticleRenderer {
public:
    struct TRecord {
        TVec2 position; // of the centre, in pixels from where the system is drawn
        TVec2 up{0, -1};
        float scale = 1;
        float red = 1, green = 1, blue = 1, alpha = 1;
        float frame = 0;
    };

    T2dParticleRenderer();

    void         Draw(const TVec3& position, float alpha, const TParticleCollection& particles) override;
    void         SetTexture(std::shared_ptr<TTexture> texture) override;
    void         SetRendererOption(const str& name, const float (&values)[4]) override;
    const float* GetPrototypeParticle() const override { return &mPrototype.position.x; }
    int          GetPrototypeParticleSize() const override { return sizeof(TRecord) / sizeof(float); }
    str          GetLuaInitString() const override;

private:
    struct TBatch;

    const bool                mPlainTriangles; // for drivers that draw indexed vertices wrongly
    int                       mBlendMode = 0;
    TVec2                     mQuadSize{1, 1};
    const TRecord             mPrototype;
    std::shared_ptr<TTexture> mTexture;
};

} // namespace OV51
