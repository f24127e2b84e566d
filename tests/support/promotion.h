#pragma once

#include "engine/files/file.h"
#include "tests/support/folders.h"

#include <filesystem>

// The content of tests/bundle/promo as if it had just arrived from a server and gone live, for a program that runs.
inline void InstallPromotion() {
    using namespace OV51;
    namespace fs = std::filesystem;
    const fs::path promo = TFile::TranslateResource("cache:promo/assets/promo", false).to_string();
    fs::create_directories(promo);
    fs::copy(TestsFolder() + "/bundle/promo", promo, fs::copy_options::recursive);
    TFile::ScanFolderForResources(promo.string(), "promo/");
}
