/*
 * Drives TFile through its public calls against real files. Paths such as user:one/two/Save.dat
 * are written through TFile and looked at again through TTempFolder or the file system, so both
 * the name handling and the bytes on disk are checked. Names without a prefix are found only after
 * ScanForResources or AddMemoryFile has registered them, which is why tests that read assets write
 * them first and scan second. The last test reads through the qk_ functions, which work on the
 * same TFile objects.
 */
#include "engine/files/file.h"

#include "engine/files/qk_file.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>
#include <sys/stat.h>

using namespace OV51;

// True only if opening, the full write and closing all succeed. Close belongs to the result
// because a write error may not show before it.
static bool WriteAll(const str& name, const std::string& text, _eFileMode mode = kFileWrite) {
    TFile file;
    return file.Open(name, mode) && file.Write(text.data(), text.size()) == text.size() && file.Close();
}

// Every back end reads the same ten bytes the same way.
TEST(File, BackEndsAgree) {
    // All names below hold the digits 0 to 9, so each byte read tells its own position.
    TTempFolder           folder;
    static constexpr char kBytes[] = "0123456789";
    folder.Write("user/disk.txt", kBytes);
    // An archive of one member behind its index
    folder.Write("assets/a.qkp",
                 std::string("QKPK\1\0\0\0\10flat.txt\31\0\0\0\12\0\0\0", 25) + kBytes + "behind it");
    // The archive must be on disk before this scan. Its index takes 4 + 4 + 1 + 8 + 4 + 4 = 25
    // bytes, hence the member's offset of octal 31; its size is octal 12 = 10, so "behind it" must
    // not be read.
    TFile::ScanForResources();
    // Registered with a capital letter and opened below as memory.txt. The size of 10 leaves out
    // the closing zero.
    TFile::AddMemoryFile("Memory.txt", kBytes, 10);

    for (const char* name : {"user:disk.txt", "flat.txt", "memory.txt", "buffer:"}) {
        SCOPED_TRACE(name);
        TFile file;
        ASSERT_TRUE(file.Open(name));
        // A buffer starts with no memory at all, so it is filled here with the bytes the other
        // three already have.
        if (str(name) == "buffer:") {
            EXPECT_EQ(file.GetBase(), nullptr);
            EXPECT_EQ(file.Write(kBytes, 10), 10u);
            EXPECT_EQ(memcmp(file.GetBase(), kBytes, 10), 0);
        }
        // Zeroed so that the six bytes read next form a terminated string.
        char text[100] = "";
        EXPECT_EQ(file.Size(), 10);
        file.Seek(4, kSeekStart);
        // Asking for more than is left gives what there is: from position 4 of 10 that is 6 bytes.
        EXPECT_EQ(file.Read(text, 100), 6u);
        EXPECT_STREQ(text, "456789");
        EXPECT_TRUE(file.AtEOF());
        EXPECT_EQ(file.Read(text, 1), 0u);

        // Position 10 - 3 = 7. Seeking back must also clear the end-of-file state. Reading one
        // byte leads to 8, Unget back to 7, and two more bytes to 9.
        file.Seek(-3, kSeekEnd);
        EXPECT_FALSE(file.AtEOF());
        EXPECT_EQ(file.Read(text, 1), 1u);
        file.Unget();
        EXPECT_EQ(file.Tell(), 7);
        EXPECT_EQ(file.Read(text, 2), 2u);
        EXPECT_EQ(text[0], '7');
        // From 9 back to 0, where Unget has nothing to give back and must stay at 0 instead of
        // going negative.
        file.Seek(-9, kSeekCurrent);
        file.Unget();
        EXPECT_EQ(file.Tell(), 0);
        EXPECT_TRUE(file.Close());
        // A closed file still answers: no position, and at its end, so a loop that reads until
        // AtEOF stops.
        EXPECT_EQ(file.Tell(), -1);
        EXPECT_TRUE(file.AtEOF());
    }
}

