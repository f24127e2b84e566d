#pragma once

#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "tests/support/game_driver.h"

// A window of the screen on top, or null
inline OV51::TWindow* FindOnTop(const OV51::str& name) {
    OV51::TModalWindow* top = OV51::TWindowManager::GetInstance()->GetTopModalWindow();
    return top ? top->GetChildWindow(name) : nullptr;
}

// The main menu has built itself up and its buttons work.
inline bool IsMainMenuReady() {
    const OV51::TWindow *holder = FindOnTop("play_buttons_holder"), *play = FindOnTop("gamemode1");
    return holder && holder->HasFlag(OV51::TWindow::kVisible) && play &&
           play->HasFlag(OV51::TWindow::kEnabled);
}
inline bool WaitForMainMenu(TGameDriver& game) {
    return game.RunUntil(&IsMainMenuReady);
}
