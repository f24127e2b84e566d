#pragma once

#include "engine/sound/data_source.h"

#include <memory>
#include <vector>

namespace OV51 {

// A sound that is decoded already; any number of playings share the samples.
class TMemoryDataSource : public TSoundDataSource {
public:
    TMemoryDataSource(std::shared_ptr<const std::vector<int16_t>> samples, int channels, int rate);

    long Read(int16_t* samples, long frames) override;
    bool Rewind() override;
    long GetLength() const override { return long(mSamples->size()) / mChannels; }

private:
    const std::shared_ptr<const std::vector<int16_t>> mSamples;
    long                                              mPosition = 0;
};

} // namespace OV51
