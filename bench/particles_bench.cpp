// 2,000 particles of 32 x 32 that fly, turn, grow and fade on 1024 x 768: one frame with a step of their programs, the
// drawing and the wait for the picture. A game at 60 frames a second has 16.7 ms for it.

#include "engine/files/asset_manager.h"
#include "engine/particles/lua_particle_system.h"
#include "engine/render/display.h"
#include "engine/render/renderer.h"

#include <GLES/gl.h>
#include <benchmark/benchmark.h>

using namespace OV51;

namespace {

constexpr char kScript[] = R"(
    pAge = Allocate(1) pTurn = Allocate(1) RequireVelocity()
    SetNumParticles(2000) SetTexture('dot')
    pPosition:Init(f2dRadius(fRange(0, 360)))
    pVelocity:Init(f2dRadius(fRange(5, 30)))
    pTurn:Init(fRange(0, 6))
    SetUpGravity(3)
    pAge:Anim(pAge + fAge())
    pPosition:Anim(pPosition + fTimeScale(pVelocity))
    pUp:Anim(f2dRotation(pTurn + pAge * 0.001))
    pScale:Anim(fFade(pAge, 0.5, 30000, 1.2))
    pColor:Anim(fFade(pAge, Color(1, 0.8, 0.4, 1), 30000, Color(1, 0.4, 0.5, 0.3)))
    CreateParticles(2000))";

void Frame(benchmark::State& state) {
    const bool draw = state.range(0) != 0;
    // SDL reads this when its video starts, so it must be set before the display is created.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const auto            display = TDisplay::CreateInstance();
    // Locals go in reverse order: first the renderer, then this scope, then the display.
    const TGLContextScope context;
    display->SetDisplayMode({1024, 768});
    const auto renderer = std::make_unique<TRenderer>();
    renderer->PushViewport({0, 0, 1024, 768});
    renderer->PushClippingRectangle(TRect{0, 0, 1024, 768});
    {
        // This block ends before the renderer and the context do, so that the texture and the
        // particles go first.
        TAssetManager assets;
        const auto    dot = TTexture::Create(32, 32, true, TTexture::kPlain, "dot");
        renderer->FillRect(TRect{0, 0, 32, 32}, TColor{1, 1, 1, 0.8f}, dot);
        TLuaParticleSystem system;
        system.Load(kScript);
        for (auto _ : state) {
            // The step is fixed, however long the frame really took, so that the speed of the
            // machine does not change what is simulated. With draw at 0 this is all that is timed.
            system.Update(16);
            if (!draw) continue;
            renderer->BeginDraw();
            renderer->Begin2d();
            system.Draw({512, 384, 0});
            renderer->End2d();
            renderer->EndDraw(false);
            // GL may only queue the calls above; without this wait the time would leave out part
            // of the drawing.
            glFinish();
        }
        state.counters["particles"] = system.GetParticleCount();
    }
}
BENCHMARK(Frame)->ArgName("draw")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

} // namespace
