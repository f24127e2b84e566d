/*
 * Looks up number pairs and elements in configuration, with null or a fallback for what is
 * missing, so that callers can pass one lookup's result to the next.
 */
#include "game/data/xml_values.h"

#include "game/data/resource_manager.h"

#include "engine/files/xml.h"
#include "engine/script/window_style.h"
#include "game/data/str_utils.h"

using namespace OV51;

TVec2 XmlVec2(const TiXmlElement* element, const str& name) {
    // The joined form wins: once offset="10 -40" is there, offset_x and offset_y are not looked
    // at.
    if (const str both = XmlAttribute(element, name.get_utf8()); !both.empty())
        return strUtils::strToVec2(both);
    return {XmlFloat(element, (name + "_x").get_utf8()), XmlFloat(element, (name + "_y").get_utf8())};
}

TPoint XmlPoint(const TiXmlElement* element, const str& name, const TPoint& fallback) {
    // Each half falls back by itself: "10" with the fallback (3, 7) gives (10, 7), and so does
    // offset_x="10" alone.
    if (const str both = XmlAttribute(element, name.get_utf8()); !both.empty())
        return strUtils::strToPoint(both, fallback);
    return {XmlInt(element, (name + "_x").get_utf8(), fallback.x),
            XmlInt(element, (name + "_y").get_utf8(), fallback.y)};
}

TVec2 StyleVec2(const TWindowStyle& style, const str& name) {
    return {float(style.GetNumber(name + "_x")), float(style.GetNumber(name + "_y"))};
}

const TiXmlElement* FindConfig(const str& file, const char* element) {
    const TiXmlDocument* document = TResourceManager::GetInstance()->GetXml(file);
    // A file that was not read ahead ends here, as does a misspelt path.
    if (!document) return nullptr;
    return element ? document->FirstChildElement(element) : document->RootElement();
}

const TiXmlElement* XmlChild(const TiXmlElement* element, const str& name) {
    // Null passes through, so a chain of calls needs one check at its end.
    return element ? element->FirstChildElement(name.get_utf8()) : nullptr;
}
