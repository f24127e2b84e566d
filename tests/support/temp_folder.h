#pragma once

#include "engine/files/file.h"

#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>

namespace OV51 {

// A folder for one test: the working directory, with the player's folders "user", "common" and "cache" in it.
// The resource map begins and ends empty; call TFile::ScanForResources once the files are written.
class TTempFolder {
public:
    TTempFolder() {
        std::string path = (std::filesystem::temp_directory_path() / "test-XXXXXX").string();
        mPath = mkdtemp(path.data());
        std::filesystem::current_path(mPath);
        for (const char* folder : {"user", "common", "cache"}) std::filesystem::create_directory(folder);
        Forget();
        TFile::SetUserDataDirs(Path("user"), Path("common"), "", Path("cache"));
    }
    ~TTempFolder() {
        Forget();
        TFile::SetUserDataDirs("", "", "", "");
        std::error_code ignored;
        std::filesystem::current_path(mBefore, ignored);
        std::filesystem::remove_all(mPath, ignored);
    }
    TTempFolder(const TTempFolder&) = delete;
    TTempFolder& operator=(const TTempFolder&) = delete;

    str Path(const std::string& file = "") const { return (mPath / file).c_str(); }

    // Real files, named from this folder on: "assets/a.png", "user/prefs.dat"
    void Write(const std::string& file, const std::string& bytes) const {
        std::filesystem::create_directories((mPath / file).parent_path());
        std::ofstream(mPath / file, std::ios::binary) << bytes;
    }
    void Copy(const std::string& from, const std::string& file) const {
        std::filesystem::create_directories((mPath / file).parent_path());
        std::filesystem::copy(from, mPath / file, std::filesystem::copy_options::recursive);
    }
    std::string Read(const std::string& file) const {
        std::ifstream in(mPath / file, std::ios::binary);
        return {std::istreambuf_iterator<char>(in), {}};
    }
    bool Has(const std::string& file) const { return std::filesystem::exists(mPath / file); }

private:
    static void Forget() {
        TFile::ShutDownFileSystem();
        TFile::InternalAddFileMask("-*", true);
    }

    std::filesystem::path mBefore = std::filesystem::current_path();
    std::filesystem::path mPath;
};

// What the engine reads under a virtual name
inline std::string ReadAll(const str& name) {
    str text;
    return TFile::ReadAll(name, &text) ? text.to_string() : "(does not open)";
}

} // namespace OV51
