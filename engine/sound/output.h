#pragma once

#include <cstdint>
#include <memory>

namespace OV51 {

// What one playing sound hears itself through: a queue of samples that the output plays off.
class TSoundVoice {
public:
    virtual ~TSoundVoice() = default;

    virtual void  Queue(const int16_t* samples, long frames) = 0;
    virtual float GetQueuedSeconds() = 0; // not yet played, to within a buffer
    virtual void  SetPlaying(bool playing) = 0;
    virtual void  SetGain(float gain) = 0;
    virtual void  SetPitch(float) {} // how fast it plays; 1 as it was recorded
};

// The way out to the loudspeakers. It must outlive its voices; used under the sound lock.
class TSoundOutput {
public:
    static std::unique_ptr<TSoundOutput> OpenDevice(); // null: there is no audio device
    static std::unique_ptr<TSoundOutput> Create();     // the device's, else one that only keeps time

    virtual ~TSoundOutput() = default;
    virtual std::unique_ptr<TSoundVoice> CreateVoice(int channels, int rate) = 0;
    virtual bool                         IsLost() const { return false; }   // the device went away
    virtual bool                         IsSilent() const { return false; } // there never was one
};

} // namespace OV51
