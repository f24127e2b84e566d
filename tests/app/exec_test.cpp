/*
 * Follows the program's arguments on their way to a running game: they become settings and one
 * command line, those that ask for help or are unknown are answered at once, and a second game
 * gives way to the one that holds the data. The settings file is read as well. Settings belong to
 * the whole process, so the fixture clears them after each test.
 */
#include "engine/app/exec.h"

#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/network/main_thread_work.h"
#include "engine/platform/address_inbox.h"
#include "engine/platform/data_lock.h"
#include "tests/support/engine_services.h"
#include "tests/support/idle_game.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class Exec : public testing::Test {
protected:
    ~Exec() override { TConfig::Clear(); }
    // The strings are taken by value because the pointers lead into them and must stay valid until
    // ReadArguments returns.
    static str Arguments(std::vector<std::string> arguments) {
        std::vector<char*> pointers;
        for (std::string& argument : arguments) pointers.push_back(argument.data());
        return ReadArguments(int(pointers.size()), pointers.data());
    }
};

TEST_F(Exec, TheCommandLineConfigures) {
    Arguments({"quilla", "--cheat"}); // has no code, and nothing behind it is read
    EXPECT_EQ(TPlatform::GetConfig("cheatcode", "none"), "");
    // The code is found although an x stands before the dashes, and the arguments come back joined
    // by single spaces, program name included.
    const str line = Arguments({"quilla", "x--cheat=abc", "-url=http://a.b/c", "--stringtest"});
    EXPECT_EQ(TPlatform::GetConfig("cheatcode"), "abc");
    EXPECT_EQ(line, "quilla x--cheat=abc -url=http://a.b/c --stringtest");

    // The other options are checked once an engine has been built from the line: one dash with a
    // value, and two dashes without one, which counts as enabled.
    const TEngine engine(line);
    EXPECT_EQ(TPlatform::GetConfig(TPlatform::kDownloadURL), "http://a.b/c");
    EXPECT_TRUE(TPlatform::IsEnabled("stringtest"));
}

TEST_F(Exec, WhoAsksForHelpGetsNoGame) {
    const struct {
        const char* argument;
        int         code; // -1: the game starts
    } kCases[] = {{"--help", 0},   {"--fullscren", 2},   {"x", 2}, {"-assets=there", -1}, {"--cheat=abc", -1},
                  {"fb1://a", -1}, {"-url=http://a", -1}};
    // Code 0 goes with the usage text on the standard output, which names the program without its
    // folder. Code 2 goes with the refused argument on the error output. Neither text may appear
    // with another code.
    for (const auto& [argument, code] : kCases) {
        char        program[] = "/games/quilla";
        std::string text = argument;
        char*       arguments[] = {program, text.data()};
        testing::internal::CaptureStdout();
        testing::internal::CaptureStderr();
        EXPECT_EQ(AnswerArguments(2, arguments).value_or(-1), code) << argument;
        const std::string told = testing::internal::GetCapturedStdout(),
                          refused = testing::internal::GetCapturedStderr();
        EXPECT_EQ(told.find("usage: quilla") != std::string::npos, code == 0) << argument;
        EXPECT_EQ(refused.find(text) != std::string::npos, code == 2) << argument;
    }
}

TEST_F(Exec, ASecondGameDoesNotTouchTheData) {
    const TTempFolder folder;
    setenv("XDG_DATA_HOME", folder.Path("data").get_utf8(), 1);
    setenv("XDG_CACHE_HOME", folder.Path("cache").get_utf8(), 1);
    bool       started = false;
    const auto play = [&] {
        char  name[] = "quilla";
        char* arguments[] = {name};
        // The comma sets the flag before the game is made, so the flag tells whether a game was
        // asked for at all.
        return VelmoraExec(1, arguments, [&] { return started = true, std::make_unique<TIdleGame>(); });
    };
    {
        // Held until the end of this block; the last expectation can get the lock only because
        // this one is gone by then.
        const TDataLock other;
        EXPECT_TRUE(other.IsHeld());
        EXPECT_EQ(play(), 1);
        EXPECT_FALSE(started);

        // An address that the desktop gives it goes to the game that runs.
        std::string         received;
        const TAddressInbox inbox([&](const str& address) { received += address.to_string() + " "; });
        char                program[] = "quilla", first[] = "fb1://a?b=c", second[] = "fb1://d";
        char*               arguments[] = {program, first, second};
        EXPECT_EQ(VelmoraExec(3, arguments, [&] { return started = true, std::make_unique<TIdleGame>(); }),
                  0);
        EXPECT_FALSE(started);
        // Addresses are delivered by the main thread's work, so the loop has to run it. Both with
        // their spaces make 12 + 8 = 20 characters, and the wait gives up after 2000 rounds.
        for (int i = 0; i < 2000 && received.size() < 20; ++i) {
            DoMainThreadWork();
            qkSleep(1);
        }
        EXPECT_EQ(received, "fb1://a?b=c fb1://d ");
    }
    EXPECT_TRUE(TDataLock().IsHeld());
}

TEST_F(Exec, TheSettingsFileConfigures) {
    const TTempFolder folder;
    TBundle::SetFolder(folder.Path());
    setenv("XDG_DATA_HOME", folder.Path("data").get_utf8(), 1);
    setenv("XDG_CACHE_HOME", folder.Path("cache").get_utf8(), 1);
    // Of the two a elements the later one counts, an empty element gives an empty value, and what
    // is nested deeper is not read.
    folder.Write("assets/settings.xml",
                 "<any><gamename>x</gamename><a>1</a><a>2</a><nojit/><deep><b>1</b></deep></any>");
    qkOVInit();
    EXPECT_EQ(TPlatform::GetConfig("gamename"), "x");
    EXPECT_EQ(TPlatform::GetConfig("a"), "2");
    EXPECT_EQ(TPlatform::GetConfig("nojit", "absent"), "");
    EXPECT_EQ(TPlatform::GetConfig("b", "absent"), "absent");

    // Broken off in the middle of a tag, the file sets nothing.
    folder.Write("assets/settings.xml", "<any><c>1</c");
    qkOVInit();
    EXPECT_EQ(TPlatform::GetConfig("c", "absent"), "absent");
}

} // namespace
