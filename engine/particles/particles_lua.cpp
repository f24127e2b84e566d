// What particle scripts call, and the compiler of their expressions.
#include "engine/core/platform.h"
#include "engine/core/random.h"
#include "engine/particles/lua_particle_system.h"
#include "engine/particles/particle_operations.h"
#include "engine/script/bind.h"

namespace OV51 {

namespace {

// The script library, compiled into the program as a string.
const char kLibrary[] =
#include "engine/particles/particles.lua.h"
    ;

constexpr int kMaxRecordWidth = 255, kMaxMemberWidth = TParticleMachineState::kMaxWidth,
              kMaxParticles = 100000;

// What Lua holds for a member of the record or, with a base below 0, for a data source
struct ParticleMember {
    // At 0 or above, the member's first float in the record; below 0, the number of a data source.
    int16_t  base;
    uint16_t width;
};

// Leaves a new member on the Lua stack. Its metatable comes from a global, which MakeScript
// creates before the first member is made.
int PushMember(lua_State* state, int base, int width) {
    *static_cast<ParticleMember*>(lua_newuserdata(state, sizeof(ParticleMember))) = {int16_t(base),
                                                                                     uint16_t(width)};
    lua_getglobal(state, "ParticleMemberMT");
    lua_setmetatable(state, -2);
    return 1;
}

// Gives null for anything but a userdata of this size, so that callers can go on to try other
// kinds of value.
const ParticleMember* ToMember(lua_State* state, int index) {
    const bool member =
        lua_type(state, index) == LUA_TUSERDATA && lua_objlen(state, index) == sizeof(ParticleMember);
    return member ? static_cast<const ParticleMember*>(lua_touserdata(state, index)) : nullptr;
}

} // namespace

// Prepares the script in a fixed order: the Lua state, the operations, the native functions, the
// library, and last the renderer's members. With the option on, systems share one script for as
// long as one of them holds it.
void TLuaParticleSystem::MakeScript() {
    const bool shared = TPlatform::IsEnabled("lpsonescript");
    auto       script = shared ? gScript.lock() : nullptr;
    const bool isNew = !script;
    if (isNew) {
        script = std::make_shared<TScript>();
        if (shared) gScript = script;
        lua_State* state = script->GetMainState();
        // Only the math library is opened here; it expects its own name as the argument.
        lua_pushcfunction(state, &luaopen_math);
        lua_pushstring(state, LUA_MATHLIBNAME);
        lua_call(state, 1, 0);
        lua_newtable(state);
        lua_setglobal(state, "ParticleMemberMT");
    }
    mScript = std::move(script);

    // The factories belong to the system, so they are filled even when the script is shared and
    // already set up.
    mFactories.clear();
    for (int i = 0; i < kParticleOperationCount; ++i) {
        const TParticleOperation& operation = kParticleOperations[i];
        if (operation.callable)
            RegisterFunction(operation.name, operation.factory);
        else
            mFactories[operation.name] = operation.factory;
    }
    BindNatives();
    // The library is run only once for each script. The size leaves out the string's closing zero,
    // and the loader returns 0 when it succeeds.
    if (isNew && !luaL_loadbuffer(mScript->GetState(), kLibrary, sizeof kLibrary - 1, "=particles.lua"))
        mScript->RunFunction(0, 0);

    // The renderer's Allocate calls must start from an empty record, so that its members get the
    // first places; those of the particle script follow.
    mRecordWidth = 0;
    mScript->DoLuaString(mRenderer->GetLuaInitString());
}

// Functions bound as state members read their arguments from the Lua stack themselves, which lets
// them take values of several kinds. The others have theirs converted from their C++ signatures.
void TLuaParticleSystem::BindNatives() {
    TScript* script = mScript.get();
    BindLuaMember(script, "RandomRange", mRandom.get(), &TRandom::RandRange);
    BindLuaMember(script, "RandomFloat", mRandom.get(), &TRandom::RandFloat);
    // One method serves all four names, as missing values simply read as 0.
    for (const char* name :
         {"SetRendererOption1", "SetRendererOption2", "SetRendererOption3", "SetRendererOption4"})
        BindLuaStateMember(script, name, this, &TLuaParticleSystem::SetRendererOption);
    BindLuaMember(script, "SetNumParticles", this, &TLuaParticleSystem::SetNumParticles);
    BindLuaMember(script, "_SetTexture", this, &TLuaParticleSystem::SetTexture);
    BindLuaMember(script, "CreateParticles", this, &TLuaParticleSystem::CreateParticles);
    BindLuaStateMember(script, "Allocate", this, &TLuaParticleSystem::Allocate);
    BindLuaStateMember(script, "CompileParam", this, &TLuaParticleSystem::CompileParam);
    BindLuaStateMember(script, "GetParticleMemberParts", this, &TLuaParticleSystem::GetParticleMemberParts);
    BindLuaMember(script, "GetParticleCount", this, &TLuaParticleSystem::GetParticleCount);
    BindLuaMember(script, "AccumulateInitStream", this, &TLuaParticleSystem::AccumulateInitStream);
    BindLuaMember(script, "AccumulateAnimStream", this, &TLuaParticleSystem::AccumulateAnimStream);
    BindLuaMember(script, "Done", this, &TLuaParticleSystem::SetDone);
}

// Besides noting the factory, defines a Lua function of that name. Calling it computes nothing: it
// passes the name and its arguments to CreateValue, and the operation is only made when the
// expression is compiled.
void TLuaParticleSystem::RegisterFunction(const str& name, TClassId factory) {
    mFactories[name] = factory;
    mScript->DoLuaString(
        str::getFormatted("function %s(...) return CreateValue('%s',{...}); end", name, name));
}

// Sources are numbered -1, -2 and so on, which keeps them apart from the places in a record. The
// script sees one as a global member with the width of its value. Only the pointer is stored, so
// the source must outlive its use here.
int TLuaParticleSystem::RegisterDataSource(const str& name, TParticleFunction* source) {
    mDataSources.push_back(source);
    source->mName = name;
    const int  number = -int(mDataSources.size());
    lua_State* state = mScript->GetState();
    luaL_checkstack(state, 3, nullptr);
    PushMember(state, number, source->GetReturnSize(0, nullptr));
    lua_setglobal(state, name.get_utf8());
    return number;
}

int TLuaParticleSystem::SetRendererOption(lua_State* state) {
    float values[4];
    // The option's name is argument 1, so the values are arguments 2 to 5.
    for (int i = 0; i < 4; ++i) values[i] = float(lua_tonumber(state, i + 2));
    mRenderer->SetRendererOption(LuaToStr(state, 1), values);
    return 0;
}

void TLuaParticleSystem::SetNumParticles(int count) {
    if (count < 0 || count > kMaxParticles)
        luaL_error(mScript->GetState(), "SetNumParticles takes 0 to %d, not %d", kMaxParticles, count);
    // Lays the records out with the width allocated so far and frees all particles. Members
    // allocated later aren't part of these records, so allocation has to come first.
    mParticles.InitNumParticles(count, mRecordWidth);
}

int TLuaParticleSystem::Allocate(lua_State* state) {
    const int width = LuaToInteger<int>(lua_tonumber(state, 1));
    if (width < 1 || width > kMaxMemberWidth)
        return luaL_error(state, "A particle member has 1 to %d numbers, not %d", kMaxMemberWidth, width);
    if (mRecordWidth + width > kMaxRecordWidth)
        return luaL_error(state, "A particle has no room for more than %d numbers", kMaxRecordWidth);
    mRecordWidth += width;
    // The new member begins where the record ended before: after the 10 floats of the 2D renderer,
    // Allocate(3) gives base 10 and a record of 13.
    return PushMember(state, mRecordWidth - width, width);
}

int TLuaParticleSystem::GetParticleMemberParts(lua_State* state) {
    const ParticleMember* member = ToMember(state, 1);
    if (!member) return luaL_error(state, "A particle member was expected");
    lua_pushnumber(state, member->base);
    lua_pushnumber(state, member->width);
    return 2;
}

// Appends an expression to the pending program, operands first, and gives the width of its value.
int TLuaParticleSystem::CompileParam(lua_State* state) {
    // Stays 0, with nothing appended, for a value that is neither a member, a number nor a table.
    int width = 0;
    if (const ParticleMember* member = ToMember(state, 1)) {
        width = member->width;
        mPendingStream.push_back({MakeGetParticleParam(member->base, width), 0});
    } else if (lua_type(state, 1) == LUA_TNUMBER) {
        const float value = float(lua_tonumber(state, 1));
        width = 1;
        mPendingStream.push_back({MakePush(&value, width), 0});
    } else if (lua_istable(state, 1)) {
        // A table with a command is an operation. One without is a literal if it holds nothing but
        // numbers, and otherwise a vector whose elements have to be compiled. The command stays on
        // top of the stack for CompileNode.
        lua_pushstring(state, "cmd");
        lua_rawget(state, 1);
        bool literal = lua_isnil(state, -1);
        for (int i = 1; literal && i <= int(lua_objlen(state, 1)); ++i) {
            lua_rawgeti(state, 1, i);
            literal = lua_type(state, -1) == LUA_TNUMBER;
            lua_pop(state, 1);
        }
        return literal ? CompileLiteral(state) : CompileNode(state);
    }
    lua_pushnumber(state, width);
    return 1;
}

// Turns a table of numbers into a single constant: {1, 2, 3} becomes one push of width 3 instead
// of three pushes and an fVec. An empty table appends nothing and returns no width.
int TLuaParticleSystem::CompileLiteral(lua_State* state) {
    const int count = int(lua_objlen(state, 1));
    if (count == 0) return 0;
    if (count > kMaxMemberWidth) return luaL_error(state, "A value has at most %d numbers", kMaxMemberWidth);
    float values[kMaxMemberWidth];
    for (int i = 0; i < count; ++i) {
        lua_rawgeti(state, 1, i + 1);
        values[i] = float(lua_tonumber(state, -1));
        lua_pop(state, 1);
    }
    mPendingStream.push_back({MakePush(values, count), 0});
    lua_pushnumber(state, count);
    return 1;
}

// The operation's name, or nil, is on top. Without a name the table is a vector of its own elements.
int TLuaParticleSystem::CompileNode(lua_State* state) {
    const str named = LuaToStr(state, -1), name = named.empty() ? str("fVec") : named;
    // Compiles the operands before this operation is appended, so that their values are on the
    // stack when it runs. The call returns a table with their widths.
    lua_getglobal(state, "CompileParameters");
    if (named.empty()) {
        lua_pushvalue(state, 1);
    } else {
        lua_pushstring(state, "params");
        lua_rawget(state, 1);
    }
    luaL_checktype(state, -1, LUA_TTABLE);
    // Has to be read now, as the call takes the table off the stack.
    const int count = int(lua_objlen(state, -1));
    lua_call(state, 1, 1);
    luaL_checktype(state, -1, LUA_TTABLE);

    // The extra element keeps the pointer below valid when there are no operands.
    std::vector<uint8_t> widths(size_t(count) + 1);
    for (int i = 0; i < count; ++i) {
        lua_rawgeti(state, -1, i + 1);
        widths[size_t(i)] = LuaToInteger<uint8_t>(lua_tonumber(state, -1));
        lua_pop(state, 1);
    }
    auto function = GetParticleFunction(name);
    // An unknown name raises an alert but doesn't stop the compiling; the failing operation takes
    // its place with the same operand count.
    if (!function) {
        lua_getglobal(state, "_ALERT");
        PushStr(state, str::getFormatted("Type not found: %s", name));
        lua_call(state, 1, 0);
        function = MakeFailing();
    }
    const int width = function->GetReturnSize(count, widths.data());
    // The count tells how many values the operation takes off the stack. For a member plus a
    // constant, the program becomes the member, the constant, then add with 2.
    mPendingStream.push_back({std::move(function), count});
    lua_pushnumber(state, width);
    return 1;
}

} // namespace OV51
