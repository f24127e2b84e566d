#pragma once

#include "engine/files/asset.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace OV51 {

class TSoundCallBack;
class TSoundDataSource;
class TSoundInstance;

// A sound file that can be played any number of times at once. Main thread; Release may come from any.
//
// Flags behind its name: "group=1" puts it under the music's volume, "inmemory" decodes it whole when it is
// loaded. Otherwise short sounds are kept decoded and long ones are streamed.
class TSound : public TAsset {
    OV_CLASS(TSound, TAsset)
public:
    enum ESoundGroups { kEffects = 0, kMusic = 1 };

    // The name may lack its extension. Empty when there is no such sound file.
    static std::shared_ptr<TSound> Get(const str& name, bool loadNow);

    // Null when the file can't be read. The sound plays on though nobody holds what this returns.
    std::shared_ptr<TSoundInstance> Play(bool looping, float fadeInSeconds);
    void                            StopAll(float fadeOutSeconds);
    void                            SetCallBack(TSoundCallBack* callBack); // null: none

    ESoundGroups                    GetGroup() const { return mGroup; }
    std::shared_ptr<TSoundCallBack> GetCallBack() const { return mCallBack.lock(); }

    bool Process() override;
    void Release() override;
    void Purge() override { Release(); }

private:
    using TSamples = std::vector<int16_t>;

    TSound(const str& fileName, ESoundGroups group, bool inMemory);
    std::unique_ptr<TSoundDataSource> Open();

    const str                       mFileName;
    const ESoundGroups              mGroup;
    const bool                      mInMemory;
    std::shared_ptr<const TSamples> mSamples; // guarded by the sound lock; null when streamed or released
    int                             mChannels = 0;
    int                             mRate = 0;
    bool                            mIsStreamed = false;
    std::weak_ptr<TSoundCallBack>   mCallBack;
};

void RegisterSoundAssets(); // lets the asset manager load sounds

} // namespace OV51
