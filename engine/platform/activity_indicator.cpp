/*
 * Shows a ring of twelve dots, one bright and the rest fading behind it, while something is
 * awaited. Start hands the renderer a callback that carries the centre by value, and Stop takes
 * that callback away. Nothing is counted between frames: Draw derives the whole picture from the
 * clock.
 */
#include "engine/platform/activity_indicator.h"

#include "engine/core/system.h"
#include "engine/render/display.h"
#include "engine/render/effect.h"
#include "engine/render/renderer.h"

#include <numbers>

namespace OV51 {

namespace {
constexpr int   kDots = 12;
constexpr float kRadius = 18;
constexpr int   kTurnMs = 1000;
constexpr float kTwoPi = 2 * std::numbers::pi_v<float>;
} // namespace

void TActivityIndicator::Start(TPoint centre) {
    TRenderer::GetInstance()->SetNotice([centre] { Draw(centre); });
}

void TActivityIndicator::Stop() {
    if (TRenderer* renderer = TRenderer::GetInstance()) renderer->SetNotice(nullptr);
}

void TActivityIndicator::Draw(TPoint centre) {
    if (centre == TPoint{-1, -1}) {
        const TPlatform::TDisplayMode mode = TDisplay::GetInstance()->GetDisplayMode();
        centre = {mode.deviceWidth / 2, mode.deviceHeight / 2};
    }
    TRenderer* renderer = TRenderer::GetInstance();
    renderer->GetDefault2dEffect()->SetTexture(nullptr);
    // Moves on by one dot every 1000 / 12, about 83 ms: 500 ms into a turn gives 500 * 12 / 1000 =
    // 6, half way round.
    const int bright = int(qkGetMilliseconds() % kTurnMs) * kDots / kTurnMs;
    for (int dot = 0; dot < kDots; ++dot) {
        const float         angle = kTwoPi * float(dot) / kDots;
        // Steps since this dot was the brightest; adding kDots keeps the remainder from being
        // negative. With bright 2 and dot 11 it is (2 - 11 + 12) % 12 = 3.
        const int           age = (bright - dot + kDots) % kDots;
        const TVec3         middle(float(centre.x) + kRadius * std::sin(angle),
                                   float(centre.y) - kRadius * std::cos(angle), 0);
        TTransformedLitVert corners[8];
        for (int i = 0; i < 8; ++i) {
            const float turn = kTwoPi * float(i) / 8;
            corners[i].position = middle + TVec3(std::cos(turn), std::sin(turn), 0) * (kRadius / 6);
            // The oldest dot, of age 11, still keeps an alpha of 0.23.
            corners[i].color = TColor32(TColor(1, 1, 1, 1 - 0.07f * float(age)));
        }
        renderer->DrawVertices(TRenderer::kTriangleFan, TVertexSet(corners, 8));
    }
}

} // namespace OV51
