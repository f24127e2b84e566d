#pragma once

#include "engine/core/str.h"

namespace OV51 {

// What the player's last run tells the game's makers when it ends, if the settings and the server allow it.
// Asked by the root object at start-up and after shut-down, when only configuration and files work.
bool IsPostMetricsEnabled(bool refresh);    // refresh: by what the server says now
bool IsPostMetricsDisabledByPostSettings(); // what it said last, in "user:postsettings.xml"
void PostMetrics();

} // namespace OV51
