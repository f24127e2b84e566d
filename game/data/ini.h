#pragma once

#include "engine/core/str.h"

#include <map>

// A configuration file of sections and keys. Lines that begin with ";" or "#" are remarks; of a key that comes twice
// the last value holds.
//
//   [PICTURE_1]
//   texture = menu/ship
class TIni {
public:
    explicit TIni(const OV51::str& path)
        : mPath(path) {}

    bool Load(); // false: unreadable, and nothing has changed

    OV51::str Get(const OV51::str& section, const OV51::str& key) const; // empty when there is none
    bool      SectionExist(const OV51::str& section) const { return mSections.count(section) != 0; }
    const std::map<OV51::str, std::map<OV51::str, OV51::str>>& GetSections() const { return mSections; }

    const OV51::str mPath;

private:
    std::map<OV51::str, std::map<OV51::str, OV51::str>> mSections;
};
