#pragma once

#include "engine/render/sprite.h"

// What the more-games strip announces: a picture with a headline and a line below it, that a tap follows to its link.
// It reads the content once, when it is made.
class TAnnouncement : public OV51::TSprite {
    OV_CLASS(TAnnouncement, OV51::TSprite)
public:
    using TSprite::TSprite;

    static std::shared_ptr<TAnnouncement> Create(int layer);

    void AdjustLayout(const OV51::TVec2& position, float scale);
    void SetBackgroundVisibility(bool pressed);

    OV51::str mCampaign, mGameName, mLink, mType; // the link is empty when there is nothing to announce

private:
    void CreateAnnoucement();

    std::shared_ptr<TSprite> mBackgroundDown, mBackgroundUp, mImage, mHeadline, mSubline;
};
