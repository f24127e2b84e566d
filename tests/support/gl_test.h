#pragma once

#include "engine/core/color.h"
#include "engine/render/display.h"
#include "engine/render/renderer.h"

#include <gtest/gtest.h>

#include <functional>
#include <string>
#include <vector>

// For tests that draw. They get the real window with a real OpenGL ES 1.1 context, off screen:
//
//   class Buttons : public TDrawingTest {};
//   TEST_F(Buttons, LookPressed) {
//       ExpectPicture(Draw([&] { button->Draw(); }), "button_pressed");
//   }

// A picture in memory, top row first.
struct TImage {
    int                         width = 0, height = 0;
    std::vector<OV51::TColor32> pixels;

    OV51::TColor32 At(int x, int y) const { return pixels.at(size_t(y) * size_t(width) + size_t(x)); }
    bool           SavePng(const std::string& path) const;
    static TImage  LoadPng(const std::string& path); // without pixels when it cannot be read
    static TImage  FromTexture(const std::shared_ptr<OV51::TTexture>& texture);
};

// Compares with tests/pictures/NAME.png. Channels may differ by the tolerance, and one pixel in a thousand by
// anything. When they differ more, what was drawn lies in /tmp/pictures/NAME.png afterwards: look at both. With
// UPDATE_PICTURES=1 in the environment what was drawn becomes the stored picture.
void ExpectPicture(const TImage& drawn, const std::string& name, int tolerance = 6);

class TDrawingTest : public testing::Test {
protected:
    explicit TDrawingTest(int width = 320, int height = 240); // the display's size
    ~TDrawingTest() override;

    // One frame: black, then what the function draws in 2D mode.
    TImage Draw(const std::function<void()>& draw);
    TImage ReadScreen();

    std::unique_ptr<OV51::TDisplay>  mDisplay;
    std::unique_ptr<OV51::TRenderer> mRenderer;
};

// Whether the graphics library gets the pictures that are loaded from now on. Without them nothing can be looked at.
void KeepPictures(bool keep);

// Counts the calls that reach the graphics library while it lives. One at a time.
class TGlRecorder {
public:
    struct TDraw {
        unsigned vertices = 0;
        float    maxU = 0, maxV = 0;
    };

    TGlRecorder();
    ~TGlRecorder();

    int Count(const std::string& function) const; // "glBindTexture"
    int CountStateCalls() const;                  // all but draws, clears and vertex colours

    std::vector<std::pair<std::string, std::vector<int>>> mCalls; // with their whole-numbered arguments
    std::vector<TDraw>                                    mDraws;
};
