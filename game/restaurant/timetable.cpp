/*
 * Collects entries from a level's element into one sorted sequence and hands them out by a clock.
 * Each load clears the old entries, reads its lines, then sorts and rewinds. After that Advance
 * runs the clock down, and Take gives out the next entry and sets the clock to the time of the one
 * after it. Take and GetGroupSize read the next entry unchecked, so IsOver must be false before
 * either is called.
 */
#include "game/restaurant/timetable.h"

#include "engine/files/xml.h"
#include "game/data/xml_values.h"

#include <algorithm>

using namespace OV51;

void TTimetable::LoadLine(const TiXmlElement* level, int line) {
    const TiXmlElement* element = XmlChild(level, str::getFormatted("line%d", line));
    for (int i = 1; element && i <= kMostEntries; ++i) {
        const TiXmlElement* guest = XmlChild(element, str::getFormatted("customer%d", i));
        if (!guest) break;
        TEntry entry;
        entry.type = XmlInt(guest, "type");
        entry.color = XmlInt(guest, "color");
        entry.count = XmlInt(guest, "count");
        for (size_t order = 0; order < entry.orders.size(); ++order)
            entry.orders[order] = XmlInt(guest, str::getFormatted("order_%d", int(order) + 1).get_utf8());
        entry.bonus = XmlInt(guest, "bonus");
        entry.time = XmlFloat(guest, "time");
        entry.absTime = XmlFloat(guest, "abs_time");
        // A guest entry of color 0 is dropped together with its time, so it delays nobody.
        if (entry.color != 0 || line == kCarLine) mEntries.push_back(entry);
    }
}

void TTimetable::Begin() {
    std::stable_sort(mEntries.begin(), mEntries.end(),
                     [](const TEntry& a, const TEntry& b) { return a.absTime < b.absTime; });
    mNext = 0;
    mDelay = IsOver() ? 0 : mEntries[0].time;
}

void TTimetable::LoadGuests(const TiXmlElement* level) {
    mEntries.clear();
    for (int line = 1; line < kCarLine; ++line) LoadLine(level, line);
    Begin();
}

void TTimetable::LoadCars(const TiXmlElement* level) {
    mEntries.clear();
    LoadLine(level, kCarLine);
    Begin();
}

bool TTimetable::Advance(float dt) {
    if (IsOver()) return false;
    mDelay -= dt;
    return mDelay <= 0;
}

TTimetable::TEntry TTimetable::Take() {
    const TEntry entry = mEntries[mNext++];
    mDelay = IsOver() ? 0 : mEntries[mNext].time;
    return entry;
}

int TTimetable::GetGroupSize() const {
    // A count of 5 gives 2 while three entries are left, and 1 when only one is.
    return std::clamp(mEntries[mNext].count, 1, std::min(2, int(mEntries.size() - mNext)));
}
