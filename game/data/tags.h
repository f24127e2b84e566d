#pragma once

#include "engine/core/str.h"

#include <map>

// Values and their names in files, both ways.
//
//   TagTable<eTutorial> tags;                      a table of somebody's own
//   tags.registerTag(kTutorialTake, "take");
//   Tags<eProduct>::getValue("cola")               the game's own tables, filled at program start (enums.h)

template <class K, class T>
class BasicTagTable {
public:
    // A value or a name that stands there already keeps its first partner.
    void registerTag(const K& value, const T& tag) {
        mTags.emplace(value, tag);
        mValues.emplace(tag, value);
    }
    T getTag(const K& value) const { // empty for an unknown value
        const auto found = mTags.find(value);
        return found == mTags.end() ? T() : found->second;
    }
    K getValue(const T& tag, const K& fallback = K()) const {
        const auto found = mValues.find(tag);
        return found == mValues.end() ? fallback : found->second;
    }
    bool                  hasTag(const T& tag) const { return mValues.count(tag) != 0; }
    const std::map<K, T>& getTags() const { return mTags; }

private:
    std::map<K, T> mTags;
    std::map<T, K> mValues;
};

template <class E>
class TagTable : public BasicTagTable<E, OV51::str> {};

// The one table of an enumeration that the whole game reads. Whoever owns the enumeration defines FillTags for it.
template <class E>
class Tags {
public:
    static OV51::str getTag(E value) { return GetTable().getTag(value); }
    static E getValue(const OV51::str& tag, E fallback = E()) { return GetTable().getValue(tag, fallback); }
    static bool               hasTag(const OV51::str& tag) { return GetTable().hasTag(tag); }
    static const TagTable<E>& GetTable() {
        static const TagTable<E> table = [] {
            TagTable<E> filled;
            FillTags(&filled);
            return filled;
        }();
        return table;
    }
};
