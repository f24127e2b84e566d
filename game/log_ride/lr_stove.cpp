/*
 * Adds a pan, glowing coals and a separate trigger to the general cooker. An order on the trigger
 * arrives at OnQualityTrigger, which closes the cooker's request and, where possible, raises the
 * food's quality. The pan follows the current product, while the coals glow all the time,
 * independent of cooking. The remaining overrides connect the cooker's requests to the stove's own
 * tutorial steps.
 */
#include "game/log_ride/lr_stove.h"

#include "engine/files/xml.h"
#include "engine/render/effect.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/progress/user_data.h"
#include "game/restaurant/gauge.h"

using namespace OV51;

TLRStove::TLRStove()
    : TLRCooker(5)
    , mTrigger(NewChildObject<TLRTrigger>())
    , mPan(mPictures.Add(TSprite::Create(0), 3))
    , mCoals(mPictures.Add(TSprite::Create(0), 1)) {
    mOnTrigger = mTrigger->mOrdered.Listen(new MethodDelegate1(this, &TLRStove::OnQualityTrigger));
    mPan->SetVisible(false); // it comes with the food
    mCoals->mSpec.blendMode = TEffect::kBlendAdditiveAlpha;
    SetSafeFlame(TUserData::GetInstance()->mLevel.upgstovesafeflames == 1);
}

void TLRStove::Init(const TiXmlElement* level, const TiXmlElement* root) {
    const TiXmlElement* trigger = level ? level->FirstChildElement("trigger") : nullptr;
    // The trigger has no separate root settings, so its level element serves as both.
    mTrigger->Init(trigger, trigger);
    TResourceManager* resources = TResourceManager::GetInstance();
    mPan->SetTexture(resources->GetTexture(XmlAttribute(root, "texture_pan"), true));
    mPictures.SetOffset(mPan, XmlVec2(root, "offset_pan"));
    mCoals->SetTexture(resources->GetTexture(XmlAttribute(root, "texture_coals"), true));
    mPictures.SetOffset(mCoals, XmlVec2(root, "offset_coals"));
    // x is the shortest and y the longest time for one rise or one fall of the glow.
    const TVec2 glow = XmlVec2(root, "time_coals");
    mGlow.minimum = glow.x;
    mGlow.maximum = glow.y;
    mGlow.Reset();
    TLRCooker::Init(level, root);
}

void TLRStove::Update(float dt) {
    TLRCooker::Update(dt);
    mGlow.Advance(dt);
    if (mGlow.Elapsed()) {
        mGlow.Reset();
        // Reversing as the interval restarts keeps the brightness continuous: a rise ends near 1,
        // and the fall begins at 1 - 0.
        mGlowRises = !mGlowRises;
    }
    const float share = GetShare(mGlow.elapsed, mGlow.duration);
    // With 0.5 of 2 seconds elapsed the share is 0.25, so alpha is 0.25 while rising and 0.75
    // while falling.
    mCoals->mSpec.alpha = mGlowRises ? share : 1 - share;
}

void TLRStove::SetCurProduct(eProduct product) {
    TLRCooker::SetCurProduct(product);
    mPan->SetVisible(product != kProductNone);
}

void TLRStove::OnQualityTrigger(eProduct /*product*/) {
    // The request closes even if the food cannot be improved.
    SetRequestState(kRequestClosed);
    if (CanBeImproved()) SetQuality(true);
}

bool TLRStove::IsKeptForLesson() const {
    return TLRTutorialManager::TakesCare(kStoveKeepsFood);
}

bool TLRStove::IsRequestForLesson() const {
    return TLRTutorialManager::TakesCare(kStoveWaits);
}

void TLRStove::ReportRequest(bool open) const {
    TLRTutorialManager::Report(open ? kStoveAsks : kStoveIsSeenTo);
}
