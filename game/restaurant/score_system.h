#pragma once

#include "engine/core/singleton.h"
#include "engine/core/str.h"
#include "engine/core/vector.h"

#include <array>

// Turns what happens on the floor into points of the level's score, which the player's progress keeps and which never
// falls below 0. Each gain or loss flies up where it was made. The same thing done several times in a row counts more
// each time: deliveries, payments and cleared tables have a combo each, and each ends the other two.
//
// The level's window owns the one that is in use. Guests, cars, tables and the bin call it:
//
//   TScoreSystem::GetInstance()->AddDeliver(position, item.quality, false);
class TScoreSystem : public Singleton<TScoreSystem> {
public:
    // "config/{world}/scores.xml" has an attribute for each, in this order
    enum ECost {
        kSnack,
        kCola,
        kCoffee,
        kSmoothie,
        kDish,
        kDessert,
        kDeliver,
        kClear,
        kPenalty, // losses are negative
        kColor,
        kExtraTips,
        kTipsMin,
        kTipsMax,
        kMaxMood,
        kGoodCooking,
        kFoodLoss,
        kFoodWellSpiced,
        kVipPenalty,
        kCostCount
    };

    virtual ~TScoreSystem() = default;

    void Init();                   // at each level's start: the world's costs, no combo
    int  GetCost(int index) const; // 0 for what is no ECost

    void AddDeliver(const OV51::TVec2& position, int stars, bool dessert); // the dish's good-cooking stars
    void AddMoney(const OV51::TVec2& position, int money, int mood);       // with a tip
    void AddClear(const OV51::TVec2& position);
    void AddColor(int color, int count,
                  const OV51::TVec2& position);   // guests on seats of their colour, an eCustomerColor
    void AddPenalty(const OV51::TVec2& position); // somebody left angry
    void AddVipPenalty(const OV51::TVec2& position);
    void AddTrashPenalty(const OV51::TVec2& position, int items);

protected:
    virtual OV51::TVec2 GetStarGoal() const = 0; // where the apprentice's stars fly to

private:
    static constexpr int kLongestCombo = 6;

    void AddPoints(int points);
    int  RaiseCombo(int* combo); // and ends the others; the size that it had
    void FeedApprentice(const OV51::TVec2& position, int points);

    std::array<int, kCostCount> mCosts{};
    int                         mDeliverCombo = 1, mPayCombo = 1, mClearCombo = 1;
};
