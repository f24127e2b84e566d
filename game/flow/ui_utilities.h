#pragma once

#include "engine/core/str.h"
#include "game/data/stamps.h"

// Small functions that the screens' scripts and the game's code share. In Lua they are globals of the same names;
// also there: OpenUrl(url), IsSettingEnabled(key), GetSetting(key, fallback), GetMajorSystemVersion(), GetMinorSystemVersion(),
// ScaleX(length), ScaleY(length), and a record of the metrics: StartMetric(name), SetMetricInt(value), SetMetricStr(value),
// EndMetric(name).
namespace UIUtilities {

void RegisterUtilities(); // at start-up

void EnableWindow(const OV51::str& name, bool on); // off: it is not to be seen either
void KludgeSetFocus(const OV51::str& name);        // keys go to that window, as if it had been touched
bool GetChecked(const OV51::str& name);            // of a button that stays pressed
void SetChecked(const OV51::str& name, bool on);
// The windows of that script go into this one.
void CreateChild(const OV51::str& parent, const OV51::str& file);
int  GetWindowX(const OV51::str& name); // in its parent; 0: there is none
int  GetWindowY(const OV51::str& name);
void CloseNamedWindow(const OV51::str& name); // a whole screen, or a part of one

double GetCurrentEpochTime(); // whole seconds
// Local times like "2011-03-15 12:00", both included; false when one of them can't be read
bool IsCurrentTimeInRange(const OV51::str& start, const OV51::str& end);
int  GetSystemVersion(int part); // 0 major, 1 minor

// A length of a layout for displays of another density; "scaling_disabled" leaves all as it is.
int ScaleCoordinate(int value);
int ScaleCoordinate(int value, float deviceScale);

} // namespace UIUtilities
