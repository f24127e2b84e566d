/*
 * Loads, places and hit-tests what stands in a restaurant. Init reads shape, check marks and
 * control point, SetupPos the place and layer. Both setters pass their value on to the pictures
 * and check marks, which keeps these together.
 */
#include "game/log_ride/lr_object.h"

#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "game/data/xml_values.h"
#include "game/restaurant/touch_area.h"

using namespace OV51;

void TLRObject::Init(const TiXmlElement* element, const TiXmlElement* /*root*/) {
    if (!element) {
        qkWriteDbg(
            str::getFormatted("A %s has no place in its file", Tags<eObjectID>::getTag(GetObjectID())));
        return;
    }
    if (const auto* bbox = element->FirstChildElement("bbox")) mBBox.Load(bbox);
    if (element->Attribute("hit_pos")) mHitPosition = XmlVec2(element, "hit_pos");
    InitPointers(element);
    SetControlPoint(XmlPoint(element, "control_pnt"));
}

void TLRObject::InitPointers(const TiXmlElement* element) {
    if (element) mPointer.Init(element->FirstChildElement("checkmarks"));
}

void TLRObject::SetupPos(const TiXmlElement* element) {
    SetPosition(XmlVec2(element, "pos"));
    SetLayer(XmlInt(element, "layer"));
}

// The point is made relative before the test: with pos 690 200, a touch at 700 150 is tested as
// 10, -50. A hit_pos replaces the position here and does not move along with SetPosition.
bool TLRObject::HitTest(const TPoint& point) {
    const TVec2 relative = TVec2(float(point.x), float(point.y)) - mHitPosition.value_or(mPosition);
    return !mLocked && Math::PointInPolygon(relative, mBBox);
}

void TLRObject::SetPointer(bool on, int number) {
    mPointed = on;
    if (on)
        mPointer.SetQueueNumber(number);
    else
        mPointer.Reset();
}

void TLRObject::SetLayer(int layer) {
    mLayer = layer;
    mPictures.SetLayer(layer);
    mPointer.SetLayer(layer);
}

void TLRObject::SetPosition(const TVec2& position) {
    mPosition = position;
    mPictures.SetPosition(position);
    mPointer.SetPosition(position);
}

void TLRObject::DrawBBox(const TVec2& at, const Poly& poly) const {
    DrawTouchArea(at, poly, this);
}
