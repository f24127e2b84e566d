#include "engine/app/exit_statistics.h"

#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "tests/support/temp_folder.h"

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
