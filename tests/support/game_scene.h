#pragma once

#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/flow/utils.h"
#include "game/scene/env_object.h"
#include "game/scene/short_lived.h"
#include "game/scene/sprite_holder.h"

#include "engine/render/display.h"
#include "engine/windows/window.h"
#include "engine/windows/window_manager.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"

// The window of a scene, as a restaurant's: it moves and draws what is in it.
class TTestScene : public OV51::TWindow {
    OV_CLASS(TTestScene, OV51::TWindow)
public:
    void Draw() override {
        OV51::TBegin2d in2d;
        OV51::TRenderer::GetInstance()->FillRect(OV51::TRect{0, 0, 1024, 768},
                                                 OV51::TColor{0.48f, 0.28f, 0.45f, 1});
        TSpriteHolder::GetInstance()->Draw();
    }
};
OV_DYNAMIC_CREATE(TTestScene, OV51::TWindow)

// The program with its bundle, showing a scene that is to be filled.
class TGameScene {
public:
    TGameScene()
        : mGame(BundleFolder()) {
        mGame.RunFrames(3);
        mGame.LoadConfig();
        TUtils::GetInstance()->UpdateTimers(); // the scene begins now
        OV51::TWindowManager::GetInstance()->AddWindowType("TestScene", TTestScene::ClassId());
        mGame.RunLua("DoModalString([[MakeDialog{ name = 'scene', TestScene{} }]])");
    }
    ~TGameScene() { TShortLived::Clear(); }

    void Run(double seconds) {
        for (int i = 0; i < seconds * 50; ++i) {
            mGame.RunFrames();
            TUtils::GetInstance()->UpdateTimers();
            TShortLived::Update();
            TEnvObject::Process(TUtils::GetInstance()->mTimer[1].GetTickTime());
        }
    }

    TGameDriver                 mGame;
    const OV51::TGLContextScope mContext; // tests load pictures, as the game does inside a frame
};

class Scene : public testing::Test, protected TGameScene {
protected:
    using TGameScene::Run;
};
