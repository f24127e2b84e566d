#pragma once

#include "engine/core/random.h"
#include "engine/windows/text_edit.h"

// The game's text entry, "TextEdit" in scripts: each key is heard. Keys beyond the engine's: clearinitial = true, the text
// given is a hint that the first key or touch clears; enablewindow, a window of the same screen that shows while there
// is a text.
class TCustomTextEdit : public OV51::TTextEdit {
    OV_CLASS(TCustomTextEdit, OV51::TTextEdit)
public:
    void Init(OV51::TWindowStyle& style) override;
    bool OnMouseUp(const OV51::TPoint& point) override;
    bool KeyHit(eKeyType type, int key) override;

private:
    bool ClearHint(); // false: there was none
    void TestEnable(int change);

    OV51::TRandom mRandom;
    bool          mCleared = true;
    OV51::str     mEnableWindow;
};
