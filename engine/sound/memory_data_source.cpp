/*
 * Plays samples from a shared, already decoded vector: reading copies and moves the object's own
 * position on, so several can read the same samples independently, and at the end it yields 0
 * frames.
 */
#include "engine/sound/memory_data_source.h"

namespace OV51 {

TMemoryDataSource::TMemoryDataSource(std::shared_ptr<const std::vector<int16_t>> samples, int channels,
                                     int rate)
    : mSamples(std::move(samples)) {
    mChannels = channels;
    mRate = rate;
}

long TMemoryDataSource::Read(int16_t* samples, long frames) {
    frames = std::min(frames, GetLength() - mPosition);
    std::copy_n(mSamples->data() + mPosition * mChannels, frames * mChannels, samples);
    mPosition += frames;
    return frames;
}

bool TMemoryDataSource::Rewind() {
    mPosition = 0;
    return true;
}

} // namespace OV51
