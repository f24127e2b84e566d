#pragma once

#include "game/log_ride/lr_object.h"
#include "game/restaurant/quality_time.h"
#include "game/scene/highlight_blink.h"

#include <set>

namespace OV51 {
class TAnimatedSprite;
}

// A machine that makes one thing out of another in its time. Quilla puts something in, waits, and takes the product out:
//
//   if (station->IsRawType(product)) station->Run(product);         "work"
//   ...                                                             "ready", after Complete()
//   const bool best = station->IsQuality();                         before it is taken
//   const eProduct product = station->Take();                       "empty"
//
//   <level1 texture="..." autorun="1" work_sound="..." ready_sound="..." texture_progress="..." texture_progress_pos="0 -40"
//           texture_ready="..." in its place when the work is done
//           quality="1" quality_off="0 -60" quality_layer="3" quality_decrease_time="10" ... >
//     <work raw="meat_raw" product="cutlet_raw" time="4"/>           without raw: it needs nothing; autorun: it starts itself
//   </level1>
class TLRStation : public TLRObject {
public:
    TLRStation();

    eObjectID GetObjectID() const override { return kObjectStation; }
    bool      IsObjectID(eObjectID id) const override { return id == GetObjectID() || id == kObjectStation; }
    void      Init(const TiXmlElement* element, const TiXmlElement* root) override;
    void      Update(float dt) override;
    void      SetPosition(const OV51::TVec2& position) override;
    void      SetLayer(int layer) override;

    bool     IsRawType(eProduct raw) const;
    bool     IsProductType(eProduct product) const;
    eProduct WhatNeed(eProduct product) const;                    // none: it does not make that
    eProduct WhatCook(eProduct raw) const;                        // none: it does not take that
    void     GetWorkProducts(std::set<eProduct>& products) const; // all that goes in and comes out

    eProduct GetProductType() const { return mProduct; } // raw while it works
    bool     IsEmpty() const { return mProduct == kProductNone; }
    bool     IsWork() const { return mWorking; }
    bool     IsAutorun() const { return mAutorun; }
    bool     IsQuality() const { return mQuality.IsRunning(); }
    TComing  GetComing() const override;

    virtual bool     Run(eProduct raw); // false: it does not take that
    virtual void     Complete();
    virtual eProduct Take();
    virtual void     SetQuality(bool on);

protected:
    virtual void SetCurProduct(eProduct product) { mProduct = product; }
    float        GetWorkShare() const; // how far it is, 0 to 1
    void         HighlightToo(const std::shared_ptr<OV51::TSprite>& sprite) { mBlink.Add(sprite); }

private:
    struct sWork {
        eProduct raw, product;
        float    time;
    };
    const sWork* FindWork(eProduct sWork::*side, eProduct product) const; // the first; null: none
    void         PlayAnim(const OV51::str& name);
    static bool  IsKeptAtWork(); // a lesson waits for the dish to be seasoned or turned

    const std::shared_ptr<OV51::TAnimatedSprite> mSprite;
    const std::shared_ptr<OV51::TSprite>         mProgress;
    std::shared_ptr<OV51::TTexture>              mAtWork, mReady; // what it shows
    THighlightBlink                              mBlink;
    OV51::str                                    mWorkSound, mReadySound;
    std::vector<sWork>                           mWorks;
    bool                                         mAutorun = false;
    bool                                         mQualityOption = false; // the product is always at its best
    TQualityTime                                 mQuality;

    eProduct mProduct = kProductNone;
    bool     mWorking = false;
    float    mWorkTime = 0, mElapsed = 0;
};
