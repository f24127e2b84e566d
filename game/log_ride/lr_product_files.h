#pragma once

#include "engine/core/str.h"
#include "game/data/enums.h"

#include <map>
#include <memory>

class TiXmlElement;

namespace OV51 {
class TTexture;
class TAnimatedTexture;
} // namespace OV51

// Kitchen files say things of single products in attributes that end with the product's tag: burnt_cutlet="cutlet_bad".

OV51::str XmlOfProduct(const TiXmlElement* element, const char* prefix,
                       eProduct product); // empty: nothing is said

// Of every product that has one
std::map<eProduct, std::shared_ptr<OV51::TTexture>>         ReadTextures(const TiXmlElement* element,
                                                                         const char*         prefix);
std::map<eProduct, std::shared_ptr<OV51::TAnimatedTexture>> ReadAnimTextures(const TiXmlElement* element,
                                                                             const char*         prefix);

// One of sound_ready_cutlet_1, sound_ready_cutlet_2 and so on, by chance; the first that is missing ends the list.
void PlayProductSound(const TiXmlElement* element, const char* prefix, eProduct product);
