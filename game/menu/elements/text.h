#pragma once

#include "game/menu/elements/deep_obj.h"

#include <memory>

namespace OV51 {
class TTextSprite;
class str;
} // namespace OV51

// A text of a menu scene, which fades in, stays and fades out. Its section:
//
//   [TEXT_1]
//   string       = once_upon_a_time    a label of the game's texts
//   position     = 512 600             the middle of its box, which is
//   width        = 1024                wide
//   deep         = 20                  as of pictures
//   start_time   = 1                   seconds until it begins to fade in
//   visible_time = 3                   from there until it begins to fade out
//   show_speed   = 5                   opacity a second; without them [COMMON] text_show_speed and
//   hide_speed   = 5                   text_hide_speed hold
class TCText : public TDeepObj {
public:
    TCText(const OV51::str& iniPath, const OV51::str& section);

    void Update(float dt);
    void Stop(); // unseen, and back to the start

    float GetDeep() const override { return mDeep; }
    void  Draw() override;
    float GetAlpha() const;

private:
    enum EState { kWaiting, kFadingIn, kShown, kFadingOut, kDone };

    float                              mElapsed = 0, mStartTime, mEndTime;
    EState                             mState = kWaiting;
    float                              mShowSpeed, mHideSpeed;
    float                              mDeep;
    std::shared_ptr<OV51::TTextSprite> mSprite;
};
