#pragma once

#include "engine/render/animated_sprite.h"
#include "game/scene/pictures.h"

class TCar;
class TiXmlElement;

// The window at which cars are served: its bell, and a driver's patience while the order is on its way. TLRCarPlace and
// TPSCarPlace are the objects that Quilla goes to.
//
//   <c_car_window pos="930 150" layer="40" gong_off="40 -60" control_pnt="57 15"> ...      "config/{world}/c_car_window.xml"
class TCarWindow {
public:
    virtual ~TCarWindow() = default;

protected:
    TCarWindow(); // in its place

    static const TiXmlElement* GetWindowElement(); // or null

    void UpdateWindow(TCar* car, bool isQueued); // queued: the heroine is going to come here

    OV51::TVec2                                  mWindowPosition;
    int                                          mWindowLayer = 0;
    TPictures                                    mWindowPictures;
    const std::shared_ptr<OV51::TAnimatedSprite> mBell;
};
