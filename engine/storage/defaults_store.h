#pragma once

#include "engine/storage/prefs_db.h"

#include <map>

namespace OV51 {

// What belongs to the installation and not to a player's progress: ids made once, addresses given to the web
// service. It has a file of its own and needs no settings. Every write is saved at once. Main thread only.
class TDefaultsStore {
public:
    using TDictionary = std::map<str, str>;

    TDefaultsStore();

    str         GetText(const str& key); // empty when absent
    void        SetText(const str& key, const str& value);
    TDictionary GetDictionary(const str& key);
    void        SetDictionary(const str& key, const TDictionary& values);

private:
    TPrefsDB mStore;
};

} // namespace OV51
