/*
 * Runs a prompt for Lua in a window laid over the others. HandleEvent passes events to Take, which
 * opens or closes the console, edits mInput or calls Execute; ShowText then rebuilds the whole
 * text from mLines and mInput, and Draw paints it. The constructor asks the window manager for the
 * device's size and registers there, so the manager has to exist first.
 */
#include "engine/windows/lua_console.h"

#include "engine/core/event.h"
#include "engine/render/renderer.h"
#include "engine/script/lua_value.h"
#include "engine/text/text_graphic.h"
#include "engine/windows/text.h"
#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"

namespace OV51 {

namespace {

constexpr size_t kMostLines = 8;
constexpr int    kLineHeight = 18;

} // namespace

std::unique_ptr<TLuaConsole> TLuaConsole::Init() {
    return TPlatform::IsEnabled(TPlatform::kCheatMode) ? std::make_unique<TLuaConsole>() : nullptr;
}

bool TLuaConsole::HandleEvent(const TEvent* event) {
    // Cheat mode is asked for again at each event, not just when the console is made.
    return GetInstance() && TPlatform::IsEnabled(TPlatform::kCheatMode) && GetInstance()->Take(*event);
}

TLuaConsole::TLuaConsole() {
    const TPoint device = TWindowManager::GetInstance()->GetDeviceSize();
    // Eight lines, the input line and 4 pixels to spare: 18 * 9 + 4 = 166.
    const int    height = kLineHeight * int(kMostLines + 1) + 4;
    SetFlag(kDeviceRelative, true);
    SetFlag(kVisible, false);
    SetWindowSize(device.x, height);
    // The text is 8 pixels narrower than the window, as Draw starts it 4 from the left.
    mText = std::make_unique<TTextGraphic>(
        str(), unsigned(device.x - 8), unsigned(height), TTextGraphic::kNoWrap | TTextGraphic::kBottom,
        TTextGraphic::kDefaultFont, unsigned(kLineHeight), TColor{1, 1, 1, 1});
    TWindowManager::GetInstance()->SetOverlay(this);
}

TLuaConsole::~TLuaConsole() = default;

bool TLuaConsole::Take(const TEvent& event) {
    const bool isKey =
        event.type == TEvent::kKeyDown || event.type == TEvent::kKeyUp || event.type == TEvent::kChar;
    // This stands before the test for visibility, or a closed console could not be opened.
    if (event.type == TEvent::kChar && event.value == '`') {
        SetFlag(kVisible, !HasFlag(kVisible));
        ShowText();
        return true;
    }
    // While the console is open it takes every key event, even one that changes nothing, so that
    // none goes on to the game.
    if (!isKey || !HasFlag(kVisible)) return false;
    // Characters below the blank and the backspace are kept out of the line, as they are handled
    // as keys or not at all.
    if (event.type == TEvent::kKeyDown && event.value == TEvent::kBackspace && !mInput.empty())
        mInput = mInput.substr(0, mInput.length_u() - 1);
    else if (event.type == TEvent::kKeyDown && event.value == TEvent::kEnter)
        Execute();
    else if (event.type == TEvent::kChar && event.value >= ' ' && event.value != TEvent::kBackspace)
        mInput += event.value;
    ShowText();
    return true;
}

void TLuaConsole::Execute() {
    TWindowScript* script = TWindowManager::GetInstance()->GetScript();
    mLines.push_back("> " + mInput);
    if (const auto run = script->GetGlobalFunction("_RunConsoleLine")) {
        run->Push(script->GetState());
        PushStr(script->GetState(), mInput);
        // Two results: a call for one might be put off until the screens' coroutine takes it.
        script->RunFunction(1, 2);
        // The second result lies on top; dropping it leaves the first for PopString.
        lua_pop(script->GetState(), 1);
        mLines.push_back(script->PopString());
    }
    // A run adds up to two lines, the echo and the result, so more than one may have to go.
    mInput = str();
    while (mLines.size() > kMostLines) mLines.pop_front();
}

void TLuaConsole::ShowText() {
    std::string text;
    for (const str& line : mLines) text += line.to_string() + "\n";
    text += mInput.to_string() + "_";
    // Lua code can hold a '<', as in a<b, which markup would read as the start of a tag.
    mText->SetText(WithoutMarkup(str(text)));
}

void TLuaConsole::Draw() {
    TRenderer* renderer = TRenderer::GetInstance();
    renderer->FillRect(TRect{0, 0, mRect.Width(), mRect.Height()}, {0.1f, 0.1f, 0.15f, 1});
    TBegin2d in2d;
    mText->Draw({4, 0}, unsigned(mRect.Height()));
}

} // namespace OV51
