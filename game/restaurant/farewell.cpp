/*
 * Plays a parting gesture with a guest look of its own, moved and faded by a curve. The
 * constructor registers the object with TStorage, and it finishes when the curve is complete or
 * when EndAt names its place.
 */
#include "game/restaurant/farewell.h"

#include "game/data/resource_manager.h"
#include "game/scene/effects/effect_time.h"
#include "game/scene/storage.h"

#include <algorithm>

using namespace OV51;

TFarewell::TFarewell(std::unique_ptr<TGuestLook> look, const TGuestConfig& config, const TVec2& place,
                     bool seated)
    : mLook(std::move(look))
    , mConfig(config)
    , mPlace(place)
    , mSeated(seated)
    , mCurve(TResourceManager::GetInstance()->GetBSet(seated ? "config/curves/fx_farewell.xml"
                                                             : "config/curves/fx_farewell_line.xml")) {
    mCurve.Start(false);
    // Puts the look on the curve's first point before the first Update.
    Place();
    TStorage<TFarewell>::Add(this);
}

void TFarewell::EndAt(const TVec2& place) {
    for (TFarewell* each : TStorage<TFarewell>::GetLive())
        if (each->mSeated && each->mPlace == place) TStorage<TFarewell>::Finish(each);
}

void TFarewell::Update() {
    mCurve.Advance(GetEffectTick());
    Place();
    if (mCurve.IsComplete()) TStorage<TFarewell>::Finish(this);
}

void TFarewell::Place() {
    const TVec2 way(mCurve.getValue("pos_x", 0), mCurve.getValue("pos_y", 0));
    // The curve is drawn for somebody who faces right; Turn adapts the way to the look's own
    // direction.
    mLook->PlaceBody(mPlace + mLook->Turn(way), mSeated, mConfig);
    mLook->SetAlpha(std::clamp(mCurve.getValue("alpha", 1), 0.0f, 1.0f));
    mLook->UpdateHeldAndWorn();
}
