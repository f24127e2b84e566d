#pragma once

#include "game/flow/flying_panel.h"

// The boards between which a level is played. Each family of restaurants has its own in Lua and for the screens' scripts:
// "ps" stands for "PS_HideStartPanel" and a child "ps_panel", "lr" for those with LR_ and lr_.

class TLevelPanel : public TFlyingPanel {
public:
    void PostChildrenInit(OV51::TWindowStyle& style) override;

protected:
    // text: "succeed" shows "story_3_succeed" on level 3, "expert_3_succeed" to experts, and "points_succeed" in the child
    // "points" if there is one; may be empty. The second answer leads to the map, where there is such a way.
    TLevelPanel(const TKind& kind, const OV51::str& text, const OV51::str& wayOn, const OV51::str& toMap = "")
        : TFlyingPanel(kind)
        , mText(text)
        , mWayOn(wayOn)
        , mToMap(toMap) {}

private:
    OV51::str GetText() const override;
    OV51::str GetWayOn(int answer) const override { return answer == 1 && !mToMap.empty() ? mToMap : mWayOn; }

    const OV51::str mText, mWayOn, mToMap;
};

// What the evening will bring; Quilla winks (wink_x, wink_y). While the board flies its button "ps_start" shows, else
// "ps_start_dis".
class TStartPanel : public TLevelPanel {
public:
    void Init(OV51::TWindowStyle& style) override;
    void PostChildrenInit(OV51::TWindowStyle& style) override;
    void PostDraw() override;

protected:
    explicit TStartPanel(const OV51::str& family);
    void OnHide() override;

private:
    OV51::str GetLampAnimation() const override { return "start"; }
    void      OnEntered() override;
    void      OnFly() override;
    void      OnLeft(int answer) override;
    void      ShowButton(bool live);

    const OV51::str                        mFamily;
    std::shared_ptr<OV51::TAnimatedSprite> mWink;
    OV51::TVec2                            mWinkPosition;
};

// The goal was reached: on to the next level.
class TWinPanel : public TLevelPanel {
protected:
    using TLevelPanel::TLevelPanel;
    explicit TWinPanel(const OV51::str& family);

private:
    OV51::str GetLampAnimation() const override;
};

// It was not: the same one again ("ps_tryagain").
class TFailPanel : public TLevelPanel {
protected:
    explicit TFailPanel(const OV51::str& family);

private:
    OV51::str GetLampAnimation() const override { return "fail"; }
};
