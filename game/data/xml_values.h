#pragma once

#include "engine/core/rect.h"
#include "engine/core/str.h"
#include "engine/core/vector.h"

class TiXmlElement;

namespace OV51 {
class TWindowStyle;
}

// Pairs of numbers in the restaurants' files. Both ways to write them are read: offset="10 -40", or offset_x="10"
// offset_y="-40". What is missing, an element too, is 0 or the fallback.
OV51::TVec2  XmlVec2(const TiXmlElement* element, const OV51::str& name);
OV51::TPoint XmlPoint(const TiXmlElement* element, const OV51::str& name, const OV51::TPoint& fallback = {});

// The same in a screen's script: offset_x = 10, offset_y = -40
OV51::TVec2 StyleVec2(const OV51::TWindowStyle& style, const OV51::str& name);

// A configuration file's outermost element, of that name if one is given, and an element's child.
// Null: there is none.
const TiXmlElement* FindConfig(const OV51::str& file, const char* element = nullptr);
const TiXmlElement* XmlChild(const TiXmlElement* element, const OV51::str& name);
