#include "engine/windows/text_edit.h"

#include "engine/core/event.h"
#include "engine/text/text_graphic.h"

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
    mCursor = mEntry.length_u();
    ShowEntry();
}

// What the player writes is no markup.
str TTextEdit::GetShown(const str& text) const {
    return mPassword ? str::dupchar(unsigned(text.length_u()), '*') : WithoutMarkup(text);
}

void TTextEdit::ShowEntry() {
    str shown = GetShown(mEntry.substr(0, mCursor));
    if (mFocused) shown += mEntry.empty() ? "<cursor> " : "<cursor>"; // alone it is a line of no height
    TText::SetText(shown + GetShown(mEntry.substr(mCursor)));
}

void TTextEdit::Edit(const str& text, int cursor) {
    SetText(text);
    mCursor = cursor;
    ShowEntry();
    SendMessage(TMessage::kTextEditChanged, mName);
}

bool TTextEdit::KeyHit(eKeyType type, int) {
    return type == kBackspace || type == kAccepted ||
           (type == kCharacter && (mLength <= 0 || mEntry.length_u() < mLength));
}

// A key that edits comes as a key event and as a character with the same code: characters are taken here, all
// others there.
bool TTextEdit::OnChar(int character) {
    if (character < ' ' || character == TEvent::kBackspace) return true;
    if (mIgnore.find(character) >= 0 || !KeyHit(kCharacter, character)) return true;
    // Nobody could read it, and a name of such characters alone would look like none.
    if (!GetGraphic()->IsCodePointPrintable(unsigned(character), true)) return true;
    Edit(mEntry.substr(0, mCursor) + character + mEntry.substr(mCursor), mCursor + 1);
    return true;
}

bool TTextEdit::OnKeyDown(int key, unsigned) {
    if (key == TEvent::kEnter) return KeyHit(kEnter, key); // else it presses the default button
    if (key != TEvent::kBackspace) return key != TEvent::kEscape;
    if (KeyHit(kBackspace, key) && mCursor > 0)
        Edit(mEntry.substr(0, mCursor - 1) + mEntry.substr(mCursor), mCursor - 1);
    return true;
}

// The touch that brings the keyboard is rarely meant for one letter.
bool TTextEdit::OnMouseDown(const TPoint& point) {
    mCursor = mFocused ? FindPlace(point) : mEntry.length_u();
    ShowEntry();
    return true;
}

// The gap between two characters that lies nearest to the point. In a text of several lines it is always the end.
int TTextEdit::FindPlace(const TPoint& point) const {
    const TTextGraphic& shown = *GetGraphic();
    const int           length = mEntry.length_u();
    if (shown.GetLineCount() != 1) return length;
    TRect bounds, part;
    shown.GetTextBounds(&bounds);
    TTextGraphic before(str(), shown.GetWidth(), shown.GetHeight(), TTextGraphic::kNoWrap, shown.GetFont(),
                        shown.GetLineHeight(), shown.GetColor());
    for (int place = 0, x = bounds.left; place < length; ++place) {
        before.SetText(GetShown(mEntry.substr(0, place + 1)));
        before.GetTextBounds(&part);
        const int next = bounds.left + part.Width();
        if (point.x < (x + next) / 2) return place;
        x = next;
    }
    return length;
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
