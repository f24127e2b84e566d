/*
 * Draws text as it appears in use, on a page of 640 by 480 with the fonts of the bundle and of the
 * system. The first test compares the page with a stored picture; the others count dark or opaque
 * pixels in places where text must or must not be. Write adds a text to the page and keeps it in
 * the fixture until the test ends. The fixture also changes the working directory and the file
 * system, and its destructor puts them back along with the preferred language.
 */
#include "engine/files/file.h"
#include "engine/render/texture.h"
#include "engine/text/mini_vec_draw.h"
#include "engine/text/mvec_font.h"
#include "engine/text/text_sprite.h"
#include "tests/support/folders.h"
#include "tests/support/gl_test.h"

#include <filesystem>

using namespace OV51;

// What a player reads, in the bundle's fonts and in the system's.
class Page : public TDrawingTest {
protected:
    Page()
        : TDrawingTest(640, 480) {
        // mBefore already holds the old directory, as members are initialised before this body
        // runs. The scan must come after the change, since it looks from the working directory.
        std::filesystem::current_path(BundleFolder());
        TFile::ScanForResources();
    }
    ~Page() override {
        // The language is set for all texts and not for a single one, so it would carry over into
        // the next test.
        TTextGraphic::SetPreferredLanguage("en");
        TFile::ShutDownFileSystem();
        std::filesystem::current_path(mBefore);
    }

    void Write(const str& text, TRect box, unsigned flags, const str& font, unsigned size,
               TColor color = kInk) {
        // The sides become a width and a height: 20, 10, 620, 70 gives 600 by 60. They must not be
        // the wrong way round, as a negative difference would turn into a huge unsigned number.
        mTexts.emplace_back(TTextGraphic::Create(text, unsigned(box.right - box.left),
                                                 unsigned(box.bottom - box.top), flags, font, size, color));
        mTexts.back()->Draw({float(box.left), float(box.top)}, 480, 1, 1, nullptr);
    }
    void DrawPaper() { mRenderer->FillRect(TRect{0, 0, 640, 480}, TColor{0.96f, 0.87f, 0.68f, 1}); }

    static constexpr TColor kInk{0.23f, 0.12f, 0.3f, 1}, kWhite{1, 1, 1, 1};
    const str               kTitle = "fonts/vagrounded.mvec", kReading = "fonts/arial.mvec";

    std::filesystem::path                      mBefore = std::filesystem::current_path();
    TFontData                                  mFonts;
    TQkMiniVecDraw                             mGlyphs;
    std::vector<std::unique_ptr<TTextGraphic>> mTexts; // drawn when the frame ends, so they live until then
};

TEST_F(Page, InTheBundlesFonts) {
    // Created outside the frame's function, so that like the texts in mTexts it is still there
    // when the frame ends.
    const auto sign = TTextSprite::Create(150, 60, TTextGraphic::kCenter | TTextGraphic::kMiddle, kTitle, 26,
                                          {0.75f, 0.15f, 0.2f, 1}, 0);
    sign->SetText("Closed<br>for lunch");
    sign->mSpec.matrix.Rotate(-0.25f);
    // The position is set after the turn and replaces that row of the matrix, so the sign turns
    // about its own middle and ends up exactly here.
    sign->mSpec.matrix.m[2] = {540, 390, 1};

    ExpectPicture(
        Draw([&] {
            DrawPaper();
            Write("<outline size='3' color='a8324a' track='wide'>Quilla at the Fair</outline>",
                  {20, 10, 620, 70}, TTextGraphic::kCenter | TTextGraphic::kMiddle, kTitle, 52, kWhite);
            Write(
                "Your guests are <b>hungry</b>, and the <font color='c03040'>roller coaster</font> leaves in "
                "<i>five</i> "
                "minutes. Serve them <u>in the order of their hearts</u>, keep the dishes clean and never, "
                "ever let a "
                "pirate wait for his soup.<br pad='8'>Tap <a id='help' color='2060c0'>here</a> for help \\<3",
                {20, 84, 400, 300}, 0, kReading, 22);
            Write(
                "<right>Day 12</right>Soup<tab pos='130'>$ 15<br>Lemonade<tab pos='130'>$ 8<br>Fish & chips",
                {430, 84, 620, 220}, 0, kTitle, 24);
            // Letters of 40 cannot hold this sentence in a box of 190 by 60, so the flag has to
            // make them smaller.
            Write("This notice is far too long for its little board, so it is written smaller until all of "
                  "it fits.",
                  {430, 230, 620, 290}, TTextGraphic::kAutoShrink | TTextGraphic::kCenter,
                  "fonts/rockwell.mvec", 40);
            Write("Съешь ещё этих мягких французских булок · Zażółć gęślą jaźń · Größe", {20, 310, 440, 380},
                  0, kTitle, 20);
            Write("<outline size='1' color='000000'><b>$250</b></outline>", {20, 400, 120, 460},
                  TTextGraphic::kCenter | TTextGraphic::kMiddle, kReading, 30, {1, 0.85f, 0.2f, 1});
            Write("<outline size='2' color='ffffff'>+50</outline>", {120, 400, 220, 460},
                  TTextGraphic::kRight | TTextGraphic::kBottom, kTitle, 44, {0.1f, 0.55f, 0.2f, 1});
            sign->Draw({});
        }),
        "text_page");
}

