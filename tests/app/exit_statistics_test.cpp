/*
 * Checks when the metrics may be posted and what the request holds. The setting must be on, and
 * the settings file in the user folder can still forbid it until a given day. Called with true,
 * the question first fetches that file from the server.
 */
#include "engine/app/exit_statistics.h"

#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "tests/support/temp_folder.h"
#include "tests/support/web_server.h"

#include <gtest/gtest.h>

using namespace OV51;

TEST(ExitStatistics, SettingsAndServerDecide) {
    TTempFolder folder;
    EXPECT_FALSE(IsPostMetricsEnabled(false));
    TPlatform::SetConfig(TPlatform::kPostMetrics, "1");
    EXPECT_TRUE(IsPostMetricsEnabled(false));

    const std::string today = TPlatform::FormatTime("%Y%m%d").to_string();
    const std::string tomorrow =
        std::to_string(std::stoi(today) + 1); // no date at a month's end, yet a later number
    // So -1 forbids for good and 0 not at all, while a day forbids only as long as it lies ahead:
    // today's date no longer does.
    const std::pair<std::string, bool> cases[] = {
        {"-1", false}, {"0", true}, {today, true}, {tomorrow, false}};
    for (const auto& [until, enabled] : cases) {
        folder.Write("user/postsettings.xml", "<s><disablepostmetrics until=\"" + until + "\"/></s>");
        EXPECT_EQ(IsPostMetricsEnabled(false), enabled) << until;
    }
    folder.Write("user/postsettings.xml", "<s/>");
    EXPECT_TRUE(IsPostMetricsEnabled(false));
    TConfig::Clear();
}

TEST(ExitStatistics, SentWhenTheServerAllowsIt) {
    TTempFolder folder;
    // Longer than what is posted: the form below ends after 65536 characters, so 4464 are left
    // out.
    folder.Write("user/metrics.txt", std::string(70000, 'x'));
    std::string settings = "<s/>";
    // The settings are captured by reference, so the assignments further down change what the
    // server answers; an empty string stands for no answer.
    TWebServer  server([&](const std::string&) { return settings.empty() ? "" : TWebServer::Ok(settings); });
    TPlatform::SetConfig("site", server.Address());
    TPlatform::SetConfig(TPlatform::kPostMetrics, "1");
    TPlatform::SetConfig(TPlatform::kGameName, "a game");
    TPlatform::SetConfig(TPlatform::kQKGameHandle, "handle");
    TPlatform::SetConfig(TPlatform::kComputerId, "0123");

    ASSERT_TRUE(IsPostMetricsEnabled(true));
    PostMetrics();
    const std::vector<std::string> requests = server.Requests();
    ASSERT_EQ(requests.size(), 2u);
    EXPECT_TRUE(requests[0].starts_with("GET /servlet/postSettings?game=a%20game ")) << requests[0];
    EXPECT_TRUE(requests[1].starts_with("POST /servlet/exitStats ")) << requests[1].substr(0, 100);
    // The form starts behind the empty line that ends the headers, hence the 4 characters skipped.
    const std::string form = requests[1].substr(requests[1].find("\r\n\r\n") + 4);
    EXPECT_EQ(form, "game=handle&game_version=&game_variant=macintosh&portalname=&guid=0123&game_data=" +
                        std::string(65536, 'x'));

    settings = ""; // no answer: the older one goes on deciding
    EXPECT_TRUE(IsPostMetricsEnabled(true));
    EXPECT_EQ(folder.Read("user/postsettings.xml"), "<s/>");
    settings = "<s><disablepostmetrics until='-1'/></s>";
    EXPECT_FALSE(IsPostMetricsEnabled(true));
    TConfig::Clear();
}
