/*
 * Builds attribute names from a prefix and a product's tag and reads what the XML element says
 * under them. The texture readers run through the whole tag table and share one template that
 * differs in the getter, while the sound player adds a running number and picks one of the names
 * it finds.
 */
#include "game/log_ride/lr_product_files.h"

#include "engine/files/xml.h"
#include "game/audio/audio_manager.h"
#include "game/data/random.h"
#include "game/data/resource_manager.h"

using namespace OV51;

str XmlOfProduct(const TiXmlElement* element, const char* prefix, eProduct product) {
    return XmlAttribute(element, (prefix + Tags<eProduct>::getTag(product)).get_utf8());
}

template <class Texture, class Getter>
static std::map<eProduct, std::shared_ptr<Texture>> Read(const TiXmlElement* element, const char* prefix,
                                                         Getter get) {
    std::map<eProduct, std::shared_ptr<Texture>> textures;
    // A product without an attribute gets no entry at all, so the map holds just the products the
    // element names.
    for (const auto& [product, tag] : Tags<eProduct>::GetTable().getTags())
        if (const str name = XmlOfProduct(element, prefix, product); !name.empty())
            textures[product] = get(name);
    return textures;
}

std::map<eProduct, std::shared_ptr<TTexture>> ReadTextures(const TiXmlElement* element, const char* prefix) {
    return Read<TTexture>(element, prefix, [](const str& name) {
        return TResourceManager::GetInstance()->GetTexture(name, true);
    });
}

std::map<eProduct, std::shared_ptr<TAnimatedTexture>> ReadAnimTextures(const TiXmlElement* element,
                                                                       const char*         prefix) {
    return Read<TAnimatedTexture>(element, prefix, [](const str& name) {
        return TResourceManager::GetInstance()->GetAnimTexture(name, true);
    });
}

void PlayProductSound(const TiXmlElement* element, const char* prefix, eProduct product) {
    std::vector<str> sounds;
    // Numbers start at 1 and must have no gap: with _1, _2 and _4 present, the list ends up with
    // two sounds.
    for (int n = 1;; ++n) {
        const str sound = XmlAttribute(
            element, str::getFormatted("%s%s_%d", prefix, Tags<eProduct>::getTag(product), n).get_utf8());
        if (sound.empty()) break;
        sounds.push_back(sound);
    }
    // The check keeps an empty list from being indexed; a product without sounds stays silent.
    if (!sounds.empty()) TAudioManager::Play(sounds[size_t(cRandom::RandRange(0, int(sounds.size()) - 1))]);
}
