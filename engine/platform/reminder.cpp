/*
 * Has systemd-run set a timer in the player's session that calls notify-send when it is due, so no
 * list of reminders is kept here. Schedule and CancelAll both build on GetUnitPrefix: the names
 * must agree, or the cancelling finds nothing.
 */
#include "engine/platform/reminder.h"

#include "engine/core/platform.h"
#include "engine/platform/program.h"

#include <algorithm>
#include <cstdlib>
#include <ctime>
#include <unistd.h>

namespace OV51 {

// The timers' names begin with the game's, so that two games leave each other's alone.
static std::string GetUnitPrefix() {
    std::string name = TPlatform::GetConfig(TPlatform::kGameName).to_string();
    // "Red Fox" gives "Red-Fox-reminder-" in the end.
    std::replace_if(
        name.begin(), name.end(), [](unsigned char c) { return !std::isalnum(c); }, '-');
    return name + "-reminder-";
}

bool TReminder::IsAvailable() {
    const char* folder = std::getenv("XDG_RUNTIME_DIR");
    return folder && access((std::string(folder) + "/systemd/private").c_str(), F_OK) == 0 &&
           HasProgram("systemd-run") && HasProgram("notify-send");
}

void TReminder::Schedule(const str& title, const str& text, uint32_t seconds) {
    if (!IsAvailable()) return;
    // Tells apart two timers set in the same second, whose names would otherwise be equal.
    static int        count = 0;
    // With 0 seconds it is due one second from now, not at a moment already reached.
    const std::time_t now = std::time(nullptr), due = now + std::max(seconds, 1u);
    char              when[32];
    std::strftime(when, sizeof when, "%Y-%m-%d %H:%M:%S", std::localtime(&due));
    // The "--" ends notify-send's options, so a title that begins with a dash is still taken as
    // text.
    StartProgram({"systemd-run", "--user", "--quiet",
                  "--unit=" + GetUnitPrefix() + std::to_string(now) + "-" + std::to_string(++count),
                  std::string("--on-calendar=") + when, "notify-send", "--", title.to_string(),
                  text.to_string()});
}

void TReminder::CancelAll() {
    if (IsAvailable()) StartProgram({"systemctl", "--user", "--quiet", "stop", GetUnitPrefix() + "*.timer"});
}

} // namespace OV51
