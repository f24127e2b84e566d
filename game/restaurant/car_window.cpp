/*
 * Reads the window's place, layer and bell offset from the world's configuration and, on each
 * UpdateWindow, lets the car's state ring the bell and hold the car's mood.
 */
#include "game/restaurant/car_window.h"

#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/restaurant/car.h"

#include "engine/files/xml.h"

using namespace OV51;

const TiXmlElement* TCarWindow::GetWindowElement() {
    return FindConfig("config/{world}/c_car_window.xml", "c_car_window");
}

// mBell comes out of mWindowPictures.Add, so mWindowPictures must stay declared before it.
TCarWindow::TCarWindow()
    : mWindowPosition(XmlVec2(GetWindowElement(), "pos"))
    , mWindowLayer(XmlInt(GetWindowElement(), "layer"))
    , mBell(mWindowPictures.Add(CreateGameAnimation(), 1, XmlVec2(GetWindowElement(), "gong_off"))) {
    mBell->SetTexture(TResourceManager::GetInstance()->GetAnimTexture("restaurants/{world}/interior/bell"));
    mWindowPictures.SetPosition(mWindowPosition);
    mWindowPictures.SetLayer(mWindowLayer);
}

void TCarWindow::UpdateWindow(TCar* car, bool isQueued) {
    if (!car) return;
    if (car->IsGongReady()) mBell->Play("main");
    // The flag is written only while the car waits; in other states it keeps its last value.
    if (car->GetState() == TCar::kWaits) car->mFreezeMood = isQueued && car->IsOrderBlinking();
}
