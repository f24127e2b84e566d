// What the things that happen on a restaurant's floor are worth.

#include "game/audio/audio_manager.h"
#include "game/data/enums.h"
#include "game/data/resource_manager.h"
#include "game/log_ride/lr_score_sys.h"
#include "game/progress/user_data.h"
#include "game/scene/effects/fly_image.h"
#include "game/scene/effects/fly_text.h"
#include "game/scene/storage.h"
#include "tests/support/game_driver.h"
#include "tests/support/temp_folder.h"

using namespace OV51;

namespace {

// Every score here is read as the change of the level's score around one call, so the tests need
// no running floor. The numbers in scores.xml differ so much that a sum shows its parts: 10 + 21 +
// 25 can only be a delivery, good cooking and a dessert.
class ScoreSystem : public testing::Test {
protected:
    ScoreSystem() {
        mFolder.Write("assets/scripts/mainloop.lua",
                      "return function() DoModalString('MakeDialog{ Window{} }') end");
        mFolder.Write(
            "assets/config/pirate_ship/scores.xml",
            "<scores donut='15' dessert='25' deliver='10' clear='5' penalty='-50' color='10' tips_min='5' "
            "tips_max='105' max_mood='200' good_cooking='7' food_loss='-3' vip_penalty='-80'/>");
        mGame = std::make_unique<TGameDriver>(mFolder.Path().to_string());
        mGame->LoadConfig();
        mScore.Init();
    }
    // The calls leave flying texts and pictures in global storages. This body runs before the
    // members are destroyed, so they go while the game still exists.
    ~ScoreSystem() override {
        TStorage<TZVFlyText>::DestroyAll();
        TStorage<cFxFlyImage>::DestroyAll();
    }

    template <class Event>
    int Gain(Event event) { // what it adds to the score
        // A reference, not a copy, so the subtraction below sees what the event did; a loss comes
        // out negative.
        int&      score = TUserData::GetInstance()->mLevel.levelscore;
        const int before = score;
        event();
        return score - before;
    }
    int Deliver() {
        return Gain([this] { mScore.AddDeliver({}, 0, false); });
    }
    int Pay(int money, int mood) {
        return Gain([&] { mScore.AddMoney({}, money, mood); });
    }

    TTempFolder                  mFolder;
    std::unique_ptr<TGameDriver> mGame;
    TLRScoreSys                  mScore;
};

} // namespace

// A delivery is worth 10 times its place in the combo, and from the sixth on it stays at 60. A
// payment ends the combo, so the next delivery counts 10 again, and Init() ends one of cleared
// tables.
TEST_F(ScoreSystem, TheSameThingInARowCountsMore) {
    for (const int points : {10, 20, 30, 40, 50, 60, 60}) EXPECT_EQ(Deliver(), points);
    Gain([this] { mScore.AddTrashPenalty({}, 2); });
    Gain([this] { mScore.AddColor(kColorRed, 2, {}); });
    EXPECT_EQ(Deliver(), 60); // neither ends a combo
    EXPECT_EQ(Pay(100, 0), 100 + 5);
    EXPECT_EQ(Deliver(), 10);
    EXPECT_EQ(Gain([this] { mScore.AddClear({}); }), 5);
    EXPECT_EQ(Gain([this] { mScore.AddClear({}); }), 10);
    mScore.Init();
    EXPECT_EQ(Gain([this] { mScore.AddClear({}); }), 5);
}

TEST_F(ScoreSystem, TipsGoByTheMood) {
    EXPECT_EQ(Pay(0, 7), 70);
    EXPECT_EQ(Pay(0, 0), 5);
    // Mood 10 pays max_mood, far more than tips_max, while mood 0 still pays tips_min.
    EXPECT_EQ(Pay(0, 10), 200);
    EXPECT_EQ(Gain([this] { mScore.AddDeliver({}, 3, true); }), 10 + 3 * 7 + 25);
}

TEST_F(ScoreSystem, WhatIsWorthSeveralThingsSaysEachOnALineOfItsOwn) {
    mScore.AddDeliver({300, 600}, 1, false);
    mScore.AddMoney({320, 600}, 10, 10);
    // A set drops equal heights, so four lines mean that delivery, good cooking, money and tip all
    // start apart, though the two calls are only 20 points away from each other.
    std::set<float> lines;
    for (const TZVFlyText* text : TStorage<TZVFlyText>::GetLive()) lines.insert(text->GetStart().y);
    EXPECT_EQ(lines.size(), 4U);
}

TEST_F(ScoreSystem, NeverFallsBelowNothing) {
    TUserData::GetInstance()->mLevel.levelscore = 30;
    mScore.AddPenalty({});
    EXPECT_EQ(Deliver(), 10);
    // 30 less 50 stops at 0. From -20 the delivery would also gain 10 but end at -10, so the total
    // is checked too.
    EXPECT_EQ(TUserData::GetInstance()->mLevel.levelscore, 10);
    EXPECT_EQ(mScore.GetCost(TScoreSystem::kSnack), 15);
    for (const int index : {-1, 18}) EXPECT_EQ(mScore.GetCost(index), 0);
}

TEST_F(ScoreSystem, DeliveriesFillTheApprenticesMeter) {
    TLevelData& level = TUserData::GetInstance()->mLevel;
    level.apprenticeNeeded = 4;
    level.apprenticeCollected = 0;
    // No frame runs in between, so the pictures add up: 1, then 2 and 3 more, and none once the
    // meter is full. Six have flown, yet only the 4 needed are collected.
    for (const int stars : {1, 3, 6, 6}) { // as many as the combo says, until it is full
        Deliver();
        EXPECT_EQ(TStorage<cFxFlyImage>::GetCount(), stars);
    }
    EXPECT_EQ(level.apprenticeCollected, 4);
    EXPECT_EQ(level.apprenticeRatio, 1);
}
