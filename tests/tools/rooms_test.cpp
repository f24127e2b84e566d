// The rooms of the engine and of the game include only what stands in the rooms that they name under USES.

#include "tests/support/folders.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <sstream>

namespace fs = std::filesystem;

namespace {

const fs::path kSource = fs::path(TestsFolder()).parent_path();

// Of each room, itself and all that it may use, directly or through others.
std::map<std::string, std::set<std::string>> ReadRooms() {
    std::map<std::string, std::set<std::string>> rooms;
    for (const char* part : {"engine", "game"}) {
        std::ifstream list(kSource / part / "CMakeLists.txt");
        for (std::string line; std::getline(list, line);) {
            if (line.rfind("add_room(", 0) != 0) continue;
            std::istringstream words(line.substr(9, line.find(')') - 9));
            std::string        name, word;
            words >> name >> word; // "core", or "files USES core LIBRARIES Zlib"
            std::set<std::string> mayUse = {name};
            while (words >> word && word != "LIBRARIES") {
                EXPECT_TRUE(rooms.count(word))
                    << name << " uses " << word << ", which does not stand above it";
                mayUse.merge(std::set(rooms[word]));
            }
            rooms[name] = mayUse;
        }
    }
    return rooms;
}

std::string GetRoom(const fs::path& file) { // empty for what stands in no room
    const auto part = file.begin(), room = std::next(part);
    return (*part == "engine" || *part == "game") && std::next(room) != file.end() ? room->string() : "";
}

} // namespace

TEST(Rooms, IncludeOnlyWhatTheyUse) {
    const auto rooms = ReadRooms();
    ASSERT_GT(rooms.size(), 15u);
    int count = 0;
    for (const char* part : {"engine", "game"})
        for (const auto& entry : fs::recursive_directory_iterator(kSource / part)) {
            const fs::path    file = fs::relative(entry.path(), kSource);
            const std::string room = GetRoom(file);
            if (!rooms.count(room) || (file.extension() != ".h" && file.extension() != ".cpp")) continue;
            std::ifstream text(entry.path());
            for (std::string line; std::getline(text, line);) {
                if (line.rfind("#include \"", 0) != 0) continue;
                const std::string included = line.substr(10, line.find('"', 10) - 10);
                const std::string from = GetRoom(included);
                count += !from.empty();
                EXPECT_TRUE(from.empty() || rooms.at(room).count(from)) << file << " includes " << included;
            }
        }
    EXPECT_GT(count, 1000);
}
