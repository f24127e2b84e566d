#include "engine/app/exit_statistics.h"

#include "engine/core/platform.h"
#include "engine/files/file.h"
#include "engine/files/xml.h"

namespace OV51 {

bool IsPostMetricsDisabledByPostSettings() {
    TiXmlDocument settings;
    if (!LoadXml(&settings, "user:postsettings.xml") || !settings.RootElement()) return false;
    const int until = XmlInt(settings.RootElement()->FirstChildElement("disablepostmetrics"), "until");
    return until < 0 || TPlatform::FormatTime("%Y%m%d").to_int() < until;
}

bool IsPostMetricsEnabled(bool refresh) {
    if (!TPlatform::IsEnabled(TPlatform::kPostMetrics) || IsPostMetricsDisabledByPostSettings()) return false;
    // Nothing is sent without asking the server first, and there is no HTTP client to ask it with yet.
    return !refresh;
}

void PostMetrics() {} // never reached before there is one

} // namespace OV51
