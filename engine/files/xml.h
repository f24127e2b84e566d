#pragma once

#include "engine/core/str.h"

#include <tinyxml.h>

namespace OV51 {

// XML documents through the engine's files. The tree itself is TinyXML's; element pointers live as long as
// their document.
bool LoadXml(TiXmlDocument* document, const str& name); // plain, or packed ("ZXML")
bool ParseXml(TiXmlDocument* document, const str& text);
// Any XML file as plain text, for those who look for a few words in it rather than build the tree.
bool ReadXmlText(str* text, const str& name); // plain, or packed

str   XmlAttribute(const TiXmlElement* element, const char* name, const str& fallback = str());
int   XmlInt(const TiXmlElement* element, const char* name, int fallback = 0);
float XmlFloat(const TiXmlElement* element, const char* name, float fallback = 0);

str DecodeXmlString(const str& text); // entities become characters; unknown ones stay

// Unpacks a zlib body of known size; false when it is damaged or does not come out at that size.
bool uncompress(const void* packed, unsigned long packedSize, void* plain, unsigned long plainSize);

} // namespace OV51
