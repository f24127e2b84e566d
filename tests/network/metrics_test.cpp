/*
 * Follows game statistics along two ways. In the first test a begin-status, its add-values and an
 * end-status set on TGameState form a record, which TStatusFileHandler writes as a line and the
 * analytics handler passes on as an event. In the second, Lua calls hand records to
 * TMetricsManager, which holds them until a server accepts an upload. Its Idle has to be called
 * again and again for an upload to proceed.
 */
#include "engine/network/analytics_game_state_handler.h"
#include "engine/network/metrics_manager.h"
#include "engine/network/status_file_handler.h"
#include "tests/support/temp_folder.h"
#include "tests/support/test_root.h"
#include "tests/support/web_server.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class TRecordingClient : public TAnalyticsClient {
public:
    // The log belongs to the test, because the client is handed over to the handler and the test
    // reads the log after the states are destroyed.
    explicit TRecordingClient(std::string* log)
        : mLog(*log) {}
    void StartSession(const str& gameId) override { mLog += "start " + gameId.to_string() + "\n"; }
    void RecordEvent(const str& name, const TParameters& parameters) override {
        mLog += name.to_string();
        for (const auto& [key, value] : parameters) mLog += " " + key.to_string() + "=" + value.to_string();
        mLog += "\n";
    }
    void EndSession() override { mLog += "end\n"; }

private:
    std::string& mLog;
};

class Metrics : public testing::Test {
protected:
    // The script has to be in place before a test makes a metrics manager, as the tests call the
    // manager's functions through it. It is declared before mRoot, so the root and its pointer go
    // first.
    Metrics() { mRoot.mData.mScript = &mScript; }

    TTempFolder mFolder;
    TScript     mScript;
    TTestRoot   mRoot;
};

TEST_F(Metrics, ARecordBecomesOneLineAndOneEvent) {
    // The old line is missing from the result below: a new run starts the file afresh.
    mFolder.Write("user/metrics.txt", "the last run's\n");
    std::string log;
    auto*       analytics = new TAnalyticsGameStateHandler("fair", std::make_unique<TRecordingClient>(&log));
    // Values get these names in order. The third value of the record has no name, so it appears in
    // the file but not in the event.
    analytics->AddAnalyticsEventDescriptor("Start_Level", {"level", "time"});
    TGameState::RegisterHandler(new TStatusFileHandler);
    TGameState::RegisterHandler(analytics);

    auto states = std::make_unique<TGameState>();
    // No record is open yet, so this value is dropped.
    states->SetState("add-value", "nowhere");
    states->SetState("begin-status", "Abandoned");
    states->SetState("add-value", "x");
    // A new begin discards the open record along with its value x.
    states->SetState("begin-status", "Start_Level");
    states->SetState("add-value", 7);
    // The line break at the end is removed, or it would split the record in two.
    states->SetState("add-value", "Fri Jan  2 03:04:05 2015\n");
    // Commas and quotes put the value in quotes in the file, with the inner ones doubled: a "b", c
    // becomes "a ""b"", c".
    states->SetState("add-value", "a \"b\", c");
    // This isn't the open record, so it ends nothing. The second end of Start_Level below finds
    // none open and writes no second line.
    states->SetState("end-status", "Abandoned");
    states->SetState("end-status", "Start_Level");
    states->SetState("end-status", "Start_Level");
    // Without values the line is just the name. There is no descriptor for it, so the client hears
    // nothing.
    states->SetState("begin-status", "View_Upsell");
    states->SetState("end-status", "View_Upsell");
    states.reset();
    EXPECT_EQ(mFolder.Read("user/metrics.txt"),
              "Start_Level,7,Fri Jan  2 03:04:05 2015,\"a \"\"b\"\", c\"\nView_Upsell\n");
    EXPECT_EQ(log, "start fair\nStart_Level level=7 time=Fri Jan  2 03:04:05 2015\nend\n");
}

TEST_F(Metrics, RecordsWaitUntilTheServiceHasThem) {
    int        asked = 0;
    TWebServer server([&](const std::string&) -> std::string {
        const char* const statuses[] = {"500 Oh", "", "200 OK"}; // without one it breaks off
        // The first request gets the 500, the second is cut off, and from the third on the answer
        // is 200.
        const std::string status = statuses[std::min(asked++, 2)];
        return status.empty() ? "" : "HTTP/1.1 " + status + "\r\nContent-Length: 0\r\n\r\n";
    });
    // Asks for an upload and runs frames until the server has heard so many, and a few more.
    const auto upload = [&](TMetricsManager& metrics, size_t expected) {
        mScript.DoLuaString("PostMetrics()");
        for (int i = 0; i < 5000 && server.Requests().size() < expected; ++i, usleep(1000)) metrics.Idle();
        // A surplus request would show up in these further frames.
        for (int i = 0; i < 20; ++i, usleep(1000)) metrics.Idle();
        EXPECT_EQ(server.Requests().size(), expected);
    };
    TPlatform::SetConfig(TPlatform::kDeviceModel, "a \"model\"");
    // An earlier run left one good line and one that isn't JSON. The good one is sent, the broken
    // one dropped.
    mFolder.Write("user/metrics.dat", "{\"old\": 1}\nbroken}\n");
    {
        TMetricsManager metrics("user:metrics.dat");
        mScript.DoLuaString("RecordMetric({ event = 'shop', coins = 5 })");
        upload(metrics, 0); // there is no address
        TPlatform::SetConfig("metricsurl", server.Address());
        upload(metrics, 1); // refused, and not asked again every frame
        upload(metrics, 2);
    }
    // The first manager is gone, so the second knows the records only from the file. Two failed
    // uploads must not have removed them.
    TMetricsManager metrics("user:metrics.dat");
    upload(metrics, 3);
    upload(metrics, 3); // nothing is left
    const std::string sent = server.Requests().back();
    EXPECT_NE(sent.find("\"device.model\":\"a \\\"model\\\"\""), std::string::npos) << sent;
    // The old record is sent exactly as it stood in the file, ahead of the new one.
    EXPECT_NE(sent.find("\"records\":[{\"old\": 1},{ "), std::string::npos) << sent;
    EXPECT_NE(sent.find("\"event\":\"shop\""), std::string::npos) << sent;
    EXPECT_EQ(sent.find("broken"), std::string::npos) << sent;
    metrics.Idle();
    mScript.DoLuaString("FlushMetrics()");
    EXPECT_EQ(mFolder.Read("user/metrics.dat"), "");
}

} // namespace
