#include "engine/core/event.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"
#include "engine/network/main_thread_work.h"
#include "tests/support/idle_game.h"
#include "tests/support/temp_folder.h"
#include "tests/support/web_server.h"

#include <gtest/gtest.h>

using namespace OV51;

// A program in the place of the browser's starter writes down what it gets.
TEST(Browser, OpensWhereTheAddressLeadsAndTellsTheGame) {
    TTempFolder folder;
    folder.Write("xdg-open", "#!/bin/sh\nprintf %s \"$1\" > opened.new && mv opened.new opened\n");
    std::filesystem::permissions("xdg-open", std::filesystem::perms::owner_all);
    const std::string path = getenv("PATH");
    setenv("PATH", (folder.Path().to_string() + ":" + path).c_str(), 1);
    setenv("XDG_DATA_HOME", folder.Path("data").get_utf8(), 1);
    setenv("XDG_CACHE_HOME", folder.Path("cache").get_utf8(), 1);
    std::string elsewhere = "/end?a=b";
    TWebServer  server([&](const std::string& request) {
        return request.starts_with("GET /start ")
                    ? "HTTP/1.1 302 Found\r\nConnection: close\r\nLocation: " + elsewhere + "\r\n\r\n"
                    : TWebServer::Ok("a page");
    });

    struct TListener : TIdleGame {
        bool OrvandelHandleEvent(const TEvent& event) override { return mHeard = event.type, true; }
        int  mHeard = 0;
    } game;
    int& heard = game.mHeard;
    {
        TPlatformData data;
        data.mGame = &game;
        std::filesystem::current_path(folder.Path().to_string());
        const auto open = [&] {
            heard = 0;
            data.OpenBrowserExtended((server.Address() + "/start").c_str(), true, true);
            for (int i = 0; i < 5000 && !heard; ++i, qkSleep(2)) DoMainThreadWork();
            return heard;
        };
        EXPECT_EQ(open(), TEvent::kBrowserOpened);
        for (int i = 0; i < 5000 && !folder.Has("opened"); ++i) qkSleep(2);
        EXPECT_EQ(folder.Read("opened"), server.Address() + "/end?a=b");
        elsewhere = "file:///etc/passwd";
        EXPECT_EQ(open(), TEvent::kBrowserFailed);
    }
    setenv("PATH", path.c_str(), 1);
}
