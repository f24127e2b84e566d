#pragma once

#include "engine/core/rect.h"
#include "engine/render/vertex_set.h"

// Most pictures of a game stand on whole pixels, in their own size and colours. Smoothing and colouring change
// nothing about them, but take half of the time where a processor does the work of the graphics chip. These tell
// the back end when a draw looks the same without. They ask for all of a draw, which is never split for it.
namespace OV51::GL {

// Whether each texel that the triangles show lies on exactly one pixel, mirrored or not, when their unit is one.
bool ShowsTexelsAsPixels(const TVertexSet& triangles, const TPoint& textureSize);

bool IsWhite(const TVertexSet& verts); // and opaque

} // namespace OV51::GL
