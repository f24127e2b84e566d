/*
 * Tests the string class, which counts in code points while it stores UTF-8 bytes, and the
 * formatter built on it. A long random run compares it with a std::u32string that gets the same
 * edits; the tests after it fix single rules for broken sequences, searches, replacing, ordering,
 * embedded nuls, number parsing and reading from several threads. The last three cover formatting:
 * how arguments adapt to conversions, what odd formats do, and texts of several thousand bytes.
 */
#include "engine/core/str.h"

#include "engine/core/utf8.h"

#include <gtest/gtest.h>

#include <map>
#include <random>
#include <thread>

using namespace OV51;

namespace {

std::string Utf8(const std::u32string& codePoints) {
    std::string result;
    char        bytes[4];
    // to_utf8 returns how many bytes it wrote, and append takes just those, so bytes needs no
    // terminator.
    for (const char32_t c : codePoints) result.append(bytes, size_t(qk_utf8::to_utf8(c, bytes)));
    return result;
}

} // namespace

TEST(Str, RandomEditsAgreeWithAPlainListOfCodePoints) {
    // The fixed seed repeats the same edits on each run, so a failure can be reproduced.
    std::mt19937         random(7);
    const auto           below = [&](int n) { return int(random() % unsigned(n)); };
    // One letter or more for each UTF-8 length from one to four bytes, so code point and byte
    // positions drift apart.
    const std::u32string letters = U"ab\u00E9\u20AC\U0001F35F";
    const auto           word = [&] {
        std::u32string result;
        for (int n = below(4); n > 0; --n) result += letters[size_t(below(int(letters.size())))];
        return result;
    };

    str            text, earlier;
    std::u32string model, earlierModel;
    for (int round = 0; round < 20000; ++round) {
        // Starting afresh past 60 code points keeps the texts short, and the empty text comes up
        // again and again.
        if (model.size() > 60) text = str(), model.clear();
        const std::u32string piece = word();
        const str            pieceText = Utf8(piece);
        // pos can be one past the end, size + 1. The string takes that as its end, but
        // std::u32string would throw, so the model uses the clamped position at.
        const int            pos = below(int(model.size()) + 2), count = below(5);
        const size_t         at = std::min(size_t(pos), model.size());
        switch (below(6)) {
        case 0:
            text += pieceText;
            model += piece;
            break;
        case 1:
            text.insert(pos, pieceText);
            model.insert(at, piece);
            break;
        case 2:
            text.erase(pos, count);
            model.erase(at, size_t(count));
            break;
        case 3: // keeps sharing a record with a text that must not change
            earlier = text;
            earlierModel = model;
            break;
        case 4: {
            // An empty piece must change nothing, whereas u32string::find would report it at 0 and
            // replace would then insert there.
            const size_t found = piece.empty() ? std::u32string::npos : model.find(piece);
            // A reverse search for an empty piece gives the last index, so -1 when the text is
            // empty.
            EXPECT_EQ(text.find(pieceText, str::kReverse),
                      piece.empty() ? int(model.size()) - 1 : int(model.rfind(piece)));
            if (found != std::u32string::npos) model.replace(found, piece.size(), U"\u00E9");
            // Without kAll just the first match is replaced, as in the model. The int 0xE9 makes a
            // one-letter string from a code point.
            text.replace(pieceText, str(0xE9));
            break;
        }
        default:
            EXPECT_EQ(text.substr(pos, count).to_string(), Utf8(model.substr(at, size_t(count))));
        }
        ASSERT_EQ(text.to_string(), Utf8(model));
        ASSERT_EQ(text.length_u(), int(model.size()));
        // Reading at or past the end gives 0 instead of failing.
        ASSERT_EQ(text[pos], size_t(pos) < model.size() ? model[size_t(pos)] : 0u);
        ASSERT_EQ(earlier.to_string(), Utf8(earlierModel));
    }
}

TEST(Str, CodePointsThatCannotStandInText) {
    // A nul, a byte order mark, two noncharacters, a value above 0x10FFFF and a negative one: each
    // adds nothing, neither when a string is built from it nor when it is appended.
    for (const int codePoint : {0, 0xFEFF, 0xFFFE, 0xFFFF, 0x110000, -1}) {
        EXPECT_TRUE(str(codePoint).empty()) << codePoint;
        EXPECT_EQ((str("a") += codePoint).length_u(), 1) << codePoint;
    }
    EXPECT_EQ(str(0x41), str("A"));
}

