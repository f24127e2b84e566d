#pragma once

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <string>
#include <unistd.h>

// A program in the place of the browser's starter, for one test: it writes down the address that it gets.
class TBrowserCatcher {
public:
    TBrowserCatcher() {
        std::string folder = (std::filesystem::temp_directory_path() / "browser-XXXXXX").string();
        mFolder = mkdtemp(folder.data());
        std::ofstream(mFolder / "xdg-open")
            << "#!/bin/sh\ncd " << mFolder << "\nprintf %s \"$1\" > opened.new && mv opened.new opened\n";
        std::filesystem::permissions(mFolder / "xdg-open", std::filesystem::perms::owner_all);
        setenv("PATH", (mFolder.string() + ":" + mPath).c_str(), 1);
    }
    ~TBrowserCatcher() {
        setenv("PATH", mPath.c_str(), 1);
        std::error_code ignored;
        std::filesystem::remove_all(mFolder, ignored);
    }
    TBrowserCatcher(const TBrowserCatcher&) = delete;
    TBrowserCatcher& operator=(const TBrowserCatcher&) = delete;

    // The next address; empty when none comes
    std::string Take() const {
        const auto opened = mFolder / "opened";
        for (int i = 0; i < 5000 && !std::filesystem::exists(opened); ++i) usleep(2000);
        std::ifstream     in(opened);
        const std::string address{std::istreambuf_iterator<char>(in), {}};
        std::filesystem::remove(opened);
        return address;
    }

private:
    const std::string     mPath = getenv("PATH");
    std::filesystem::path mFolder;
};
