/*
 * Plays sounds through OpenAL: the output owns device and context, and each voice owns one source
 * with a queue of buffers. Samples are copied into a buffer and queued; played buffers are taken
 * back and used again. The voices' calls act on the current context, so the output has to outlive
 * them.
 */
#include "engine/sound/openal/openal_output.h"

#include <AL/al.h>
#include <AL/alext.h>

#include <deque>

namespace OV51 {

namespace {

class TOpenAlVoice : public TSoundVoice {
public:
    TOpenAlVoice(ALuint source, int channels, int rate)
        : mSource(source)
        , mChannels(channels)
        , mRate(rate) {
        // The sounds are finished mixes: nothing may place them in a room.
        alSourcei(mSource, AL_SOURCE_RELATIVE, AL_TRUE);
        // Where the extension exists, stereo channels go straight to their loudspeakers; mono is
        // left to the usual mixing.
        if (alIsExtensionPresent("AL_SOFT_direct_channels")) {
            alSourcei(mSource, AL_DIRECT_CHANNELS_SOFT, channels == 2);
        }
    }

    // The order matters: OpenAL refuses to delete buffers that are still attached to a source, so
    // it is stopped and emptied first.
    ~TOpenAlVoice() override {
        alSourceStop(mSource);
        alSourcei(mSource, AL_BUFFER, 0);
        alDeleteSources(1, &mSource);
        for (const TBuffer& buffer : mQueued) alDeleteBuffers(1, &buffer.name);
        if (!mFree.empty()) alDeleteBuffers(ALsizei(mFree.size()), mFree.data());
    }

    void Queue(const int16_t* samples, long frames) override {
        TakeBackPlayed();
        ALuint name = 0;
        if (mFree.empty()) {
            alGenBuffers(1, &name);
        } else {
            name = mFree.back();
            mFree.pop_back();
        }
        alBufferData(name, mChannels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples,
                     ALsizei(frames * mChannels * long(sizeof *samples)), mRate);
        alSourceQueueBuffers(mSource, 1, &name);
        mQueued.push_back({name, frames});
        if (mPlaying) Start(); // it stood still if it had run dry
    }

    // Counts whole buffers, even one partly played: two of 11025 frames at 44100 make 0.5 until
    // the first is finished. Zero thus means that all was heard.
    float GetQueuedSeconds() override {
        TakeBackPlayed();
        long frames = 0;
        for (const TBuffer& buffer : mQueued) frames += buffer.frames;
        return float(frames) / float(mRate);
    }

    void SetPlaying(bool playing) override {
        if (playing == mPlaying) return;
        mPlaying = playing;
        if (playing) {
            TakeBackPlayed();
            Start();
        } else {
            alSourcePause(mSource);
        }
    }

    void SetGain(float gain) override { alSourcef(mSource, AL_GAIN, gain); }
    void SetPitch(float pitch) override { alSourcef(mSource, AL_PITCH, pitch); }

private:
    struct TBuffer {
        ALuint name;
        long   frames;
    };

    // Playing a source that already plays would set it back to the start of its queue, so its
    // state is asked first. With nothing queued, the next Queue starts it.
    void Start() {
        ALint state = 0;
        alGetSourcei(mSource, AL_SOURCE_STATE, &state);
        if (state != AL_PLAYING && !mQueued.empty()) alSourcePlay(mSource);
    }

    // Must come before each start: a source that has stopped would play its whole queue again.
    void TakeBackPlayed() {
        ALint played = 0;
        alGetSourcei(mSource, AL_BUFFERS_PROCESSED, &played);
        // OpenAL gives buffers back oldest first, the order of mQueued, so the front entry has the
        // right name.
        for (; played > 0 && !mQueued.empty(); --played) {
            ALuint name = 0;
            alSourceUnqueueBuffers(mSource, 1, &name);
            mFree.push_back(mQueued.front().name);
            mQueued.pop_front();
        }
    }

    ALuint              mSource;
    const int           mChannels;
    const int           mRate;
    // What was asked for, not what the source does: it stays true when the queue runs dry, and so
    // Queue knows to start again.
    bool                mPlaying = false;
    std::deque<TBuffer> mQueued;
    std::vector<ALuint> mFree;
};

} // namespace

// On failure the half-built output is destroyed, which closes whatever was opened by then.
std::unique_ptr<TOpenAlOutput> TOpenAlOutput::Create() {
    std::unique_ptr<TOpenAlOutput> output(new TOpenAlOutput);
    output->mDevice = alcOpenDevice(nullptr);
    if (output->mDevice) output->mContext = alcCreateContext(output->mDevice, nullptr);
    if (!output->mContext || !alcMakeContextCurrent(output->mContext)) return nullptr;
    alListenerf(AL_GAIN, 2); // effects are mixed to leave room for each other; the library's limiter holds rare peaks
    return output;
}

TOpenAlOutput::~TOpenAlOutput() {
    if (mContext) {
        // A context must not be current when it is destroyed, and it has to go before its device.
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(mContext);
    }
    if (mDevice) alcCloseDevice(mDevice);
}

std::unique_ptr<TSoundVoice> TOpenAlOutput::CreateVoice(int channels, int rate) {
    ALuint source = 0;
    // Clears an older error, so that the check below sees only that of alGenSources.
    alGetError();
    alGenSources(1, &source);
    if (alGetError() != AL_NO_ERROR) return nullptr;
    return std::make_unique<TOpenAlVoice>(source, channels, rate);
}

bool TOpenAlOutput::IsLost() const {
    // Without the extension a loss can't be noticed, and the device counts as present.
    if (!alcIsExtensionPresent(mDevice, "ALC_EXT_disconnect")) return false;
    ALCint connected = 1;
    alcGetIntegerv(mDevice, ALC_CONNECTED, 1, &connected);
    return !connected;
}

} // namespace OV51
