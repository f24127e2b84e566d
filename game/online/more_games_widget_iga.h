#pragma once

#include "game/online/more_games_strip.h"

// The strip of more games for screens within a level, MoreGamesWidgetIGA{} in scripts. It shows only when all of its
// pictures have arrived.
class TMoreGamesWidgetIGA : public TMoreGamesStrip {
    OV_CLASS(TMoreGamesWidgetIGA, TMoreGamesStrip)
public:
    TMoreGamesWidgetIGA()
        : TMoreGamesStrip(TPromotionalNetwork::kInGameWidget, "MoreGamesWidgetIGA") {}

private:
    bool CheckifAssetIsAvailable() const override;
    void CreateWidget() override;
    void AdjustLayout() override;
    void ShowPressed(const OV51::TPoint* point) override;

    TSpritePtr mBackgroundDown, mBackgroundUp, mLabelSprite, mArrowSprite;
};
