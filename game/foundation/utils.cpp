/*
 * Create replaces the one TUtils, timers included; after Delete, GetInstance answers null until
 * the next Create.
 */
#include "game/foundation/utils.h"

TUtils* TUtils::mInstance = nullptr;

TUtils::TUtils() = default;
TUtils::~TUtils() = default;

void TUtils::Create() {
    Delete();
    mInstance = new TUtils;
}

void TUtils::Delete() {
    delete mInstance;
    mInstance = nullptr;
}

void TUtils::UpdateTimers() {
    for (int i = 0; i < 8; ++i) mTimer[i].Update();
}
