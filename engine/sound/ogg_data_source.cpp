/*
 * Decodes Ogg Vorbis through the vorbisfile library, which reaches the engine's file by the
 * callbacks below. The other calls need a successful Open, which fixes channels, rate and length
 * for good.
 */
#include "engine/sound/ogg_data_source.h"

#include "engine/core/platform.h"

#include <cstdio>

namespace OV51 {

namespace {

// Like fread, the library expects the number of whole items, not bytes.
size_t ReadFile(void* buffer, size_t size, size_t count, void* file) {
    return size ? static_cast<TFile*>(file)->Read(buffer, size * count) / size : 0;
}

int SeekFile(void* file, ogg_int64_t offset, int whence) {
    const _eFileSeek origin = whence == SEEK_SET ? kSeekStart : whence == SEEK_END ? kSeekEnd : kSeekCurrent;
    static_cast<TFile*>(file)->Seek(long(offset), origin);
    return 0;
}

long TellFile(void* file) {
    return static_cast<TFile*>(file)->Tell();
}

} // namespace

void TOggDataSource::Register() {
    RegisterBuilder("ogg", [](const str& fileName) -> std::unique_ptr<TSoundDataSource> {
        std::unique_ptr<TOggDataSource> source(new TOggDataSource);
        if (!source->Open(fileName)) return nullptr;
        source->mWantsMemory = TPlatform::IsEnabled(TPlatform::kKeepOGGUncompressed);
        return source;
    });
}

bool TOggDataSource::Open(const str& fileName) {
    if (!mFile.Open(fileName)) return false;
    // Without a close callback the library leaves mFile alone. Only a successful open may be
    // followed by ov_clear.
    mIsOpen = ov_open_callbacks(&mFile, &mVorbis, nullptr, 0, {ReadFile, SeekFile, nullptr, TellFile}) == 0;
    // Chained streams could change channels or rate midway, so just one is accepted.
    if (!mIsOpen || ov_streams(&mVorbis) != 1) return false;

    const vorbis_info* info = ov_info(&mVorbis, -1);
    mChannels = info->channels;
    mRate = int(info->rate);
    mLength = long(ov_pcm_total(&mVorbis, -1));
    return (mChannels == 1 || mChannels == 2) && mRate >= 1000 && mRate <= 192000;
}

TOggDataSource::~TOggDataSource() {
    if (mIsOpen) ov_clear(&mVorbis);
}

long TOggDataSource::Read(int16_t* samples, long frames) {
    long      read = 0;
    const int frameBytes = mChannels * int(sizeof *samples);
    while (read < frames) {
        int        section = 0;
        char*      target = reinterpret_cast<char*>(samples + read * mChannels);
        // Asks for little-endian, 16-bit, signed samples. A call may deliver less than requested,
        // hence the loop.
        const long bytes = ov_read(&mVorbis, target, int((frames - read) * frameBytes), 0, 2, 1, &section);
        // Must come before the next test, as OV_HOLE is negative too.
        if (bytes == OV_HOLE) continue; // damaged pages are skipped
        if (bytes <= 0) break;
        read += bytes / frameBytes;
    }
    return read;
}

bool TOggDataSource::Rewind() {
    return ov_pcm_seek(&mVorbis, 0) == 0;
}

} // namespace OV51
