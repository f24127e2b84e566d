#pragma once

#include "engine/core/vector.h"
#include "engine/script/lua_bindings.h"
#include "engine/windows/window.h"
#include "game/data/bezier_function_union.h"

#include <memory>

namespace OV51 {
class TAnimatedSprite;
class TSprite;
class TText;
} // namespace OV51

// A board that flies in over the dimmed screen, lights its lamps and waits for the player's answer; then it flies out
// again, runs the lines of Lua that lead on and is closed with its screen. It moves while the game is paused. A kind of
// board says what it is called, what it tells and where each answer leads:
//
//   TFailPanel::TFailPanel()
//       : TFlyingPanel({"panel", "HideFailPanel"}) {}
//   str TFailPanel::GetText() const { return strings->GetString("too_bad"); }
//   str TFailPanel::GetWayOn(int answer) const { return answer == 1 ? "ToMainMenu()" : "ResetLevel()"; }
//
// Its screen's style and the board, a child of the name given there:
//
//   FailPanel{
//     enter_curve = 'config/curves/panel_in.xml', exit_curve = 'config/curves/panel_out.xml',
//     lamps_x = 512, lamps_y = 200,
//     Bitmap{ name = 'panel', image = 'ui/panels/large', Text{ name = 'main_text' }, Text{ name = 'main_text_shadow' },
//             Button{ text = 'menu', command = function() HideFailPanel(1) end } }
//   }
//
// The curves give "x_coord" and "y_coord", the middle of the board, and "alpha", how far the screen is dimmed.
class TFlyingPanel : public OV51::TWindow {
    OV_CLASS(TFlyingPanel, OV51::TWindow)
public:
    ~TFlyingPanel() override;

    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void Draw() override;
    void PostDraw() override;
    bool OnTaskAnimate() override;

    void Hide(int answer); // for the screen's script: the player has answered; nothing given is 0

protected:
    struct TKind {
        OV51::str board;                       // the child that flies
        OV51::str hideFunction;                // Hide's name in Lua
        OV51::str button = "";                 // a child that shows only while the board rests
        OV51::str text = "main_text";          // the child that GetText is for
        OV51::str shadow = "main_text_shadow"; // and the one behind it
        bool      quiet = false;               // no lamps, no sound, and the screen behind stays as it is
    };
    explicit TFlyingPanel(const TKind& kind);

    virtual OV51::str GetText() const { return ""; }  // empty: as the script wrote it
    virtual OV51::str GetWayOn(int answer) const = 0; // Lua
    virtual OV51::str GetLampAnimation() const { return "start"; }
    virtual void      OnEntered() {}
    virtual void      OnFly() {} // each frame on the way in or out
    virtual void      OnHide() {}
    virtual void      OnLeft(int /*answer*/) {}

    void ShowChild(const OV51::str& name, bool visible);

    std::shared_ptr<OV51::TAnimatedSprite> MakeAnimation(const char* texture) const; // hidden
    static void Light(const std::shared_ptr<OV51::TAnimatedSprite>& sprite, const OV51::TVec2& position,
                      const OV51::str& animation);
    void DrawOnBoard(const std::shared_ptr<OV51::TAnimatedSprite>& sprite) const; // it leaves with the board

private:
    enum EState { kEntering, kResting, kLeaving, kLeft };

    void SetTexts();
    void FlyTo(EState state);
    void Arrive();

    const TKind                            mKind;
    int                                    mAnswer = 0;
    EState                                 mState = kEntering;
    std::unique_ptr<TBezierFunctionUnion>  mEnterCurve, mExitCurve;
    std::shared_ptr<OV51::TSprite>         mFade;
    std::shared_ptr<OV51::TAnimatedSprite> mLamps;
    OV51::TVec2                            mLampsPosition;
    OV51::TVec2        mRest, mShift; // of the board: where it rests, and how far it has left
    OV51::TLuaBindings mLua;
};