TEST(Str, BrokenSequencesStayInsideTheText) {
    str cut("a\xE3");
    // 0xE3 announces three bytes but stands last. It still counts as one code point, which reads
    // as 0.
    EXPECT_EQ(cut.length_u(), 2);
    EXPECT_EQ(cut[1], 0u);
    EXPECT_EQ((cut += "bc").bytes(), 4);
    EXPECT_EQ(cut.length_u(), 2); // the lead byte now takes them in
    str stray("\x80\x80\xC3\xA9\xF0z");
    EXPECT_FALSE(stray.is_ascii());
    // Looks up each position from the end down to 0. The results are not compared; the lookups
    // just have to stay inside the broken text.
    for (int i = stray.length_u(); i >= 0; --i) stray.GetPfromU(i);
    // Each stray 0x80 counts as one code point, so erasing two from index 1 takes the second 0x80
    // and the whole two-byte letter behind it.
    EXPECT_EQ(stray.erase(1, 2).to_string(), "\x80\xF0z");
}

TEST(Str, Searches) {
    const str hello("hello");
    const int start = str::kDefaultPosition;
    EXPECT_EQ(hello.find('l'), 2);
    EXPECT_EQ(hello.find('l', str::kReverse), 3);
    // kAfterMatch gives the index behind the match: the last l is at 3, so 4.
    EXPECT_EQ(hello.find('l', {str::kReverse, str::kAfterMatch}), 4);
    // A negative start counts from the end: -2 in five letters is index 3.
    EXPECT_EQ(hello.find('L', str::kIgnoreCase, -2), 3);
    // kAtStart accepts a match at the start position alone, so the h at 0 does not count from 1.
    EXPECT_EQ(hello.find('h', str::kAtStart, 1), -1);
    EXPECT_EQ(hello.find("LL", str::kIgnoreCase), 2);
    EXPECT_EQ(hello.find("LL"), -1);
    EXPECT_EQ(hello.find("lo", str::kAfterMatch), 5);
    EXPECT_EQ(hello.find("lox"), -1);
    EXPECT_EQ(hello.find("", {}, 3), 3);
    EXPECT_EQ(str().find("", str::kReverse, start), -1);
    EXPECT_EQ(hello.find_first_of("ol", 1), 2);
    EXPECT_EQ(hello.find_first_not_of("hel"), 4);
    EXPECT_EQ(hello.find_first_not_of("", 1), 1);
    EXPECT_EQ(hello.find_first_of("h", 5), -1);
}

TEST(Str, Replace) {
    const auto replaced = [](str text, const char* what, const char* with, str::StrFlag flags) {
        return text.replace(what, with, flags).to_string();
    };
    EXPECT_EQ(replaced("aXa", "a", "bb", str::kAll), "bbXbb");
    EXPECT_EQ(replaced("aXa", "a", "bb", {str::kAll, str::kReverse}), "bbXbb");
    // The search must not look into text it has just put in, or each new a would be replaced again
    // without end.
    EXPECT_EQ(replaced("a", "a", "aa", {str::kAll, str::kReverse}), "aa");
    // With kAfterMatch the rest behind the match is replaced and the match stays: "ab" becomes
    // "ax". The a could be found again, so the loop has to stop by itself.
    EXPECT_EQ(replaced("ab", "a", "x", {str::kAll, str::kReverse, str::kAfterMatch}),
              "ax"); // comes to an end
    EXPECT_EQ(replaced("abc", "", "x", str::kAll), "abc");
    EXPECT_EQ(replaced("xabc", "abc", "Z", str::kAfterMatch), "xabcZ"); // nothing is left behind the match
    str self("ab");
    // Both arguments depend on the string being changed, so its old content has to last until the
    // new text is built.
    EXPECT_EQ(self.replace(self, self + self).to_string(), "abab");
    EXPECT_EQ((self += self).to_string(), "abababab");
}

TEST(Str, OrderOfMaps) {
    EXPECT_GT(str("a").compare("A"), 0);
    EXPECT_EQ(str("aB").compare("Ab", str::kIgnoreCase), 0);
    EXPECT_LT(str("a"), str("ab"));
    EXPECT_LT(str("ab"), str("b"));
    // Bytes compare as unsigned: 0xC3 sorts after z (0x7A), while as a signed char it would be
    // negative and come first.
    EXPECT_LT(str("zz"), str("\xC3\xA9"));
    EXPECT_LT(str(), str("a"));
    EXPECT_EQ(str(), str(""));
}

TEST(Str, BytesWithNulsSurvive) {
    // The length has to be given, since a plain C string would end at the first nul, after four
    // bytes.
    const str code("\x1BLua\0\1\0\2", 8);
    str       copy = code + "x";
    EXPECT_EQ(copy.bytes(), 9);
    EXPECT_EQ(copy.to_string(), std::string("\x1BLua\0\1\0\2x", 9));
    EXPECT_FALSE(code == str("\x1BLua\0\1\0\3", 8));
}

