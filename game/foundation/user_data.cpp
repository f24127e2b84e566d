/*
 * Create deletes the old progress first, so mWorld is 1 again; Delete leaves null and may be
 * repeated.
 */
#include "game/foundation/user_data.h"

TUserData* TUserData::mInstance = nullptr;

TUserData::TUserData() = default;
TUserData::~TUserData() = default;

void TUserData::Create() {
    Delete();
    mInstance = new TUserData;
}

void TUserData::Delete() {
    delete mInstance;
    mInstance = nullptr;
}
