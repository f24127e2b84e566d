/*
 * Sends real requests to small servers that run inside the test. Each server gets a function that
 * turns the text of a request into a reply, and it records the requests for later checks.
 * TSimpleHttp is set up with Init, started with DoRequest and then polled through GetStatus.
 * PostForm instead reports through a callback, which runs when the test calls DoMainThreadWork.
 * Servers that must stay silent wait for a promise, which the test fulfils before it ends.
 */
#include "engine/network/form_post.h"
#include "engine/network/http_transfer.h"
#include "engine/network/main_thread_work.h"
#include "engine/network/simple_http.h"
#include "tests/network/secure_server.h"
#include "tests/support/temp_folder.h"
#include "tests/support/web_server.h"

#include <gtest/gtest.h>

#include <future>

using namespace OV51;

namespace {

// Sleeps between the looks, as the callers do.
int WaitFor(const TSimpleHttp& http) {
    // Gives up after about five seconds. The status is then still kRunning, so the caller's check
    // fails instead of hanging.
    for (int i = 0; i < 5000 && http.GetStatus() == TSimpleHttp::kRunning; ++i) usleep(1000);
    return http.GetStatus();
}
int Get(TSimpleHttp& http, const std::string& url, const str& path = str()) {
    // Init comes before every request, so one object can serve many in a row. With an empty path
    // the reply stays in memory, otherwise it goes to that file.
    http.Init(url, false, path);
    http.DoRequest();
    return WaitFor(http);
}
std::string Contents(const TSimpleHttp& http) {
    // Passing the length keeps zero bytes, at which a plain C string would end.
    return {http.GetContents(), size_t(http.GetBytesReceived())};
}
std::string Redirect(const std::string& where, const std::string& code = "302") {
    return "HTTP/1.1 " + code + " Found\r\nConnection: close\r\nContent-Length: 0\r\nLocation: " + where +
           "\r\n\r\n";
}

class Http : public testing::Test {
protected:
    // Counts the files in all subfolders whatever their names, so a leftover temporary file shows
    // up as well. The cache folder has to exist, as the iterator throws otherwise.
    int FilesInCache() {
        int count = 0;
        for (const auto& entry :
             std::filesystem::recursive_directory_iterator(mFolder.Path("cache").to_string()))
            count += entry.is_regular_file();
        return count;
    }

