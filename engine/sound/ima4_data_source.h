#pragma once

#include "engine/files/file.h"
#include "engine/sound/data_source.h"

#include <array>

namespace OV51 {

// IMA ADPCM in a CAF container (".caf"): packets of 34 bytes a channel that hold 64 samples each.
class TIma4DataSource : public TSoundDataSource {
public:
    static void Register();

    long Read(int16_t* samples, long frames) override;
    bool Rewind() override;
    long GetLength() const override { return mLength; }

private:
    static constexpr int kPacketFrames = 64;
    static constexpr int kPacketBytes = 34;

    struct TChannel {
        int sample = 0;
        int step = 0;
    };

    TIma4DataSource() = default;
    bool Open(const str& fileName);
    bool ReadPacket();

    TFile mFile;
    long mDataStart = 0;
    long mFirstFrame = 0; // what the encoder put in front of the sound
    long mLength = 0;
    long mPosition = 0;
    int mPacketPosition = kPacketFrames;
    std::array<TChannel, 2> mState;
    std::array<int16_t, 2 * kPacketFrames> mPacket = {};
};

} // namespace OV51
