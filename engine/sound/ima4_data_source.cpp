/*
 * Decodes IMA ADPCM sound out of a CAF file that is held whole in memory. Opening walks the file's
 * chunks, checks the format and notes where the packets lie and which frames belong to the sound.
 * Reading then unpacks one packet at a time into a small buffer and copies from there. Packets
 * must be decoded in order, as each channel's sample and step carry over to the next; going back
 * means starting again at the first.
 */
#include "engine/sound/ima4_data_source.h"

#include "engine/files/byte_reader.h"
#include "engine/files/file.h"

#include <bit>

namespace OV51 {

namespace {

// Indexed by the lower three bits of a code: small changes shrink the step by one, large ones
// widen it quickly.
constexpr int kStepChange[8] = {-1, -1, -1, -1, 2, 4, 6, 8};
constexpr int kSteps[89] = {
    7,    8,     9,     10,    11,    12,    13,    14,    16,    17,    19,    21,    23,    25,   28,
    31,   34,    37,    41,    45,    50,    55,    60,    66,    73,    80,    88,    97,    107,  118,
    130,  143,   157,   173,   190,   209,   230,   253,   279,   307,   337,   371,   408,   449,  494,
    544,  598,   658,   724,   796,   876,   963,   1060,  1166,  1282,  1411,  1552,  1707,  1878, 2066,
    2272, 2499,  2749,  3024,  3327,  3660,  4026,  4428,  4871,  5358,  5894,  6484,  7132,  7845, 8630,
    9493, 10442, 11487, 12635, 13899, 15289, 16818, 18500, 20350, 22385, 24623, 27086, 29794, 32767};

// The container's numbers are big-endian.
uint32_t U32(TByteReader& reader) {
    return __builtin_bswap32(reader.U32());
}
uint64_t U64(TByteReader& reader) {
    // Read in a statement of its own, since the operands of | may be evaluated in either order.
    const uint64_t high = U32(reader);
    return high << 32 | U32(reader);
}

// Puts the first letter in the top byte, as U32 above reads it: "caff" becomes 0x63616666.
constexpr uint32_t Tag(const char (&text)[5]) {
    return uint32_t(text[0]) << 24 | uint32_t(text[1]) << 16 | uint32_t(text[2]) << 8 | uint32_t(text[3]);
}

} // namespace

void TIma4DataSource::Register() {
    RegisterBuilder("caf", [](const str& fileName) -> std::unique_ptr<TSoundDataSource> {
        // The constructor is private, so make_unique can't call it, but a lambda within a member
        // may.
        std::unique_ptr<TIma4DataSource> source(new TIma4DataSource);
        if (!source->Open(fileName)) return nullptr;
        return source;
    });
}

bool TIma4DataSource::Open(const str& fileName) {
    if (!TFile::ReadAll(fileName, &mFile)) return false;
    TByteReader reader(mFile.get_utf8(), size_t(mFile.bytes()));
    if (U32(reader) != Tag("caff") || reader.U16() != 0x100) return false;
    reader.U16();

    // Without a "pakt" chunk these stay as they are, and the sound is all that the packets hold.
    uint64_t packetBytes = 0, length = UINT64_MAX, firstFrame = 0;
    while (reader.Left()) {
        const uint32_t tag = U32(reader);
        uint64_t       size = U64(reader);
        if (tag == Tag("data") && size == UINT64_MAX) size = reader.Left(); // its recorder was cut off
        const uint8_t* bytes = reader.Bytes(size);
        if (!bytes) return false;

        // A reader of its own keeps the fields from running on into the next chunk.
        TByteReader chunk(bytes, size);
        if (tag == Tag("desc")) {
            if (!ReadDescription(bytes, size)) return false;
        } else if (tag == Tag("pakt")) {
            U64(chunk); // the number of packets follows from their bytes
            length = U64(chunk);
            firstFrame = U32(chunk);
            if (!chunk.Ok()) return false;
        } else if (tag == Tag("data")) {
            U32(chunk); // counts the edits
            packetBytes = chunk.Left();
            mPackets = chunk.Bytes(packetBytes);
        }
    }
    if (!mChannels || !mPackets) return false;

    // Worked out after the loop, when the channels are known. The division drops an incomplete
    // last packet: 7000 bytes of stereo are 102 packets of 68 bytes, thus 6528 frames.
    const uint64_t frames = packetBytes / uint64_t(kPacketBytes * mChannels) * kPacketFrames;
    // Keeps the unsigned subtraction below from wrapping.
    if (firstFrame > frames) return false;
    mFirstFrame = long(firstFrame);
    mLength = long(std::min(length, frames - firstFrame));
    return Rewind();
}

bool TIma4DataSource::ReadDescription(const uint8_t* bytes, size_t count) {
    TByteReader    reader(bytes, count);
    const double   rate = std::bit_cast<double>(U64(reader));
    const bool     isIma4 = U32(reader) == Tag("ima4");
    const uint32_t flags = U32(reader);
    const uint32_t packetBytes = U32(reader);
    const uint32_t packetFrames = U32(reader);
    const uint32_t channels = U32(reader);
    if (!reader.Ok() || !isIma4 || flags != 0 || channels < 1 || channels > 2) return false;
    if (packetBytes != channels * kPacketBytes || packetFrames != kPacketFrames) return false;
    // Put as a negation so that a NaN is refused too.
    if (!(rate >= 1000 && rate <= 192000)) return false;
    mRate = int(rate);
    mChannels = int(channels);
    return true;
}

bool TIma4DataSource::Rewind() {
    mState = {};
    mPosition = mFirstFrame;
    mDecodedPacket = -1; // each packet builds on the one before
    return true;
}

void TIma4DataSource::DecodePacket() {
    // The count starts at -1, so the first call takes packet 0. In stereo the left channel's 34
    // bytes come before the right's.
    const uint8_t* packet = mPackets + ++mDecodedPacket * kPacketBytes * mChannels;
    for (int channel = 0; channel < mChannels; ++channel, packet += kPacketBytes) {
        TChannel& state = mState[size_t(channel)];
        // The header has room for the upper 9 bits of the sample only. Where it agrees with the sample that
        // the last packet ended on, that one is exact and going on from it saves a crackle.
        const int sample = int16_t(packet[0] << 8 | (packet[1] & 0x80));
        // Seven bits reach 127, but the table ends at 88. The bytes 0x12 0xa3 give sample 4736 and
        // step 35; a state of 4800 at step 35 is only 64 away and stays.
        const int step = std::min(packet[1] & 0x7f, 88);
        if (step != state.step || std::abs(sample - state.sample) > 0x7f) state.sample = sample;
        state.step = step;

        for (int frame = 0; frame < kPacketFrames; ++frame) {
            // The lower half of a byte comes first.
            const int code = packet[2 + frame / 2] >> (frame % 2 * 4) & 15;
            const int size = kSteps[state.step];
            // At step 35 the size is 209: code 5 adds 26 + 52 + 209 = 287 and moves the step on to
            // 39; code 13 subtracts the same.
            int       change = size >> 3;
            if (code & 1) change += size >> 2;
            if (code & 2) change += size >> 1;
            if (code & 4) change += size;
            state.sample = std::clamp(state.sample + (code & 8 ? -change : change), -32768, 32767);
            state.step = std::clamp(state.step + kStepChange[code & 7], 0, 88);
            mSamples[size_t(frame * mChannels + channel)] = int16_t(state.sample);
        }
    }
}

long TIma4DataSource::Read(int16_t* samples, long frames) {
    // Positions include the frames skipped in front, so the end does as well.
    frames = std::min(frames, mFirstFrame + mLength - mPosition);
    for (long read = 0; read < frames;) {
        while (mDecodedPacket < mPosition / kPacketFrames) DecodePacket();
        const long offset = mPosition % kPacketFrames;
        // Goes no further than the packet's end: 100 frames from offset 40 are copied as 24, 64
        // and 12.
        const long count = std::min(frames - read, kPacketFrames - offset);
        std::copy_n(&mSamples[size_t(offset * mChannels)], count * mChannels, samples + read * mChannels);
        mPosition += count;
        read += count;
    }
    return frames;
}

} // namespace OV51
