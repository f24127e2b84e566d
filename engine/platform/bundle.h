#pragma once

#include "engine/core/str.h"

namespace OV51 {

// The folder that the program plays: it holds assets/, localization/ and, when it likes, info.xml, whose
// elements say what the program is called and how it starts. The program works inside this folder.
class TBundle {
public:
    // The folder of an argument "-assets=DIR", else the one beside the build. False, with a line, when there is
    // no such folder.
    static bool Choose(int argumentCount, char** arguments);
    static void SetFolder(const str& folder);
    static str GetFolder(); // absolute; empty before it was chosen
    static bool Enter();    // makes it the working directory

    static str GetInfo(const char* key, const str& fallback = str());
    static str GetDisplayName() { return GetInfo("CFBundleName", "Orvandel"); }
    static str GetVersion() { return GetInfo("CFBundleVersion", "1.0"); }
    static str GetIdentifier() { return GetInfo("CFBundleIdentifier", "velmora.orvandel"); }

    // The first language of the player's that the bundle speaks, else "en".
    static str GetPreferredLocalization();
};

} // namespace OV51
