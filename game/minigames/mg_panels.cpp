/*
 * Gives the boards their texts and the Lua code that runs when they are answered. GetWayOn turns
 * the answer into a script that calls the game's own functions, bound by TZVMgLoop; the start
 * board's OnLeft also switches the metrics and sets the lesson going.
 */
#include "game/minigames/mg_panels.h"

#include "game/audio/audio_manager.h"
#include "game/minigames/mg_tutorial.h"
#include "game/progress/data_container.h"
#include "game/progress/metrics.h"

using namespace OV51;

// With the Lua name "Fp", "ToMainGame" becomes "FpToMainGame()".
static str Call(const TMinigame& game, const char* function) {
    return str(game.luaName) + function + "()";
}

TZVMgPanelStart::TZVMgPanelStart(const TMinigame& game)
    : TFlyingPanel({.board = "panel",
                    .hideFunction = "Hide" + str(game.luaName) + "StartPanel",
                    .button = "start",
                    .text = "msg_start",
                    .shadow = "msg_start_sh"})
    , mGame(game) {}

void TZVMgPanelStart::PostChildrenInit(TWindowStyle& style) {
    TFlyingPanel::PostChildrenInit(style);
    TAudioManager::Play("audio/sfx/game_interface/panel_appear");
}

str TZVMgPanelStart::GetText() const {
    return mGame.GetMessage("msg_start");
}

str TZVMgPanelStart::GetWayOn(int answer) const {
    // TZVMgLoop paused the game when it built the level; answer 0 ends that pause and lets play
    // begin.
    return answer == 0 ? "SetPauseMenuCanShow(true) SetConfirmExitCanShow(true) SetGamePause(false)"
                       : Call(mGame, "ToMainGame");
}

void TZVMgPanelStart::OnLeft(int answer) {
    cDataContainer::GetInstance()->SetInt("mg_skipped", answer != 0); // for scripts; nobody reads it yet
    if (answer != 0) {
        TMetrics::SwitchToStory();
        return;
    }
    TMetrics::SwitchToMiniGame();
    // The first step of an intro is resumed here, once the board is answered. If the lesson is
    // over or further on, nothing happens.
    if (mGame.hasIntro) TZVMgTutorial::GetInstance()->ResumeIf(0);
}

TZVMgPanelEnd::TZVMgPanelEnd(const TMinigame& game, const char* hideFunction, const char* message)
    : TFlyingPanel({.board = "panel",
                    .hideFunction = "Hide" + str(game.luaName) + hideFunction,
                    .text = "msg_end",
                    .shadow = "msg_end_sh"})
    , mGame(game)
    , mMessage(message) {}

str TZVMgPanelEnd::GetText() const {
    return mGame.GetMessage(mMessage);
}

str TZVMgPanelEnd::GetWayOn(int answer) const {
    // The pause is lifted before the way is taken. Any answer but 0 and 1 plays once more.
    return "SetGamePause(false) " + Call(mGame, answer == 0   ? "ToMainGame"
                                                : answer == 1 ? "ToMainMenu"
                                                              : "ResetLevel");
}
