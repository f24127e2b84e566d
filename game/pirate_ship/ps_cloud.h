#pragma once

#include "game/pirate_ship/ps_item.h"
#include "game/restaurant/order_cloud.h"

// What a guest wants, over its head; or bare, without a bubble, the tool that a station asks for, with a ring that fills up
// while it does.
class TPSCloud final : public TPSGameObject, public TOrderCloud {
public:
    explicit TPSCloud(bool bare);

    int         GetObjectID() const override { return kCloud; }
    bool        SetItem(sPSItemInfo item) override { return mPicture.SetItem(item); }
    sPSItemInfo GetItem() override;              // nothing while it fades
    void        SetBlinkProgress(float seconds); // starts the ring

    void SetPosition(const OV51::TVec2& position) override;
    void SetLayer(int layer) override;
    void SetScale(float scale) override;
    void Update(float dt) override;

private:
    void SetItemAlpha(float alpha) override;
    void OnHidden() override { SetItem({}); }
    void OnHide() override;

    TPSItem                                      mPicture;
    TPictures                                    mPictures;
    const std::shared_ptr<OV51::TAnimatedSprite> mRing;
    float                                        mRingTime = 0, mRingDuration = 0;
};
