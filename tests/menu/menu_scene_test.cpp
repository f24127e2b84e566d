/*
 * Tests the animated menu scene and its pictures, sounds and texts against a tiny bundle written
 * to a temporary folder. The scene file places the items and names their times, a second file
 * holds the curves they follow, and the tests advance them by hand with Update. Drawing happens
 * outside the game's own frames, so the fixture holds a GL context, which has to be given back
 * before the game runs on or is destroyed.
 */
#include "game/audio/audio_manager.h"
#include "game/audio/extended_sound.h"
#include "game/data/resource_manager.h"
#include "game/menu/menu_scene.h"
#include "game/menu/window_holder.h"

#include "engine/render/display.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"
#include "tests/support/temp_folder.h"

using namespace OV51;

namespace {

// A speed of 5 means a fade of 1 / 5 = 0.2 seconds: the text comes between 1 and 1.2 and leaves
// between 3 and 3.2.
constexpr char kScene[] = R"(
[COMMON]
time = 4
text_show_speed = 5
[SOUND_1]
name = bell
time = 0.5
[TEXT_1]
string = hello
start_time = 1
visible_time = 2
[PICTURE_1]
parent = PICTURE_2
position = 10 0
scale = 1 1
alpha = 0.5
deep = 3
[PICTURE_2]
position = 100 100
scale = 2 2
angle = 90
alpha = 1
[PICTURE_3]
scale = 1 1
alpha = 1
curve = config/menu/way.xml
folder = cart
[PICTURE_5]
[BUTTONS]
curve = config/menu/way.xml
)";
// The height runs evenly from -100 to 0 within 2 seconds, so it is -50 after one. An alpha of 128
// counts as exactly one half.
constexpr char kWay[] =
    "<curves><curve name='pos_y' linear='1'><point t='0' v='-100'/><point t='2' v='0'/></curve>"
    "<folder name='cart'><curve name='alpha'><point t='0' v='128'/></curve></folder></curves>";
constexpr char kPath[] = "config/menu/scene.ini";

// A small bundle with a scene and a menu that it carries
class MenuScene : public testing::Test {
protected:
    // The files have to be there before the game starts, so it is created in the body and not as a
    // plain member. The context comes last, after the game has run its frames and loaded its
    // configuration.
    MenuScene() {
        mFolder.Write(
            "assets/scripts/mainloop.lua",
            "return function() DoModalString([[MakeDialog{ Window{ name = 'buttons_holder', x = 30, "
            "y = 200, w = 10, h = 10 } }]]) end");
        mFolder.Write("assets/config/sounds.xml", "<sounds><sound name='bell' file='audio/tone'/></sounds>");
        mFolder.Write("assets/config/menu/scene.ini", kScene);
        mFolder.Write("assets/config/menu/way.xml", kWay);
        mFolder.Copy(TestsFolder() + "/sound/tone.ogg", "assets/audio/tone.ogg");
        mGame = std::make_unique<TGameDriver>(mFolder.Path().to_string());
        mGame->RunFrames(3);
        mGame->LoadConfig();
        mContext = std::make_unique<TGLContextScope>();
    }
    ~MenuScene() override { mContext.reset(); }
    static TWindow* GetMenu() { return TWindowManager::GetInstance()->GetTopModalWindow(); }

    TTempFolder                      mFolder;
    std::unique_ptr<TGameDriver>     mGame;
    std::unique_ptr<TGLContextScope> mContext;
};

// The child's 10, 0 is doubled to 20, 0, turned by 90 degrees to 0, 20 and moved by 100, 100,
// which makes 100, 120. One update at the root reaches the grandchild too.
TEST_F(MenuScene, APictureMovesInTheFrameOfTheOneItHangsUnder) {
    TCPicture parent(kPath, "PICTURE_2"), child(kPath, "PICTURE_1"), curved(kPath, "PICTURE_3");
    parent.AddChild(&child);
    child.AddChild(&curved);
    parent.UpdateTransform();
    EXPECT_NEAR(child.GetSpec().matrix.m[2].x, 100, 1e-3);
    EXPECT_NEAR(child.GetSpec().matrix.m[2].y, 120, 1e-3);
    EXPECT_FLOAT_EQ(curved.GetSpec().alpha, 0.25f); // its own half of its parent's
}

TEST_F(MenuScene, TakesWindowsAlongAndPutsThemBack) {
    TWindow*   window = GetMenu()->GetChildWindow("buttons_holder");
    const auto getTop = [&] { return window->GetWindowRect().top; };
    {
        // The block ends the scene's life before the last check, as its destruction is what
        // returns the window to 200. Until then the curve is added to that place: 200 - 100 = 100,
        // then 200 - 50 = 150. No curve moves it sideways, so left stays 30.
        TMenuScene scene(kPath, GetMenu());
        scene.Draw();
        EXPECT_EQ(getTop(), 100);
        scene.Update(1);
        scene.Draw();
        EXPECT_EQ(getTop(), 150);
        EXPECT_EQ(window->GetWindowRect().left, 30);
    }
    EXPECT_EQ(getTop(), 200);
}

TEST_F(MenuScene, EachSoundIsHeardOnceARun) {
    TMenuScene scene(kPath, GetMenu());
    const auto tone = TExtendedSound::Get("audio/tone");
    const auto play = [&] {
        int heard = 0;
        // 39 steps reach 3.9 seconds, still short of the scene's 4; the extra 0.15 passes the end
        // and makes Update return true. A rising count of playing tones marks a start, which may
        // fall one step beside 0.5.
        for (float time = 0.1f; time < 3.95f; time += 0.1f) {
            const int before = tone->GetPlayingCount();
            EXPECT_FALSE(scene.Update(0.1f));
            if (tone->GetPlayingCount() <= before) continue;
            EXPECT_NEAR(time, 0.5f, 0.11f);
            ++heard;
        }
        EXPECT_TRUE(scene.Update(0.15f));
        return heard;
    };
    EXPECT_EQ(play(), 1);
    scene.Stop();
    // The game needs the context for its own frames. The tone must have died away before the
    // second run, or its ending could hide a new start from the count.
    mContext.reset();
    EXPECT_TRUE(mGame->RunUntil([&] { return tone->GetPlayingCount() == 0; }, 0.3));
    EXPECT_EQ(play(), 1);
}

TEST_F(MenuScene, TextsFadeInAndOut) {
    TCText     text(kPath, "TEXT_1");
    float      now = 0;
    // Goes on from where the last call stopped, so the times must rise until now is set back
    // together with Stop. The 0.005 keeps rounding errors from adding a step.
    const auto getAlphaAt = [&](float time) {
        for (; now < time - 0.005f; now += 0.01f) text.Update(0.01f);
        return text.GetAlpha();
    };
    EXPECT_EQ(getAlphaAt(0.98f), 0);
    EXPECT_NEAR(getAlphaAt(1.1f), 0.5f, 0.1f);
    EXPECT_EQ(getAlphaAt(1.23f), 1);
    EXPECT_EQ(getAlphaAt(2.98f), 1);
    EXPECT_EQ(getAlphaAt(3.25f), 0);
    text.Stop();
    now = 0;
    EXPECT_EQ(getAlphaAt(1.23f), 1);
}

} // namespace
