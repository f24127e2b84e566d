#pragma once

#include "engine/models/container_file.h"

namespace OV51 {

// The engine's own container: one message (p3d_file.proto) and nothing else.
class TP3dFile : public TContainerFile {
    OV_CLASS(TP3dFile, TContainerFile)
public:
    using TContainerFile::TContainerFile;
    bool Process() override;
};

} // namespace OV51
