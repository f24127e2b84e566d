#pragma once

#include "engine/core/color.h"
#include "engine/core/vector.h"

#include <array>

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

    bool operator==(const TLight&) const = default;

    static TLight Off() {
        TLight light;
        light.enabled = false;
        return light;
    }
};

struct TMaterial {
    TColor diffuse, ambient, specular, emission;
    float  power = 0;

    bool operator==(const TMaterial&) const = default;
};

// How an effect wants its surfaces lit. The lights of the scene come after its own.
struct TLighting {
    TMaterial             material;
    std::array<TLight, 4> lights{TLight::Off(), TLight::Off(), TLight::Off(), TLight::Off()};
    bool                  useAmbientColor = false; // rather than the scene's
    TColor                ambientColor;

    bool operator==(const TLighting&) const = default;
};

} // namespace OV51
