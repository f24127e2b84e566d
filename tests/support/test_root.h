#pragma once

#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/script/script.h"

// A root object for the tests of rooms below platform/, which bring no real one. Include it in one file of a
// test program only. What it hands out is the test's own: set it in mData.

namespace OV51 {

TPlatformData::TPlatformData() = default;
TPlatformData::~TPlatformData() = default;

struct TTestRoot {
    ~TTestRoot() { TConfig::Clear(); }

    TPlatformData mData;
    TPlatform     mRoot{&mData};
};

} // namespace OV51
