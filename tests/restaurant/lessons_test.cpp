// Lessons, taken by a player who knows nothing and does only what they point at.

#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/log_ride/lr_tutorial_panel.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_panel_tutorial.h"
#include "game/progress/data_container.h"
#include "game/progress/user_data.h"
#include "tests/support/game_driver.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

struct TLesson {
    int         level;
    const char* name; // of the last one, if there are two
};

void PrintTo(const TLesson& lesson, std::ostream* out) {
    *out << lesson.name;
}

class Lessons : public testing::TestWithParam<TLesson> {
protected:
    Lessons() {
        EXPECT_TRUE(game.RunUntil([] { return IsOn("mainmenu"); }));
        game.RunFrames(10);
        game.RunLua("CreateUser('Ben')");
    }

    static TModalWindow* Top() { return TWindowManager::GetInstance()->GetTopModalWindow(); }
    static bool          IsOn(const char* screen) { return Top() && Top()->GetName() == screen; }

    static THintPanel* Panel() { // null on other screens
        if (!Top()) return nullptr;
        if (auto* panel = Top()->FindChild<TPSPanelTutorial>("ps_paneltutorial")) return panel;
        return Top()->FindChild<TLRTutorialPanel>("lr_paneltutorial");
    }
    static int GetStep() { // -1: no lesson
        if (auto* panel = Panel() ? Panel()->GetCast<TPSPanelTutorial>() : nullptr)
            return panel->GetTutorial() ? panel->GetTutorial()->GetFrame() : -1;
        const TLRTutorialManager* lessons = TLRTutorialManager::GetInstance();
        return lessons && lessons->GetCurrentStep() != kTutorialNone ? lessons->GetCurrentStep() : -1;
    }

    void Start(int level) {
        game.RunLua("SetCurrLevelNum(" + std::to_string(level) + ") SetLoadPart(2) LuaLoader()");
        const bool onShip = level <= 10;
        ASSERT_TRUE(game.RunUntil([=] { return IsOn(onShip ? "ps_start_board" : "lr_start_board"); }, 10));
        game.RunSeconds(1);
        game.RunLua(onShip ? "PS_HideStartPanel()" : "LR_HideStartPanel()");
        ASSERT_TRUE(game.RunUntil([=] { return IsOn(onShip ? "ps_level" : "lr_level"); }, 10));
    }

    // What lies before an arrow's tip
    static TPoint GetTarget(const THintPanel::TArrow& arrow) {
        static constexpr TPoint kSteps[] = {{-35, 0}, {35, 0}, {0, -35}, {0, 35}};
        const TPoint            step = kSteps[arrow.direction];
        return {int(arrow.target.x) + step.x, int(arrow.target.y) + step.y};
    }

    static bool IsLine(const TPoint& point) { return point.x < 150 && point.y > 400; }

    void Drop(TPoint place) {
        // Where only the table is meant: now the one chair, now the other
        if (IsLine(place) || place.x == 315) place = {++mDrops % 2 ? 245 : 385, 590};
        game.Move(place.x, place.y);
        game.RunFrames(3);
        game.Release();
        mHolding = false;
    }

    // Does for a moment what the hint asks for: taps, takes a guest by the finger, lets go.
    void Obey() {
        for (const THintPanel::TArrow& arrow : std::vector(Panel()->GetArrows())) {
            const TPoint target = GetTarget(arrow);
            if (mHolding) {
                Drop(target);
            } else if (IsLine(target)) {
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
    int         mDrops = 0;
    TGameDriver game{BUNDLE_FOLDER, {{}, {}, 40, true}};
};

} // namespace

// Each from its first hint to its last, with something wrong before whatever is right
TEST_P(Lessons, LeadToTheirEnd) {
    TLevelData& ship = TUserData::GetInstance()->GetBlock().levels[4]; // as the minigame before it leaves it
    ship.dishday1type = 20000;
    ship.dishday1count = 2;
    Start(GetParam().level);
    ASSERT_TRUE(game.RunUntil([] { return GetStep() >= 0; }, 3));
    int step = -1, steps = 0, rounds = 0;
    for (int i = 0; i < 400 && GetStep() >= 0; ++i) {
        if (step != GetStep()) {
            step = GetStep();
            ++steps;
            rounds = 0;
            if (const char* folder = std::getenv("LESSON_PICTURES"))
                game.SavePicture(
                    str::getFormatted("%s/%d_%03d.png", folder, GetParam().level, step).get_utf8());
            if (!mHolding) game.Tap(690, 160); // the grill
        }
        Obey();
        if (++rounds % 5 == 0 && !mHolding) { // perhaps the guests would like what is in her hands
            game.Tap(225, 600);
            game.Tap(405, 600);
        }
    }
    EXPECT_EQ(cDataContainer::GetInstance()->GetInt(str("lesson_") + GetParam().name, 0), 1);
    EXPECT_GT(steps, 2);
    if (GetParam().level == 1) { // it fills the evening, which is won by it
        const TUserData* progress = TUserData::GetInstance();
        EXPECT_GE(progress->mLevel.levelscore, progress->mGoal);
    }
}
INSTANTIATE_TEST_SUITE_P(Levels, Lessons,
                         testing::Values(TLesson{1, "general"}, TLesson{2, "senior"},
                                         TLesson{3, "complex_dish"}, TLesson{4, "day_dish"},
                                         TLesson{5, "cola"}, TLesson{6, "sauce"}, TLesson{7, "dessert"},
                                         TLesson{8, "celebrity"}, TLesson{11, "lr_soup_begin"},
                                         TLesson{12, "celebrity_sit"},
                                         TLesson{18, "customer_female_celebrity_1"},
                                         TLesson{21, "hh_eyes_begin"}, TLesson{22, "customer_mascot_1"}),
                         [](const auto& info) { return "Level" + std::to_string(info.param.level); });

using Lesson = Lessons;

TEST_F(Lesson, LeavesNothingBehindHoweverItIsLeft) {
    for (const int level : {1, 11}) {
        const std::string family = level == 1 ? "PS_" : "LR_";
        for (const std::string& way : {family + "ToMap()", family + "ResetLevel(true)",
                                       family + "ToMainMenu()", std::string("CheatKey('L')")})
            for (const bool afterTheFirstHint : {false, true}) {
                SCOPED_TRACE(way);
                Start(level);
                if (afterTheFirstHint) {
                    ASSERT_TRUE(game.RunUntil([] { return Panel()->IsHintShown(); }, 10));
                }
                game.RunLua(way);
                EXPECT_EQ(GetStep(), -1);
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
        ASSERT_TRUE(game.RunUntil([&] { return GetStep() == int(afterTheFirstHint); }, 10));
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
        EXPECT_EQ(GetStep(), -1);
    }
}
