#pragma once

#include "engine/core/str.h"

#include <vector>

// The list of archives that make up the promotional content. It comes from a server, so it is taken only when all of it
// can be trusted to lead nowhere else.
struct TPromotionalManifest {
    struct TArchive {
        OV51::str GetFolder() const; // where its files go: "promo/" for "promo/common.zip", or empty

        OV51::str file, checksum, url; // a safe path, an MD5 digest, an address that nobody can tamper with
        OV51::str stored; // the path it is kept under: that of the first archive with this address
    };

    bool Parse(const OV51::str& text);

    std::vector<TArchive> archives;
};

// Pictures, fonts and texts for the promotional windows. Everything else in an archive could replace parts of the game.
bool IsPromotionalFile(const OV51::str& name);
