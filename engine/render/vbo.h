#pragma once

#include "engine/render/vertex_set.h"

namespace OV51 {

// Vertices that stay in video memory. Drawn through a TVertexSet over it.
class TVbo {
public:
    enum EVboType { kStatic = 0, kDynamic = 1 };

    TVbo(EVboType type, unsigned bytes);
    ~TVbo();
    TVbo(const TVbo&) = delete;
    TVbo& operator=(const TVbo&) = delete;

    bool     AssignRange(unsigned byteOffset, const TVboVertex* verts, unsigned bytes); // false: does not fit
    unsigned GetSize() const { return mBytes; }
    void     BindVbo() const;
    static void UnbindVbo();

private:
    unsigned mName = 0;
    unsigned mBytes;
};

} // namespace OV51
