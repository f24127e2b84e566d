/*
 * Tests the store of the players' preferences through its files: a TPrefsDB writes values and goes
 * out of scope, the test harms, deletes, locks or swaps files, and a new TPrefsDB shows what is
 * left. Four files matter, the database, its copy and two for the key. The Prefs fixture
 * configures the game's key before a test body runs, Edit changes the database past the store, and
 * FilesLike counts the files that were set aside. PrefsOfFour adds four players whose names and
 * sums fit in one string to compare.
 */
#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "engine/storage/database.h"
#include "engine/storage/defaults_store.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

#include <csignal>
#include <sys/stat.h>
#include <sys/wait.h>

using namespace OV51;

namespace {

// These names are for TFile, which takes "user:"; mFolder takes the same files as "user/...".
constexpr const char *kCopy = "user:prefsdb.dat.copy",
                     *kKeys[] = {"user:install.txt", "user:install.txt.copy"};

class Prefs : public testing::Test {
protected:
    // Set in the constructor, since the constructor of PrefsOfFour already opens a store and needs
    // the key by then.
    Prefs() { TPlatform::SetConfig(TPlatform::kEncryptionKey, "the game's key"); }
    ~Prefs() override { TConfig::Clear(); }

    // The ASSERT leaves only this function: after a failure here the test is marked as failed, but
    // its body runs on.
    void Edit(const char* sql) {
        TDatabase database;
        ASSERT_TRUE(database.Open(mFolder.Path("user/prefsdb.dat")) && database.Run(sql))
            << database.GetError().get_utf8();
    }
    // Matches a part anywhere in the name, so "install.txt" would count "install.txt.copy" too.
    int FilesLike(const std::string& part) {
        int count = 0;
        for (const auto& entry : std::filesystem::directory_iterator(mFolder.Path("user").to_string()))
            count += entry.path().filename().string().find(part) != std::string::npos;
        return count;
    }

