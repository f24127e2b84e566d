/*
 * Draws cubes, planes and a ball with the 3D effects and compares single pixels or whole pictures
 * with what is expected. The free helpers build effects and vertices; the fixture leaves 2D mode,
 * sets a perspective view and hands the meshes to the renderer. Lights, effect and matrices stay
 * set in the renderer from one draw to the next, so each test sets its lights first, and several
 * check that one draw's state does not reach the following one.
 */
#include "engine/render/3d_effect.h"

#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/render/inking_effect.h"
#include "engine/render/texture.h"
#include "tests/support/gl_test.h"
#include "tests/support/view_3d.h"

using namespace OV51;

namespace {

// Diffuse and ambient get the same colour. The effect is shared, so a test can still change it
// after the renderer has taken it.
std::shared_ptr<T3dEffect> Paint(const TColor& color, std::shared_ptr<TTexture> texture = nullptr) {
    auto effect = std::make_shared<T3dEffect>();
    effect->Lighting().material.diffuse = effect->Lighting().material.ambient = color;
    effect->SetTexture(std::move(texture));
    return effect;
}

// Sides of length 2; clockwise from outside, which effects take for the front
std::vector<TVert> Cube() {
    std::vector<TVert> verts;
    const TVec3        axes[] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}};
    for (int side = 0; side < 6; ++side) {
        // Two sides to an axis, the even one on the negative end: side 3 is axis 1 with a plus, so
        // it faces (0, 1, 0).
        const TVec3 out = axes[side / 2] * (side % 2 ? 1.0f : -1.0f);
        // Taking v from the cross product turns it round together with out, which keeps opposite
        // sides clockwise from outside. For side 5, out is z, u is x and v is y.
        const TVec3 u = axes[(side / 2 + 1) % 3], v = CrossProduct(out, u);
        // Two triangles from the corners of a unit square. The same numbers are the texture
        // coordinates and, stretched from 0..1 to -1..1, the place on the side.
        for (const TVec2& at : {TVec2(0, 0), TVec2(0, 1), TVec2(1, 1), TVec2(0, 0), TVec2(1, 1), TVec2(1, 0)})
            verts.push_back({out + u * (2 * at.x - 1) + v * (2 * at.y - 1), out, at});
    }
    return verts;
}

} // namespace

class Models3d : public TDrawingTest {
protected:
    // What the function draws outside 2D mode, looking along -z from (0, 0, 8)
    TImage Look(const std::function<void()>& draw) {
        return Draw([&] {
            mRenderer->End2d();
            SetView();
            draw();
        });
    }
    // Apart from Look, because drawing into a texture needs the same view without going through
    // Look. The 4:3 matches the 320 by 240 pixels of both.
    void SetView() {
        mRenderer->SetProjectionMatrix(View3d::Perspective(40, 4.0f / 3, 1, 50));
        mRenderer->SetViewMatrix(View3d::Move(0, 0, -8));
    }
    void DrawCube(const std::shared_ptr<TEffect>& effect, const TMat4& world) {
        static const std::vector<TVert> cube = Cube();
        mRenderer->SetEffect(effect);
        mRenderer->SetWorldMatrix(world);
        mRenderer->DrawVertices(TRenderer::kTriangles, {cube.data(), unsigned(cube.size())});
    }

    // A plane that fills the middle and looks at the eye
    void DrawPlane(const std::shared_ptr<TEffect>& effect, const TMat4& world = TMat4()) {
        // The corners run clockwise as the eye sees them, like the sides of the cube; the other
        // way round the plane would show its back.
        const TVert verts[] = {{{-1, -1, 0}, {0, 0, 1}, {}},
                               {{-1, 1, 0}, {0, 0, 1}, {}},
                               {{1, 1, 0}, {0, 0, 1}, {}},
                               {{1, -1, 0}, {0, 0, 1}, {}}};
        mRenderer->SetEffect(effect);
        mRenderer->SetWorldMatrix(world);
        mRenderer->DrawVertices(TRenderer::kTriangleFan, {verts, 4});
    }
    // The direction points from the surface to the lamp: a plane with normal (0, 0, 1) is fully
    // lit by a lamp of direction (0, 0, 1).
    static TLight Lamp(const TVec3& direction, float strength) {
        TLight light;
        light.direction = direction;
        light.diffuse = {strength, strength, strength, 1};
        return light;
    }
};

