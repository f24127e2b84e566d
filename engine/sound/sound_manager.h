#pragma once

#include "engine/core/mutex.h"
#include "engine/core/singleton.h"
#include "engine/core/thread.h"
#include "engine/sound/sound.h"

#include <array>
#include <cstdint>
#include <map>
#include <memory>
#include <vector>

namespace OV51 {

class TSoundInstance;
class TSoundOutput;
class TSoundVoice;

// Learns when a sound that it was given to (TSound::SetCallBack) has ended. It may die at any time.
class TSoundCallBack {
public:
    TSoundCallBack();
    virtual ~TSoundCallBack() = default;
    TSoundCallBack(const TSoundCallBack&) = delete;
    TSoundCallBack& operator=(const TSoundCallBack&) = delete;

    // Once for each playing, on the main thread, after its natural end or its stop.
    virtual void OnSoundDone(TSoundInstance* instance) = 0;

private:
    friend class TSound;
    std::shared_ptr<TSoundCallBack> mSelf; // owns nothing: sounds watch it to see whether this still lives
};

// Keeps the playing sounds supplied.
class TSoundThread : public TThread {
public:
    ~TSoundThread() override;
    void Task(const std::atomic<bool>& stop) override;
};

// Everything that plays. Owned by the root object, main thread; the sound thread only fills buffers, under
// the sound lock. A sound is as loud as master x group x its own volume x its fade.
//
// Nobody may ask the asset manager for anything while holding the sound lock: it takes the two the other way
// round when it releases sounds.
class TSoundManager : public Singleton<TSoundManager> {
public:
    TSoundManager();
    ~TSoundManager();

    static TMutex& GetLock();

    void  OnFrameUpdate();                        // moves the fades on; every sixth call tells who has ended
    void  PauseAllSounds(bool pause, int group);  // -1: all groups; what was paused by itself stays so
    void  SetVolume(float volume);                // of everything, 0 to 1
    void  SetTypeVolume(int group, float volume); // of one group
    float GetVolume(int group) const;             // -1: of everything
    bool  IsPaused(int group) const { return mGroups[size_t(group)].paused; }
    bool  IsSystemPaused() const { return false; } // no audio service here takes the output away

    // For TSound and TSoundThread
    std::shared_ptr<TSoundInstance> Play(const std::shared_ptr<TSound>&    sound,
                                         std::unique_ptr<TSoundDataSource> source, bool looping,
                                         float fadeIn);
    void                            StopAll(const TSound* sound, float fadeOut);
    void                            ServiceInstances();

private:
    friend class TSoundInstance;

    struct TGroup {
        float volume = 1;
        bool  paused = false;
    };
    using TInstances = std::map<uint64_t, std::shared_ptr<TSoundInstance>>; // in the order of their start

    bool                         IsPaused(const TSoundInstance& instance) const;
    void                         Update(TSoundInstance& instance);
    void                         UpdateAll();
    void                         FadeOutPaused();
    void                         MakeRoom();
    void                         ReplaceOutput(std::unique_ptr<TSoundOutput> output);
    void                         LookForDevice();
    TInstances::iterator         End(TInstances::iterator instance);
    std::unique_ptr<TSoundVoice> CreateVoice(const TSoundDataSource& source);

    std::unique_ptr<TSoundOutput>                mOutput;
    TInstances                                   mPlaying;
    std::vector<std::shared_ptr<TSoundInstance>> mEnded; // not yet told
    std::array<TGroup, 2>                        mGroups;
    float                                        mVolume = 1;
    uint64_t                                     mNextId = 1;
    uint32_t                                     mLastFrame = 0;
    uint32_t                                     mLastLook = 0; // for an audio device, on the sound thread
    int                                          mFrameCount = 0;
    TSoundThread                                 mThread; // last: it must end before the rest does
};

} // namespace OV51
