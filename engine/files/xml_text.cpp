/*
 * Reads an XML file whole and, when it starts with "ZXML", replaces the text by the unpacked body
 * behind its 12-byte header.
 */
#include "engine/files/byte_reader.h"
#include "engine/files/file.h"
#include "engine/files/players_folder.h"
#include "engine/files/xml.h"

#include <memory>

namespace OV51 {

namespace {

constexpr size_t kLargestText = 64 << 20, kLargestDownload = 4 << 20; // a document takes many times its text

} // namespace

bool ReadXmlText(str* text, const str& name) {
    const size_t largest = LiesInPlayersFolder(name) ? kLargestDownload : kLargestText;
    if (!TFile::ReadAll(name, text, long(largest))) return false;
    const str file = *text;
    if (file.bytes() < 4 || memcmp(file.get_utf8(), "ZXML", 4) != 0) return true;

    TByteReader reader(file.get_utf8(), size_t(file.bytes()));
    reader.Skip(4);
    // The packed size stands before the plain one.
    const size_t   packedSize = reader.U32(), plainSize = reader.U32();
    const uint8_t* packed = reader.Bytes(packedSize);
    // The plain size is only what the file claims, so it is held against the limit before that
    // much memory is asked for.
    if (!packed || plainSize > largest) return false;
    const auto plain = std::make_unique<char[]>(plainSize);
    if (!uncompress(packed, packedSize, plain.get(), plainSize)) return false;
    *text = str(plain.get(), plainSize);
    return true;
}

} // namespace OV51
