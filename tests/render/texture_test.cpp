/*
 * Follows pictures from files through loading, drawing, copying and saving, and compares pixels at
 * the end of each way. Test pictures are built in memory, saved into a temporary user folder and
 * fetched by name, with options after a question mark. Textures fetched by name are shared, so a
 * test that needs a fresh one asks for noqueue or for options not used before. Pixels are read
 * back from the texture or from the drawn screen, and the order of red and blue in locked pixels
 * depends on the kind of texture.
 */
#include "engine/render/texture.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/render/draw_spec.h"
#include "engine/render/gles/gles_texture_data.h"
#include "engine/render/images/image_files.h"
#include "engine/render/proxy_texture.h"
#include "engine/render/surface_texture.h"
#include "tests/support/gl_test.h"
#include "tests/support/temp_folder.h"

#include <GLES/gl.h>

using namespace OV51;

class Textures : public TDrawingTest {
protected:
    // A picture of 5 x 3 pixels with the colours of the table in its first two
    static TPicture Small(bool alpha) {
        // The factors keep each channel within a byte: the last pixel, number 14, has red 238,
        // green 129, blue 70 and alpha 224. An odd size that is no power of two also brings the
        // padding into play.
        TPicture picture;
        picture.Allocate(5, 3);
        picture.hasAlpha = alpha;
        for (unsigned i = 0; i < 15; ++i)
            picture.pixels[i] = TColor32(uint8_t(i * 17), uint8_t(255 - i * 9), uint8_t(i * 5),
                                         alpha ? uint8_t(i * 16) : 255);
        picture.pixels[0] = TColor32(0xFF, 0x80, 0x40, 0xFF);
        picture.pixels[1] = TColor32(0x12, 0x34, 0x56, alpha ? 0x78 : 0xFF);
        return picture;
    }
    void Save(const std::string& name, const TPicture& picture) {
        // A failed assertion leaves only this helper. The test goes on and fails later, at the
        // missing file.
        ASSERT_TRUE(EzPngSaveImage("user:" + str(name), picture));
    }

    static TPicture Flat(unsigned width, unsigned height, TColor32 color) {
        TPicture picture;
        picture.Allocate(width, height);
        std::fill(picture.pixels.begin(), picture.pixels.end(), color);
        return picture;
    }

    // Writes only the columns of the picture and steps by the pitch, so the padding stays as it
    // was. It is meant for textures that are not slow, whose locked pixels have red and blue
    // exchanged.
    static void Paint(const std::shared_ptr<TTexture>& texture, TColor32 color) {
        TColor32* pixels;
        unsigned  pitch;
        ASSERT_TRUE(texture->Lock(&pixels, &pitch, TTexture::kWriteOnly));
        for (int y = 0; y < texture->GetHeight(); ++y)
            std::fill_n(pixels + size_t(y) * pitch, texture->GetWidth(),
                        TColor32(color.Blue(), color.Green(), color.Red(), color.Alpha())); // GL's order
        texture->Unlock();
    }

    // The folder is declared first, so it exists before the asset manager and outlives it.
    TTempFolder   mFolder;
    TAssetManager mAssets;
};

// What is left of a channel of so many bits when it is read back as a byte
static int Kept(int value, int bits) {
    // With 5 bits, 0x80 becomes 16 of 31 steps and reads back as 131. With 1 bit, 0x78 becomes 0.
    // Zero bits would divide by zero, so callers must leave out a channel that is not stored.
    const int steps = (1 << bits) - 1;
    return (value >> (8 - bits)) * 255 / steps;
}

TEST_F(Textures, EveryPixelFormatKeepsWhatItHasRoomFor) {
    const struct {
        const char* option;
        int         red, green, blue, alpha; // bits
    } kFormats[] = {{"8888", 8, 8, 8, 8}, {"565", 5, 6, 5, 0}, {"4444", 4, 4, 4, 4}, {"5551", 5, 5, 5, 1}};
    for (const bool alpha : {false, true}) {
        const TPicture picture = Small(alpha);
        Save("small.png", picture);
        for (const auto& format : kFormats) {
            SCOPED_TRACE(str::getFormatted("%s, alpha %d", format.option, alpha).get_utf8());
            // The file is written anew for each round under the same name. With noqueue a new
            // texture is made, where a shared one could still hold the picture of the round
            // before.
            const auto   texture = TTexture::Get(str("user:small.png?noqueue,") + format.option);
            const TImage image = TImage::FromTexture(texture);
            ASSERT_EQ(image.pixels.size(), 15u);
            for (unsigned i = 0; i < 15; ++i) {
                const TColor32 is = image.pixels[i], was = picture.pixels[i];
                // Without alpha in the picture or in the format, the pixel must be opaque. This
                // also keeps Kept from being called with 0 bits.
                const int      opacity = alpha && format.alpha ? Kept(was.Alpha(), format.alpha) : 255;
                // One step either way is allowed, because the widening to a byte may round
                // differently.
                EXPECT_NEAR(is.Red(), Kept(was.Red(), format.red), 1) << i;
                EXPECT_NEAR(is.Green(), Kept(was.Green(), format.green), 1) << i;
                EXPECT_NEAR(is.Blue(), Kept(was.Blue(), format.blue), 1) << i;
                EXPECT_NEAR(is.Alpha(), opacity, 1) << i;
            }
            EXPECT_EQ(glGetError(), unsigned(GL_NO_ERROR));
        }
    }
}

