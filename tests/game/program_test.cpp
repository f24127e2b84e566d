/*
 * Starts the whole program, mostly on a tiny bundle in a temporary folder, and checks it from
 * outside: pixels of a captured picture, answers from Lua, messages and exit codes. The fixture
 * writes its scripts in its constructor, so they are in place before a test body builds a driver
 * on that folder. Input goes in through the driver as taps and typed text, and results come back
 * through globals such as taps or through the singletons of the engine. The last test uses the
 * real bundle and runs the program twice on one data folder.
 */
#include "tests/support/folders.h"
#include "tests/support/game_driver.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/platform/handheld_platform.h"
#include "engine/render/display.h"
#include "engine/storage/encrypt.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/data/resource_manager.h"
#include "game/progress/user_data.h"
#include "tests/support/temp_folder.h"

#include <SDL.h>
#include <gtest/gtest.h>

using namespace OV51;

namespace {

constexpr char kMainLoop[] = "return function() DoModal('scripts/screen.lua') end";
// The tests count on these places: the label fills y from 40 to 119, the button x from 400 to 599
// and y from 300 to 399, the edit x from 100 to 499 and y from 500 to 559. The counter must stay a
// global for AskLua to read it.
constexpr char kScreen[] = R"(
  taps = 0
  MakeDialog{ name = 'screen',
    Text{ label = '#Orvandel', font = { '', 60, Color(1, 0.5, 0) }, x = 0, y = 40, w = kMax, h = 80,
          flags = kHAlignCenter },
    Button{ name = 'tap', label = '#Tap', font = { '', 40, Color(1, 1, 1) }, x = 400, y = 300, w = 200, h = 100,
            command = function() taps = taps + 1 end },
    TextEdit{ name = 'edit', label = '', font = { '', 40, Color(1, 1, 1) }, x = 100, y = 500, w = 400, h = 60,
              length = 20 },
  }
)";

// The program with a small bundle of its own.
class Program : public testing::Test {
protected:
    Program() {
        mFolder.Write("assets/scripts/mainloop.lua", kMainLoop);
        mFolder.Write("assets/scripts/screen.lua", kScreen);
    }
    std::string Path(const char* name) const { return mFolder.Path(name).to_string(); }

    TTempFolder mFolder;
};

TEST_F(Program, AReloadTellsWhichLineIsBroken) {
    mFolder.Write("assets/config/room.xml", "<room/>");
    TGameDriver game(Path(""));
    EXPECT_EQ(game.AskLua("ReloadConfig()"), "All is read.");
    // The file changes while the program runs. The door opened in its second line is still open
    // when the third closes the room, so the third is where reading fails.
    mFolder.Write("assets/config/room.xml", "<room>\n<door>\n</room>");
    EXPECT_NE(game.AskLua("ReloadConfig()").find("config/room.xml, line 3"), std::string::npos);
}

TEST(ProgramWithoutPictures, Fails) {
    TTempFolder folder;
    folder.Copy(BundleFolder() + "/assets/scripts", "assets/scripts");
    // Capturing has to begin before the driver is built, since the message may come at any moment
    // from then on.
    testing::internal::CaptureStderr();
    TGameDriver game(folder.Path().to_string());
    game.RunFrames(5);
    EXPECT_FALSE(game.IsRunning());
    EXPECT_EQ(game.Quit(), 1);
    EXPECT_NE(testing::internal::GetCapturedStderr().find("This bundle has no pictures yet"),
              std::string::npos);
}

