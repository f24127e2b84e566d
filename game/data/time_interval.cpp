/*
 * Reads a range of seconds and draws a waiting time from it; load() draws none, so until Reset() a
 * fresh interval has a duration of 0 and counts as elapsed.
 */
#include "game/data/time_interval.h"

#include "engine/files/xml.h"
#include "game/data/random.h"

using namespace OV51;

void sTimeInterval::load(const TiXmlElement* element) {
    // "val" wins over "min" and "max": val="6" gives the range 6 to 6.
    const str both = XmlAttribute(element, "val");
    minimum = both.empty() ? XmlFloat(element, "min") : both.to_float();
    maximum = both.empty() ? XmlFloat(element, "max") : both.to_float();
}

void sTimeInterval::Reset() {
    duration = cRandom::RandFloatRange(minimum, maximum);
    elapsed = 0;
}