TEST_F(Textures, AChangedPixelIsSavedAndReadAgain) {
    Save("small.png", Small(true));
    for (const char* options : {"", "?slow", "?4444"}) {
        SCOPED_TRACE(options);
        const auto texture = TTexture::Get(str("user:small.png") + options);
        TColor32*  pixels;
        unsigned   pitch;
        ASSERT_TRUE(texture->Lock(&pixels, &pitch, TTexture::kReadWrite));
        // The refused lock must leave both variables alone, since the pixel below is written
        // through them.
        EXPECT_FALSE(texture->Lock(&pixels, &pitch, TTexture::kReadOnly)); // it is locked
        // 0xEE and 0x22 are 14 and 2 times 17, so they survive four bits per channel without loss.
        const uint8_t red = 0xEE, blue = 0x22;
        // Column 4 of row 2, the last pixel. A slow texture keeps red first, the others take blue
        // first.
        pixels[2 * pitch + 4] = texture->IsSlow() ? TColor32(red, 0, blue, 255) : TColor32(blue, 0, red, 255);
        texture->Unlock();

        const TImage changed = TImage::FromTexture(texture);
        EXPECT_EQ(changed.At(4, 2), TColor32(red, 0, blue, 255));
        ASSERT_TRUE(texture->Save("user:saved.png", 1));
        TPicture saved;
        ASSERT_TRUE(EzPngLoadImage("user:saved.png", &saved));
        EXPECT_EQ(saved.pixels, changed.pixels);
        // The ending chooses the file format, and this one cannot be written.
        EXPECT_FALSE(texture->Save("user:saved.bmp", 1));
    }
}

// A picture of 512 x 384 on a screen of 1024 x 768
TEST_F(Textures, ALargeWindowShowsFinePicturesUntilSomebodyCountsTheirPixels) {
    const TColor32 coarse(255, 0, 0, 255), fine(0, 0, 255, 255), edge(0, 255, 0, 255);
    // Twice the size of the coarse picture, with one odd pixel at column 7 of row 5 to show where
    // each fine pixel goes.
    TPicture       large = Flat(24, 16, fine);
    large.pixels[5 * 24 + 7] = edge;
    Save("a.png", Flat(12, 8, coarse));
    Save("a@2x.png", large);
    const auto texture = TTexture::Get("user:a");
    const auto draw = [&] { return Draw([&] { texture->DrawSprite(16, 14); }); };
    EXPECT_EQ(draw().At(16, 14), coarse);

    mDisplay->SetDisplayMode({512, 384, 0, true});
    mRenderer->SetViewport({0, 0, 512, 384});
    mDisplay->Redraw();
    // The sprite covers 12 x 8 from (10, 10). The image now has twice as many pixels each way, so
    // it reaches from (20, 20) to (43, 35), and the marked pixel is at (27, 25).
    const TImage image = draw();
    EXPECT_EQ(image.At(20, 20), fine);
    EXPECT_EQ(image.At(43, 35), fine);
    EXPECT_EQ(image.At(44, 36), TColor32(0, 0, 0, 255));
    EXPECT_EQ(image.At(27, 25), edge);
    // The size stays that of the coarse picture, so code that lays things out sees no difference.
    EXPECT_EQ(texture->GetWidth(), 12);
    EXPECT_EQ(texture->GetHeight(), 8);

    // Reading the pixels makes the texture go back to the coarse picture, whose last pixel is at
    // (11, 7). From then on it is drawn that way too.
    const TImage pixels = TImage::FromTexture(texture);
    EXPECT_EQ(pixels.At(11, 7), coarse);
    EXPECT_EQ(draw().At(20, 20), coarse);
}

