/*
 * Passes a handheld's questions on to whoever can answer them. Those about the screen go to
 * TDisplay; the keyboard, the activity indicator and the browser go through Data() to
 * TPlatformData. A change of mode also goes back to TPlatform, which fits the window screen and
 * the renderer to it.
 */
#include "engine/platform/handheld_platform.h"

#include "engine/core/platform.h"
#include "engine/core/platform_data.h"

namespace OV51 {

static TPlatformData* Data() {
    // Needs a living TPlatform with its data: the callers use the result without a check.
    return TPlatform::GetInstance()->GetData();
}

bool THandheldPlatform::SetDisplay(const TDisplayMode& mode) {
    TDisplay* display = TDisplay::GetInstance();
    if (!display || !display->SetHandheldDisplayMode(mode)) return false;
    // The mode is read back from the display, since the report takes TPlatform's kind of mode and
    // not the handheld one.
    TPlatform::GetInstance()->ReportDisplayChange(display->GetDisplayMode());
    return true;
}

THandheldPlatform::TDisplayMode THandheldPlatform::GetDisplay() const {
    const TDisplay* display = TDisplay::GetInstance();
    return display ? display->GetHandheldDisplayMode() : TDisplayMode();
}

int THandheldPlatform::GetDeviceResolutionType() const {
    return TDisplay::GetInstance()->GetDeviceResolutionType();
}

float THandheldPlatform::GetDeviceScale() const {
    const TDisplay* display = TDisplay::GetInstance();
    // Without a display the scale is 1, so sizes multiplied by it stay as they are.
    return display ? display->GetDeviceScale() : 1;
}

bool THandheldPlatform::AllowRetinaAndNonRetina() const {
    return TPlatform::IsEnabled(TPlatform::kAllowRetinaAndNonRetina);
}

void THandheldPlatform::ClearAllInputEvents() {
    if (TDisplay* display = TDisplay::GetInstance()) display->ClearAllInputEvents();
}

void THandheldPlatform::ExposeKeyboard(EKeyboardType type, EKeyboardAutocapitalizationType capitals) {
    Data()->SetKeyboardType(type);
    Data()->SetKeyboardAutoCapitalization(capitals);
    Data()->ExposeKeyboard();
}

void THandheldPlatform::HideKeyboard() {
    Data()->HideKeyboard();
}

void THandheldPlatform::SetKeyboardText(const str& text) {
    Data()->SetKeyboardText(text);
}

void THandheldPlatform::StartActivityIndicator(EActivityIndicatorStyle style, TPoint point) {
    Data()->StartActivityIndicator(style, point);
}

void THandheldPlatform::StopActivityIndicator() {
    Data()->StopActivityIndicator();
}

void THandheldPlatform::OpenBrowserExtended(const char* url, bool escape, bool followRedirects) {
    Data()->OpenBrowserExtended(url, escape, followRedirects);
}

str THandheldPlatform::GetPreferredLocalization() const {
    return TPlatformData::GetPreferredLocalization();
}

} // namespace OV51
