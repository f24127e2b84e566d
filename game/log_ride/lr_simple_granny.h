#pragma once

#include "game/log_ride/lr_place.h"
#include "game/log_ride/lr_table_cook.h"

// The cook of the haunted house and the tree top. What she prepares is ready at once and waits on her places.
class TLRSimpleGranny : public TLRTableCook {
public:
    explicit TLRSimpleGranny(unsigned level)
        : TLRTableCook(level, {.targets = "place", .buttonLayer = 3, .ticketLayer = 2}) {}

    eObjectID GetObjectID() const override { return kObjectSimpleGranny; }

private:
    TLRObject*       NewTarget(const TiXmlElement* element) override;
    bool             IsFree(size_t place) const override { return !mPlaces[place]->GetProductType(); }
    bool             IsWanted(eProduct product) const override;
    void             PutDown(size_t place, eProduct product) override { mPlaces[place]->SetProduct(product); }
    const TLRObject& GetTarget(size_t place) const override { return *mPlaces[place]; }
    const char*      GetCookedAnimation() const override { return mFast ? "work1" : "work"; }

    std::vector<TLRPlace*> mPlaces; // the level's
};
