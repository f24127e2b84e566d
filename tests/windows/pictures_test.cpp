// How the test bundle's screens look.

#include "engine/core/clock.h"
#include "engine/render/2d_animation_instance.h"
#include "engine/render/animated_texture.h"
#include "engine/render/sprite.h"
#include "engine/render/texture.h"
#include "tests/support/folders.h"
#include "tests/windows/screen_test.h"

using namespace OV51;

namespace {

class ScreenPictures : public TScreenTest {
protected:
    // The folder is scanned before the script runs, since the script is looked up by its name
    // within the bundle.
    ScreenPictures()
        : TScreenTest(1024, 768) {
        RegisterTextureAssets();
        RegisterAnimationAssets();
        TFile::ScanFolderForResources(TestsFolder() + "/bundle/assets", ".");
        mScript->RunScript("scripts/menuloop.lua");
    }
    // Draws first, because the screen is read as it was last drawn; a test need not draw before
    // calling this.
    void Expect(const std::string& name) {
        mManager.DrawStack();
        ExpectPicture(ReadScreen(), name);
    }
};

// The button is held down while the second picture is taken, so press and release are sent apart
// instead of with Tap. The release needs a frame to take effect before the next tap.
TEST_F(ScreenPictures, MenuAtRestPressedAndBehindADialog) {
    Expect("menu");
    Send(TEvent::kMouseDown, 512, 270);
    Expect("menu_pressed");
    Send(TEvent::kMouseUp, 512, 270);
    Frame();
    Tap("player");
    Expect("menu_options");
}

TEST_F(ScreenPictures, EveryPictureFormat) {
    Run("DoModal('scripts/pictures.lua')");
    Frame(2);
    Expect("picture_screen");
}

// The sanitizers see what the numbers of a script would do.
TEST_F(ScreenPictures, NumbersBeyondReasonDoNoHarm) {
    // The first two are finite in Lua but too large for a float, and 0/0 is not a number.
    // Converting such values to whole numbers is undefined in C++.
    for (const char* number : {"1e300", "-1e300", "0/0"}) {
        Run(str::getFormatted("n = %s"
                              " Sprite{ name = 'sign', image = 'ui/white', x = n, scale = n }()"
                              " DoModalString([[MakeDialog{ name = 'odd',"
                              " Slider{ image = 'ui/white', back = 'ui/white', scale = n },"
                              " Bitmap{ image = 'ui/white', scale = n },"
                              " Button{ name = 'b', label = '#a', w = 50, h = 50, lip = n, sink = n,"
                              " font = { '__DEFAULT', n } } }]])",
                              str(number)));
        Frame(2);
        // Makes sure that the dialog did open; otherwise tapping, drawing and hit testing would
        // prove nothing about its controls.
        ASSERT_TRUE(Find("b")) << number;
        Tap(20, 20);
        mManager.DrawStack();
        mScript->GetRootSprite()->HitTest({1, 1}, {});
        // Sprite and dialog go away before the next number, so that each round starts from the
        // bare screen.
        Run("RemoveSprite('sign') CloseWindow()");
        Frame(2);
    }
}

// Reads the same pixel with and without the sprite, so a screen that happened to be red there
// could not pass.
TEST_F(ScreenPictures, SpritesOfScriptsLieOverTheScreen) {
    Run("Sprite{ name = 'sign', image = 'ui/white', tint = Color(1, 0, 0), x = 100, y = 100 }()");
    mManager.DrawStack();
    EXPECT_EQ(ReadScreen().At(100, 100), TColor32(TColor{1, 0, 0, 1}));
    Run("RemoveSprite('sign')");
    mManager.DrawStack();
    EXPECT_NE(ReadScreen().At(100, 100), TColor32(TColor{1, 0, 0, 1}));
}

// Frames count from 1 in the XML but from 0 in GetCurrentFrame. 'walk' shows 0 and goes over to
// 'rest', which shows 1 and calls 'blink'; that shows 2 and returns to 'rest', where 1 is seen
// again and the animation ends.
TEST_F(ScreenPictures, KeyFramesCallOtherTimelinesAndReturn) {
    const std::string xml =
        "<a><img name='visitor.png'/><framelist><frame w='64' h='96'/><frame w='64' h='96'/>"
        "<frame w='64' h='96'/></framelist>"
        "<timeline name='walk'><keyframe frame='1' time='50'/><keyframe lua=\"GotoTimeline('rest')\"/>"
        "</timeline>"
        "<timeline name='rest'><keyframe frame='2' time='50'/><keyframe lua=\"Gosub('blink')\"/></timeline>"
        "<timeline name='blink'><keyframe frame='3' time='50'/><keyframe lua='Returnsub()'/></timeline></a>";
    TFile::AddMemoryFile("people/steps.xml", xml.data(), unsigned(xml.size()));
    const auto clock = TClock::Create();
    clock->Start();
    const auto       texture = TAnimatedTexture::Get("people/steps", true);
    const auto       playing = T2dAnimationInstance::Create(texture->Get2dAnimation("walk"), clock);
    std::vector<int> shown;
    for (int i = 0; i < 50; ++i) {
        playing->Update();
        // Notes only changes, so the result does not depend on how many updates a key frame lasts.
        // The 50 rounds must be enough for the whole run to finish.
        if (shown.empty() || shown.back() != playing->GetCurrentFrame())
            shown.push_back(playing->GetCurrentFrame());
        Frame();
    }
    EXPECT_EQ(shown, (std::vector<int>{0, 1, 2, 1}));
    EXPECT_FALSE(playing->IsPlaying());
    // The name is given up while xml still exists, as the file was added from its memory.
    TFile::AddMemoryFile("people/steps.xml", nullptr, 0);
}

TEST_F(ScreenPictures, SwappedScreen) {
    Tap("second");
    Frame(2);
    Expect("second");
}

} // namespace
