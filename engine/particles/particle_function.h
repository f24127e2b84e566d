#pragma once

#include "engine/core/class_registry.h"
#include "engine/core/str.h"

#include <cstdint>

namespace OV51 {

class TLuaParticleSystem;

// The particle that a program works on.
struct TParticleState {
    float*   record = nullptr;
    int      recordWidth = 0; // in floats
    uint32_t stepTime = 0;    // milliseconds; 0 while the particle is being made
    bool     alive = true;    // cleared: it goes when its program has ended
};

// The value stack of one program run. A value has one to four floats, and values lie back to back. An operation
// reads its operands in place and pushes its result over them, so it must have read them all by then.
class TParticleMachineState {
public:
    static constexpr int kMaxWidth = 4; // floats in a value

    explicit TParticleMachineState(TLuaParticleSystem* system)
        : mSystem(system) {}

    int                 GetOperandCount() const { return mOperandCount; }
    int                 GetWidth(int operand) const { return mWidths[mWindow + operand]; }
    const float*        GetOperand(int operand) const { return mFloats + mOffsets[mWindow + operand]; }
    TLuaParticleSystem* GetSystem() const { return mSystem; }

    void Push(const float* values, int width);
    void Push(float value) { Push(&value, 1); }

    // For whoever runs the program: reset empties the stack, begin takes the operands off the top, end leaves what was pushed.
    void Reset() { mTop = mWindow = 0, mFull = false; }
    bool Begin(int operandCount);
    bool End();

private:
    static constexpr int kMaxValues = 255;

    TLuaParticleSystem* mSystem;
    int                 mWindow = 0;
    int                 mTop = 0;
    int                 mOperandCount = 0;
    bool                mFull = false;
    uint8_t             mWidths[kMaxValues + 1];
    int16_t             mOffsets[kMaxValues + 1] = {};
    float               mFloats[kMaxValues * kMaxWidth];
};

// One operation of a particle program, or a data source: a value from outside that programs read as a global, such
// as the place that particles come from.
//
//   class TEmitterLocus : public TParticleFunction {
//       int GetReturnSize(int, const uint8_t*) const override { return 2; }
//       bool Process(TParticleState&, TParticleMachineState& machine) override {
//           machine.Push(&mPosition.x, 2);
//           return true;
//       }
//   };
class TParticleFunction {
    OV_ROOT_CLASS(TParticleFunction)
public:
    virtual ~TParticleFunction() = default;

    virtual int  GetReturnSize(int            operandCount,
                               const uint8_t* operandWidths) const = 0; // a source gets (0, null)
    virtual bool Process(TParticleState&        particle,
                         TParticleMachineState& machine) = 0; // false ends the program

    str mName; // of a data source
};

} // namespace OV51
