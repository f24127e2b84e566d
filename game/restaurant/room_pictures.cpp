/*
 * Places pictures by name, with layer and position taken from the world's interior file. The
 * constructor finds the file's element once, and later lookups go through mInterior. AddPicture
 * asks for the element first and only writes a debug line if there is none, while AddSprite goes
 * straight to Place.
 */
#include "game/restaurant/room_pictures.h"

#include "engine/core/system.h"
#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/data/xml_values.h"

using namespace OV51;

static const TiXmlElement* FindInterior() {
    return FindConfig("config/{world}/interior.xml", "interior");
}

TRoomPictures::TRoomPictures()
    : mInterior(FindInterior()) {}

void TRoomPictures::AddPicture(const str& name, const str& texture) {
    if (XmlChild(mInterior, name))
        Place(name, TSprite::Create(
                        0, TResourceManager::GetInstance()->GetTexture("restaurants/{world}/" + texture)));
    else
        qkWriteDbg(str::getFormatted("The room has no place for \"%s\".", name.get_utf8()));
}

void TRoomPictures::Place(const str& name, const std::shared_ptr<TSprite>& sprite) {
    const TiXmlElement* element = XmlChild(mInterior, name);
    mPictures.Add(sprite, XmlInt(element, "layer"), XmlVec2(element, "pos"));
}

void TRoomPictures::AddGuestTables(const TiXmlElement* level) {
    const TiXmlElement* places = XmlChild(level, "places");
    int                 seats = 0;
    for (auto* place = places ? places->FirstChildElement() : nullptr; place;
         place = place->NextSiblingElement())
        ++seats;
    // Half the seats, rounded up, and at most three: three seats pass 0 < 3 and 2 < 3 but not 4 <
    // 3, which makes two tables. Without places there are no seats and no table.
    for (int i = 1; i <= 3 && 2 * (i - 1) < seats; ++i) // each has two
        AddPicture(str::getFormatted("customer_table0%d", i), "chairs/table01");
}
