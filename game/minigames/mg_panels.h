#pragma once

#include "game/flow/flying_panel.h"
#include "game/minigames/minigame.h"

// The boards between which a minigame is played. Their scripts answer by the game's name in Lua:
//
//   HideFpStartPanel(0)        play; any other number: go on without
//   HideFpContinuePanel(0)     after a game that brought something: 0 to the restaurant, 1 to the menu, 2 once more
//   HideFpFailPanel(0)         after one that brought nothing, the same
//
// The board is the child "panel", its text "msg_start" or "msg_end", with "msg_start_sh" or "msg_end_sh" behind it.

// With a button "start", which can be pressed while the board rests, and "start_dis", which stands in for it.
class TZVMgPanelStart : public TFlyingPanel {
public:
    void PostChildrenInit(OV51::TWindowStyle& style) override;

protected:
    explicit TZVMgPanelStart(const TMinigame& game);

private:
    OV51::str GetText() const override;
    OV51::str GetWayOn(int answer) const override;
    void      OnEntered() override { ShowChild("start_dis", false); }
    void      OnHide() override { ShowChild("start_dis", true); }
    void      OnLeft(int answer) override;

    const TMinigame& mGame;
};

class TZVMgPanelEnd : public TFlyingPanel {
protected:
    TZVMgPanelEnd(const TMinigame& game, const char* hideFunction, const char* message);

private:
    OV51::str GetText() const override;
    OV51::str GetWayOn(int answer) const override;

    const TMinigame&  mGame;
    const char* const mMessage;
};

class TZVMgPanelContinue : public TZVMgPanelEnd {
protected:
    explicit TZVMgPanelContinue(const TMinigame& game)
        : TZVMgPanelEnd(game, "ContinuePanel", "msg_end") {}
};

class TZVMgPanelFail : public TZVMgPanelEnd {
protected:
    explicit TZVMgPanelFail(const TMinigame& game)
        : TZVMgPanelEnd(game, "FailPanel", "msg_end_fail") {}
};

// Each game has its own of them, which its screens' scripts create.
template <class Board, const TMinigame& game>
class TZVMgBoard final : public Board {
    OV_CLASS(TZVMgBoard, Board)
public:
    TZVMgBoard()
        : Board(game) {}
};

template <class Board, const TMinigame& game>
OV51::TClassId TZVMgBoard<Board, game>::ClassId() {
    return [] { return static_cast<void*>(static_cast<OV51::TWindow*>(new TZVMgBoard)); };
}
