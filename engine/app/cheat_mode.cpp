/*
 * Compares the deciphered cheat code with this computer's id and writes "1" or "0" to the
 * configuration, so a match that is lost also switches the mode off.
 */
#include "engine/app/cheat_mode.h"

#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "engine/storage/encrypt.h"

#include <utility>

namespace OV51 {

// From the first check on these keys are there, if only empty.
static str GetMadePresent(const char* key) {
    if (!TConfig::Has(key)) TConfig::Set(key, "");
    return TPlatform::GetConfig(key);
}

void CheckForCheatMode() {
    const str  code = GetMadePresent("cheatcode");
    const str  key = GetMadePresent(TPlatform::kEncryptionKey);
    const str  computer = TPlatform::GetConfig(TPlatform::kComputerId);
    // An empty code, key or id never counts as a match.
    const bool matches =
        !code.empty() && !key.empty() && !computer.empty() && TEncrypt(key).DecryptStr(code) == computer;
    TPlatform::SetConfig(TPlatform::kCheatMode, matches ? "1" : "0");
}

void WatchCheatMode() {
    static bool watching = false;
    // Later calls return here, so there is one observer. The result is stored under a key it does
    // not listen to, so a check does not set off another.
    if (std::exchange(watching, true)) return;
    TConfig::AddObserver([](const str& key, const str&) {
        if (key == TPlatform::kEncryptionKey || key == "cheatcode" || key == TPlatform::kComputerId)
            CheckForCheatMode();
    });
}

} // namespace OV51
