#pragma once

#include "engine/core/str.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace OV51 {

// A sound file being decoded: 16-bit samples, one after another, the channels interleaved. Each file format
// derives one and registers its builder. One belongs to one playing sound; it is read under the sound lock.
class TSoundDataSource {
public:
    using TBuilder =
        std::function<std::unique_ptr<TSoundDataSource>(const str& fileName)>; // null: unreadable

    virtual ~TSoundDataSource() = default;

    virtual long Read(int16_t* samples, long frames) = 0; // frames read; 0 at the end and on damage
    virtual bool Rewind() = 0;
    virtual long GetLength() const = 0; // in frames

    int  GetChannels() const { return mChannels; } // 1 or 2
    int  GetRate() const { return mRate; }
    bool WantsMemory() const { return mWantsMemory; } // is better decoded once than again and again

    static void                              RegisterBuilder(const str& extension, TBuilder builder);
    static str                               FindFile(const str& name); // with or without its extension
    static std::unique_ptr<TSoundDataSource> Create(const str& fileName);

protected:
    int  mChannels = 0;
    int  mRate = 0;
    bool mWantsMemory = false;
};

} // namespace OV51
