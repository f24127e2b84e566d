/*
 * Drives the renderer from batches and effects to targets, viewports and clipping, and judges it
 * by pixels read back, by recorded OpenGL calls and by messages on the error stream. Most tests
 * hand a lambda to Draw, which runs it between the begin and end calls of a frame and returns the
 * screen as an image. Tests about the begin and end calls themselves make them directly. Small
 * textures in plain colours are filled by the renderer too, so a broken FillRect makes many of
 * these tests fail at once.
 */
#include "engine/render/renderer.h"

#include "engine/render/display.h"
#include "engine/render/draw_spec.h"
#include "engine/render/effect.h"
#include "engine/render/gles/renderer_impl.h"
#include "engine/render/texture.h"
#include "engine/render/vbo.h"
#include "tests/support/gl_test.h"

using namespace OV51;

namespace {

constexpr TColor kRed{1, 0, 0, 1}, kGreen{0, 1, 0, 1}, kBlue{0, 0, 1, 1}, kWhite{1, 1, 1, 1};
// What Draw leaves wherever nothing is drawn.
const TColor32   kBlack32(0, 0, 0, 255);

using TTexturePtr = std::shared_ptr<TTexture>;

// The fill goes straight into the texture and needs no frame around it. It also writes alpha, so a
// colour of zeros gives a clear texture.
TTexturePtr Plain(int width, int height, const TColor& color,
                  TTexture::ETextureTypes type = TTexture::kPlain) {
    auto texture = TTexture::Create(unsigned(width), unsigned(height), true, type, "");
    TRenderer::GetInstance()->FillRect(TRect{0, 0, width, height}, color, texture);
    return texture;
}

// Red, green, blue and white in reading order.
TTexturePtr FourCorners(int size, TTexture::ETextureTypes type = TTexture::kPlain) {
    // The texture starts white, so only three quarters need a fill.
    auto       texture = Plain(size, size, kWhite, type);
    const int  half = size / 2;
    TRenderer* renderer = TRenderer::GetInstance();
    renderer->FillRect(TRect{0, 0, half, half}, kRed, texture);
    renderer->FillRect(TRect{half, 0, size, half}, kGreen, texture);
    renderer->FillRect(TRect{0, half, half, size}, kBlue, texture);
    return texture;
}

void ExpectFourCorners(const TImage& image, int left, int top, int size) {
    // These are the middles of the quarters, 10 and 30 for a size of 40, well away from borders
    // where a rounding difference could show.
    const int near = size / 4, far = size - size / 4;
    EXPECT_EQ(image.At(left + near, top + near), TColor32(kRed));
    EXPECT_EQ(image.At(left + far, top + near), TColor32(kGreen));
    EXPECT_EQ(image.At(left + near, top + far), TColor32(kBlue));
    EXPECT_EQ(image.At(left + far, top + far), TColor32(kWhite));
}

TTransformedLitVert At(float x, float y) {
    return {{x, y, 0.1f}, TColor32(255, 255, 255, 255), {}};
}

} // namespace

class Renderer : public TDrawingTest {};

