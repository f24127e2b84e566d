/*
 * Creates a serving place for each target asked for and makes this cook its server; a product is
 * wanted only while no place holds it.
 */
#include "game/log_ride/lr_simple_granny.h"

TLRObject* TLRSimpleGranny::NewTarget(const TiXmlElement* element) {
    mPlaces.push_back(NewChildObject<TLRPlace>());
    mPlaces.back()->Init(element, element);
    mPlaces.back()->mCook = this;
    return mPlaces.back();
}

bool TLRSimpleGranny::IsWanted(eProduct product) const {
    return std::none_of(mPlaces.begin(), mPlaces.end(),
                        [&](const TLRPlace* place) { return place->GetProductType() == product; });
}
