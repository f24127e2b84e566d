/*
 * Checks how names without a prefix find their data: in .qkp archives, loose files,
 * asset_map.json, folders scanned later and memory. The tests write a bundle below assets, call
 * ScanForResources to register its names, then read by name. Number and Archive build archives
 * byte by byte, so that the broken ones can differ from a good one in a single field. The order of
 * scans matters, since a later one replaces names that an earlier one registered.
 */
#include "engine/files/file.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>
#include <thread>

using namespace OV51;

// Four bytes, lowest first, whatever the machine's own order: 300 becomes 2c 01 00 00.
static std::string Number(unsigned value) {
    return {char(value), char(value >> 8), char(value >> 16), char(value >> 24)};
}

// A packed archive with these members in this order
static std::string Archive(const std::vector<std::pair<std::string, std::string>>& members) {
    // Data starts behind the whole index: 8 bytes of magic and count, then for each member a
    // length byte, the name and two numbers of 4 bytes. A single a.txt takes 9 + 5, so its data
    // starts at 22.
    size_t offset = 8;
    for (const auto& [name, data] : members) offset += 9 + name.size();
    std::string index = "QKPK" + Number(unsigned(members.size())), bytes;
    for (const auto& [name, data] : members) {
        // The length is one byte, so names may have at most 255 characters. The offset counts from
        // the start of the archive.
        index += char(name.size()) + name + Number(unsigned(offset + bytes.size())) +
                 Number(unsigned(data.size()));
        bytes += data;
    }
    return index + bytes;
}

static std::vector<std::string> Names(const str& folder, bool recursive) {
    std::vector<std::string> names;
    // The name goes back in with each call and tells GetNextFile where to go on; the empty one
    // starts the listing.
    for (str name; TFile::GetNextFile(folder, &name, recursive);) names.push_back(name.to_string());
    return names;
}

// Each of the five names is overridden one stage further than the one before: archive, loose file,
// asset map, localisation, download. Its content tells which stage won.
TEST(Resources, LaterStageWins) {
    TTempFolder folder;
    folder.Write("assets/1.qkp", Archive({{"Packed.txt", "archive"},
                                          {"loose.txt", "archive"},
                                          {"map.txt", "archive"},
                                          {"local.txt", "archive"},
                                          {"down.txt", "archive"}}));
    for (const char* name : {"loose.txt", "map.txt", "local.txt", "down.txt"})
        folder.Write("assets/" + std::string(name), "loose");
    folder.Write("assets/other/Source.txt", "map");
    folder.Write("assets/asset_map.json", R"({"asset": [ // comments are allowed
        {"dest": "assets/Map.txt",   "src": "assets/other/Source.txt"},
        {"dest": "assets/local.txt", "src": "assets/other/Source.txt"},
        {"dest": "assets/down.txt",  "src": "assets/other/Source.txt"}]})");
    folder.Write("localization/en/local.txt", "localised");
    folder.Write("localization/en/down.txt", "localised");
    folder.Write("cache/download/Down.txt", "download");

    TFile::ScanForResources();
    // These two scans have to follow ScanForResources in this order, or down.txt would not end up
    // as the download.
    TFile::ScanFolderForResources("localization/en", ".");
    TFile::ScanFolderForResources(folder.Path("cache/download"), ".");
    EXPECT_EQ(ReadAll("packed.txt"), "archive");
    EXPECT_EQ(ReadAll("loose.txt"), "loose");
    EXPECT_EQ(ReadAll("map.txt"), "map");
    EXPECT_EQ(ReadAll("local.txt"), "localised");
    EXPECT_EQ(ReadAll("down.txt"), "download");
    EXPECT_EQ(ReadAll("assets/down.txt"), "download");
    // With :: the path itself is read, past the map and both later folders.
    EXPECT_EQ(ReadAll("::assets/down.txt"), "loose");
    EXPECT_EQ(ReadAll("other/source.txt"), "map"); // a mixed-case file under its lower-case name
    // Only the lower-case name is registered for a member, and a member of an archive cannot be
    // deleted.
    EXPECT_FALSE(TFile::Exists("Packed.txt"));
    EXPECT_FALSE(TFile::DeleteFile("packed.txt"));
    // A name with several sources is listed once, in sorted order. other/source.txt is missing
    // because the listing does not go into folders. The cursor picture is registered without any
    // file of this test.
    EXPECT_EQ(Names("", false),
              (std::vector<std::string>{"1.qkp", "__systemcursor__.png", "asset_map.json", "down.txt",
                                        "local.txt", "loose.txt", "map.txt", "packed.txt"}));
}