TEST_F(Renderer, PicturesOfOneSheetAreOneCall) {
    const auto sheet = Plain(100, 60, kRed), other = Plain(16, 16, kGreen);
    // Sprites that overlap, one pixel apart. They are collected, so their number should not matter
    // for the number of calls.
    const auto row = [&](int count) {
        for (int i = 0; i < count; ++i) sheet->DrawSprite(float(i), 50);
    };
    {
        // Each part has its own recorder, started after the textures were filled, so those fills
        // are not counted.
        TGlRecorder recorder;
        Draw([&] { row(150); });
        ASSERT_EQ(recorder.mDraws.size(), 1u);
        // 100 / 128 is 0.78125 and 60 / 64 is 0.9375: the coordinates end at the picture and not
        // at the padding.
        EXPECT_EQ(recorder.mDraws[0].maxU, 0.78125f); // stored in 128 x 64
        EXPECT_EQ(recorder.mDraws[0].maxV, 0.9375f);
    }
    {
        TGlRecorder recorder;
        Draw([&] {
            row(75);
            other->DrawSprite(10, 10);
            row(75);
        });
        // The picture in the middle must stay between the others, so the two rows cannot be joined
        // into one call.
        EXPECT_EQ(recorder.mDraws.size(), 3u);
    }
    {
        // Each picture sets its own blend mode and puts the old one back.
        TDrawSpec spec({20, 20});
        spec.blendMode = TEffect::kBlendAdditiveAlpha;
        TGlRecorder recorder;
        Draw([&] {
            for (int i = 0; i < 20; ++i) sheet->DrawSprite(spec);
        });
        // Between two sprites the mode goes back and forth, but each sprite is drawn in the same
        // one. Only a difference at the time of drawing may end a batch.
        EXPECT_EQ(recorder.mDraws.size(), 1u);
    }
}

TEST_F(Renderer, EachPassKeepsItsState) {
    const auto grey = Plain(8, 8, {0.4f, 0.4f, 0.4f, 1});
    const auto next = T2dEffect::Create();
    // A pass has its own texture as well as its own blend mode, so both are set here.
    next->SetTexture(grey);
    next->SetBlendMode(TEffect::kBlendAdditive);
    const auto effect = mRenderer->GetDefault2dEffect();
    effect->SetNextPass(next);
    const TImage screen = Draw([&] {
        for (int x = 10; x < 60; x += 10) grey->DrawSprite(float(x), 10);
    });
    // The colour 0.4 is 102 in a byte. The first pass puts down 102 and the second adds 102 to it,
    // which makes 204. The sprites are 8 wide and 10 apart, so none adds to its neighbour.
    for (int x = 10; x < 60; x += 10) EXPECT_EQ(screen.At(x, 10).Red(), 204) << x;
}

TEST_F(Renderer, DrawsInTheSameStateNeedNoStateCalls) {
    const auto     texture = Plain(16, 16, kRed);
    // Four vertices at the same point cover no pixel, which is enough when only the calls are
    // counted.
    const TLitVert fan[4] = {};
    const auto     draw = [&] { mRenderer->DrawVertices(TRenderer::kTriangleFan, {fan, 4}); };
    Draw([&] {
        mRenderer->GetDefault2dEffect()->SetTexture(texture);
        draw();
        // The recorder starts after the first draw, so the calls that bring up the state are not
        // held against the second one.
        TGlRecorder recorder;
        draw();
        EXPECT_EQ(recorder.mDraws.size(), 1u);
        EXPECT_EQ(recorder.CountStateCalls(), 0);
    });
}

TEST_F(Renderer, BatchesOfAnySizeAreDrawn) {
    // One pixel high triangles side by side; more than fit into a batch, as a list, as a strip and with indices.
    std::vector<TTransformedLitVert> verts;
    std::vector<uint16_t>            indices;
    // 1500 squares, 300 to a row, which fill the five rows from 0 to 4. Each takes two triangles,
    // so there are 9000 vertices, and the largest index still fits 16 bits.
    for (int i = 0; i < 1500; ++i) {
        const float x = float(i % 300), y = float(i / 300);
        for (const auto& v :
             {At(x, y), At(x + 1, y), At(x, y + 1), At(x + 1, y), At(x + 1, y + 1), At(x, y + 1)})
            verts.push_back(v);
    }
    for (size_t i = 0; i < verts.size(); ++i) indices.push_back(uint16_t(i));
    const TVertexSet all(verts.data(), unsigned(verts.size()));

    const TImage list = Draw([&] { mRenderer->DrawVertices(TRenderer::kTriangles, all); });
    EXPECT_EQ(list.At(0, 0), TColor32(kWhite));
    // The last square is number 1499, at (299, 4). A lost last batch would leave it black, and
    // column 300 must stay empty.
    EXPECT_EQ(list.At(299, 4), TColor32(kWhite));
    EXPECT_EQ(list.At(300, 4), kBlack32);
    const TImage indexed = Draw([&] {
        mRenderer->DrawIndexedVertices(TRenderer::kTriangles, all, indices.data(), unsigned(indices.size()));
    });
    EXPECT_TRUE(indexed.pixels == list.pixels);

    // Indices of a second set in a batch point to their own vertices.
    const TImage two = Draw([&] {
        // Both calls use indices 0 to 5. If they share a batch, those of the second have to become
        // 6 to 11, or square 0 would be drawn twice and square 299 not at all.
        for (unsigned quad : {0u, 299u})
            mRenderer->DrawIndexedVertices(TRenderer::kTriangles, {&verts[quad * 6], 6}, indices.data(), 6);
    });
    EXPECT_EQ(two.At(0, 0), TColor32(kWhite));
    EXPECT_EQ(two.At(299, 0), TColor32(kWhite));
}

