#pragma once

#include "engine/files/file.h"
#include "engine/sound/data_source.h"

#include <vorbis/vorbisfile.h>

namespace OV51 {

// Ogg Vorbis (".ogg"). The configuration value "keepogguncompressed" keeps all of them decoded.
class TOggDataSource : public TSoundDataSource {
public:
    static void Register();

    ~TOggDataSource() override;
    long Read(int16_t* samples, long frames) override;
    bool Rewind() override;
    long GetLength() const override { return mLength; }

private:
    TOggDataSource() = default;
    bool Open(const str& fileName);

    TFile          mFile;
    OggVorbis_File mVorbis = {};
    bool           mIsOpen = false;
    long           mLength = 0;
};

} // namespace OV51
