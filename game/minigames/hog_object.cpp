#include "game/minigames/hog_object.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/str_utils.h"
#include "game/data/xml_values.h"

using namespace OV51;

TZVHogObject::TZVHogObject(const TiXmlElement* element)
    : mPosition(XmlVec2(element, "pos"))
    , mLayer(XmlInt(element, "layer"))
    , mEnabled(XmlInt(element, "enabled") == 1)
    , mVisible(XmlInt(element, "visible") == 1)
    , mPicture(XmlAttribute(element, "picture"))
    , mLabel(XmlAttribute(element, "label")) {
    const std::vector<float> numbers = strUtils::strToFloats(XmlAttribute(element, "bbox"));
    for (size_t i = 0; i + 1 < numbers.size(); i += 2)
        mBounds.AddPoint(mPosition + TVec2(numbers[i], numbers[i + 1]));
    mBounds.EndUpdate();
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
