/*
 * Runs the music box through ready, tuning, tuned and playing. Interact starts the tuning, and
 * Update ends it and later ends the rest. The step from tuned to playing is left to the caller of
 * SetState. mTimeLeft serves both waits: the tuning time from kReady on, the rest time in
 * kPlaying.
 */
#include "game/log_ride/lr_jukebox.h"

#include "engine/files/xml.h"
#include "engine/render/animated_sprite.h"
#include "game/audio/audio_manager.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/restaurant/gauge.h"
#include "game/scene/effects/particles.h"

using namespace OV51;

// Five notes at 0.2 seconds each: the first comes 0.2 seconds after the start, the last after
// about one second, and then the box closes.
static constexpr int   kNotes = 5;
static constexpr float kNoteInterval = 0.2f;

TLRJukeBox::TLRJukeBox()
    : mSprite(mPictures.Add(CreateGameAnimation()))
    , mUnlit(TSprite::Create(-2))
    , mBar(TSprite::Create(-1)) {
    mUnlit->mSpec.tint = {0.35f, 0.2f, 0.4f, 1};
    mSprite->AddChild(mUnlit);
    mSprite->AddChild(mBar);
}

void TLRJukeBox::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRObject::Init(element, root);
    mTuneTime = XmlFloat(element, "tune_time");
    mRestTime = XmlFloat(element, "rest_time");
    mSound = XmlAttribute(element, "sound");
    TResourceManager* resources = TResourceManager::GetInstance();
    mSprite->SetTexture(resources->GetAnimTexture(XmlAttribute(element, "texture"), true));
    // Both get the same texture and place, so the filling bar covers its dark copy exactly.
    for (const auto& bar : {mUnlit, mBar}) {
        bar->SetTexture(resources->GetTexture(XmlAttribute(element, "texture_progress"), true));
        bar->mSpec.matrix.m[2] = {XmlVec2(element, "texture_progress_pos"), 1};
    }

    // Entering kPlaying loads the rest time. The notes and the animation it also starts are then
    // taken back, so the box begins with a silent rest.
    SetState(kPlaying);
    mNotesLeft = 0;
    PlayAnim("close");
}

bool TLRJukeBox::Interact() {
    if (mState == kReady) {
        SetState(kTuning);
        TAudioManager::Play(mSound);
    }
    return mState == kTuning;
}

void TLRJukeBox::SetState(eState state) {
    // Without this a repeated call would start the timers and the animation again.
    if (state == mState) return;
    mState = state;
    mBar->SetVisible(state == kReady || state == kPlaying);
    if (state == kReady) {
        // Loaded here and not in kTuning, so a box put back to ready needs the whole tuning time
        // again.
        mTimeLeft = mTuneTime;
        PlayAnim("ready");
    } else if (state == kPlaying) {
        mTimeLeft = mRestTime;
        mNotesLeft = kNotes;
        mNoteTimeLeft = kNoteInterval;
        PlayAnim("work");
    }
}

void TLRJukeBox::PlayAnim(const char* name) {
    mSprite->Stop();
    mSprite->Play(name);
}

void TLRJukeBox::Update(float dt) {
    if (mState == kTuning) {
        if ((mTimeLeft -= dt) < 0) SetState(kTuned);
    } else if (mState == kPlaying) {
        UpdateNotes(dt);
        mTimeLeft -= dt;
        // The bar shows the time already rested: with a rest of 30 and 12 left it gets 18 of 30.
        FillFromBelow(*mBar, GetShare(mRestTime - mTimeLeft, mRestTime));
        if (mTimeLeft < 0) SetState(kReady);
    }
}

void TLRJukeBox::UpdateNotes(float dt) {
    // The interval starts afresh after each note, so one update makes at most one note, even after
    // a long frame.
    if (mNotesLeft == 0 || (mNoteTimeLeft -= dt) > 0) return;
    mNoteTimeLeft = kNoteInterval;
    new TZVFXNote;
    if (--mNotesLeft == 0) PlayAnim("close");
}
