#include "engine/storage/install_key.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/storage/base64.h"

namespace OV51 {

static std::string InstallKey() {
    const str configured = TPlatform::GetConfig(TPlatform::kInstallKey);
    if (!configured.empty()) return configured.to_string();

    const char* const kFile = "user:install.txt";
    str               stored;
    const bool        readable = TFile::ReadAll(kFile, &stored, 4096);
    if (!stored.empty() && readable) return stored.to_string();
    // A key that is there but cannot be read just now is not replaced: all that was saved hangs on it.
    if (readable || !TFile::Exists(kFile)) {
        const std::string fresh = EncodeBase64(SecureRandom(32));
        if (!fresh.empty() && TFile::ReplaceAll(kFile, fresh.data(), fresh.size())) return fresh;
    }
    qkWriteDbg("The installation's key cannot be read or stored; nothing can be saved.");
    return std::string();
}

std::unique_ptr<TSealer> MakeInstallSealer(const std::string& purpose) {
    const std::string gameKey = TPlatform::GetConfig(TPlatform::kEncryptionKey).to_string();
    // Without the settings that bring it, what was saved would look like another's.
    if (gameKey.empty()) qkWriteDbg("The game's key is missing; nothing can be saved.");
    return std::make_unique<TSealer>(gameKey.empty() ? std::string() : InstallKey(), gameKey, purpose);
}

} // namespace OV51
