/*
 * Turns a key code into a readable name: first by table, then as a function key, else from the
 * number itself.
 */
#include "engine/core/event.h"

namespace OV51 {

str TEvent::GetKeyName(int code) {
    static constexpr struct {
        int         code;
        const char* name;
    } kNames[] = {{kEnter, "Enter"},
                  {kEscape, "Escape"},
                  {kTab, "Tab"},
                  {kBackspace, "Backspace"},
                  {kUp, "Up"},
                  {kDown, "Down"},
                  {kLeft, "Left"},
                  {kRight, "Right"},
                  {kPaste, "Paste"},
                  {kPageUp, "PageUp"},
                  {kPageDown, "PageDown"},
                  {kShiftKey, "ShiftKey"},
                  {kControlKey, "ControlKey"},
                  {kAltKey, "AltKey"},
                  {kDelete, "Delete"}};
    // The first match wins: the keys that share INT_MIN all come out as Tab, the first of them in
    // the table.
    for (const auto& key : kNames)
        if (key.code == code) return key.name;
    // kFnBase + 4 gives F5.
    if (code >= kFnBase && code < kFnBase + 12) return str::getFormatted("F%d", code - kFnBase + 1);
    return str(code);
}

} // namespace OV51
