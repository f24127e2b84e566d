/*
 * Wraps an engine sound so that each playing can have a function called at its end. The wrapper is
 * the sound's callback and finds that function by the playing's instance.
 */
#include "game/audio/extended_sound.h"

#include "engine/files/asset_manager.h"

using namespace OV51;

OV_NOT_CREATABLE(TExtendedSound)

std::shared_ptr<TExtendedSound> TExtendedSound::Get(const str& name) {
    TAssetManager* assets = TAssetManager::GetInstance();
    const str      key = "extended:" + name;
    if (auto known = assets ? OV51::GetCast<TExtendedSound>(assets->GetAsset(key)) : nullptr) return known;
    auto file = TSound::Get(name, true);
    if (!file) return nullptr;
    const auto sound = std::make_shared<TExtendedSound>(std::move(file));
    // Without an asset manager nothing is kept, and each Get makes a wrapper of its own.
    if (assets) assets->AddAsset(key, sound, false);
    return sound;
}

TExtendedSound::TExtendedSound(std::shared_ptr<TSound> sound)
    : mSound(std::move(sound)) {
    mSound->SetCallBack(this);
}

std::shared_ptr<TSoundInstance> TExtendedSound::Play(float volume, bool loop, float fadeIn,
                                                     std::function<void()> onDone) {
    const auto instance = mSound->Play(loop, fadeIn);
    if (!instance) return nullptr;
    instance->SetVolume(volume);
    // Recorded even when onDone is empty, since GetPlayingCount counts these entries.
    mPlaying[instance.get()] = std::move(onDone);
    return instance;
}

void TExtendedSound::StopAll(float fadeOut) {
    mSound->StopAll(fadeOut);
}

void TExtendedSound::OnSoundDone(TSoundInstance* instance) {
    const auto found = mPlaying.find(instance);
    if (found == mPlaying.end()) return;
    // Taken out of the map before it is called, because it may play this sound again and so change
    // the map.
    const auto onDone = std::move(found->second);
    mPlaying.erase(found);
    if (onDone) onDone();
}
