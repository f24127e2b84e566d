/*
 * Supplies a computed tone as a sound source, so that tests know what each sample should be.
 * Register ties it to its file ending, Read advances the position and Rewind sets it back.
 */
#pragma once

#include "engine/sound/data_source.h"
#include "tests/support/temp_folder.h"

#include <algorithm>
#include <cmath>

namespace OV51 {

// A tone of 440 Hz at half the full level, in stereo. Its file (".tone") holds nothing but its length in ms.
class TToneSource : public TSoundDataSource {
public:
    static void Register() {
        RegisterBuilder("tone", [](const str& fileName) -> std::unique_ptr<TSoundDataSource> {
            str length;
            // An unreadable file or a length that is not positive gives no source.
            if (!TFile::ReadAll(fileName, &length) || length.to_int() <= 0) return nullptr;
            return std::make_unique<TToneSource>(length.to_int());
        });
    }

    // 44.1 frames make a ms, so 50 ms become 2205 frames.
    explicit TToneSource(int ms)
        : mLength(ms * 441L / 10) {
        mChannels = 2;
        mRate = 44100;
    }
    long Read(int16_t* samples, long frames) override {
        // At the end this leaves zero frames, which tells the reader to stop.
        frames = std::min(frames, mLength - mPosition);
        for (long i = 0; i < frames; ++i, ++mPosition)
            samples[2 * i] = samples[2 * i + 1] = Sample(double(mPosition), 440);
        return frames;
    }
    bool Rewind() override {
        mPosition = 0;
        return true;
    }
    long GetLength() const override { return mLength; }

    static int16_t Sample(double frame, double frequency) {
        return int16_t(std::lround(16384 * std::sin(2 * M_PI * frequency * frame / 44100)));
    }

private:
    const long mLength;
    long       mPosition = 0;
};

} // namespace OV51
