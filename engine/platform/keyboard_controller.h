#pragma once

#include "engine/core/event.h"

#include <functional>

namespace OV51 {

// Turns what is typed into key events, the keyboard on the screen and the one on the desk alike.
class TKeyboardController {
public:
    using TSendEvent = std::function<void(const TEvent&)>;

    explicit TKeyboardController(TSendEvent send)
        : mSend(std::move(send)) {}

    // What a key puts in place of the selection; empty for the key that deletes. Only the first character
    // counts: a longer text is typed one character a call.
    void ReplaceText(const str& replacement);
    void PressKey(int code, bool isCharacter);

    static void Expose(); // shows the keyboard where the screen has one
    static void Hide();

private:
    TSendEvent mSend;
};

} // namespace OV51