TEST_F(Models3d, HideWhatLiesBehindThemOnTheScreenAndInATexture) {
    const auto checks = TTexture::Create(32, 32, false, TTexture::kPlain, "");
    mRenderer->FillRect(TRect{0, 0, 32, 32}, {1, 1, 1, 1}, checks);
    mRenderer->FillRect(TRect{0, 0, 16, 16}, {0.2f, 0.3f, 0.9f, 1}, checks);
    mRenderer->FillRect(TRect{16, 16, 32, 32}, {0.9f, 0.5f, 0.1f, 1}, checks);
    const auto paint = Paint({1, 1, 1, 1}, checks);
    mRenderer->SetLights({Lamp({0.4f, 0.7f, 1}, 0.8f)});
    const auto draw = [&] {
        SetView();
        // The nearer cube is drawn first. Without a depth test the farther one, drawn after it,
        // would paint over it where they overlap.
        DrawCube(paint, View3d::TurnY(35) * View3d::TurnX(25) * View3d::Move(-0.6f, 0, 1));
        DrawCube(paint, View3d::TurnY(-20) * View3d::TurnX(40) * View3d::Move(1.4f, 0.4f, -1.5f));
    };
    ExpectPicture(Look(draw), "cubes");

    const auto target = TTexture::Create(320, 240, true, TTexture::kRenderTarget, "");
    for (int i = 0; i < 2; ++i) { // the second time, the first one's depth must be gone
        ASSERT_TRUE(mRenderer->BeginRenderTarget(target));
        // Repaints the colours of the target but does not stand for a depth clear: depth left from
        // the first round would hold back parts of the second.
        mRenderer->FillRect(TRect{0, 0, 320, 240}, {0, 0, 0, 1});
        draw();
        mRenderer->EndRenderTarget();
    }
    // Compared with the same picture as the screen above, so a texture that came out upside down
    // or without depth would be noticed.
    ExpectPicture(TImage::FromTexture(target), "cubes");
}

TEST_F(Models3d, AreLitByTheSceneAlone) {
    const auto plane = Paint({1, 1, 1, 1});
    // A white plane that faces a lamp of strength 0.5 has 0.5 * 255 = 127.5, hence the 128 with a
    // tolerance of 2 in all the cases below.
    mRenderer->SetLights({Lamp({0, 0, 1}, 0.5f)});
    const auto bright = Paint({1, 1, 1, 1}), flat = Paint({1, 1, 1, 1});
    // Lamps of its own at full strength, to show that they do not stay on for an effect without
    // any.
    for (TLight& light : bright->Lighting().lights) light = Lamp({0, 1, 1}, 1);
    flat->SetShadeMode(T3dEffect::kShadeFlat);
    // Scaling must not change the light: a normal shrunk to half and used as it is would give
    // about 64 instead of 128. In the last two cases the cube stands to the side, leaves the
    // middle free and may affect the plane just through state left behind.
    const struct {
        const char*           name;
        std::function<void()> draw;
    } kCases[] = {
        {"alone", [&] { DrawPlane(plane); }},
        {"small", [&] { DrawPlane(plane, View3d::Scale(0.5f)); }},
        {"large", [&] { DrawPlane(plane, View3d::Scale(10) * View3d::Move(0, 0, -20)); }},
        {"after a turned neighbour",
         [&] {
             DrawCube(plane, View3d::TurnY(90) * View3d::Move(3, 0, 0));
             DrawPlane(plane);
         }},
        {"after one with lamps of its own",
         [&] {
             DrawCube(bright, View3d::Move(3, 0, 0));
             DrawPlane(plane);
         }},
    };
    for (const auto& [name, draw] : kCases) EXPECT_NEAR(Look(draw).At(160, 120).Green(), 128, 2) << name;

    // Flat faces leave smooth ones after them alone.
    const TTransformedLitVert shades[] = {{{0, 0, 0}, TColor32(255, 0, 0, 255), {}},
                                          {{90, 0, 0}, TColor32(0, 255, 0, 255), {}},
                                          {{0, 90, 0}, TColor32(0, 0, 255, 255), {}}};
    // The point (30, 30) is a third of the way from each corner, so smooth shading mixes red,
    // green and blue to 255 / 3 = 85 each. If flat shading stayed on, the triangle would have a
    // single corner's colour.
    const TImage              screen = Look([&] {
        DrawPlane(flat);
        mRenderer->Begin2d();
        mRenderer->DrawVertices(TRenderer::kTriangles, {shades, 3});
    });
    EXPECT_NEAR(screen.At(30, 30).Red(), 85, 4);
    EXPECT_NEAR(screen.At(30, 30).Blue(), 85, 4);
}

