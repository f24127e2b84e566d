/*
 * Encodes a stereo sound as Ogg Vorbis and writes it to disk. Samples pass in blocks through the
 * encoder, come out as packets, and are gathered by the Ogg stream into pages for the file. The
 * header packets must go in first, and the encoder must be told of the end before the last flush.
 */
#include "tools/synthesiser/vorbis_file.h"

#include "tools/synthesiser/voice.h"

#include <algorithm>
#include <fstream>
#include <vorbis/vorbisenc.h>

namespace Synthesiser {

namespace {

constexpr float kQuality = 0.45f;

// Without flush, a page comes out only once enough data has gathered; with it, even a short
// remainder does.
void WritePages(std::ofstream& file, ogg_stream_state* stream, bool flush) {
    ogg_page page;
    while (flush ? ogg_stream_flush(stream, &page) : ogg_stream_pageout(stream, &page)) {
        file.write(reinterpret_cast<const char*>(page.header), page.header_len);
        file.write(reinterpret_cast<const char*>(page.body), page.body_len);
    }
}

} // namespace

void WriteVorbisFile(const std::string& fileName, const TStereo& sound) {
    vorbis_info info;
    vorbis_info_init(&info);
    if (vorbis_encode_init_vbr(&info, 2, long(kRate), kQuality) != 0) throw TSourceError("no Vorbis encoder");
    vorbis_comment   comment;
    vorbis_dsp_state encoder;
    vorbis_block     block;
    ogg_stream_state stream;
    vorbis_comment_init(&comment);
    vorbis_analysis_init(&encoder, &info);
    vorbis_block_init(&encoder, &block);
    ogg_stream_init(&stream, 1); // always the same, so that a sound's file depends on its source only

    std::ofstream file(fileName, std::ios::binary);
    ogg_packet    headers[3];
    vorbis_analysis_headerout(&encoder, &comment, &headers[0], &headers[1], &headers[2]);
    for (ogg_packet& header : headers) ogg_stream_packetin(&stream, &header);
    // Vorbis audio has to begin on a fresh page, so the headers are forced out here.
    WritePages(file, &stream, true);

    constexpr size_t kBlock = 4096;
    for (size_t start = 0;; start += kBlock) {
        // 10000 samples give counts of 4096, 4096, 1808 and 0. Comparing first keeps the unsigned
        // subtraction from wrapping.
        const size_t count = start < sound.Length() ? std::min(kBlock, sound.Length() - start) : 0;
        if (count) {
            float** buffer = vorbis_analysis_buffer(&encoder, int(count));
            std::copy_n(&sound.left[start], count, buffer[0]);
            std::copy_n(&sound.right[start], count, buffer[1]);
        }
        vorbis_analysis_wrote(&encoder, int(count)); // 0 ends the stream
        // One write may yield no block or several, so drain them all.
        while (vorbis_analysis_blockout(&encoder, &block) == 1) {
            vorbis_analysis(&block, nullptr);
            vorbis_bitrate_addblock(&block);
            ogg_packet packet;
            while (vorbis_bitrate_flushpacket(&encoder, &packet)) ogg_stream_packetin(&stream, &packet);
            WritePages(file, &stream, false);
        }
        if (!count) break;
    }
    WritePages(file, &stream, true);

    ogg_stream_clear(&stream);
    vorbis_block_clear(&block);
    vorbis_dsp_clear(&encoder);
    vorbis_comment_clear(&comment);
    vorbis_info_clear(&info);
    file.close();
    // Stream errors stick, so one check after closing covers opening, writing and the final
    // buffer.
    if (!file) {
        std::remove(fileName.c_str());
        throw TSourceError("can't write " + fileName);
    }
}

} // namespace Synthesiser
