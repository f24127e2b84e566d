#pragma once

#include "engine/core/singleton.h"

#include <array>

struct sStatistics {
    int                               mLevel = 0, mDishDayFromStart = 0;
    std::array<int, 5>                mComboDeliver{}, mComboPay{}, mComboClear{};
    std::array<std::array<int, 5>, 7> mComboColor{}; // by colour
    int                mCelebs = 0, mPowerups = 0, mFoodWarmer = 0, mDishDay = 0, mApprentice = 0;
    int                mLostInLine = 0, mLostAtTable = 0;
    std::array<int, 5> mMoods{}; // how many left with mood 1 to 2, 3 to 4, ... 9 to 10
};

// What happened in the level that is being played, for the record at its end.
class TStatistics : public Singleton<TStatistics>, public sStatistics {
public:
    void ClearData() { static_cast<sStatistics&>(*this) = {}; }
    void SetLevelNumber(int level) { mLevel = level; }
    void SetDishDayFromStart(int portions) { mDishDayFromStart = portions; }

    // The size counts from 0, which is a combo of two
    void ComboDeliver(int size) { Count(mComboDeliver, size); }
    void ComboPay(int size) { Count(mComboPay, size); }
    void ComboClear(int size) { Count(mComboClear, size); }
    void ComboColor(int color, int size); // an eCustomerColor; the size is the group's, less one

    void CelebAppeared() { ++mCelebs; }
    void PowerupAppeared() { ++mPowerups; }
    void FoodWarmerUsed() { ++mFoodWarmer; }
    void DishDayUsed() { ++mDishDay; }
    void ApprenticeUsed() { ++mApprentice; }
    void CustomerLeft(bool inLine, int mood); // mood 0 to 10; 0: lost

private:
    template <size_t size>
    static void Count(std::array<int, size>& counters, int index) {
        if (index >= 0 && size_t(index) < size) ++counters[size_t(index)];
    }
};
