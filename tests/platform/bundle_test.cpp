/*
 * Checks how the game's folder is chosen, how its language and data folders follow from it and the
 * environment, and which addresses may go to a browser. The bundle tests share process-wide state,
 * namely the chosen folder and environment variables, so each sets what it depends on before
 * asking.
 */
#include "engine/platform/browser.h"
#include "engine/platform/bundle.h"
#include "engine/platform/early_setup.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class Bundle : public testing::Test {
protected:
    bool Choose(const std::string& argument) {
        std::string program = "quilla", option = argument;
        char*       arguments[] = {program.data(), option.data()};
        return TBundle::Choose(2, arguments);
    }

    TTempFolder mFolder;
};

TEST_F(Bundle, IsChosenByArgumentAndSaysItsName) {
    EXPECT_FALSE(Choose("-assets=nowhere"));
    mFolder.Write("mine/assets/info.xml", "<info><CFBundleName>Mine</CFBundleName></info>");
    ASSERT_TRUE(Choose("-assets=mine"));
    EXPECT_TRUE(TBundle::Enter());
    // This relative path resolves only if entering the bundle made "mine" the working directory.
    EXPECT_TRUE(std::filesystem::exists("assets/info.xml"));
    EXPECT_EQ(TBundle::GetDisplayName(), "Mine");
    // The info file names no version, so this is the fallback.
    EXPECT_EQ(TBundle::GetVersion(), "1.0");
}

TEST_F(Bundle, SpeaksThePlayersLanguageIfItCan) {
    for (const char* folder : {"assets", "localization/en", "localization/de", "localization/pt_BR"})
        std::filesystem::create_directories(folder);
    TBundle::SetFolder(mFolder.Path());
    // These outrank LANG, as the end of this test shows, so a value inherited from the shell would
    // spoil the table.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANGUAGE"}) unsetenv(name);
    // A locale needs a matching folder: de_AT falls back to its language de, pt_BR matches whole,
    // and fr_FR has neither and ends at en.
    const std::pair<const char*, const char*> cases[] = {
        {"de_AT.UTF-8", "de"}, {"pt_BR.UTF-8", "pt_BR"}, {"fr_FR", "en"}, {"C", "en"}, {"", "en"},
        {"../x", "en"}};
    for (const auto& [locale, language] : cases) {
        setenv("LANG", locale, 1);
        EXPECT_EQ(TBundle::GetPreferredLocalization(), language) << locale;
    }

    setenv("LANG", "en_GB.UTF-8", 1);
    setenv("LC_MESSAGES", "de_DE.UTF-8", 1);
    EXPECT_EQ(TBundle::GetPreferredLocalization(), "de");
    // LANGUAGE is a list that beats LC_MESSAGES: fr has no folder and is skipped, so pt_BR wins
    // before en is reached.
    setenv("LANGUAGE", "fr:pt_BR:en", 1);
    EXPECT_EQ(TBundle::GetPreferredLocalization(), "pt_BR");
}

TEST_F(Bundle, KeepsThePlayersDataToThePlayer) {
    mFolder.Write("assets/info.xml", "<info><CFBundleName>Mine</CFBundleName></info>");
    // The folder must be set first, because the name in its info file becomes part of the data
    // paths.
    TBundle::SetFolder(mFolder.Path());
    setenv("XDG_DATA_HOME", mFolder.Path("home/data").get_utf8(), 1);
    setenv("XDG_CACHE_HOME", mFolder.Path("home/cache").get_utf8(), 1);
    const TDataFolders folders = TDataFolders::Get();
    EXPECT_EQ(folders.user, mFolder.Path("home/data/Velmora/Mine/user"));
    EXPECT_EQ(folders.cache, mFolder.Path("home/cache/Velmora/Mine"));
    for (const str& folder : {folders.user, folders.common, folders.cache})
        EXPECT_EQ(std::filesystem::status(folder.to_string()).permissions(),
                  std::filesystem::perms::owner_all);

    qkPlatformEarlySetup();
    EXPECT_TRUE(mFolder.Has("home/data/Velmora/Mine/common/installation"));
    EXPECT_EQ(mFolder.Read("home/data/Velmora/Mine/common/installation").size(), 8u);
    EXPECT_EQ(TPlatform::GetConfig("device.uniqueIdentifier"), qkGetComputerId());
}

TEST(Browser, OpensOnlyWhatABrowserIsFor) {
    for (const char* url : {"file:///etc/passwd", "javascript:alert(1)", "--help", "", "https"})
        EXPECT_FALSE(OpenInBrowser(url)) << url;
    // The letter ä becomes its two UTF-8 bytes and the space %20, while the existing %20 is not
    // escaped twice and the separators stay.
    EXPECT_EQ(EscapeUrl("http://a.b/ä c?d=%20&e"), "http://a.b/%C3%A4%20c?d=%20&e");
}

} // namespace
