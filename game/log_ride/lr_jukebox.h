#pragma once

#include "game/log_ride/lr_object.h"

namespace OV51 {
class TAnimatedSprite;
}

// The music box. Quilla tunes it for a while, then it plays and everybody in the line feels better; after that it rests
// until its bar is full. The level hears of the tuned one and lets it play.
//
//   <level1 texture="..." tune_time="2" rest_time="30" sound="..." texture_progress="..." texture_progress_pos="0 0"/>
class TLRJukeBox : public TLRObject {
public:
    enum eState { kReady, kTuning, kTuned, kPlaying };

    TLRJukeBox();

    eObjectID GetObjectID() const override { return kObjectJukebox; }
    void      Init(const TiXmlElement* element, const TiXmlElement* root) override; // it rests first
    void      Update(float dt) override;

    bool   Interact(); // true: it is being tuned
    eState GetState() const { return mState; }
    void   SetState(eState state);

private:
    void UpdateNotes(float dt);
    void PlayAnim(const char* name);

    const std::shared_ptr<OV51::TAnimatedSprite> mSprite;
    const std::shared_ptr<OV51::TSprite>         mUnlit, mBar; // behind its glass
    OV51::str                                    mSound;
    float                                        mTuneTime = 0, mRestTime = 0;

    eState mState = kReady;
    float  mTimeLeft = 0, mNoteTimeLeft = 0;
    int    mNotesLeft = 0;
};
