// The plates and the lesson's locks, without pictures.

#include "engine/script/script.h"
#include "game/minigames/fp_level.h"
#include "game/minigames/fp_windows.h"
#include "game/minigames/mg_fx_bonus.h"
#include "game/minigames/mg_tutorial.h"
#include "game/scene/sprite_text.h"
#include "tests/support/restaurant_services.h"

using namespace OV51;

namespace {

// Plays the plate game on a clock that the tests move themselves. The fixture supplies this level
// description from memory, Run moves clock, timers, level and panel on together, and Tap waits for
// a plate of the wanted sort and presses it. Three plates of type 1 make a serving. The lesson has
// to be dealt with first, by skipping it or by stepping through it, because it decides when the
// plates may move. Servings are counted in kFlipThePlate, which outlives each level.
constexpr char kLevel[] =
    "<minigame level_time='60' points_for_sub='3' need_object_type='1' max_object_type='3' "
    "start_object_quantity='3' end_object_quantity='3' start_object_show_time='2' end_object_show_time='2' "
    "need_quantity_coeff='0.1' combo_timer_coef='0.5' combo_bonus_coef='1'>"
    "<points a='100' b='100' c='200' d='100' e='300' f='100' g='400' h='100' i='500' j='100' k='600' "
    "l='100'/>"
    "<bbox_object a='-10' b='-10' c='10' d='-10' e='10' f='10' g='-10' h='10'/></minigame>";

class FlipThePlate : public testing::Test {
protected:
    // Steps of a tenth of a second, the same 100 milliseconds for the services' clock. Stopping at
    // half a step keeps rounding from adding one: 1.5 seconds are 15 steps.
    void Run(TZVFpLevel& level, float seconds) {
        for (; seconds > 0.05f; seconds -= 0.1f) {
            mServices.PassTime(100);
            // The clock is moved first, so that timers, level and panel all see the same new time.
            TUtils::GetInstance()->UpdateTimers();
            level.Update(0.1f);
            if (mPanel) mPanel->OnTaskAnimate();
        }
    }
    // Tries 100 times with a tenth of a second between, so about ten seconds. With right false, a
    // plate of any type but 1 will do. No time passes after the press, so the caller sees its
    // immediate effect.
    void Tap(TZVFpLevel& level, bool right) { // waits for such a plate
        for (int i = 0; i < 100; ++i, Run(level, 0.1f))
            for (const auto& plate : level.GetPlates())
                if (plate->IsUp() && (plate->GetType() == 1) == right) {
                    level.OnMouseDown({int(plate->GetPosition().x), int(plate->GetPosition().y)});
                    return;
                }
        FAIL() << "no such plate was turned over";
    }

    static int CountLocked(const TZVFpLevel& level) {
        const auto& all = level.GetPlates();
        return int(
            std::count_if(all.begin(), all.end(), [](const auto& plate) { return plate->IsLocked(); }));
    }

    // Declared first, so it is there before the lesson and the panel are built and goes after
    // them.
    TRestaurantServices mServices{{{"assets/config/minigame_flip_the_plate/level_default.xml", kLevel}}};
    TZVMgTutorial       mTutorial{kFlipThePlate};
    std::unique_ptr<TZVFpPanelStatus> mPanel; // none: nobody looks at it
};

} // namespace

TEST_F(FlipThePlate, ThreeRightPlatesAreAServingAndQuickOnesBringTime) {
    mTutorial.SkipAll(false);
    for (const bool isQuick : {true, false}) {
        // The second round expects no servings after two plates although the first ended with one,
        // so a new level has to begin its count afresh.
        TZVFpLevel level;
        while (!level.IsPlaying()) Run(level, 0.1f);
        Tap(level, true);
        Tap(level, false);
        EXPECT_EQ(CountLocked(level), 1); // the picked one stays
        // Two waits of 1.5 seconds between right plates are too slow for the time bonus.
        if (!isQuick) Run(level, 1.5f);
        Tap(level, true);
        EXPECT_EQ(kFlipThePlate.GetServings(), 0);
        if (!isQuick) Run(level, 1.5f);
        Tap(level, true);
        EXPECT_EQ(kFlipThePlate.GetServings(), 1);
        EXPECT_EQ(CountLocked(level), 0);
        // In the slow round this also shows that the bonus of the first round has not stayed
        // behind.
        EXPECT_EQ(TStorage<TZVMgFxBonus>::Empty(), !isQuick);
    }
}

