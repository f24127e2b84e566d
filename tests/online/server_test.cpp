/*
 * Checks how TServerConnector sends sign-ups to a web server, tries failed ones again and
 * identifies the installation. Requests are answered outside the test's own thread, and results
 * reach the script through DoMainThreadWork, so a test has to wait with WaitUntil to hear
 * anything. The script's callbacks call Hear, which adds to sHeard in the order of arrival.
 * Calling Start again stands for a new launch: the connector is new, but what was stored remains.
 * The address check at the end needs none of this.
 */
#include "engine/network/main_thread_work.h"
#include "engine/script/bind.h"
#include "game/online/server_connector.h"
#include "tests/support/engine_services.h"
#include "tests/support/web_server.h"

#include <algorithm>
#include <future>
#include <gtest/gtest.h>

using namespace OV51;

class WebService : public testing::Test {
protected:
    ~WebService() override { TPlatform::SetConfig("prodserver", ""); }

    // sHeard is static and would otherwise carry over from the test before. It has to be static
    // because Hear is bound as a plain function pointer, which cannot capture the fixture.
    WebService() {
        TPlatform::SetConfig(TPlatform::kEncryptionKey, "key");
        sHeard.clear();
        BindLuaFunction(
            TPlatform::GetInstance()->GetScript(), "Hear",
            +[](const str& text) { sHeard += text.to_string(); });
    }

    // The old connector is gone before the new one is made, and the settings are in place before
    // its constructor runs.
    void Start() {
        mConnector.reset();
        TPlatform::SetConfig("prodserver", mServer.Address() + "/");
        TPlatform::SetConfig("gamehandle", "fair");
        mConnector.emplace();
    }
    // Both values are pasted between single quotes in Lua, so they must hold no quote or
    // backslash. The outcome is heard as the address followed by taken or failed.
    void Subscribe(const std::string& email, const std::string& profile) {
        TPlatform::GetInstance()->GetScript()->DoLuaString(
            str("ServerSubscribeEmail{ email = '" + email + "', profile = '" + profile +
                "', successcmd = function() Hear('" + email + " taken;') end, errorcmd = function() Hear('" +
                email + " failed;') end }"));
    }
    template <class Condition>
    static bool WaitUntil(Condition condition) {
        // At most 5000 rounds with a millisecond of sleep, so about five seconds before giving up.
        // The pending work is done here, on the test's thread, which is where the callbacks run.
        for (int i = 0; i < 5000 && !condition(); ++i, usleep(1000)) DoMainThreadWork();
        return condition();
    }
    static std::string Heard() { return sHeard; }
    // Looks for the beginning of the address only: ann would also count a request for anna.
    long               Posts(const std::string& email) const {
                      const auto requests = mServer.Requests();
                      return std::count_if(requests.begin(), requests.end(), [&](const std::string& request) {
            return request.starts_with("POST /api/email/ ") &&
                   request.find("email=" + email) != std::string::npos;
        });
    }

    static inline std::string       sHeard;
    TEngineServices                 mEngine;
    // Both flags are declared before the server, whose handler reads them from another thread, so
    // they still exist while it is being destroyed.
    std::atomic<bool>               mWorks{true};
    std::atomic<bool>               mWaits{false};
    // While mWaits holds, the answer is kept back although the request is already counted. The
    // address refused gets an error even when the server works.
    TWebServer                      mServer{[this](const std::string& request) {
        while (mWaits) usleep(1000);
        return mWorks && request.find("email=refused") == std::string::npos
                                        ? TWebServer::Ok("")
                                        : "HTTP/1.1 500 Oh\r\nConnection: close\r\nContent-Length: 0\r\n\r\n";
    }};
    // Declared last and so destroyed first, while the server and the engine are still there.
    std::optional<TServerConnector> mConnector;
};

