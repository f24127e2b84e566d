#pragma once

#include "engine/app/engine.h"
#include "engine/platform/bundle.h"
#include "tests/support/temp_folder.h"

#include <cstdlib>
#include <optional>

namespace OV51 {

// All services of the engine, as the program makes them, for tests from app/ on. There is no window and no game;
// the bundle is the folder itself, so files of "assets/" that a test needs must be there before: pass them.
class TEngineServices {
public:
    explicit TEngineServices(const std::map<std::string, std::string>& files = {}) {
        for (const auto& [name, bytes] : files) mFolder.Write(name, bytes);
        TBundle::SetFolder(mFolder.Path());
        setenv("XDG_DATA_HOME", mFolder.Path("data").get_utf8(), 1);
        setenv("XDG_CACHE_HOME", mFolder.Path("cache").get_utf8(), 1);
        setenv("ALSOFT_DRIVERS", "null", 0);
        mEngine.emplace();
    }

    const TTempFolder& GetFolder() const { return mFolder; }

private:
    TTempFolder            mFolder;
    std::optional<TEngine> mEngine;
};

} // namespace OV51
