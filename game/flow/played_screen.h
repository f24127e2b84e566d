#pragma once

#include "engine/windows/window.h"
#include "game/scene/game_time.h"

#include <memory>

namespace OV51 {
class TSprite;
}

// A screen in which something is played: a restaurant's evenings, a minigame, the shop. It comes out of the dark and goes
// back into it, and what is played is built and ended only while it is black. It can be left once, at any moment. The
// screen's own part is what happens in between:
//
//   void TShop::GoOn() {                      nothing is played: build something, or lead to another screen
//       if (mExit == kMenu) return ToMenu();
//       mScene = MakeScene();
//       Brighten();
//   }
//   void TShop::OnBright() { ... }            now it is seen: music, a board
//   void TShop::Play() { mScene->Update(...); }
//   void TShop::OnDark() { mScene.reset(); }  GoOn follows at once
//
//   if (CanLeave()) Darken();                 from a button
//
// Pictures of the scene (TInScene) are drawn by it, the black sheet over all windows in it.
class TPlayedScreen : public OV51::TWindow {
    OV_CLASS(TPlayedScreen, OV51::TWindow)
public:
    ~TPlayedScreen() override;

    void Init(OV51::TWindowStyle& style) override;
    void Draw() override;
    void PostDraw() override;
    bool OnTaskAnimate() override;

    bool OnMouseDown(const OV51::TPoint& point) override;
    bool OnMouseMove(const OV51::TPoint& point) override;
    bool OnMouseUp(const OV51::TPoint& point) override;
    void OnMouseLeave() override;

protected:
    explicit TPlayedScreen(TGameTime::ETimer fadeTime = TGameTime::kPanelTime); // whose tick the fades take

    virtual void GoOn() = 0; // also in the first frame
    virtual void OnBright() {}
    virtual void Play() = 0; // each frame
    virtual void OnDark() = 0;

    // The finger, only while the game is played. What it carries when it is taken away goes back to where it was; so long as
    // HoldsFinger() says that it carries something, no other finger takes its place.
    virtual void OnTouch(const OV51::TPoint& /*point*/) {}
    virtual void OnDrag(const OV51::TPoint& /*point*/) {}
    virtual void OnRelease(const OV51::TPoint& /*point*/) {}
    virtual void LetGo() {}

    void Brighten();
    bool IsPlaying() const { return mState == kPlaying; }
    void EndPlay() { mState = kOver; } // no more Play(): a board asks what is next
    bool CanLeave() const { return mState != kDarkening && mState != kLeft; }
    void Darken();

private:
    enum EState { kArriving, kBrightening, kPlaying, kOver, kDarkening, kLeft };

    bool Fade(float direction); // true: the end is reached

    const TGameTime::ETimer        mFadeTime;
    EState                         mState = kArriving;
    std::shared_ptr<OV51::TSprite> mFade;
};
