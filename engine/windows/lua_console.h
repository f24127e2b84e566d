#pragma once

#include "engine/core/singleton.h"
#include "engine/core/str.h"
#include "engine/windows/window.h"

#include <deque>
#include <memory>

namespace OV51 {

struct TEvent;
class TTextGraphic;

// A line for Lua over the game, for its developers: ` opens and closes it, Enter runs what is written and shows the
// result. It exists only while the configuration's "cheatmode" is on.
class TLuaConsole : public TWindow, public Singleton<TLuaConsole> {
public:
    static std::unique_ptr<TLuaConsole> Init();   // null: this is not for developers
    static bool HandleEvent(const TEvent* event); // true when the console took it; ask it before the game

    TLuaConsole();
    ~TLuaConsole() override;
    void Draw() override;

private:
    bool Take(const TEvent& event);
    void Execute();
    void ShowText();

    std::deque<str>               mLines;
    str                           mInput;
    std::unique_ptr<TTextGraphic> mText;
};

} // namespace OV51