TEST_F(Page, ATextCanBeCopiedAlsoOnceItIsOnTheScreen) {
    const std::unique_ptr<TTextGraphic> text(TTextGraphic::Create("Soup", 200, 60, 0, kTitle, 40, kInk));
    // Puts the text on the screen first, so the copy below is made from a text that has been drawn
    // before.
    Draw([&] { text->Draw({0, 0}, 60); });
    const auto copy = TTexture::Create(200, 60, true, TTexture::kPlain, "");
    // This time the target is a texture, and the call stands outside of any frame.
    text->Draw({0, 0}, 60, 1, 1, copy);
    const TImage image = TImage::FromTexture(copy);
    EXPECT_GT(std::count_if(image.pixels.begin(), image.pixels.end(),
                            [](TColor32 pixel) { return pixel.Alpha() > 200; }),
              300);
}

// Counters stand at the origin and are placed by their offset alone.
TEST_F(Page, ATextSpriteShowsItsTextAtAnyOffset) {
    const auto counter = TTextSprite::Create(100, 40, TTextGraphic::kCenter, kTitle, 30, kInk, 0);
    counter->SetText("8");
    // The offset is subtracted: -300, -200 puts the corner of the box at 300, 200. The box is 100
    // wide and the digit centred, so it shows around x = 350, which is the middle of the area
    // checked below.
    counter->SetOffset({-300, -200});
    const TImage page = Draw([&] {
        DrawPaper();
        counter->Draw({});
    });
    int          inside = 0, outside = 0;
    for (int y = 0; y < 480; ++y)
        for (int x = 0; x < 640; ++x)
            (x >= 330 && x < 370 && y >= 200 && y < 240 ? inside : outside) += page.At(x, y).Green() < 128;
    EXPECT_GT(inside, 30);
    EXPECT_EQ(outside, 0);
}

TEST_F(Page, InTheSystemsFonts) {
    // Set before the texts are made, so that it already holds when they look for their fonts.
    TTextGraphic::SetPreferredLanguage("zh-Hans");
    const TImage page = Draw([&] {
        DrawPaper();
        Write("<outline size='3'>奎拉在游乐园</outline>", {20, 10, 620, 70},
              TTextGraphic::kCenter | TTextGraphic::kMiddle, kTitle, 52, kInk);
        Write("客人们都<b>饿了</"
              "b>，过山车五分钟后就要出发。请按照红心的顺序上菜，保持餐具干净，千万不要让海盗等他的汤。<br>"
              "点击<a id='help'>这里</a>获取帮助。",
              {20, 84, 400, 300}, 0, kReading, 22);
        // The colour given here is fully transparent, so ink can come only from the colour in the
        // markup, whose green of 48 counts as dark.
        Write("<font color='c03040'>今日特价</font>", {430, 84, 620, 220}, TTextGraphic::kRight, kTitle, 24,
              {0, 0, 0, 0});
    });
    // Which font that is depends on the system, so only where it stands is certain.
    const auto countInk = [&](TRect box) {
        int count = 0;
        for (int y = box.top; y < box.bottom; ++y)
            for (int x = box.left; x < box.right; ++x) count += page.At(x, y).Green() < 128;
        return count;
    };
    EXPECT_GT(countInk({190, 10, 450, 70}), 1000); // the title, in the middle
    // The title is centred, so both margins of the page must stay empty.
    EXPECT_EQ(countInk({0, 10, 160, 70}) + countInk({480, 10, 640, 70}), 0);
    // Lines of 22 from y = 84 on: the sentence takes three and ends at 150, the line after the
    // break ends at 172, and nothing may follow below.
    EXPECT_GT(countInk({20, 84, 400, 152}), 1000);
    EXPECT_GT(countInk({20, 152, 200, 172}), 100); // after the line break
    EXPECT_EQ(countInk({20, 174, 400, 300}), 0);
    // Aligned to the right, the text ends near x = 620, and its one line of 24 reaches from 84 to
    // 108.
    EXPECT_GT(countInk({530, 84, 620, 108}), 100); // in the colour of its markup
}
