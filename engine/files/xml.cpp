#include "engine/files/xml.h"

#include "engine/core/system.h"
#include "engine/core/utf8.h"
#include "engine/files/file.h"

#include <zlib.h>

#include <algorithm>

namespace OV51 {

// The ">" of a tag. An element's values may hold others, between quotes.
static const char* FindTagEnd(const char* tag, int* values) {
    const unsigned char first = static_cast<unsigned char>(tag[1]);
    const bool          hasValues = isalpha(first) || first == '_' || first >= 127;
    char                quote = 0;
    *values = 0;
    for (++tag; *tag; ++tag) {
        if (quote)
            quote = *tag == quote ? 0 : quote;
        else if (*tag == '>')
            return tag;
        else if (hasValues && (*tag == '"' || *tag == '\''))
            quote = *tag;
        *values += !quote && *tag == '=';
    }
    return nullptr;
}

// The parser runs past the end of a broken character, and with it past what follows.
static bool IsUtf8(const str& text) {
    const char* at = text.get_utf8();
    for (const char* const end = at + text.bytes(); at < end;) {
        const int size = qk_utf8::sizeof_utf8_char(at);
        if (size == 0) return true; // the parser stops here too
        if (size > end - at || (size == 1 && static_cast<unsigned char>(*at) >= 0x80)) return false;
        for (int i = 1; i < size; ++i)
            if ((static_cast<unsigned char>(at[i]) & 0xC0) != 0x80) return false;
        at += size;
    }
    return true;
}

// The parser takes a ">" between quotes for part of a declaration's value. Without such values, and with every "="
// outside the quotes, its end is the same for everybody.
static bool IsPlainDeclaration(const char* at, const char* end) {
    char quote = 0;
    for (; at < end; ++at) {
        if (quote && *at == '=') return false;
        if (quote)
            quote = *at == quote ? 0 : quote;
        else if (*at == '"' || *at == '\'')
            quote = *at;
    }
    return !quote;
}

// The parser goes one call deeper with each open element. Documents come from the network too, so a deep one
// must not reach the end of the stack. And it compares each value's name with all before it in its element.
static bool IsSafeToParse(const char* text) {
    static constexpr int kDeepest = 1000, kMostValues = 200;
    int                  depth = 0, values = 0;
    while ((text = strchr(text, '<'))) {
        const char* end = nullptr;
        if (strncmp(text, "<!--", 4) == 0)
            end = strstr(text + 4, "-->");
        else if (strncmp(text, "<![CDATA[", 9) == 0)
            end = strstr(text + 9, "]]>");
        else
            end = FindTagEnd(text, &values);
        if (values > kMostValues) return false;
        if (!end) return true;
        if (text[1] == '?' && !IsPlainDeclaration(text, end)) return false;
        if (text[1] == '/')
            depth = std::max(depth - 1, 0); // a stray end opens nothing
        else if (text[1] != '!' && text[1] != '?' && end[-1] != '/')
            ++depth;
        if (depth > kDeepest) return false;
        text = end;
    }
    return true;
}

bool ParseXml(TiXmlDocument* document, const str& text) {
    document->Clear();
    document->ClearError();
    if (!IsUtf8(text) || !IsSafeToParse(text.get_utf8())) return false;
    const std::string padded = text.to_string() + std::string(8, '\0'); // the parser looks ahead
    document->Parse(padded.c_str(), nullptr, TIXML_ENCODING_UTF8);
    return !document->Error();
}

bool LoadXml(TiXmlDocument* document, const str& name) {
    document->Clear();
    document->ClearError();
    if (!TFile::Exists(name)) return false;
    str text;
    if (!ReadXmlText(&text, name)) {
        qkWriteDbg(str::getFormatted("%s cannot be read.", name));
        return false;
    }
    if (ParseXml(document, text)) return true;
    qkWriteDbg(str::getFormatted("%s is no XML document: %s (line %d)", name,
                                 document->Error() ? document->ErrorDesc() : "damaged",
                                 document->ErrorRow()));
    return false;
}

str XmlAttribute(const TiXmlElement* element, const char* name, const str& fallback) {
    const char* value = element ? element->Attribute(name) : nullptr;
    return value ? str(value) : fallback;
}

int XmlInt(const TiXmlElement* element, const char* name, int fallback) {
    const char*   value = element ? element->Attribute(name) : nullptr;
    constexpr int kMost = 1000000000; // what calculates with an absurd number must not run over
    return value ? std::clamp(str(value).to_int(), -kMost, kMost) : fallback;
}

float XmlFloat(const TiXmlElement* element, const char* name, float fallback) {
    const char* value = element ? element->Attribute(name) : nullptr;
    return value ? str(value).to_float() : fallback;
}

// The character that stands behind an "&", and where the text goes on; null when it is no entity that we know.
static const char* DecodeEntity(const char* at, std::string* out) {
    static constexpr struct {
        const char* entity;
        char        character;
    } kEntities[] = {{"&amp;", '&'}, {"&lt;", '<'}, {"&gt;", '>'}, {"&quot;", '"'}, {"&apos;", '\''}};
    for (const auto& [entity, character] : kEntities)
        if (strncmp(at, entity, strlen(entity)) == 0) {
            *out += character;
            return at + strlen(entity);
        }

    if (at[1] != '#') return nullptr;
    const bool  hexadecimal = at[2] == 'x';
    const char* digits = at + (hexadecimal ? 3 : 2);
    char*       end;
    if (!isxdigit(static_cast<unsigned char>(*digits))) return nullptr; // strtoul would take blanks and signs
    const unsigned long codePoint = strtoul(digits, &end, hexadecimal ? 16 : 10);
    char                bytes[4];
    const int           count =
        codePoint > 0 && codePoint <= 0x10FFFF ? qk_utf8::to_utf8(unsigned(codePoint), bytes) : 0;
    if (*end != ';' || end == digits || count == 0) return nullptr;
    out->append(bytes, size_t(count));
    return end + 1;
}

str DecodeXmlString(const str& text) {
    std::string out;
    for (const char* at = text.get_utf8(); *at;) {
        const char* next = *at == '&' ? DecodeEntity(at, &out) : nullptr;
        if (!next) out += *at;
        at = next ? next : at + 1;
    }
    return out;
}

bool uncompress(const void* packed, unsigned long packedSize, void* plain, unsigned long plainSize) {
    uLongf size = plainSize;
    return ::uncompress(static_cast<Bytef*>(plain), &size, static_cast<const Bytef*>(packed), packedSize) ==
               Z_OK &&
           size == plainSize;
}

} // namespace OV51
