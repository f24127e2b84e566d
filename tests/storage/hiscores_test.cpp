/*
 * Drives TQkHiscores through its local tables, its remembered login and its talks with a score
 * server run by the test itself. A request is started by a call, then WaitFor polls the status
 * until it is no longer 1; 0 means success and 2 failure. Tests that close one TQkHiscores and
 * open another check what was written to disk. The server's address comes from the configuration,
 * so it has to be set before a request starts.
 */
#include "engine/storage/hiscores.h"

#include "engine/core/config.h"
#include "engine/core/platform.h"
#include "tests/support/score_server.h"
#include "tests/support/temp_folder.h"

#include <gtest/gtest.h>

#include <future>

using namespace OV51;

namespace {

class Hiscores : public testing::Test {
protected:
    // Modes and medals are numbered here from one, while the tests start in a mode before "story"
    // and change to mode 1 by SetGameMode.
    Hiscores() {
        TPlatform::SetConfig(TPlatform::kEncryptionKey, "the game's key");
        TPlatform::SetConfig(TPlatform::kQKGameHandle, "fair");
        TPlatform::SetConfig("qkgamemodename1", "story");
        TPlatform::SetConfig("qkgamemodename2", "expert");
        TPlatform::SetConfig("qkgamemedalname1", "first_day");
    }
    // The configuration is shared by the process, so a test's server address must not reach the
    // next one.
    ~Hiscores() override { TConfig::Clear(); }

    // Polls for at least five seconds, 1 ms apart. A result of 1 means that the request was still
    // running when the polls ran out.
    static int WaitFor(TQkHiscores& scores, str* error = nullptr, bool* qualified = nullptr) {
        int status = 1;
        for (int i = 0; i < 5000 && status == 1; ++i, usleep(1000))
            status = scores.GetServerRequestStatus(error, qualified);
        return status;
    }
    // Joins the rows into one string, such as "1.zoe* 400 ", where the star marks an anonymous
    // score. GetScore returning false behind the last row ends the loop.
    static std::string Table(const TQkHiscores& scores, bool local) {
        std::string table;
        int         rank, score;
        str         name;
        bool        anonymous;
        for (int i = 0; scores.GetScore(local, i, &rank, &name, &anonymous, &score, nullptr); ++i)
            table +=
                str::getFormatted("%d.%s%s %d ", rank, name, str(anonymous ? "*" : ""), score).to_string();
        return table;
    }