TEST_F(Textures, NamesFindFilesAndOptionsFollowThem) {
    Save("a.png", Small(true));
    Save("both.png", Small(true));
    ASSERT_TRUE(EzJpegSaveImage("user:both.jpg", 1, Small(false)));
    mFolder.Write("user/a.bmp", "BM");
    // A name without an ending finds the JPEG before the PNG, and the options are carried over
    // behind the ending. A file with an ending that is not supported counts as missing, even
    // though it exists.
    const struct {
        const char *name, *file;
    } kNames[] = {{"user:a", "user:a.png"},
                  {"user:a?alpha,565", "user:a.png?alpha,565"},
                  {"user:both", "user:both.jpg"},
                  {"user:both.png", "user:both.png"},
                  {"user:a.bmp", ""},
                  {"user:none", ""}};
    for (const auto& [name, file] : kNames) EXPECT_EQ(TSurfaceTexture::Find(name), file) << name;
    // The same name gives the same object while it is in use, but noqueue gives a new one each
    // time.
    EXPECT_EQ(TTexture::Get("user:a"), TTexture::Get("user:a"));
    EXPECT_NE(TTexture::Get("user:a?noqueue"), TTexture::Get("user:a?noqueue"));
    EXPECT_FALSE(TTexture::Get("user:none"));

    mFolder.Write("assets/textureflags.xml", R"(<flags><any name="user:a" flags="slow"/></flags>)");
    TTexture::ReadTextureFlagsFile();
    const auto flagged = TTexture::Get("user:a?noalpha");
    // The flags of the file are added behind the options of the name, and both take effect.
    EXPECT_EQ(flagged->GetName(), "user:a?noalpha,slow");
    EXPECT_TRUE(flagged->IsSlow());
    EXPECT_FALSE(flagged->HasAlpha());
    // An empty file removes the flags. The check uses another option, since the name used before
    // may still stand for the slow texture.
    mFolder.Write("assets/textureflags.xml", "");
    TTexture::ReadTextureFlagsFile();
    EXPECT_FALSE(TTexture::Get("user:a?mipmap")->IsSlow());
}

TEST_F(Textures, MasksGiveAlphaAndSurviveAPurge) {
    Save("image.png", Flat(8, 8, TColor32(10, 20, 30, 255)));
    // The red channel of a mask becomes alpha, here 77. The word slow in its name must not be
    // taken for the option.
    Save("slow_mask.png", Flat(8, 8, TColor32(77, 0, 0, 255)));
    Save("half_mask.png", Flat(4, 4, TColor32(77, 0, 0, 255)));
    const auto alphaAt = [](const std::shared_ptr<TTexture>& texture, int x) {
        return TImage::FromTexture(texture).At(x, x).Alpha();
    };
    // The same mask given in two ways: as an option and by merging two names.
    for (const auto& texture : {TTexture::Get("user:image?mask=user:slow_mask,norotate"),
                                TTexture::GetMerged("user:image", "user:slow_mask")}) {
        // The second round begins after a purge, so the picture and its mask have to be loaded
        // again and give the same alpha.
        for (int i = 0; i < 2; ++i) {
            EXPECT_EQ(alphaAt(texture, 7), 77);
            EXPECT_FALSE(texture->IsSlow()); // the mask's name is no option
            texture->Purge();
            EXPECT_EQ(texture->GetLoadState(), TAsset::kNotLoaded);
        }
    }
    // A smaller mask is not stretched. It covers the upper left 4 x 4 pixels, so pixel 3 has its
    // alpha and pixel 4 stays opaque.
    const auto partly = TTexture::Get("user:image?mask=user:half_mask");
    EXPECT_EQ(alphaAt(partly, 3), 77);
    EXPECT_EQ(alphaAt(partly, 4), 255);
    // With a mask that is missing there is still a texture, but it has no size.
    EXPECT_FALSE(TTexture::Get("user:image?mask=user:missing")->GetWidth());

    // A mask beside a photograph is found at each load, and may change meanwhile.
    ASSERT_TRUE(EzJpegSaveImage("user:photo.jpg", 1, Flat(8, 8, TColor32(10, 20, 30, 255))));
    Save("photo.mask.png", Flat(8, 8, TColor32(50, 0, 0, 255)));
    const auto photo = TTexture::Get("user:photo");
    EXPECT_EQ(alphaAt(photo, 0), 50);
    Save("photo.mask.png", Flat(8, 8, TColor32(60, 0, 0, 255)));
    // Restore reads both files again, so the new mask shows without a new texture.
    photo->Restore();
    EXPECT_EQ(alphaAt(photo, 0), 60);
}

