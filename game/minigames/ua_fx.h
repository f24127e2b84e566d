#pragma once

#include "game/minigames/mg_flight.h"
#include "game/minigames/mg_mailbox.h"
#include "game/minigames/ua_object.h"

// A product that has been picked: it flies to its place in the recipe, with its shadow, and says so there.
class TZVUaFxCollectImage final : public TPooledMgFlight<TZVUaFxCollectImage> {
public:
    TZVUaFxCollectImage(int product, const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to,
                        TMailbox<int>& collected)
        : TPooledMgFlight({.layer = 250, .speed = 1200, .ghostFade = 0}, texture, from, to)
        , mProduct(product)
        , mCollected(collected)
        , mShadow(TZVUaObject::MakeShadow()) {
        mShadow->SetVisible(false);
    }

    void Update() {
        TPooledMgFlight::Update();
        mShadow->SetVisible(GetSprite()->IsVisible());
        mShadow->SetPosition(GetSprite()->GetPosition() + TZVUaObject::kShadowOffset);
    }
    void OnLanded() { mCollected.Send(mProduct); }

private:
    const int      mProduct;
    TMailbox<int>& mCollected; // the level's, which outlives it
    TInScene<>     mShadow;
};

// What was collected goes into the dish.
class TZVUaFxFlyImage final : public TPooledMgFlight<TZVUaFxFlyImage> {
public:
    TZVUaFxFlyImage(const OV51::str& texture, const OV51::TVec2& from, const OV51::TVec2& to)
        : TPooledMgFlight({.layer = 250, .hasStars = true}, texture, from, to) {}
};