    // Paths that begin with cache: lead into the cache folder in here.
    TTempFolder mFolder;
};

TEST_F(Http, AnyCompleteResponseIsFinished) {
    TWebServer  server([](const std::string& request) {
        // The explicit length is needed for the zero byte in the middle; without it the body would
        // be just "a".
        return request.starts_with("GET /missing") ? "HTTP/1.1 404 Not Found\r\nContent-Length: 4\r\n\r\ngone"
                                                    : TWebServer::Ok(std::string("a\0b", 3));
    });
    TSimpleHttp http;
    // An object that hasn't been asked for anything counts as failed.
    EXPECT_EQ(http.GetStatus(), TSimpleHttp::kFailed);
    EXPECT_EQ(Get(http, server.Address() + "/a"), TSimpleHttp::kFinished);
    EXPECT_EQ(Contents(http), std::string("a\0b", 3));
    // The status tells whether a whole reply came, not whether the server was content. The 404 is
    // found in the response code.
    EXPECT_EQ(Get(http, server.Address() + "/missing"), TSimpleHttp::kFinished);
    EXPECT_EQ(Contents(http), "gone");
    EXPECT_EQ(http.GetResponseCode(), 404);
    http.Init(server.Address(), false);
    EXPECT_EQ(http.GetStatus(), TSimpleHttp::kFailed); // the old reply is not the new request's
}

TEST_F(Http, ArgumentsTravelInTheirOrder) {
    TWebServer  server([](const std::string&) { return TWebServer::Ok(""); });
    TSimpleHttp http;
    for (const bool post : {false, true}) {
        // The address brings an argument of its own. A GET appends the others to it with &, while
        // a POST leaves the address alone and puts them into the body.
        http.Init(server.Address() + "/form?x=1", post);
        http.AddArg("name", "Zoë & Co");
        http.AddArg("empty", "");
        http.DoRequest();
        ASSERT_EQ(WaitFor(http), TSimpleHttp::kFinished);
    }
    const std::vector<std::string> requests = server.Requests();
    // The ë is two bytes in UTF-8, C3 AB, and each is escaped separately. A space becomes %20
    // rather than +, and an empty value keeps its name and equals sign.
    const std::string              form = "name=Zo%C3%AB%20%26%20Co&empty=";
    EXPECT_TRUE(requests[0].starts_with("GET /form?x=1&" + form + " ")) << requests[0];
    EXPECT_TRUE(requests[1].starts_with("POST /form?x=1 ")) << requests[1];
    EXPECT_TRUE(requests[1].ends_with("\r\n\r\n" + form)) << requests[1];
}

TEST_F(Http, ARedirectedFormKeepsItsContents) {
    TWebServer  server([](const std::string& request) {
        // The redirect has the code 302, after which many clients go on with a GET and lose the
        // form. Here the second request must be a POST with the same body.
        return request.starts_with("POST /old ") ? Redirect("/new") : TWebServer::Ok("");
    });
    TSimpleHttp http;
    http.Init(server.Address() + "/old", true);
    http.AddArg("score", "12");
    http.DoRequest();
    EXPECT_EQ(WaitFor(http), TSimpleHttp::kFinished);
    const std::string last = server.Requests().back();
    EXPECT_TRUE(last.starts_with("POST /new ") && last.ends_with("\r\n\r\nscore=12")) << last;
}

TEST_F(Http, AFormIsPostedOnceWhenAPageTellsWhatCameOfIt) {
    TWebServer  server([](const std::string& request) {
        // The code 303 asks for a GET of the new address, so here the form must not be sent a
        // second time.
        return request.starts_with("POST /form ") ? Redirect("/thanks", "303") : TWebServer::Ok("12");
    });
    TSimpleHttp http;
    http.Init(server.Address() + "/form", true);
    http.AddArg("score", "12");
    http.DoRequest();
    EXPECT_EQ(WaitFor(http), TSimpleHttp::kFinished);
    EXPECT_EQ(Contents(http), "12");
    EXPECT_TRUE(server.Requests().back().starts_with("GET /thanks ")) << server.Requests().back();
}

TEST_F(Http, ServersThatRefuseOrNeverAnswerEndInTime) {
    std::string refusing;
    {
        // The server is a temporary that is gone at the end of this statement. Its address
        // remains, with nobody listening there.
        refusing = TWebServer([](const std::string&) { return ""; }).Address();
    }
    TSimpleHttp http;
    EXPECT_EQ(Get(http, refusing), TSimpleHttp::kFailed);

    std::promise<void> enough;
    // The handler blocks until the promise is fulfilled and then returns an empty reply.
    // get_future may be called only once per promise, so this works for a single request.
    TWebServer         silent([&](const std::string&) { return enough.get_future().wait(), ""; });
    // The limit has to run out while WaitFor is still looking, or the status would be kRunning
    // instead of kFailed.
    http.SetTimeLimit(50);
    EXPECT_EQ(Get(http, silent.Address()), TSimpleHttp::kFailed);
    // Releases the handler before the server is destroyed at the end of the test.
    enough.set_value();
}

TEST_F(Http, ADownloadReplacesItsFileOnlyWhenComplete) {
    std::string body = "new";
    bool        cut = true;
    TWebServer  server([&](const std::string&) {
        const std::string answer = TWebServer::Ok(body);
        // With cut set the last byte is missing, so only "ne" of "new" arrives.
        return cut ? answer.substr(0, answer.size() - 1) : answer;
    });
    mFolder.Write("cache/promo/list.xml", "old");
    TSimpleHttp http;
    EXPECT_EQ(Get(http, server.Address(), "cache:promo/list.xml"), TSimpleHttp::kFailed);
    EXPECT_EQ(mFolder.Read("cache/promo/list.xml"), "old");
    cut = false;
    EXPECT_EQ(Get(http, server.Address(), "cache:promo/list.xml"), TSimpleHttp::kFinished);
    EXPECT_EQ(mFolder.Read("cache/promo/list.xml"), "new");
    // What went to the file isn't counted as contents in memory.
    EXPECT_EQ(http.GetBytesReceived(), 0);
    // The folder promo/new doesn't exist yet and has to be made. With list.xml there are then two
    // files.
    EXPECT_EQ(Get(http, server.Address(), "cache:promo/new/folder"), TSimpleHttp::kFinished);
    EXPECT_EQ(FilesInCache(), 2); // nothing half-written is left
}

TEST_F(Http, UnsafeOrdersFail) {
    TWebServer  server([](const std::string& request) {
        return request.starts_with("GET /file")   ? Redirect("file:///etc/hostname")
                : request.starts_with("GET /loop") ? Redirect("/loop")
                                                   : TWebServer::Ok("x");
    });
    TSimpleHttp http;
    // These either climb out of their folder, lack a prefix or have one that can't be written to.
    // In user:a/../../x the first .. only undoes a, and the second one leaves the user folder.
    for (const char* path : {"cache:../x", "user:a/../../x", "x", "/tmp/x", "::x", "common:x"})
        EXPECT_EQ(Get(http, server.Address(), path), TSimpleHttp::kFailed) << path;
    // One redirect leads to a local file, the other to itself without end.
    for (const char* path : {"/file", "/loop"})
        EXPECT_EQ(Get(http, server.Address() + path), TSimpleHttp::kFailed) << path;
    for (const char* url : {"", "file:///etc/hostname", "ftp://127.0.0.1/x", "no address"})
        EXPECT_EQ(Get(http, url), TSimpleHttp::kFailed) << url;
    // This is where cache:../x would have ended up, as the cache folder lies directly in mFolder.
    EXPECT_FALSE(mFolder.Has("x"));
}

TEST_F(Http, AServerWithoutAGoodCertificateGetsNoRequest) {
    TSecureServer server;
    TSimpleHttp   http;
    EXPECT_EQ(Get(http, server.Address()), TSimpleHttp::kFailed);
    // Outcome waits for the server's thread, which first needs a connection. So it can only be
    // asked after the request.
    EXPECT_EQ(server.Outcome(), "unknown ca");
}

TEST_F(Http, SecretsGoOverSafeWaysOnly) {
    // The scheme may be in capitals. Without https only this very machine will do, by name or by
    // address, with or without a port.
    for (const char* url : {"https://example.org/a", "HTTPS://example.org", "http://127.0.0.1:80/a",
                            "http://localhost/", "http://[::1]:8080"})
        EXPECT_TRUE(IsSafeForSecrets(url)) << url;
    // What comes before an @ is a user name, so the host of that address is example.org. A host
    // that merely begins with localhost is another machine as well.
    for (const char* url : {"", "http://example.org", "http://127.0.0.1@example.org/",
                            "http://localhost.example.org", "ftp://localhost/", "127.0.0.1"})
        EXPECT_FALSE(IsSafeForSecrets(url)) << url;
}

TEST_F(Http, AbortedTransfersLeaveNothing) {
    std::promise<void>       enough;
    // Two requests may reach the server, and each handler has to wait. A promise gives out its
    // future only once, but a shared one can be waited for repeatedly.
    std::shared_future<void> wait = enough.get_future();
    TWebServer               silent([&](const std::string&) { return wait.wait(), ""; });
    {
        // The object is destroyed at the end of this block while its transfer is still running.
        // The files are counted before the server is allowed to answer.
        TSimpleHttp http;
        http.Init(silent.Address(), false, "cache:x");
        http.DoRequest();
        http.DoRequest(); // anew
        EXPECT_EQ(http.GetStatus(), TSimpleHttp::kRunning);
    }
    EXPECT_EQ(FilesInCache(), 0);
    enough.set_value();
}

// Keeps the ids that PostForm returned and the replies that came, in their order, so that the two
// lists can be compared.
class FormPosts : public testing::Test {
protected:
    void Post(const std::string& url) {
        int id = 0;
        // The callback holds this, so a post must not be able to report after the fixture is gone.
        id = PostForm(url, {{"game", "a b"}}, [this](const TFormReply& reply) { mReplies.push_back(reply); });
        mIds.push_back(id);
    }
    void Hear(size_t count) {
        // Runs the callbacks on the calling thread until that many replies are there, or for about
        // five seconds.
        for (int i = 0; i < 5000 && mReplies.size() < count; ++i, usleep(1000)) DoMainThreadWork();
    }

