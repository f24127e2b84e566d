#pragma once

#include "game/flow/sliding_panel.h"
#include "game/minigames/mg_score.h"
#include "game/minigames/minigame.h"

// What a minigame shows beside the game itself: the counter of the servings (mg_score.h has its style) and the game's own
// display. Its style also says how it slides (sliding_panel.h) and where the level is to put its timer:
//
//   FpPanelStatus{ name = 'fppanelstatus', start_pos_x, ... timer_pos_x, timer_pos_y, subs_..., ... }
//
// Only windows that the script puts into it slide. The counter and whatever else is a picture (TInScene) stands in the
// scene, between the game's own by its layer.
class TZVMgPanelStatus : public TSlidingPanel {
    OV_CLASS(TZVMgPanelStatus, TSlidingPanel)
public:
    ~TZVMgPanelStatus() override;

    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    bool OnTaskAnimate() override;

    virtual void Reset(); // a new level begins

protected:
    explicit TZVMgPanelStatus(const TMinigame& game)
        : mGame(game) {}

    // Each frame: gives the counter its number when what brings it has arrived
    virtual void UpdateProgress(TZVMgScore& score) = 0;
    // Each frame, with the number that the counter shows: a lesson may speak of it
    virtual void TeachServings(int shown);

    // At the places that the style gives it as NAME_layer, NAME_pos_x, NAME_pos_y, NAME_scale, and NAME_texture unless one
    // is given
    static TInScene<> MakePicture(const OV51::TWindowStyle& style, const OV51::str& name,
                                  const OV51::str& texture = "");

    const TMinigame& mGame;

private:
    std::unique_ptr<TZVMgScore> mScore;
};
