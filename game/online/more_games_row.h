#pragma once

#include "engine/render/sprite.h"
#include "game/online/more_games_content.h"

// What a button of a row opens, and what the metrics call it
struct TButtonData {
    OV51::str                      mLink, mType;
    std::shared_ptr<OV51::TSprite> mUp, mDown;
};

// One game in the list of more games: its words, its icon and other buttons. As wide as the device. The list owns it
// and hands on the taps, in its own coordinates.
class TMoreGamesRow : public OV51::TSprite {
    OV_CLASS(TMoreGamesRow, OV51::TSprite)
public:
    using TSprite::TSprite;

    static std::shared_ptr<TMoreGamesRow> Create(int layer);

    // False without the picture behind it, by whose size all else is laid out
    bool  CreateChildren(unsigned rowNumber, const TMoreGamesContent::TRow& row, const OV51::str& campaign);
    void  AdjustLayout(const OV51::TPoint& centre);
    float GetScaledRowHeight() const;

    void OnMouseDown(const OV51::TPoint& point);
    void OnMouseUp(const OV51::TPoint& point); // opens what lies there
    void OnMouseLeave();

private:
    void ProcessButtonData(const TMoreGamesContent::TButton& button);

    std::shared_ptr<TSprite> mHeadline, mSubline;
    OV51::str                mGameName, mCampaign;
    std::vector<TButtonData> mButtons; // the icon first
    unsigned                 mRowNumber = 0;
    float                    mScale = 1;
};