    std::vector<int>        mIds;
    std::vector<TFormReply> mReplies;
};

TEST_F(FormPosts, TellTheirOutcomeOnTheMainThread) {
    TWebServer server([](const std::string& request) {
        // The 500 is sent only if the body was encoded as expected; otherwise the connection ends
        // without a reply.
        return request.ends_with("game=a%20b") ? "HTTP/1.1 500 Oh\r\nContent-Length: 2\r\n\r\nno" : "";
    });
    Post(server.Address());
    while (server.Requests().empty()) usleep(1000);
    // Gives the reply time to arrive, so that the check below would notice a callback that came by
    // itself.
    usleep(5000);
    EXPECT_TRUE(mReplies.empty()); // it is told when the main thread asks
    Hear(1);
    // There is no host in this address. Such a post still gets a reply, with complete set to
    // false.
    Post("http://");
    Hear(2);
    ASSERT_EQ(mReplies.size(), 2u);
    EXPECT_TRUE(mReplies[0].complete);
    EXPECT_EQ(mReplies[0].text, "no");
    EXPECT_EQ(mReplies[0].status, 500);
    EXPECT_FALSE(mReplies[1].complete);
    EXPECT_EQ((std::vector{mReplies[0].id, mReplies[1].id}), mIds);
}

TEST_F(FormPosts, CancelledOnesAreNotHeardOf) {
    TWebServer server([](const std::string&) { return TWebServer::Ok(""); });
    for (int i = 0; i < 3; ++i) Post(server.Address());
    while (server.Requests().size() < 3) usleep(1000);
    // The server has already received this request, so cancelling can't take it back. It only
    // keeps the callback from being called.
    CancelFormPost(mIds[1]);
    Hear(2);
    Post(server.Address());
    CancelFormPosts();
    // This id was cancelled before, and doing it again has to be harmless.
    CancelFormPost(mIds[1]);
    // Gives callbacks that were wrongly left over the chance to run before the count.
    DoMainThreadWork();
    EXPECT_EQ(mReplies.size(), 2u);
}

} // namespace
