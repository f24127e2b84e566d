#include "engine/sound/sound_manager.h"

#include "engine/core/system.h"
#include "engine/sound/data_source.h"
#include "engine/sound/output.h"
#include "engine/sound/silent_output.h"
#include "engine/sound/sound_instance.h"

namespace OV51 {

namespace {

constexpr uint32_t kServiceInterval = 300; // ms
constexpr uint32_t kBetweenLooks = 3000;   // ms
constexpr float    kQueuedAtStart = 1.0f;  // seconds; more than the thread can be late
constexpr float    kQueued = 1.5f;
constexpr size_t   kMostPlaying = 32;
constexpr int      kFramesPerNotice = 6;
constexpr uint32_t kPauseFadeMs = 30;
constexpr uint32_t kLongestFrame = 50; // ms; a fade goes on where it was when no frames ran for a while

} // namespace

TSoundCallBack::TSoundCallBack()
    : mSelf(this, [](TSoundCallBack*) {}) {}

TSoundThread::~TSoundThread() {
    KillThreadAndWait();
}

void TSoundThread::Task(const std::atomic<bool>& stop) {
    while (!stop) {
        qkSleep(kServiceInterval);
        if (!stop) TSoundManager::GetInstance()->ServiceInstances();
    }
}

TMutex& TSoundManager::GetLock() {
    static TMutex lock;
    return lock;
}

TSoundManager::TSoundManager()
    : mOutput(TSoundOutput::Create())
    , mLastFrame(qkGetMilliseconds())
    , mLastLook(mLastFrame) {
    mThread.StartTask();
}

TSoundManager::~TSoundManager() {
    SetVolume(0); // sounds that break off click; until the thread has ended they are silent
    mThread.KillThreadAndWait();
    TLock lock(GetLock());
    for (auto& [id, instance] : mPlaying) instance->mVoice.reset(); // somebody may hold it for longer
}

std::shared_ptr<TSoundInstance> TSoundManager::Play(const std::shared_ptr<TSound>&    sound,
                                                    std::unique_ptr<TSoundDataSource> source, bool looping,
                                                    float fadeIn) {
    TLock lock(GetLock());
    MakeRoom();
    std::unique_ptr<TSoundVoice>    voice = CreateVoice(*source);
    std::shared_ptr<TSoundInstance> instance(
        new TSoundInstance(sound, std::move(source), std::move(voice), looping, fadeIn));
    while (instance->Fill(kQueuedAtStart)) {
    }
    Update(*instance);
    mPlaying.emplace(mNextId++, instance);
    return instance;
}

std::unique_ptr<TSoundVoice> TSoundManager::CreateVoice(const TSoundDataSource& source) {
    std::unique_ptr<TSoundVoice> voice = mOutput->CreateVoice(source.GetChannels(), source.GetRate());
    return voice ? std::move(voice) : TSilentOutput().CreateVoice(source.GetChannels(), source.GetRate());
}

// The oldest effect gives way; music never does.
void TSoundManager::MakeRoom() {
    if (mPlaying.size() < kMostPlaying) return;
    for (auto& [id, instance] : mPlaying) {
        if (instance->mSound->GetGroup() != TSound::kMusic && !instance->mStopping) {
            instance->Stop(0);
            return;
        }
    }
}

void TSoundManager::StopAll(const TSound* sound, float fadeOut) {
    TLock lock(GetLock());
    for (auto& [id, instance] : mPlaying) {
        if (instance->mSound.get() == sound) instance->Stop(fadeOut);
    }
}

bool TSoundManager::IsPaused(const TSoundInstance& instance) const {
    return instance.mPaused || mGroups[size_t(instance.mSound->GetGroup())].paused;
}

void TSoundManager::Update(TSoundInstance& instance) {
    const float group = mGroups[size_t(instance.mSound->GetGroup())].volume;
    instance.mVoice->SetGain(mVolume * group * instance.mVolume * instance.mFade);
    instance.mHeard = !IsPaused(instance);
    instance.mVoice->SetPlaying(instance.mHeard);
}

// Those that are to stand still from now on: cut off in the middle of a wave they would click. Frames may have
// stopped already, so nobody else could bring the fade to its end.
void TSoundManager::FadeOutPaused() {
    bool any = false;
    for (auto& [id, instance] : mPlaying) {
        if (!instance->mHeard || !IsPaused(*instance)) continue;
        instance->mVoice->SetGain(0); // the output glides there
        any = true;
    }
    if (any) qkSleep(kPauseFadeMs);
}

void TSoundManager::UpdateAll() {
    for (auto& [id, instance] : mPlaying) Update(*instance);
}

TSoundManager::TInstances::iterator TSoundManager::End(TInstances::iterator instance) {
    instance->second->mVoice.reset();
    mEnded.push_back(std::move(instance->second));
    return mPlaying.erase(instance);
}

void TSoundManager::ServiceInstances() {
    {
        TLock lock(GetLock());
        if (mOutput->IsLost()) ReplaceOutput(nullptr);
    }
    if (mOutput->IsSilent()) LookForDevice();
    // The lock is held for one buffer at a time, so that the main thread never waits for long.
    for (uint64_t id = 0;;) {
        TLock      lock(GetLock());
        const auto next = mPlaying.lower_bound(id);
        if (next == mPlaying.end()) return;
        id = next->first;
        if (next->second->Fill(kQueued)) continue;
        if (next->second->IsAtEnd()) End(next);
        ++id;
    }
}

// What was queued is lost with the device; the sounds go on behind it.
void TSoundManager::ReplaceOutput(std::unique_ptr<TSoundOutput> output) {
    for (auto& [id, instance] : mPlaying) instance->mVoice.reset();
    mOutput.reset();
    mOutput = output ? std::move(output) : TSoundOutput::Create();
    for (auto& [id, instance] : mPlaying) instance->mVoice = CreateVoice(*instance->mSource);
    UpdateAll();
}

// Headphones come back. To open a device takes a while, in which the main thread must not wait for the lock.
void TSoundManager::LookForDevice() {
    const uint32_t now = qkGetMilliseconds();
    if (now - mLastLook < kBetweenLooks) return;
    mLastLook = now;
    auto output = TSoundOutput::OpenDevice();
    if (!output) return;
    TLock lock(GetLock());
    ReplaceOutput(std::move(output));
}

void TSoundManager::OnFrameUpdate() {
    const uint32_t now = qkGetMilliseconds();
    const float    seconds = float(std::min(now - mLastFrame, kLongestFrame)) / 1000;
    mLastFrame = now;

    std::vector<std::shared_ptr<TSoundInstance>> ended;
    {
        TLock lock(GetLock());
        for (auto next = mPlaying.begin(); next != mPlaying.end();) {
            TSoundInstance& instance = *next->second;
            const bool      standsStill = IsPaused(instance) && !instance.mStopping;
            if (standsStill || !instance.IsFading()) {
                ++next;
            } else if (instance.Fade(seconds)) {
                Update(instance);
                ++next;
            } else {
                next = End(next);
            }
        }
        if (++mFrameCount % kFramesPerNotice == 0) ended.swap(mEnded);
    }
    for (const auto& instance : ended) {
        if (const auto callBack = instance->mSound->GetCallBack()) callBack->OnSoundDone(instance.get());
    }
}

void TSoundManager::PauseAllSounds(bool pause, int group) {
    TLock lock(GetLock());
    for (int i = 0; i < int(mGroups.size()); ++i) {
        if (group == -1 || group == i) mGroups[size_t(i)].paused = pause;
    }
    FadeOutPaused();
    UpdateAll();
}

void TSoundManager::SetVolume(float volume) {
    TLock lock(GetLock());
    mVolume = std::clamp(volume, 0.0f, 1.0f);
    UpdateAll();
}

void TSoundManager::SetTypeVolume(int group, float volume) {
    if (group < 0 || group >= int(mGroups.size())) return;
    TLock lock(GetLock());
    mGroups[size_t(group)].volume = std::clamp(volume, 0.0f, 1.0f);
    UpdateAll();
}

float TSoundManager::GetVolume(int group) const {
    return group >= 0 && group < int(mGroups.size()) ? mGroups[size_t(group)].volume : mVolume;
}

} // namespace OV51
