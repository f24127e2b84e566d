#pragma once

#include "game/online/announcement.h"
#include "game/online/more_games_strip.h"

// The strip of more games for menus, MoreGamesWidget{} in scripts, as wide as the screen: with an announcement, which
// has its own link.
class TMoreGamesWidget : public TMoreGamesStrip {
    OV_CLASS(TMoreGamesWidget, TMoreGamesStrip)
public:
    TMoreGamesWidget()
        : TMoreGamesStrip(TPromotionalNetwork::kPlainWidget, "MoreGamesWidget") {}

    void PostChildrenInit(OV51::TWindowStyle& style) override;

private:
    void CreateWidget() override;
    void AdjustLayout() override;
    bool HasSomethingToShow() const override { return !mAnnouncement->mLink.empty(); }
    int  GetPicturesHeight() const override;
    void DrawPictures() override;
    void ShowPressed(const OV51::TPoint* point) override;
    bool OnTap(const OV51::TPoint& point) override;

    std::shared_ptr<TAnnouncement> mAnnouncement;
    TSpritePtr                     mBackgroundSprite, mTitleText, mArrowSprite;
};
