/*
 * Keeps texts by key in a preferences file, and dictionaries as one JSON object written out as
 * such a text.
 */
#include "engine/storage/defaults_store.h"

#include "engine/files/json.h"

namespace OV51 {

TDefaultsStore::TDefaultsStore()
    : mStore("user:defaults.dat") {}

str TDefaultsStore::GetText(const str& key) {
    return mStore.GetStr(key, "", -1);
}

void TDefaultsStore::SetText(const str& key, const str& value) {
    mStore.SetStr(key, value, -1, true);
}

TDefaultsStore::TDictionary TDefaultsStore::GetDictionary(const str& key) {
    Json::Value stored;
    TDictionary values;
    // An absent key or a text that is no JSON object ends up as an empty dictionary.
    if (ParseJson(&stored, GetText(key)) && stored.isObject())
        for (const std::string& name : stored.getMemberNames()) values[name] = stored[name].asString();
    return values;
}

// Replaces the whole dictionary; to change one entry, get it, alter it and set it again.
void TDefaultsStore::SetDictionary(const str& key, const TDictionary& values) {
    Json::Value stored(Json::objectValue);
    for (const auto& [name, value] : values) stored[name.to_string()] = value.to_string();
    SetText(key, Json::FastWriter().write(stored));
}

} // namespace OV51
