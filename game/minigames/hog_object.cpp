/*
 * Reads one thing of the picture from its XML element, keeps its touch polygon in scene
 * coordinates, and answers whether a point touches it until SetHitted() takes it out of the
 * picture.
 */
#include "game/minigames/hog_object.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"

using namespace OV51;

TZVHogObject::TZVHogObject(const TiXmlElement* element)
    : mPosition(XmlVec2(element, "pos"))
    , mLayer(XmlInt(element, "layer"))
    , mEnabled(XmlInt(element, "enabled") == 1)
    , mVisible(XmlInt(element, "visible") == 1)
    , mPicture(XmlAttribute(element, "picture"))
    , mLabel(XmlAttribute(element, "label")) {
    mBounds.LoadPairs(XmlAttribute(element, "bbox"));
    // The corners are given relative to the middle: at 896, 466 the corner 52, 28 becomes 948,
    // 494, so HitTest() can compare points directly.
    mBounds.Translate(mPosition);
    if (mPicture.empty()) return;
    mSprite = TInScene<>(mLayer, TResourceManager::GetInstance()->GetTexture(mPicture));
    mSprite->SetPosition(mPosition);
    mSprite->SetVisible(mVisible);
}

bool TZVHogObject::HitTest(const TPoint& point) const {
    return mVisible && mBounds.GetPoints().size() >= 3 &&
           Math::PointInPolygon({float(point.x), float(point.y)}, mBounds);
}

void TZVHogObject::SetHitted() {
    mEnabled = mVisible = false;
    if (mSprite) mSprite->SetVisible(false);
}
