#pragma once

#include "game/online/popup_template.h"

#include <vector>

// The downloaded files of one kind of popup: its entries, of which one is chosen by an id, the layouts that they name,
// and the message box. They are read again for each call. Whatever is missing or broken in them counts as absent.
struct TPopupContent {
    const char* mFile;     // {"ads": [...]}
    const char* mEntries;  // "ads"
    const char* mMessages; // the file of the message box
    bool        mIsDated;  // entries may have a first and a last day

    // The entry with the id or else with the longest beginning of it, the first of equals; null: there is none.
    // Now is "%Y%m%d%H%M".
    Json::Value Select(const Json::Value& file, const OV51::str& id, const OV51::str& now) const;
    Json::Value Select(const Json::Value& file, const OV51::str& id) const;

    // Texts for the popup's windows, by their paths; a space when there is none.
    OV51::str GetText(const OV51::str& id, const OV51::str& key) const;
    OV51::str GetMessage(const OV51::str& key) const;
    OV51::str GetMessageBox(const std::string& source, const OV51::str& key) const; // the script, or empty

    // The script of a popup that shows an entry in its layout, or empty. The program's own values come before theirs. A block
    // is left out when the entry says nothing of it.
    static OV51::str GetPopup(const std::string& source, const Json::Value& entry, const TPopupValues& own,
                              const std::vector<const char*>& blocks);

    static Json::Value ReadJsonFile(const OV51::str& name); // null when it is missing or broken
    static Json::Value ReadLayout(const Json::Value& entry);
    // A file of one layout, or of several for different shapes of the screen
    static Json::Value SelectLayout(const Json::Value& file, int screenWidth, int screenHeight);
    static OV51::str   GetScale(const Json::Value& layout, int screenWidth, int screenHeight);
    static OV51::str   GetScale(const Json::Value& layout);
};
