#pragma once

#include "engine/core/str.h"

#include <json/json.h>

#include <map>

// What a popup's content gives for the places in its template: texts and whole numbers by their paths, "headline.x"
// for {"headline": {"x": 40}}. Nothing else in the content counts.
class TPopupValues {
public:
    struct TValue {
        OV51::str text;
        bool      isNumber;
    };

    TPopupValues() = default;
    explicit TPopupValues(const Json::Value& object) { Add(object); }

    void          Add(const Json::Value& object); // what is there already stays
    void          Set(const OV51::str& path, const OV51::str& text);
    const TValue* Find(const OV51::str& path) const; // null: there is none
    OV51::str     GetText(const OV51::str& path) const;

    // The text with each path of a text in it replaced by that text
    OV51::str Translate(const OV51::str& key) const;

private:
    void Add(const Json::Value& object, const OV51::str& prefix);

    std::map<OV51::str, TValue> mValues;
};
