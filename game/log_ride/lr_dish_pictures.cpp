/*
 * Reads the pictures of the current world's food from its configuration and hands out one shared
 * copy. The cache holds it weakly, so it lives as long as somebody uses it, and the next Get after
 * that reads the configuration again.
 */
#include "game/log_ride/lr_dish_pictures.h"

#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"

using namespace OV51;

static TLRDishPictures::TPicture ReadPicture(const TiXmlElement* element) {
    return {TResourceManager::GetInstance()->GetAnyTexture(XmlAttribute(element, "texture")),
            XmlVec2(element, "pos"), XmlInt(element, "layer"), XmlAttribute(element, "plate") == "1"};
}

static TLRDishPictures Read(const TiXmlElement* root) {
    TLRDishPictures pictures;
    for (auto* element = root->FirstChildElement(); element; element = element->NextSiblingElement()) {
        if (element->ValueStr() == "item") {
            const str type = XmlAttribute(element, "type");
            if (Tags<eProduct>::hasTag(type))
                pictures.items[Tags<eProduct>::getValue(type)] = ReadPicture(element);
            else
                qkWriteDbg(str::getFormatted("There is no product %s to draw", type));
        } else if (element->ValueStr() == "override") {
            TLROrder products;
            products.Init(element);
            // An override without products has nothing to stand for and is left out. Of two with
            // the same products the later one wins.
            if (!products.IsEmpty()) pictures.overrides[products] = ReadPicture(element);
        }
    }
    pictures.chili = ReadPicture(root->FirstChildElement("chili"));
    pictures.plate = ReadPicture(root->FirstChildElement("plate"));
    pictures.quality = ReadPicture(root->FirstChildElement("quality"));
    return pictures;
}

std::shared_ptr<const TLRDishPictures> TLRDishPictures::Get() {
    static std::weak_ptr<const TLRDishPictures> shared;
    static const TiXmlElement*                  source = nullptr;

    const TiXmlElement* items = FindConfig("config/{world}/items.xml");
    auto                pictures = shared.lock();
    // A copy that is still in use serves only while the configuration is the same element. After a
    // change a new one is read, and those who hold the old copy keep it.
    if (pictures && items == source) return pictures;
    if (!items) {
        qkWriteDbg("There are no pictures of this world's food");
        // This one is not cached, so the next call looks for the configuration again. Callers get
        // an object without pictures instead of null.
        return std::make_shared<TLRDishPictures>();
    }
    pictures = std::make_shared<TLRDishPictures>(Read(items));
    shared = pictures;
    source = items;
    return pictures;
}
