/*
 * Takes TManifestDownloader through whole updates against a local server. A test publishes a
 * manifest with archives, Fetch brings them in until they are staged, and Commit makes them live.
 * Then the files are read by their ordinary names, where downloaded content covers the bundle's.
 * StartAnew plays a restart of the program. The failing cases all ask for the same: nothing is
 * staged, and the content that was live before can still be read.
 */
#include "game/online/manifest_downloader.h"
#include "tests/support/engine_services.h"
#include "tests/support/promotion_server.h"

#include <csignal>
#include <gtest/gtest.h>
#include <sys/resource.h>

using namespace OV51;

class Downloader : public testing::Test {
protected:
    // The bundle has this file too, with other contents, so reading it tells which copy is in
    // force.
    static constexpr char kNews[] = "promo/news.json";

    // The old downloader is destroyed before the resources are scanned, and the new one is made on
    // top of that scan.
    void StartAnew() { // as the program does
        mDownloader.reset();
        TFile::ScanForResources();
        mDownloader.emplace(str(mServer.Address() + "/manifest.json"), str("cache:promo/"));
    }
    // Fetches what there is, as far as it goes without the game's leave
    TManifestDownloader::EState Fetch() {
        mDownloader->Start();
        // Stops at kStaged, as only a commit leads on from there, or after about ten seconds. The
        // state kIdle means that there was nothing new or that something failed.
        for (int i = 0; i < 20000 && mDownloader->Update(); ++i, usleep(500))
            if (mDownloader->GetState() == TManifestDownloader::kStaged) break;
        return mDownloader->GetState();
    }
    bool Commit() {
        // The result is that of the commit itself. Update then runs on until it has nothing left
        // to do, so the folders are in their final state when this returns.
        const bool live = mDownloader->CommitFiles();
        while (mDownloader->Update()) usleep(500);
        return live;
    }

    TEngineServices                    mEngine{{{std::string("assets/") + kNews, "the bundle's"}}};
    TPromotionServer                   mServer;
    // Declared last, so it is destroyed while the server and the engine still exist.
    std::optional<TManifestDownloader> mDownloader;
};

TEST_F(Downloader, ContentGoesLiveWhenTheGameSaysSo) {
    StartAnew();
    // Nothing is staged yet, so there is nothing to commit.
    EXPECT_FALSE(Commit());
    mServer.PutArchive({{kNews, "first"}, {"promo/only.json", "here"}});
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    EXPECT_EQ(ReadAll(kNews), "the bundle's");
    EXPECT_TRUE(Commit());
    EXPECT_EQ(ReadAll(kNews), "first");
    const size_t requests = mServer.Requests().size();
    EXPECT_EQ(Fetch(), TManifestDownloader::kIdle); // nothing new
    // The one further request is for the manifest; the archives aren't fetched again.
    EXPECT_EQ(mServer.Requests().size(), requests + 1);

    StartAnew();
    // The content is live after a restart without asking the server.
    EXPECT_EQ(ReadAll(kNews), "first");

    // What the second set lacks is the bundle's again, or gone. Both its archives come from one address.
    const std::string archive = TPromotionServer::Zip({{"other.json", "second"}});
    mServer.Put("/o.zip", archive);
    // An archive's files land in the folder of its entry: other.json from promo/a.zip becomes
    // promo/other.json, the one from promo/more/b.zip becomes promo/more/other.json.
    mServer.PutManifest(mServer.Entry("promo/a.zip", "/o.zip", archive) + "," +
                        mServer.Entry("promo/more/b.zip", "/o.zip", archive));
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    EXPECT_TRUE(Commit());
    EXPECT_EQ(ReadAll(kNews), "the bundle's");
    EXPECT_FALSE(TFile::Exists("promo/only.json"));
    EXPECT_EQ(ReadAll("promo/other.json") + ReadAll("promo/more/other.json"), "secondsecond");

    // An empty list is a valid set. Its commit takes away all downloaded content.
    mServer.PutManifest("");
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    EXPECT_TRUE(Commit());
    EXPECT_FALSE(TFile::Exists("promo/other.json"));
}

