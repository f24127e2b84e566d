#include "engine/windows/text_edit.h"

#include "engine/core/event.h"

namespace OV51 {

OV_DYNAMIC_CREATE(TTextEdit, TWindow)

namespace {

std::function<void(bool, TTextEdit::eKeyboard)>& Keyboard() {
    static std::function<void(bool, TTextEdit::eKeyboard)> keyboard = [](bool, TTextEdit::eKeyboard) {};
    return keyboard;
}

} // namespace

void TTextEdit::SetKeyboard(std::function<void(bool, eKeyboard)> keyboard) {
    Keyboard() = std::move(keyboard);
}

void TTextEdit::Init(TWindowStyle& style) {
    TText::Init(style);
    mLength = style.GetInt("length");
    mIgnore = style.GetString("ignore");
    mPassword = style.GetBool("password");
    const str keyboard = style.GetString("keyboard");
    mKeyboard = keyboard == "email"    ? kEmailKeyboard
                : keyboard == "url"    ? kUrlKeyboard
                : keyboard == "number" ? kNumberPad
                                       : kDefaultKeyboard;
    ShowEntry();
}

void TTextEdit::SetText(str text) {
    mEntry = text;
    ShowEntry();
}

// What the player writes is no markup.
void TTextEdit::ShowEntry() {
    str shown = mPassword ? str::dupchar(unsigned(mEntry.length_u()), '*') : WithoutMarkup(mEntry);
    if (mFocused) shown += "<cursor>";
    TText::SetText(shown);
}

bool TTextEdit::KeyHit(eKeyType type, int) {
    return type == kBackspace || (type == kCharacter && (mLength <= 0 || mEntry.length_u() < mLength));
}

// A key that edits comes as a key event and as a character with the same code: characters are taken here, all
// others there.
bool TTextEdit::OnChar(int character) {
    if (character < ' ' || character == TEvent::kBackspace) return true;
    if (mIgnore.find(character) >= 0 || !KeyHit(kCharacter, character)) return true;
    SetText(mEntry + character);
    SendMessage(TMessage::kTextEditChanged, mName);
    return true;
}

bool TTextEdit::OnKeyDown(int key, unsigned) {
    if (key == TEvent::kEnter) return KeyHit(kEnter, key); // else it presses the default button
    if (key != TEvent::kBackspace) return key != TEvent::kEscape;
    if (KeyHit(kBackspace, key) && !mEntry.empty()) {
        SetText(mEntry.substr(0, mEntry.length_u() - 1));
        SendMessage(TMessage::kTextEditChanged, mName);
    }
    return true;
}

void TTextEdit::OnSetFocus(TWindow*) {
    mFocused = true;
    ShowEntry();
    Keyboard()(true, mKeyboard);
}

void TTextEdit::OnLoseFocus(TWindow* next) {
    mFocused = false;
    ShowEntry();
    if (!next || !next->GetCast<TTextEdit>()) Keyboard()(false, mKeyboard);
}

} // namespace OV51
