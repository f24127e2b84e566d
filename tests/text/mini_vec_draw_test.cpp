/*
 * Tests how glyphs and whole texts reach the screen, by drawing with a font of squares and reading
 * the pixels back. The fixture writes that font into a temporary folder and has the resources
 * scanned, so each test finds it by name. Make builds texts with it, Draw from the base class
 * renders a frame into an image, and FindInk measures what was drawn. Besides the pixels, the
 * tests watch the number of scanned outlines and the recorded GL calls, to see that work done once
 * is not done again.
 */
#include "engine/files/file.h"
#include "engine/render/texture.h"
#include "engine/text/cached_text_graphic.h"
#include "engine/text/mini_vec_draw.h"
#include "engine/text/text_sprite.h"
#include "tests/support/gl_test.h"
#include "tests/support/temp_folder.h"
#include "tests/text/test_font.h"

using namespace OV51;

namespace {

constexpr TColor kWhite{1, 1, 1, 1};

class MiniVecDraw : public TDrawingTest {
protected:
    // The members are built before this body runs, so the font data and the glyph drawer exist
    // before the files do. The scan has to follow the writing.
    MiniVecDraw()
        : TDrawingTest(200, 200) {
        mFolder.Write("assets/fonts/squares.mvec", MakeTestFont(U"W abc"));
        mFolder.Write("assets/fonts/default.mvec", MakeTestFont(U"W abc"));
        TFile::ScanForResources();
    }

    using TGraphicPointer = std::unique_ptr<TTextGraphic>;
    static TGraphicPointer Make(const char* text, unsigned width, unsigned height, unsigned flags = 0) {
        return TGraphicPointer(
            TTextGraphic::Create(text, width, height, flags, "fonts/squares.mvec", 20, kWhite));
    }
    static unsigned ScanCount() { return TQkMiniVecDraw::GetInstance()->GetScanCount(); }

    // The box around all that is not black
    static TRect FindInk(const TImage& image) {
        // The box starts inside out, so the first pixel with ink sets all four sides: one at (5,
        // 7) alone gives 5, 7, 6, 8. Right and bottom are one past the ink, and an image without
        // ink leaves the box inside out. Only green counts, so pure red would go unnoticed.
        TRect box(image.width, image.height, 0, 0);
        for (int y = 0; y < image.height; ++y)
            for (int x = 0; x < image.width; ++x)
                if (image.At(x, y).Green() > 0)
                    box = TRect(std::min(box.left, x), std::min(box.top, y), std::max(box.right, x + 1),
                                std::max(box.bottom, y + 1));
        return box;
    }

    TTempFolder    mFolder;
    TFontData      mFonts;
    TQkMiniVecDraw mGlyphs;
};

} // namespace

TEST_F(MiniVecDraw, CoversPixelsExactly) {
    // A square one pixel large, the smallest shape whose coverage can be reckoned by hand.
    const TMvecFont font(str(MakeTestFont(U"W", 1)));
    const auto      draw = [&](float x, float y) {
        const auto      texture = TTexture::Create(8, 8, true, TTexture::kPlain, "");
        TQkMiniVecDraw* draw = TQkMiniVecDraw::GetInstance();
        draw->SetTextureMode(TQkMiniVecDraw::kAccumulate);
        draw->Start(x, y, texture);
        draw->SetColor(TGlyphScanner::kFill, kWhite, 1);
        draw->Draw(font.GetGlyphData(0), {4, 4}, 0, 0);
        draw->Stop();
        return TImage::FromTexture(texture);
    };
    using TAlphas = std::map<std::pair<int, int>, int>;
    const auto alphas = [](const TImage& image) {
        TAlphas result;
        for (int y = 0; y < image.height; ++y)
            for (int x = 0; x < image.width; ++x)
                if (const int alpha = image.At(x, y).Alpha()) result[{x, y}] = alpha;
        return result;
    };
    // The glyph stands on the given point, so from (3, 4) it reaches up into row 3 and fills the
    // one pixel there.
    EXPECT_EQ(alphas(draw(3, 4)), (TAlphas{{{3, 3}, 255}}));
    // Half a pixel off both ways, the square covers a quarter of each of four pixels: 255 / 4 is
    // 63.75, cut to 63.
    EXPECT_EQ(alphas(draw(3.5f, 4.5f)), (TAlphas{{{3, 3}, 63}, {{4, 3}, 63}, {{3, 4}, 63}, {{4, 4}, 63}}));
    // Here the square spans rows 8 to 9, below the texture's last row, and half of it lies left of
    // column 0 as well.
    EXPECT_EQ(alphas(draw(-0.5f, 9)), (TAlphas{})); // the rest lies outside
}

