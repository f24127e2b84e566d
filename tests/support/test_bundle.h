#pragma once

#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "tests/support/folders.h"

#include <filesystem>

// A bundle, tests/bundle unless told otherwise, found as the program finds its own: from the working directory. With
// an asset manager.
class TTestBundle {
public:
    explicit TTestBundle(const std::string& folder = TestsFolder() + "/bundle") {
        std::filesystem::current_path(folder);
        OV51::TFile::ScanForResources();
    }
    ~TTestBundle() {
        OV51::TFile::ShutDownFileSystem();
        std::filesystem::current_path(mBefore);
    }

private:
    std::filesystem::path mBefore = std::filesystem::current_path();
    OV51::TAssetManager   mAssets;
};
