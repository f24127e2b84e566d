/*
 * Flattens a JSON object into a map from dotted paths to texts and numbers, which popup templates
 * then look up. Add walks the object and keeps the first value for a path, while Set replaces what
 * is there. Find serves both kinds of value; GetText and Translate pass over numbers.
 */
#include "game/online/popup_values.h"

#include <algorithm>

using namespace OV51;

// Far beyond what any template names; content of another make must not fill the memory with its paths.
static constexpr int kLongestPath = 120;

void TPopupValues::Add(const Json::Value& object) {
    Add(object, str());
}

void TPopupValues::Add(const Json::Value& object, const str& prefix) {
    // Also ends the recursion: every level lengthens the prefix by at least its dot, so deep
    // nesting stops soon after 120 bytes.
    if (!object.isObject() || prefix.bytes() > kLongestPath) return;
    for (auto member = object.begin(); member != object.end(); ++member) {
        const str path = prefix + str(member.name());
        if (path.empty()) continue;
        if (member->isObject())
            Add(*member, path + ".");
        else if (member->isString())
            mValues.try_emplace(path, TValue{member->asString(), false});
        else if (member->isInt() || member->isBool())
            mValues.try_emplace(path, TValue{str::getFormatted("%d", member->asInt()), true});
    }
}

void TPopupValues::Set(const str& path, const str& text) {
    mValues[path] = {text, false};
}

const TPopupValues::TValue* TPopupValues::Find(const str& path) const {
    const auto found = mValues.find(path);
    return found == mValues.end() ? nullptr : &found->second;
}

str TPopupValues::GetText(const str& path) const {
    const TValue* value = Find(path);
    return value && !value->isNumber ? value->text : str();
}

// In one pass, the longest path first: what a text says is never taken for a path again.
str TPopupValues::Translate(const str& key) const {
    const std::string text = key.to_string();
    std::string       result;
    for (size_t at = 0; at < text.size();) {
        size_t        length = std::min(text.size() - at, size_t(kLongestPath));
        const TValue* value = nullptr;
        // With texts at "ad" and "ad.title", the key "ad.title!" finds the longer one and then
        // copies "!". A number does not end the search, so a shorter path may still match. Length
        // 0 afterwards means that nothing did.
        for (; length > 0; --length)
            if ((value = Find(text.substr(at, length))) && !value->isNumber) break;
        if (length > 0)
            result += value->text.to_string();
        else
            result += text[at];
        at += std::max(length, size_t(1));
    }
    return result;
}
