#pragma once

#include "game/data/bezier_function_union.h"
#include "game/pirate_ship/ps_game_object.h"
#include "game/restaurant/car_window.h"

class TPSCar;
class TPSCustomerQueue;

// The pirate ship's window for cars. It is boarded up until the sixth level, in which the planks come off.
class TPSCarPlace final : public TPSGameObject, public TCarWindow {
public:
    explicit TPSCarPlace(TPSCustomerQueue* queue);

    int  GetObjectID() const override { return kCarPlace; }
    void Update(float dt) override;
    bool HitTest(const OV51::TPoint& point, const OV51::TDrawSpec& spec) override;
    bool HitBubble(const OV51::TPoint& point) const; // of what the car wants
    void DrawTouchAreas() override { DrawBBox(mPosition, mBounds); }

    TPSCar*     GetCar() const; // null: none is there
    TComing     GetComing() const override;
    bool        SetItem(sPSItemInfo item) override;
    sPSItemInfo GetItem() override { return GetOrdered(0); }
    sPSItemInfo GetItem2() const { return GetOrdered(1); }
    sPSItemInfo GetItem3() const { return GetOrdered(2); }
    bool        FindItem(int id) const; // the car has ordered it
    void        SetOrderBlink(bool blink);
    bool        AquireQuillaItem(sPSItemInfo& first, sPSItemInfo& second, bool onlyAsk) override;

    void RemovePlanks();

private:
    sPSItemInfo GetOrdered(size_t index) const;
    void        UpdatePlanks(float dt);

    TPSCustomerQueue* const              mQueue;
    const std::shared_ptr<OV51::TSprite> mPlanks;
    sBounds                              mBounds;
    TBezierFunctionUnion                 mBellCurve, mPlanksCurve;
    bool                                 mRemovingPlanks = false;
};
