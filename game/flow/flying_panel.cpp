/*
 * Moves a board along one curve on its way in and along another on its way out, with the dimming
 * read from the same curve. PostChildrenInit() starts the entry, OnTaskAnimate() advances the
 * curve and places the board, and at the curve's end Arrive() takes mState from kEntering to
 * kResting or from kLeaving to kLeft. Hide(), called from Lua, stores the answer and starts the
 * way out. Once out, the answer picks the Lua that leads on, and the window is closed.
 */
#include "game/flow/flying_panel.h"

#include "engine/render/animated_sprite.h"
#include "engine/render/renderer.h"
#include "engine/render/texture.h"
#include "engine/script/bind.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/text.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/flow/utils.h"

using namespace OV51;

OV_NOT_CREATABLE(TFlyingPanel)

TFlyingPanel::TFlyingPanel(const TKind& kind)
    : mKind(kind)
    , mLua(TPlatform::GetInstance()->GetScript()) {
    // The screen's script calls Hide() by the name that the kind gives, so this name has to match
    // the one in the buttons' commands.
    mLua.Member(mKind.hideFunction, this, &TFlyingPanel::Hide);
}

TFlyingPanel::~TFlyingPanel() = default;

void TFlyingPanel::Init(TWindowStyle& style) {
    TWindow::Init(style);
    TResourceManager* resources = TResourceManager::GetInstance();
    // GetBezierUnion() hands over a new object, so each panel owns its curves and can advance them
    // without moving another's.
    mEnterCurve.reset(resources->GetBezierUnion(style.GetString("enter_curve")));
    mExitCurve.reset(resources->GetBezierUnion(style.GetString("exit_curve")));
    mFade = TSprite::Create(1, resources->GetTexture("ui/surfaces/panel_fade"));
    mFade->mSpec = TDrawSpec({512, 384}, 0, 4);
    mLamps = MakeAnimation("ui/surfaces/panel_lamps");
    mLampsPosition = StyleVec2(style, "lamps");

    StartWindowAnimation(0);
    if (TModalWindow* modal = FindParentModal()) modal->SetDefaultFocus(this);
    TPlatform::GetInstance()->SetCursor(resources->GetCursor("cursor/arrow"), {1, 1});
}

void TFlyingPanel::PostChildrenInit(TWindowStyle& style) {
    // This waits for the children: SetTexts() and FlyTo() look them up by name, which Init() would
    // be too early for.
    SetTexts();
    FlyTo(kEntering);
    TWindow::PostChildrenInit(style);
}

void TFlyingPanel::SetTexts() {
    const str text = GetText();
    if (text.empty()) return;
    // Text and shadow get the same words; a kind's board may lack either.
    for (const str& name : {mKind.shadow, mKind.text})
        if (TText* window = FindChild<TText>(name)) window->SetText(text);
}

void TFlyingPanel::ShowChild(const str& name, bool visible) {
    // An empty name means that the kind has no such child, and a name that isn't found is passed
    // over too.
    if (TWindow* child = name.empty() ? nullptr : GetChildWindow(name)) child->SetFlag(kVisible, visible);
}

std::shared_ptr<TAnimatedSprite> TFlyingPanel::MakeAnimation(const char* texture) const {
    auto sprite = TAnimatedSprite::Create(100);
    sprite->SetTexture(TResourceManager::GetInstance()->GetAnimTexture(texture));
    sprite->SetClock(TUtils::GetInstance()->mTimer[TUtils::kPanelSpriteTime].GetClock());
    sprite->SetVisible(false);
    return sprite;
}

void TFlyingPanel::Light(const std::shared_ptr<TAnimatedSprite>& sprite, const TVec2& position,
                         const str& animation) {
    sprite->mSpec.matrix.m[2] = {position, 1};
    sprite->SetVisible(true);
    sprite->Play(animation);
}

// The way in and out

void TFlyingPanel::FlyTo(EState state) {
    mState = state;
    (state == kEntering ? mEnterCurve : mExitCurve)->Start(false);
    // Hidden in both directions; Arrive() shows it again only when the board comes to rest.
    ShowChild(mKind.button, false);
}

void TFlyingPanel::Hide(int answer) {
    if (mState == kLeaving || mState == kLeft) return; // the first answer holds
    mAnswer = answer;
    FlyTo(kLeaving);
    if (!mKind.quiet) TAudioManager::Play("audio/sfx/game_interface/panel_disappear");
    OnHide();
}

bool TFlyingPanel::OnTaskAnimate() {
    TUtils* utils = TUtils::GetInstance();
    // Stands before the early return because the lamps' clock is one of these timers and has to go
    // on while the board rests.
    utils->UpdateTimers();
    if (mState != kEntering && mState != kLeaving) return true;
    TBezierFunctionUnion& curve = *(mState == kEntering ? mEnterCurve : mExitCurve);
    curve.Advance(utils->mTimer[TUtils::kPanelTime].GetTickTime());
    const TVec2 middle(curve.getValue("x_coord", 0), curve.getValue("y_coord", 0));
    if (TWindow* board = GetChildWindow(mKind.board)) {
        // The curve gives the middle, the window wants its corner: a board of 600 by 400 with its
        // middle at (512, 384) goes to (212, 184).
        const TRect& rect = board->GetWindowRect();
        board->SetWindowPos(int(middle.x) - rect.Width() / 2, int(middle.y) - rect.Height() / 2);
    }
    // On the way in mRest follows the board and so ends as its resting place. On the way out
    // mShift is the distance from there: from (512, 384) to (512, -200) it is (0, -584).
    if (mState == kEntering)
        mRest = middle;
    else
        mShift = middle - mRest;
    mFade->mSpec.alpha = mKind.quiet ? 0 : curve.getValue("alpha", 0);
    OnFly();
    // Comes last, so the board has its final place before Arrive() changes the state.
    if (curve.IsComplete()) Arrive();
    return true;
}

void TFlyingPanel::Arrive() {
    TUtils* utils = TUtils::GetInstance();
    if (mState == kEntering) {
        // Set before OnEntered(): a kind that calls Hide() there would otherwise have its kLeaving
        // overwritten.
        mState = kResting;
        ShowChild(mKind.button, true);
        if (!mKind.quiet) Light(mLamps, mLampsPosition, GetLampAnimation());
        OnEntered();
        if (!mKind.quiet) utils->IncreaseFadeCount();
        return;
    }
    // From here on Hide() does nothing and OnTaskAnimate() returns early, so the lines below run
    // once.
    mState = kLeft;
    TScript* script = TWindowManager::GetInstance()->GetScript();
    // The way on runs first and the window closes after it.
    for (const str& text : {GetWayOn(mAnswer), str("CloseWindow()")}) script->DoLuaString(text);
    OnLeft(mAnswer);
    if (!mKind.quiet) utils->DecreaseFadeCount();
}

void TFlyingPanel::Draw() {
    TBegin2d in2d;
    mFade->Draw(TDrawSpec());
}

void TFlyingPanel::PostDraw() {
    DrawOnBoard(mLamps);
}

void TFlyingPanel::DrawOnBoard(const std::shared_ptr<TAnimatedSprite>& sprite) const {
    TBegin2d in2d;
    // mShift changes only on the way out, which keeps the sprite in its place on the leaving
    // board.
    sprite->Draw(TDrawSpec(mShift));
}
