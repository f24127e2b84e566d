/*
 * A pot that can be taken from once its recharge time has run out. Update counts mTimeLeft down
 * until mCharged is set, and a successful Take starts the wait again.
 */
#include "game/log_ride/lr_chili.h"

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/restaurant/gauge.h"

using namespace OV51;

TLRChili::TLRChili()
    : mPot(mPictures.Add(TSprite::Create(0)))
    , mGauge(TSprite::Create(-1)) {
    mPot->AddChild(mGauge);
}

void TLRChili::Init(const TiXmlElement* element, const TiXmlElement* root) {
    TLRObject::Init(element, root);
    TResourceManager* resources = TResourceManager::GetInstance();
    mPot->SetTexture(resources->GetTexture(XmlAttribute(element, "texture"), true));
    mBlink.Add(mPot);
    mGauge->SetTexture(resources->GetTexture(XmlAttribute(element, "texture_progress"), true));
    mTimeLeft = mRechargeTime = XmlFloat(element, "time_recharge");
}

bool TLRChili::Take() {
    if (!mCharged) return false;
    mTimeLeft = mRechargeTime;
    mCharged = false;
    return true;
}

void TLRChili::Update(float dt) {
    // The countdown stands still while the pot is charged.
    if (!mCharged) mCharged = (mTimeLeft -= dt) < 0;
    HighLight(mCharged);
    mBlink.Update(mCharged, dt);
    // With a recharge time of 10 and 4 left, the gauge shows the share of 6 in 10.
    FillFromBelow(*mGauge, GetShare(mRechargeTime - mTimeLeft, mRechargeTime));
}
