// Draws what tools/drawing/draw.py describes: painter FOLDER < DESCRIPTION
//
// <drawings>
//   <picture name="map/lock" width="56" height="64"><g>...</g></picture>...
//   <sheet name="customers/01/stand_happy" width="220" height="240" x="110" y="220" tinted="1">
//     <frame><anchor name="donut" x="30" y="-40"/><g>...</g></frame>...
//     <timeline name="main" frametime="80"><keyframe frame="1"/>...</timeline>...
//   </sheet>...
// </drawings>
//
// A picture becomes NAME.png and, with two pixels for each, NAME@2x.png; a sheet an animated texture over two such
// files. A tinted one gets a second texture, NAME_mask, which takes the colour that the game gives.
#include "tools/painter/sheet.h"

#include <cstdio>
#include <cstring>
#include <iostream>
#include <iterator>
#include <stdexcept>

namespace {

void WritePicture(const Painter::TDrawing& drawing, const TiXmlElement& element, const std::string& name) {
    int width = 0, height = 0;
    element.QueryIntAttribute("width", &width);
    element.QueryIntAttribute("height", &height);
    for (const int density : Painter::kDensities)
        WritePng(drawing.Draw(element, width, height, Painter::ELook::kColours, density), name, density);
}

} // namespace

int main(int argc, char** argv) {
    using namespace Painter;
    if (argc != 2) {
        std::fprintf(stderr, "painter FOLDER < DESCRIPTION\n");
        return 2;
    }
    const std::string text((std::istreambuf_iterator<char>(std::cin)), {});
    TiXmlDocument     document;
    document.Parse(text.c_str(), nullptr, TIXML_ENCODING_UTF8);
    const TiXmlElement* root = document.RootElement();
    if (document.Error() || !root) {
        std::fprintf(stderr, "painter: line %d: %s\n", document.ErrorRow(), document.ErrorDesc());
        return 1;
    }
    std::string current = "the description"; // of which an error tells
    try {
        TDrawing drawing;
        drawing.AddDefinitions(*root);
        for (auto* element = root->FirstChildElement(); element; element = element->NextSiblingElement()) {
            const char* own = element->Attribute("name");
            if (!own) throw std::runtime_error("a drawing without a name");
            current = own;
            const std::string name = std::string(argv[1]) + "/" + own;
            if (!std::strcmp(element->Value(), "picture")) {
                WritePicture(drawing, *element, name);
                continue;
            }
            TSheet(*element, drawing, ELook::kColours).Write(name, *element);
            if (element->Attribute("tinted"))
                TSheet(*element, drawing, ELook::kTint).Write(name + "_mask", *element);
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "painter: %s: %s\n", current.c_str(), error.what());
        return 1;
    }
    return 0;
}
