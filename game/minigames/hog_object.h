#pragma once

#include "engine/core/rect.h"
#include "game/data/poly.h"
#include "game/scene/in_scene.h"

class TiXmlElement;

// One thing in a picture of hidden objects, or a part of the scenery. Its level owns it.
//
//   <thing pos_x="896" pos_y="466" layer="20"          its picture's middle
//          enabled="1"                                  to be found; else scenery
//          visible="1" picture="minigame_hog/pirate_ship/pretzel"
//          label="hog_pretzel"                          the key of its name
//          bbox="52 28;33 46;-33 46"/>                  where it can be touched, relative to its middle
class TZVHogObject {
public:
    explicit TZVHogObject(const TiXmlElement* element);

    bool               IsHidden() const { return mEnabled; } // still to be found
    const OV51::str&   GetLabel() const { return mLabel; }
    const OV51::str&   GetPicture() const { return mPicture; }
    const OV51::TVec2& GetPosition() const { return mPosition; }
    int                GetLayer() const { return mLayer; }

    bool IsVisible() const { return mVisible; }
    bool HitTest(const OV51::TPoint& point) const;
    void SetHitted(); // found: it leaves the picture

private:
    const OV51::TVec2 mPosition;
    const int         mLayer;
    bool              mEnabled, mVisible;
    const OV51::str   mPicture, mLabel;
    Poly              mBounds;
    TInScene<>        mSprite; // none without a picture
};
