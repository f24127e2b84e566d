#pragma once

#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/script/script.h"

// A root object for the tests of rooms below platform/, which bring no real one. Include it in one file of a
// test program only. The services are the test's own: set them in mData.

namespace OV51 {

TPlatform::TPlatform(TPlatformData* data)
    : mData(data) {
    mPlatform = this;
}
TPlatform::~TPlatform() {
    mPlatform = nullptr;
}

TPlatformData::TPlatformData(TWindowManager* windows, TAssetManager* assets, TStringTable* strings)
    : mWindowManager(windows)
    , mAssetManager(assets)
    , mStringTable(strings)
    , mRoutines(nullptr) {}
TPlatformData::~TPlatformData() {}

struct TTestRoot {
    ~TTestRoot() { TConfig::Clear(); }

    TPlatformData mData{nullptr, nullptr, nullptr};
    TPlatform     mRoot{&mData};
};

} // namespace OV51
