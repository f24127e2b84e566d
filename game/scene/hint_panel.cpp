/*
 * Shows a hint board with a text and arrows, either from an XML frame through ShowFrame or from
 * code through ShowHint and PointAt. Init makes the arrow sprites once, PostChildrenInit finds the
 * board and measures the text, and after that they are only shown, moved and hidden. The size of
 * mPointed is both the number of arrows shown and the index of the next free sprite, so HideArrows
 * empties it together with hiding the sprites.
 */
#include "game/scene/hint_panel.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "engine/text/string_table.h"
#include "engine/windows/text.h"
#include "game/data/resource_manager.h"
#include "game/data/tags.h"
#include "game/data/xml_values.h"
#include "game/scene/game_time.h"

#include <numbers>

using namespace OV51;

OV_NOT_CREATABLE(THintPanel)

THintPanel::~THintPanel() = default;

void THintPanel::Init(TWindowStyle& style) {
    TWindow::Init(style);
    // PostChildrenInit ends in HideArrows, which goes through these sprites unconditionally, so
    // they have to exist by then.
    for (auto& arrow : mArrows) {
        arrow = TAnimatedSprite::Create(2000);
        arrow->SetTexture(TResourceManager::GetInstance()->GetAnimTexture("ui/surfaces/arrow"));
        arrow->SetClock(TGameTime::GetInstance()->mTimer[TGameTime::kTutorialTime].GetClock());
    }
}

void THintPanel::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    mHint = GetChildWindow(mNames.hint);
    // Taken before ShowHint resizes the text for the first time; read later, it could be the edge
    // already narrowed for a button.
    if (const TWindow* text = GetChildWindow(mNames.text)) mTextRight = text->GetWindowRect().right;
    HideHint();
}

void THintPanel::ShowHint(const TPoint& place, const str& text, bool canSkip) {
    // The arrows of the hint before go first, so PointAt must be called after ShowHint, as
    // ShowFrame does.
    HideArrows();
    if (!mHint) return;
    TWindow* button = GetChildWindow(mNames.skip);
    if (button) button->SetFlag(kVisible, canSkip);
    if (auto* window = FindChild<TText>(mNames.text)) {
        const TRect&  area = window->GetWindowRect();
        constexpr int kGap = 12; // so that no word touches the button
        // With the text's left edge at 20 and the button's at 300, the text ends at 288 and is 268
        // wide. Without the button it reaches mTextRight again.
        const int     right = canSkip && button ? button->GetWindowRect().left - kGap : mTextRight;
        window->SetWindowSize(right - area.left, area.Height());
        window->SetText(text);
    }
    mHint->SetWindowPos(place.x, place.y);
    mHint->SetFlag(kVisible, true);
}

static eDirection ReadDirection(const TiXmlElement* arrow) {
    std::string word = XmlAttribute(arrow, "direction").get_utf8();
    // Words that differ only in case give the same direction.
    std::transform(word.begin(), word.end(), word.begin(), [](char c) { return char(std::tolower(c)); });
    return Tags<eDirection>::getValue(word);
}

void THintPanel::ShowFrame(const TiXmlElement* frame) {
    const str label = XmlAttribute(frame, "text");
    if (label.empty()) {
        HideHint();
        return;
    }
    ShowHint({XmlInt(frame, "panel_x"), XmlInt(frame, "panel_y")},
             TPlatform::GetInstance()->GetStringTable()->GetString(label), XmlInt(frame, "skip") == 1);
    // A missing element takes no sprite: with only arrow2 present, it uses the first one.
    for (const char* name : {"arrow1", "arrow2"})
        if (const TiXmlElement* arrow = XmlChild(frame, name))
            PointAt(XmlVec2(arrow, "end"), ReadDirection(arrow));
}

void THintPanel::PointAt(const TVec2& target, eDirection direction) {
    // Both sprites are in use, so a further arrow is ignored.
    if (mPointed.size() == mArrows.size()) return;
    constexpr float  kPi = std::numbers::pi_v<float>;
    constexpr float  kAngles[] = {0, kPi, kPi / 2, 3 * kPi / 2}; // by eDirection
    TAnimatedSprite& arrow = *mArrows[mPointed.size()];
    // The sprite is reused, so its matrix starts afresh; otherwise the turn of its last use would
    // add to this one. The place is written after the turn.
    arrow.mSpec.matrix = TMat3();
    arrow.mSpec.matrix.Rotate(kAngles[direction]);
    arrow.mSpec.matrix.m[2] = {target, 1};
    arrow.SetVisible(true);
    arrow.Play("main");
    mPointed.push_back({target, direction});
}

void THintPanel::HideArrows() {
    mPointed.clear();
    for (auto& arrow : mArrows) {
        arrow->SetVisible(false);
        arrow->Stop();
    }
}

void THintPanel::HideHint() {
    HideArrows();
    if (mHint) mHint->SetFlag(kVisible, false);
}

bool THintPanel::IsHintShown() const {
    return mHint && mHint->HasFlag(kVisible);
}

void THintPanel::PostDraw() {
    TBegin2d in2d;
    // The panel draws its arrows itself, since they are not in TSpriteHolder; hidden ones are
    // passed over by their own visibility.
    for (const auto& arrow : mArrows) arrow->Draw(TDrawSpec());
}
