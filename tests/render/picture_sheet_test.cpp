// Every picture format and option side by side, as the engine loads and draws them.
#include "engine/render/draw_spec.h"
#include "engine/render/texture.h"
#include "engine/render/tile_atlas.h"
#include "engine/render/tile_texture.h"
#include "tests/support/gl_test.h"
#include "tests/support/test_bundle.h"

using namespace OV51;

// A canvas of 768 x 480 pixels cut into 24 cells, filled row by row and compared with one stored
// picture. The textures are gathered first and drawn later, so their order in the list decides
// their cells.
class PictureSheet : public TDrawingTest {
protected:
    static constexpr int kColumns = 6, kRows = 4, kCellWidth = 128, kCellHeight = 120;

    PictureSheet()
        : TDrawingTest(kColumns * kCellWidth, kRows * kCellHeight) {}

    // Being a member, the bundle is set up after the drawing fixture beneath it and is gone before
    // that is torn down.
    TTestBundle mBundle;
};

TEST_F(PictureSheet, ShowsEveryFormat) {
    // These twenty names fill the cells from the upper left. Inserting one moves those behind it,
    // so the stored picture must change too. With the three textures added below there are 23, and
    // the last cell stays free for the flipped one.
    const char* const                      kNames[] = {"pictures/cake",      "pictures/cake?noalpha",
                                                       "pictures/cake?565",  "pictures/cake?5551",
                                                       "pictures/cake?4444", "pictures/photo",
                                                       "pictures/cut_out",   "pictures/stencil",
                                                       "pictures/photo?565", "pictures/wavelet",
                                                       "pictures/web",       "pictures/web?webp16bit",
                                                       "pictures/8888",      "pictures/4444",
                                                       "pictures/5551",      "pictures/565",
                                                       "pictures/pvrtc4",    "pictures/pvrtc2",
                                                       "pictures/packed",    "pictures/photo?mask=pictures/cut_out.mask"};
    std::vector<std::shared_ptr<TTexture>> textures;
    for (const char* name : kNames) textures.push_back(TTexture::Get(name));
    // A slow picture is never drawn itself.
    textures.push_back(TTexture::Create(120, 112, true, TTexture::kPlain, ""));
    // The copy into a plain texture makes the slow picture visible. At 120 x 112 it leaves a
    // margin of four pixels in its cell.
    TTexture::Get("pictures/cake?slow")->CopyPixels(0, 0, nullptr, textures.back());
    const auto atlas = TTileAtlas::Get("pictures/atlas/coords.tal");
    for (const char* name : {"pink", "mint"}) {
        const auto part = TTileTextureDescriptor::Get(name);
        ASSERT_TRUE(part) << name;
        textures.push_back(part->GetOrCreateTileTexture());
    }

    ExpectPicture(Draw([&] {
                      // A checkerboard with squares of 12 pixels, so transparent parts can be told
                      // from opaque ones. The step from (0, 0) to (12, 0) changes the colour, the
                      // step to (12, 12) does not.
                      for (int y = 0; y < kRows * kCellHeight; y += 12)
                          for (int x = 0; x < kColumns * kCellWidth; x += 12)
                              mRenderer->FillRect(TRect{x, y, x + 12, y + 12},
                                                  (x + y) / 12 % 2 ? TColor{0.62f, 0.78f, 0.8f, 1}
                                                                   : TColor{0.55f, 0.72f, 0.75f, 1});
                      // Draw has already begun 2D, and a second Begin2d without End2d is refused.
                      mRenderer->End2d();
                      mRenderer->Begin2d();
                      for (size_t i = 0; i < textures.size(); ++i) {
                          // A failed assertion leaves only this lambda, so the comparison below
                          // still runs with what was drawn so far.
                          ASSERT_TRUE(textures[i]) << i;
                          // Number 7 is in column 1 of row 1, so its middle is at (192, 180).
                          textures[i]->DrawSprite(float(i % kColumns * kCellWidth + kCellWidth / 2),
                                                  float(i / kColumns * kCellHeight + kCellHeight / 2));
                      }
                      // The middle of the last cell is (704, 420), where number 23 would go. A
                      // 24th texture in the list would end up beneath this one.
                      const auto last = TTileTextureDescriptor::Get("pink")->GetOrCreateTileTexture();
                      last->DrawSprite(kColumns * kCellWidth - kCellWidth / 2,
                                       kRows * kCellHeight - kCellHeight / 2, 1, 1, 0,
                                       TDrawSpec::kFlipHorizontal);
                  }),
                  "picture_formats");
}