TEST_F(FlipThePlate, AServingIsCountedWhenItsPlatesHaveArrived) {
    constexpr int kLayer = 77;
    // The goal lies so far off that the plates are still flying after 3 seconds and have arrived
    // after 8. The layer must equal kLayer, by which getCounter finds the number.
    TPlatform::GetInstance()->GetScript()->DoLuaString(
        "style = { pic_reward_pos_x = 5000, subs_text_layer = 77 }");
    const auto   table = TPlatform::GetInstance()->GetScript()->GetGlobalTable("style");
    TWindowStyle style(*table);
    mPanel = std::make_unique<TZVFpPanelStatus>();
    mPanel->Init(style);
    mPanel->PostChildrenInit(style);
    // Gives the text of the first number on that layer, or an empty string while there is none.
    const auto getCounter = [] {
        for (const auto& sprite : TSpriteHolder::GetInstance()->GetChildren())
            if (const auto* number = dynamic_cast<const TSpriteText*>(sprite.get());
                number && number->GetLayer() == kLayer && number->mText)
                return number->mText->GetText().to_string();
        return std::string();
    };
    mTutorial.SkipAll(false);
    TZVFpLevel level;
    while (!level.IsPlaying()) Run(level, 0.1f);
    for (int i = 0; i < 3; ++i) Tap(level, true);
    Run(level, 3);
    EXPECT_EQ(getCounter(), "");
    Run(level, 5);
    EXPECT_EQ(getCounter(), "1");
}

TEST_F(FlipThePlate, AStepBeginsOnlyWhenItIsItsTurn) {
    // The lesson stands at step 0, so a call for step 1 must do nothing.
    mTutorial.ResumeIf(1);
    EXPECT_FALSE(mTutorial.IsRunning());
    mTutorial.ResumeIf(0);
    EXPECT_TRUE(mTutorial.IsRunning());
    // True hands out the serving; the tests that just want the lesson out of the way pass false.
    mTutorial.SkipAll(true);
    EXPECT_TRUE(mTutorial.IsOver());
    EXPECT_EQ(kFlipThePlate.GetServings(), 1); // a gift to whoever knows it all
}

TEST_F(FlipThePlate, AHintWhoseTimeIsUpTakesNoOtherAlong) {
    TZVFpLevel level;
    while (!mTutorial.IsRunning()) Run(level, 0.1f); // it speaks of a plate
    while (mTutorial.GetStep() < kFlipThePlate.servingsStep) mTutorial.SkipStep(false);
    // One step lets the level notice where the lesson now stands before a plate is pressed.
    Run(level, 0.1f);
    Tap(level, true);
    // The pressed plate belongs to an earlier hint and must not end this one.
    EXPECT_EQ(mTutorial.GetStep(), kFlipThePlate.servingsStep);
}

// The game stands while a hint speaks of the first serving: no plate may be half turned then.
TEST_F(FlipThePlate, PlatesRestWhileTheFirstServingIsExplained) {
    TZVFpLevel level;
    while (!level.IsPlaying()) Run(level, 0.1f);
    // Exactly enough for the first serving, which the hint is about.
    for (int i = 0; i < 3; ++i) Tap(level, true);
    while (mTutorial.GetStep() < kFlipThePlate.servingsStep) mTutorial.SkipStep(false);
    // Also true if there are no plates at all.
    const auto areHidden = [&level] {
        const auto& all = level.GetPlates();
        return std::all_of(all.begin(), all.end(), [](const auto& plate) { return plate->IsHidden(); });
    };
    // Plates that are still turning get a second to finish; after that each of the next 50 steps
    // must find them all face down.
    Run(level, 1);
    for (int i = 0; i < 50; ++i, Run(level, 0.1f)) ASSERT_TRUE(areHidden());
    mTutorial.SkipStep(false);
    Run(level, 1);
    EXPECT_FALSE(areHidden());
}