TEST_F(Models3d, TakeChangesBetweenTwoDraws) {
    mRenderer->SetLights({Lamp({0, 0, 1}, 1)});
    const auto               paint = Paint({1, 0, 0, 1});
    const std::vector<TVert> cube = Cube();
    std::vector<TVert>       moved = cube; // all under one matrix, so that only the effect can end the batch
    for (TVert& vert : moved) vert.position.x += 2.5f;
    const TImage screen = Look([&] {
        mRenderer->SetWorldMatrix(TMat4());
        mRenderer->SetEffect(paint);
        mRenderer->DrawVertices(TRenderer::kTriangles, {cube.data(), unsigned(cube.size())});
        // The first cube may still be waiting in the batch. It has to be drawn with the old red
        // before the new colour applies, or both cubes would come out green.
        paint->Lighting().material.diffuse = {0, 1, 0, 1};
        mRenderer->DrawVertices(TRenderer::kTriangles, {moved.data(), unsigned(moved.size())});
    });
    EXPECT_EQ(screen.At(160, 120), TColor32(255, 0, 0, 255));
    // The material's ambient is still red, so pure green also shows that no ambient light is added
    // here.
    EXPECT_EQ(screen.At(275, 120), TColor32(0, 255, 0, 255));
}

TEST_F(Models3d, HaveOutlines) {
    mRenderer->SetLights({Lamp({0.4f, 0.7f, 1}, 0.9f)});
    const auto paint = Paint({0.9f, 0.7f, 0.3f, 1});
    const auto ink = std::make_shared<TInkingEffect>();
    ink->mColor = {0.2f, 0.4f, 1, 1};
    ink->mWidth = 6;
    // The ink is drawn after the paint from the same vertices, so one DrawVertices gives the ball
    // and its outline.
    paint->SetNextPass(ink);

    // A ball of smooth normals
    std::vector<TVert> ball;
    const auto         at = [](int row, int column) {
        // A step is pi / 16: 16 rows go from pole to pole and 32 columns once round.
        const float a = float(row) * 0.19635f, b = float(column) * 0.19635f;
        // On a unit ball the position is also the normal, so p serves as both, and just the
        // position is scaled to a radius of 1.8.
        const TVec3 p(std::sin(a) * std::cos(b), std::cos(a), std::sin(a) * std::sin(b));
        return TVert{p * 1.8f, p, {}};
    };
    for (int row = 0; row < 16; ++row)
        for (int column = 0; column < 32; ++column)
            for (const auto& [r, c] : {std::pair(0, 0), {1, 1}, {0, 1}, {0, 0}, {1, 0}, {1, 1}})
                ball.push_back(at(row + r, column + c));
    const TImage screen = Look([&] {
        mRenderer->SetEffect(paint);
        mRenderer->SetWorldMatrix(View3d::Move(-1, 0, 0));
        mRenderer->DrawVertices(TRenderer::kTriangles, {ball.data(), unsigned(ball.size())});
        // These vertices go through the same effect, its ink pass included, which must cope with
        // having no normals and leave the picture as it is.
        const TLitVert coloured[3] = {};
        mRenderer->DrawVertices(TRenderer::kTriangles, {coloured, 3}); // without normals: no outline to find
    });
    ExpectPicture(screen, "outline");
}

TEST_F(Models3d, RepeatPicturesOfAnySizeWithoutGaps) {
    TAssetManager assets;
    TFile::SetUserDataDirs("/tmp", "/tmp", "/tmp", "/tmp");
    mRenderer->SetLights({Lamp({0, 0, 1}, 1)});
    const auto grey = TTexture::Create(20, 20, false, TTexture::kPlain, "");
    mRenderer->FillRect(TRect{0, 0, 20, 20}, {0.5f, 0.5f, 0.5f, 1}, grey);
    ASSERT_TRUE(grey->Save("user:models3d_grey.png", 1));
    const auto texture = TTexture::Get("user:models3d_grey.png?stretch");
    ASSERT_TRUE(texture);
    // The 20 pixels are stretched to 32, the next power of two. Padding instead would leave an
    // empty border, which would show as a gap at each repeat.
    EXPECT_EQ(texture->GetWidth(), 32);
    const auto   paint = Paint({1, 1, 1, 1}, texture);
    const TImage screen = Look([&] {
        // Texture coordinates up to 7 repeat the picture seven times along each side of the plane.
        const TVert verts[] = {{{-9, -9, 0}, {0, 0, 1}, {0, 0}},
                               {{-9, 9, 0}, {0, 0, 1}, {0, 7}},
                               {{9, 9, 0}, {0, 0, 1}, {7, 7}},
                               {{9, -9, 0}, {0, 0, 1}, {7, 0}}};
        mRenderer->SetEffect(paint);
        mRenderer->SetWorldMatrix(TMat4());
        mRenderer->DrawVertices(TRenderer::kTriangleFan, {verts, 4});
    });
    // The plane reaches beyond both edges of the screen, so this row crosses several repeats and
    // has to be the same grey, 0.5 * 255, in all 320 pixels.
    for (int x = 0; x < 320; ++x) EXPECT_NEAR(screen.At(x, 100).Red(), 127, 2) << x;
    TFile::DeleteFile("user:models3d_grey.png");
}
