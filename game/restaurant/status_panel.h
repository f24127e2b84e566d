#pragma once

#include "engine/render/sprite.h"
#include "game/flow/sliding_panel.h"

#include <memory>

namespace OV51 {
class TAnimatedSprite;
}

// What the player has in view while the fingers are busy: the time, the score, how far it is to the goal and then to
// three stars.
//
//   PS_PanelStatus{
//     name = 'ps_panelstatus', start_pos_x, ...                                                         (sliding_panel.h)
//     timer_pos_x, ... lamps_pos_x, ... progress_pos_x, ...                                 each with its _y
//     Text{ name = 'ps_score' }, 'ps_goal_expert', 'ps_open', 'ps_closed', 'ps_level', 'ps_level_shade'; Button 'ps_pause'
//   }
class TStatusPanel : public TSlidingPanel {
    OV_CLASS(TStatusPanel, TSlidingPanel)
public:
    ~TStatusPanel() override;

    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void Draw() override;
    void PostDraw() override;
    bool OnTaskAnimate() override;
    void Show() override;
    void Hide() override;

protected:
    explicit TStatusPanel(const OV51::str& family) // "ps": its children are named "ps_..."
        : mFamily(family) {}

private:
    void UpdateClock();
    void UpdateTexts();
    void UpdateProgress();
    void SetText(const char* child, const OV51::str& text);
    void SetVisible(const char* child, bool visible);

    const OV51::str mFamily;

    std::shared_ptr<OV51::TAnimatedSprite> mClock, mLamps;
    std::shared_ptr<OV51::TSprite>         mBarBack, mGoalBar, mExpertBar;
    int                                    mShownScore = 0; // the one that the lamps last answered
};
