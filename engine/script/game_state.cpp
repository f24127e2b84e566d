/*
 * Keeps named text values and lets registered handlers take part in writes and reads. A write is
 * stored first and then offered to the handlers in order of registration until one claims it; a
 * read passes the stored text through all of them. The constructor offers reading, writing and the
 * queries to Lua, and the destructor withdraws them before it shuts the handlers down.
 */
#include "engine/script/game_state.h"

#include "engine/core/platform.h"
#include "engine/script/bind.h"
#include "engine/sound/sound_manager.h"

#include <list>

namespace OV51 {

namespace {

// They may register before the registry exists and even before main; and while all are asked, which a list bears.
std::list<std::unique_ptr<TGameStateHandler>>& Handlers() {
    static std::list<std::unique_ptr<TGameStateHandler>> handlers;
    return handlers;
}

bool AnyHandler(bool (TGameStateHandler::*query)()) {
    for (const auto& handler : Handlers())
        if ((handler.get()->*query)()) return true;
    return false;
}

} // namespace

void TGameState::RegisterHandler(TGameStateHandler* handler) {
    Handlers().emplace_back(handler);
}

TGameState::TGameState()
    : mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Member("GetState", this, &TGameState::GetState);
    // The cast picks the text overload, as the name alone fits two functions.
    mLua.Member("_SetState", this, static_cast<void (TGameState::*)(str, str)>(&TGameState::SetState));
    mLua.Member("QueryMuteGame", this, &TGameState::QueryMuteGame);
    mLua.Member("QueryRestartMode", this, &TGameState::QueryRestartMode);
    mLua.Member("QueryJumpToMenu", this, &TGameState::QueryJumpToMenu);
}

TGameState::~TGameState() {
    mLua.Release();
    // A handler is still in the list while it shuts down; the pop after it deletes it.
    for (; !Handlers().empty(); Handlers().pop_front()) Handlers().front()->ShutdownHandler();
}

void TGameState::SetState(str name, str value) {
    if (name.find("++", str::kAtStart) == 0) {
        name.erase(0, 2);
        // The value passed in is dropped: "++lives" at "4" writes "5". The count starts from what
        // the handlers answer, and the unsigned sum lets 2147483647 wrap to -2147483648 instead of
        // overflowing.
        value = str::getFormatted("%d", int(unsigned(GetState(name).to_int()) + 1));
    }
    // Stored before the handlers are asked, so one that reads the name back starts from the new
    // text, and a claimed write is kept as well.
    const str before = std::exchange(mValues[name], value);
    for (const auto& handler : Handlers())
        if (handler->SetState(name.get_utf8(), value.get_utf8())) return;
    if (name == kMute) SetMute(before.to_int() != 0, value.to_int() != 0);
}

void TGameState::SetState(str name, int value) {
    SetState(name, str::getFormatted("%d", value));
}

str TGameState::GetState(str name) {
    str value = mValues[name];
    // Each handler gets the answer of the one before it, so the last registered has the final
    // word.
    for (const auto& handler : Handlers()) value = str(handler->GetState(name.get_utf8(), value.get_utf8()));
    return value;
}

void TGameState::SetMute(bool was, bool is) {
    TSoundManager* sounds = TSoundManager::GetInstance();
    // Going from "1" to "2" is no change; saving again would put the silent 0 over the volume to
    // return to.
    if (was == is || !sounds) return;
    if (is) {
        mSavedVolume = sounds->GetVolume(-1);
        sounds->SetVolume(0);
    } else if (mSavedVolume > 0) { // nothing was saved when there was no sound yet
        sounds->SetVolume(std::exchange(mSavedVolume, 0));
    }
}

bool TGameState::QueryMuteGame() {
    return AnyHandler(&TGameStateHandler::QueryMuteGame) || GetState(kMute).to_int() != 0;
}

bool TGameState::QueryRestartMode() {
    return AnyHandler(&TGameStateHandler::QueryRestartMode);
}

bool TGameState::QueryJumpToMenu() {
    return AnyHandler(&TGameStateHandler::QueryJumpToMenu);
}

} // namespace OV51