TEST(Resources, Listing) {
    TTempFolder folder;
    for (const char* name : {"sounds/a.ogg", "sounds/sub/b.ogg", "sounds2/c.ogg"})
        folder.Write("assets/" + std::string(name), "");
    TFile::ScanForResources();
    using Names_ = std::vector<std::string>;
    EXPECT_EQ(Names("sounds", false), Names_{"sounds/a.ogg"});
    // A recursive listing compares only the beginning of names, so "sounds" takes in sounds2 as
    // well. The closing slash keeps it to the one folder.
    EXPECT_EQ(Names("sounds", true), (Names_{"sounds/a.ogg", "sounds/sub/b.ogg", "sounds2/c.ogg"}));
    EXPECT_EQ(Names("sounds/", true), (Names_{"sounds/a.ogg", "sounds/sub/b.ogg"}));
}

TEST(Resources, MaskedNames) {
    TTempFolder folder;
    // final.txt lists names to hide, parted by spaces or line ends and whatever their case.
    // first.txt stands before the -* and stays visible; Second.txt and the folder sub come after
    // it and are hidden.
    folder.Write("final.txt", "first.txt -* Second.txt\r\nsub");
    folder.Write("assets/a.qkp", Archive({{"second.txt", ""}, {"packed.txt", ""}}));
    for (const char* name : {"first.txt", "second.txt", "sub/a.txt"})
        folder.Write("assets/" + std::string(name), "");
    TFile::ScanForResources();
    EXPECT_TRUE(TFile::Exists("first.txt"));
    // Hidden twice over: the loose file and the member of the same name in the archive.
    EXPECT_FALSE(TFile::Exists("second.txt"));
    EXPECT_TRUE(TFile::Exists("packed.txt"));
    EXPECT_FALSE(TFile::Exists("sub/a.txt"));
    // After this call the mask on second.txt no longer holds.
    EXPECT_FALSE(TFile::InternalAddFileMask("second.txt", false));
    EXPECT_TRUE(TFile::FileAllowed("second.txt"));
}

TEST(Resources, MemoryFiles) {
    TTempFolder folder;
    TFile::AddMemoryFile("Built/In.txt", "abc", 3);
    EXPECT_EQ(ReadAll("built/in.txt"), "abc");
    // Null data of size 0 takes the name away again, also when given in mixed case.
    TFile::AddMemoryFile("Built/In.txt", nullptr, 0);
    EXPECT_FALSE(TFile::Exists("built/in.txt"));
    TFile::AddMemoryFile("b", "abc", 3);
    // Unlike a member of an archive, a memory file can be deleted by name.
    EXPECT_TRUE(TFile::DeleteFile("b"));
    EXPECT_FALSE(TFile::Exists("b"));
}

// The same paths must work when everything is inside one archive, even the asset map that names
// another member as its source.
TEST(Resources, PackedBundleReadsLikeALooseOne) {
    TTempFolder folder;
    folder.Write("assets/all.qkp",
                 Archive({{"settings.xml", "<settings/>"},
                          {"ui/sub/button.txt", "button"},
                          {"asset_map.json",
                           R"({"asset": [{"dest": "assets/b.txt", "src": "assets/ui/sub/button.txt"}]})"}}));
    EXPECT_EQ(ReadAll("::assets/settings.xml"), "<settings/>"); // before any scan
    TFile::ScanForResources();
    EXPECT_EQ(ReadAll("b.txt"), "button");
    EXPECT_EQ(ReadAll("::assets/ui/sub/button.txt"), "button");
    EXPECT_FALSE(TFile().Open("::assets/settings.xml", kFileWrite));
    EXPECT_TRUE(TFile::DirectoryExists("assets/ui/"));
    // Folders of an archive exist only through the names of its members. The "u" of "ui" must not
    // pass for a folder of its own.
    EXPECT_FALSE(TFile::DirectoryExists("assets/u/"));
}

