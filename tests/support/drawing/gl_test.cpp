/*
 * Lets tests draw with the engine without a screen and compare the result with stored pictures.
 * TDrawingTest sets up display and renderer, Draw runs one frame and reads it back as a TImage,
 * and ExpectPicture holds that against a PNG file. A TImage has its rows from top to bottom
 * without gaps, four bytes a pixel.
 */
#include "tests/support/gl_test.h"
#include "tests/support/folders.h"

#include "engine/core/system.h"
#include "engine/render/display.h"
#include "engine/render/gles/gl_draw.h"
#include "engine/render/texture.h"

#include <png.h>

#include <cstdlib>
#include <cstring>
#include <filesystem>

using namespace OV51;

bool TImage::SavePng(const std::string& path) const {
    std::filesystem::create_directories(std::filesystem::path(path).parent_path());
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    image.width = png_uint_32(width);
    image.height = png_uint_32(height);
    image.format = PNG_FORMAT_BGRA;
    return png_image_write_to_file(&image, path.c_str(), 0, pixels.data(), 0, nullptr) != 0;
}

// The first call reads only the header, which gives the size to allocate; the format set after it
// makes libpng convert other kinds of PNG. A failure gives an image without pixels.
TImage TImage::LoadPng(const std::string& path) {
    TImage    result;
    png_image image = {};
    image.version = PNG_IMAGE_VERSION;
    if (!png_image_begin_read_from_file(&image, path.c_str())) return result;
    image.format = PNG_FORMAT_BGRA;
    result.width = int(image.width);
    result.height = int(image.height);
    result.pixels.resize(size_t(image.width) * image.height);
    if (!png_image_finish_read(&image, nullptr, result.pixels.data(), 0, nullptr)) return {};
    return result;
}

TImage TImage::FromTexture(const std::shared_ptr<TTexture>& texture) {
    TImage     image;
    TColor32*  pixels = nullptr;
    unsigned   pitch = 0;
    const bool slow = texture->IsSlow();
    if (!texture->Lock(&pixels, &pitch, TTexture::kReadOnly)) return image;
    image.width = texture->GetWidth();
    image.height = texture->GetHeight();
    for (int y = 0; y < image.height; ++y) {
        for (int x = 0; x < image.width; ++x) {
            // The pitch counts pixels, not bytes, and may exceed the width: with a pitch of 8, x =
            // 3 in row 2 is pixel 19.
            const TColor32 p = pixels[size_t(y) * pitch + size_t(x)];
            // Pixels from the GPU have red and blue the other way round.
            image.pixels.push_back(slow ? p : TColor32(p.Blue(), p.Green(), p.Red(), p.Alpha()));
        }
    }
    texture->Unlock();
    return image;
}

void ExpectPicture(const TImage& drawn, const std::string& name, int tolerance) {
    const std::string stored = TestsFolder() + "/pictures/" + name + ".png";
    // With this variable set, the picture is stored as the new model and nothing is compared.
    if (std::getenv("UPDATE_PICTURES")) {
        EXPECT_TRUE(drawn.SavePng(stored));
        return;
    }
    const TImage expected = TImage::LoadPng(stored);
    size_t       different = 0;
    if (expected.width == drawn.width && expected.height == drawn.height) {
        for (size_t i = 0; i < drawn.pixels.size(); ++i) {
            uint8_t a[4], b[4];
            std::memcpy(a, &drawn.pixels[i], 4);
            std::memcpy(b, &expected.pixels[i], 4);
            bool same = true;
            // Each of the four channels may differ by the tolerance on its own.
            for (int c = 0; c < 4; ++c) same &= std::abs(a[c] - b[c]) <= tolerance;
            different += !same;
        }
        // One pixel in a thousand may be wrong, so 307 of 640 x 480; a picture of fewer than 1000
        // pixels must match throughout. One of another size, or without a readable model, always
        // fails.
        if (different <= drawn.pixels.size() / 1000) return;
    }
    const std::string actual = "/tmp/pictures/" + name + ".png";
    drawn.SavePng(actual);
    ADD_FAILURE() << actual << " (" << drawn.width << " x " << drawn.height << ") differs from " << stored
                  << " (" << expected.width << " x " << expected.height << ") in " << different << " pixels";
}

TDrawingTest::TDrawingTest(int width, int height) {
    // SDL reads this when its video part starts, so it must come before the display is made.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    if (qkThreadId() != 0) qkSetThreadId();
    mDisplay = TDisplay::CreateInstance();
    if (!mDisplay) std::abort();
    TDisplay::MakeGLContextCurrent();
    mDisplay->SetDisplayMode({width, height});

    mRenderer = std::make_unique<TRenderer>();
    const TRect all{0, 0, width, height};
    mRenderer->PushViewport(all);
    mRenderer->PushClippingRectangle(all);
}

TDrawingTest::~TDrawingTest() {
    // The renderer goes first, while there is still a context for its OpenGL calls.
    mRenderer.reset();
    TDisplay::ReleaseCurrentGLContext();
}

TImage TDrawingTest::Draw(const std::function<void()>& draw) {
    if (!mRenderer->BeginDraw()) return {};
    mRenderer->Begin2d();
    draw();
    // The function passed in may have ended the 2D part itself.
    if (mRenderer->In2d()) mRenderer->End2d();
    mRenderer->EndDraw(true);
    return ReadScreen();
}

TImage TDrawingTest::ReadScreen() {
    const TRect& area = TDisplay::GetInstance()->GetPictureArea();
    TImage       image{area.Width(), area.Height(), {}};
    image.pixels.resize(size_t(image.width) * size_t(image.height));
    // OpenGL counts rows from the bottom: at a height of 480, row 0 of the image is row 479 there.
    for (int y = 0; y < image.height; ++y)
        GL::ReadPixelsIntoSubImage(0, image.height - 1 - y, image.width, 1, image.width,
                                   &image.pixels[size_t(y) * size_t(image.width)]);
    return image;
}
