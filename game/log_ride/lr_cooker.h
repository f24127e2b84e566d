#pragma once

#include "game/data/time_interval.h"
#include "game/log_ride/lr_quality_request.h"
#include "game/log_ride/lr_station.h"
#include "game/restaurant/cooking_look.h"

#include <map>

// A fire that food can burn on. What has been cooked waits a while, then overcooks, burns, and at last is good for the bin.
// Once in a cooking it may ask for attention: a cloud opens over it and something near it can be pressed. Who answers in time
// has cooked a dish of quality.
//
// The level's element has the times, beside what all stations have:
//   cooking_delay, burning_time, burning_delay     how long it waits cooked, overcooks and burns
//   burn_sound_lead                                the warning comes so long before it is burnt
//   quality_delay_time_min, _max                   on the fire before it asks, by chance
//   quality_wait_time                              it waits for the answer
// The file's root has the pictures and where they stand, and the products' own: burnt_, product_, quality_, offset_..., sound_...
class TLRCooker : public TLRStation {
public:
    using eState = TCookingLook::EStage;
    using enum TCookingLook::EStage;
    enum eRequestState { kRequestWaiting, kRequestOpen, kRequestClosed };

    void Init(const TiXmlElement* level, const TiXmlElement* root) override;
    void Update(float dt) override;
    void SetPosition(const OV51::TVec2& position) override;
    void SetLayer(int layer) override;

    bool     Run(eProduct raw) override;
    void     Complete() override;
    eProduct Take() override;

    eState        GetState() const { return mState; }
    eRequestState GetRequestState() const { return mRequest; }

    virtual TLRObject& GetAnswer() const = 0; // what the player presses

protected:
    explicit TLRCooker(int flameLayer); // of the flame's gauge and the sign of burning
    ~TLRCooker() override;

    void SetSafeFlame(bool safe) { mLook.SetSafeFlame(safe); } // it shows how long the food is still fine
    void SetCurProduct(eProduct product) override;
    void SetRequestState(eRequestState state);
    bool CanBeImproved() const { return mState == kCooking || mState == kCooked; }

    virtual void SetAnswerActive(bool active) = 0;

    // The lessons that wait here for the player
    virtual bool IsKeptForLesson() const = 0;    // the food does not overcook
    virtual bool IsRequestForLesson() const = 0; // the request stays open
    virtual void ReportRequest(bool open) const = 0;

    TLRQualityRequest mCloud;

private:
    void SetState(eState state);
    void UpdateRequest(float dt);
    void UpdateBurning(float dt);
    void Place(const std::shared_ptr<OV51::TSprite>& picture, const char* offset, eProduct product);

    const TiXmlElement*                                 mRoot = nullptr;
    TCookingLook                                        mLook;
    std::map<eProduct, std::shared_ptr<OV51::TTexture>> mFoodPictures, mRequestIcons;

    eState               mState = kEmpty;
    float                mStateTime = 0;
    std::array<float, 6> mDurations{}; // of those that end by themselves
    float                mWarningTime = 0, mWarningLeft = 0;

    eRequestState mRequest = kRequestClosed;
    sTimeInterval mRequestDelay, mRequestWait;
    OV51::TVec2   mCloudOffset, mAnswerOffset;
};
