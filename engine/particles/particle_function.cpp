/*
 * Keeps the books of the value stack: Begin opens a window over the top operands, Push writes from
 * the window's start, and End makes what was pushed the new top.
 */
#include "engine/particles/particle_function.h"

#include <algorithm>

namespace OV51 {

OV_NOT_CREATABLE(TParticleFunction)

bool TParticleMachineState::Begin(int operandCount) {
    if (operandCount > mTop) return false;
    mWindow = mTop - operandCount;
    mOperandCount = operandCount;
    return true;
}

bool TParticleMachineState::End() {
    mTop = mWindow;
    return !mFull;
}

void TParticleMachineState::Push(const float* values, int width) {
    if (mWindow >= kMaxValues || width < 0 || width > kMaxWidth) {
        // Stays set until Reset, so End reports it.
        mFull = true;
        return;
    }
    std::copy_n(values, width, mFloats + mOffsets[mWindow]);
    mWidths[mWindow] = uint8_t(width);
    mOffsets[mWindow + 1] = int16_t(mOffsets[mWindow] + width);
    ++mWindow;
}

} // namespace OV51
