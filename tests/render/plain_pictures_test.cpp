/*
 * Checks when pictures are drawn without smoothing and colouring, and that this shortcut gives the
 * same pixels as the general way. Random pictures are drawn as sprites, then flushed, and the
 * state that OpenGL is left in tells which way was taken. To get both results for the same
 * sprites, one more sprite that needs the general way is added outside the compared area. The
 * remaining tests change a single thing at a time and look only at the smoothing.
 */
#include "engine/render/display.h"
#include "engine/render/draw_spec.h"
#include "engine/render/proxy_texture.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "tests/support/gl_test.h"

#include <GLES/gl.h>

#include <random>

using namespace OV51;

namespace {

// Every neighbour differs, so the least smoothing or shift shows.
std::shared_ptr<TTexture> Noise(int width, int height, bool hasAlpha) {
    // The seed is fixed, so two calls with the same size give the same pixels. The result is null
    // when the texture cannot be locked.
    auto      texture = TTexture::Create(unsigned(width), unsigned(height), hasAlpha, TTexture::kPlain, "");
    TColor32* pixels = nullptr;
    unsigned  pitch = 0;
    if (!texture->Lock(&pixels, &pitch, TTexture::kWriteOnly)) return nullptr;
    std::mt19937 random(1);
    // The pitch counts pixels and may be larger than the width. The columns beyond the picture get
    // noise as well, so reading past its edge would show.
    for (unsigned i = 0; i < pitch * unsigned(height); ++i) pixels[i].value = uint32_t(random());
    texture->Unlock();
    return texture;
}

// Draws what is collected, and tells whether that was smoothed and coloured.
struct TUsed {
    bool smooth, colored;
    bool operator==(const TUsed&) const = default;
};

// The sprites must be flushed before OpenGL is asked, since what is still collected has not set
// its state yet. The filter belongs to the texture bound at that moment, which is the one drawn
// last.
TUsed Flush() {
    TRenderer::GetInstance()->Flush();
    GLint filter = 0, environment = 0;
    glGetTexParameteriv(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, &filter);
    glGetTexEnviv(GL_TEXTURE_ENV, GL_TEXTURE_ENV_MODE, &environment);
    return {filter == GL_LINEAR, environment == GL_MODULATE};
}

constexpr TUsed kPlain{false, false}, kGeneral{true, true};

} // namespace

class PlainPictures : public TDrawingTest {};

TEST_F(PlainPictures, AreTheSameWithoutSmoothingAndColouring) {
    for (const bool hasAlpha : {true, false}) {
        // Sizes and places are chosen so that edges fall on whole pixels: 100 x 60 around (60, 40)
        // covers columns 10 to 109 and rows 10 to 69.
        const auto sheet = Noise(100, 60, hasAlpha); // stored in 128 x 64
        // A part of 30 x 40 pixels that starts at an odd place inside its sheet, so a wrong offset
        // would show.
        const auto part = TProxyTexture::Create("part", {7, 5, 37, 45}, sheet, false);
        const auto target = TTexture::Create(150, 100, true, TTexture::kRenderTarget, "");
        const auto pictures = [&] {
            sheet->DrawSprite(60, 40);
            sheet->DrawSprite(170, 40, 1, 1, 0, TDrawSpec::kFlipHorizontal);
            sheet->DrawSprite(60, 110, 1, 1, 0, TDrawSpec::kFlipVertical);
            part->DrawSprite(130, 100);
            part->DrawSprite(-5, 65); // half outside
        };
        const auto draw = [&](TUsed expected) {
            pictures();
            // One that needs both makes the whole batch do it.
            if (expected == kGeneral) {
                // The half pixel asks for smoothing and the tint for colouring. The sprite starts
                // at column 230.5, just right of the 230 columns compared below, and it is outside
                // the smaller target too.
                TDrawSpec other({280.5f, 200});
                other.tint = {1, 0.5f, 0.5f, 1};
                sheet->DrawSprite(other);
            }
            EXPECT_EQ(Flush(), expected);
        };
        const TImage plain = Draw([&] { draw(kPlain); });
        const TImage general = Draw([&] { draw(kGeneral); });
        for (int y = 0; y < 150; ++y)
            for (int x = 0; x < 230; ++x) ASSERT_EQ(plain.At(x, y), general.At(x, y)) << x << ", " << y;

        TImage stored[2];
        for (const TUsed used : {kPlain, kGeneral}) {
            // Both rounds start from the same half transparent colour. Without this fill, the
            // second round would blend onto what the first one left.
            mRenderer->FillRect(TRect{0, 0, 150, 100}, {0.2f, 0.4f, 0.6f, 0.5f}, target);
            ASSERT_TRUE(mRenderer->BeginRenderTarget(target));
            mRenderer->Begin2d();
            draw(used);
            mRenderer->End2d();
            mRenderer->EndRenderTarget();
            // The plain result goes to index 0 and the general one to index 1.
            stored[used == kGeneral] = TImage::FromTexture(target);
        }
        EXPECT_TRUE(stored[0].pixels == stored[1].pixels);
    }
}

TEST_F(PlainPictures, OthersAreSmoothed) {
    const auto sheet = Noise(64, 64, true);
    const auto isSmooth = [&](const std::function<void(TDrawSpec&)>& change) {
        // A sprite of 64 x 64 around (100, 100) has its edges on whole pixels, so only the change
        // can make smoothing necessary.
        TDrawSpec spec({100, 100});
        change(spec);
        sheet->DrawSprite(spec);
        return Flush().smooth;
    };
    Draw([&] {
        EXPECT_FALSE(isSmooth([](TDrawSpec&) {}));
        EXPECT_TRUE(isSmooth([](TDrawSpec& spec) { spec.matrix.m[2].x += 0.5f; }));
        EXPECT_TRUE(isSmooth([](TDrawSpec& spec) { spec.matrix.m[2].y += 0.1f; }));
        EXPECT_TRUE(isSmooth([](TDrawSpec& spec) { spec.matrix.Scale(1, 2); }));
        EXPECT_TRUE(isSmooth([](TDrawSpec& spec) { spec.matrix.Rotate(0.01f); }));
        // Over a height of 64 the shear moves the corners by 64 pixels, so they still land on
        // whole pixels. Looking at the corners' fractions alone would miss it.
        EXPECT_TRUE(isSmooth([](TDrawSpec& spec) { spec.matrix.m[1].x = 1; })); // sheared by its own width
        TMat4 moved;
        moved.m[3].x = 0.5f;
        // This has to come last: the world matrix stays set and would move the sprites of the
        // checks above by half a pixel.
        mRenderer->SetWorldMatrix(moved);
        EXPECT_TRUE(isSmooth([](TDrawSpec&) {}));
    });
}

class LargerThanTheScreen : public TDrawingTest {
protected:
    LargerThanTheScreen()
        : TDrawingTest(1536, 1152) {}
};

TEST_F(LargerThanTheScreen, PicturesAreSmoothed) {
    // The test means something only while the picture is shown smaller than it is.
    ASSERT_LT(TDisplay::GetInstance()->GetPictureArea().Width(), 1536);
    const auto sheet = Noise(64, 64, true);
    Draw([&] {
        sheet->DrawSprite(100, 100);
        // Smoothed but not coloured, so the two are decided separately.
        EXPECT_EQ(Flush(), (TUsed{true, false}));
    });
}
