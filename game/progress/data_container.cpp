/*
 * Forwards reads and writes to the preferences database of TSettings, which must exist before the
 * first call.
 */
#include "game/progress/data_container.h"

#include "game/progress/settings.h"

using namespace OV51;

static TPrefsDB& Prefs() {
    return TSettings::GetInstance()->mPrefs;
}
static int User() {
    // Asked anew on each call, so after a change of player the same key reads and writes the new
    // player's value.
    return TSettings::GetInstance()->GetCurrentUser();
}

int cDataContainer::GetInt(const str& key, int fallback) const {
    return Prefs().GetInt(key, fallback, User());
}
float cDataContainer::GetFloat(const str& key, float fallback) const {
    return Prefs().GetFloat(key, fallback, User());
}
str cDataContainer::GetStr(const str& key, const str& fallback) const {
    return Prefs().GetStr(key, fallback, User());
}
void cDataContainer::SetInt(const str& key, int value) {
    Prefs().SetInt(key, value, User());
}
void cDataContainer::SetFloat(const str& key, float value) {
    Prefs().SetFloat(key, value, User());
}
void cDataContainer::SetStr(const str& key, const str& value) {
    Prefs().SetStr(key, value, User());
}
