/*
 * Holds what the ship's objects share by default: place, layer, the pointer for the heroine's
 * queue, one stored item and the test of a rectangular touch area. Position and layer go to the
 * pointer as well, so an override should call these versions to keep it with its object.
 */
#include "game/pirate_ship/ps_game_object.h"

#include "game/restaurant/touch_area.h"
#include "game/scene/sprite_holder.h"

#include <tinyxml.h>

using namespace OV51;

void TPSGameObject::SetLayer(int layer) {
    mLayer = layer;
    mPointer.SetLayer(layer);
    // The drawing order depends on layers, so the holder is asked to sort again; there may be
    // none.
    if (TSpriteHolder* holder = TSpriteHolder::GetInstance()) holder->mNeedsSort = true;
}

void TPSGameObject::SetPosition(const TVec2& position) {
    mPointer.SetPosition(position);
    mPosition = position;
}

void TPSGameObject::SetPointer(bool show, int number) {
    mPointerShown = show;
    if (show) {
        mPointer.SetQueueNumber(number);
    } else {
        mPointer.Reset();
    }
}

bool TPSGameObject::SetItem(sPSItemInfo item) {
    mItem = item;
    return true;
}

void TPSGameObject::ExcludeItemFromList(int code, std::list<int>& list) {
    const auto found = std::find(list.begin(), list.end(), code);
    // One entry goes for each call: 5, 5, 7 without 5 leaves 5, 7.
    if (found != list.end()) list.erase(found);
}

void TPSGameObject::InitPointers(const TiXmlElement* element) {
    if (element) mPointer.Init(element->FirstChildElement("checkmarks"));
}

bool TPSGameObject::HitBBox(const TPoint& point, const TVec2& position, const sBounds& bounds) {
    const TVec2 p = TVec2(float(point.x), float(point.y)) - position;
    // The edges themselves do not count as hit, and an empty area is never hit.
    return !bounds.Empty() && p.x > bounds.mLeft && p.x < bounds.mRight && p.y > bounds.mTop &&
           p.y < bounds.mBottom;
}

void TPSGameObject::DrawBBox(const TVec2& position, const sBounds& bounds) const {
    DrawTouchArea(position, bounds, this);
}