TEST_F(Renderer, EveryKindOfVertexDraws) {
    const TVec2                  corners[] = {{10, 10}, {20, 10}, {20, 20}, {10, 20}};
    const TRect                  window{100, 100, 200, 200};
    TVbo                         vbo(TVbo::kStatic, 4 * sizeof(TVboVertex));
    TVboVertex                   stored[4];
    TLitVert                     lit[4];
    TPreScaledTransformedLitVert absolute[4];
    // The same square from (10, 10) to (20, 20) in three vertex types. The lit one is moved 20 to
    // the right, so it does not cover the first.
    for (int i = 0; i < 4; ++i) {
        const TVec3 at(corners[i], 0.1f);
        stored[i] = {at, {}};
        lit[i] = {at + TVec3(20, 0, 0), TColor32(kGreen), {}};
        absolute[i] = {at, 1, TColor32(kBlue), {}};
    }
    // The buffer holds exactly these four vertices, so they fit only at its start.
    EXPECT_FALSE(vbo.AssignRange(4, stored, sizeof stored)); // would run past its end
    mRenderer->PushViewport(window);
    const TImage screen = Draw([&] {
        // The stored vertices have no colour of their own, so it is given with the set.
        mRenderer->DrawVertices(TRenderer::kTriangleFan,
                                TVertexSet(&vbo, 0, stored, sizeof stored, TColor32(kRed)));
        mRenderer->DrawVertices(TRenderer::kTriangleFan, {lit, 4});
        mRenderer->DrawVertices(TRenderer::kTriangleFan, {absolute, 4});
    });
    mRenderer->PopViewport();
    // The viewport starts at (100, 100), so the middle of the first square moves from (15, 15) to
    // (115, 115), and the lit one is 20 further right. Vertices of the third type are pixels of
    // the screen and stay where they are.
    EXPECT_EQ(screen.At(115, 115), TColor32(kRed));
    EXPECT_EQ(screen.At(135, 115), TColor32(kGreen));
    EXPECT_EQ(screen.At(15, 15), TColor32(kBlue)); // whatever the viewport
    EXPECT_EQ(screen.At(115, 121), kBlack32);
}

