#pragma once

#include "engine/particles/particle_function.h"

#include <memory>

namespace OV51 {

// The operations that programs are made of, by the name that expressions carry. Those that scripts call by this name
// are their functions too; the others come from operators.
struct TParticleOperation {
    const char* name;
    TClassId    factory;
    bool        callable;
};
extern const TParticleOperation kParticleOperations[];
extern const int                kParticleOperationCount;

// What the compiler makes itself: a constant, a member or data source, and an operation that nobody knows
std::unique_ptr<TParticleFunction> MakePush(const float* values, int width);
std::unique_ptr<TParticleFunction> MakeGetParticleParam(int base, int width);
std::unique_ptr<TParticleFunction> MakeFailing();

} // namespace OV51
