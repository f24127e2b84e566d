/*
 * Turns the attributes of a step's element into the two descriptions that the tutorial manager
 * keeps for it. Each load() reads its main switch first and returns early if the rest would not be
 * used. The same description may be loaded more than once, so a later element works on top of an
 * earlier one.
 */
#include "game/log_ride/lr_tutorial_desc.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/text/string_table.h"
#include "game/data/xml_values.h"

#include <cstdlib>

using namespace OV51;

// The value that an attribute names. One that is missing, "none" or unknown changes nothing.
template <class E>
static bool ReadTag(const str& tag, E& value) {
    if (!Tags<E>::hasTag(tag)) return false;
    value = Tags<E>::getValue(tag);
    return true;
}

void sPanelDesc::load(const TiXmlElement* element) {
    hideAll = XmlInt(element, "hide_all") == 1;
    if (hideAll) return;
    skipButton = XmlInt(element, "skip_button") != 0;
    skipTimer = std::max(XmlFloat(element, "skip_timer"), 0.0f);
    hintPos = XmlPoint(element, "hint_pos");
    text = TPlatform::GetInstance()->GetStringTable()->GetString("tutorial_" + XmlAttribute(element, "name"));
    // Only a known direction gives an arrow; without one the position isn't read.
    hasArrow = ReadTag(XmlAttribute(element, "arrow_dir"), arrowDirection);
    if (hasArrow) arrowPos = XmlPoint(element, "arrow_pos");
}

void sLockDesc::load(const TiXmlElement* element) {
    lockAll = XmlInt(element, "lock_all", 1) != 0;
    // The fields below keep their old values then, which does no harm, as a step that locks
    // nothing doesn't look at them.
    if (!lockAll) return;
    LoadPlaces(XmlAttribute(element, "unlock_place"));
    order = XmlInt(element, "unlock_order") == 1;
    mood = XmlInt(element, "unlock_mood") == 1;
    pickup = XmlInt(element, "unlock_pickup") == 1;
    noCooking = XmlInt(element, "no_cooking") == 1;
    ReadTag(XmlAttribute(element, "unlock_source"), source);
    ReadTag(XmlAttribute(element, "unlock_station"), station);

    const std::string text = XmlAttribute(element, "unlock_object").get_utf8(); // "stove" or "stove,2"
    const size_t      comma = text.find(',');
    // "stove,2" gives number 2; "stove", "stove," and negative numbers give 0, which means all of
    // them.
    if (ReadTag<eObjectID>(text.substr(0, comma), object))
        objectNumber = comma == std::string::npos ? 0 : unsigned(std::max(std::atoi(&text[comma + 1]), 0));
}

void sLockDesc::LoadPlaces(const str& text) {
    static constexpr struct {
        const char* word;
        EPlace      places;
        bool        car;
    } kWords[] = {
        {"all", kPlaceOpen, false},
        {"car", kPlaceLocked, true},
        {"empty", kPlaceOpenIfEmpty, false},
        {"not_empty", kPlaceOpenIfTaken, false},
        {"empty+car", kPlaceOpenIfEmpty, true},
        {"not_empty+car", kPlaceOpenIfTaken, true},
        {"all+car", kPlaceOpen, true},
    };
    for (const auto& entry : kWords) {
        if (text != entry.word) continue;
        // "car" carries kPlaceLocked only to say that the six places stay as they are.
        if (entry.places != kPlaceLocked) places.fill(entry.places);
        carPlace |= entry.car;
        return;
    }
    // Otherwise the text lists places by digit: "1,3,7" opens places[0], places[2] and the car
    // place. Other characters are passed over.
    for (const char c : std::string(text.get_utf8())) {
        if (c >= '1' && c <= '6') places[size_t(c - '1')] = kPlaceOpen;
        if (c == '7') carPlace = true;
    }
}
