#pragma once

#include "game/log_ride/lr_cooker.h"
#include "game/log_ride/lr_trigger.h"

// The kitchen's stove: "config/{world}/o_stove.xml". Whoever answers its request walks to its trigger, which the level takes
// over together with the stove.
class TLRStove : public TLRCooker {
public:
    TLRStove();

    eObjectID   GetObjectID() const override { return kObjectStove; }
    void        Init(const TiXmlElement* level, const TiXmlElement* root) override;
    void        Update(float dt) override;
    TLRTrigger& GetAnswer() const override { return *mTrigger; }

private:
    void SetCurProduct(eProduct product) override;
    void SetAnswerActive(bool active) override { mTrigger->SetActive(active); }
    bool IsKeptForLesson() const override;
    bool IsRequestForLesson() const override;
    void ReportRequest(bool open) const override;
    void OnQualityTrigger(eProduct product);

    TLRTrigger* const                    mTrigger; // the level's
    TSubscription                        mOnTrigger;
    const std::shared_ptr<OV51::TSprite> mPan, mCoals;
    sTimeInterval                        mGlow; // half of one
    bool                                 mGlowRises = true;
};
