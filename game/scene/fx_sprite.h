#pragma once

#include "engine/core/anim_task.h"
#include "engine/particles/lua_particle_system.h"
#include "engine/render/sprite.h"

// Where an effect's particles come from and which way is up there: dLocus and dUp in its script.
class TEmitterLocus : public OV51::TParticleFunction {
public:
    int         GetReturnSize(int, const uint8_t*) const override { return 2; }
    bool        Process(OV51::TParticleState& particle, OV51::TParticleMachineState& machine) override;
    OV51::TVec2 mPosition;
};
class TEmitterUp : public OV51::TParticleFunction {
public:
    int         GetReturnSize(int, const uint8_t*) const override { return 2; }
    bool        Process(OV51::TParticleState& particle, OV51::TParticleMachineState& machine) override;
    OV51::TVec2 mUp{0, -1};
};

// A particle effect in the sprite tree. Its place is the translation of mSpec: particles that are under way stay where they
// are when it moves. It runs by itself in the platform's task list, on the clock of the animation task that is passed, if any.
// Screen scripts make one with FxSprite{ script = 'hearts', x = 100, y = 200 }.
class TFxSprite : public OV51::TSprite {
    OV_CLASS(TFxSprite, OV51::TSprite)
public:
    // The script is a file of "fx/", with or without that folder.
    static std::shared_ptr<TFxSprite> Create(int layer, const OV51::str& script,
                                             OV51::TAnimTask* clock = nullptr);
    explicit TFxSprite(int layer = 0);
    ~TFxSprite() override;

    void Init(OV51::TWindowStyle& style) override;

    OV51::TLuaParticleSystem& GetParticleSystem() { return *mParticles; }
    OV51::TScript*            GetScript() const { return mParticles->GetScript(); }
    void                      Update(int ms);
    bool                      IsDone() const { return mParticles->IsDone(); }
    unsigned                  GetParticleCount() const { return mParticles->GetParticleCount(); }

protected:
    void DrawSprite(const OV51::TDrawSpec& spec) override;

private:
    class TMover;

    void Start(const OV51::str& script, OV51::TAnimTask* clock);

    TEmitterLocus                             mLocus;
    TEmitterUp                                mUp;
    std::unique_ptr<OV51::TLuaParticleSystem> mParticles;
    OV51::TTaskHandle<TMover>                 mMover;
};
