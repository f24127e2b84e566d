/*
 * Unpacks archives made by WriteZip from cache: into user: and looks at the result on disk. A bad
 * name anywhere must stop the whole archive before anything is written, while damaged data costs
 * only the entry it is in, though Unzip still reports failure.
 */
#include "engine/files/file.h"
#include "tests/support/temp_folder.h"
#include "tests/support/zip_file.h"

#include <gtest/gtest.h>

using namespace OV51;

TEST(Unzip, WholeArchive) {
    TTempFolder       folder;
    const std::string large(200000, 'x');
    WriteZip(folder.Path("cache/a.zip"),
             {{"folder/", ""}, {"folder/Deep/a.txt", "a"}, {"large", large}, {"empty", ""}});
    // Folders are made as needed, names keep their capitals, and an empty entry still becomes a
    // file.
    EXPECT_TRUE(TFile::Unzip("cache:a.zip", "user:promo/"));
    EXPECT_EQ(folder.Read("user/promo/folder/Deep/a.txt"), "a");
    EXPECT_EQ(folder.Read("user/promo/large"), large);
    EXPECT_TRUE(folder.Has("user/promo/empty"));

    EXPECT_FALSE(TFile::Unzip("cache:a.zip", "common:"));
    EXPECT_FALSE(TFile::Unzip("cache:a.zip", "user:../"));
    EXPECT_FALSE(TFile::Unzip("cache:absent.zip", "user:"));

    // A plain file stands where the target folder would have to be made.
    folder.Write("user/blocked", "");
    EXPECT_FALSE(TFile::Unzip("cache:a.zip", "user:blocked/"));
}

TEST(Unzip, UnsafeNamesRefuseTheArchive) {
    for (const std::string& name : {std::string("../x"), std::string("a/../../x"), std::string("/x"),
                                    std::string("..\\x"), std::string(1024, 'n')}) {
        TTempFolder folder;
        // The good entry comes first: were names checked only as each entry is unpacked, good.txt
        // would already be there.
        WriteZip(folder.Path("cache/a.zip"), {{"good.txt", "good"}, {name, "bad"}});
        EXPECT_FALSE(TFile::Unzip("cache:a.zip", "user:promo/"));
        EXPECT_FALSE(folder.Has("user/promo")) << name;
        // From user/promo both "../x" and "a/../../x" would end up here.
        EXPECT_FALSE(folder.Has("user/x")) << name;
    }
}

TEST(Unzip, DamagedEntryIsNotLeftBehind) {
    TTempFolder folder;
    WriteZip(folder.Path("cache/a.zip"), {{"good.txt", "good"}, {"bad.txt", "These bytes are stored"}});
    std::string zip = folder.Read("cache/a.zip");
    // The entry is stored uncompressed, so its text can be found and changed in place. All sizes
    // stay right and only the checksum can tell.
    zip[zip.find("These")] = 'X';
    folder.Write("cache/a.zip", zip);
    EXPECT_FALSE(TFile::Unzip("cache:a.zip", "user:"));
    EXPECT_EQ(folder.Read("user/good.txt"), "good");
    EXPECT_FALSE(folder.Has("user/bad.txt"));
}
