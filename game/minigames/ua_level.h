#pragma once

#include "game/minigames/mg_level.h"
#include "game/minigames/mg_mailbox.h"
#include "game/minigames/ua_object.h"
#include "game/minigames/ua_recipes.h"

#include <set>

// Up in the air: cooks throw products up, and the player picks those that the dish still needs; all of them are a serving.
// At a wrong one everything falls. Whoever is quick wins time: the status panel runs that clock.
//
//   <minigame level_time="60" need_object_type="burger"                      the dish; recipes: ua_recipes.h
//             start_object_quantity="3" end_object_quantity="6"              products in a wave, from the first to the last
//             start_object_show_time="2.6" end_object_show_time="1.8"        seconds that they stay up
//             combo_timer_coef="1.6" combo_bonus_coef="1" ...>               of it: the combo's clock, and what it wins
//     <start_points x1="86" y1="606" .../> <end_points .../>                 from where to where; the lesson knows 10
//     <bbox_object x1="-46" y1="-30" .../>                                   a product's outline
class TZVUaLevel final : public TZVMgLevel {
public:
    TZVUaLevel();

    void OnMouseDown(const OV51::TPoint& point) override;
    void OnMouseMove(const OV51::TPoint& point) override { HitObjects(point); }

    const std::vector<std::unique_ptr<TZVUaObject>>& GetObjects() const { return mObjects; }
    bool isNeed(int product) const { return mNeeded.count(product) != 0; }
    int  GetProductCount() const; // of the dish

private:
    void Play(float dt) override;
    void Move(float dt) override;
    bool HasLanded() const override;

    void         Publish(const OV51::str& dish);
    void         InitNeedProducts();
    void         Swap(); // throws a wave
    TZVUaObject* GetRandomObject(int lessonPlace);
    int          DrawFiller() const; // 0: there is none
    void         UpdateTutorialStep();

    TZVUaObject* HitObjects(const OV51::TPoint& point); // null: nothing
    void         PickRight(TZVUaObject& object);
    bool         isNoNeedTypes() const; // nothing that is still needed is in the air
    void         HideAll();

    const TZVUaRecipes        mRecipes;
    const TZVUaRecipes::TDish mDish;
    const TChange             mQuantity, mShowTime;
    const float               mComboTime, mComboBonus; // in show times
    Poly                      mOutline;

    std::vector<std::unique_ptr<TZVUaObject>> mObjects;
    std::set<int>                             mNeeded;
    TZVUaObject*                              mTarget = nullptr; // the lesson speaks of it
    TMailbox<int>                             mCollected{"ua_mg_collected_product"};
    bool                                      mWaitsForDish = false;
};
