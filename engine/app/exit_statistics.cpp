/*
 * Sends the collected metrics at exit, provided that the configuration and the service's last
 * stored answer allow it. IsPostMetricsEnabled can fetch a fresh answer into
 * "user:postsettings.xml", which the check then reads back. Both requests block the caller until
 * they finish.
 */
#include "engine/app/exit_statistics.h"

#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/files/xml.h"
#include "engine/network/simple_http.h"

namespace OV51 {

// The player waits for both requests, so they get about five seconds together.
static constexpr int  kTimeLimit = 2500;
static constexpr long kSizeLimit = 64 << 10;

static str Address(const char* path) {
    const str site = TPlatform::GetConfig("site"); // without one nothing is asked and nothing sent
    // A site that names its own scheme keeps it, another gets https. An empty result tells the
    // callers to send nothing.
    return site.empty() ? site : (site.find("://") < 0 ? "https://" + site : site) + path;
}

static void Finish(TSimpleHttp* http) {
    http->SetTimeLimit(kTimeLimit);
    http->SetSizeLimit(kSizeLimit);
    http->DoRequest();
    while (http->GetStatus() == TSimpleHttp::kRunning) TPlatform::Sleep(50);
}

static void FetchPostSettings() {
    const str address = Address("/servlet/postSettings");
    if (address.empty()) return;
    TSimpleHttp http;
    const str   parameters = TPlatform::GetConfig("postsettingsparam");
    http.Init(address + parameters, false, "user:postsettings.xml");
    // Configured parameters replace the game's name in the request; they are not added to it.
    if (parameters.empty()) http.AddArg("game", TPlatform::GetConfig(TPlatform::kGameName));
    Finish(&http);
}

bool IsPostMetricsDisabledByPostSettings() {
    TiXmlDocument settings;
    if (!LoadXml(&settings, "user:postsettings.xml") || !settings.RootElement()) return false;
    const int until = XmlInt(settings.RootElement()->FirstChildElement("disablepostmetrics"), "until");
    // Dates are compared as numbers of the form year, month, day, which sort as the calendar does.
    // The day in "until" is itself no longer blocked, and a negative value blocks for good.
    return until < 0 || TPlatform::FormatTime("%Y%m%d").to_int() < until;
}

bool IsPostMetricsEnabled(bool refresh) {
    // A block that is already stored ends the matter here, without a request.
    if (!TPlatform::IsEnabled(TPlatform::kPostMetrics) || IsPostMetricsDisabledByPostSettings()) return false;
    if (refresh) FetchPostSettings(); // when that fails, the older answer goes on deciding
    // Without a refresh the stored answer was checked just above; after one it may have changed
    // and is read again.
    return !refresh || !IsPostMetricsDisabledByPostSettings();
}

void PostMetrics() {
    char  data[65536 + 1] = "";
    TFile file;
    // At most 65536 bytes are read, and the extra one holds the closing zero. A file that is
    // missing or empty leaves an empty text, and nothing is sent.
    if (file.Open("user:metrics.txt")) data[file.Read(data, sizeof data - 1)] = 0;
    const str address = Address("/servlet/exitStats");
    if (!*data || address.empty()) return;

    const str game = TPlatform::GetConfig(TPlatform::kQKGameHandle);
    const str version = TPlatform::GetConfig(TPlatform::kGameVersion);
    const str variant = "macintosh"; // the only one that the service knows
    const str portal = TPlatform::GetConfig("portalname");
    // A configured id takes precedence; the computer's id is the fallback.
    const str guid = TPlatform::GetConfig("postmetricsid", TPlatform::GetConfig(TPlatform::kComputerId));
    qkWriteDbg(str::getFormatted("PostMetrics{ game = '%s', game_version = '%s', game_variant = '%s', "
                                 "portalname = '%s', guid = '%s' }",
                                 game, version, variant, portal, guid));
    TSimpleHttp http;
    http.Init(address, true);
    http.AddArg("game", game);
    http.AddArg("game_version", version);
    http.AddArg("game_variant", variant);
    http.AddArg("portalname", portal);
    http.AddArg("guid", guid);
    http.AddArg("game_data", data);
    Finish(&http);
}

} // namespace OV51
