#pragma once

#include "engine/render/vertex_set.h"

#include <GLES/gl.h>

#include <cstdint>
#include <vector>

// Drawing and reading with whatever state the thread's TGlStateCache holds.
namespace OV51::GL {

void DrawTexturedRect(short left, short top, short right, short bottom, float uLeft, float vTop, float uRight,
                      float vBottom);
void DrawMesh(GLenum mode, unsigned vertexCount, const uint16_t* indices, unsigned indexCount);

// Reads pixels (blue, green, red, alpha) of the current target into an image whose rows are rowLength pixels long.
void ReadPixelsIntoSubImage(int x, int y, int width, int height, int rowLength, void* destination);

// Colours lying stride bytes apart become GL's bytes: red, green, blue, alpha.
void MakeColorArray(const uint8_t* colors, unsigned stride, unsigned count, std::vector<uint8_t>* out);

} // namespace OV51::GL
