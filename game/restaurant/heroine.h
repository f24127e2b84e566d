#pragma once

#include "game/data/time_interval.h"
#include "game/restaurant/walker.h"
#include "game/scene/in_scene.h"
#include "game/scene/sprite_text.h"

class TGuest;

// What Quilla is in both families of restaurants besides her work: how fast she is, her power-ups, and the note that her
// hands are full. Configuration, also in the element "quilla":
//
//   <quilla upg_speed_increase="270" speed_bonus_time="15" speed_bonus_modifier="1.5" speed_apprentice_modifier="1.2">
//     <full_hands_display val="1.5"/>
//   </quilla>
class THeroine : public TWalker {
public:
    void Upgrade(); // to what the player has bought

protected:
    enum EPowerUp { kHearts = 1, kSpeed = 2 };

    THeroine();

    void InitHeroine(); // reads everything
    void UpdateHeroine(float dt);

    // What she holds for a guest: coffee, and what it wishes (TGuest::GetWish)
    struct TGifts {
        int  coffees = 0;
        bool isWishThere = false;
    };
    static int  CountVisits(const TGuest& guest, const TGifts& gifts); // in a row that are not in vain
    static bool IsWorthWaiting(const TGuest& guest, const TGifts& gifts);

    void StartPowerUp(EPowerUp kind); // hearts: only says so, the guests are the family's
    void ShowFullHandsFeedback();

    void      SetState(int state) override;
    float     GetSpeed() const override;
    OV51::str GetWalkAnimation() const override;

    bool mDirtyToTrash = false; // clears tables straight into the bin

private:
    static bool IsApprenticeReady();

    const std::shared_ptr<OV51::TAnimatedSprite> mSpeedBonusSprite;
    TInScene<TSpriteText>                        mFullHands; // a note over her head
    bool                                         mFullHandsFading = false;
    sTimeInterval                                mFullHandsDisplay;

    float mUpgradedSpeed = 0;
    float mSpeedBonusTime = 0, mSpeedBonusLeft = 0;
    float mSpeedBonusModifier = 1, mSpeedApprenticeModifier = 1;
};
