#include "engine/particles/lua_particle_system.h"

#include "engine/core/platform.h"
#include "engine/core/random.h"
#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/files/file.h"

namespace OV51 {

static TFailure        sDefaultFailureHandler;
TFailure*              TLuaParticleSystem::mFailureHandler = &sDefaultFailureHandler;
std::weak_ptr<TScript> TLuaParticleSystem::gScript;
std::weak_ptr<TRandom> TLuaParticleSystem::gRandom;

void TFailure::Failure(const char* message, int line, const char* file) {
    qkWriteDbg(str::getFormatted("%s(%d): %s", file, line, message));
}

void TFailure::Status(const char* message) {
    qkWriteDbg(message);
}

static bool SharesScript() {
    return TPlatform::IsEnabled("lpsonescript");
}

TLuaParticleSystem::TLuaParticleSystem(TParticleRenderer* renderer)
    : mOwnRenderer(renderer ? nullptr : std::make_unique<T2dParticleRenderer>())
    , mRenderer(renderer ? renderer : mOwnRenderer.get())
    , mRandom(gRandom.lock()) {
    if (!mRandom) {
        gRandom = mRandom = std::make_shared<TRandom>();
        uint32_t seed[4];
        TPlatform::GenerateGUID(seed);
        mRandom->SeedArray(seed, 4);
    }
    NewScript();
}

TLuaParticleSystem::~TLuaParticleSystem() {
    // What the script left behind may be much, and the others that share its state live on.
    mSharedUpdate.reset();
    if (mScript.use_count() > 1) lua_gc(mScript->GetMainState(), LUA_GCCOLLECT, 0);
}

void TLuaParticleSystem::NewScript() {
    mPendingStream.clear();
    mAnimStream.clear();
    mInitStream.clear();
    mDataSources.clear();
    mSharedUpdate.reset();
    mParticles.Reset();
    MakeScript();
}

bool TLuaParticleSystem::Load(const str& name) {
    BindNatives();
    // Another system's velocity would lie in that system's records, and its Update would call what may be gone.
    if (SharesScript()) mScript->DoLuaString("pVelocity = nil; Update = nil");
    if (name.find(".lua") < 0) {
        mScript->DoLuaString(name);
    } else {
        if (!TFile::Exists(name)) return false;
        mTextureFolder = name.substr(0, name.find('/', str::kReverse) + 1);
        str error;
        mScriptCode = TScriptCode::Get(name, mTextureFolder + "?;fx/?", &error);
        if (!mScriptCode) {
            qkWriteDbg(str::getFormatted("Lua Error: %s\n\twhen parsing %s", error, name));
            return false;
        }
        const str& code = mScriptCode->GetBytes();
        lua_State* state = mScript->GetState();
        luaL_checkstack(state, 4, nullptr);
        luaL_loadbuffer(state, code.get_utf8(), size_t(code.bytes()), name.get_utf8());
        mScript->RunFunction(0, 0);
    }
    if (SharesScript()) mSharedUpdate = mScript->GetGlobalFunction("Update");
    return true;
}

void TLuaParticleSystem::Update(int ms) {
    const bool shared = SharesScript();
    const auto update = shared ? nullptr : mScript->GetGlobalFunction("Update");
    if (const TLuaFunction* function = shared ? mSharedUpdate.get() : update.get()) {
        if (shared) BindNatives();
        lua_State* state = mScript->GetState();
        luaL_checkstack(state, 4, nullptr);
        function->Push(state);
        lua_pushnumber(state, ms / 1000.0);
        mScript->RunFunction(1, 0);
    }
    ProcessParticles(ms);
}

void TLuaParticleSystem::Draw(const TVec3& position) {
    if (mParticles.GetCount() > 0) mRenderer->Draw(position, kDrawAlpha, mParticles);
}

TParticleFunction* TLuaParticleSystem::GetDataSource(int number) const {
    const size_t index = size_t(-(number + 1));
    return index < mDataSources.size() ? mDataSources[index] : nullptr;
}

std::unique_ptr<TParticleFunction> TLuaParticleSystem::GetParticleFunction(const str& name) {
    const auto factory = mFactories.find(name);
    if (factory == mFactories.end()) return nullptr;
    return std::unique_ptr<TParticleFunction>(static_cast<TParticleFunction*>(factory->second()));
}

void TLuaParticleSystem::Accumulate(TStream* stream) {
    std::move(mPendingStream.begin(), mPendingStream.end(), std::back_inserter(*stream));
    mPendingStream.clear();
}

void TLuaParticleSystem::Run(const TStream& stream, TParticleState* particle,
                             TParticleMachineState* machine) {
    machine->Reset();
    for (const PInstruction& instruction : stream)
        if (!machine->Begin(instruction.operandCount) ||
            !instruction.function->Process(*particle, *machine) || !machine->End())
            return;
}

void TLuaParticleSystem::CreateParticles(float count) {
    if (mParticles.GetCapacity() == 0) return;
    mCreationRemainder += count;
    TParticleMachineState machine(this);
    TParticleState        particle;
    particle.recordWidth = mParticles.GetRecordWidth();
    const int prototypeSize = std::min(mRenderer->GetPrototypeParticleSize(), particle.recordWidth);
    while (mCreationRemainder > 0) {
        mCreationRemainder -= 1;
        particle.record = mParticles.NewParticle();
        if (!particle.record) {
            mCreationRemainder = 0;
            return;
        }
        std::fill_n(particle.record, particle.recordWidth, 0.0f);
        std::copy_n(mRenderer->GetPrototypeParticle(), prototypeSize, particle.record);
        Run(mInitStream, &particle, &machine);
    }
}

void TLuaParticleSystem::ProcessParticles(int ms) {
    TParticleMachineState machine(this);
    mParticles.RemoveIf([&](float* record) {
        TParticleState particle{record, mParticles.GetRecordWidth(), uint32_t(ms)};
        Run(mAnimStream, &particle, &machine);
        return !particle.alive;
    });
}

void TLuaParticleSystem::SetTexture(str name) {
    TAssetManager* assets = TAssetManager::GetInstance();
    if (!assets) return;
    const auto usable = [](const std::shared_ptr<TAsset>& asset) {
        if (asset) asset->LoadOnDemand();
        return asset && asset->GetLoadState() != TAsset::kFailed;
    };
    std::shared_ptr<TAsset> asset = assets->GetAsset(name);
    if (!usable(asset)) asset = assets->GetAsset(mTextureFolder + name);
    if (!usable(asset)) asset = assets->LoadAsset(name, true, true);
    if (!usable(asset)) asset = assets->LoadAsset(mTextureFolder + name);
    if (!usable(asset)) return;
    if (auto texture = asset->GetCast<TTexture>()) mRenderer->SetTexture(texture);
}

} // namespace OV51
