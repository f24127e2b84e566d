/*
 * Parses each input into a fresh document and ignores the result, so only a crash counts.
 */
#include "engine/files/xml.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
    TiXmlDocument document;
    OV51::ParseXml(&document, OV51::str(reinterpret_cast<const char*>(data), size));
    return 0;
}
