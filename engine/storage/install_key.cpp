#include "engine/storage/install_key.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/storage/base64.h"
#include "engine/storage/md5.h"

#include <filesystem>

namespace OV51 {

static constexpr size_t kKeyBytes = 32, kKeyLength = 44;

// A digest behind the key tells whether it is damaged; earlier versions wrote none.
static std::string WithDigest(const std::string& key) {
    return key + Md5(key).to_string();
}

static std::string TakeKey(std::string stored) {
    stored.erase(stored.find_last_not_of(" \t\r\n") + 1); // as an editor leaves it
    const std::string key = stored.substr(0, kKeyLength);
    std::string       bytes;
    const bool        isWhole = stored == key || stored == WithDigest(key);
    return isWhole && DecodeBase64(key, &bytes) && bytes.size() == kKeyBytes ? key : std::string();
}

// Under a name that is free: somebody may still mend it by hand, or one that was set aside before.
static bool SetAside(const char* file) {
    const str       stem = "user:install.txt.bad";
    str             name = stem;
    std::error_code ignored;
    for (int i = 2; std::filesystem::exists(TFile::TranslateResource(name, false).to_string(), ignored); ++i)
        name = str::getFormatted("%s-%d", stem, i);
    return TFile::Rename(file, name);
}

static std::string InstallKey(const std::function<bool(const std::string& key)>& isInUse) {
    const str configured = TPlatform::GetConfig(TPlatform::kInstallKey);
    if (!configured.empty()) return configured.to_string();

    // In two files, since all that was saved hangs on these few bytes; each is mended from the other.
    constexpr const char* kFiles[] = {"user:install.txt", "user:install.txt.copy"};
    std::string           stored[2], keys[2];
    bool                  isOutOfReach = false;
    for (int i = 0; i < 2; ++i) {
        const str       path = TFile::TranslateResource(kFiles[i], false);
        str             text;
        std::error_code ignored;
        if (TFile::ReadAll("::" + path, &text, 4096)) // by its path: also where it cannot be written
            stored[i] = text.to_string();
        else
            isOutOfReach = isOutOfReach || std::filesystem::exists(path.to_string(), ignored);
        keys[i] = TakeKey(stored[i]);
    }
    int chosen = keys[0].empty() ? 1 : 0;
    if (!keys[0].empty() && !keys[1].empty() && keys[0] != keys[1]) // one was brought from elsewhere
        chosen = !isInUse(keys[0]) && isInUse(keys[1]) ? 1 : 0;

    std::string key = keys[chosen];
    bool        isKept = !key.empty();
    // One that is there but cannot be read just now is not replaced.
    if (!isKept && !isOutOfReach) key = EncodeBase64(SecureRandom(kKeyBytes));
    const std::string whole = WithDigest(key);
    for (int i = 0; i < 2 && !key.empty(); ++i)
        if (stored[i] != whole && (stored[i].empty() || keys[i] == key || SetAside(kFiles[i])))
            isKept = TFile::ReplaceAll(kFiles[i], whole.data(), whole.size()) || isKept;
    if (isKept) return key;
    qkWriteDbg("The installation's key cannot be read or stored; nothing can be saved.");
    return std::string();
}

std::unique_ptr<TSealer> MakeInstallSealer(const std::string&                         purpose,
                                           const std::function<bool(const TSealer&)>& isInUse) {
    const std::string gameKey = TPlatform::GetConfig(TPlatform::kEncryptionKey).to_string();
    // Without the settings that bring it, what was saved would look like another's.
    if (gameKey.empty()) qkWriteDbg("The game's key is missing; nothing can be saved.");
    const auto opens = [&](const std::string& key) { return isInUse(TSealer(key, gameKey, purpose)); };
    return std::make_unique<TSealer>(gameKey.empty() ? std::string() : InstallKey(opens), gameKey, purpose);
}

} // namespace OV51
