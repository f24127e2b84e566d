#pragma once

#include "game/pirate_ship/ps_game_object.h"
#include "game/scene/pictures.h"

// A thing in the kitchen that stands where its file says and can be tapped there.
//
//   <trashbin pos_x="70" pos_y="200" control_pnt_x="5" control_pnt_y="15" layer="40">
//     <bbox x1="-40" y1="-60" x2="40" y2="-60" x3="40" y3="10" x4="-40" y4="10"/>        relative to pos
//     <checkmarks count="1"> ... </checkmarks>                                          pointer_visual.h
//   </trashbin>
class TPSStation : public TPSGameObject {
public:
    bool HitTest(const OV51::TPoint& point, const OV51::TDrawSpec& spec) override; // never while it is locked
    void SetLayer(int layer) override;
    void SetPosition(const OV51::TVec2& position) override;
    void SetTint(OV51::TColor tint) override { mPictures.SetTint(tint); }
    void HighLight(bool on) override { mHighlighted = on; }
    void DrawTouchAreas() override { DrawBBox(mPosition, mBounds); }

    // The outermost element of a file of "config/pirate_ship/", or that child of it. A missing one costs a line in the log;
    // everything in it then counts as 0, and nobody can tap what has no touch area.
    static const TiXmlElement* FindElement(const char* file, const OV51::str& name = "");

protected:
    explicit TPSStation(int topLayer) // its own and the check marks', counted from the one that is set
        : mTopLayer(topLayer) {}

    void InitTouch(const TiXmlElement* element); // "bbox" and "checkmarks", when it has them
    void InitPlace(const TiXmlElement* element); // these and the rest; a final class does so last of all

    sBounds   mBounds;
    TPictures mPictures; // they follow its position and its layer
    bool      mHighlighted = false;

private:
    const int mTopLayer;
};
