// Lessons, taken by a player who knows nothing and does only what they point at.

#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_panel_tutorial.h"
#include "game/progress/data_container.h"
#include "game/progress/user_data.h"
#include "tests/support/game_driver.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class Lessons : public testing::TestWithParam<int> { // a level
protected:
    Lessons() {
        EXPECT_TRUE(game.RunUntil([] { return IsOn("mainmenu"); }));
        game.RunFrames(10);
        game.RunLua("CreateUser('Ben')");
    }

    static TModalWindow* Top() { return TWindowManager::GetInstance()->GetTopModalWindow(); }
    static bool          IsOn(const char* screen) { return Top() && Top()->GetName() == screen; }

    static TPSPanelTutorial* Panel() { // null on other screens
        return Top() ? Top()->FindChild<TPSPanelTutorial>("ps_paneltutorial") : nullptr;
    }
    static int GetFrame() { // -1: no lesson
        return Panel() && Panel()->GetTutorial() ? Panel()->GetTutorial()->GetFrame() : -1;
    }

    void Start(int level) {
        game.RunLua("SetCurrLevelNum(" + std::to_string(level) + ") SetLoadPart(2) LuaLoader()");
        ASSERT_TRUE(game.RunUntil([] { return IsOn("ps_start_board"); }, 10));
        game.RunSeconds(1);
        game.RunLua("PS_HideStartPanel()");
        ASSERT_TRUE(game.RunUntil([] { return IsOn("ps_level"); }, 10));
    }

    // What lies before an arrow's tip
    static TPoint GetTarget(const THintPanel::TArrow& arrow) {
        static constexpr TPoint kSteps[] = {{-35, 0}, {35, 0}, {0, -35}, {0, 35}};
        const TPoint            step = kSteps[arrow.direction];
        return {int(arrow.target.x) + step.x, int(arrow.target.y) + step.y};
    }

    // Does for a moment what the hint asks for: taps, takes a guest by the finger, lets go.
    void Obey() {
        for (const THintPanel::TArrow& arrow : std::vector(Panel()->GetArrows())) {
            const TPoint target = GetTarget(arrow);
            if (mHolding) {
                game.Move(target.x, target.y);
                game.RunFrames(3);
                game.Release();
                mHolding = false;
            } else if (target.x < 150 && target.y > 400) { // the waiting line
                game.Press(target.x, target.y);
                mHolding = true;
            } else if (target.y < 700) {
                game.Tap(target.x, target.y);
            }
            game.RunFrames(3);
        }
        game.RunSeconds(0.5);
    }

    bool        mHolding = false;
    TGameDriver game{BUNDLE_FOLDER, {{}, {}, 40}};
};

} // namespace

// Each from its first hint to its last, with something wrong before whatever is right
TEST_P(Lessons, LeadToTheirEnd) {
    Start(GetParam());
    ASSERT_TRUE(Panel());
    int frame = -1, guests = 0;
    for (int i = 0; i < 400 && Panel() && Panel()->GetTutorial(); ++i) {
        if (frame != GetFrame()) {
            frame = GetFrame();
            if (const char* folder = std::getenv("LESSON_PICTURES"))
                game.SavePicture(str::getFormatted("%s/%d_%02d.png", folder, GetParam(), frame).get_utf8());
            if (!mHolding) game.Tap(690, 160); // the grill
        }
        Obey();
        guests += TPSLevel::GetInstance()->IsCustomerSitting();
    }
    EXPECT_FALSE(Panel() && Panel()->GetTutorial()) << "stays at " << frame;
    EXPECT_GT(guests, 0);
    if (GetParam() == 1) { // it fills the evening, which is won by it
        const TUserData* progress = TUserData::GetInstance();
        EXPECT_GE(progress->mLevel.levelscore, progress->mGoal);
    }
}
INSTANTIATE_TEST_SUITE_P(PirateShip, Lessons, testing::Values(1));

using Lesson = Lessons;

TEST_F(Lesson, LeavesNothingBehindHoweverItIsLeft) {
    for (const char* way : {"PS_ToMap()", "PS_ResetLevel(true)", "PS_ToMainMenu()", "CheatKey('L')"}) {
        for (const bool afterTheFirstHint : {false, true}) {
            SCOPED_TRACE(way);
            Start(1);
            ASSERT_TRUE(game.RunUntil([&] { return GetFrame() == int(afterTheFirstHint); }, 10));
            game.RunLua(way);
            EXPECT_EQ(GetFrame(), -1);
            EXPECT_FALSE(Panel()->IsHintShown());
            EXPECT_EQ(cDataContainer::GetInstance()->GetInt("count_wrong_clicks", 0), 0);
            game.RunSeconds(3);
        }
    }
}

TEST_F(Lesson, IsSkippedForEverAndTheEveningGoesOn) {
    for (const bool afterTheFirstHint : {false, true}) {
        cDataContainer::GetInstance()->SetInt("lesson_general", 0);
        Start(1);
        ASSERT_TRUE(game.RunUntil([&] { return GetFrame() == int(afterTheFirstHint); }, 10));
        game.RunLua("PS_SkipTutorial()");
        game.RunSeconds(4);
        EXPECT_LT(TUserData::GetInstance()->mTimeLeft, TUserData::GetInstance()->mLevelTime);
        const TPSLevel& level = *TPSLevel::GetInstance();
        game.Drag(62, 640, 650, 590); // a table that the lesson keeps closed
        EXPECT_TRUE(game.RunUntil([&] { return level.IsItemOrdered(100100); }, 15));
        game.Tap(331, 300);
        EXPECT_TRUE(game.RunUntil([&] { return level.IsYolvieCooking(); }, 10));

        Start(1);
        game.RunSeconds(3);
        EXPECT_EQ(GetFrame(), -1);
    }
}
