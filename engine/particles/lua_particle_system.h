#pragma once

#include "engine/particles/particle_collection.h"
#include "engine/particles/particle_function.h"
#include "engine/particles/particle_renderer.h"
#include "engine/script/script.h"

#include <map>

namespace OV51 {

class TRandom;

// Hears of what goes wrong in particle programs, and of what fDebug prints.
class TFailure {
public:
    virtual ~TFailure() = default;
    virtual void Failure(const char* message, int line, const char* file);
    virtual void Status(const char* message);
};

// One particle effect: a pool of particles, a Lua script that describes them, and the programs that the script's
// expressions were compiled into. particles.lua, which every script finds loaded, explains the language.
//
//   TLuaParticleSystem sparkles;
//   sparkles.RegisterDataSource("dLocus", &locus);   after NewScript, before Load; must outlive the system
//   sparkles.Load("fx/sparkles.lua");
//   sparkles.Update(16);                             every frame, in milliseconds
//   sparkles.Draw({x, y, 0});                        in 2D mode
//
// Main thread only. With "lpsonescript" in the configuration all systems share one Lua state.
class TLuaParticleSystem {
public:
    explicit TLuaParticleSystem(TParticleRenderer* renderer = nullptr); // null: a 2D one of its own
    virtual ~TLuaParticleSystem();
    TLuaParticleSystem(const TLuaParticleSystem&) = delete;
    TLuaParticleSystem& operator=(const TLuaParticleSystem&) = delete;

    void         NewScript();           // forgets all particles, programs and data sources
    virtual bool Load(const str& name); // a name without ".lua" is a script itself. False: no such file
    virtual void Update(int ms);        // the script's Update, then a step of every particle
    void         Draw(const TVec3& position);

    int  RegisterDataSource(const str& name, TParticleFunction* source); // gives its number: -1, -2...
    void RegisterFunction(const str& name, TClassId factory);

    unsigned GetParticleCount() const { return unsigned(mParticles.GetCount()); }
    bool     IsDone() const { return mDone; } // the script has said so; it runs on until its owner drops it
    const TParticleCollection& GetParticles() const { return mParticles; }
    TScript*                   GetScript() const { return mScript.get(); }

    // For operations
    TParticleFunction* GetDataSource(int number) const;       // null: no such source
    TRandom&           GetRandom() const { return *mRandom; } // all systems share it
    static TFailure*   mFailureHandler;

private:
    struct PInstruction {
        std::unique_ptr<TParticleFunction> function; // each occurrence has its own
        int                                operandCount;
    };
    using TStream = std::vector<PInstruction>;

    void MakeScript();
    void BindNatives();
    void ProcessParticles(int ms);
    void Run(const TStream& stream, TParticleState* particle, TParticleMachineState* machine);
    std::unique_ptr<TParticleFunction> GetParticleFunction(const str& name);
    void                               Accumulate(TStream* stream);

    // What scripts call (particles_lua.cpp)
    void SetNumParticles(int count);
    void SetTexture(str name);
    void CreateParticles(float count);
    int  Allocate(lua_State* state);
    int  CompileParam(lua_State* state);
    int  GetParticleMemberParts(lua_State* state);
    void AccumulateInitStream() { Accumulate(&mInitStream); }
    void AccumulateAnimStream() { Accumulate(&mAnimStream); }
    void SetDone() { mDone = true; }
    int  SetRendererOption(lua_State* state);
    int  CompileNode(lua_State* state);
    int  CompileLiteral(lua_State* state);

    std::unique_ptr<TParticleRenderer> mOwnRenderer;
    TParticleRenderer*                 mRenderer;
    TParticleCollection                mParticles;
    std::shared_ptr<TScript>           mScript;
    std::shared_ptr<TScriptCode>       mScriptCode;
    std::unique_ptr<TLuaFunction>      mSharedUpdate; // this system's own, where the global is everybody's
    str                                mTextureFolder;
    int                                mRecordWidth = 0;
    std::vector<TParticleFunction*>    mDataSources;
    std::map<str, TClassId>            mFactories;
    TStream                            mInitStream, mAnimStream, mPendingStream;
    std::shared_ptr<TRandom>           mRandom;
    bool                               mDone = false;
    float                              mCreationRemainder = 0; // asked for and not yet made

    static constexpr float        kDrawAlpha = 1;
    static std::weak_ptr<TScript> gScript;
    static std::weak_ptr<TRandom> gRandom;
};

} // namespace OV51