TEST_F(Textures, TooLargeForTheGpuMeansSlowOrNothing) {
    // One pixel more than the GPU takes, in a single row so that the file stays small.
    const unsigned tooWide = unsigned(TTexture::GetMaxTextureSize()) + 1;
    Save("wide.png", Flat(tooWide, 1, TColor32(1, 2, 3, 255)));
    // Too large leaves a texture of width 0. A slow texture does not have this limit.
    EXPECT_EQ(TTexture::Get("user:wide")->GetWidth(), 0);
    EXPECT_EQ(TTexture::Get("user:wide?slow")->GetWidth(), int(tooWide));
    TPlatform::SetConfig("autoslow", "1");
    // The extra option makes this a new name, so the failed texture from above is not found again.
    EXPECT_TRUE(TTexture::Get("user:wide?norotate")->IsSlow());
    // The setting is shared by the whole program and has to be put back for later tests.
    TPlatform::SetConfig("autoslow", "");
}

TEST_F(Textures, CopiesGoBetweenAnyTwoKindsAndToTheScreen) {
    const TColor32 kRed(255, 0, 0, 255), kGrey(90, 90, 90, 255);
    TPicture       source = Flat(6, 4, kRed);
    // Only the first row is grey, so a copy that starts at the wrong row or comes out upside down
    // shows.
    for (unsigned x = 0; x < 6; ++x) source.Row(0)[x] = kGrey;
    Save("source.png", source);
    for (const char* name : {"user:source", "user:source?slow"}) {
        const auto from = TTexture::Get(name);
        for (const auto type : {TTexture::kPlain, TTexture::kSlow}) {
            SCOPED_TRACE(str::getFormatted("%s to kind %d", name, type).get_utf8());
            const auto  to = TTexture::Create(9, 7, true, type, "");
            const TRect all{0, 0, 6, 4};
            // Columns 2 to 5 of the source land on 0 to 3, and its rows on 1 to 4. Column 4
            // therefore stays clear.
            from->CopyPixels(-2, 1, &all, to); // the left columns fall off
            // Without a rectangle the whole picture is copied. From (6, 5) only three columns and
            // two rows fit into 9 x 7, and the rest is cut off.
            from->CopyPixels(6, 5, nullptr, to);
            const TImage image = TImage::FromTexture(to);
            EXPECT_EQ(image.At(0, 0).value, 0u);
            EXPECT_EQ(image.At(0, 1), kGrey);
            EXPECT_EQ(image.At(3, 4), kRed);
            EXPECT_EQ(image.At(4, 4).value, 0u);
            EXPECT_EQ(image.At(8, 5), kGrey);
            EXPECT_EQ(image.At(8, 6), kRed);
        }
        Draw([] {});
        // Without a target the copy goes to the screen. An empty frame before it makes the
        // surroundings black.
        from->CopyPixels(20, 30, nullptr, nullptr);
        const TImage screen = ReadScreen();
        EXPECT_EQ(screen.At(20, 30), kGrey) << name;
        EXPECT_EQ(screen.At(25, 33), kRed) << name;
        EXPECT_EQ(screen.At(20, 29), TColor32(0, 0, 0, 255)) << name;
    }
}

TEST_F(Textures, QuadsFollowTheDrawSpecification) {
    const auto texture = TTexture::Create(100, 50, false, TTexture::kPlain, "");
    // Gives the four corners in the order upper left, upper right, lower right and lower left, as
    // seen before any flip or turn. The registration point and source rectangle are filled in each
    // time, and the flags decide whether they count.
    const auto corners = [&](uint32_t flags) {
        TDrawSpec spec({0, 0}, 1, 1, flags);
        spec.registrationPoint = {10, 5};
        spec.sourceRect = {0, 0, 20, 40};
        std::vector<TVec2> result(4);
        TVec2              uv[2];
        texture->GetRenderVerts(spec, result.data(), uv);
        return result;
    };
    using TCorners = std::vector<TVec2>;
    // Without flags, the whole 100 x 50 lies around the origin.
    EXPECT_EQ(corners(0), (TCorners{{-50, -25}, {50, -25}, {50, 25}, {-50, 25}}));
    // With 8 the registration point (10, 5) comes to the origin, so the left edge is at -10 and
    // the right one at 90.
    EXPECT_EQ(corners(8), (TCorners{{-10, -5}, {90, -5}, {90, 45}, {-10, 45}}));
    // Adding 1 mirrors the picture about the registration point: -10 becomes 10 and 90 becomes
    // -90.
    EXPECT_EQ(corners(8 | 1), (TCorners{{10, -5}, {-90, -5}, {-90, 45}, {10, 45}}));
    // Adding 16 counts the registration point from the other side. The mirrored picture then
    // covers the same place as with 8 alone.
    EXPECT_EQ(corners(8 | 1 | 16), (TCorners{{90, -5}, {-10, -5}, {-10, 45}, {90, 45}}));
    // With 4 only the source rectangle of 20 x 40 is drawn, and 32 turns it by a quarter: (-10,
    // -20) becomes (20, -10).
    EXPECT_EQ(corners(4 | 32), (TCorners{{20, -10}, {20, 10}, {-20, 10}, {-20, -10}}));
}