TEST_F(Program, PlaysAScreen) {
    TGameDriver game(Path(""));
    // SDL names a current window only to a thread whose GL context is current. The context is
    // given back before the game draws its frames.
    TDisplay::MakeGLContextCurrent();
    EXPECT_STREQ(SDL_GetWindowTitle(SDL_GL_GetCurrentWindow()), "Quilla at the Fair");
    TDisplay::ReleaseCurrentGLContext();
    game.RunFrames(5);
    const TImage picture = game.Capture();
    ASSERT_EQ(picture.width, 1024);
    ASSERT_EQ(picture.height, 768);
    int orange = 0;
    // The label's colour has full red and no blue, so the bounds pick out solid letter pixels and
    // leave out blended edges. More than 500 of the 81,920 pixels in the band must match.
    for (int y = 40; y < 120; ++y)
        for (int x = 0; x < 1024; ++x) orange += picture.At(x, y).Red() > 250 && picture.At(x, y).Blue() < 5;
    EXPECT_GT(orange, 500);

    game.Tap(500, 350);
    // The first tap is inside the button and this one outside it, so the count must be 1.
    game.Tap(20, 20);
    EXPECT_EQ(game.AskLua("taps"), "1");
    game.Tap(200, 530);
    // The ë takes two bytes in UTF-8, and one backspace must remove both: Zoë becomes Zo, and then
    // the exclamation mark follows.
    game.Type("Zoë\b!");
    EXPECT_EQ(game.AskLua("GetLabel('edit')"), "Zo!");
    EXPECT_EQ(game.Quit(), 0);
}

TEST_F(Program, TurnsDotsWhileThePlayerWaits) {
    TGameDriver game(Path(""));
    const auto  lights = [&] {
        const TImage picture = game.Capture();
        int          lit = 0;
        // A square of 60 x 60 pixels around (730, 230), where the indicator is put. Nothing of the
        // fixture's screen reaches it, so it is dark without the dots, and the bounds of 200 and
        // 1000 out of 3600 tell dots from a filled patch.
        for (int y = 200; y < 260; ++y)
            for (int x = 700; x < 760; ++x) lit += picture.At(x, y).Red() > 0;
        return lit;
    };
    EXPECT_EQ(lights(), 0);
    THandheldPlatform::GetInstance()->StartActivityIndicator(THandheldPlatform::kLargeWhite, {730, 230});
    EXPECT_GT(lights(), 200);
    EXPECT_LT(lights(), 1000);
    THandheldPlatform::GetInstance()->StopActivityIndicator();
    EXPECT_EQ(lights(), 0);
}

TEST_F(Program, ExitsWithTheCodeAskedFor) {
    TGameDriver game(Path(""));
    TPlatform::GetInstance()->Exit(7);
    // Exit() is called between frames; these frames let the program act on it before it is asked
    // whether it still runs.
    game.RunFrames(3);
    EXPECT_FALSE(game.IsRunning());
    EXPECT_EQ(game.Quit(), 7);
    EXPECT_EQ(TPlatform::GetInstance(), nullptr);
}

} // namespace

TEST(Console, ADeveloperReadsTheConfigurationAgainAndOpensTheGoldMine) {
    const TTempFolder folder; // a code is for one installation
    const std::string data = folder.Path("").to_string();
    std::string       code;
    {
        // The first program must be gone before the second starts, for both use the same
        // singletons. The data folder is shared so that the code made here fits the later run.
        TGameDriver game(BundleFolder(), {{}, data, 20});
        EXPECT_FALSE(TPlatform::IsEnabled(TPlatform::kCheatMode));
        const str key = TPlatform::GetConfig(TPlatform::kEncryptionKey);
        code = TEncrypt(key).EncryptStr(qkGetComputerId()).to_string(); // as the tool console_code prints it
    }
    TGameDriver game(BundleFolder(), {{"--cheat=" + code}, data, 20});
    EXPECT_TRUE(TPlatform::IsEnabled(TPlatform::kCheatMode));
    ASSERT_TRUE(game.RunUntil([] { return TResourceManager::GetInstance()->mConfigLoaded; }));
    // Kept only to compare addresses after the reload; it must not be read then.
    const TiXmlDocument* before = TResourceManager::GetInstance()->GetXml("config/sounds.xml");
    game.Type("`ReloadConfig()\n");
    EXPECT_NE(TResourceManager::GetInstance()->GetXml("config/sounds.xml"), before);

    game.Type("CreateUser('Ben') SetCurrLevelNum(60) SetLoadPart(2) LuaLoader()\n");
    EXPECT_TRUE(game.RunUntilOn("lr_start_board"));
    EXPECT_EQ(TUserData::GetInstance()->GetWorld(), kWorldGoldMine);
}
