#pragma once

#include "game/log_ride/lr_object.h"

namespace OV51 {
class TAnimatedSprite;
}

// The button that calls the apprentice. Good work fills its bar, the full one waits for Quilla, and while the apprentice helps
// its clock runs. The progress of the level keeps the points; a level without an apprentice has no button.
//
//   <level1 texture="..." texture_progress_back="..." texture_progress="..." progress_pos="0 -40" progress_layer="1"
//           texture_timer="..." timer_pos="0 -40" timer_layer="1" ... />
class TLRHelpCaller : public TLRObject {
public:
    enum eState { kFill, kReady, kWork };

    TLRHelpCaller();

    eObjectID GetObjectID() const override { return kObjectHelpCaller; }
    void      Init(const TiXmlElement* element, const TiXmlElement* root) override;
    void      Update(float dt) override;
    bool      HitTest(const OV51::TPoint& point) override;

    eState GetState() const { return mState; }
    void   Call(); // from a ready one

private:
    void SetState(eState state);
    void UpdateProgress();

    eState                                       mState = kFill;
    const std::shared_ptr<OV51::TAnimatedSprite> mButton, mTimer;
    const std::shared_ptr<OV51::TSprite>         mProgressBack, mProgress;
};
