/*
 * Checks how a display takes modes, fits its picture into a window and nests its GL contexts,
 * without opening a real window. TPaperDisplay answers the platform calls from plain fields and
 * counts what it is asked to do. The tests set those fields through the fixture, call the public
 * methods and compare the counters, areas and context state.
 */
#include "engine/render/display.h"

#include "engine/core/config.h"
#include "tests/support/gl_test.h"

using namespace OV51;

namespace {

// A window of any size, with contexts that are only noted.
class TPaperDisplay : public TDisplay {
public:
    void  SetWindowTitle(const str&) override {}
    void  SetWindowIcon(const TPicture&) override {}
    void  SetCursor(TTexture&, const TPoint&) override {}
    void* GetGLFunction(const char*) const override { return nullptr; }

    TPoint   mWindow{1024, 768};
    EContext mContext = kNoContext;
    int      mApplied = 0, mPresented = 0;

protected:
    void     ApplyMode() override { ++mApplied; }
    // An upright screen, so that turning it to landscape shows in the result.
    TPoint   GetScreenSize() const override { return {768, 1024}; }
    TPoint   GetDrawableSize() const override { return mWindow; }
    EContext GetCurrentContext() const override { return mContext; }
    void     SetCurrentContext(bool own) override { mContext = own ? kOwnContext : kNoContext; }
    void     Present() override { ++mPresented; }

    // Friendship does not extend to the classes that TEST_F derives from the fixture, so the
    // context values are used in the fixture's own helpers.
    friend class Display;
};

class Display : public testing::Test {
protected:
    bool IsCurrent() const { return mDisplay.mContext == TPaperDisplay::kOwnContext; }
    void Foreign() { mDisplay.mContext = TPaperDisplay::kForeignContext; }
    bool IsForeign() const { return mDisplay.mContext == TPaperDisplay::kForeignContext; }

    TPaperDisplay mDisplay;
};

} // namespace

TEST_F(Display, TakesModes) {
    EXPECT_FALSE(mDisplay.SetHandheldDisplayMode({}));
    EXPECT_TRUE(mDisplay.SetDisplayMode({1024, 768}));
    // The same mode again succeeds but is not applied a second time.
    EXPECT_TRUE(mDisplay.SetDisplayMode({1024, 768}));
    EXPECT_EQ(mDisplay.mApplied, 1);
    EXPECT_EQ(mDisplay.GetDisplayMode().deviceWidth, 1024);
    EXPECT_EQ(mDisplay.GetDeviceResolutionType(), 0);

    // The screen's size wins over the 800 by 600 asked for, and landscape turns 768 by 1024
    // around.
    EXPECT_TRUE(mDisplay.SetHandheldDisplayMode(
        {{800, 600}, THandheldDisplayMode::kScreenSize, THandheldDisplayMode::kLandscape}));
    EXPECT_EQ(mDisplay.GetDisplayMode().deviceWidth, 1024);
    EXPECT_EQ(mDisplay.GetDisplayMode().deviceHeight, 768);
    EXPECT_TRUE(mDisplay.SetHandheldDisplayMode({{800, 600}, THandheldDisplayMode::kDoubled}));
    EXPECT_EQ(mDisplay.GetDeviceScale(), 2);
    EXPECT_EQ(mDisplay.GetDeviceResolutionType(), 3);
}

TEST_F(Display, FitsThePictureIntoTheWindow) {
    mDisplay.SetDisplayMode({1024, 768});
    mDisplay.mWindow = {1920, 1080};
    mDisplay.Redraw();
    EXPECT_EQ(mDisplay.mPresented, 1);
    // The smaller ratio decides: 1080 / 768 = 1.40625 makes the picture 1440 wide, which leaves
    // (1920 - 1440) / 2 = 240 on either side.
    EXPECT_EQ(mDisplay.GetPictureArea(), (TRect{240, 0, 1680, 1080}));
    EXPECT_EQ(mDisplay.WindowToGame(0.5f, 0.5f), (TPoint{512, 384}));
    // Window positions are fractions of the whole window: 0.125 * 1920 = 240, the picture's left
    // edge.
    EXPECT_EQ(mDisplay.WindowToGame(0.125f, 0), (TPoint{0, 0}));
    EXPECT_LT(mDisplay.WindowToGame(0.1f, 0).x, 0); // in the border
    mDisplay.mWindow = {512, 768};
    mDisplay.Redraw();
    // Now the width decides: at half size the picture is 384 high, with 192 above and below.
    EXPECT_EQ(mDisplay.GetPictureArea(), (TRect{0, 192, 512, 576}));
    EXPECT_EQ(mDisplay.WindowToGame(0.5f, 0.25f), (TPoint{512, 0}));
}

TEST_F(Display, ContextsNest) {
    TDisplay::MakeGLContextCurrent();
    TDisplay::MakeGLContextCurrent();
    // Two calls made it current, so the first release must not let go.
    TDisplay::ReleaseCurrentGLContext();
    EXPECT_TRUE(IsCurrent());
    TDisplay::ReleaseCurrentGLContext();
    EXPECT_FALSE(IsCurrent());
    Foreign();
    TDisplay::MakeGLContextCurrent();
    TDisplay::ReleaseCurrentGLContext();
    // The fake can only switch to its own context or to none, so this holds only if the display
    // leaves a foreign context untouched.
    EXPECT_TRUE(IsForeign());
}
