/*
 * Adds to the engine's text entry a hint that the first use wipes, a typing sound and a window
 * shown according to the length of the text. Touches and keys pass through ClearHint before the
 * base class gets them.
 */
#include "game/menu/custom_text_edit.h"

#include "engine/core/event.h"
#include "engine/sound/sound.h"
#include "engine/windows/modal_window.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TCustomTextEdit, TTextEdit)

void TCustomTextEdit::Init(TWindowStyle& style) {
    mCleared = !style.GetBool("clearinitial");
    mEnableWindow = style.GetString("enablewindow");
    TTextEdit::Init(style);
}

bool TCustomTextEdit::ClearHint() {
    // The exchange marks the hint as gone in the same step, so later calls leave the player's text
    // alone.
    if (std::exchange(mCleared, true)) return false;
    SetText("");
    return true;
}

bool TCustomTextEdit::OnMouseUp(const TPoint& point) {
    // The touch that clears the hint goes no further, whereas a key is still passed on to the
    // emptied edit.
    return ClearHint() || TTextEdit::OnMouseUp(point);
}

bool TCustomTextEdit::KeyHit(eKeyType type, int key) {
    ClearHint();
    if (!TTextEdit::KeyHit(type, key)) return false;
    if (type == kCharacter) {
        const str name = str::getFormatted("audio/sfx/menu/sfx_typing_%02d", mRandom.RandRange(1, 4));
        if (const auto sound = TSound::Get(name, true)) sound->Play(false, 0);
        TestEnable(1);
    } else if (type == kBackspace && key == TEvent::kBackspace) {
        TestEnable(-1);
    }
    return true;
}

// It is asked before the edit, whose change it counts in.
void TCustomTextEdit::TestEnable(int change) {
    // The length read plus the change decides: 0 + 1 shows the window, 1 - 1 hides it.
    TModalWindow* screen = mEnableWindow.empty() ? nullptr : FindParentModal();
    if (TWindow* window = screen ? screen->GetChildWindow(mEnableWindow) : nullptr)
        window->SetFlag(kVisible, GetText().length_u() + change >= 1);
}
