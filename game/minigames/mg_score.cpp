/*
 * Shows a number that slides in once and then changes by fading. SetScore notes the wanted number
 * in mScore, and Update brings mShown after it frame by frame. While mShown is 0 the counter is
 * not yet in place; when the two differ later, the old text fades out, is replaced and fades in.
 */
#include "game/minigames/mg_score.h"

#include "engine/script/window_style.h"
#include "game/audio/audio_manager.h"
#include "game/data/poly.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/scene/effects/effect_time.h"

using namespace OV51;

// Side of the square for the text. Write and Place must share it, or the centred number would sit
// off its rectangle.
static constexpr int kTextBox = 100;

TZVMgScore::TZVMgScore(const TWindowStyle& style)
    : mStart(StyleVec2(style, "subs_start"))
    , mEnd(StyleVec2(style, "subs_end"))
    , mTextOffset(StyleVec2(style, "subs_text_offset"))
    , mFont(style.GetString("subs_text_font"))
    , mSound(style.GetString("subs_sound_collected"))
    , mTextSize(float(style.GetNumber("subs_text_size")))
    , mTextColor(style.GetColor("subs_text_color", {0, 0, 0, 1}))
    , mBack(int(style.GetNumber("subs_back_layer")),
            TResourceManager::GetInstance()->GetTexture(style.GetString("subs_back_texture")))
    , mText(int(style.GetNumber("subs_text_layer"))) {
    Reset();
}

void TZVMgScore::Reset() {
    mScore = mShown = 0;
    mPosition = mStart;
    Place();
}

void TZVMgScore::SetScore(int score) {
    // The same number may come every frame without repeating the sound.
    if (score == mScore) return;
    mScore = score;
    if (score != 0) TAudioManager::Play(mSound);
}

void TZVMgScore::Update() {
    constexpr float kFadeSpeed = 8;
    const float     dt = GetEffectTick();
    if (mShown == 0 && mScore != 0) {
        // Written anew on the way, so a second serving that arrives during the slide shows at
        // once, without a fade.
        Write(mScore);
        if (MoveToEnd(dt)) mShown = mScore;
    } else if (mShown == mScore) {
        // At 8 per second a fade takes 0.125 seconds each way. A counter still waiting at 0 comes
        // here too.
        mAlpha = std::min(mAlpha + kFadeSpeed * dt, 1.0f);
    } else {
        mAlpha = std::max(mAlpha - kFadeSpeed * dt, 0.0f);
        // The clamp above makes alpha exactly 0, so the text changes only when unseen. From 4 to 5
        // with ticks of 0.05: 1, 0.6, 0.2, 0, then "5" fades in.
        if (mAlpha == 0) Write(mShown = mScore);
    }
    mText->mSpec.alpha = mAlpha;
}

void TZVMgScore::Write(int score) {
    mText->mText.reset(TTextGraphic::Create(str::getFormatted("%d", score), kTextBox, kTextBox,
                                            TTextGraphic::kCenter | TTextGraphic::kMiddle, mFont,
                                            unsigned(mTextSize), mTextColor));
}

bool TZVMgScore::MoveToEnd(float dt) {
    constexpr float kSpeed = 800;
    mPosition = Math::StepTowards(mPosition, mEnd, kSpeed * dt);
    Place();
    // The exact comparison needs StepTowards to end on mEnd itself. A tick of 0.02 moves 16 units.
    return mPosition == mEnd;
}

void TZVMgScore::Place() {
    mBack->SetPosition(mPosition);
    const TVec2 corner = mPosition + mTextOffset;
    mText->mRect = {int(corner.x), int(corner.y), int(corner.x) + kTextBox, int(corner.y) + kTextBox};
}