TEST_F(Renderer, PixelProjectionsOfTheViewportAndOfTheWholeTarget) {
    const TTransformedLitVert fan[4] = {At(10, 10), At(20, 10), At(20, 20), At(10, 20)};
    mRenderer->PushViewport({100, 100, 200, 200});
    const TImage screen = Draw([&] {
        mRenderer->SetProjectionMatrix(TMat4::IDENTITY); // puts the quad far outside
        for (const bool ofViewport : {true, false}) {
            mRenderer->GetBackEnd()->PushOrthographicProjection(ofViewport);
            mRenderer->DrawVertices(TRenderer::kTriangleFan, {fan, 4});
            // The flush must come before the pop, or vertices still collected would be drawn with
            // the projection that returns.
            mRenderer->Flush();
            mRenderer->GetBackEnd()->PopOrthographicProjection();
        }
        // After both pops the identity is back, so this one must add no pixel. The count at the
        // end would show it.
        mRenderer->DrawVertices(TRenderer::kTriangleFan, {fan, 4});
    });
    mRenderer->PopViewport();
    EXPECT_EQ(screen.At(115, 115), TColor32(kWhite));
    EXPECT_EQ(screen.At(104, 106), TColor32(kWhite)); // 320 x 240 pixels on 100 x 100
    // One to one, the square covers 10 x 10 pixels. Squeezed from 320 x 240 to 100 x 100, it
    // reaches from 103.1 to 106.3 across and from 104.2 to 108.3 down, which takes in the middles
    // of 3 columns and 4 rows.
    EXPECT_EQ(std::count(screen.pixels.begin(), screen.pixels.end(), TColor32(kWhite)), 100 + 3 * 4);
}

TEST_F(Renderer, TargetsKeepTheFirstRowAtTheTop) {
    // Drawn into a texture and that onto the screen, with a size that the surface must round up.
    const auto corners = FourCorners(40);
    // The target is clear at first, so pixels that the clipping spares can be told by their alpha
    // of 0.
    const auto target = Plain(100, 60, {0, 0, 0, 0}, TTexture::kRenderTarget);
    ASSERT_TRUE(mRenderer->BeginRenderTarget(target));
    EXPECT_FALSE(mRenderer->RenderTargetIsScreen());
    // Targets do not nest: a second one is refused while the first is active.
    EXPECT_FALSE(mRenderer->BeginRenderTarget(corners));
    mRenderer->Begin2d();
    corners->DrawSprite(20, 20);
    // The green fill is cut to columns 60 to 99 and rows 0 to 9. A strip at the top shows at once
    // if rows come out upside down.
    mRenderer->PushClippingRectangle(TRect{60, 0, 100, 10});
    mRenderer->FillRect(TRect{50, 0, 100, 60}, kGreen);
    mRenderer->PopClippingRectangle();
    mRenderer->End2d();
    mRenderer->EndRenderTarget();

    const TImage stored = TImage::FromTexture(target);
    ExpectFourCorners(stored, 0, 0, 40);
    EXPECT_EQ(stored.At(61, 9), TColor32(kGreen));
    EXPECT_EQ(stored.At(59, 9).Alpha(), 0);
    EXPECT_EQ(stored.At(61, 10).Alpha(), 0);

    // The middle at (150, 130) puts the upper left corner of the 100 x 60 target at (100, 100), so
    // pixel (61, 9) of the target appears at (161, 109).
    const TImage screen = Draw([&] { target->DrawSprite(150, 130); });
    ExpectFourCorners(screen, 100, 100, 40);
    EXPECT_EQ(screen.At(161, 109), TColor32(kGreen));
    EXPECT_EQ(screen.At(161, 110), kBlack32);
}

TEST_F(Renderer, ATextureThatCannotBeATargetChangesNothing) {
    const auto slow = TTexture::Create(16, 16, true, TTexture::kSlow, "");
    // Remembered to show that a refused target leaves the viewport alone.
    const auto before = mRenderer->GetViewport();
    testing::internal::CaptureStderr();
    EXPECT_FALSE(mRenderer->BeginRenderTarget(slow));
    EXPECT_NE(testing::internal::GetCapturedStderr().find("Only HW textures can be render targets"),
              std::string::npos);
    EXPECT_FALSE(mRenderer->BeginRenderTarget(nullptr));
    EXPECT_EQ(mRenderer->GetViewport(), before);
    EXPECT_FALSE(mRenderer->InDraw());
    // A normal frame still works after both refusals.
    const TImage screen = Draw([&] { mRenderer->FillRect(TRect{0, 0, 10, 10}, kRed); });
    EXPECT_EQ(screen.At(5, 5), TColor32(kRed));
}

