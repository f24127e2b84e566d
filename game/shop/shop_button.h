#pragma once

#include "game/data/poly.h"
#include "game/scene/in_scene.h"

#include <array>

class TSpriteText;

// An upgrade's button: its picture in a frame, its price, and a mark if it is new. Its measures are those of the shop's
// file, for all buttons:
//
//   <shop button_icon_off_x="0" button_icon_off_y="-12" button_cost_off_x="0" ... button_new_off_x="40" ...>
//     <button_bbox x1="-54" y1="-62" .../>                                             where it can be touched
class TSHShopButton {
public:
    enum EState { kNormal, kTouched, kPressed, kDisabled, kStates };

    enum ELabels { kPrice, kPriceAndNew, kNoLabels };
    TSHShopButton(int upgrade, ELabels labels);

    int  GetUpgrade() const { return mUpgrade; }
    int  GetCost() const { return mCost; }
    void SetPosition(const OV51::TVec2& position) { mFrame->SetPosition(position); }
    void Show(bool visible) { mFrame->SetVisible(visible); }
    bool IsHit(const OV51::TPoint& point) const;
    void SetState(EState state);

    static OV51::str GetFrame(int upgrade); // the picture of its frame, untouched

    bool mEnabled = true;

private:
    const int mUpgrade, mCost;
    Poly      mBBox;
    EState    mState = kStates; // none yet

    std::array<std::shared_ptr<OV51::TTexture>, kStates> mFrames, mIcons;
    TInScene<>                                           mFrame;
    std::shared_ptr<OV51::TSprite>                       mIcon;
    std::shared_ptr<TSpriteText>                         mPrice; // or null
    OV51::TVec2                                          mIconOffset;
};
