/*
 * Imitates a device by the clock alone: queued seconds run down while a voice plays.
 */
#include "engine/sound/silent_output.h"

#include "engine/core/system.h"

namespace OV51 {

namespace {

class TSilentVoice : public TSoundVoice {
public:
    explicit TSilentVoice(int rate)
        : mRate(rate) {}

    void Queue(const int16_t*, long frames) override {
        Advance();
        mQueued += double(frames) / mRate;
    }
    float GetQueuedSeconds() override {
        Advance();
        return float(mQueued);
    }
    void SetPlaying(bool playing) override {
        Advance();
        mPlaying = playing;
    }
    void SetGain(float) override {}

private:
    // Has to run before each change, so that the time gone by counts under the old state. With 0.5
    // seconds queued, 200 ms leave 0.3; the unsigned difference survives the clock's wrap.
    void Advance() {
        const uint32_t now = qkGetMilliseconds();
        if (mPlaying) mQueued = std::max(0.0, mQueued - (now - mLastTime) / 1000.0);
        mLastTime = now;
    }

    const int mRate;
    double    mQueued = 0;
    bool      mPlaying = false;
    uint32_t  mLastTime = 0;
};

} // namespace

std::unique_ptr<TSoundVoice> TSilentOutput::CreateVoice(int, int rate) {
    return std::make_unique<TSilentVoice>(rate);
}

} // namespace OV51
