#pragma once

#include "engine/sound/data_source.h"

#include <array>

namespace OV51 {

// IMA ADPCM in a CAF container (".caf"): packets of 34 bytes a channel that hold 64 samples each. The packed
// file stays in memory, it is a quarter of the sound.
class TIma4DataSource : public TSoundDataSource {
public:
    static void Register();

    long Read(int16_t* samples, long frames) override;
    bool Rewind() override;
    long GetLength() const override { return mLength; }

private:
    static constexpr int kPacketFrames = 64;
    static constexpr int kPacketBytes = 34; // of one channel

    struct TChannel {
        int sample = 0;
        int step = 0;
    };

    TIma4DataSource() = default;
    bool Open(const str& fileName);
    bool ReadDescription(const uint8_t* bytes, size_t count);
    void DecodePacket();

    str            mFile;
    const uint8_t* mPackets = nullptr; // within the file
    long           mFirstFrame = 0;    // behind what the encoder put in front of the sound
    long           mLength = 0;
    long           mPosition = 0;       // counted from the first packet on
    long           mDecodedPacket = -1; // the one that mSamples holds

    std::array<TChannel, 2>                mState;
    std::array<int16_t, 2 * kPacketFrames> mSamples = {};
};

} // namespace OV51