TEST_F(MiniVecDraw, ScansEachShapeOnce) {
    const TGraphicPointer text = Make("abc abc", 100, 20);
    Draw([&] { text->Draw({0, 0}, 20); });
    // Taken after the first frame, since that is the one that needs the outlines; none of the
    // later frames may raise it.
    const unsigned scanned = ScanCount();
    EXPECT_EQ(scanned, 1u); // the font's letters share one outline
    text->SetColor({1, 0, 0, 1});
    const TImage red = Draw([&] { text->Draw({0, 0}, 20); });
    EXPECT_EQ(ScanCount(), scanned);
    // This point lies inside the first letter, so the new colour must show although nothing was
    // scanned again.
    EXPECT_EQ(red.At(6, 10), TColor32(255, 0, 0, 255));
    Make("b", 100, 20);
    Draw([&] { text->Draw({50, 0}, 20); });
    EXPECT_EQ(ScanCount(), scanned); // other texts come and go
}

TEST_F(MiniVecDraw, KeepsTextsAsPictures) {
    const TGraphicPointer text = Make("abc<br>cba<br>a", 100, 40);
    // Counts the texture uploads of one frame. The recorder lives only inside this function, so
    // the frames before it do not count.
    const auto            draws = [&] {
        TGlRecorder recorder;
        Draw([&] { text->Draw({10, 10}, 40); });
        return recorder.Count("glTexSubImage2D") + recorder.Count("glTexImage2D");
    };
    const TImage first = Draw([&] { text->Draw({10, 10}, 40); });
    const TImage again = Draw([&] { text->Draw({10, 10}, 40); });
    EXPECT_EQ(first.pixels, again.pixels);
    EXPECT_EQ(draws(), 0);
    // Without its picture the text has to be made anew, and must then look exactly as before.
    TCachedTextGraphic::ReleaseCaches();
    EXPECT_EQ(Draw([&] { text->Draw({10, 10}, 40); }).pixels, first.pixels);

    text->mScroll = 1;
    // Scrolled by one line, the third line stands where the second did. Its ink therefore ends 20
    // below that of a first line, measured from the top of the text at 10.
    EXPECT_EQ(FindInk(Draw([&] { text->Draw({10, 10}, 40); })).bottom - 10, 16 + 20 + 3);
}

TEST_F(MiniVecDraw, DrawsTheSamePixelsWithoutACache) {
    // Built directly instead of through Create, which Make uses, so that the two ways of drawing
    // can be held against each other.
    TTextGraphic plain("a <b>b</b> <i>c</i>", 100, 40, TTextGraphic::kCenter, "fonts/squares.mvec", 20,
                       kWhite);
    const TGraphicPointer cached = Make("a <b>b</b> <i>c</i>", 100, 40, TTextGraphic::kCenter);
    TGlRecorder           recorder;
    const TImage          direct = Draw([&] { plain.Draw({10, 10}, 40); });
    // The plain, bold and italic parts must go out together in a single draw call.
    EXPECT_EQ(recorder.mDraws.size(), 1u);
    const TImage picture = Draw([&] { cached->Draw({10, 10}, 40); });
    for (size_t i = 0; i < direct.pixels.size(); ++i)
        ASSERT_NEAR(direct.pixels[i].Green(), picture.pixels[i].Green(), 2) << i % 200 << ", " << i / 200;
}

