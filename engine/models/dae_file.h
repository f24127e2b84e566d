#pragma once

#include "engine/models/container_file.h"

namespace OV51 {

// A COLLADA 1.4 document. Its meshes, skins, node matrices, common materials and animations of node matrices are
// read; lights, cameras, physics and morphing are not. A document that is faulty in places gives what is good of it,
// and counts as failed.
//
// Export triangles (no polygons), animations that don't lie within others, and transforms applied to the meshes.
class TDaeFile : public TContainerFile {
    OV_CLASS(TDaeFile, TContainerFile)
public:
    using TContainerFile::TContainerFile;
    bool Process() override;
};

} // namespace OV51