    TTempFolder mFolder;
};

// Nothing here calls Save, so the end of the inner block, where the first store is destroyed, is
// the last chance for the values to reach the file.
TEST_F(Prefs, ValuesAreSeenAtOnceAndThereAgainAfterTheEnd) {
    {
        TPrefsDB prefs;
        EXPECT_EQ(prefs.GetInt("musiclevel", 750, 0), 750);
        EXPECT_EQ(prefs.GetInt("musiclevel", 900, 0), 900); // reading stored nothing
        EXPECT_EQ(prefs.GetUserCount(), 0);
        prefs.SetInt("level", -7, -1);
        prefs.SetFloat("level", 0.5f, 1);
        // A quote, a line break and a letter outside ASCII would not survive if the text were
        // pasted into an SQL statement or cut at the line.
        prefs.SetStr("name", "Zoë \n'", 1);
        prefs.SetStr("gone", "x", 1, true);
        prefs.Erase("gone", 1);
        // Neither number is one of a user. If they were taken, the count of users at the end would
        // not be 2.
        prefs.SetInt("wild", 1, 1 << 30);
        prefs.SetInt("wild", 1, -2);
        EXPECT_EQ(prefs.GetStr("gone", "-", 1), "-");
        EXPECT_EQ(prefs.GetInt("level", 0, -1), -7);
    }
    TPrefsDB prefs;
    EXPECT_EQ(prefs.GetInt("level", 0, -1), -7);
    EXPECT_EQ(prefs.GetFloat("level", 0, 1), 0.5f);
    EXPECT_EQ(prefs.GetStr("name", "", 1), "Zoë \n'");
    EXPECT_EQ(prefs.GetStr("gone", "-", 1), "-");
    // Keys differ by case, and the next line shows that a value of user 1 is not seen by user 0.
    EXPECT_EQ(prefs.GetStr("Name", "-", 1), "-");
    EXPECT_EQ(prefs.GetStr("name", "-", 0), "-");
    // Only users -1 and 1 have values: -1 does not count, and 1 is the highest number, so users 0
    // and 1 make 2.
    EXPECT_EQ(prefs.GetUserCount(), 2);
}

TEST_F(Prefs, OtherTypesAreConverted) {
    TPrefsDB prefs;
    prefs.SetInt("int", 12, 0);
    prefs.SetFloat("float", 1e30f, 0);
    prefs.SetStr("text", "3.5 apples", 0);
    prefs.SetStr("word", "apples", 0);
    EXPECT_EQ(prefs.GetStr("int", "", 0), "12");
    EXPECT_EQ(prefs.GetFloat("int", 0, 0), 12);
    // 1e30 does not fit into an int, and a plain cast of it would be undefined, so the greatest
    // int is expected.
    EXPECT_EQ(prefs.GetInt("float", 0, 0), INT32_MAX);
    EXPECT_EQ(prefs.GetInt("text", 0, 0), 3);
    EXPECT_EQ(prefs.GetFloat("text", 0, 0), 3.5f);
    // The default stands in for a missing key only: "word" exists, and its text has no number in
    // front, so the answer is 0 and not 9.
    EXPECT_EQ(prefs.GetInt("word", 9, 0), 0);
}

TEST_F(Prefs, DeletingAProfileMovesTheOthersDown) {
    {
        TPrefsDB prefs;
        for (const char* name : {"Ann", "Ben", "Cid"}) prefs.SetStr("name", name, prefs.AddUser());
        // The names are saved before the deletion and the hat is set after the save, so the
        // deletion has to deal with both stored and fresh values.
        prefs.Save();
        prefs.SetStr("hat", "red", 1);
        prefs.DeleteUser(1);
        // Cid has moved from 2 to 1, which makes 2 the next free number again.
        EXPECT_EQ(prefs.AddUser(), 2);
    }
    TPrefsDB prefs;
    EXPECT_EQ(prefs.GetUserCount(), 3);
    // The new user 2 has no name and adds nothing. Had Cid's old entry stayed behind, this would
    // read "AnnCidCid".
    EXPECT_EQ(prefs.GetStr("name", "", 0) + prefs.GetStr("name", "", 1) + prefs.GetStr("name", "", 2),
              "AnnCid");
    // Ben's hat must go with him, not pass to Cid, who now has his number.
    EXPECT_EQ(prefs.GetStr("hat", "", 1) + prefs.GetStr("hat", "", 2), "");
}

TEST_F(Prefs, NobodyElseReadsOrChangesThem) {
    {
        TPrefsDB prefs;
        // The same text under each key: if the stored form were not tied to its key, swapping two
        // values below would go unnoticed.
        for (const char* key : {"a", "b", "c", "d"}) prefs.SetStr(key, "Quilla", 0);
    }
    struct stat info;
    for (const char* file :
         {"user/prefsdb.dat", "user/prefsdb.dat.copy", "user/install.txt", "user/install.txt.copy"}) {
        EXPECT_EQ(mFolder.Read(file).find("Quilla"), std::string::npos);
        ASSERT_EQ(stat(mFolder.Path(file).get_utf8(), &info), 0);
        EXPECT_EQ(info.st_mode & 0777, 0600u) << file;
    }
    // Without this the store could take the good values from the copy, and the test would not show
    // how changed ones are treated.
    TFile::DeleteFile(kCopy);
    // Swaps the stored values of "a" and "b" by way of a second table, as the first UPDATE already
    // overwrites one of them, and replaces the first byte of "c". The CAST is needed because ||
    // gives text in SQLite, not a blob. "d" stays as it was.
    Edit("CREATE TABLE t AS SELECT * FROM pref;"
         "UPDATE pref SET value = (SELECT value FROM t WHERE key = 'b') WHERE key = 'a';"
         "UPDATE pref SET value = (SELECT value FROM t WHERE key = 'a') WHERE key = 'b';"
         "UPDATE pref SET value = CAST(x'00' || substr(value, 2) AS BLOB) WHERE key = 'c'");
    TPrefsDB    prefs;
    std::string values;
    for (const char* key : {"a", "b", "c", "d"}) values += prefs.GetStr(key, "-", 0).to_string();
    // The three changed values read as the default "-", and the one left alone is still there: a
    // bad value does not take the others with it.
    EXPECT_EQ(values, "---Quilla");
}

TEST_F(Prefs, AFileWithAnotherKeyWaitsForItsOwn) {
    { TPrefsDB().SetInt("a", 1, -1); }
    // Must be read before the files go, as it is the only way back to the first database.
    const std::string key = mFolder.Read("user/install.txt");
    for (const char* file : kKeys) TFile::DeleteFile(file);
    {
        TPrefsDB prefs;
        EXPECT_EQ(prefs.GetTrouble(), TPrefsDB::kStartedAnew);
        // The old value 1 cannot be read with the new key, so the default comes back; the 2 set
        // next belongs to the new database.
        EXPECT_EQ(prefs.GetInt("a", 0, -1), 0);
        prefs.SetInt("a", 2, -1);
    }
    EXPECT_EQ(TPrefsDB().GetInt("a", 0, -1), 2);
    EXPECT_EQ(FilesLike("prefsdb.dat.bad"), 1);
    // With the first key back, the value is 1 again and not 2, and there is still just one
    // database set aside, so changing keys does not pile up files.
    mFolder.Write("user/install.txt", key);
    TPrefsDB prefs;
    EXPECT_EQ(prefs.GetInt("a", 0, -1), 1);
    EXPECT_EQ(prefs.GetTrouble(), TPrefsDB::kNoTrouble);
    EXPECT_EQ(FilesLike("prefsdb.dat.bad"), 1);
}

TEST_F(Prefs, WithoutTheGamesKeyNothingIsTouched) {
    { TPrefsDB().SetInt("a", 1, -1); }
    TPlatform::SetConfig(TPlatform::kEncryptionKey, "");
    {
        TPrefsDB prefs;
        // The 2 must stay in memory: Save reports failure, and the store opened after the key is
        // back still finds the 1.
        prefs.SetInt("a", 2, -1);
        EXPECT_FALSE(prefs.Save());
        EXPECT_EQ(prefs.GetTrouble(), TPrefsDB::kNotSaving);
    }
    TPlatform::SetConfig(TPlatform::kEncryptionKey, "the game's key");
    EXPECT_EQ(TPrefsDB().GetInt("a", 0, -1), 1);
    EXPECT_EQ(FilesLike(".bad"), 0);
}

// Whatever part of the file is lost, and the copy with it, the game goes on saving, and what could be read stays.
TEST_F(Prefs, ADamagedFileIsSetAsideAndItsRestIsKept) {
    // Hides the array of the same name above. With 150 keys for each of three users, one lost
    // piece of the file touches only some of them.
    constexpr int    kKeys = 150;
    constexpr size_t kSector = 512;
    const auto       key = [](int i) { return str::getFormatted("%d_key", i); };
    {
        TPrefsDB prefs;
        for (int user = 0; user < 3; ++user)
            for (int i = 0; i < kKeys; ++i) prefs.SetInt(key(i), i, user);
    }
    const std::string whole = mFolder.Read("user/prefsdb.dat");
    int               kept = 0, starts = 0;
    // Starts the game once with the given bytes as its database: counts which values of user 1
    // came through, overwrites them, saves, and checks with a second store that the new ones are
    // there. Its ASSERTs leave only the lambda, hence the ASSERT_NO_FATAL_FAILURE around each
    // call.
    const auto        start = [&](const std::string& bytes) {
        ++starts;
        // Each start leaves a new copy behind, from which the next one could restore what this
        // test wants lost.
        TFile::DeleteFile(kCopy);
        mFolder.Write("user/prefsdb.dat", bytes);
        {
            TPrefsDB prefs;
            // -1 equals none of the stored numbers, which begin at 0, so a lost value is not
            // counted as kept.
            for (int i = 0; i < kKeys; ++i) kept += prefs.GetInt(key(i), -1, 1) == i;
            // One more than before, so that the check after the save cannot pass with an old
            // value.
            for (int i = 0; i < kKeys; ++i) prefs.SetInt(key(i), i + 1, 1);
            ASSERT_TRUE(prefs.Save());
        }
        TPrefsDB prefs;
        for (int i = 0; i < kKeys; ++i) ASSERT_EQ(prefs.GetInt(key(i), -1, 1), i + 1);
        ASSERT_EQ(prefs.GetTrouble(), TPrefsDB::kNoTrouble);
    };
    for (size_t at = 0; at < whole.size(); at += kSector) {
        SCOPED_TRACE(at);
        ASSERT_NO_FATAL_FAILURE(start(std::string(whole).replace(at, kSector, kSector, '\0')));
    }
    // Asks that on average more than half of the 150 values survive a start: after 8 starts, more
    // than 600 of 1200. It stands before the cases below because they lose far more and would
    // spoil the average.
    EXPECT_GT(kept, starts * kKeys / 2);

    // The versions of the format for writing and for reading stand in the file's header.
    for (const size_t version : {18, 19}) {
        SCOPED_TRACE(version);
        // SQLite knows 1 and 2 here. With a 7 at byte 18 it would only read the file, and with a 7
        // at byte 19 not even that.
        ASSERT_NO_FATAL_FAILURE(start(std::string(whole).replace(version, 1, 1, '\7')));
    }
    ASSERT_NO_FATAL_FAILURE(start(std::string(5000, '?')));
    ASSERT_NO_FATAL_FAILURE(start(whole.substr(0, whole.size() / 2)));
}

// Each player's score is the level times the player's number, and the levels 0 to 50 add up to
// 1275, so the sums are 0, 1275, 2550 and 3825. Values that end up with the wrong player change
// the string. Ann's zeros look like the default, so only her name shows whether she was lost.
class PrefsOfFour : public Prefs {
protected:
    PrefsOfFour() {
        TPrefsDB prefs;
        for (const char* name : {"Ann", "Ben", "Cid", "Dot"}) {
            const int user = prefs.AddUser();
            prefs.SetStr("name", name, user);
            for (int level = 0; level < 51; ++level) prefs.SetInt(Score(level), level * user, user);
        }
    }
    static str  Score(int level) { return str::getFormatted("0_levelscore%d", level); }
    // Opens a store of its own, so calling this is a new start of the game, and any repair happens
    // in here.
    std::string Players() {
        TPrefsDB    prefs;
        std::string players;
        for (int user = 0; user < prefs.GetUserCount(); ++user) {
            int sum = 0;
            for (int level = 0; level < 51; ++level) sum += prefs.GetInt(Score(level), 0, user);
            players += str::getFormatted("%s %d ", prefs.GetStr("name", "-", user), sum).to_string();
        }
        return players;
    }
    // Flips the bits rather than writing a fixed byte, so that each byte really changes, as 0x41
    // becomes 0xBE.
    void Damage(size_t at, size_t count) {
        std::string bytes = mFolder.Read(kFile);
        ASSERT_LE(at + count, bytes.size());
        for (size_t i = at; i < at + count; ++i) bytes[i] = char(~bytes[i]);
        mFolder.Write(kFile, bytes);
    }