TEST_F(WebService, ASignUpIsSentUntilTheServerTakesIt) {
    Start();
    mWorks = false;
    Subscribe("ann", "1");
    ASSERT_TRUE(WaitUntil([] { return Heard() == "ann failed;"; })) << Heard();
    EXPECT_FALSE(mConnector->GetEmails().HasAlreadySentEmail("1"));
    EXPECT_EQ(mConnector->GetEmails().GetEmail("1"), "ann");
    mWorks = true;
    // The new connector sends the stored address by itself, without a Subscribe. That makes two
    // posts: the failed one and this one.
    Start();
    ASSERT_TRUE(WaitUntil([&] { return mConnector->GetEmails().HasAlreadySentEmail("1"); }));
    EXPECT_EQ(Posts("ann"), 2);
    Start();
    Subscribe("bob", "2");
    // Ann's later success is not heard, since the callbacks belonged to the first attempt. The
    // count below is still 2, so the third start did not send her again.
    ASSERT_TRUE(WaitUntil([] { return Heard() == "ann failed;bob taken;"; })) << Heard();
    EXPECT_EQ(Posts("ann"), 2);
    const std::string request = mServer.Requests().back();
    EXPECT_NE(request.find("\r\n\r\ngame=fair&install_id=" + mConnector->RetrieveAppUUID().to_string() +
                           "&dh=" + mConnector->RetrieveDeviceHash().to_string() + "&email=bob&profile_id=2"),
              std::string::npos)
        << request;
}

TEST_F(WebService, ALateAnswerCountsForItsOwnAddress) {
    Start();
    mWaits = true;
    Subscribe("old", "1");
    // The first request must have reached the server before the second address replaces it under
    // the same profile.
    ASSERT_TRUE(WaitUntil([&] { return Posts("old") == 1; }));
    Subscribe("refused", "1");
    mWaits = false;
    ASSERT_TRUE(WaitUntil([] { return Heard() == "old taken;refused failed;"; })) << Heard();
    // The success of old arrives when the profile already holds refused. Marking the profile as
    // sent would keep the new address from being tried again.
    EXPECT_FALSE(mConnector->GetEmails().HasAlreadySentEmail("1"));
}

TEST_F(WebService, WithoutASafeServerNothingLeaves) {
    // Made without Start, so no server is configured. The sign-up must still end with its error
    // callback rather than stay silent.
    mConnector.emplace();
    mConnector->SendAnalyticEvent("start", "");
    Subscribe("ann", "1");
    ASSERT_TRUE(WaitUntil([] { return Heard() == "ann failed;"; }));
    TPlatform::SetConfig("prodserver", "http://example.org/");
    Subscribe("bob", "1");
    ASSERT_TRUE(WaitUntil([] { return Heard() == "ann failed;bob failed;"; }));
}

TEST_F(WebService, TellsInstallationsApart) {
    // A fixed identity, stored before the connector starts, makes the letters below repeatable.
    // The same installation may be A in one experiment and B in another, and the address for
    // crosssell ends with the letter of that experiment.
    TDefaultsStore().SetText("APP_INSTALL_UUID", "01234567-89ab-4def-8123-456789abcdef");
    Start();
    EXPECT_STREQ(mConnector->AorB("crosssell"), "A");
    EXPECT_STREQ(mConnector->AorB("test1"), "B");
    EXPECT_EQ(mConnector->GetCrosssellUrl(), str(mServer.Address() + "/moregames/fair/A"));
    const str hash = mConnector->RetrieveDeviceHash();
    EXPECT_EQ(hash.bytes(), 32);
    // The hash must be the same after a restart.
    Start();
    EXPECT_EQ(mConnector->RetrieveDeviceHash(), hash);
}

TEST(EmailAddresses, AreToldFromOtherTexts) {
    for (const char* good : {"a@b.cd", "a.b+c@d-e.f.info", "_#!@1.museu.org"})
        EXPECT_TRUE(EmailService::IsValidEmail(good)) << good;
    // Among the samples a last part of two to four letters passes, as in cd, org and info, while c
    // and cdefg fail. The line break at the end checks that the whole text must match, and the
    // 200000 letters that a very long one is refused as well.
    for (const std::string& bad :
         {std::string(), std::string("@b.cd"), std::string(".a@b.cd"), std::string("a b@c.de"),
          std::string("a@b.c"), std::string("a@b.cdefg"), std::string("a@b.c1"), std::string("a@-b.cd"),
          std::string("a@b-.cd"), std::string("a@.cd"), std::string("a@b..cd"), std::string("a@b@c.de"),
          std::string("a.b@cd"), std::string("a@b.cd\n"), std::string(200000, 'a')})
        EXPECT_FALSE(EmailService::IsValidEmail(bad)) << bad.substr(0, 20);
}
