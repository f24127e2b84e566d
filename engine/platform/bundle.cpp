/*
 * Finds the folder to play and answers questions about it from one static state. Choose, or
 * SetFolder directly, has to come first: it stores the folder and reads the values of info.xml,
 * which the other methods then look up. Before that, Enter fails and GetInfo gives its fallback.
 */
#include "engine/platform/bundle.h"

#include "engine/core/system.h"
#include "engine/files/xml.h"

#include <filesystem>
#include <sstream>

namespace OV51 {

namespace {

namespace fs = std::filesystem;

struct TBundleState {
    fs::path           folder;
    std::map<str, str> info;
};

TBundleState& State() {
    static TBundleState state;
    return state;
}

// The player's locales, such as de_AT.UTF-8, the dearest first
std::vector<std::string> GetLocales() {
    const auto get = [](const char* name) {
        const char* value = getenv(name);
        return std::string(value ? value : "");
    };
    // The first of the three variables that is not empty decides.
    std::string locale;
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"})
        if (locale.empty()) locale = get(name);
    if (locale.empty() || locale == "C" || locale == "POSIX") return {};

    std::vector<std::string> locales;
    // LANGUAGE=de:fr with LANG=en_GB.UTF-8 gives de, fr, en_GB.UTF-8. An unset LANGUAGE leaves an
    // empty first entry, which GetPreferredLocalization skips.
    std::istringstream       list(get("LANGUAGE") + ":" + locale);
    for (std::string one; std::getline(list, one, ':');) locales.push_back(one);
    return locales;
}

} // namespace

bool TBundle::Choose(int argumentCount, char** arguments) {
    const std::string option = "-assets=";
    std::error_code   error;
    // The link names the binary itself, so the working directory does not matter:
    // /opt/game/bin/run leads to /opt/game/bin/../bundle.
    fs::path          folder = fs::read_symlink("/proc/self/exe", error).parent_path() / ".." / "bundle";
    for (int i = 1; i < argumentCount; ++i) {
        const std::string argument = arguments[i];
        // When the option is repeated, the last one wins.
        if (argument.starts_with(option)) folder = argument.substr(option.size());
    }
    if (!fs::is_directory(folder / "assets", error)) {
        qkWriteDbg(
            str::getFormatted("No game to play: there is no folder %s.", str((folder / "assets").string())));
        return false;
    }
    SetFolder(folder.string());
    return true;
}

void TBundle::SetFolder(const str& folder) {
    std::error_code error;
    // Made absolute because Enter changes the working directory, after which a relative path would
    // lead elsewhere. If it cannot be resolved, it is kept as given.
    const fs::path  absolute = fs::canonical(folder.to_string(), error);
    // The empty map also drops the values of a folder chosen earlier.
    State() = {error ? fs::path(folder.to_string()) : absolute, {}};

    TiXmlDocument document;
    if (!LoadXml(&document, "::" + str((State().folder / "assets" / "info.xml").string())) ||
        !document.RootElement())
        return;
    for (const TiXmlElement* value = document.RootElement()->FirstChildElement(); value;
         value = value->NextSiblingElement())
        State().info[value->Value()] = value->GetText() ? value->GetText() : "";
}

str TBundle::GetFolder() {
    return State().folder.string();
}

bool TBundle::Enter() {
    std::error_code error;
    if (!State().folder.empty()) fs::current_path(State().folder, error);
    return !State().folder.empty() && !error;
}

str TBundle::GetInfo(const char* key, const str& fallback) {
    const auto found = State().info.find(key);
    return found == State().info.end() ? fallback : found->second;
}

str TBundle::GetPreferredLocalization() {
    for (const std::string& locale : GetLocales()) {
        // de_AT.UTF-8 gives de_AT, then de; both are tried before the next locale, so the player's
        // order outweighs an exact region.
        const std::string region = locale.substr(0, locale.find_first_of(".@"));
        const std::string language = region.substr(0, region.find('_'));
        for (const std::string& candidate : {region, language}) {
            // A language is one folder's name, never a path.
            if (candidate.empty() || candidate.size() > 31 || candidate.find('/') != std::string::npos)
                continue;
            std::error_code error;
            if (fs::is_directory(State().folder / "localization" / candidate, error)) return candidate;
        }
    }
    return "en";
}

} // namespace OV51
