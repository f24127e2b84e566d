// The list beside the picture, and how a play ends, without pictures: all animations are over at once.

#include "engine/script/script.h"
#include "game/minigames/hog_level.h"
#include "game/minigames/hog_panel_status.h"
#include "game/minigames/mg_tutorial.h"
#include "tests/support/restaurant_services.h"

using namespace OV51;

namespace {

// Things of these names in a row, each 20 wide around (100, 100), (200, 100) ...
std::string MakeLevel(const std::string& names, const std::string& more) {
    std::string level =
        "<level points_for_sub='3' combo_time='2' bonus_time='4' need_object_type_game='7' " + more + ">";
    // The first thing stands at x = 100, the second at 200, so Take can find a thing by its number
    // alone.
    for (size_t i = 0; i < names.size(); ++i)
        level += "<thing enabled='1' visible='1' pos_y='100' pos_x='" + std::to_string(100 * (i + 1)) +
                 "' label='" + names[i] + "' bbox='-10 -10;10 -10;10 10;-10 10'/>";
    return level + "<scenery pos_x='50' pos_y='50' visible='1' bbox='-9 -9;9 -9;9 9'/></level>";
}

// The panel keeps the list of what is sought, and the level asks it at each press whether a label
// may be taken. Subclasses pass another level description to the constructor.
class HiddenObjects : public testing::Test {
protected:
    explicit HiddenObjects(const std::string& level = MakeLevel("ABACA", "time='60'"))
        : mServices({{"assets/config/minigame_hog/level_default.xml", level}}) {}

    // Can be called again for another round. The lesson is skipped and the list reset before the
    // level is built, and the loop then waits out the beginning, when nothing can be taken yet.
    void Start() {
        TPlatform::GetInstance()->GetScript()->DoLuaString(
            "style = { order_max_visible = 2, order_text_size = 10 }");
        const auto   table = TPlatform::GetInstance()->GetScript()->GetGlobalTable("style");
        TWindowStyle style(*table);
        mTutorial.SkipAll(false);
        mPanel.Init(style);
        mPanel.PostChildrenInit(style);
        mPanel.Reset();
        mLevel =
            std::make_unique<TZVHogLevel>([this](const str& label) { return mPanel.AllowPickObject(label); });
        while (!mLevel->IsPlaying()) Run(0.1f);
    }
    void Run(float seconds) {
        // Half a step is the limit, so that rounding adds no extra step.
        for (; seconds > 0.05f; seconds -= 0.1f) {
            mServices.PassTime(100);
            TUtils::GetInstance()->UpdateTimers();
            mLevel->Update(0.1f);
            // After the level, so the list sees in the same step what was just taken.
            mPanel.OnTaskAnimate();
        }
    }
    // A thing is hidden here as long as it is still to be found, so a successful press lowers the
    // count. It is compared before any time passes.
    bool Take(int number) { // the thing of that number, from 1
        const auto count = [this] {
            const auto& all = mLevel->GetObjects();
            return std::count_if(all.begin(), all.end(),
                                 [](const auto& object) { return object->IsHidden(); });
        };
        const auto before = count();
        mLevel->OnMouseDown({100 * number, 100});
        return count() < before;
    }

    TRestaurantServices          mServices;
    TZVMgTutorial                mTutorial{kHiddenObjects};
    TZVHogPanelStatus            mPanel;
    // Declared last and so destroyed first: its callback uses mPanel.
    std::unique_ptr<TZVHogLevel> mLevel;
};

} // namespace

TEST_F(HiddenObjects, OnlyWhatStandsOnTheListCanBeTaken) {
    Start();
    // The list begins with A and B, as it shows two labels at a time.
    EXPECT_FALSE(Take(4)); // C waits below A and B
    EXPECT_TRUE(Take(2));
    Run(0.3f);
    EXPECT_FALSE(Take(4)); // B is still being struck out
    Run(0.5f);
    EXPECT_TRUE(Take(4));
    EXPECT_TRUE(Take(1)); // two in one frame: both are counted
    Run(0.2f);
    EXPECT_TRUE(Take(3));
    Run(0.2f);
    // Three things bear the label A and two are taken, so it must still be on the list.
    EXPECT_TRUE(mPanel.AllowPickObject("A"));
    EXPECT_TRUE(Take(5));
}

TEST_F(HiddenObjects, QuickFindsBringTimeAndSlowOnesDoNot) {
    const struct {
        float first, second;
        // Both cases take 3 seconds in all. In the second the first gap is longer than the 2
        // seconds of combo_time, and a quick second find does not make up for it.
        bool  isQuick;
    } kCases[] = {{1.5f, 1.5f, true}, {2.5f, 0.5f, false}};
    for (const auto& [first, second, isQuick] : kCases) {
        Start();
        // Uses up some of the 60 seconds, so the 4 that are won do not go beyond the full time.
        Run(10);
        Take(1);
        Run(first);
        Take(3);
        Run(second);
        const float before = mLevel->GetTimeLeft();
        Take(5);
        Run(0.5f);
        // Half a second passes after the last find: 4 - 0.5 = 3.5 with the bonus, -0.5 without.
        // The tolerance is about one step.
        EXPECT_NEAR(mLevel->GetTimeLeft() - before, isQuick ? 3.5f : -0.5f, 0.11f);
        // Frees the old level before Start resets the panel; otherwise it would live on until the
        // new one was built.
        mLevel.reset();
    }
}

// Six equal things are two servings of three, with just 10 seconds to find them.
struct SixThings : HiddenObjects {
    SixThings()
        : HiddenObjects(MakeLevel("AAAAAA", "time='10'")) {}
    // Waits up to 30 seconds for the level to end, then reads the result from the player's data.
    // The 7 is need_object_type_game from MakeLevel.
    int Finish() {
        for (int i = 0; i < 300 && !mLevel->Finished(); ++i) Run(0.1f);
        EXPECT_TRUE(mLevel->Finished());
        EXPECT_EQ(TUserData::GetInstance()->mLevel.dishday1type, 7);
        return TUserData::GetInstance()->mLevel.dishday1count;
    }
};

TEST_F(SixThings, WhoFindsAllGetsOneServingMore) {
    Start();
    for (int i = 1; i <= 6; ++i) {
        EXPECT_TRUE(Take(i));
        Run(0.2f);
    }
    // Two servings for six things and one for finding them all.
    EXPECT_EQ(Finish(), 3);
}

TEST_F(SixThings, WhatIsTakenInTheLastMomentStillCounts) {
    Start();
    for (int i = 1; i <= 5; ++i) Take(i), Run(0.2f);
    Run(mLevel->GetTimeLeft() - 0.05f);
    // If the time were already up, the last press would prove nothing.
    ASSERT_TRUE(mLevel->IsPlaying());
    EXPECT_TRUE(Take(6));
    // Five things would give one serving, so the sixth was counted, but the extra one for finding
    // all is not given.
    EXPECT_EQ(Finish(), 2);
}
