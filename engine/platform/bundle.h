#pragma once

#include "engine/core/str.h"

namespace OV51 {

// The folder that the program plays: it holds assets/ and localization/. The program works inside it. What it is
// called stands in assets/info.xml, one element a value; without it the defaults below hold.
class TBundle {
public:
    // The folder of an argument "-assets=DIR", else the one beside the build. False, with a line, when there is
    // no such folder.
    static bool Choose(int argumentCount, char** arguments);
    static void SetFolder(const str& folder);
    static str  GetFolder(); // absolute; empty before it was chosen
    static bool Enter();     // makes it the working directory

    static str GetInfo(const char* key, const str& fallback = str());
    static str GetDisplayName() { return GetInfo("CFBundleName", "Orvandel"); }
    static str GetVersion() { return GetInfo("CFBundleVersion", "1.0"); }
    static str GetIdentifier() { return GetInfo("CFBundleIdentifier", "velmora.orvandel"); }

    // The first language of the player's that the bundle speaks, else "en".
    static str GetPreferredLocalization();
};

} // namespace OV51
