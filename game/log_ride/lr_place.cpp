/*
 * Keeps a serving spot and its dish picture in step, so that moving, layering, filling or emptying
 * the spot also changes what is drawn.
 */
#include "game/log_ride/lr_place.h"

void TLRPlace::SetPosition(const OV51::TVec2& position) {
    TLRServing::SetPosition(position);
    mVisual.SetPosition(position);
}

void TLRPlace::SetLayer(int layer) {
    TLRServing::SetLayer(layer);
    mVisual.SetLayer(layer);
}

void TLRPlace::SetProduct(eProduct product) {
    Put(product);
    mVisual.Setup(TLROrder(product));
}

eProduct TLRPlace::Take() {
    mVisual.Setup(TLROrder());
    return TLRServing::Take();
}
