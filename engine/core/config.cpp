#include "engine/core/config.h"

#include <utility>
#include <vector>

namespace OV51 {
namespace {

using TObserver = std::function<void(const str&, const str&)>;

// Static objects of other files set values too, before and after this file's own ones live; so these never die.
std::vector<TObserver>& Observers() {
    static auto& observers = *new std::vector<TObserver>;
    return observers;
}

std::map<str, std::function<str()>>& Sources() {
    static auto& sources = *new std::map<str, std::function<str()>>;
    return sources;
}

} // namespace

std::map<str, str>& TConfig::Map() {
    static auto& map = *new std::map<str, str>;
    return map;
}

bool TConfig::Has(const str& key) {
    return Map().count(key) != 0 || Sources().count(key) != 0;
}

str TConfig::Get(const str& key, const str& fallback) {
    if (const auto source = Sources().find(key); source != Sources().end()) return source->second();
    const auto found = Map().find(key);
    return found == Map().end() ? fallback : found->second;
}

void TConfig::Set(const str& key, const str& value) {
    const str ownKey(key), ownValue(value); // an observer may change what they refer to
    Map()[ownKey] = ownValue;
    for (size_t i = 0; i < Observers().size(); ++i) {
        const TObserver observer = Observers()[i];
        observer(ownKey, ownValue);
    }
}

void TConfig::SetSource(const str& key, std::function<str()> read) {
    Sources()[key] = std::move(read);
}

void TConfig::Clear() {
    Map().clear();
}

void TConfig::AddObserver(TObserver observer) {
    Observers().push_back(std::move(observer));
}

} // namespace OV51
