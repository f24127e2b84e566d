#pragma once

#include "engine/core/str.h"

#include <map>

namespace OV51 {

// Every text that the player sees, by label. The root object owns the one table and fills it at start-up with
// the texts of the player's language. Main thread only.
//
// A text may hold placeholders: %1% to %5% are the arguments of the call, %label% is the text of another label,
// %% is a percent sign. An argument of the form "%label%" stands for that label's text.
class TStringTable {
public:
    bool LoadStringTable(const str& fileName);  // in place of what the table holds
    bool MergeStringTable(const str& fileName); // added to it; the file's texts replace older ones

    // A label that is missing, or whose placeholders cannot be filled, gives "#####" and a line in the log.
    str GetString(const str& label, str a1 = str(), str a2 = str(), str a3 = str(), str a4 = str(),
                  str a5 = str()) const;
    str GetString(const str& label, unsigned argCount, const str* args) const;

    // Fills the placeholders of any text. On a failure *success becomes false; it is never set to true.
    str FormatString(const str& text, unsigned argCount, const str* args, bool* success = nullptr) const;

private:
    void AddRows(const str& text);
    bool AppendPlaceholder(const str& name, unsigned argCount, const str* args, std::string* result) const;
    bool AppendLabel(const str& label, std::string* result) const;

    std::map<str, str> mTexts;
};

} // namespace OV51
