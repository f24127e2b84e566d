// A dish of what flies, and its tickets, without pictures.

#include "engine/script/script.h"
#include "game/minigames/mg_tutorial.h"
#include "game/minigames/ua_level.h"
#include "game/minigames/ua_panel_status.h"
#include "tests/support/restaurant_services.h"

using namespace OV51;

namespace {

// Twelve places 50 apart; a wave of five: a, b and c of the dish, and d or e
std::string MakeLevel() {
    std::string from, to;
    for (int i = 1; i <= 12; ++i) {
        const std::string n = std::to_string(i), x = "x" + n + "='" + std::to_string(50 * i) + "' ";
        from += x + "y" + n + "='700' ";
        to += x + "y" + n + "='300' ";
    }
    // The start and end values are equal pairs, 5 and 5 or 4 and 4, so a test need not care how
    // far the level has run.
    return "<minigame level_time='60' need_object_type='stew' start_object_quantity='5' "
           "end_object_quantity='5'"
           " start_object_show_time='4' end_object_show_time='4' combo_timer_coef='1' combo_bonus_coef='2'>"
           "<start_points " +
           from + "/><end_points " + to +
           "/>"
           "<bbox_object x1='-9' y1='-9' x2='9' y2='-9' x3='9' y3='9' x4='-9' y4='9'/></minigame>";
}

class UpInTheAir : public testing::Test {
protected:
    // The order matters: mServices brings in the two files, the script sets the style table that
    // the panel is given, and then the level is made, from which the panel learns its product
    // count. The loop lets time pass until the level plays, so a test body can touch things at
    // once.
    UpInTheAir()
        : mServices({{"assets/config/minigame_up_in_the_air/recipes_pirate_ship.xml",
                      "<air><products><a/><b/><c/><d/><e/></products>"
                      "<recipes><r dish='stew' product1='c' product2='a' product3='b'/></recipes></air>"},
                     {"assets/config/minigame_up_in_the_air/level_default.xml", MakeLevel()}}) {
        TPlatform::GetInstance()->GetScript()->DoLuaString(
            "style = { product_1_pos_x = 400, pic_reward_pos_x = 900 }");
        const auto   table = TPlatform::GetInstance()->GetScript()->GetGlobalTable("style");
        TWindowStyle style(*table);
        mTutorial.SkipAll(false);
        mPanel.Init(style);
        mPanel.PostChildrenInit(style);
        mLevel = std::make_unique<TZVUaLevel>();
        mPanel.SetProductCount(mLevel->GetProductCount());
        while (!mLevel->IsPlaying()) Run(0.1f);
    }

    // Moves the clock, the timers, the level and the panel by 100 ms a step, in that order. The
    // bound is half a step, so that rounding in the repeated subtraction cannot add or lose one:
    // 0.5f gives 5 steps, 3 gives 30.
    void Run(float seconds) {
        for (; seconds > 0.05f; seconds -= 0.1f) {
            mServices.PassTime(100);
            TUtils::GetInstance()->UpdateTimers();
            mLevel->Update(0.1f);
            mPanel.OnTaskAnimate();
        }
    }
    // Waits for the product and touches it. False: it did not come.
    bool Pick(int product) {
        // Looks before it waits, so a product already up is touched with no time lost; after 100
        // steps, 10 seconds, it gives up.
        for (int i = 0; i < 100; ++i, Run(0.1f))
            for (const auto& object : mLevel->GetObjects())
                if (object->IsShown() && object->GetProduct() == product) {
                    mLevel->OnMouseDown({int(object->GetPosition().x), int(object->GetPosition().y)});
                    return true;
                }
        return false;
    }
    bool IsUp(int product) const {
        const auto& all = mLevel->GetObjects();
        return std::any_of(all.begin(), all.end(), [&](const auto& object) {
            return object->IsShown() && object->GetProduct() == product;
        });
    }

    // Declared first, so it is built before the other members and destroyed after them.
    TRestaurantServices         mServices;
    TZVMgTutorial               mTutorial{kUpInTheAir};
    TZVUaPanelStatus            mPanel;
    std::unique_ptr<TZVUaLevel> mLevel;
};

} // namespace

// Product 1 is not touched again after the fall, yet 2 and 3 complete the dish, which shows that
// it was kept.
TEST_F(UpInTheAir, WhatWasPickedStaysThroughAWrongTouch) {
    ASSERT_TRUE(Pick(1));
    EXPECT_FALSE(mLevel->isNeed(1));
    ASSERT_TRUE(IsUp(2));
    ASSERT_TRUE(Pick(1)); // again, in this wave or the next: it is not needed any more, and all fall
    EXPECT_FALSE(IsUp(2));
    ASSERT_TRUE(Pick(2));
    EXPECT_EQ(kUpInTheAir.GetServings(), 0);
    ASSERT_TRUE(Pick(3));
    EXPECT_EQ(kUpInTheAir.GetServings(), 1);
    EXPECT_TRUE(mLevel->isNeed(1)); // the next one begins
}

TEST_F(UpInTheAir, AQuickDishBringsTimeAndASlowOneNone) {
    for (const bool isQuick : {true, false}) {
        SCOPED_TRACE(isQuick);
        ASSERT_TRUE(Pick(1));
        Run(isQuick ? 0.5f : 6);
        ASSERT_TRUE(Pick(2));
        ASSERT_TRUE(Pick(3));
        const float before = mLevel->GetTimeLeft();
        Run(3);
        // Three seconds pass in both cases, so -3 is the plain countdown, and 5 means that 8
        // seconds were added after the last touch.
        EXPECT_NEAR(mLevel->GetTimeLeft() - before, isQuick ? 5 : -3, 0.2f);
    }
}

TEST_F(UpInTheAir, ItEndsAlsoWhenTheLastDishIsFinishedWithTheTime) {
    ASSERT_TRUE(Pick(1));
    ASSERT_TRUE(Pick(2));
    while (mLevel->GetTimeLeft() > 0.3f) Run(0.1f);
    // Pick would let up to 10 seconds pass while waiting, so the third touch is made by hand at
    // this very moment. Product 3 may not be in the air just then, which is why the end compares
    // the saved count with the servings and not with a fixed number.
    for (const auto& object : mLevel->GetObjects())
        if (object->GetProduct() == 3 && object->CanBePicked())
            mLevel->OnMouseDown({int(object->GetPosition().x), int(object->GetPosition().y)});
    for (int i = 0; i < 200 && !mLevel->Finished(); ++i) Run(0.1f);
    EXPECT_TRUE(mLevel->Finished());
    EXPECT_EQ(TUserData::GetInstance()->mLevel.dishday1count, kUpInTheAir.GetServings());
}
