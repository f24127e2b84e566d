#pragma once

#include "engine/core/matrix.h"

#include <cmath>

// Matrices to look at models with. Points are row vectors, as everywhere in the engine: a * b applies a first.
namespace View3d {

inline OV51::TMat4 Move(float x, float y, float z) {
    return {{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {x, y, z, 1}};
}

inline OV51::TMat4 Scale(float s) {
    return {{s, 0, 0, 0}, {0, s, 0, 0}, {0, 0, s, 0}, {0, 0, 0, 1}};
}

// Degrees, counter-clockwise for whoever looks down the axis
inline OV51::TMat4 TurnX(float degrees) {
    const float c = std::cos(degrees * 0.0174533f), s = std::sin(degrees * 0.0174533f);
    return {{1, 0, 0, 0}, {0, c, s, 0}, {0, -s, c, 0}, {0, 0, 0, 1}};
}

inline OV51::TMat4 TurnY(float degrees) {
    const float c = std::cos(degrees * 0.0174533f), s = std::sin(degrees * 0.0174533f);
    return {{c, 0, -s, 0}, {0, 1, 0, 0}, {s, 0, c, 0}, {0, 0, 0, 1}};
}

// From the origin along -z, y upwards; the angle is that between the upper and the lower edge
inline OV51::TMat4 Perspective(float degrees, float aspect, float near, float far) {
    const float f = 1 / std::tan(degrees * 0.5f * 0.0174533f), depth = near - far;
    return {{f / aspect, 0, 0, 0},
            {0, f, 0, 0},
            {0, 0, (far + near) / depth, -1},
            {0, 0, 2 * far * near / depth, 0}};
}

} // namespace View3d
