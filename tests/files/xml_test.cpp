/*
 * Loads XML through LoadXml and ParseXml, plain or packed with zlib behind a ZXML header, and
 * reads it with the attribute helpers. Packed builds such files and takes the plain size
 * separately, so that a test can make the header lie. Broken input has to be turned down with a
 * single line on stderr, and nesting deep enough to overflow the parser's stack has to be noticed
 * before the parser runs.
 */
#include "engine/files/xml.h"

#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>
#include <zlib.h>

using namespace OV51;

static std::string Packed(const std::string& text, unsigned plainSize) {
    // compressBound gives the most that compress can need. It then sets size to what was used, and
    // the rest is cut off below.
    std::string body(compressBound(text.size()), 0);
    uLongf      size = body.size();
    compress(reinterpret_cast<Bytef*>(body.data()), &size, reinterpret_cast<const Bytef*>(text.data()),
             text.size());
    std::string file = "ZXML";
    // Packed size, then plain size, each lowest byte first; with the magic this makes a header of
    // 12 bytes.
    for (unsigned number : {unsigned(size), plainSize})
        for (int shift = 0; shift < 32; shift += 8) file += char(number >> shift);
    return file + body.substr(0, size);
}

TEST(Xml, PlainAndPacked) {
    TTempFolder       folder;
    const std::string text =
        "<?xml version=\"1.0\"?><root n=\"12\" f=\"0.5\"><!-- c --><a>J\xC3\xA4ger &amp; &#65;</a></root>";
    folder.Write("user/plain.xml", text);
    folder.Write("user/packed.xml", Packed(text, unsigned(text.size())));

    TiXmlDocument document;
    for (const char* name : {"user:plain.xml", "user:packed.xml"}) {
        SCOPED_TRACE(name);
        // The same document takes both files, so nothing of the first may be left when the second
        // is loaded.
        ASSERT_TRUE(LoadXml(&document, name));
        const TiXmlElement* root = document.RootElement();
        EXPECT_STREQ(root->FirstChildElement("a")->GetText(), "J\xC3\xA4ger & A");
        EXPECT_EQ(XmlInt(root, "n"), 12);
        EXPECT_EQ(XmlFloat(root, "f"), 0.5f);
        EXPECT_EQ(XmlInt(root, "absent", 7), 7);
        // There is no element b, so the helper gets null and must answer with the default.
        EXPECT_EQ(XmlAttribute(root->FirstChildElement("b"), "n", "none"), "none");
    }
}

TEST(Xml, BrokenFiles) {
    TTempFolder       folder;
    const std::string text = "<root>some text</root>", packed = Packed(text, unsigned(text.size()));
    std::string       deep, deepWithQuotes, wide = "<a";
    for (int i = 0; i < 100000; ++i) {
        deep += "<a>";
        // The "/>" stands inside quotes and does not close the element; a depth check that ignores
        // quotes would count no nesting here.
        deepWithQuotes += "<a b='/>'>";
        wide += " a" + std::to_string(i) + "=b";
    }
    // What hides the depth from whoever looks before the parser
    const std::string strayEnds = "</a>" + std::string(2000, ' ') + [] {
        // With the one in front these are 2001 ends without a start. A counter that went below
        // zero on them would let as many more levels through.
        std::string ends;
        for (int i = 0; i < 2000; ++i) ends += "</a>";
        return ends;
    }();
    // Openings that could make a depth check see a comment where the parser sees elements, or the
    // other way round. In the last one, \xE4 announces a character of three bytes and may swallow
    // the "<!" after it.
    const std::string quotes[] = {"<?xml version=\"><!-- \"?>", "<?xml a\" version=\"><!-- \"?>",
                                  "<?xml b=\" version=\"><!-- \"?>", "<a>\xE4<!-- </a>"};
    for (const std::string& start : quotes) {
        TiXmlDocument document;
        EXPECT_FALSE(ParseXml(&document, start + deep + "-->")) << start;
    }
    // Besides bad markup: a body cut at 20 bytes, a header cut at 8, and plain sizes of 5, 50 and
    // 0xffffffff for a text of 22 bytes.
    for (const std::string& broken :
         {std::string("<root><a></root>"), std::string("<root"), std::string(), strayEnds + deep,
          std::string("<a>\xE4</a>"), std::string("<a>\xE4"), packed.substr(0, 20), packed.substr(0, 8),
          Packed(text, 5), Packed(text, 50), Packed(text, 0xffffffff), deep, deepWithQuotes, wide + "/>"}) {
        folder.Write("user/broken.xml", broken);
        TiXmlDocument document;
        testing::internal::CaptureStderr();
        EXPECT_FALSE(LoadXml(&document, "user:broken.xml")) << broken.substr(0, 50);
        const std::string said = testing::internal::GetCapturedStderr();
        // One line for each broken file, neither silence nor a flood.
        EXPECT_EQ(std::count(said.begin(), said.end(), '\n'), 1) << said;
    }
    TiXmlDocument document;
    EXPECT_FALSE(LoadXml(&document, "user:absent.xml"));
}

// Decoding is done once, so "&amp;amp;" gives "&amp;" and not "&". What is unknown, has no digits
// or semicolon, is zero or negative, or lies past the last code point 0x10FFFF stays as it was
// written.
TEST(Xml, Entities) {
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},
        {"a &lt;b&gt; &amp;amp; &quot;&apos;", "a <b> &amp; \"'"},
        {"&#228;&#xE4;&#x1F600;", "\xC3\xA4\xC3\xA4\xF0\x9F\x98\x80"},
        {"&nbsp; & &#; &#x; &#-5; &#x110000; &#0; &#65", "&nbsp; & &#; &#x; &#-5; &#x110000; &#0; &#65"},
    };
    for (const auto& [text, expected] : cases) EXPECT_STREQ(DecodeXmlString(text).get_utf8(), expected);
}
