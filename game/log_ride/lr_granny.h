#pragma once

#include "game/log_ride/lr_primus.h"
#include "game/log_ride/lr_table_cook.h"

// The cook of the log ride and the gold mine. What she prepares goes on her burners to cook. When a burner's button is
// pressed she drops everything, sees to that dish and then goes on where she was.
class TLRGranny : public TLRTableCook {
public:
    explicit TLRGranny(unsigned level);

    eObjectID GetObjectID() const override { return kObjectGranny; }
    void      Init(const TiXmlElement* level, const TiXmlElement* root) override;
    void      Update(float dt) override;

private:
    enum eQualityState { kNone, kGoing, kImproving, kComingBack };

    TLRObject*       NewTarget(const TiXmlElement* element) override;
    bool             IsFree(size_t burner) const override;
    bool             IsWanted(eProduct product) const override;
    void             PutDown(size_t burner, eProduct product) override { mBurners[burner]->Run(product); }
    const TLRObject& GetTarget(size_t burner) const override { return *mBurners[burner]; }
    const char*      GetCookedAnimation() const override { return "main"; }

    void OnPrimusButton(TLRButton* button);
    void SetQualityState(eQualityState state);
    void UpdateQuality(float dt);

    std::vector<TLRPrimus*>    mBurners; // the level's
    std::vector<TSubscription> mOnButtons;
    eQualityState              mQualityState = kNone;
    TLRPrimus*                 mQualityBurner = nullptr;
    float                      mQualityTime = 0, mQualityLeft = 0;
};
