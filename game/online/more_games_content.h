#pragma once

#include "engine/core/str.h"

#include <optional>
#include <vector>

// What the more-games windows show, read from promo/moregames/moregames.json: advertised games, each entry with the
// time in which it holds. The file comes from a server, so it is taken whole or not at all.
struct TMoreGamesContent {
    struct TEntry {
        struct TTimes {
            OV51::str start, end; // as UIUtilities::IsTimeInRange takes them
        };
        bool IsActive() const;

        OV51::str campaign;
        // Any of them will do; without the list it always holds.
        std::optional<std::vector<TTimes>> conditions;
    };
    struct TAnnouncement : TEntry {
        OV51::str headline, subline, gamename, image, link, type;
    };
    struct TButton { // two pictures, the address that a tap opens, and a word for the metrics
        OV51::str up, down, link, type;
    };
    struct TRow {
        OV51::str            headline, subline, gamename;
        TButton              icon;
        std::vector<TButton> buttons;
    };
    struct TCampaign : TEntry {
        std::vector<TRow> rows;
    };

    // The first that holds now, or null
    const TAnnouncement* GetAnnouncement() const;
    const TCampaign*     GetCampaign() const;

    // Null when all is well, else what to report; the content is then left half filled.
    const char* Parse(const OV51::str& text);

    std::vector<TAnnouncement> announcements;
    std::vector<TCampaign>     campaigns;
};