TEST_F(Downloader, WhateverGoesWrongLeavesTheLiveContent) {
    StartAnew();
    mServer.PutArchive({{kNews, "first"}});
    Fetch();
    ASSERT_TRUE(Commit());

    // A zip file has its directory at the end, so the first 60 bytes alone can't be opened.
    const std::string good = TPromotionServer::Zip({{kNews, "second"}}), cut = good.substr(0, 60);
    // One good file beside one that climbs out of the folder: the whole archive has to be refused.
    const std::string out = TPromotionServer::Zip({{kNews, "second"}, {"../../x", "out"}});
    mServer.Put("/good.zip", good);
    mServer.Put("/cut.zip", cut);
    mServer.Put("/out.zip", out);
    mServer.Put("/page.zip", "<html>");
    std::string elsewhere = mServer.Entry("a.zip", "/good.zip", good);
    // Both hosts have nine characters, and the rest of the entry stays valid. So the foreign host
    // is the only reason to refuse it.
    elsewhere.replace(elsewhere.find("127.0.0.1"), 9, "192.0.2.1");
    // The first five aren't a manifest with a list of entries. The next four have archives that
    // are wrong, absent, cut short or climb out. The last four have a forbidden name or a foreign
    // host; the four backslashes are a single one once C++ and JSON have read them.
    const std::string kManifests[] = {
        "{}",
        "[]",
        "<html>Please log in",
        "{\"files\": 7}",
        "{\"files\": [7]}",
        "{\"files\": [" + mServer.Entry("a.zip", "/page.zip", good) + "]}",
        "{\"files\": [" + mServer.Entry("a.zip", "/absent.zip", good) + "]}",
        "{\"files\": [" + mServer.Entry("a.zip", "/cut.zip", cut) + "]}",
        "{\"files\": [" + mServer.Entry("a.zip", "/out.zip", out) + "]}",
        "{\"files\": [" + mServer.Entry("../../x", "/good.zip", good) + "]}",
        "{\"files\": [" + mServer.Entry("/x", "/good.zip", good) + "]}",
        "{\"files\": [" + mServer.Entry("a\\\\x", "/good.zip", good) + "]}",
        "{\"files\": [" + elsewhere + "]}",
    };
    for (const std::string& manifest : kManifests) {
        mServer.Put("/manifest.json", manifest);
        EXPECT_EQ(Fetch(), TManifestDownloader::kIdle) << manifest;
        EXPECT_FALSE(Commit());
        EXPECT_EQ(ReadAll(kNews), "first");
    }
    // Climbing two folders up from promo/download or promo/assets would lead here.
    EXPECT_FALSE(mEngine.GetFolder().Has("cache/x"));

    // A wrong archive is fetched anew once the server has mended it.
    mServer.Put("/page.zip", good);
    mServer.PutManifest(mServer.Entry("a.zip", "/page.zip", good));
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    EXPECT_TRUE(Commit());
    EXPECT_EQ(ReadAll(kNews), "second");
}

TEST_F(Downloader, OnlyArchivesOfTheLiveContentAreKept) {
    StartAnew();
    const std::string first = TPromotionServer::Zip({{"promo/1.json", "1"}}),
                      second = TPromotionServer::Zip({{"promo/2.json", "2"}});
    // Offers the archive under this name and returns its entry for a manifest.
    const auto put = [&](const char* name, const std::string& archive) {
        mServer.Put(std::string("/") + name, archive);
        return mServer.Entry(name, std::string("/") + name, archive);
    };
    const std::filesystem::path root = TFile::TranslateResource("cache:promo", false).to_string();
    const auto                  has = [&](const char* name) { return std::filesystem::exists(root / name); };
    // The doubled slash must not confuse the comparison with the file's real path, or the archive
    // would be removed as unknown.
    const std::string           kept = put("sub//a.zip", first);
    mServer.PutManifest(kept + "," + put("old/b.zip", second));
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    ASSERT_TRUE(Commit());
    EXPECT_TRUE(has("download/sub/a.zip") && has("download/old/b.zip"));

    // What has arrived for content that isn't live yet stays, too.
    mEngine.GetFolder().Write("elsewhere/c.zip", "mine");
    // A link in the download folder that leads outside. Tidying up has to remove the link without
    // touching what it points to.
    std::filesystem::create_symlink(mEngine.GetFolder().Path("elsewhere").to_string(),
                                    root / "download/link");
    mServer.PutManifest(kept + "," + put("new.zip", second));
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    EXPECT_TRUE(has("download/old/b.zip") && has("download/new.zip"));
    ASSERT_TRUE(Commit());
    EXPECT_TRUE(has("download/sub/a.zip") && has("download/new.zip"));
    // exists follows links, and the target is still there as the next line shows. So false for the
    // link means that the link itself is gone.
    EXPECT_FALSE(has("download/old") || has("download/link") || has("obsolete"));
    EXPECT_TRUE(mEngine.GetFolder().Has("elsewhere/c.zip"));
}

