#pragma once

#include "engine/render/animated_sprite.h"
#include "game/restaurant/colored_figure.h"
#include "game/restaurant/ear_steam.h"
#include "game/restaurant/guest_config.h"
#include "game/restaurant/guest_state.h"
#include "game/restaurant/mood.h"
#include "game/scene/pictures.h"

#include <optional>

// A guest's body and legs, the colour of its clothes, its mood, its steam and the money that it has ready.
class TGuestLook {
public:
    explicit TGuestLook(const std::shared_ptr<OV51::TAnimatedSprite>& moodMeter);

    void Init(int type, const TGuestConfig& config, bool masked, float size); // size: not of the mood
    void SetColor(int color);
    void WearKeepsake(); // by which the second of a pair is told from the first
    void SetPicture(EGuestState state, TMood::ELevel mood);
    void SetFarewellPicture();                              // at the table: waves, lifts the hat
    bool HasStopped() const { return !mBody->IsPlaying(); } // the picture's animation is over
    void UpdateSteam(EGuestState state, TMood::ELevel mood, const TGuestConfig& config);

    void PlaceBody(const OV51::TVec2& position, bool seated, const TGuestConfig& config);
    void PlaceMoney(const OV51::TVec2& position) { mPictures.SetOffset(mMoney, position); }
    void SetLayer(int layer) { mPictures.SetLayer(layer); }
    void SetBodyAhead(int layers) { mPictures.SetLayerOffset(mBody, kBodyLayer + layers); } // of all else
    void SetScale(float scale);                                                             // the body's
    void SetLeftDir(bool left);
    bool IsLeftDir() const { return mLeft; }
    bool WearsKeepsake() const { return mKeepsake->GetTexture() != nullptr; }
    // Offsets are given for somebody who faces right.
    OV51::TVec2 Turn(const OV51::TVec2& offset) const { return {mLeft ? -offset.x : offset.x, offset.y}; }

    void  Show(bool show);
    void  ShowMood(bool show) { mMoodMeter->SetVisible(show); }
    void  ShowMoney(bool show);
    float GetAlpha() const { return mBody->mSpec.alpha; }
    void  SetAlpha(float alpha);

    void SetHandItem(const OV51::str& picture); // what it eats without a plate; empty: nothing
    void EatHandItem(float share);              // 0 to 1; a picture of several frames becomes less
    void UpdateHeldAndWorn();                   // they go with the hand and the face

private:
    static constexpr int kBodyLayer = 3;

    std::optional<OV51::TVec2> FindOnBody(const char* anchor) const;

    TPictures                                    mPictures; // each at its own place on the screen
    const std::shared_ptr<OV51::TAnimatedSprite> mBody, mLegs, mMoney, mMoodMeter, mHandItem;
    const std::shared_ptr<OV51::TSprite>         mKeepsake;
    TColoredFigure                               mBodyFigure, mLegsFigure;
    TEarSteam                                    mSteam;
    int                                          mType = 0;
    float                                        mSize = 1;
    bool                                         mLeft = false;
};
