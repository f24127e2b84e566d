/*
 * Reads the passes from the world's ini file, one for each section, and runs each by its way.
 * Below 0 a pass waits out its quiet time; then it sounds, appears and moves until its way reaches
 * 1, which makes it quiet again.
 */
#include "game/scene/env_rollercoaster.h"

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/str_utils.h"

using namespace OV51;

static constexpr float kFramesASecond = 10;

TEnvRollercoaster::TEnvRollercoaster() {
    TResourceManager* resources = TResourceManager::GetInstance();
    const TIni*       ini = resources->GetIni("config/{world}/rollercoaster.ini");
    // Without the file there are no passes, and Update() has nothing to do.
    if (!ini) return;
    for (const auto& section : ini->GetSections()) {
        const auto  read = [&](const char* key) { return ini->Get(section.first, key); };
        TPass       pass;
        const float scale = read("scale").to_float();
        pass.sprite = TInScene<TAnimatedSprite>(read("layer").to_int());
        pass.sprite->SetTexture(resources->GetAnyTexture(read("texture")));
        if (scale > 0) pass.sprite->mSpec.matrix.Scale(scale);
        pass.sprite->SetVisible(false);
        pass.sound = read("sound");
        pass.from = strUtils::strToVec2(read("from"));
        pass.to = strUtils::strToVec2(read("to"));
        // Update() divides by this time, so it is kept above 0.
        pass.time = std::max(read("time").to_float(), 0.1f);
        const TVec2 range = strUtils::strToFloatRange(read("interval"));
        pass.quiet.minimum = range.x;
        // The maximum is never below the minimum: 8 and 3 give 8 to 8.
        pass.quiet.maximum = std::max(range.x, range.y);
        pass.quiet.Reset();
        mPasses.push_back(std::move(pass));
    }
}

void TEnvRollercoaster::Update(float dt) {
    for (TPass& pass : mPasses) {
        if (pass.way < 0) {
            pass.quiet.Advance(dt);
            if (!pass.quiet.Elapsed()) continue;
            // The next quiet time is set already, but it runs only after the pass, since Advance
            // is not called on the way.
            pass.quiet.Reset();
            pass.way = 0;
            if (TAudioManager* audio = TAudioManager::GetInstance()) audio->PlaySoundW(pass.sound);
        } else {
            pass.way += dt / pass.time;
            if (pass.way >= 1) pass.way = -1;
        }
        pass.sprite->SetVisible(pass.way >= 0);
        // Way times time is the seconds travelled: halfway through 3 seconds that is 1.5, so frame
        // 15, which wraps to 7 in an animation of 8.
        if (pass.way >= 0)
            pass.sprite->SetCurrentFrame(int(pass.way * pass.time * kFramesASecond) %
                                         pass.sprite->GetNumFrames());
        // A quiet pass has a way of -1; the maximum holds it at its start point.
        pass.sprite->SetPosition(pass.from + (pass.to - pass.from) * std::max(pass.way, 0.0f));
    }
}