TEST_F(Renderer, ANewTextureAtADeadOnesAddressShows) {
    for (const TColor& color : {kRed, kGreen, kBlue, kWhite}) {
        // The texture dies at the end of each round, and the next may get the same address. A
        // renderer that knew textures by address alone would take it for the one already bound and
        // show the old colour.
        const auto   texture = Plain(32, 32, color);
        const TImage screen = Draw([&] { texture->DrawSprite(16, 16); });
        EXPECT_EQ(screen.At(16, 16), TColor32(color));
        // The effect still refers to the texture last drawn. Letting go of it here allows the
        // texture to die with this round.
        mRenderer->GetDefault2dEffect()->SetTexture(nullptr);
    }
}

TEST_F(Renderer, FillsReplaceWhatTheyCover) {
    const TImage screen = Draw([&] {
        mRenderer->FillRect(TRect{10, 20, 30, 40}, kRed);
        // Only columns 0 to 4 of this one are on the screen.
        mRenderer->FillRect(TRect{-50, 100, 5, 110}, kGreen);
        // This starts at column 320, the first one beyond the screen, and must do no harm.
        mRenderer->FillRect(TRect{320, 0, 400, 240}, kBlue);
        // Half transparent blue over the right half of the red. The check for red 0 and blue 255
        // shows that a fill overwrites and does not blend.
        mRenderer->FillRect(TRect{20, 20, 30, 40}, {0, 0, 1, 0.5f});
    });
    // Left and top are inside, right and bottom outside.
    EXPECT_EQ(screen.At(10, 20), TColor32(kRed));
    EXPECT_EQ(screen.At(9, 20), kBlack32);
    EXPECT_EQ(screen.At(10, 19), kBlack32);
    EXPECT_EQ(screen.At(10, 39), TColor32(kRed));
    EXPECT_EQ(screen.At(10, 40), kBlack32);
    EXPECT_EQ(screen.At(0, 105), TColor32(kGreen));
    EXPECT_EQ(screen.At(5, 105), kBlack32);
    EXPECT_EQ(screen.At(25, 30).Blue(), 255);
    EXPECT_EQ(screen.At(25, 30).Red(), 0);
    EXPECT_EQ(screen.At(30, 30), kBlack32);
}

TEST_F(Renderer, MisuseGivesALineAndDoesNothing) {
    const TTransformedLitVert fan[4] = {At(0, 0), At(9, 0), At(9, 9), At(0, 9)};
    // Returns what a call writes to the error stream. The capture is ended each time, so messages
    // of one call never reach the next.
    const auto                said = [](const std::function<void()>& what) {
        testing::internal::CaptureStderr();
        what();
        return testing::internal::GetCapturedStderr();
    };
    EXPECT_EQ(said([&] { EXPECT_FALSE(mRenderer->Begin2d()); }),
              "ERROR: Calling Begin2d outside of a BeginDraw or BeginRenderTarget block!\n");
    EXPECT_EQ(said([&] { mRenderer->End2d(); }), "End2d called when not in Begin2d state\n");
    // For these two only the fact that something is said is checked, not the words.
    EXPECT_NE(said([&] { mRenderer->EndDraw(true); }), "");
    EXPECT_NE(said([&] { mRenderer->EndRenderTarget(); }), "");
    EXPECT_EQ(said([&] {
                  mRenderer->DrawVertices(TRenderer::kTriangleFan, {fan, 4});
              }),
              "DrawIndexedVertices called when not in Begin2d or Begin3d state\n");

    // The frame is begun by hand, because the test has to act between its steps.
    ASSERT_TRUE(mRenderer->BeginDraw());
    ASSERT_TRUE(mRenderer->Begin2d());
    EXPECT_EQ(said([&] { EXPECT_FALSE(mRenderer->Begin2d()); }),
              "Begin2d called when already in Begin2d state\n");
    const auto effect = std::make_shared<TBasicEffect>();
    mRenderer->SetEffect(effect); // 2D drawing keeps its own
    TGlRecorder recorder;
    // The primitive types of OpenGL ES run from 0 to 6, so 7 is the first illegal one.
    EXPECT_NE(said([&] { mRenderer->DrawVertices(7, {fan, 4}); }).find("Illegal type(7)"), std::string::npos);
    EXPECT_TRUE(recorder.mDraws.empty());
    // EndDraw also closes the 2D block that is still open. The End2d that follows therefore gets a
    // message of its own, different from the one for a block that was never begun.
    mRenderer->EndDraw(false);
    EXPECT_EQ(said([&] { mRenderer->End2d(); }), "ERROR: Calling End2d after EndDraw or EndRenderTarget!\n");
    EXPECT_FALSE(mRenderer->In2d());

    const TRect viewport = mRenderer->GetViewport();
    // Nothing has been pushed here, so both pops must leave the viewport and the clipping of the
    // whole screen in place.
    mRenderer->PopViewport();
    mRenderer->PopClippingRectangle();
    EXPECT_EQ(mRenderer->GetViewport(), viewport);
    EXPECT_EQ(mRenderer->GetClippingRectangle(), TURect(viewport));
}

