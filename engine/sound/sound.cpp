/*
 * Finds, loads and starts sounds. Loading either decodes the whole file into shared samples or
 * marks the sound as streamed; each playing then gets a source of its own, over those samples or
 * straight from the file. Samples may be released at any moment, so they are exchanged and taken
 * under the sound lock, while decoding is done outside it.
 */
#include "engine/sound/sound.h"

#include "engine/files/asset_manager.h"
#include "engine/sound/data_source.h"
#include "engine/sound/memory_data_source.h"
#include "engine/sound/sound_manager.h"

namespace OV51 {

namespace {

// Effects are played over and over, and up to this length they cost less memory than a picture.
constexpr int kShortSeconds = 4;

} // namespace

OV_NOT_CREATABLE(TSound)

TSound::TSound(const str& fileName, ESoundGroups group, bool inMemory)
    : mFileName(fileName)
    , mGroup(group)
    , mInMemory(inMemory) {}

std::shared_ptr<TSound> TSound::Get(const str& name, bool loadNow) {
    TAssetManager*          assets = TAssetManager::GetInstance();
    std::shared_ptr<TSound> sound = assets ? OV51::GetCast<TSound>(assets->GetAsset(name)) : nullptr;
    if (!sound) {
        const str baseName = BaseName(name);
        const str fileName = TSoundDataSource::FindFile(baseName);
        if (fileName.empty()) return nullptr;

        // "boom?group=1" leaves "?group=1,", which becomes ",group=1,". The commas keep a flag
        // from matching inside a longer word.
        str flags = name.substr(baseName.length_u()) + ","; // now each stands between two commas
        flags.replace("?", ",", str::kAll);
        const int  group = flags.find(",group=", str::kAfterMatch);
        // Any number but that of the music means effects.
        const bool isMusic = group >= 0 && flags.to_int(group) == kMusic;
        const bool inMemory = flags.find(",inmemory,") >= 0;
        sound.reset(new TSound(fileName, isMusic ? kMusic : kEffects, inMemory));
        // Under its exact name only: who asks without the flags must not get the other group.
        if (assets) assets->AddAsset(name, sound, false);
    }
    if (loadNow) sound->LoadOnDemand();
    return sound;
}

bool TSound::Process() {
    const std::unique_ptr<TSoundDataSource> source = TSoundDataSource::Create(mFileName);
    if (!source) return false;

    std::shared_ptr<TSamples> samples;
    // At 44100 frames a second, up to 176400 frames count as short.
    if (mInMemory || source->WantsMemory() ||
        source->GetLength() <= long(source->GetRate()) * kShortSeconds) {
        samples = std::make_shared<TSamples>();
        const long channels = source->GetChannels();
        // Grows by a second at a time and goes by what Read delivers, not by the stated length.
        // The 1 only gets the loop started; the last pass reads 0 and cuts the spare room off
        // again.
        for (long frames = 0, read = 1; read > 0; frames += read) {
            samples->resize(size_t((frames + source->GetRate()) * channels));
            read = source->Read(samples->data() + frames * channels, source->GetRate());
            samples->resize(size_t((frames + read) * channels));
        }
        samples->shrink_to_fit();
    }

    // Taken only now, so that decoding doesn't hold up the sounds that play.
    TLock lock(TSoundManager::GetLock());
    mSamples = samples;
    mIsStreamed = !samples;
    mChannels = source->GetChannels();
    mRate = source->GetRate();
    return true;
}

void TSound::Release() {
    TLock lock(TSoundManager::GetLock());
    mSamples.reset(); // what plays holds them itself
}

std::unique_ptr<TSoundDataSource> TSound::Open() {
    // Release may come between loading and the look under the lock, so loading is tried again. If
    // the samples vanish twice, the file is streamed this once.
    for (int attempt = 0; attempt < 2 && !mIsStreamed; ++attempt) {
        {
            TLock lock(TSoundManager::GetLock());
            if (mSamples) return std::make_unique<TMemoryDataSource>(mSamples, mChannels, mRate);
        }
        if (!Process()) return nullptr; // they were released meanwhile
    }
    return TSoundDataSource::Create(mFileName);
}

std::shared_ptr<TSoundInstance> TSound::Play(bool looping, float fadeInSeconds) {
    TSoundManager* manager = TSoundManager::GetInstance();
    if (!manager) return nullptr;
    LoadOnDemand();
    if (GetLoadState() != kLoaded) return nullptr;
    std::unique_ptr<TSoundDataSource> source = Open();
    if (!source) return nullptr;
    return manager->Play(GetCast<TSound>(), std::move(source), looping, fadeInSeconds);
}

void TSound::StopAll(float fadeOutSeconds) {
    if (TSoundManager* manager = TSoundManager::GetInstance()) manager->StopAll(this, fadeOutSeconds);
}

void TSound::SetCallBack(TSoundCallBack* callBack) {
    // Held weakly: once the callback is gone, GetCallBack returns null.
    mCallBack = callBack ? callBack->mSelf : nullptr;
}

void RegisterSoundAssets() {
    for (const char* extension : {"ogg", "spx", "caf"}) {
        // Only creates the sound; its samples are not loaded here.
        TAssetManager::RegisterFactory(extension, [](const str& name) { return TSound::Get(name, false); });
    }
}

} // namespace OV51