TEST_F(Downloader, AFullDiskLeavesTheLiveContent) {
    StartAnew();
    mServer.PutArchive({{kNews, "first"}});
    Fetch();
    ASSERT_TRUE(Commit());

    const std::string news(200000, 'x'); // which an archive holds in little room
    mServer.PutArchive({{kNews, news}});
    // Writing past the limit raises this signal, which ends the process by default. Ignored, it
    // lets the write fail with an error as on a full disk.
    signal(SIGXFSZ, SIG_IGN);
    rlimit room{};
    getrlimit(RLIMIT_FSIZE, &room);
    for (const rlim_t left : {100, 100000}) { // not even the archive fits, or not what is in it
        // Only the soft limit is lowered. The hard one stays, so that the old value can be
        // restored without privileges.
        const rlimit little{left, room.rlim_max};
        setrlimit(RLIMIT_FSIZE, &little);
        const auto state = Fetch();
        const bool live = Commit();
        // The limit holds for the whole process, so it is lifted before the checks write their
        // messages.
        setrlimit(RLIMIT_FSIZE, &room);
        EXPECT_EQ(state, TManifestDownloader::kIdle) << left;
        EXPECT_FALSE(live);
        EXPECT_EQ(ReadAll(kNews), "first");
    }
    // With room again the same downloader succeeds, so the failures left nothing behind that
    // blocks it.
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    EXPECT_TRUE(Commit());
    EXPECT_EQ(ReadAll(kNews), news);
}

TEST_F(Downloader, OnlyPicturesAndTextsForItsWindowsComeIn) {
    StartAnew();
    // Files are left out by their ending or because they lie outside promo. Unlike a name that
    // climbs out of the folder, they don't spoil the archive, and the picture still arrives.
    mServer.PutArchive({{kNews, "first"},
                        {"promo/run.lua", "x"},
                        {"promo/run.LUA", "x"},
                        {"promo/figure.xml", "x"},
                        {"promo/figure.ani", "x"},
                        {"scripts/mainmenu.lua", "x"},
                        {"config/new.json", "x"},
                        {"settings.json", "x"},
                        {"promo/a.png", "picture"}});
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    ASSERT_TRUE(Commit());
    EXPECT_EQ(ReadAll("promo/a.png"), "picture");
    for (const char* name : {"promo/run.lua", "promo/figure.xml", "promo/figure.ani", "scripts/mainmenu.lua",
                             "config/new.json", "settings.json"})
        EXPECT_FALSE(TFile::Exists(name)) << name;
}

TEST_F(Downloader, AnEndInTheMiddleOfTheSwapLosesNothing) {
    StartAnew();
    mServer.PutArchive({{kNews, "first"}});
    Fetch();
    ASSERT_TRUE(Commit());
    mServer.PutArchive({{kNews, "second"}});
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    // Moves the live files aside by hand, as if the program had ended between clearing the old set
    // away and putting the new one in its place.
    ASSERT_TRUE(TFile::Rename("cache:promo/assets/", "cache:promo/obsolete/"));

    StartAnew();
    // The restart has to bring the old set back from promo/obsolete.
    EXPECT_EQ(ReadAll(kNews), "first");
    ASSERT_EQ(Fetch(), TManifestDownloader::kStaged);
    EXPECT_TRUE(Commit());
    EXPECT_EQ(ReadAll(kNews), "second");
}

TEST_F(Downloader, OnlySafeAddressesAreAsked) {
    // No address, plain http to another machine, and a local file.
    for (const char* address : {"", "http://example.org/manifest.json", "file:///etc/passwd"}) {
        mDownloader.emplace(str(address), str("cache:promo/"));
        EXPECT_FALSE(mDownloader->Start()) << address;
        EXPECT_FALSE(mDownloader->Update());
    }
    // A refused address doesn't even lead to an empty folder.
    EXPECT_FALSE(mEngine.GetFolder().Has("cache/promo"));
}