// A picture of 640 x 480 on a screen of 1024 x 768
TEST_F(MiniVecDraw, UsesEveryPixelOfALargerWindow) {
    mDisplay->SetDisplayMode({640, 480, 0, true});
    const TRect all{0, 0, 640, 480};
    mRenderer->SetViewport(all);
    mRenderer->PushClippingRectangle(all);
    const TGraphicPointer text = Make("abc", 100, 30);
    // Draws the text in a viewport at the given place and cuts the image down to its ink, so that
    // two results can be compared whatever the place. The 2D mode is left before each change of
    // viewport and entered again after the push, so that it is set up for the viewport in force.
    const auto            cutOut = [&](const TPoint& place) {
        const TImage image = Draw([&] {
            mRenderer->End2d();
            mRenderer->PushViewport({place.x, place.y, place.x + 100, place.y + 30});
            mRenderer->Begin2d();
            text->Draw({0, 0}, 30);
            mRenderer->End2d();
            mRenderer->PopViewport();
        });
        const TRect  ink = FindInk(image);
        TImage       cut{ink.Width(), ink.Height(), {}};
        for (int y = ink.top; y < ink.bottom; ++y)
            for (int x = ink.left; x < ink.right; ++x) cut.pixels.push_back(image.At(x, y));
        return cut;
    };
    const TImage letters = cutOut({0, 0});
    EXPECT_NEAR(letters.width, 48, 1);              // 30 at 1.6
    for (const int column : {1, letters.width - 2}) // soft are the outermost at most
        EXPECT_EQ(letters.At(column, letters.height / 2).Green(), 255);
    // These places fall between the pixels of the screen: 1 becomes 1.6 and 333 becomes 532.8. The
    // letters must still come out the same to the pixel, not blurred by the fraction.
    for (const TPoint place : {TPoint{1, 1}, TPoint{2, 3}, TPoint{333, 222}})
        EXPECT_EQ(cutOut(place).pixels, letters.pixels) << place.x << ", " << place.y;
}

TEST_F(MiniVecDraw, GrowsAndTurnsWithItsSprite) {
    const auto sprite = TTextSprite::Create(40, 20, TTextGraphic::kCenter | TTextGraphic::kMiddle,
                                            "fonts/squares.mvec", 20, kWhite, 0);
    sprite->SetText("abc");
    // The third row of the matrix holds the position, as points are row vectors. The text is
    // centred on it, so the left and right ends of its ink add up to twice 100.
    sprite->mSpec.matrix.m[2] = {100, 100, 1};
    const auto  measure = [&] { return FindInk(Draw([&] { sprite->Draw({}); })); };
    const TRect plain = measure();
    EXPECT_NEAR(plain.left + plain.right, 200, 4);
    EXPECT_NEAR(plain.right - plain.left, 30, 1);

    // Scaling acts about the sprite's own centre: the ink of 30 by 10 grows to 90 by 30, and the
    // middle stays at 100.
    sprite->mSpec.matrix.Scale(3);
    const TRect large = measure();
    EXPECT_NEAR(large.right - large.left, 90, 1);
    EXPECT_NEAR(large.bottom - large.top, 30, 1);
    EXPECT_NEAR(large.left + large.right, 200, 8);

    // The arc cosine of 0 is a quarter turn, after which width and height have changed places.
    sprite->mSpec.matrix.Rotate(std::acos(0.0f));
    const TRect turned = measure();
    EXPECT_NEAR(turned.right - turned.left, 30, 1);
    EXPECT_NEAR(turned.bottom - turned.top, 90, 1);
    EXPECT_FALSE(sprite->HitTest({100, 100}, {})); // a text is no picture
}
