/*
 * Reads the list of promotional archives and decides which file names count as promotional
 * content. Parse checks the path and the address of each entry and refuses the whole list at the
 * first that fails. Entries that share an address also share the path they are stored under.
 */
#include "game/online/promotional_manifest.h"

#include "engine/files/json.h"
#include "engine/network/http_transfer.h"

#include <algorithm>

using namespace OV51;

static constexpr const char* kExtensions[] = {".png", ".jpg", ".jp2",  ".wbp", ".pvr",
                                              ".pvz", ".pal", ".mvec", ".json"};

static bool IsSafePath(const str& path) {
    const std::string text = path.to_string();
    // Refuses an empty path, one of 200 bytes or more, a slash at either end, backslashes and
    // control characters. Two dots are refused anywhere, so "a..b.zip" fails as well as
    // "../a.zip".
    return !text.empty() && text.front() != '/' && text.back() != '/' && text.size() < 200 &&
           text.find("..") == std::string::npos &&
           std::none_of(text.begin(), text.end(), [](char c) { return c == '\\' || uint8_t(c) < ' '; });
}

str TPromotionalManifest::TArchive::GetFolder() const {
    const std::string path = file.to_string();
    // Without a slash rfind gives npos, and adding 1 makes that 0: the folder is empty.
    return path.substr(0, path.rfind('/') + 1);
}

bool TPromotionalManifest::Parse(const str& text) {
    Json::Value root;
    if (!ParseJson(&root, text)) return false;
    const Json::Value* files = JsonMember(root, "files");
    if (!files || !files->isArray()) return false;
    for (const Json::Value& entry : *files) {
        TArchive archive;
        archive.file = JsonText(entry, "file").value_or(str());
        archive.checksum = JsonText(entry, "checksum").value_or(str());
        archive.url = JsonText(entry, "url").value_or(str());
        // Entries before the refused one are in the vector by then, so it counts only after true.
        // A missing checksum does not fail here; it stays empty.
        if (!IsSafePath(archive.file) || !IsSafeForSecrets(archive.url)) return false;
        const auto same = std::find_if(archives.begin(), archives.end(),
                                       [&](const TArchive& other) { return other.url == archive.url; });
        // If "promo/a.zip" and "promo/b.zip" have one address, both get "promo/a.zip" here.
        archive.stored = same == archives.end() ? archive.file : same->stored;
        archives.push_back(archive);
    }
    return true;
}

bool IsPromotionalFile(const str& name) {
    // Compared in lower case, so "Promo/A.PNG" passes, while "promo/a.lua" fails by its extension.
    const std::string path = str(name).downcase().to_string();
    return (path.starts_with("promo/") || path.starts_with("enteremail/")) &&
           std::any_of(std::begin(kExtensions), std::end(kExtensions),
                       [&](const char* extension) { return path.ends_with(extension); });
}
