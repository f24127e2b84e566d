#pragma once

#include "engine/files/file.h"
#include "engine/storage/prefs_db.h"
#include "game/online/promotional_network.h"
#include "tests/support/folders.h"

#include <filesystem>
#include <map>

// The content of tests/bundle/promotion, by the names that it has among the game's files. Its font is the game's.
inline std::map<std::string, std::filesystem::path> GetPromotion() {
    const std::filesystem::path folder = TestsFolder() + "/bundle/promotion";

    std::map<std::string, std::filesystem::path> files = {
        {"promo/common/fonts/rockwell.mvec", BundleFolder() + "/assets/fonts/vagrounded.mvec"}};
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
        if (file.is_regular_file())
            files[std::filesystem::relative(file, folder)] = std::filesystem::canonical(file);
    return files;
}

// As if it had just arrived from a server and gone live, for a program that runs.
inline void InstallPromotion() {
    using namespace OV51;
    const std::filesystem::path assets = TFile::TranslateResource("cache:promo/assets", false).to_string();
    for (const auto& [name, file] : GetPromotion()) {
        std::filesystem::create_directories((assets / name).parent_path());
        std::filesystem::copy_file(file, assets / name);
    }
    for (const std::string folder : {"promo", "enteremail"})
        TFile::ScanFolderForResources((assets / folder).string(), folder + "/");
}

// Lua texts that open the popups of that content: an advertisement, one that asks for an e-mail address, and the popup that
// does nothing else. Unit, for lengths, is the screens' own.
constexpr const char* kPopups[] = {
    "DoModalString(GetAdvertisement('pregame', '7'))", "DoModalString(GetAdvertisement('letter', '7'))",
    "function Unit(length) return length end DoModalString(GetEnterEmail('', ''))"};

// The game gives its network no preferences, and then there are no popups that ask for e-mail addresses. With these
// there are. They must end before the game does.
class TPromotionPreferences {
public:
    TPromotionPreferences() { TPromotionalNetwork::GetInstance()->SetPreferences(&mStore); }
    ~TPromotionPreferences() { TPromotionalNetwork::GetInstance()->SetPreferences(nullptr); }

private:
    OV51::TPrefsDB mStore{"user:promotion.dat"};
};