TEST(File, PlayersFilesAreMadeWithTheirFolders) {
    TTempFolder folder;
    const str   name = "user:one/two/Save.dat";
    EXPECT_FALSE(TFile::Exists(name));
    EXPECT_TRUE(WriteAll(name, "first"));
    EXPECT_TRUE(TFile::Exists(name));
    EXPECT_EQ(folder.Read("user/one/two/Save.dat"), "first");
    struct stat info;
    // The temp folder is the working directory, so the plain path reaches the folder that WriteAll
    // made on the way. The mask below leaves only the permission bits: access for the owner alone.
    ASSERT_EQ(stat("user/one", &info), 0);
    EXPECT_EQ(info.st_mode & 0777, 0700u);

    EXPECT_TRUE(WriteAll(name, ", second", kFileAppend));
    // kFileReadWrite keeps what is there and starts at the beginning, so one letter turns "first,
    // second" into "First, second".
    EXPECT_TRUE(WriteAll(name, "F", kFileReadWrite));
    EXPECT_EQ(ReadAll(name), "First, second");

    // The next run finds it again, whatever its letters.
    TFile::ShutDownFileSystem();
    // Shutting down drops what was learnt while writing; only the scan can now lead from save.dat
    // to Save.dat on disk.
    TFile::ScanForResources();
    EXPECT_EQ(ReadAll("user:one/two/save.dat"), "First, second");

    EXPECT_TRUE(TFile::DeleteFile(name));
    EXPECT_FALSE(TFile::Exists(name));
    EXPECT_FALSE(TFile::Exists("user:one/two/save.dat"));
}

// ReplaceAll makes missing folders and must leave either the complete old or the complete new
// content, whatever fails.
TEST(File, ReplacedFileIsOldOrNew) {
    TTempFolder folder;
    EXPECT_TRUE(TFile::ReplaceAll("user:new/prefs.dat", "old", 3));
    EXPECT_TRUE(TFile::ReplaceAll("user:new/prefs.dat", "newer", 5));
    EXPECT_EQ(ReadAll("user:new/prefs.dat"), "newer");

    std::filesystem::create_directory("user/new/prefs.dat.new"); // the new one cannot be written
    EXPECT_FALSE(TFile::ReplaceAll("user:new/prefs.dat", "lost", 4));
    EXPECT_EQ(ReadAll("user:new/prefs.dat"), "newer");
}

// Every write to this Linux device fails for want of space. Four bytes may wait in a buffer, so
// the result of Write is not checked and the error has to come out of Close.
TEST(File, FullDiskShowsWhenClosing) {
    if (!std::filesystem::exists("/dev/full")) GTEST_SKIP();
    TTempFolder folder;
    TFile       file;
    // The :: prefix takes the rest as a plain path, without any of the game's folders.
    ASSERT_TRUE(file.Open("::/dev/full", kFileWrite));
    file.Write("lost", 4);
    EXPECT_FALSE(file.Close());
}

TEST(File, UnsafeNames) {
    TTempFolder folder;
    folder.Write("outside.txt", "secret");
    folder.Write("assets/a.txt", "asset");
    folder.Write("user/kept.txt", "");
    TFile::ScanForResources();

    // Names that climb out with .., directly or after a folder, a prefix that is not known, and a
    // prefix in the middle of a path. Each must be refused by every operation, not just by
    // opening.
    for (const char* name : {"user:../outside.txt", "cache:x/../../outside.txt", "common:..",
                             "desktop:etc/passwd", "assets/user:../outside.txt"}) {
        SCOPED_TRACE(name);
        EXPECT_FALSE(TFile::Exists(name));
        EXPECT_FALSE(WriteAll(name, "overwritten"));
        EXPECT_FALSE(TFile::DeleteFile(name));
        EXPECT_FALSE(TFile::Rename(name, "user:taken.txt"));
        // kept.txt does exist, so it is the target name that makes this rename fail.
        EXPECT_FALSE(TFile::Rename("user:kept.txt", name));
    }
    // The game's own files are read only.
    EXPECT_FALSE(WriteAll("a.txt", "overwritten"));
    // The full path must be no way round the read-only rule that holds for the short name.
    EXPECT_FALSE(WriteAll("assets/a.txt", "overwritten"));
    EXPECT_FALSE(TFile::DeleteFile("a.txt"));
    EXPECT_FALSE(TFile::ReplaceAll("a.txt", "overwritten", 11));
    EXPECT_EQ(ReadAll("a.txt"), "asset");
    EXPECT_EQ(folder.Read("outside.txt"), "secret");
}

