#include "engine/files/file.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>
#include <zip.h>

using namespace OV51;

static void WriteZip(const str& path, const std::vector<std::pair<std::string, std::string>>& entries) {
    zipFile zip = zipOpen(path.get_utf8(), APPEND_STATUS_CREATE);
    for (const auto& [name, data] : entries) {
        zipOpenNewFileInZip(zip, name.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, Z_DEFLATED,
                            0); // level 0: stored
        zipWriteInFileInZip(zip, data.data(), unsigned(data.size()));
        zipCloseFileInZip(zip);
    }
    zipClose(zip, nullptr);
}

TEST(Unzip, WholeArchive) {
    TTempFolder       folder;
    const std::string large(200000, 'x');
    WriteZip(folder.Path("cache/a.zip"),
             {{"folder/", ""}, {"folder/Deep/a.txt", "a"}, {"large", large}, {"empty", ""}});
    EXPECT_TRUE(TFile::Unzip("cache:a.zip", "user:promo/"));
    EXPECT_EQ(folder.Read("user/promo/folder/Deep/a.txt"), "a");
    EXPECT_EQ(folder.Read("user/promo/large"), large);
    EXPECT_TRUE(folder.Has("user/promo/empty"));

    EXPECT_FALSE(TFile::Unzip("cache:a.zip", "common:"));
    EXPECT_FALSE(TFile::Unzip("cache:a.zip", "user:../"));
    EXPECT_FALSE(TFile::Unzip("cache:absent.zip", "user:"));

    folder.Write("user/blocked", "");
    EXPECT_FALSE(TFile::Unzip("cache:a.zip", "user:blocked/"));
}

TEST(Unzip, UnsafeNamesRefuseTheArchive) {
    for (const std::string& name : {std::string("../x"), std::string("a/../../x"), std::string("/x"),
                                    std::string("..\\x"), std::string(1024, 'n')}) {
        TTempFolder folder;
        WriteZip(folder.Path("cache/a.zip"), {{"good.txt", "good"}, {name, "bad"}});
        EXPECT_FALSE(TFile::Unzip("cache:a.zip", "user:promo/"));
        EXPECT_FALSE(folder.Has("user/promo")) << name;
        EXPECT_FALSE(folder.Has("user/x")) << name;
    }
}

TEST(Unzip, DamagedEntryIsNotLeftBehind) {
    TTempFolder folder;
    WriteZip(folder.Path("cache/a.zip"), {{"good.txt", "good"}, {"bad.txt", "These bytes are stored"}});
    std::string zip = folder.Read("cache/a.zip");
    zip[zip.find("These")] = 'X';
    folder.Write("cache/a.zip", zip);
    EXPECT_FALSE(TFile::Unzip("cache:a.zip", "user:"));
    EXPECT_EQ(folder.Read("user/good.txt"), "good");
    EXPECT_FALSE(folder.Has("user/bad.txt"));
}