TEST(Str, Numbers) {
    EXPECT_EQ(str("42abc").to_int(), 42);
    // The argument is the start position; the number has to begin right there, as the 0 for "abc"
    // shows next.
    EXPECT_EQ(str("x-7").to_int(1), -7);
    EXPECT_EQ(str("abc").to_int(5), 0);
    // Too large a number stops at the int maximum instead of wrapping.
    EXPECT_EQ(str("99999999999").to_int(), 2147483647);
    EXPECT_EQ(str("ff").to_uint(0, str::kHexadecimal), 255u);
    EXPECT_FLOAT_EQ(str("a2.5e1").to_float(-5), 25.0f);
}

TEST(Str, ThreadsReadOneRecordTogether) {
    std::u32string letters;
    // Every third letter takes one byte and the others two, so an index cannot be turned into a
    // byte offset by a fixed factor.
    for (int i = 0; i < 400; ++i) letters += char32_t(i % 3 ? 0x3B1 + i : 0x61 + i % 20);
    const str                text = Utf8(letters);
    std::atomic<int>         wrong{0};
    std::vector<std::thread> threads;
    for (unsigned seed = 0; seed < 4; ++seed)
        threads.emplace_back([&, seed] {
            // Each thread has its own seed and jumps about at random, so the four read different
            // places of one shared text at once.
            std::minstd_rand random(seed + 1);
            for (int i = 0; i < 20000; ++i) {
                const size_t at = random() % letters.size();
                if (text[int(at)] != letters[at]) ++wrong;
            }
        });
    for (std::thread& thread : threads) thread.join();
    EXPECT_EQ(wrong, 0);
}

TEST(StrFormat, ArgumentsFitTheirConversions) {
    const auto text = [](const char* format, const auto&... args) {
        return str::getFormatted(format, args...).to_string();
    };
    EXPECT_EQ(text("%d%%", 5), "5%");
    EXPECT_EQ(text("100%% sure"), "100% sure");
    EXPECT_EQ(text("a%db 50%", 1), "a1b 50%");
    EXPECT_EQ(text("%s items", 3), "3 items");
    EXPECT_EQ(text("%d", str("42abc")), "42");
    EXPECT_EQ(text("%d", "42abc"), "42");
    EXPECT_EQ(text("%.1f", str("2.5")), "2.5");
    // Numbered places pick their argument, whatever the order.
    EXPECT_EQ(text("%2% then %1%", "a", "b"), "b then a");
    // When the arguments run out, they start again from the first.
    EXPECT_EQ(text("%d %d %d", 1, 2), "1 2 1");
    // %c takes a code point, or the first letter of a string.
    EXPECT_EQ(text("%c%c%c", 0x41, "xyz", 0x20AC), "Ax\xE2\x82\xAC");
    EXPECT_EQ(text("%s %s", static_cast<int*>(nullptr), reinterpret_cast<int*>(0x1234)), "[null] [1234]");
    EXPECT_EQ(text("%-4s|%4s|", 7, "ab"), "7   |  ab|");
    EXPECT_EQ(text("%08x %x %u", 0xBEEFu, -1, 4000000000u), "0000beef ffffffff 4000000000");
    EXPECT_EQ(text("%lu %lld", 1ul << 40, -(1ll << 40)), "1099511627776 -1099511627776");
    EXPECT_EQ(text("%d", 2.9f), "2");
    EXPECT_EQ(text("%s", 1.5), "1.500000");
    EXPECT_EQ(text("%s", static_cast<const char*>(nullptr)), "");
}

TEST(StrFormat, AFormatFromOutsideDoesNoHarm) {
    // In printf %n writes through a pointer argument; here it vanishes and leaves the text around
    // it.
    EXPECT_EQ(str::getFormatted("a%nb", 1), str("ab"));
    // The star takes no argument, so 5 is printed as the value and not used up as a width.
    EXPECT_EQ(str::getFormatted("%*d|", 5), str("5|"));
    // A field this wide is cut to 1023 bytes.
    EXPECT_EQ(str::getFormatted("%999999999d", 1).bytes(), 1023);
    EXPECT_EQ(str::getFormatted("%.999999999f", 1e300).substr(0, 1), str("1"));
    EXPECT_EQ(str::getFormatted("%.2s", "a\xC3\xA9"), str("a")); // never half a character
    EXPECT_EQ(str::getFormatted("5% kids", 1), str("5% kids"));
    EXPECT_EQ(str::getFormatted("%", 1), str("%"));
}

TEST(StrFormat, LongTextsComeOutWhole) {
    const std::string letters(5000, 'x');
    // Text put in by %s is not held to the 1023 bytes that limit a padded number.
    EXPECT_EQ(str::getFormatted("%s!", letters.c_str()).to_string(), letters + "!");
    EXPECT_EQ(str::getFormattedUnsafe("%s%d", letters.c_str(), 7).to_string(), letters + "7");
}
