#pragma once

#include <cstdint>
#include <memory>

namespace OV51 {

class TSound;
class TSoundDataSource;
class TSoundManager;
class TSoundVoice;

// One playing of a sound. Everybody may hold it for as long as they like: after its end, and after the sound
// manager's, every call is harmless. Main thread, save for what the manager does under the sound lock.
class TSoundInstance {
public:
    ~TSoundInstance();
    TSoundInstance(const TSoundInstance&) = delete;
    TSoundInstance& operator=(const TSoundInstance&) = delete;

    void  SetVolume(float volume); // 0 to 1, under the volumes of its group and of everything
    float GetVolume() const;
    void  SetPitch(float pitch); // and speed: 1 as it was recorded, 2 an octave higher
    void  Stop(float fadeOutSeconds);
    void  Pause(bool pause);
    bool  IsPlaying() const; // false from Stop or its natural end on; a paused one still plays

    const std::shared_ptr<TSound>& GetSound() const { return mSound; }

private:
    friend class TSoundManager;

    TSoundInstance(std::shared_ptr<TSound> sound, std::unique_ptr<TSoundDataSource> source,
                   std::unique_ptr<TSoundVoice> voice, bool looping, float fadeIn);

    // All of this under the sound lock
    bool Fill(float seconds); // queues a buffer; false when that much waits already or nothing is left
    bool IsAtEnd() const;     // all was heard
    bool IsFading() const { return mFadePerSecond != 0; }
    bool Fade(float seconds); // false when it has faded out

    const std::shared_ptr<TSound>     mSound;
    std::unique_ptr<TSoundDataSource> mSource;
    std::unique_ptr<TSoundVoice>      mVoice; // null once it has ended
    const bool                        mLooping;
    bool                              mSourceEnded = false;
    bool                              mStopping = false;
    bool                              mPaused = false;
    bool                              mHeard = false; // its voice runs
    float                             mVolume = 1;
    float                             mFade = 1;
    float                             mFadePerSecond = 0;
};

} // namespace OV51
