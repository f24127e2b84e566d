/*
 * Puts a Lua particle system into the sprite tree. Start() loads the script and gives the platform
 * a task, which calls Update() whenever its clock has moved. Update() takes the emitter's place
 * and up direction from the sprite's matrix before the particles advance, so that the script reads
 * fresh values through its two data sources.
 */
#include "game/scene/fx_sprite.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/script/window_style.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TFxSprite, TSprite)

bool TEmitterLocus::Process(TParticleState&, TParticleMachineState& machine) {
    // Hands over x and y together, as the 2 values that GetReturnSize announces.
    machine.Push(&mPosition.x, 2);
    return true;
}

bool TEmitterUp::Process(TParticleState&, TParticleMachineState& machine) {
    machine.Push(&mUp.x, 2);
    return true;
}

class TFxSprite::TMover : public TAnimTask {
public:
    TMover(TFxSprite& sprite, std::shared_ptr<TClock> clock)
        : TAnimTask(std::move(clock))
        , mSprite(sprite)
        , mLast(GetTime()) {}
    bool Animate() override {
        constexpr uint32_t kMostAtOnce = 100; // after a long halt the effect goes on, it does not catch up
        const uint32_t     now = GetTime();
        // After a halt of 5000 ms the effect gets 100, and the rest is dropped because mLast still
        // moves to now.
        if (now != mLast) mSprite.Update(int(std::min(now - mLast, kMostAtOnce)));
        mLast = now;
        return true;
    }

private:
    // A plain reference, so the task must not run after its sprite is gone.
    TFxSprite& mSprite;
    uint32_t   mLast;
};

std::shared_ptr<TFxSprite> TFxSprite::Create(int layer, const str& script, TAnimTask* clock) {
    const auto sprite = std::make_shared<TFxSprite>(layer);
    sprite->Start(script, clock);
    return sprite;
}

void TFxSprite::Init(TWindowStyle& style) {
    TSprite::Init(style);
    Start(style.GetString("script", str()), nullptr);
}

void TFxSprite::Start(const str& script, TAnimTask* clock) {
    mParticles->NewScript(); // it forgets the data sources, so they come after it
    mParticles->RegisterDataSource("dLocus", &mLocus);
    mParticles->RegisterDataSource("dUp", &mUp);
    // Both "hearts" and "fx/hearts.lua" end up as "fx/hearts.lua".
    str file = script.find("fx/", str::kAtStart) < 0 ? "fx/" + script : script;
    if (file.find(".lua") < 0) file += ".lua";
    if (!mParticles->Load(file)) qkWriteDbg(str::getFormatted("There is no effect %s", file));

    mMover = TTaskHandle(new TMover(*this, clock ? clock->GetClock() : nullptr));
    TPlatform::GetInstance()->AdoptTask(mMover.Get());
}

TFxSprite::TFxSprite(int layer)
    : TSprite(layer)
    , mParticles(std::make_unique<TLuaParticleSystem>(nullptr)) {}

// It stands here because TMover, which the handle refers to, is a complete type only in this file.
TFxSprite::~TFxSprite() = default;

void TFxSprite::Update(int ms) {
    mLocus.mPosition = TVec2(mSpec.matrix.m[2]);
    // The matrix's second axis points down the screen, so it is negated: an unturned sprite gives
    // (0, -1).
    mUp.mUp = -TVec2(mSpec.matrix.m[1]);
    mUp.mUp.Normalize();
    mParticles->Update(ms);
}

// Only the shift between the drawn place and the sprite's own is passed on: drawn at (130, 200)
// with its own place at (100, 200), the particles move by (30, 0).
void TFxSprite::DrawSprite(const TDrawSpec& spec) {
    // The particles carry the emitter's place in them already.
    mParticles->Draw(TVec3(TVec2(spec.matrix.m[2]) - TVec2(mSpec.matrix.m[2]), 0));
}