TEST_F(Renderer, CapturesAFrame) {
    const auto texture = TTexture::Create(320, 240, true, TTexture::kPlain, "");
    // The capture texture must match the picture of 320 x 240, so this one is refused and none is
    // set.
    mRenderer->SetCaptureTexture(TTexture::Create(32, 32, true, TTexture::kPlain, ""));
    EXPECT_EQ(mRenderer->GetCaptureTexture(), nullptr);
    mRenderer->SetCaptureTexture(texture);
    const auto   corners = FourCorners(40);
    const TImage screen = Draw([&] { corners->DrawSprite(100, 70); });
    // A capture is good for one frame: once taken, the renderer lets go of the texture, and the
    // next frame needs a new call.
    EXPECT_EQ(mRenderer->GetCaptureTexture(), nullptr);
    EXPECT_TRUE(TImage::FromTexture(texture).pixels == screen.pixels);
}

// On a screen of 1024 x 768; what is read begins in its lower left corner.
TEST_F(Renderer, TheSurroundingsReachFromThePictureToTheScreensEdge) {
    // Green is the colour next to the picture and red the one at the edge of the screen, with a
    // blend between them.
    mRenderer->SetSurroundings(kGreen, kRed);
    const auto draw = [&](int width, int height) {
        // An empty frame is enough, since the surroundings are drawn without any picture content.
        mDisplay->SetDisplayMode({width, height, 0, true});
        return Draw([] {});
    };
    const TImage narrow = draw(333, 321);
    const int    left = mDisplay->GetPictureArea().left;
    // The bar at the side must be wide enough for its two ends to have clearly different colours.
    ASSERT_GT(left, 100);
    EXPECT_GT(narrow.At(0, 400).Red(), 240);
    // Column left - 1 is the last one of the bar, and column left is the first one of the picture.
    EXPECT_GT(narrow.At(left - 1, 400).Green(), 240);
    EXPECT_EQ(narrow.At(left, 400), kBlack32);

    const TImage flat = draw(400, 200);
    // The picture lies in the middle, so its top is also the height of the bar below. With a bar
    // of 128 rows, row height - 128 is the first of the bar and row height - 129 the last of the
    // picture.
    const int    bottom = mDisplay->GetPictureArea().top;
    EXPECT_GT(flat.At(300, flat.height - 1).Red(), 240);
    EXPECT_GT(flat.At(300, flat.height - bottom).Green(), 240);
    EXPECT_EQ(flat.At(300, flat.height - 1 - bottom), kBlack32);
}

