/*
 * Carries out the operations of particle programs and lists them by name with the factories that
 * make them. An operation checks the number and widths of its operands, computes into a local
 * result and pushes that over the operands; false ends the program. Most are plain functions
 * wrapped in TStateless, while those that keep data between runs, such as the cycles and
 * constants, are classes of their own. GetReturnSize answers the compiler from the operand widths
 * alone, before anything has run.
 */
#include "engine/particles/particle_operations.h"

#include "engine/core/color.h"
#include "engine/core/random.h"
#include "engine/particles/lua_particle_system.h"
#include "engine/script/lua_value.h"

#include <numbers>

namespace OV51 {

namespace {

using TState = TParticleState;
using TMachine = TParticleMachineState;

constexpr int kMaxWidth = TMachine::kMaxWidth;

// Draws from the generator of the system that runs the program.
float Random(TMachine& machine) {
    return machine.GetSystem()->GetRandom().RandFloat();
}
int Whole(const float* value) {
    return LuaToInteger<int>(*value);
}

// Reports a mistake in the script and gives false, so that an operation can return it directly and
// end the program.
bool Fail(const str& message, int line) {
    TLuaParticleSystem::mFailureHandler->Failure(message.get_utf8(), line, "core/luaparticlesystem");
    return false;
}

// Whether the operands have these widths; 0 stands for any.
bool Takes(const TMachine& machine, std::initializer_list<int> widths) {
    // The count comes first: GetWidth may only be asked about operands that exist.
    if (machine.GetOperandCount() != int(widths.size())) return false;
    int i = 0;
    for (int width : widths)
        if (machine.GetWidth(i++) != width && width) return false;
    return true;
}

// One result for each component of the first operand
template <class Component>
bool PushEach(TMachine& machine, Component component) {
    // The components are gathered here because Push writes to the very place that the operands are
    // read from. Pushing one at a time would also make several values instead of one.
    float     result[kMaxWidth];
    const int width = machine.GetWidth(0);
    for (int i = 0; i < width; ++i) result[i] = component(i);
    machine.Push(result, width);
    return true;
}

bool PushOperand(TMachine& machine, int operand) {
    // Copied out first, since the chosen operand may overlap the place that Push writes to.
    float     result[kMaxWidth];
    const int width = machine.GetWidth(operand);
    std::copy_n(machine.GetOperand(operand), width, result);
    machine.Push(result, width);
    return true;
}

// The component of two vectors; the second may be longer
template <class Component>
bool PushBoth(TMachine& machine, Component component) {
    // The first operand sets the width of the result, and further numbers of the second are
    // ignored: (1, 2) and (10, 20, 30) combine to two numbers. A shorter second operand would be
    // read past its end, so it is refused.
    if (!Takes(machine, {0, 0}) || machine.GetWidth(1) < machine.GetWidth(0)) return false;
    const float *a = machine.GetOperand(0), *b = machine.GetOperand(1);
    return PushEach(machine, [&](int i) { return component(a[i], b[i]); });
}

// Applies one number to each component: (2, 4) scaled by 3 gives (6, 12). The factor is the second
// operand, so a number on the left and a vector on the right fails.
template <class Component>
bool PushScaled(TMachine& machine, Component component) {
    if (!Takes(machine, {0, 1})) return false;
    const float *a = machine.GetOperand(0), factor = *machine.GetOperand(1);
    return PushEach(machine, [&](int i) { return component(a[i], factor); });
}

// Compares two plain numbers and leaves 1 or 0, as the stack holds nothing but floats.
template <class Test>
bool PushTest(TMachine& machine, Test test) {
    if (!Takes(machine, {1, 1})) return false;
    machine.Push(test(*machine.GetOperand(0), *machine.GetOperand(1)) ? 1 : 0);
    return true;
}

bool FAdd(TState&, TMachine& m) {
    return PushBoth(m, [](float a, float b) { return a + b; });
}
bool FSub(TState&, TMachine& m) {
    return PushBoth(m, [](float a, float b) { return a - b; });
}
bool FMul(TState&, TMachine& m) {
    return PushScaled(m, [](float a, float b) { return a * b; });
}
bool FDiv(TState&, TMachine& m) {
    return PushScaled(m, [](float a, float b) { return a / b; });
}
bool FLt(TState&, TMachine& m) {
    return PushTest(m, [](float a, float b) { return a < b; });
}
bool FLe(TState&, TMachine& m) {
    return PushTest(m, [](float a, float b) { return a <= b; });
}
bool FUnm(TState&, TMachine& m) {
    // The operand is fetched only after Takes has found that there is one.
    return Takes(m, {0}) && PushEach(m, [a = m.GetOperand(0)](int i) { return -a[i]; });
}

// Writes a whole value into a member of the record. It pushes nothing, so its three operands are
// gone from the stack after End.
bool FAssign(TState& particle, TMachine& m) {
    if (!Takes(m, {0, 1, 1})) return false;
    const int base = Whole(m.GetOperand(1)), width = m.GetWidth(0);
    // A negative base is a data source, which can't be written to. In a record of 10 floats, a
    // value of width 4 fits at base 6 but not at 7; subtracting on this side also keeps a huge
    // base from overflowing.
    if (base < 0 || base > particle.recordWidth - width) return false;
    std::copy_n(m.GetOperand(0), width, particle.record + base);
    return true;
}

// The place of a member's component in the record; -1: not in it
int ComponentPlace(const TState& particle, int base, int component) {
    // Components count from 1. With a record of 10 floats and base 6, components 1 to 4 are places
    // 6 to 9, and component 5 gives -1.
    const bool inside = component >= 1 && component <= particle.recordWidth - base;
    return inside ? base + component - 1 : -1;
}

// Reads one component, of a member when the base is 0 or more and of a data source when it is
// negative. An index out of range is reported to the failure handler and ends the program.
bool FIndex(TState& particle, TMachine& m) {
    if (!Takes(m, {1, 1})) return false;
    const int base = Whole(m.GetOperand(0)), component = std::max(Whole(m.GetOperand(1)), 0);
    if (base >= 0) {
        const int place = ComponentPlace(particle, base, component);
        if (place < 0)
            return Fail(str::getFormatted("Out of range parameter index [%d]", component), __LINE__);
        m.Push(particle.record[place]);
        return true;
    }
    TParticleFunction* source = m.GetSystem()->GetDataSource(base);
    if (!source) return false;
    if (component < 1 || component > source->GetReturnSize(0, nullptr))
        return Fail(
            str::getFormatted("Out of range parameter index [%d] when indexing %s", component, source->mName),
            __LINE__);
    // The source works on a stack of its own, of which one number is kept.
    TMachine   aside(m.GetSystem());
    // End turns what the source pushed into operands, and Begin then takes the last value among
    // them. A source that fails or pushes nothing makes the result 0 and doesn't end the program.
    const bool good = source->Process(particle, aside) && aside.End() && aside.Begin(1);
    m.Push(good && component <= aside.GetWidth(0) ? aside.GetOperand(0)[component - 1] : 0);
    return true;
}

// Writes one component of a member and leaves the written number as its value. Data sources, with
// their negative bases, are refused.
bool FNewIndex(TState& particle, TMachine& m) {
    if (!Takes(m, {1, 1, 1}) || *m.GetOperand(0) < 0) return false;
    const int place = ComponentPlace(particle, Whole(m.GetOperand(0)), Whole(m.GetOperand(1)));
    if (place < 0) return false;
    particle.record[place] = *m.GetOperand(2);
    m.Push(particle.record[place]);
    return true;
}

// Picks a component out of a value on the stack, counted from 1, where FIndex starts from a place
// in the record.
bool FVIndex(TState&, TMachine& m) {
    if (!Takes(m, {0, 0})) return false;
    const int component = Whole(m.GetOperand(1));
    if (component < 1 || component > m.GetWidth(0)) return false;
    m.Push(m.GetOperand(0)[component - 1]);
    return true;
}

// As many of the operands' numbers as there are operands
bool FVec(TState&, TMachine& m) {
    const int count = m.GetOperandCount();
    if (count < 1 || count > kMaxWidth) return false;
    float result[kMaxWidth];
    // Values lie back to back, so reading on from the first operand runs into the next ones: the
    // operands 1, 2 and 3 become the single value (1, 2, 3).
    std::copy_n(m.GetOperand(0), count, result);
    m.Push(result, count);
    return true;
}

// Turns an amount per second into the amount for this step: a speed of 50 in a step of 16
// milliseconds gives 0.8. While the particle is being made the step is 0, and so is the result.
bool FTimeScale(TState& particle, TMachine& m) {
    const float seconds = float(particle.stepTime) / 1000;
    return Takes(m, {0}) && PushEach(m, [&, v = m.GetOperand(0)](int i) { return v[i] * seconds; });
}

// Gives the length of the current step in milliseconds, which is 0 while the particle is being
// made.
bool FAge(TState& particle, TMachine& m) {
    if (!Takes(m, {})) return false;
    m.Push(float(particle.stepTime));
    return true;
}

bool FExpire(TState& particle, TMachine& m) {
    if (!Takes(m, {1})) return false;
    const bool expire = *m.GetOperand(0) != 0;
    // Only ever cleared here, so a later fExpire in the same program whose operand is 0 doesn't
    // bring the particle back.
    if (expire) particle.alive = false;
    m.Push(expire ? 1 : 0);
    return true;
}

bool FHSL(TState&, TMachine& m) {
    if (m.GetOperandCount() != 1)
        return Fail(
            str::getFormatted("fHsl: Wrong number of parameters. Expecting 1, found %d", m.GetOperandCount()),
            __LINE__);
    if (m.GetWidth(0) != 4) return Fail("fHsl: Parameter not a Color() value", __LINE__);
    const float* hsl = m.GetOperand(0);
    TColor       color;
    color.FromHSL(hsl[0], hsl[1], hsl[2], hsl[3]);
    // Hands over four floats starting at red, which relies on the colour's channels lying next to
    // each other in memory.
    m.Push(&color.red, 4);
    return true;
}

// Takes the first three numbers of a colour and the first number of the second operand as the
// fourth. A fourth number that the colour already had is dropped.
bool FAlpha(TState&, TMachine& m) {
    if (!Takes(m, {0, 0}) || m.GetWidth(0) < 3 || m.GetWidth(1) < 1) return false;
    const float* rgb = m.GetOperand(0);
    const float  result[] = {rgb[0], rgb[1], rgb[2], *m.GetOperand(1)};
    m.Push(result, 4);
    return true;
}

// The straight distance between two points, over as many components as the first has: (0, 0) and
// (3, 4) give 5.
bool FDistance(TState&, TMachine& m) {
    if (!Takes(m, {0, 0}) || m.GetWidth(1) < m.GetWidth(0)) return false;
    double sum = 0;
    for (int i = 0; i < m.GetWidth(0); ++i) {
        const double difference = double(m.GetOperand(0)[i]) - m.GetOperand(1)[i];
        sum += difference * difference;
    }
    m.Push(float(std::sqrt(sum)));
    return true;
}

bool FRange(TState&, TMachine& m) {
    if (!Takes(m, {0, 0}) || m.GetWidth(0) != m.GetWidth(1)) return false;
    // The lambda runs once for each component, so each gets a random number of its own and vectors
    // spread over a box rather than along a line. With 10 and 20, a random 0.25 gives 12.5.
    return PushBoth(m, [&](float a, float b) { return a + Random(m) * (b - a); });
}

bool FPick(TState&, TMachine& m) {
    if (m.GetOperandCount() == 0) return false;
    return PushOperand(m, m.GetSystem()->GetRandom().RandRange(0, m.GetOperandCount() - 1));
}

// The first operand chooses among those after it, counted from 0: with the operands 1, a, b the
// result is b. An index outside the choices ends the program.
bool FSelect(TState&, TMachine& m) {
    if (m.GetOperandCount() == 0) return false;
    const int index = Whole(m.GetOperand(0));
    return index >= 0 && index < m.GetOperandCount() - 1 && PushOperand(m, index + 1);
}

// Time, value, duration, value, duration, value...
bool FFade(TState&, TMachine& m) {
    const int count = m.GetOperandCount();
    if (count < 2 || count % 2 != 0) return false;
    const int width = m.GetWidth(1);
    // Odd operands are the values, all of one width, and the even ones are durations of a single
    // number.
    for (int i = 1; i < count; ++i)
        if (m.GetWidth(i) != (i % 2 ? width : 1)) return false;

    float time = std::max(*m.GetOperand(0), 0.0f);
    // Walks over the stretches that have passed, taking their durations off the time. With 1.5, A,
    // 1, B, 2, C the first stretch leaves 0.5, which is short of 2, so the fade is between B and C
    // with a share of 0.25. A duration of 0 is stepped over here and isn't divided by below.
    int   value = 1;
    for (; value + 2 < count && time >= *m.GetOperand(value + 1); value += 2)
        time -= *m.GetOperand(value + 1);
    const float* from = m.GetOperand(value);
    // No duration follows the last value, so it is held from then on.
    const bool   last = value + 2 >= count;
    const float* to = last ? from : m.GetOperand(value + 2);
    const float  share = last ? 0 : time / *m.GetOperand(value + 1);
    float        result[kMaxWidth];
    for (int i = 0; i < width; ++i) result[i] = from[i] + share * (to[i] - from[i]);
    m.Push(result, width);
    return true;
}

// Gives a point at a random angle on the circle of this radius, not inside it.
bool F2dRadius(TState&, TMachine& m) {
    if (!Takes(m, {1}) && !Takes(m, {1, 2})) return false;
    const float radius = *m.GetOperand(0), angle = Random(m) * 2 * std::numbers::pi_v<float>;
    const float result[] = {radius * std::cos(angle), radius * std::sin(angle)};
    m.Push(result, 2);
    return true;
}

// Turns an angle in radians into a vector of length 1: 0 gives (1, 0).
bool F2dRotation(TState&, TMachine& m) {
    if (!Takes(m, {1})) return false;
    const double angle = *m.GetOperand(0);
    const float  result[] = {float(std::cos(angle)), float(std::sin(angle))};
    m.Push(result, 2);
    return true;
}

// Writes all operands to the status output, each in its own brackets, and pushes nothing.
bool FDebug(TState&, TMachine& m) {
    str text = "Particle Values: ";
    for (int operand = 0; operand < m.GetOperandCount(); ++operand) {
        text += "(";
        for (int i = 0; i < m.GetWidth(operand); ++i)
            text += str::getFormatted(i ? ",%f" : "%f", m.GetOperand(operand)[i]);
        text += ") ";
    }
    TLuaParticleSystem::mFailureHandler->Status(text.get_utf8());
    return true;
}

// Every occurrence in a script counts on its own, over all its particles. A closed cycle ends on its last value, an
// open one just before it.
template <int kClosed>
class TCycle : public TParticleFunction {
public:
    int  GetReturnSize(int, const uint8_t*) const override { return 1; }
    bool Process(TParticleState&, TParticleMachineState& m) override {
        if (!Takes(m, {0, 0, 0}) || m.GetWidth(0) != m.GetWidth(1)) return false;
        const float from = *m.GetOperand(0), to = *m.GetOperand(1), length = *m.GetOperand(2);
        // From 0 to 6 with a length of 4, a closed cycle divides by 3 and gives 0, 2, 4, 6, while
        // an open one divides by 4 and gives 0, 1.5, 3, 4.5. A closed cycle of length 1 has no
        // steps; it stays at the first value, which avoids a division by 0.
        const float steps = length - kClosed;
        const float result = steps > 0 ? from + float(mCount) / steps * (to - from) : from;
        mCount = float(mCount + 1) >= length ? 0 : mCount + 1;
        m.Push(result);
        return true;
    }

private:
    // The place in the cycle outlives a single run, which is why each occurrence needs an object
    // of its own.
    unsigned mCount = 0;
};
using FOpenCycle = TCycle<0>;
using FClosedCycle = TCycle<1>;

// The operations without a memory
constexpr int kAsFirst = -1; // as wide as the first operand

// Makes a class out of a plain function. The function is a template argument, so each operation
// becomes a type that Make can create without arguments.
template <bool (*kProcess)(TParticleState&, TParticleMachineState&), int kWidth>
class TStateless : public TParticleFunction {
public:
    int GetReturnSize(int count, const uint8_t* widths) const override {
        return kWidth != kAsFirst ? kWidth : count > 0 ? widths[0] : 0;
    }
    bool Process(TParticleState& particle, TParticleMachineState& machine) override {
        return kProcess(particle, machine);
    }
};

// The first operand is the time, so the width of the result is that of the second, the first
// value.
class FFadeFunction : public TStateless<&FFade, 0> {
public:
    int GetReturnSize(int count, const uint8_t* widths) const override { return count > 1 ? widths[1] : 0; }
};

// Puts a constant on the stack. The numbers are copied, so the caller's array may go; the width
// must not exceed kMaxWidth, which the compiler checks before it gets here.
class FPush : public TParticleFunction {
public:
    FPush(const float* values, int width)
        : mWidth(width) {
        std::copy_n(values, width, mValues);
    }
    int  GetReturnSize(int, const uint8_t*) const override { return mWidth; }
    bool Process(TParticleState&, TParticleMachineState& machine) override {
        machine.Push(mValues, mWidth);
        return true;
    }

private:
    float mValues[kMaxWidth];
    int   mWidth;
};

class FGetParticleParam : public TParticleFunction {
public:
    FGetParticleParam(int base, int width)
        : mBase(base)
        , mWidth(width) {}
    int  GetReturnSize(int, const uint8_t*) const override { return mWidth; }
    bool Process(TParticleState& particle, TParticleMachineState& machine) override {
        if (mBase < 0) {
            // The source pushes straight onto this stack, as its whole value is wanted, unlike in
            // FIndex.
            TParticleFunction* source = machine.GetSystem()->GetDataSource(mBase);
            return source && source->Process(particle, machine);
        }
        // Checked on every run, because the record's width is only known from the particle.
        if (mBase > particle.recordWidth - mWidth) return false;
        machine.Push(particle.record + mBase, mWidth);
        return true;
    }

private:
    int mBase, mWidth;
};

bool FUnknown(TState&, TMachine&) {
    return false;
}

template <class Operation>
void* Make() {
    // The cast comes before the pointer turns into void*, so that it can be turned back into a
    // TParticleFunction* and used through the base class.
    return static_cast<TParticleFunction*>(new Operation);
}
template <bool (*kProcess)(TParticleState&, TParticleMachineState&), int kWidth>
constexpr TClassId kMake = &Make<TStateless<kProcess, kWidth>>;

} // namespace

// Entries marked true also become functions in the script; the others are only looked up by name
// when an expression is compiled. Comparisons appear twice, once for the operators and once as
// functions. The number beside a process function is the width of its result.
const TParticleOperation kParticleOperations[] = {
    {"assign", kMake<&FAssign, 0>, false},
    {"lt", kMake<&FLt, 1>, false},
    {"le", kMake<&FLe, 1>, false},
    {"add", kMake<&FAdd, kAsFirst>, false},
    {"unm", kMake<&FUnm, kAsFirst>, false},
    {"mul", kMake<&FMul, kAsFirst>, false},
    {"div", kMake<&FDiv, kAsFirst>, false},
    {"sub", kMake<&FSub, kAsFirst>, false},
    {"index", kMake<&FIndex, 1>, false},
    {"vindex", kMake<&FVIndex, 1>, false},
    {"newindex", kMake<&FNewIndex, 1>, false},
    {"fTimeScale", kMake<&FTimeScale, kAsFirst>, true},
    {"fAge", kMake<&FAge, 1>, true},
    {"fPick", kMake<&FPick, kAsFirst>, true},
    {"fSelect", kMake<&FSelect, kAsFirst>, true},
    {"fFade", &Make<FFadeFunction>, true},
    {"fHsl", kMake<&FHSL, kAsFirst>, true},
    {"fOpenCycle", &Make<FOpenCycle>, true},
    {"fClosedCycle", &Make<FClosedCycle>, true},
    {"fAlpha", kMake<&FAlpha, 4>, true},
    {"fDebug", kMake<&FDebug, 0>, true},
    {"fDistance", kMake<&FDistance, 1>, true},
    {"f2dRadius", kMake<&F2dRadius, 2>, true},
    {"f2dRotation", kMake<&F2dRotation, 2>, true},
    {"fVec", kMake<&FVec, 1>, true},
    {"fRange", kMake<&FRange, kAsFirst>, true},
    {"fExpire", kMake<&FExpire, 1>, true},
    {"fLess", kMake<&FLt, 1>, true},
    {"fLessEqual", kMake<&FLe, 1>, true},
};
const int kParticleOperationCount = std::size(kParticleOperations);

std::unique_ptr<TParticleFunction> MakePush(const float* values, int width) {
    return std::make_unique<FPush>(values, width);
}
std::unique_ptr<TParticleFunction> MakeGetParticleParam(int base, int width) {
    return std::make_unique<FGetParticleParam>(base, width);
}
// Stands in for an operation with an unknown name: the expression can still be compiled, and its
// program ends on reaching it.
std::unique_ptr<TParticleFunction> MakeFailing() {
    return std::make_unique<TStateless<&FUnknown, 0>>();
}

} // namespace OV51
