#pragma once

#include "engine/core/rect.h"
#include "engine/core/str.h"
#include "game/data/enums.h"

#include <array>

class TiXmlElement;

// What a step of a lesson shows and what it leaves open. Both are read from the step's element, which the tutorials' file
// describes; what the element doesn't name stays as it was.
//
//   <step name="lr_soup_order" hint_pos="474 372" arrow_dir="down" arrow_pos="300 240" skip_button="1" skip_timer="7"
//         unlock_place="not_empty" unlock_order="1" unlock_object="button,1"/>      "config/levels/version1/tutorial2.xml"

struct sPanelDesc {
    void load(const TiXmlElement* element);

    bool         hideAll = true;
    bool         skipButton = false;
    float        skipTimer = 0; // 0: the step does not end by itself
    OV51::TPoint hintPos;
    OV51::str    text;
    bool         hasArrow = false;
    OV51::TPoint arrowPos;
    eDirection   arrowDirection = kDirectionUp;
};

struct sLockDesc {
    enum EPlace { kPlaceLocked = 0, kPlaceOpen = 1, kPlaceOpenIfEmpty = 2, kPlaceOpenIfTaken = 3 };

    void load(const TiXmlElement* element);

    bool                  lockAll = true;
    std::array<EPlace, 6> places{};
    bool                  carPlace = false;
    bool      order = false, mood = false, pickup = false; // guests may order, lose it, be picked up
    bool      noCooking = false;
    eProduct  source = kProductNone, station = kProductNone;
    eObjectID object = kObjectNone;
    unsigned  objectNumber = 0; // 0: all of them

private:
    void LoadPlaces(const OV51::str& text);
};
