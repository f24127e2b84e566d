#include "engine/platform/early_setup.h"

#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"
#include "engine/platform/bundle.h"

#include <algorithm>
#include <array>
#include <filesystem>
#include <fstream>
#include <optional>
#include <utility>

#include <malloc.h>
#include <pwd.h>
#include <sys/random.h>
#include <sys/stat.h>
#include <sys/utsname.h>
#include <unistd.h>

namespace OV51 {

namespace {

namespace fs = std::filesystem;

fs::path Home() {
    if (const char* home = getenv("HOME"); home && *home) return home;
    const passwd* user = getpwuid(getuid());
    return user ? user->pw_dir : "/tmp";
}

fs::path XdgFolder(const char* variable, const char* fallback) {
    const char* folder = getenv(variable);
    return folder && *folder == '/' ? fs::path(folder) : Home() / fallback; // a relative one is to be ignored
}

bool MakeFolders(const fs::path& folder) {
    fs::path path;
    for (const fs::path& step : folder) {
        path /= step;
        if (mkdir(path.c_str(), 0700) != 0 && errno != EEXIST) {
            std::error_code error;
            if (fs::is_directory(path, error)) continue; // on a file system that only answers "read-only"
            qkWriteDbg(str::getFormatted("Cannot make the folder %s: %s.", str(path.string()),
                                         str(strerror(errno))));
            return false;
        }
    }
    return true;
}

// The bytes behind the computer id: drawn once, then kept with the data that all players of this account share.
using TFingerprint = std::array<uint8_t, 8>;

std::optional<TFingerprint> LoadFingerprint() {
    TFingerprint   bytes;
    const fs::path file = fs::path(TDataFolders::Get().common.to_string()) / "installation";
    if (std::ifstream(file, std::ios::binary).read(reinterpret_cast<char*>(bytes.data()), 8)) return bytes;

    if (getrandom(bytes.data(), 8, 0) != 8) return std::nullopt;
    const fs::path draft = file.string() + ".new";
    std::ofstream  written(draft, std::ios::binary);
    written.write(reinterpret_cast<const char*>(bytes.data()), 8);
    written.close();
    std::error_code error;
    if (written) fs::rename(draft, file, error);
    if (!written || error) qkWriteDbg("The installation's id could not be stored and will change.");
    return bytes;
}

std::optional<TFingerprint> sFingerprint; // the same for a whole run, stored or not

bool ReadFingerprint(uint8_t out[8]) {
    if (sFingerprint) std::copy(sFingerprint->begin(), sFingerprint->end(), out);
    return sFingerprint.has_value();
}

} // namespace

TDataFolders TDataFolders::Get() {
    const fs::path game = fs::path("Velmora") / TBundle::GetDisplayName().to_string();
    const fs::path data = XdgFolder("XDG_DATA_HOME", ".local/share") / game;
    const fs::path folders[] = {data / "user", data / "common", XdgFolder("XDG_CACHE_HOME", ".cache") / game};
    for (const fs::path& folder : folders) MakeFolders(folder);
    return {folders[0].string(), folders[1].string(), folders[2].string()};
}

// What the platform's half of the root object wants to know of the configuration, once there is one.
static void ForwardConfiguration() {
    static bool forwards = false;
    if (std::exchange(forwards, true)) return;
    TConfig::AddObserver([](const str& key, const str& value) {
        const TPlatform* platform = TPlatform::GetInstance();
        if (platform && platform->GetData()) platform->GetData()->HandleSetConfig(key, value);
    });
}

// Pictures and their textures go back to the system when they are freed. Left to itself, the library would soon keep
// such blocks among the small ones, where they leave gaps that grow with every level.
static void KeepMemoryWhole() {
    mallopt(M_MMAP_THRESHOLD, 256 * 1024);
    mallopt(M_TRIM_THRESHOLD, 32 << 20); // what one frame frees, the next one needs again
}

// The graphics driver writes into its cache as into memory, and dies of it where the disk has no room.
static void KeepDriverOffAFullDisk() {
    constexpr uintmax_t  kRoom = 4 << 20;
    std::error_code      error;
    const fs::space_info disk = fs::space(TDataFolders::Get().cache.to_string(), error);
    if (!error && disk.available < kRoom) setenv("MESA_SHADER_CACHE_DISABLE", "true", 0);
}

void qkPlatformEarlySetup() {
    KeepMemoryWhole();
    KeepDriverOffAFullDisk();
    ForwardConfiguration();
    TBundle::Enter();
    sFingerprint = LoadFingerprint();
    qkSetFingerprintSource(ReadFingerprint);

    utsname system{};
    uname(&system);
    TPlatform::SetConfig(TPlatform::kDeviceModel, system.machine);
    TPlatform::SetConfig(TPlatform::kDeviceSystemName, system.sysname);
    TPlatform::SetConfig(TPlatform::kDeviceSystemVersion, system.release);
    // The machine's own name often holds a person's, and this one travels with the metrics.
    TPlatform::SetConfig(TPlatform::kDeviceName, system.machine);
    TPlatform::SetConfig("device.uniqueIdentifier", qkGetComputerId());
    TPlatform::SetConfig("application.identifier", TBundle::GetIdentifier());
}

} // namespace OV51
