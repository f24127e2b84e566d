/*
 * Turns a popup's template into Lua source. LeaveOut cuts blocks that are not wanted out of the
 * template for good. Fill then walks what is left once, copies it, and puts a value wherever
 * PlaceLength finds a place. Whether a quote is open at that point decides the form: Escape treats
 * a text inside quotes, and IsNumbers must accept one outside them.
 */
#include "game/online/popup_template.h"

#include <algorithm>
#include <cctype>

using namespace OV51;

namespace {

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

// Whatever might end the quotes, begin an escape or be taken for something else by Lua, as its code.
std::string Escape(const str& text) {
    std::string escaped;
    for (const char c : text.to_string()) {
        // Three digits are written because Lua reads up to three: an apostrophe becomes \039, and
        // a digit that follows it stays a character of its own. Bytes from 128 up pass unchanged,
        // so UTF-8 letters survive.
        if (c == '\'' || c == '"' || c == '\\' || static_cast<unsigned char>(c) < ' ')
            escaped += str::getFormatted("\\%03d", int(c)).get_utf8();
        else
            escaped += c;
    }
    return escaped;
}

// "12", "-0.5, 3" or "{ 1, 1, 0.5 }"
bool IsNumbers(const std::string& text) {
    const char*       at = text.data();
    const char* const end = at + text.size();
    const auto        take = [&](char c) { return at != end && *at == c && ++at; };
    const auto        skipSpaces = [&] {
        while (take(' ')) {
        }
    };
    const auto takeDigits = [&] {
        const char* start = at;
        while (at != end && IsDigit(*at)) ++at;
        return at != start;
    };
    skipSpaces();
    const bool inBraces = take('{');
    do {
        skipSpaces();
        // One minus at most, so "--5" fails here instead of opening a remark in the script. An
        // empty text, "{}" and "1." fail too, for want of digits.
        take('-');
        if (!takeDigits() || (take('.') && !takeDigits())) return false;
        skipSpaces();
    } while (take(','));
    if (inBraces && !take('}')) return false;
    skipSpaces();
    return at == end;
}

// The length of a place such as <headline.x> at the start of the text; 0: there is none
size_t PlaceLength(const char* text) {
    if (*text != '<') return 0;
    const char* end = text + 1;
    while (std::islower(static_cast<unsigned char>(*end)) || *end == '.' || *end == '_') ++end;
    // Counts both brackets: 12 for "<headline.x>", from which Fill takes the 10 characters between
    // them. "<>" and "<a1>" are no places and are copied as they stand.
    return *end == '>' && end > text + 1 ? size_t(end - text) + 1 : 0;
}

} // namespace

void TPopupTemplate::LeaveOut(const char* block) {
    const std::string begin = std::string("-- {") + block + ".begin}",
                      end = std::string("-- {") + block + ".end}";
    const size_t from = mSource.find(begin), to = mSource.find(end);
    // A missing begin mark gives npos, which is never below the end's position, so nothing is cut
    // then.
    if (from < to && to != std::string::npos) mSource.erase(from, to + end.size() - from);
}

str TPopupTemplate::Fill(const TPopupValues& values) const {
    std::string script;
    char        quote = 0;
    for (const char* at = mSource.c_str(); *at;) {
        if (const size_t length = PlaceLength(at)) {
            const TPopupValues::TValue* value = values.Find(str(at + 1, length - 2));
            // One bad place empties the whole result, so a half-filled script never comes out.
            if (!value || (!quote && !IsNumbers(value->text.to_string()))) return str();
            script += quote ? Escape(value->text) : value->text.to_string();
            at += length;
            continue;
        }
        if (!quote && at[0] == '-' && at[1] == '-') { // the apostrophe of a remark opens nothing
            while (*at && *at != '\n') script += *at++;
            continue;
        }
        if (*at == '\'' || *at == '"') {
            if (!quote)
                quote = *at;
            else if (quote == *at)
                quote = 0;
        } else if (*at == '\\' && at[1]) {
            // An escaped character is copied together with its backslash, so \' does not end the
            // quote.
            script += *at++;
        }
        script += *at++;
    }
    return script;
}
