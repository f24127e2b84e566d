/*
 * Shows one piece of a comic, a picture, a text or both, as children of a bare sprite that curves
 * move about. Init reads the keys and builds the children. OnTaskAnimate counts the delay down,
 * reveals the sprite with its sound and from then on advances the curves, whose values Place turns
 * into position, scale, angle and alpha. The animation has no end of its own, as OnTaskAnimate
 * returns true on each path.
 */
#include "game/menu/comic_part.h"

#include "engine/render/animated_sprite.h"
#include "engine/render/animated_texture.h"
#include "engine/render/renderer.h"
#include "engine/windows/image.h"
#include "engine/windows/text.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/audio/audio_manager.h"
#include "game/data/bezier_function_union.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/scene/sprite_text.h"

#include <numbers>

using namespace OV51;

OV_DYNAMIC_CREATE(TComicPart, TWindow)

TComicPart::TComicPart()
    : mSprite(TSprite::Create(0)) {}

TComicPart::~TComicPart() = default;

void TComicPart::Init(TWindowStyle& style) {
    TWindow::Init(style);
    const auto number = [&](const char* key, double fallback) {
        return float(style.GetNumber(key, fallback));
    };
    // Takes ownership of the pointer and uses it at once, so the manager must hand out an object
    // even where the key is left out.
    const auto curves = [&](const char* key, bool loop) {
        std::unique_ptr<TBezierFunctionUnion> cursor(
            TResourceManager::GetInstance()->GetBezierUnion(style.GetString(key)));
        cursor->Start(loop);
        return cursor;
    };
    mPosition = {number("off_x", 0), number("off_y", 0)};
    mScale = number("scale", 1);
    mAngle = number("angle", 0);
    mDelay = number("at", 0);
    mSound = style.GetString("sound");
    mEnter = curves("enter", false);
    mLife = curves("life", true);
    // A head start into the loop, so that parts sharing one file of curves need not move in step.
    mLife->Advance(number("shift", 0));
    if (style.Has("image")) AddPicture(style);
    if (style.Has("label")) AddText(style);
    // A part with a sound starts hidden even without a delay, because the sound is played at the
    // moment OnTaskAnimate makes the sprite visible.
    mSprite->SetVisible(mDelay <= 0 && mSound.empty());
    Place();
    StartWindowAnimation(0);
}

void TComicPart::AddPicture(const TWindowStyle& style) {
    const auto texture = LoadPicture(style.GetString("image"));
    const bool isAnimated = OV51::GetCast<TAnimatedTexture>(texture) != nullptr;
    const auto picture = isAnimated ? TAnimatedSprite::Create(0) : TSprite::Create(0);
    picture->SetTexture(texture);
    if (isAnimated) picture->GetCast<TAnimatedSprite>()->Play("main");
    picture->SetPosition(StyleVec2(style, "image"));
    picture->mSpec.flags |= unsigned(style.GetInt("flags"));
    mSprite->AddChild(picture);
}

void TComicPart::AddText(const TWindowStyle& style) {
    const TFontStyle font = TFontStyle::Read(style);
    // Negative sizes become 0 here; the conversion to unsigned below would turn them into huge
    // ones.
    const int        width = std::max(style.GetInt("text_w", 200), 0);
    const int        height = std::max(style.GetInt("text_h", 60), 0);
    // text_x and text_y name the middle of the box: with text_x 0 and a width of 200 it reaches
    // from -100 to 100.
    const int        left = style.GetInt("text_x") - width / 2, top = style.GetInt("text_y") - height / 2;
    const auto       text = TSpriteText::Create(1);
    text->mText.reset(TTextGraphic::Create(
        TWindowManager::GetInstance()->GetScript()->LookupString(style.GetString("label")), unsigned(width),
        unsigned(height),
        TTextGraphic::kCenter | TTextGraphic::kMiddle | TTextGraphic::kAutoShrink | TTextGraphic::kEvenLines,
        font.file, unsigned(font.size), font.color));
    text->mRect = {left, top, left + width, top + height};
    mSprite->AddChild(text);
}

bool TComicPart::OnTaskAnimate() {
    constexpr float kLongestFrame = 0.1f; // the first one loads the pictures

    const uint32_t now = GetWindowAnim()->GetTime();
    // The first call counts as 0 seconds. A frame of 250 ms counts as 0.1, so a slow one does not
    // swallow the delay or the start of the curves.
    const float    dt = mLastTime ? std::min(float(now - *mLastTime) / 1000, kLongestFrame) : 0;
    mLastTime = now;
    mDelay -= dt;
    if (mDelay > 0) return true;
    // Visibility doubles as the mark that the sound has been played. The frame that reveals the
    // part does not advance the curves, so it appears at their beginning.
    if (!mSprite->IsVisible()) {
        mSprite->SetVisible(true);
        TAudioManager::Play(mSound);
    } else {
        mEnter->Advance(dt);
        mLife->Advance(dt);
    }
    Place();
    return true;
}

void TComicPart::Place() {
    // Adds up how far the two sets of curves depart from rest. With rest 1, an enter value of 1.2
    // and a life value of 0.9 give 1.1.
    const auto both = [this](const char* channel, float rest) {
        return mEnter->getValue(channel, rest) - rest + mLife->getValue(channel, rest);
    };
    mSprite->Place(mPosition + TVec2{both("x", 0), both("y", 0)}, mScale * both("scale", 1),
                   (mAngle + both("angle", 0)) * std::numbers::pi_v<float> / 180);
    // The sum can leave the valid range: two alphas of 0.3 give -0.4.
    mSprite->mSpec.alpha = std::clamp(both("alpha", 1), 0.0f, 1.0f);
}

void TComicPart::Draw() {
    TBegin2d in2d;
    mSprite->Draw({});
}
