#pragma once

#include "engine/core/rect.h"

#include <vector>

class TiXmlElement;

// What a level's element says about its restaurant:
//
//   <level apprentice_points="40" is_coffee="1" ...>       the level lends what the player has not bought yet
//     <places> <place x="18" y="34" type="2"/> ...         seats: Quilla's cell, and a colour from 2 on

// Raises what the player owns, in the record of the level being played, to what the level lends and to what he had on the
// evening before in this world. From there also comes a bell that nobody rang; any other meter is empty.
void InitLevelRecord();

struct TLevelPlace {
    OV51::TPoint cell;
    int          color; // an eCustomerColor
};
std::vector<TLevelPlace> GetLevelPlaces(const TiXmlElement* level); // null: none
