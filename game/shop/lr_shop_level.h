#pragma once

#include "game/log_ride/lr_object.h"
#include "game/shop/shop_level.h"

// The restaurants of the five worlds from the log ride on
class TLRSHLevel final : public TSHLevel {
public:
    TLRSHLevel();

private:
    TLRObject::TObjects mObjects;
};