TEST_F(Renderer, NestedViewportsAndClipping) {
    const auto   corners = FourCorners(64);
    const TImage screen = Draw([&] {
        mRenderer->FillRect(TRect{0, 0, 320, 240}, {0.2f, 0.2f, 0.3f, 1});
        // The 2D block is closed before each change of viewport and begun again after it, so the
        // new block works with the new size.
        mRenderer->End2d();
        mRenderer->PushViewport({40, 30, 280, 210});
        mRenderer->Begin2d();
        // The viewport is 240 x 180, so this fill covers it exactly.
        mRenderer->FillRect(TRect{0, 0, 240, 180}, {0.9f, 0.8f, 0.5f, 1});
        corners->DrawSprite(0, 0); // its last quarter is inside
        mRenderer->PushClippingRectangle(TRect{100, 80, 200, 120});
        corners->DrawSprite(60, 50, 1, 2);
        mRenderer->PopClippingRectangle();
        mRenderer->End2d();
        mRenderer->PushViewport({200, 150, 264, 198});
        mRenderer->Begin2d();
        // Half transparent, and 64 pixels high in a viewport of 48 rows, so its lower end is cut
        // off.
        corners->DrawSprite(32, 32, 0.5f);
        mRenderer->End2d();
        mRenderer->PopViewport();
        mRenderer->PopViewport();
        mRenderer->Begin2d();
        // Drawn after both pops, at half size. It reaches beyond the right and upper edges of the
        // outer viewport, so it would be cut if a pop had been lost.
        corners->DrawSprite(290, 30, 1, 0.5f, 0.5f, TDrawSpec::kFlipHorizontal);
    });
    ExpectPicture(screen, "renderer_viewports");
}

class TabletRenderer : public TDrawingTest {
protected:
    TabletRenderer()
        : TDrawingTest(1024, 768) {}
};

TEST_F(TabletRenderer, ViewportsCountFromTheTop) {
    TGlRecorder recorder;
    mRenderer->PushViewport({100, 50, 300, 150});
    Draw([&] { mRenderer->FillRect(TRect{0, 0, 1, 1}, kRed); });
    mRenderer->PopViewport();
    int found = 0;
    // OpenGL counts rows from the bottom: on 768 rows, a viewport that ends at row 150 begins at
    // 768 - 150 = 618. Its size is 200 x 100.
    for (const auto& [name, numbers] : recorder.mCalls)
        found += name == "glViewport" && numbers == std::vector<int>{100, 618, 200, 100};
    // Exactly once, so the same viewport is not set again for each draw.
    EXPECT_EQ(found, 1);
}

TEST(Effect, KnowsWhetherItChanged) {
    auto effect = T2dEffect::Create(), next = T2dEffect::Create();
    effect->SetNextPass(next);
    // CheckDirty tells whether something changed and forgets it in the same call. The first call
    // clears the mark of a new effect.
    effect->CheckDirty();
    EXPECT_FALSE(effect->CheckDirty());
    // Setting the value that is already there is no change.
    effect->SetBlendMode(effect->GetBlendMode());
    EXPECT_FALSE(effect->CheckDirty());

    auto clone = effect->Clone();
    EXPECT_STREQ(clone->GetTypeName(), "T2dEffect");
    next->SetBlendMode(TEffect::kBlendAdditive); // shared with the clone
    EXPECT_TRUE(clone->CheckDirty());
    // The mark sits in the shared pass, and the clone's check has just cleared it. A change in a
    // shared pass is therefore seen only by the first effect that asks.
    EXPECT_FALSE(effect->CheckDirty());

    // Setting a blend mode also sets the alpha test that goes with it, so a value written directly
    // into the state is lost. Changes made through State have to come afterwards.
    effect->State().alphaTest = 128;
    effect->SetBlendMode(TEffect::kBlendOpaque);
    EXPECT_EQ(effect->State().alphaTest, 0);
}