// A name must not be registered before its file is really there, or Exists would report files that
// were never made.
TEST(File, FailedWriteIsNotRemembered) {
    TTempFolder folder;
    folder.Write("user/file", "");
    // user/file is a plain file, so no folder of that name can be made for below.txt.
    EXPECT_FALSE(WriteAll("user:file/below.txt", "x"));
    EXPECT_FALSE(TFile::Exists("user:file/below.txt"));
    // kFileReadWrite needs an existing file; unlike kFileWrite it makes none.
    EXPECT_FALSE(WriteAll("user:absent.txt", "x", kFileReadWrite));
    EXPECT_FALSE(TFile::Exists("user:absent.txt"));
}

TEST(File, RenameTakesFilesAndFolders) {
    TTempFolder folder;
    WriteAll("user:a.txt", "a");
    WriteAll("cache:staging/deep/b.txt", "b");

    // A rename may cross from one writable folder to another, and the old name must be forgotten
    // along with the file.
    EXPECT_TRUE(TFile::Rename("user:a.txt", "cache:c.txt"));
    EXPECT_FALSE(TFile::Exists("user:a.txt"));
    EXPECT_EQ(ReadAll("cache:c.txt"), "a");

    // The closing slash marks a folder. Names registered below it have to move too, here
    // deep/b.txt.
    EXPECT_TRUE(TFile::Rename("cache:staging/", "cache:promo/"));
    EXPECT_FALSE(TFile::Exists("cache:staging/deep/b.txt"));
    EXPECT_EQ(ReadAll("cache:promo/deep/b.txt"), "b");

    folder.Write("common/d.txt", "d");
    // Nothing can be taken out of common:, and a source that does not exist must not leave its
    // target registered.
    EXPECT_FALSE(TFile::Rename("common:d.txt", "user:d.txt"));
    EXPECT_FALSE(TFile::Rename("user:nothing.txt", "user:d.txt"));
    EXPECT_FALSE(TFile::Exists("user:d.txt"));
}

TEST(File, DeletedFolderIsGoneButLinksAreNotFollowed) {
    TTempFolder folder;
    folder.Write("elsewhere/kept.txt", "kept");
    WriteAll("user:promo/deep/a.txt", "a");
    // One link lies inside the folder to be deleted, the other is itself the thing deleted. Both
    // lead to elsewhere, which has to survive.
    std::filesystem::create_directory_symlink(folder.Path("elsewhere").get_utf8(), "user/promo/link");
    std::filesystem::create_directory_symlink(folder.Path("elsewhere").get_utf8(), "user/link");

    testing::internal::CaptureStdout(); // each path goes there
    EXPECT_TRUE(TFile::DirectoryExists("user:promo/"));
    EXPECT_TRUE(TFile::DeleteFolder("user:promo/"));
    EXPECT_TRUE(TFile::DeleteFolder("user:link/"));
    EXPECT_FALSE(TFile::DeleteFolder("user:promo"));
    EXPECT_FALSE(TFile::DeleteFolder("common:"));
    // Ends the capture and drops the text, so that later output is seen again.
    testing::internal::GetCapturedStdout();
    EXPECT_FALSE(folder.Has("user/promo"));
    EXPECT_FALSE(TFile::DirectoryExists("user:promo/"));
    EXPECT_FALSE(TFile::Exists("user:promo/deep/a.txt"));
    EXPECT_EQ(folder.Read("elsewhere/kept.txt"), "kept");
}

// The line functions are handed to libraries that expect the manner of C's fgets, except for what
// the return value says at the end.
TEST(File, LinesForLibraries) {
    TTempFolder folder;
    folder.Write("user/lines.txt", "a\r\nb\rc\n\nlast");
    TFile* file = ::qk_open("user:lines.txt", 0);
    ASSERT_TRUE(file);
    char line[10];
    // "\r\n" is folded into "\n", while a lone "\r" ends a line and is kept. An empty line still
    // yields its "\n".
    for (const char* expected : {"a\n", "b\r", "c\n", "\n"}) {
        EXPECT_TRUE(qk_gets(file, line, sizeof line));
        EXPECT_STREQ(line, expected);
    }
    // A size of 3 leaves room for two characters and the closing zero.
    EXPECT_TRUE(qk_gets(file, line, 3)); // a long line comes in pieces
    EXPECT_STREQ(line, "la");
    EXPECT_FALSE(qk_gets(file, line, sizeof line)); // the end is reached, yet the line was read
    EXPECT_STREQ(line, "st");
    EXPECT_EQ(qk_getc(file), -1);
    qk_close(file);
    EXPECT_FALSE(::qk_open("user:nothing.txt", 0));
    // Closing null must do nothing, so callers may close what failed to open.
    qk_close(nullptr);
}
