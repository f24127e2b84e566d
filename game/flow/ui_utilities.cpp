/*
 * Gives Lua scripts and game code the same small helpers for windows, time, settings, metrics and
 * layout lengths. RegisterUtilities binds them to the platform's script object, some directly and
 * some through small lambdas. The window helpers take a name and look it up afresh on each call,
 * starting from the top modal window, so they hold no pointers between calls. A name that isn't
 * found makes them do nothing or return false or 0.
 */
#include "game/flow/ui_utilities.h"

#include "engine/core/platform.h"
#include "engine/platform/handheld_platform.h"
#include "engine/script/bind.h"
#include "engine/script/game_state.h"
#include "engine/script/lua_quote.h"
#include "engine/windows/button.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"

#include <ctime>
#include <optional>

using namespace OV51;

// Also in the screen below, for a dialog that lacks it
static TWindow* FindWindow(const str& name) {
    TModalWindow* top = TWindowManager::GetInstance()->GetTopModalWindow();
    if (!top) return nullptr;
    TWindow* found = top->GetChildWindow(name);
    // The screen below is asked only when the top one has no such child, so a name used in both
    // means the one on top. The result may still be null.
    return !found && top->GetParent() ? top->GetParent()->GetChildWindow(name) : found;
}

static TWindow* FindOnTop(const str& name) {
    TModalWindow* top = TWindowManager::GetInstance()->GetTopModalWindow();
    // Looks in the top screen alone, so a button of the same name in the screen below is neither
    // read nor changed.
    return top ? top->GetChildWindow(name) : nullptr;
}

template <class Value>
static void SetStatus(const char* key, Value value) {
    // Without a game state the metric is dropped silently. The template lets numbers and strings
    // take the same way.
    if (TGameState* states = TGameState::GetInstance()) states->SetState(key, value);
}

void UIUtilities::RegisterUtilities() {
    TScript* script = TPlatform::GetInstance()->GetScript();
    BindLuaFunction(script, "GenerateUuid", &GenerateUuid);
    BindLuaFunction(script, "GetCurrentTimeStamp", &GetCurrentTimeStamp);
    BindLuaFunction(script, "EnableWindow", &EnableWindow);
    BindLuaFunction(script, "KludgeSetFocus", &KludgeSetFocus);
    BindLuaFunction(script, "GetChecked", &GetChecked);
    BindLuaFunction(script, "SetChecked", &SetChecked);
    BindLuaFunction(script, "CreateChild", &CreateChild);
    BindLuaFunction(script, "GetWindowX", &GetWindowX);
    BindLuaFunction(script, "GetWindowY", &GetWindowY);
    BindLuaFunction(script, "CloseNamedWindow", &CloseNamedWindow);
    BindLuaFunction(script, "GetCurrentEpochTime", &GetCurrentEpochTime);
    BindLuaFunction(script, "IsCurrentTimeInRange", &IsCurrentTimeInRange);
    // Widths and heights scale alike, so three names share one function. The lambda picks the
    // overload with one argument, and its plus sign turns it into the plain function pointer.
    for (const char* name : {"ScaleX", "ScaleY", "ScaleCoordinate"})
        BindLuaFunction(
            script, name, +[](int value) { return ScaleCoordinate(value); });
    BindLuaFunction(
        script, "OpenUrl", +[](const str& url) { TPlatform::GetInstance()->OpenBrowser(url); });
    BindLuaFunction(
        script, "IsSettingEnabled", +[](const str& key) { return TPlatform::IsEnabled(key); });
    BindLuaFunction(
        script, "GetSetting",
        +[](const str& key, const str& fallback) { return TPlatform::GetConfig(key, fallback); });
    BindLuaFunction(
        script, "GetMajorSystemVersion", +[] { return GetSystemVersion(0); });
    BindLuaFunction(
        script, "GetMinorSystemVersion", +[] { return GetSystemVersion(1); });
    BindLuaFunction(
        script, "StartMetric", +[](const str& name) { SetStatus("begin-status", name); });
    BindLuaFunction(
        script, "EndMetric", +[](const str& name) { SetStatus("end-status", name); });
    BindLuaFunction(
        script, "SetMetricInt", +[](int value) { SetStatus("add-value", value); });
    BindLuaFunction(
        script, "SetMetricStr", +[](const str& value) { SetStatus("add-value", value); });
    // Entries choose their keyboard themselves, and no build is a debug build to scripts.
    BindLuaFunction(
        script, "EnableEmailKeys", +[](bool) {});
    BindLuaFunction(
        script, "RuntimeDebugCheck", +[] { return false; });
}

void UIUtilities::EnableWindow(const str& name, bool on) {
    TWindow* window = FindWindow(name);
    if (!window) return;
    for (const int flag : {TWindow::kVisible, TWindow::kEnabled}) window->SetFlag(flag, on);
    // The cast is tried only when switching off. A button that is held at that moment would
    // otherwise not hear that the finger is gone, as it no longer takes part in input.
    if (TButton* button = on ? nullptr : window->GetCast<TButton>()) button->OnMouseLeave(); // lets go
}

