#pragma once

#include "game/minigames/hog_object.h"
#include "game/minigames/mg_level.h"
#include "game/minigames/mg_mailbox.h"

#include <functional>

// A picture in which things are hidden, and a list of some of them beside it: what the list names can be taken. So many of
// them make a serving, quickly found ones bring time, and who finds all gets one serving more.
//
//   <level time="90" points_for_sub="3"               things for a serving
//          combo_time="7" bonus_time="8"              seconds between two of them, and what they bring
//          dish_texture="..." ...>                    the serving; and what all levels have (mg_level.h)
//     <thing .../>                                    hog_object.h
//   </level>
class TZVHogLevel final : public TZVMgLevel {
public:
    using TMayPick = std::function<bool(const OV51::str& label)>; // is it on the list now?

    explicit TZVHogLevel(TMayPick mayPick);

    void OnMouseDown(const OV51::TPoint& point) override;

    const std::vector<std::unique_ptr<TZVHogObject>>& GetObjects() const { return mObjects; }
    bool                                              MayPick(const TZVHogObject& object) const;

private:
    void Play(float dt) override;
    void Move(float dt) override;
    bool HasLanded() const override;

    TZVHogObject* HitObjects(const OV51::TPoint& point) const; // null: nothing that can be taken
    void          Pick(TZVHogObject& object);
    void          Win();
    void          GiveComboBonus();
    void          UpdateTutorialStep();
    void          ChooseTutorialTarget();

    const TMayPick                             mMayPick;
    const float                                mBonusTime;
    std::vector<std::unique_ptr<TZVHogObject>> mObjects; // the lowest layer first
    TMailbox<OV51::str>                        mFound{"hog_mg_found_object"};
    TZVHogObject*                              mTutorialTarget = nullptr; // the lesson speaks of it
};
