#pragma once

#include "game/pirate_ship/ps_game_object.h"
#include "game/pirate_ship/ps_item_layout.h"
#include "game/scene/pictures.h"

#include <map>

class cFxQuality;

// The picture of one item, a thing by itself or a dish on its plate, with the marks of chili and quality. Hands, places,
// holders and bubbles own one each; they place it, set its layer and tell it what to show.
class TPSItem final : public TPSGameObject {
public:
    TPSItem(); // shows nothing

    int  GetObjectID() const override { return kItem; }
    bool HitTest(const OV51::TPoint& point, const OV51::TDrawSpec& spec) override; // its visible pictures
    void SetLayer(int layer) override;
    void SetPosition(const OV51::TVec2& position) override;
    void SetScale(float scale) override; // not the quality mark
    void SetAlpha(float alpha);          // nor here
    void SetTint(OV51::TColor tint) override;

    // A food without a plate gets one. A dish may be laid over another dish, which keeps what the new one does not replace;
    // anything else is refused while something is shown: show nothing first.
    bool SetItem(sPSItemInfo item) override;

    void SetVisible(bool visible); // hidden, it holds nothing; shown again, it holds what it held
    void HideQuality();            // for good: orders have none
    void StartQualityScale();      // the quality mark beats until the next item

private:
    void ClearItems();
    void ShowPicture(int key, size_t slot); // one without a picture clears everything
    void UpdateQuality();

    std::map<int, std::shared_ptr<OV51::TTexture>>                    mTextures;
    const TPSItemLayout                                               mLayout{1};
    TPictures                                                         mPictures;
    std::array<std::shared_ptr<OV51::TSprite>, TPSItemLayout::kSlots> mSlots;
    std::shared_ptr<OV51::TSprite>                                    mChiliEffect;
    cFxQuality* const                                                 mQualityMark; // its pool's
    OV51::TVec2                                                       mQualityOffset;
    int                                                               mQualityLayerOff = 0;
    sPSItemInfo                                                       mSavedItem;
    bool                                                              mShowQuality = true;
};
