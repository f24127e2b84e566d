#pragma once

#include "game/log_ride/lr_order.h"

// What guests can order in a world, by the numbers that the levels' timetables write: from 1 on, without a gap. Empty for
// every other number and world.
TLROrder GetMenuOrder(eWorld world, int code);
