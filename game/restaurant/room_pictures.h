#pragma once

#include "game/scene/pictures.h"

class TiXmlElement;

// What stands in a world's room without doing anything: its owner says what is there, the world's file where. Each picture
// has an element of its name, and what has none is left out:
//
//   <interior>                                            "config/{world}/interior.xml"
//     <wall pos_x="512" pos_y="107" layer="5"/>
//     <interior01_2 .../>                                 the better one of the first decoration
class TRoomPictures {
public:
    TRoomPictures();

    void AddPicture(const OV51::str& element,
                    const OV51::str& texture);      // a texture of "restaurants/{world}/"
    void AddGuestTables(const TiXmlElement* level); // as many as its places need

    template <class T>
    std::shared_ptr<T> AddSprite(const char* element, std::shared_ptr<T> sprite) {
        Place(element, sprite);
        return sprite;
    }

private:
    void Place(const OV51::str& name, const std::shared_ptr<OV51::TSprite>& sprite);

    const TiXmlElement* const mInterior; // null: an empty room
    TPictures                 mPictures;
};
