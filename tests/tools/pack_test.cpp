/*
 * Packs a folder into one archive and checks that the file system then finds the same names with
 * the same bytes as before. A second test checks that a failed packing reports an error and leaves
 * the older archive as it was.
 */
#include "tools/pack/packer.h"

#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

using namespace OV51;

// Archives are left out of the list, since the loose folder is compared with one that holds an
// archive as well.
static std::map<std::string, std::string> Everything() {
    std::map<std::string, std::string> files;
    TFile::ScanForResources();
    for (str name, bytes; TFile::GetNextFile("", &name, true);)
        if (name.find(".qkp") < 0 && TFile::ReadAll(name, &bytes))
            files[name.to_string()] = bytes.to_string();
    return files;
}

TEST(Pack, PackedFolderPlaysLikeTheLooseOne) {
    TTempFolder folder;
    folder.Write("assets/Scripts/Main.lua", "return 1");
    folder.Write("assets/empty", "");
    folder.Write("assets/picture.png", std::string(100000, '\0') + "end");
    folder.Write("assets/.svn/entries", "");
    folder.Write("assets/asset_map.json",
                 R"({"asset": [{"dest": "assets/b.lua", "src": "assets/Scripts/Main.lua"}]})");
    const auto loose = Everything();
    EXPECT_EQ(loose.size(), 6u); // with the built-in cursor

    ASSERT_EQ(PackFolder("assets", "assets/all.qkp"), "");
    // The archive lies inside the folder that is packed, so the second run meets the first one's
    // result there. Equal bytes show that it did not pack it too.
    const std::string first = folder.Read("assets/all.qkp");
    ASSERT_EQ(PackFolder("assets", "assets/all.qkp"), ""); // in place, over the older one
    EXPECT_EQ(folder.Read("assets/all.qkp"), first);

    // Drops what the file system knows of the loose files before they are moved away; afterwards
    // assets holds nothing but the archive.
    TFile::ShutDownFileSystem();
    std::filesystem::rename("assets", "loose");
    std::filesystem::create_directory("assets");
    std::filesystem::rename("loose/all.qkp", "assets/all.qkp");
    EXPECT_EQ(Everything(), loose);
}

TEST(Pack, WhatCannotBePackedIsSaid) {
    TTempFolder folder;
    folder.Write("out.qkp", "older");
    folder.Write("twice/a.txt", "");
    folder.Write("twice/A.txt", "");
    folder.Write("nested/a.qkp", "");
    // Names that differ only in case, an archive other than the target inside the folder, and a
    // folder that does not exist.
    for (const char* source : {"twice", "nested", "absent"})
        EXPECT_NE(PackFolder(source, "out.qkp"), "") << source;
    EXPECT_EQ(folder.Read("out.qkp"), "older");
    EXPECT_FALSE(folder.Has("out.qkp.new"));
}
