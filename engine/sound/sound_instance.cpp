/*
 * Runs one playing of a sound: it carries samples from the source to the voice in portions and
 * keeps track of the fade. The public calls take the sound lock themselves, while Fill, IsAtEnd
 * and Fade expect the caller to hold it; the first two also need a voice.
 */
#include "engine/sound/sound_instance.h"

#include "engine/sound/data_source.h"
#include "engine/sound/output.h"
#include "engine/sound/sound_manager.h"

namespace OV51 {

namespace {

constexpr float kBufferSeconds = 0.25f;
constexpr float kShortestFade = 0.03f; // a sound that breaks off in the middle of a wave clicks

} // namespace

TSoundInstance::TSoundInstance(std::shared_ptr<TSound> sound, std::unique_ptr<TSoundDataSource> source,
                               std::unique_ptr<TSoundVoice> voice, bool looping, float fadeIn)
    : mSound(std::move(sound))
    , mSource(std::move(source))
    , mVoice(std::move(voice))
    , mLooping(looping) {
    // Otherwise the fade stays at 1 with no rate, which IsFading takes as none.
    if (fadeIn > 0) {
        mFade = 0;
        mFadePerSecond = 1 / fadeIn;
    }
}

TSoundInstance::~TSoundInstance() = default;

void TSoundInstance::SetVolume(float volume) {
    TLock lock(TSoundManager::GetLock());
    mVolume = std::clamp(volume, 0.0f, 1.0f);
    if (mVoice) TSoundManager::GetInstance()->Update(*this);
}

float TSoundInstance::GetVolume() const {
    return mVolume;
}

void TSoundInstance::SetPitch(float pitch) {
    TLock lock(TSoundManager::GetLock());
    if (mVoice) mVoice->SetPitch(std::clamp(pitch, 0.5f, 2.0f));
}

void TSoundInstance::Stop(float fadeOutSeconds) {
    TLock lock(TSoundManager::GetLock());
    mStopping = true;
    // Starts from the present level, so the time holds even during a fade in: from 0.5 over 2
    // seconds it is -0.25 a second. The 0.01 keeps the rate from being zero.
    mFadePerSecond = -std::max(mFade, 0.01f) / std::max(fadeOutSeconds, kShortestFade);
}

void TSoundInstance::Pause(bool pause) {
    TLock lock(TSoundManager::GetLock());
    mPaused = pause;
    if (!mVoice) return;
    TSoundManager::GetInstance()->FadeOutPaused();
    TSoundManager::GetInstance()->Update(*this);
}

bool TSoundInstance::IsPlaying() const {
    TLock lock(TSoundManager::GetLock());
    return mVoice && !mStopping;
}

bool TSoundInstance::Fill(float seconds) {
    if (mSourceEnded || mVoice->GetQueuedSeconds() >= seconds) return false;

    // At 44100 these are 11025 frames.
    const long           frames = long(kBufferSeconds * float(mSource->GetRate()));
    std::vector<int16_t> samples(size_t(frames * mSource->GetChannels()));
    long                 filled = 0;
    bool                 rewound = false;
    // A looping sound goes on within the same buffer, so no gap is heard. Two ends with nothing
    // read between them mean an empty source, which would otherwise keep this loop running
    // forever.
    while (filled < frames) {
        const long read = mSource->Read(samples.data() + filled * mSource->GetChannels(), frames - filled);
        filled += read;
        if (read > 0) {
            rewound = false;
        } else if (!mLooping || rewound || !mSource->Rewind()) { // an empty sound can't loop
            mSourceEnded = true;
            break;
        } else {
            rewound = true;
        }
    }
    // The last buffer may be shorter than the others.
    if (filled) mVoice->Queue(samples.data(), filled);
    return true;
}

bool TSoundInstance::IsAtEnd() const {
    return mSourceEnded && mVoice->GetQueuedSeconds() <= 0;
}

bool TSoundInstance::Fade(float seconds) {
    mFade = std::clamp(mFade + mFadePerSecond * seconds, 0.0f, 1.0f);
    if (mFade == 1 && !mStopping) mFadePerSecond = 0; // a stop may meet frames that take no time
    // Only a stopping sound ends at 0; one that fades in begins there.
    return !mStopping || mFade > 0;
}

} // namespace OV51
