/*
 * Gives kitchen stations their place and touch area from XML and keeps their pictures with them.
 * InitPlace reads the lot and goes through the virtual SetPosition and SetLayer, so the pictures
 * added before it are placed too.
 */
#include "game/pirate_ship/ps_station.h"

#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "game/data/xml_values.h"

using namespace OV51;

bool TPSStation::HitTest(const TPoint& point, const TDrawSpec& /*spec*/) {
    return !mLocked && HitBBox(point, mPosition, mBounds);
}

void TPSStation::SetLayer(int layer) {
    // Pictures get the plain layer, the station itself mTopLayer more: with a top layer of 1,
    // layer 40 gives 40 and 41.
    mPictures.SetLayer(layer);
    TPSGameObject::SetLayer(layer + mTopLayer);
}

void TPSStation::SetPosition(const TVec2& position) {
    mPictures.SetPosition(position);
    TPSGameObject::SetPosition(position);
}

void TPSStation::InitTouch(const TiXmlElement* element) {
    if (!element) return;
    if (const TiXmlElement* bbox = element->FirstChildElement("bbox")) InitBBox(bbox, mBounds);
    if (element->FirstChildElement("checkmarks")) InitPointers(element);
}

void TPSStation::InitPlace(const TiXmlElement* element) {
    InitTouch(element);
    SetPosition(XmlVec2(element, "pos"));
    SetControlPoint(XmlPoint(element, "control_pnt"));
    SetLayer(XmlInt(element, "layer"));
}

const TiXmlElement* TPSStation::FindElement(const char* file, const str& name) {
    const TiXmlElement* element = FindConfig(str("config/pirate_ship/") + file);
    if (!name.empty()) element = XmlChild(element, name);
    if (!element) qkWriteDbg(str::getFormatted("config/pirate_ship/%s: %s is missing", file, name));
    return element;
}
