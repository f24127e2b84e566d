/*
 * Decodes small sound files through TSoundDataSource and measures the result against a computed
 * tone. The constructor registers the two formats, then a test hands bytes to Open, which stores
 * them as an asset and creates a source by name. ReadAll drains that source into one vector of
 * interleaved samples, and Rewind must make the same samples come again. The later tests change
 * the bytes before opening, to see what is trimmed, refused or cut short.
 */
#include "engine/sound/ima4_data_source.h"
#include "engine/sound/ogg_data_source.h"
#include "tests/sound/tone.h"
#include "tests/support/folders.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

#include <fstream>

namespace OV51 {

class DataSourceTest : public testing::Test {
protected:
    using TSamples = std::vector<int16_t>;

    DataSourceTest() {
        TOggDataSource::Register();
        TIma4DataSource::Register();
    }

    static std::string Fixture(const std::string& name) {
        std::ifstream file(TestsFolder() + "/sound/" + name, std::ios::binary);
        return {std::istreambuf_iterator<char>(file), {}};
    }

    // The scan has to come after the write and before Create, since the source is looked up by its
    // asset name.
    std::unique_ptr<TSoundDataSource> Open(const std::string& name, const std::string& bytes) {
        mFolder.Write("assets/" + name, bytes);
        TFile::ScanForResources();
        return TSoundDataSource::Create(name.c_str());
    }

    // Read counts in frames, not samples, so 999 frames of stereo fill the whole buffer of 1998
    // samples, while mono uses half. Zero or a negative result ends the loop.
    static TSamples ReadAll(TSoundDataSource& source) {
        TSamples samples, some(2 * 999);
        for (long read; (read = source.Read(some.data(), 999)) > 0;)
            samples.insert(samples.end(), some.begin(), some.begin() + read * source.GetChannels());
        return samples;
    }

    TTempFolder mFolder;
};

TEST_F(DataSourceTest, DecodesItsFormatsAndLoopsThemExactly) {
    const struct {
        const char* file;
        int         channels;
        long        frames;
        double      frequency;
    } cases[] = {{"tone.ogg", 1, 5 * 44100, 441}, {"tone.caf", 2, 4416, 440}};
    for (const auto& [file, channels, frames, frequency] : cases) {
        const auto source = Open(file, Fixture(file));
        ASSERT_TRUE(source) << file;
        EXPECT_EQ(source->GetRate(), 44100);
        EXPECT_EQ(source->GetChannels(), channels);
        EXPECT_EQ(source->GetLength(), frames);
        for (int round = 0; round < 2; ++round, source->Rewind()) {
            const TSamples samples = ReadAll(*source);
            ASSERT_EQ(long(samples.size()), frames * channels) << file;
            int worst = 0;
            // The index counts samples: 128 left out at either end are 128 frames of mono but 64
            // of stereo.
            for (size_t i = 2 * 64; i + 2 * 64 < samples.size(); ++i) // without the packer's edges
                worst = std::max(worst, std::abs(samples[i] - TToneSource::Sample(
                                                                  double(i / size_t(channels)), frequency)));
            EXPECT_LT(worst, 500) << file;
        }
    }
}

// Encoders put some frames in front of a sound and fill its last packet up; neither may be heard.
TEST_F(DataSourceTest, CafLeavesOutWhatItsEncoderAdded) {
    std::string    caf = Fixture("tone.caf");
    const TSamples whole = ReadAll(*Open("tone.caf", caf));
    const char     packets[] = "pakt\0\0\0\0\0\0\0\x18" // 24 bytes:
                           "\0\0\0\0\0\0\0\x45"         // 69 packets
                           "\0\0\0\0\0\0\x0b\xb8"       // 3000 frames
                           "\0\0\0\x64\0\0\0\0";        // behind the first 100
    // The literal's own closing zero is not part of the chunk, hence the minus one. With two
    // channels, the 100 frames in front are 200 samples and the 3000 kept are 6000, which gives
    // the range 200 to 6200 below.
    caf.insert(caf.find("data"), packets, sizeof packets - 1);
    const auto source = Open("trimmed.caf", caf);
    ASSERT_TRUE(source);
    for (int round = 0; round < 2; ++round, source->Rewind())
        EXPECT_EQ(ReadAll(*source), TSamples(whole.begin() + 200, whole.begin() + 6200));
}

TEST_F(DataSourceTest, BrokenFilesAreRefusedOrEndEarly) {
    const std::string caf = Fixture("tone.caf"), ogg = Fixture("tone.ogg");
    for (const size_t size : {0, 3, 20, 60, 2000}) EXPECT_FALSE(Open("cut.caf", caf.substr(0, size))) << size;
    for (size_t i = 0; i < 150; i += 3) {
        for (const char value : {'\x00', '\x7f', '\xff'}) {
            std::string damaged = caf;
            damaged[i] = value;
            const auto source = Open("damaged.caf", damaged);
            // Damage to the header may refuse the file or shorten it, but never yield more than
            // the 4416 stereo frames of the whole one.
            EXPECT_LE(source ? ReadAll(*source).size() : 0, 2u * 4416);
        }
    }

    EXPECT_FALSE(Open("cut.ogg", ogg.substr(0, 1000)));
    EXPECT_FALSE(Open("text.ogg", "no sound at all"));
    std::string damaged = ogg;
    // The damage lies near the end, behind the headers, so the file must still open.
    for (size_t i = ogg.size() - 2000; i < ogg.size() - 1900; ++i) damaged[i] = char(damaged[i] ^ 0x55);
    const auto source = Open("damaged.ogg", damaged);
    ASSERT_TRUE(source);
    EXPECT_LE(ReadAll(*source).size(), 5u * 44100);
}

} // namespace OV51
