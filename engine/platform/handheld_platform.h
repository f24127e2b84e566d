#pragma once

#include "engine/core/rect.h"
#include "engine/core/singleton.h"
#include "engine/core/str.h"
#include "engine/render/display.h"

namespace OV51 {

// What only a handheld has, in one place: its display modes, the keyboard on its screen, and its way out to the
// browser. It keeps nothing itself; the display and the platform's half of the root object answer.
class THandheldPlatform : public Singleton<THandheldPlatform> {
public:
    using TDisplayMode = THandheldDisplayMode;
    enum EKeyboardType { kDefaultKeyboard = 0, kNumberPad = 1, kUrlKeyboard = 2, kEmailKeyboard = 3 };
    enum EKeyboardAutocapitalizationType { kSentences = 0, kNone = 1, kWords = 2, kAllCharacters = 3 };
    enum EActivityIndicatorStyle { kLargeWhite = 0, kWhite = 1, kGray = 2 };

    bool         SetDisplay(const TDisplayMode& mode); // and tells the root object of it
    TDisplayMode GetDisplay() const;
    int          GetDeviceResolutionType() const;
    float        GetDeviceScale() const;
    bool         AllowRetinaAndNonRetina() const;

    void ClearAllInputEvents(); // touches in progress are ignored from now on
    void ExposeKeyboard(EKeyboardType type, EKeyboardAutocapitalizationType capitals);
    void HideKeyboard();
    void SetKeyboardText(const str& text);

    void StartActivityIndicator(EActivityIndicatorStyle style, TPoint point);
    void StopActivityIndicator();
    void OpenBrowserExtended(const char* url, bool escape, bool followRedirects);
    str  GetPreferredLocalization() const;
    bool IsOtherAudioPlaying() const { return false; } // others do not stop for a game here
};

} // namespace OV51
