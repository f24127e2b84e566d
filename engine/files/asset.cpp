/*
 * Tells an asset's kind, starts its loading, and takes asset names apart and puts them together.
 * The name functions work on text alone and touch neither disk nor cache. A name reads as path,
 * part in angle brackets, then flags, and a missing piece gives an empty string.
 */
#include "engine/files/asset.h"

#include "engine/files/asset_manager.h"

#include <set>

namespace OV51 {

OV_NOT_CREATABLE(TAsset)

bool TAsset::IsKindOf(TClassId id) const {
    if (_IsKindOf(id)) return true;
    const auto proxy = GetProxy();
    return proxy && proxy->IsKindOf(id);
}

void TAsset::QueueToLoad(bool now) {
    mLoadState = kNotLoaded;
    // shared_from_this needs an asset that a shared pointer already owns. Without a manager the
    // asset stays not loaded.
    if (TAssetManager* manager = TAssetManager::GetInstance()) manager->QueueToLoad(shared_from_this(), now);
}

str TAsset::BaseName(const str& name) {
    const int flags = name.find('?');
    return flags < 0 ? name : name.substr(0, flags);
}

str TAsset::GetContainerName(const str& name) {
    const int part = name.find('<', str::kReverse);
    return part < 0 ? name : name.substr(0, part);
}

str TAsset::GetContainedName(const str& name) {
    const int part = name.find('<', str::kReverse), end = name.find('>', str::kReverse);
    return part >= 0 && end > part + 1 ? name.substr(part + 1, end - part - 1) : str();
}

str TAsset::Flags(const str& name) {
    const int flags = name.find('?');
    return flags < 0 ? str() : name.substr(flags);
}

str TAsset::FlagValue(const str& flags, const str& key) {
    const int start = flags.find(key, str::kAfterMatch);
    if (start < 0) return str();
    // The value ends at the next separator or at the end: "?mask=a,noqueue" with the key "mask="
    // gives "a".
    const int end = flags.find_first_of(",?", start);
    return flags.substr(start, end < 0 ? -1 : end - start);
}

str TAsset::AddFlags(const str& name, const str& flags) {
    return name + (name.find('?') < 0 ? "?" : ",") + flags;
}

static std::set<str> SplitFlags(const str& flags) {
    std::set<str> set;
    for (int start = 0; start < flags.length_u();) {
        int end = flags.find_first_of(",?", start);
        if (end < 0) end = flags.length_u();
        // Empty pieces, such as the one before the leading question mark, are left out.
        if (end > start) set.insert(flags.substr(start, end - start));
        start = end + 1;
    }
    return set;
}

str TAsset::RemoveFlags(const str& name, const str& flags) {
    str           result = BaseName(name);
    std::set<str> left = SplitFlags(Flags(name));
    for (const str& flag : SplitFlags(flags)) left.erase(flag);
    char separator = '?';
    // The set gives the order: "t?c,b,a" without "b" becomes "t?a,c".
    for (const str& flag : left) {
        result += str(separator) + flag;
        separator = ',';
    }
    return result;
}

} // namespace OV51