void UIUtilities::KludgeSetFocus(const str& name) {
    if (TWindow* window = FindWindow(name)) TWindowManager::GetInstance()->SetFocus(window);
}

bool UIUtilities::GetChecked(const str& name) {
    TWindow*       window = FindOnTop(name);
    const TButton* button = window ? window->GetCast<TButton>() : nullptr;
    // A missing window and one that is not a button both count as unchecked.
    return button && button->IsOn();
}

void UIUtilities::SetChecked(const str& name, bool on) {
    TWindow* window = FindOnTop(name);
    if (TButton* button = window ? window->GetCast<TButton>() : nullptr) button->SetOn(on);
}

void UIUtilities::CreateChild(const str& parent, const str& file) {
    // LuaQuote makes the path a Lua string literal, so that quotes or backslashes in it don't end
    // the string early. The script runs with the found window as its context, which is how its
    // windows get their parent.
    if (TWindow* window = FindWindow(parent))
        TWindowManager::GetInstance()->DoLuaString(window, "ReadFile(" + LuaQuote(file) + ")");
}

int UIUtilities::GetWindowX(const str& name) {
    const TWindow* window = FindOnTop(name);
    return window ? window->GetWindowRect().left : 0;
}

int UIUtilities::GetWindowY(const str& name) {
    const TWindow* window = FindOnTop(name);
    return window ? window->GetWindowRect().top : 0;
}

void UIUtilities::CloseNamedWindow(const str& name) {
    TWindowManager* windows = TWindowManager::GetInstance();
    TWindow*        window = FindWindow(name);
    if (!window) return;
    // A screen's own parts stay for as long as it does.
    if (window->HasFlag(TWindow::kModal) || window->GetParent() == windows->GetTopModalWindow())
        return windows->PopModal(name);
    // Reached by windows nested deeper in the top screen and by parts of the screen below. The
    // window leaves its parent first, so that the parent doesn't keep a pointer to what is about
    // to be destroyed.
    if (TWindow* parent = window->GetParent()) parent->OrphanChild(window);
    windows->SafeDestroyWindow(window);
}

double UIUtilities::GetCurrentEpochTime() {
    return double(std::time(nullptr));
}

static std::optional<std::time_t> StringToTime(const str& text) {
    std::tm time{};
    // The fields start at zero and the format has no seconds, so a time means the start of its
    // minute. Text after the minutes is not looked at.
    if (!strptime(text.get_utf8(), "%Y-%m-%d %H:%M", &time)) return std::nullopt;
    time.tm_isdst = -1; // as it is on that date
    return std::mktime(&time);
}

bool UIUtilities::IsCurrentTimeInRange(const str& start, const str& end) {
    const auto        first = StringToTime(start), last = StringToTime(end);
    const std::time_t now = std::time(nullptr);
    // An end of 12:00 still includes 12:00:00 but not 12:00:01. A start later than the end gives
    // false at any time.
    return first && last && *first <= now && now <= *last;
}

int UIUtilities::GetSystemVersion(int part) {
    std::string version = TPlatform::GetConfig(TPlatform::kDeviceSystemVersion).to_string();
    // Each round cuts off everything up to the next dot, and atoi then reads up to the one after.
    // From "10.3.1" part 0 gives 10, and part 1 leaves "3.1" and gives 3. From "9" part 1 leaves
    // nothing and gives 0.
    for (; part > 0; --part) {
        const size_t dot = version.find('.');
        version = dot == std::string::npos ? "" : version.substr(dot + 1);
    }
    return std::atoi(version.c_str());
}

int UIUtilities::ScaleCoordinate(int value) {
    const THandheldPlatform* platform = THandheldPlatform::GetInstance();
    // Without a handheld platform the density counts as 1.
    return ScaleCoordinate(value, platform ? platform->GetDeviceScale() : 1);
}

int UIUtilities::ScaleCoordinate(int value, float deviceScale) {
    if (TPlatform::IsEnabled("scaling_disabled")) return value;
    // Layout lengths are halved unless "kludgedoublescaling" is on. A length of 101 becomes 50.5
    // and so 51 at density 1, and stays 101 at density 2.
    const float scaled = float(value) * deviceScale / (TPlatform::IsEnabled("kludgedoublescaling") ? 1 : 2);
    const int   rounded = int(std::lround(scaled)); // halves away from 0
    // At a density of exactly 2, without the setting for both kinds of display, the rounded length
    // is halved once more. This is an integer division that drops the rest: 101 gives 50, and -101
    // gives -50.
    return deviceScale == 2 && !TPlatform::IsEnabled(TPlatform::kAllowRetinaAndNonRetina) ? rounded / 2
                                                                                          : rounded;
}
