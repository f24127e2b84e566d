#pragma once

#include "engine/core/color.h"
#include "engine/core/vector.h"

namespace OV51 {

struct TLight {
    enum EType { kDirectional = 0, kPoint = 1, kSpot = 2 };

    int    type = kDirectional;
    TColor diffuse{1, 1, 1, 0}, specular, ambient;
    TVec3  position;
    TVec3  direction{0, 0, 1};
    float  range = 1.8446743e19f; // the largest below 2^64
    float  attenuation[3] = {};   // constant, linear, quadratic
    float  spot[2] = {};
    bool   enabled = true;
};

struct TMaterial {
    TColor diffuse, ambient, specular, emission;
    float  power = 0;
};

} // namespace OV51