TEST_F(Textures, ARegionDrawsItsPartHoweverItIsStored) {
    // A frame of 4 x 2 with one corner marked, stored upright at (1, 1) and turned at (6, 1)
    const TColor32 kMark(255, 255, 0, 255), kRest(0, 0, 255, 255);
    TPicture       page = Flat(10, 10, TColor32(255, 0, 0, 255));
    for (unsigned y = 0; y < 2; ++y)
        for (unsigned x = 0; x < 4; ++x) {
            page.Row(1 + y)[1 + x] = x + y ? kRest : kMark;
            // Turned, the pixel (x, y) is at column 6 + y and row 4 - x. The marked corner
            // therefore moves to (6, 4), the lower left of its place.
            page.Row(1 + 3 - x)[6 + y] = x + y ? kRest : kMark;
        }
    Save("page.png", page);
    const auto backing = TTexture::Get("user:page");
    for (const bool rotated : {false, true}) {
        // The place is given as it lies on the page, 2 wide and 4 high when turned. The region
        // still reports 4 x 2.
        const TRect place = rotated ? TRect{6, 1, 8, 5} : TRect{1, 1, 5, 3};
        const auto  region = TProxyTexture::Create("region?norotate", place, backing, rotated);
        EXPECT_EQ(region->GetWidth(), 4);
        EXPECT_EQ(region->GetHeight(), 2);
        EXPECT_TRUE(region->IsNoRotate());
        // The region covers columns 10 to 13 and rows 10 and 11. Red from the page around it would
        // show that the wrong part was taken.
        const TImage image = Draw([&] { region->DrawSprite(12, 11); });
        EXPECT_EQ(image.At(10, 10), kMark) << rotated;
        EXPECT_EQ(image.At(13, 11), kRest) << rotated;
        EXPECT_EQ(image.At(13, 10), kRest) << rotated;
        EXPECT_EQ(image.At(14, 10), TColor32(0, 0, 0, 255)) << rotated;
    }
    EXPECT_FALSE(TProxyTexture::Create("none", {0, 0, 1, 1}, nullptr, false));
}

TEST_F(Textures, NothingForeignBleedsInAtTheEdgeOfAScaledPicture) {
    Save("flat.png", Flat(5, 5, TColor32(200, 100, 50, 255)));
    // The padding around a loaded picture and around one written through a lock is filled on
    // different occasions, so both are tried.
    const auto loaded = TTexture::Get("user:flat");
    const auto written = TTexture::Create(5, 5, true, TTexture::kPlain, "");
    Paint(written, TColor32(200, 100, 50, 255));
    for (const auto& texture : {loaded, written}) {
        // Twenty times as large, the five pixels cover 50 to 149. Row and column 148 lie close to
        // the lower and right edges, where smoothing would mix in the padding of the stored
        // texture.
        const TImage image = Draw([&] { texture->DrawSprite(100, 100, 1, 20); });
        for (int i = 51; i < 149; ++i) {
            ASSERT_EQ(image.At(i, 148), TColor32(200, 100, 50, 255)) << i;
            ASSERT_EQ(image.At(148, i), TColor32(200, 100, 50, 255)) << i;
        }
    }
}

TEST_F(Textures, WhatIsDrawnKeepsThePixelsOfItsMoment) {
    const TColor32 kRed(255, 0, 0, 255), kBlue(0, 0, 255, 255);
    const auto     texture = TTexture::Create(8, 8, true, TTexture::kPlain, "");
    Paint(texture, kRed);
    const TImage image = Draw([&] {
        texture->DrawSprite(10, 10);
        // The first sprite may still be waiting in a batch here. It has to be drawn before the
        // pixels change, or it would turn blue as well.
        Paint(texture, kBlue);
        texture->DrawSprite(30, 10);
        // The same holds for Clear: the second sprite must keep its blue.
        texture->Clear();
    });
    EXPECT_EQ(image.At(10, 10), kRed);
    EXPECT_EQ(image.At(30, 10), kBlue);
}
