/*
 * Registers each input as a memory file and loads it through TContainerFile, under one asset
 * manager kept for all runs.
 */
#include "engine/files/asset_manager.h"
#include "engine/files/file.h"
#include "engine/models/container_file.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    static OV51::TAssetManager assets;
    OV51::TFile::AddMemoryFile("file" FORMAT, data, unsigned(size));
    OV51::TContainerFile::Get("file" FORMAT, true);
    return 0;
}