TEST(Resources, HostileArchives) {
    TTempFolder       folder;
    const std::string good = Archive({{"a.txt", "0123456789"}});
    // The count promises two billion records, but only one is whole: x, at offset 0 with 4 bytes,
    // which is the archive's own magic. The second breaks off within its name.
    folder.Write("assets/1count.qkp",
                 "QKPK" + Number(0x7fffffff) + std::string("\1x\0\0\0\0\4\0\0\0", 10) + "\5c");
    // Read as a signed number this count is negative. a.txt is intact here and in the next
    // archive, so its absence shows that both were refused whole.
    folder.Write("assets/2negative.qkp", "QKPK" + Number(0x80000001) + good.substr(8));
    folder.Write("assets/3magic.qkp", "QKPX" + good.substr(4));
    // o is longer than the archive. For p, 0xfffffff0 + 32 wraps to 16 in 32 bits and would pass a
    // check on the sum alone. q is in order and must survive its bad neighbours.
    folder.Write("assets/4outside.qkp", "QKPK" + Number(3) + "\1o" + Number(12) + Number(0xffffffff) + "\1p" +
                                            Number(0xfffffff0) + Number(32) + "\1q" + Number(0) + Number(4));
    folder.Write("assets/5empty.qkp", "");
    // An archive lying in the cache must not be taken up by the scan and supply the game's
    // settings.
    folder.Write("cache/downloaded.qkp", Archive({{"settings.xml", "taken over"}}));
    TFile::ScanForResources();
    EXPECT_EQ(ReadAll("x"), "QKPK"); // whole records count, however many are missing
    EXPECT_FALSE(TFile::Exists("a.txt"));
    EXPECT_FALSE(TFile::Exists("o"));
    EXPECT_FALSE(TFile::Exists("p"));
    EXPECT_EQ(ReadAll("q"), "QKPK");
    EXPECT_FALSE(TFile::Exists("settings.xml"));

    // Cut short after its index was read: what is left is what comes.
    folder.Write("assets/sub/cut.qkp", good);
    TFile::ScanForResources();
    // The index still promises 10 bytes at offset 22, but 32 - 7 = 25 bytes are left, so 3 can be
    // read.
    folder.Write("assets/sub/cut.qkp", good.substr(0, good.size() - 7));
    char  bytes[10];
    TFile file;
    ASSERT_TRUE(file.Open("a.txt"));
    EXPECT_EQ(file.Read(bytes, 10), 3u);
    EXPECT_TRUE(file.AtEOF());
}

// Sources that are no plain paths, wrong types, missing fields, a wrong shape, text that breaks
// off, and 100000 open brackets, which would exhaust the stack of a parser that recurses without
// limit. None may register x or stop the scan with a crash.
TEST(Resources, HostileAssetMaps) {
    for (
        const std::string& map : std::vector<std::string>{
            R"({"asset": [{"dest": "assets/x", "src": "&4096,100"}, {"dest": "assets/x", "src": "@0:0,100"}]})",
            R"({"asset": [{"dest": 1, "src": []}, 5, null, {"dest": "elsewhere/x", "src": "a"}, {"dest": "assets/x"}]})",
            R"({"asset": {"dest": "assets/x"}})", R"([1, 2])", "{", "", std::string(100000, '[')}) {
        TTempFolder folder;
        folder.Write("assets/asset_map.json", map);
        TFile::ScanForResources();
        EXPECT_FALSE(TFile::Exists("x")) << map.substr(0, 100);
    }
}

// A scan registers archives while other threads open their members.
TEST(Resources, ScanWhileMembersOpen) {
    TTempFolder folder;
    folder.Write("assets/a.qkp", Archive({{"a.txt", "member"}}));
    TFile::ScanForResources();
    std::atomic<int>         read = 0;
    std::vector<std::thread> threads;
    for (int i = 0; i < 3; ++i)
        threads.emplace_back([&] {
            // Adds 1 for each read that gave the right content, so three threads of 200 reads must
            // come to 600.
            for (int n = 0; n < 200; ++n) read += ReadAll("a.txt") == "member";
        });
    // Registers the same archive again and again while the threads look up its member.
    for (int n = 0; n < 50; ++n) TFile::ScanFolderForResources("assets", "");
    // Joined before the count is read and before the temp folder goes away.
    for (std::thread& thread : threads) thread.join();
    EXPECT_EQ(read, 600);
}