    static constexpr const char *kFile = "user/prefsdb.dat", *kWhole = "Ann 0 Ben 1275 Cid 2550 Dot 3825 ";
};

TEST_F(PrefsOfFour, NoDamageCostsAnything) {
    const std::string                                  whole = mFolder.Read(kFile);
    // The damages are run one after the other in the same folder, so each also relies on the start
    // before it having mended the files.
    std::vector<std::pair<str, std::function<void()>>> damages = {
        {"emptied", [&] { mFolder.Write(kFile, ""); }},
        {"emptied, with a log beside it",
         [&] {
             mFolder.Write(kFile, "");
             mFolder.Write(std::string(kFile) + "-wal", whole);
             mFolder.Write(std::string(kFile) + "-shm", whole);
         }},
        {"missing", [&] { TFile::DeleteFile("user:prefsdb.dat"); }},
        {"cut", [&] { mFolder.Write(kFile, whole.substr(0, whole.size() / 2)); }},
        {"not one of ours", [&] { mFolder.Write(kFile, std::string(5000, '?')); }},
        {"of another version", [&] { Edit("PRAGMA user_version = 7"); }},
        {"without a player", [&] { Edit("DELETE FROM profile WHERE pos = 2"); }},
        {"with players in another order", [&] { Edit("UPDATE profile SET pos = 9 WHERE pos = 1"); }},
        {"with a changed value",
         [&] { Edit("UPDATE pref SET value = zeroblob(40) WHERE key = 'name' AND profile = 1"); }},
    };
    constexpr size_t kSector = 4096;
    // The function runs after this loop has ended, so it needs its own copy of the position.
    for (size_t at = 0; at < whole.size(); at += kSector)
        damages.emplace_back(str::getFormatted("without the sector at %d", int(at)), [&, at] {
            mFolder.Write(kFile, std::string(whole).replace(at, kSector, kSector, '\0'));
        });
    for (const auto& [what, damage] : damages) {
        SCOPED_TRACE(what.get_utf8());
        damage();
        // Only the start that meets the damage reports it. This temporary store is gone before
        // Players opens the next one, which must find everything in order.
        EXPECT_EQ(TPrefsDB().GetTrouble(), TPrefsDB::kStartedAnew);
        EXPECT_EQ(Players(), kWhole);
        EXPECT_EQ(TPrefsDB().GetTrouble(), TPrefsDB::kNoTrouble);
    }
    {
        TPrefsDB prefs;
        prefs.SetStr("name", "Bea", 1, true);
        // Only the database is hit, after the new name was set, so Bea must come from elsewhere,
        // with Ben's scores still in place.
        Damage(0, whole.size()); // while the game runs
    }
    EXPECT_EQ(Players(), "Ann 0 Bea 1275 Cid 2550 Dot 3825 ");
}

// Whether the game ends in order or not, after the save or before it
TEST_F(PrefsOfFour, WhoIsForgottenStaysForgotten) {
    // Deletes the first player in a child process that ends by _exit, which runs no destructors:
    // what the store does when it is closed never happens.
    const auto forget = [](bool saves) { // and is killed
        const pid_t child = fork();
        if (child == 0) {
            TPrefsDB prefs;
            prefs.DeleteUser(0);
            if (saves) prefs.Save();
            _exit(0);
        }
        // The child must be gone before the test touches the files.
        waitpid(child, nullptr, 0);
    };
    // With the database emptied, the answer can come only from the copy, where a deleted player
    // might have stayed.
    const auto playersFromTheCopy = [&] {
        mFolder.Write(kFile, "");
        return Players();
    };
    TPrefsDB().DeleteUser(1);
    EXPECT_EQ(playersFromTheCopy(), "Ann 0 Cid 2550 Dot 3825 ");
    forget(true);
    EXPECT_EQ(playersFromTheCopy(), "Cid 2550 Dot 3825 ");
    forget(true);
    // Cid went with the call before, so this one deletes Dot but ends without saving: Dot is still
    // there in the next line.
    forget(false);
    EXPECT_EQ(playersFromTheCopy(), "Dot 3825 ");
    forget(true);
    EXPECT_EQ(playersFromTheCopy(), "");
}

TEST_F(PrefsOfFour, EitherFileOfTheKeyOpensThem) {
    // The first 44 characters are used further down as a key file on their own.
    const std::string whole = mFolder.Read("user/install.txt"), key = whole.substr(0, 44);
    const std::string other = "AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA=";
    // Also removes the file, so that the next damaged one gets the plain name again instead of one
    // with a number.
    const auto        takeAside = [&](const std::string& number = "") {
        const std::string kept = mFolder.Read("user/install.txt.bad" + number);
        TFile::DeleteFile(str("user:install.txt.bad" + number));
        return kept;
    };
    // Spoils one of the two files at a time and leaves the other good. The exchange of "a" and "b"
    // makes sure that a letter really changes while the text still looks like a key.
    for (const char* file : {"user/install.txt", "user/install.txt.copy"})
        for (const std::string& damaged :
             {std::string(), std::string(whole).replace(5, 1, "~"), whole.substr(0, 30),
              std::string(whole).replace(5, 1, whole[5] == 'a' ? "b" : "a"), std::string(whole.size(), '\0'),
              std::string(5000, 'x'), other}) {
            SCOPED_TRACE(file + (": " + damaged.substr(0, 50)));
            mFolder.Write(file, damaged);
            EXPECT_EQ(Players(), kWhole);
            // Players must not just find the key but also mend both files, or the next damage
            // would meet one that is already bad.
            EXPECT_EQ(mFolder.Read("user/install.txt"), whole);
            EXPECT_EQ(mFolder.Read("user/install.txt.copy"), whole);
            // What was replaced is kept word for word, such as the first 30 characters of a key;
            // the text of 5000 characters is not.
            EXPECT_EQ(takeAside(), damaged.size() < 5000 ? damaged : "") << "unless no key is so long";
        }

    for (const char* end : {"", "\n", "\r\n", " \t\n\n"}) { // as an editor leaves them
        SCOPED_TRACE(testing::PrintToString(end));
        for (const char* file : {"user/install.txt", "user/install.txt.copy"})
            mFolder.Write(file, whole + end);
        EXPECT_EQ(Players(), kWhole);
        TFile::DeleteFile(kKeys[1]); // as earlier versions have left it
        mFolder.Write("user/install.txt", key + end);
        EXPECT_EQ(Players(), kWhole);
    }
    TFile::DeleteFile(kKeys[0]);
    EXPECT_EQ(Players(), kWhole);
    // Spaces at the end, a missing file and a shorter one are no damage, so nothing was set aside.
    EXPECT_EQ(FilesLike(".bad"), 0);

    // Neither is a key: they give way to a new one, and whoever mends them has his players back.
    mFolder.Write("user/install.txt", "#" + whole);
    mFolder.Write("user/install.txt.copy", key + "?");
    EXPECT_EQ(Players(), "");
    EXPECT_EQ(takeAside(), "#" + whole);
    // Both files were set aside in the same start, so the second needed a number.
    EXPECT_EQ(takeAside("-2"), key + "?");
    TFile::DeleteFile(kKeys[1]);
    mFolder.Write("user/install.txt", key);
    EXPECT_EQ(Players(), kWhole);
}

TEST_F(Prefs, DamageThatShowsOnlyWhenSavingCostsNothing) {
    TPrefsDB prefs;
    prefs.SetInt("a", 1, 0, true);
    // The open store has read its file by now, so it can only notice the missing table when it
    // writes.
    Edit("DROP TABLE pref");
    prefs.SetInt("b", 2, 0);
    EXPECT_TRUE(prefs.Save());
    EXPECT_EQ(prefs.GetTrouble(), TPrefsDB::kStartedAnew);
    TPrefsDB other;
    // 1 + 2 = 3 needs both values. A store that wrote only what changed since its last save would
    // leave "a" out, and the sum would be 2.
    EXPECT_EQ(other.GetInt("a", 0, 0) + other.GetInt("b", 0, 0), 3);
}

class PrefsOutOfReach : public Prefs, public testing::WithParamInterface<std::pair<mode_t, bool>> {};

// In the second case the file may be written, but nothing put beside it, as on a full disk; in the third it is damaged.
INSTANTIATE_TEST_SUITE_P(Files, PrefsOutOfReach,
                         testing::Values(std::pair(0444, false), std::pair(0666, false),
                                         std::pair(0444, true)));
TEST_P(PrefsOutOfReach, AreStillRead) {
    const auto [mode, isDamaged] = GetParam();
    { TPrefsDB().SetInt("a", 1, 0); }
    if (isDamaged) mFolder.Write("user/prefsdb.dat", "");
    const str folder = mFolder.Path("user");
    for (const char* file : {"/prefsdb.dat", "/prefsdb.dat.copy", "/install.txt", "/install.txt.copy"})
        chmod((folder + file).get_utf8(), mode);
    // A folder without write permission lets no file be made, renamed or deleted in it, whatever
    // the modes of the files allow.
    chmod(folder.get_utf8(), 0555);
    // The user taken on below is neither the owner nor root and still has to pass through this
    // folder.
    chmod(mFolder.Path().get_utf8(), 0755);
    const uid_t user = geteuid();
    if (user == 0) { // who may write everywhere
        // Permissions do not stop root, so the test gives up its rights for a while. seteuid
        // changes the effective user only, which is what allows the way back below.
        ASSERT_EQ(seteuid(65534), 0);
    }
    TFile::ShutDownFileSystem(); // a new start knows of no file
    {
        TPrefsDB prefs;
        EXPECT_EQ(prefs.GetInt("a", 0, 0), 1);
        EXPECT_EQ(prefs.GetTrouble(), TPrefsDB::kNotSaving);
        prefs.SetInt("a", 2, 0);
        EXPECT_FALSE(prefs.Save());
    }
    // First the old user, then the mode: only the owner or root may change it, and the folder must
    // be writable again to be cleared away.
    ASSERT_EQ(seteuid(user), 0);
    chmod(folder.get_utf8(), 0755);
    EXPECT_EQ(FilesLike(""), 4);
}

TEST_F(Prefs, AnUnreadableKeyCostsNothing) {
    { TPrefsDB().SetInt("a", 1, -1); }
    const std::string key = mFolder.Read("user/install.txt");
    for (const char* file : {"user/install.txt", "user/install.txt.copy"})
        mFolder.Write(file, std::string(10000, 'x')); // no key is so long
    {
        TPrefsDB prefs;
        prefs.SetInt("a", 2, -1);
        // Unlike files that hold something wrong, these cannot be read in full and are not
        // replaced: the store works from memory and leaves everything as it is.
        EXPECT_FALSE(prefs.Save());
        EXPECT_EQ(prefs.GetInt("a", 0, -1), 2);
    }
    mFolder.Write("user/install.txt", key);
    EXPECT_EQ(TPrefsDB().GetInt("a", 0, -1), 1);
    EXPECT_EQ(FilesLike(".bad"), 0);
}

TEST_F(Prefs, AFailedSaveIsMadeUpForByTheNext) {
    TPrefsDB prefs;
    prefs.SetInt("a", 1, 0, true);
    // Makes each insert into the table fail while the store is open, as a full disk would, and
    // leaves the values already there alone.
    Edit("CREATE TRIGGER full BEFORE INSERT ON pref BEGIN SELECT RAISE(ABORT, 'full'); END");
    prefs.SetInt("a", 2, 0);
    prefs.SetInt("b", 2, -1);
    EXPECT_FALSE(prefs.Save());
    EXPECT_EQ(prefs.GetTrouble(), TPrefsDB::kNotSaving);
    EXPECT_EQ(prefs.GetInt("a", 0, 0), 2);
    Edit("DROP TRIGGER full");
    // Nothing was set since the failure, so the store itself must remember what it still owes the
    // file.
    EXPECT_TRUE(prefs.Save());
    EXPECT_EQ(prefs.GetTrouble(), TPrefsDB::kNoTrouble);
    TPrefsDB other;
    // 2 + 2 = 4. If the failed save had been forgotten, this would be 1 + 0.
    EXPECT_EQ(other.GetInt("a", 0, 0) + other.GetInt("b", 0, -1), 4);
}

// A child saves without end and tells when each save is done; it is killed somewhere in the next one.
TEST_F(Prefs, AKilledProcessLeavesOneWholeSave) {
    constexpr int kKeys = 100, kKills = 100;
    // A fixed seed gives the same row of delays in each run.
    std::srand(1);
    const auto key = [](int i) { return str::getFormatted("%d_key", i); };
    int        last = 0;
    for (int kill = 0; kill < kKills; ++kill) {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t child = fork();
        if (child == 0) {
            TPrefsDB prefs;
            for (int save = last + 1;; ++save) {
                // One save gives all keys the same number, spread over the users -1, 0 and 1, so a
                // save that is only half there shows as two different numbers.
                for (int i = 0; i < kKeys; ++i) prefs.SetInt(key(i), save, i % 3 - 1);
                // The number is sent only after Save has returned, so whatever the parent hears of
                // must be in the file.
                if (!prefs.Save() || write(ends[1], &save, sizeof save) != sizeof save) _exit(1);
            }
        }
        // As long as the parent held this end open, the last reads below would wait forever
        // instead of meeting the end of the pipe.
        close(ends[1]);
        int told = 0;
        // Waits for the first save, so that the kill falls into a later one.
        EXPECT_EQ(read(ends[0], &told, sizeof told), ssize_t(sizeof told));
        usleep(useconds_t(std::rand() % 3000));
        ::kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        // Takes what the child still told before it died; the last number counts.
        for (int more; read(ends[0], &more, sizeof more) == sizeof more;) told = more;
        close(ends[0]);

        TPrefsDB  prefs;
        const int saved = prefs.GetInt(key(0), 0, -1);
        // The child may die between a save and the message about it: after told = 7, the file may
        // hold 7 or 8, but nothing older or newer.
        ASSERT_GE(saved, told);
        ASSERT_LE(saved, told + 1);
        for (int i = 0; i < kKeys; ++i) ASSERT_EQ(prefs.GetInt(key(i), 0, i % 3 - 1), saved) << i;
        // The next child counts on from here, so its numbers cannot be mistaken for those of an
        // earlier round.
        last = saved;
    }
    EXPECT_EQ(FilesLike(".bad"), 0);
}

TEST_F(Prefs, TheInstallationHasAStoreOfItsOwn) {
    // Each line uses a store that is gone at its end, so the one opened below can only know the
    // values from what was stored.
    TDefaultsStore().SetText("APP_INSTALL_UUID", "1234");
    TDefaultsStore().SetDictionary("mail", {{"0", "ann@example.org"}, {"", "\"é\""}});
    TDefaultsStore store;
    EXPECT_EQ(store.GetText("APP_INSTALL_UUID"), "1234");
    EXPECT_EQ(store.GetDictionary("mail"),
              (TDefaultsStore::TDictionary{{"0", "ann@example.org"}, {"", "\"é\""}}));
    EXPECT_TRUE(store.GetDictionary("none").empty());
    EXPECT_EQ(TPrefsDB().GetStr("APP_INSTALL_UUID", "", -1), "");
}

} // namespace
