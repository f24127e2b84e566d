/*
 * Moves the game's timers on from an animation that keeps going by returning true; the trophies'
 * fade takes its tick time from those timers.
 */
#include "game/menu/medal.h"

#include "engine/windows/window_manager.h"
#include "engine/windows/window_script.h"
#include "game/scene/game_time.h"

using namespace OV51;

OV_DYNAMIC_CREATE(TMedal, TWindow)

void TMedal::PostChildrenInit(TWindowStyle& style) {
    TWindow::PostChildrenInit(style);
    StartWindowAnimation(0);
    TWindowManager::GetInstance()->GetScript()->DoLuaString("UpdateSubmit()");
}

bool TMedal::OnTaskAnimate() {
    TGameTime::GetInstance()->UpdateTimers();
    return true;
}
