#pragma once

#include "game/pirate_ship/ps_game_object.h"
#include "game/pirate_ship/ps_item_layout.h"
#include "game/scene/pictures.h"

#include <array>

namespace OV51 {
class TAnimatedSprite;
}

// A guest's dish on the table, which vanishes frame by frame while the guest eats, and the dishes that are left.
//
//   plate.SetItem(order, true);
//   plate.SetEatTime(seconds);
//   plate.mEating = true;
class TPSPlate final : public TPSGameObject {
public:
    TPSPlate(); // nothing stands there

    int  GetObjectID() const override { return kPlate; }
    void Update(float dt) override;
    void SetPosition(const OV51::TVec2& position) override;
    void SetLayer(int layer) override;

    // A dish over another one adds only the components that are new. False: refused, as nothing else may be laid over
    // anything.
    bool SetItem(int id, bool withPlate);
    using TPSGameObject::SetItem;

    void SetEatTime(float seconds); // of all that is shown; mEating begins it

    bool mEating = false; // clear it to pause; it ends by itself with the last bite

private:
    void ClearItems();
    void ShowPicture(int key, size_t slot);

    const TPSItemLayout                                                       mLayout;
    TPictures                                                                 mPictures;
    std::array<std::shared_ptr<OV51::TAnimatedSprite>, TPSItemLayout::kSlots> mSlots;
    float                                                                     mPhaseTime = 0, mPhaseLeft = 0;
    int                                                                       mFramesLeft = 0;
};
