/*
 * Draws the bounds of an area as four filled bars, two pixels thick and kept within its edges.
 */
#include "game/restaurant/touch_area.h"

#include "engine/render/renderer.h"

using namespace OV51;

void DrawTouchArea(const TVec2& at, const Poly& area, const void* owner) {
    if (area.Empty()) return;
    constexpr int kWidth = 2;
    TColor        color;
    // The hue comes from the owner's address and holds while he stays there: 0x1230 / 16 is 291,
    // and 291 % 256 gives 35 of 256.
    color.FromHSL(float(reinterpret_cast<uintptr_t>(owner) / 16 % 256) / 256, 1, 0.5f, 1);
    const int left = int(at.x + area.mLeft), right = int(at.x + area.mRight);
    const int top = int(at.y + area.mTop), bottom = int(at.y + area.mBottom);
    for (const TRect& bar :
         {TRect{left, top, right, top + kWidth}, TRect{left, top, left + kWidth, bottom},
          TRect{right - kWidth, top, right, bottom}, TRect{left, bottom - kWidth, right, bottom}})
        TRenderer::GetInstance()->FillRect(bar, color);
}