    TTempFolder mFolder;
};

TEST_F(Hiscores, EachPlayerHasOneRowWithTheBestScore) {
    {
        TQkHiscores scores;
        scores.SetPlayer("1", "Ann");
        scores.LogScore(300, "day 3");
        scores.LogScore(200);
        scores.SetPlayer("2", "Ben");
        scores.LogScore(300);
        scores.SetPlayer("3", "Cid");
        scores.LogScore(500);
        scores.SetGameMode(1);
        scores.LogScore(10);
        // Only the name changes for the id "1", so the row logged as Ann must appear as Anna, in
        // the other mode's table as well.
        scores.SetPlayer("1", "Anna");
    }
    // A new object, so the table below comes from what the first one saved.
    TQkHiscores scores;
    scores.SetPlayer("1", "Anna");
    // Of two equal scores the one logged first stands higher. The later 200 has not replaced
    // Anna's 300, nor the text that came with it.
    EXPECT_EQ(Table(scores, true), "1.Cid 500 2.Anna 300 3.Ben 300 ");
    int score = 0, rank = 0;
    str data;
    EXPECT_TRUE(scores.GetUserBestScore(TQkHiscores::kBest, &score, &rank, &data));
    EXPECT_EQ(str::getFormatted("%d %d %s", score, rank, data), "300 2 day 3");
    // Three rows have the indexes 0 to 2, so 3 and -1 lie just outside.
    EXPECT_FALSE(scores.GetScore(true, 3, nullptr, nullptr, nullptr, nullptr, nullptr));
    EXPECT_FALSE(scores.GetScore(true, -1, nullptr, nullptr, nullptr, nullptr, nullptr));
    scores.SetGameMode(1);
    EXPECT_EQ(Table(scores, true), "1.Cid 10 ");
    // Anna has not scored in this mode; a best score from the other one must not show through.
    EXPECT_FALSE(scores.GetUserBestScore(TQkHiscores::kBest, nullptr));
}

TEST_F(Hiscores, AVisitToTheService) {
    TScoreServer server;
    TPlatform::SetConfig("hiscoreurl", server.Address());
    TQkHiscores scores;
    scores.SetPlayer("1", "Zoë");
    // Quotes, an ampersand and angle brackets have a meaning in the request or the reply. The text
    // must come back unchanged further down.
    scores.LogScore(300, "a \"day\" & <night>");

    bool qualified = false;
    ASSERT_TRUE(scores.SubmitData("zoe", "se cret+1", true, TQkHiscores::kEverything));
    ASSERT_EQ(WaitFor(scores, nullptr, &qualified), 0);
    EXPECT_TRUE(qualified);
    // A successful submission leaves this player nothing to send until a new score is logged.
    EXPECT_FALSE(scores.GetUserBestScore(TQkHiscores::kUnsubmitted, nullptr));
    scores.SetPlayer("2", "Ben");
    scores.LogScore(400);
    ASSERT_TRUE(
        scores.SubmitData("zoe", "", false, TQkHiscores::kScores)); // the same name, without an account
    ASSERT_EQ(WaitFor(scores), 0);

    // The list of categories comes first, because RequestScores takes an index into it.
    scores.RequestCategoryInformation();
    ASSERT_EQ(WaitFor(scores), 0);
    str category;
    EXPECT_EQ(scores.GetCategoryCount(), 2);
    EXPECT_TRUE(scores.GetCategoryName(1, &category));
    EXPECT_EQ(category, "All time");
    scores.RequestScores(1);
    ASSERT_EQ(WaitFor(scores), 0);
    EXPECT_EQ(scores.GetServerRequestStatus(nullptr, nullptr), 0); // until the next request
    EXPECT_EQ(Table(scores, false), "1.zoe* 400 2.zoe 300 ");

    int rank = 0;
    // Which row is the player's own depends on who is set: Ben has the 400 at rank 1, Zoë the 300
    // at rank 2, although both were sent under the same name.
    EXPECT_TRUE(scores.GetUserBestScore(TQkHiscores::kOnServer, nullptr, &rank));
    EXPECT_EQ(rank, 1);
    scores.SetPlayer("1", "Zoë");
    str data;
    EXPECT_TRUE(scores.GetUserBestScore(TQkHiscores::kOnServer, nullptr, &rank, &data));
    EXPECT_EQ(rank, 2);
    EXPECT_EQ(data, "a \"day\" & <night>");
    scores.LogScore(500);
    EXPECT_TRUE(scores.GetUserBestScore(TQkHiscores::kUnsubmitted, nullptr));

    // Scores fetched for one mode must not appear in another.
    scores.SetGameMode(1);
    scores.RequestScores(0);
    ASSERT_EQ(WaitFor(scores), 0);
    EXPECT_EQ(Table(scores, false), "");
}

TEST_F(Hiscores, ALoginIsRememberedUntilAnotherIsNot) {
    TScoreServer server;
    TPlatform::SetConfig("hiscoreurl", server.Address());
    str user, password;
    {
        TQkHiscores scores;
        scores.SetPlayer("1", "Ann");
        scores.LogScore(1);
        EXPECT_FALSE(scores.GetRememberedUserInfo(&user, &password));
        scores.SubmitData("ann", "secret", true, TQkHiscores::kScores);
        WaitFor(scores);
        // A submission without a password leaves the remembered login alone when the flag is true;
        // with false, at the end of this test, it clears it.
        scores.SubmitData("someone", "", true, TQkHiscores::kScores);
        WaitFor(scores);
    }
    // The password is kept on disk but must not be readable there as plain text.
    for (const auto& entry : std::filesystem::directory_iterator(mFolder.Path("user").to_string()))
        EXPECT_EQ(mFolder.Read(entry.path().string()).find("secret"), std::string::npos) << entry.path();
    TQkHiscores scores;
    scores.SetPlayer("1", "Ann");
    EXPECT_TRUE(scores.GetRememberedUserInfo(&user, &password));
    EXPECT_EQ(user + "/" + password, "ann/secret");
    // The login belongs to the player, so Ben does not get Ann's, and she has it again when she
    // returns.
    scores.SetPlayer("2", "Ben");
    EXPECT_FALSE(scores.GetRememberedUserInfo(&user, &password));
    scores.SetPlayer("1", "Ann");
    str error;
    scores.SubmitData("ann", "wrong", false, TQkHiscores::kScores);
    EXPECT_EQ(WaitFor(scores, &error), 2);
    EXPECT_EQ(error, "This password is wrong.");
    EXPECT_FALSE(scores.GetRememberedUserInfo(&user, &password));
    scores.SubmitData("ann", "secret", true, TQkHiscores::kScores);
    // Read without waiting for the server: the login is remembered as the submission starts.
    EXPECT_TRUE(scores.GetRememberedUserInfo(&user, &password));
    scores.SubmitData("someone", "", false, TQkHiscores::kScores);
    EXPECT_FALSE(scores.GetRememberedUserInfo(&user, &password));
}

TEST_F(Hiscores, ATableMayBeLong) {
    std::string rows;
    // A row takes about 64 characters, so a megabyte holds more than 16,000 of them, well above
    // the 10,000 asked for below.
    for (int rank = 1; rows.size() < 1 << 20; ++rank)
        rows += "<score rank=\"" + std::to_string(rank) +
                "\" name=\"ann\" anonymous=\"1\" value=\"9\" data=\"\"/>";
    TWebServer server([&](const std::string& request) {
        // One handler answers both requests: the list with a single category, anything else with
        // the long table.
        const bool asksForList = request.find("action=categories") != std::string::npos;
        return TWebServer::Ok("<reply>" + (asksForList ? "<category name=\"One\"/>" : rows) + "</reply>");
    });
    TPlatform::SetConfig("hiscoreurl", server.Address());
    TQkHiscores scores;
    scores.RequestCategoryInformation();
    ASSERT_EQ(WaitFor(scores), 0);
    scores.RequestScores(0);
    ASSERT_EQ(WaitFor(scores), 0);
    EXPECT_GT(scores.GetScoreCount(false), 10000);
}

TEST_F(Hiscores, AForgottenPlayerLeavesNothing) {
    TScoreServer server;
    TPlatform::SetConfig("hiscoreurl", server.Address());
    {
        TQkHiscores scores;
        scores.SetPlayer("2", "Ben");
        scores.LogScore(200);
        scores.SetPlayer("1", "Ann");
        scores.LogScore(300);
        ASSERT_TRUE(scores.SubmitData("ann", "secret", true, TQkHiscores::kScores));
        // The submission is still under way here. Forgetting the player must end it as a failure,
        // and its late reply must not bring the row or the login back.
        scores.ForgetPlayer("1");
        EXPECT_EQ(WaitFor(scores), 2);
    }
    TQkHiscores scores;
    scores.SetPlayer("1", "Ann");
    EXPECT_EQ(Table(scores, true), "1.Ben 200 ");
    EXPECT_FALSE(scores.GetRememberedUserInfo(nullptr, nullptr));
}

TEST_F(Hiscores, WhatCannotStartIsAFailureAndNotTheLastSuccess) {
    TScoreServer server;
    TPlatform::SetConfig("hiscoreurl", server.Address());
    TQkHiscores scores;
    scores.SetPlayer("1", "Ann");
    str error;
    // Before any request the status is already a failure with a text, not a success or a wait.
    EXPECT_EQ(scores.GetServerRequestStatus(&error, nullptr), 2);
    EXPECT_FALSE(error.empty());

    const std::pair<const char*, std::function<void()>> cases[] = {
        {"a name that is not ASCII",
         [&] { EXPECT_FALSE(scores.SubmitData("Zoë", "", false, TQkHiscores::kScores)); }},
        {"no score", [&] { EXPECT_FALSE(scores.SubmitData("ann", "", false, TQkHiscores::kScores)); }},
        {"no medals", [&] { EXPECT_FALSE(scores.SubmitData("ann", "", false, TQkHiscores::kMedals)); }},
        {"category 2", [&] { scores.RequestScores(2); }},
        {"category -1", [&] { scores.RequestScores(-1); }},
        {"no address",
         [&] {
             TPlatform::SetConfig("hiscoreurl", "");
             scores.RequestCategoryInformation();
         }},
        {"an open way to elsewhere",
         [&] {
             TPlatform::SetConfig("hiscoreurl", "http://192.0.2.1/");
             scores.RequestCategoryInformation();
         }},
    };
    for (const auto& [what, attempt] : cases) {
        // Each case begins with a request that succeeds, so a status left over from it would be 0
        // and show.
        scores.RequestCategoryInformation();
        ASSERT_EQ(WaitFor(scores), 0) << what;
        attempt();
        error = str();
        // Asked once and without waiting, since an attempt that cannot start has to have failed by
        // the time its call returns.
        EXPECT_EQ(scores.GetServerRequestStatus(&error, nullptr), 2) << what;
        EXPECT_FALSE(error.empty()) << what;
        // Two of the cases change the address, and the next round needs the server again.
        TPlatform::SetConfig("hiscoreurl", server.Address());
    }
    scores.LogMedal(1);
    EXPECT_TRUE(scores.SubmitData("ann", "", false, TQkHiscores::kMedals));
    EXPECT_EQ(WaitFor(scores), 0);
    // The medal logged as number 1 travels under the name configured for it.
    EXPECT_TRUE(server.Requests().back().ends_with("&medal=first_day")) << server.Requests().back();
}

TEST_F(Hiscores, RepliesThatAreNoneAreFailures) {
    std::string answer;
    // The handler reads the variable by reference, so it gives whatever was set last. It is
    // changed only between requests.
    TWebServer  server([&](const std::string&) { return answer; });
    TPlatform::SetConfig("hiscoreurl", server.Address());
    TQkHiscores scores;
    std::string deep;
    // 200,000 open elements inside one another: a parser that calls itself for each level could
    // run out of stack.
    for (int i = 0; i < 200000; ++i) deep += "<a>";
    // Some of these look nearly right: the 500 carries a well-formed reply, and the 307 points
    // back to the same server, so following it would never end.
    for (const std::string& reply :
         {std::string(), TWebServer::Ok(""), TWebServer::Ok("<html>Log in to the hotel's network</html>"),
          TWebServer::Ok("<reply><category"), TWebServer::Ok(deep), TWebServer::Ok("<reply><error/></reply>"),
          std::string("HTTP/1.1 500 Oh\r\nContent-Length: 8\r\n\r\n<reply/>"),
          "HTTP/1.1 307 There\r\nContent-Length: 0\r\nLocation: " + server.Address() + "\r\n\r\n"}) {
        answer = reply;
        scores.RequestCategoryInformation();
        EXPECT_EQ(WaitFor(scores), 2) << reply.substr(0, 100);
    }
}

TEST_F(Hiscores, ANewRequestTakesTheRunningOnesPlace) {
    std::promise<void> enough;
    // Holds its answer back until the promise is kept. The future can be taken only once, so this
    // server may get just one request. The promise is declared first and so outlives the server
    // that waits on it.
    TWebServer         silent([&](const std::string&) { return enough.get_future().wait(), ""; });
    TScoreServer       server;
    TQkHiscores        scores;
    TPlatform::SetConfig("hiscoreurl", silent.Address());
    scores.RequestCategoryInformation();
    EXPECT_EQ(scores.GetServerRequestStatus(nullptr, nullptr), 1);
    TPlatform::SetConfig("hiscoreurl", server.Address());
    scores.RequestCategoryInformation();
    // The first server has not answered yet, so this success can only come from the second.
    EXPECT_EQ(WaitFor(scores), 0);
    // Lets the waiting handler return before its server is destroyed.
    enough.set_value();
}

} // namespace
