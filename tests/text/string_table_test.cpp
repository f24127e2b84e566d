/*
 * Tests the table of texts: how placeholders are filled, how a second file is merged in, and what
 * damaged files do. Row and Pack build the files in memory, as plain XML and in the packed form,
 * and a temporary folder holds them for the table to load. Both forms must give the same texts. A
 * label or placeholder that cannot be resolved shows as five hash signs.
 */
#include "engine/core/platform.h"
#include "engine/files/file.h"
#include "engine/text/string_table.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>
#include <zlib.h>

using namespace OV51;

namespace {

// Both parts go in as they are, so markup in a text must already be escaped by the caller.
std::string Row(const std::string& label, const std::string& text) {
    return "<Row ss:Height=\"12\"><Cell><Data ss:Type=\"String\">" + label + "</Data></Cell><Cell><Data>" +
           text + "</Data></Cell></Row>\n";
}

// Builds the packed form: four letters, the packed and the plain size in four bytes each with the
// lowest first, then the zlib stream. A size of 300 is written as 2c 01 00 00. The damage test
// below counts on this header of 12 bytes.
std::string Pack(const std::string& plain) {
    std::vector<Bytef> packed(compressBound(plain.size()));
    uLongf             size = packed.size();
    // The call replaces the capacity in size with the real length, so the header can only be
    // written afterwards.
    compress(packed.data(), &size, reinterpret_cast<const Bytef*>(plain.data()), plain.size());
    std::string file = "ZXML";
    for (const size_t number : {size_t(size), plain.size()})
        for (int i = 0; i < 4; ++i) file += char(number >> (8 * i));
    return file + std::string(reinterpret_cast<const char*>(packed.data()), size);
}

// The rows include a label given twice, where the later text wins, one without a text, and a row
// with no label at all.
const std::string kTexts =
    "<Workbook><Table>" + Row("score", "Score: %1%") + Row("title", "A &lt;b&gt;Fair&lt;/b&gt; %1%") +
    Row("percent", "100%") + Row("two", "%2% before %1%") + Row("off", "50% off") + Row("twice", "%%") +
    Row("nested", "[%title%]") + Row("six", "%6%") + Row("lost", "%nobody%") + Row("score2", "old") +
    Row("score2", "new") + "<Row><Cell><Data>empty</Data></Cell></Row><Row><Cell/></Row></Table></Workbook>";

} // namespace

TEST(StringTable, FillsPlaceholders) {
    const TTempFolder folder;
    folder.Write("plain.xml", kTexts);
    folder.Write("packed.xml", Pack(kTexts));
    const struct {
        const char *label, *argument, *expected;
    } cases[] = {
        {"score", "10", "Score: 10"},
        {"score", "%%", "Score: %"},
        {"score", "%title%", "Score: A <b>Fair</b> %1%"}, // as it stands
        {"score", "%x", "#####"},
        {"score", "%nobody%", "#####"},
        {"two", "b", "a before b"},
        {"percent", "", "100%"},
        {"off", "", "50% off"},
        {"twice", "", "%"},
        {"nested", "x", "[A <b>Fair</b> %1%]"},
        {"six", "", "#####"},
        {"lost", "", "#####"},
        {"score2", "", "new"},
        {"empty", "", ""},
        {"Score", "10", "#####"}, // labels differ by case
    };
    for (const char* file : {"::plain.xml", "::packed.xml"}) {
        TStringTable table;
        ASSERT_TRUE(table.LoadStringTable(file));
        for (const auto& c : cases)
            EXPECT_EQ(table.GetString(c.label, c.argument, "a").to_string(), c.expected)
                << file << " " << c.label;
    }
}

TEST(StringTable, MergesAndSurvivesDamage) {
    const TTempFolder folder;
    const std::string packed = Pack(kTexts);
    folder.Write("texts.xml", kTexts);
    folder.Write("more.xml", Row("score", "Points: %1%"));
    folder.Write("cut.xml", packed.substr(0, packed.size() / 2));
    // Nine bytes end in the middle of the header, before the plain size is complete.
    folder.Write("header.xml", packed.substr(0, 9));
    // Bytes 8 to 11 hold the plain size, which now claims almost 4 GiB and must be refused.
    folder.Write("huge.xml", packed.substr(0, 8) + "\xff\xff\xff\xff" + packed.substr(12));
    folder.Write("open.xml", "<Row><Data>a</Data><Data>unclosed");

    TStringTable table;
    ASSERT_TRUE(table.LoadStringTable("::texts.xml"));
    EXPECT_TRUE(table.MergeStringTable("::more.xml"));
    for (const char* file : {"::cut.xml", "::header.xml", "::huge.xml", "::none.xml"})
        EXPECT_FALSE(table.MergeStringTable(file)) << file;
    EXPECT_TRUE(table.MergeStringTable("::open.xml"));
    // An empty text and no hash signs: the label was taken over although its text is never closed.
    EXPECT_EQ(table.GetString("a"), "");
    // The merged file replaced this text, and the failed merges after it changed nothing.
    EXPECT_EQ(table.GetString("score", "3"), "Points: 3");
    EXPECT_EQ(table.GetString("percent"), "100%");
    // Unlike a failed merge, a failed load leaves the table empty, so even the old texts are gone.
    EXPECT_FALSE(table.LoadStringTable("::none.xml"));
    EXPECT_EQ(table.GetString("percent"), "#####");
}
