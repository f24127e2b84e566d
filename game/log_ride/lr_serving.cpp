/*
 * Holds at most one product in mHeld, together with a quality timer that Put starts and Take
 * stops. Position and layer are passed on to the timer as well as to the source, so the two stay
 * together.
 */
#include "game/log_ride/lr_serving.h"

#include "engine/files/xml.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_helper_cook.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/progress/user_data.h"

using namespace OV51;

void TLRServing::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRSource::Init(element, root);
    // A non-zero upgrade level overrides quality_time from the XML.
    const bool freshBox = TUserData::GetInstance()->mLevel.upgmcfreshbox != 0;
    mQuality.Setup(XmlVec2(element, "quality_pos"), XmlInt(element, "quality_layer"),
                   freshBox ? TQualityTime::kForever : XmlFloat(element, "quality_time"));
}

void TLRServing::Update(float dt) {
    if (!TLRTutorialManager::IsCookingFrozen()) mQuality.Update(dt);
    TLRSource::Update(dt);
}

void TLRServing::SetPosition(const TVec2& position) {
    TLRSource::SetPosition(position);
    mQuality.SetPosition(position);
}

void TLRServing::SetLayer(int layer) {
    TLRSource::SetLayer(layer);
    mQuality.SetLayer(layer);
}

TLRObject::TComing TLRServing::GetComing() const {
    // A product that already lies here hides the one on its way.
    return mCook && mHeld == kProductNone ? mCook->GetBrought(*this) : TComing();
}

void TLRServing::Put(eProduct product) {
    mHeld = product;
    mQuality.Start();
}

eProduct TLRServing::Take() {
    mQuality.Stop();
    // Empties the place in the same step, so a second Take returns kProductNone.
    return std::exchange(mHeld, kProductNone);
}
