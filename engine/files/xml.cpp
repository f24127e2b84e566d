#include "engine/files/xml.h"

#include "engine/core/system.h"
#include "engine/core/utf8.h"
#include "engine/files/file.h"

#include <zlib.h>

namespace OV51 {

// The ">" of a tag. An element's values may hold others, between quotes.
static const char* FindTagEnd(const char* tag) {
    const unsigned char first = static_cast<unsigned char>(tag[1]);
    const bool          hasValues = isalpha(first) || first == '_' || first >= 127;
    char                quote = 0;
    for (++tag; *tag; ++tag) {
        if (quote)
            quote = *tag == quote ? 0 : quote;
        else if (*tag == '>')
            return tag;
        else if (hasValues && (*tag == '"' || *tag == '\''))
            quote = *tag;
    }
    return nullptr;
}

// The parser goes one call deeper with each open element. Documents come from the network too, so a deep one
// must not reach the end of the stack.
static bool IsNestedTooDeeply(const char* text) {
    static constexpr int kDeepest = 1000;
    int                  depth = 0;
    while ((text = strchr(text, '<'))) {
        const char* end = nullptr;
        if (strncmp(text, "<!--", 4) == 0)
            end = strstr(text + 4, "-->");
        else if (strncmp(text, "<![CDATA[", 9) == 0)
            end = strstr(text + 9, "]]>");
        else
            end = FindTagEnd(text);
        if (!end) return false;
        if (text[1] == '/')
            --depth;
        else if (text[1] != '!' && text[1] != '?' && end[-1] != '/')
            ++depth;
        if (depth > kDeepest) return true;
        text = end;
    }
    return false;
}

bool ParseXml(TiXmlDocument* document, const str& text) {
    document->Clear();
    document->ClearError();
    if (IsNestedTooDeeply(text.get_utf8())) return false;
    document->Parse(text.get_utf8(), nullptr, TIXML_ENCODING_UTF8);
    return !document->Error();
}

bool LoadXml(TiXmlDocument* document, const str& name) {
    document->Clear();
    document->ClearError();
    if (!TFile::Exists(name)) return false;
    str text;
    if (ReadXmlText(&text, name) && ParseXml(document, text)) return true;
    qkWriteDbg(str::getFormatted("%s is no XML document: %s (line %d)", name,
                                 document->Error() ? document->ErrorDesc() : "damaged",
                                 document->ErrorRow()));
    return false;
}

str XmlText(const TiXmlDocument& document) {
    TiXmlPrinter printer;
    document.Accept(&printer);
    return str(printer.CStr(), printer.Size());
}

bool SaveXml(const TiXmlDocument& document, const str& name) {
    const str text = XmlText(document);
    return TFile::ReplaceAll(name, text.get_utf8(), unsigned(text.bytes()));
}

str XmlAttribute(const TiXmlElement* element, const char* name, const str& fallback) {
    const char* value = element ? element->Attribute(name) : nullptr;
    return value ? str(value) : fallback;
}

int XmlInt(const TiXmlElement* element, const char* name, int fallback) {
    const char* value = element ? element->Attribute(name) : nullptr;
    return value ? str(value).to_int() : fallback;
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
