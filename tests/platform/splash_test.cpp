/*
 * Draws the launch picture that a bundle's info.xml names and reads the screen back, once with the
 * picture in place and once after its removal.
 */
#include "engine/platform/splash_view_controller.h"

#include "engine/platform/bundle.h"
#include "tests/support/gl_test.h"
#include "tests/support/temp_folder.h"

using namespace OV51;

class Splash : public TDrawingTest {};

TEST_F(Splash, FillsTheWindowWithTheBundlesPicture) {
    const TColor32 red(255, 0, 0, 255), blue(0, 0, 255, 255), black(0, 0, 0, 255);
    // Wider than the window: of its two halves both outer quarters are cut off.
    TImage picture{80, 30, std::vector<TColor32>(80 * 30, red)};
    // Scaled by 8 to the window's 240 rows, the picture is 640 wide and loses 20 of its columns at
    // either side, the 10 blue ones among them.
    for (int i = 0; i < 80 * 30; ++i)
        if (i % 80 < 10 || i % 80 >= 70) picture.pixels[size_t(i)] = blue;
    const TTempFolder folder;
    picture.SavePng(folder.Path("start.png").get_utf8());
    folder.Write("assets/info.xml", "<info><UILaunchImageFile>start.png</UILaunchImageFile></info>");
    TBundle::SetFolder(folder.Path());

    SplashViewController().Draw();
    const TImage screen = ReadScreen();
    for (const int x : {1, 160, 318})
        for (const int y : {1, 238}) EXPECT_EQ(screen.At(x, y), red) << x << ", " << y;

    std::filesystem::remove("start.png");
    testing::internal::CaptureStderr();
    SplashViewController().Draw();
    EXPECT_EQ(testing::internal::GetCapturedStderr(),
              "### ERROR ### Default.png (or Default@2x.png) is missing and is expected.\n");
    // Black, not the red of the first draw: without a picture the old frame must still be cleared.
    EXPECT_EQ(ReadScreen().At(160, 120), black);
}
