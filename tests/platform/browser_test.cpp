/*
 * Sends an address through the game's browser request and checks both ends: what reaches the
 * caught browser and which event the game hears. A local server answers with a redirect whose
 * target can change between requests. The test keeps doing main thread work until the listener has
 * noted an event.
 */
#include "engine/core/event.h"
#include "engine/core/platform_data.h"
#include "engine/core/system.h"
#include "engine/network/main_thread_work.h"
#include "tests/support/browser_catcher.h"
#include "tests/support/idle_game.h"
#include "tests/support/temp_folder.h"
#include "tests/support/web_server.h"

#include <gtest/gtest.h>

using namespace OV51;

TEST(Browser, OpensWhereTheAddressLeadsAndTellsTheGame) {
    TTempFolder           folder;
    const TBrowserCatcher browser;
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
            // Zero stands for nothing heard, so it must be reset before each request. A lost event
            // ends the wait after 5000 rounds and fails the comparison.
            heard = 0;
            data.OpenBrowserExtended((server.Address() + "/start").c_str(), true, true);
            for (int i = 0; i < 5000 && !heard; ++i, qkSleep(2)) DoMainThreadWork();
            return heard;
        };
        EXPECT_EQ(open(), TEvent::kBrowserOpened);
        EXPECT_EQ(browser.Take(), server.Address() + "/end?a=b");
        // The server's lambda holds this string by reference, so the same start address now
        // redirects to a local file.
        elsewhere = "file:///etc/passwd";
        EXPECT_EQ(open(), TEvent::kBrowserFailed);
    }
}
