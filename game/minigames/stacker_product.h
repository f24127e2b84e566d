#pragma once

#include "game/data/poly.h"
#include "game/scene/in_scene.h"

class TiXmlElement;

// Something that falls from above, and perhaps lies on Quilla's pile then. The stacker's level owns it.
//
//   <boot picture="minigame_stacker/products/boot"     what counts as the same: two of one picture are equal
//         outline="..."                                 shines around what lands next
//         power="1"                                     a bad one takes that many from the pile along
//         bbox="38 18;32 23;-30 24;-32 -32"/>           relative to its middle; its height is its place in the pile
class TZVStackerProduct {
public:
    TZVStackerProduct(const TiXmlElement* element, bool isBad);

    void Update(float dt); // falls by its speed
    void SetPosition(const OV51::TVec2& position);
    void SetLayer(int layer);
    void SetHightlighted(bool on) { mOutlineTarget = on ? 1.0f : 0.0f; }

    bool               IsBad() const { return mIsBad; }
    unsigned           GetPower() const { return mPower; }
    const OV51::str&   GetPicture() const { return mPicture; }
    const OV51::TVec2& GetPosition() const { return mPosition; }
    const Poly&        GetShape() const { return mShape; } // relative to its position
    const Poly&        GetOutline() const { return mOnScreen; }
    bool               HitTest(const Poly& poly) const { return Math::IntersectPolygons(mOnScreen, poly); }

    float mSpeed = 0; // pixels a second

private:
    const bool      mIsBad;
    const unsigned  mPower;
    const OV51::str mPicture;
    OV51::TVec2     mPosition;
    Poly            mShape, mOnScreen;
    TInScene<>      mSprite, mOutline;
    float           mOutlineAlpha = 0, mOutlineTarget = 0;
};
