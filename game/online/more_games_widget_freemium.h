#pragma once

#include "game/online/more_games_strip.h"

// A single button for more games, MoreGamesWidgetFreemium{} in scripts. In the dialog a cross turns on it while that
// slides.
class TMoreGamesWidgetFreemium : public TMoreGamesStrip {
    OV_CLASS(TMoreGamesWidgetFreemium, TMoreGamesStrip)
public:
    TMoreGamesWidgetFreemium()
        : TMoreGamesStrip(TPromotionalNetwork::kFreemiumWidget, "MoreGamesWidgetFreemium") {}

    void AnimateMoreGamesFreemiumButton(float step, bool opening, bool finished);

private:
    void CreateWidget() override;
    void AdjustLayout() override;

    TSpritePtr mButtonSprite, mAnimBackground, mAnimCross;
    float      mAngle = 0; // of the cross
    bool       mHasTabletHeader = false;
};
