#pragma once

#include "engine/windows/text.h"

#include <functional>

namespace OV51 {

// A text that the player writes. Its parent hears of each change (kTextEditChanged). Touched, it takes the focus and
// brings up the keyboard, and writing goes on at its end; touched again, at that place.
class TTextEdit : public TText {
    OV_CLASS(TTextEdit, TText)
public:
    enum eKeyType { kCharacter = 0, kBackspace = 1, kEnter = 2, kTab = 3, kAccepted = 4, kRefused = 5 };
    enum eKeyboard { kDefaultKeyboard = 0, kNumberPad = 1, kUrlKeyboard = 2, kEmailKeyboard = 3 };

    void Init(TWindowStyle& style) override;
    void SetText(str text) override;
    str  GetText() const override { return mEntry; }

    // Asked before each edit; false refuses it. An override may change the text first: the key acts on what it left.
    virtual bool KeyHit(eKeyType type, int key);

    bool CanAcceptFocus() const override { return true; }
    bool OnMouseDown(const TPoint& point) override;
    bool OnMouseUp(const TPoint&) override { return true; }
    bool OnChar(int character) override;
    bool OnKeyDown(int key, unsigned modifiers) override;
    void OnSetFocus(TWindow* previous) override;
    void OnLoseFocus(TWindow* next) override;

    // How the keyboard is shown (true) and hidden; set once by who knows the platform.
    static void SetKeyboard(std::function<void(bool show, eKeyboard kind)> keyboard);

protected:
    str GetLabel(const str& label) const override { return label; }

private:
    void ShowEntry();
    str  GetShown(const str& text) const; // as markup
    int  FindPlace(const TPoint& point) const;
    void Edit(const str& text, int cursor);

    str       mEntry;
    int       mCursor = 0; // so many characters stand before it
    str       mIgnore;
    int       mLength = 0; // characters at most; 0: any number
    eKeyboard mKeyboard = kDefaultKeyboard;
    bool      mPassword = false;
    bool      mFocused = false;
};

} // namespace OV51
