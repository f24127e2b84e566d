/*
 * Checks how food on a stove changes with time, and how the granny serves two burners while their
 * requests call her away. Each test hands an object its settings as a short XML text through Init,
 * then alternates orders or touches with the fixture's Run(object, seconds) and looks at the
 * states in between. The object's own Run(product) is something else: it puts raw food on and
 * tells whether it was accepted. Many checks lie close around moments that the settings add up to,
 * so a changed time there means new waits here.
 */
#include "game/log_ride/lr_granny.h"
#include "game/log_ride/lr_stove.h"

#include "tests/log_ride/kitchen.h"

namespace {

// Cooks for a second, stays fine for 2, overcooks for 3, burns for 4.
constexpr char kTimes[] = "cooking_delay='2' burning_time='3' burning_delay='4' burn_sound_lead='1' ";

// The request's attributes land in the same level1 tag as kTimes, so a test chooses only when the
// stove asks. The one work takes cutlet_raw alone, and the trigger covers the point 0, 0 that a
// hit test below relies on.
std::string StoveFile(const std::string& request) {
    return std::string("<stove burnt_cutlet='cutlet_bad'><level1 ") + kTimes + request +
           ">"
           "<work raw='cutlet_raw' product='cutlet' time='1'/><trigger><bbox a='-5' b='-5' c='5' d='-5' "
           "e='0' f='9'/>"
           "</trigger></level1></stove>";
}
// 99 seconds lie far beyond the 10.1 that the clock test runs, so no request gets in its way.
constexpr char kNoRequest[] = "quality_delay_time_min='99' quality_delay_time_max='99'";
constexpr char kRequest[] = "quality_delay_time_min='0.5' quality_delay_time_max='0.5' quality_wait_time='1'";

class Stove : public Kitchen {
protected:
    TLRStove mStove;
};

TEST_F(Stove, FoodIsCookedAndForgottenByTheClock) {
    Init(mStove, StoveFile(kNoRequest));
    EXPECT_FALSE(mStove.Run(kProductMeatRaw));
    EXPECT_EQ(mStove.GetState(), TLRCooker::kEmpty);
    ASSERT_TRUE(mStove.Run(kProductCutletRaw));

    // Changes are due at 1, 1 + 2 = 3, 3 + 3 = 6 and 6 + 4 = 10 seconds; each is looked at 0.1
    // before and 0.1 after.
    const struct {
        double            seconds;
        TLRCooker::eState state;
        eProduct          product;
    } kClock[] = {
        {0.9, TLRCooker::kCooking, kProductCutletRaw},  {1.1, TLRCooker::kCooked, kProductCutlet},
        {2.9, TLRCooker::kCooked, kProductCutlet},      {3.1, TLRCooker::kOvercooking, kProductCutlet},
        {5.9, TLRCooker::kOvercooking, kProductCutlet}, {6.1, TLRCooker::kBurning, kProductCutlet},
        {9.9, TLRCooker::kBurning, kProductCutlet},     {10.1, TLRCooker::kBurnt, kProductCutletBad}};
    double now = 0;
    for (const auto& moment : kClock) {
        // The table counts from the start, so only the difference is run: 2.9 - 1.1 = 1.8 seconds
        // for the third row.
        Run(mStove, moment.seconds - now);
        now = moment.seconds;
        EXPECT_EQ(mStove.GetState(), moment.state) << now;
        EXPECT_EQ(mStove.GetProductType(), moment.product) << now;
    }
    EXPECT_EQ(TUserData::GetInstance()->mLevel.burncount, 1);
    EXPECT_EQ(mStove.Take(), kProductCutletBad);
    EXPECT_EQ(mStove.GetState(), TLRCooker::kEmpty);
    EXPECT_TRUE(mStove.IsEmpty());
}

TEST_F(Stove, ALessonThatNeedsTheFoodKeepsIt) {
    Init(mStove, StoveFile(kRequest));
    mStove.Run(kProductCutletRaw);
    mTutorial->StartStep(kTutorialLrSandwichWait);
    Run(mStove, 0.6);
    EXPECT_EQ(mTutorial->GetCurrentStep(), kTutorialLrSandwichTurn);
    Run(mStove, 10); // neither does it get ready nor the request end
    EXPECT_EQ(mStove.GetState(), TLRCooker::kCooking);
    Find<TLRTrigger>()->Interact();
    EXPECT_EQ(mTutorial->GetCurrentStep(), kTutorialLrSandwichWait2);
    Run(mStove, 0.1);
    EXPECT_EQ(mTutorial->GetCurrentStep(), kTutorialLrSandwichTakeBread);
    // Without the lesson the food would be burnt 10 seconds after it was put on.
    Run(mStove, 30);
    EXPECT_EQ(mStove.GetState(), TLRCooker::kCooked);
    EXPECT_TRUE(mStove.IsQuality());
}

TEST_F(Stove, OnlyATimelyAnswerMakesQuality) {
    Init(mStove, StoveFile(kRequest));
    TLRTrigger& trigger = *Find<TLRTrigger>();
    mStove.Run(kProductCutletRaw);
    trigger.Interact(); // nothing has been asked yet
    EXPECT_FALSE(mStove.IsQuality());
    Run(mStove, 0.6);
    EXPECT_TRUE(trigger.HitTest({0, 0}));
    trigger.Interact();
    EXPECT_FALSE(trigger.Active());
    // 1.6 seconds in all: cooked since 1 and not overcooking before 3.
    Run(mStove, 1);
    EXPECT_TRUE(mStove.IsQuality());
    Run(mStove, 3); // overcooks
    EXPECT_FALSE(mStove.IsQuality());
    mStove.Take();

    mStove.Run(kProductCutletRaw);
    Run(mStove, 0.6);
    mStove.Take(); // and the request with it
    EXPECT_FALSE(trigger.Active());

    mStove.Run(kProductCutletRaw);
    // Past the request's end at 1.5 but before 3, so quality is missing for want of an answer and
    // not through overcooking.
    Run(mStove, 2);
    EXPECT_EQ(mStove.GetRequestState(), TLRCooker::kRequestClosed); // run out
    EXPECT_FALSE(mStove.IsQuality());
}

// The request comes at once and waits for 60 seconds, and cooked soup stays fine as long. The
// longest test takes about 40, so neither runs out on the granny.
constexpr char kBurner[] =
    "<burner><quality_button/><level1 quality_delay_time_min='0' quality_delay_time_max='0' "
    "quality_wait_time='60' cooking_delay='60'>"
    "<work raw='soup_clam_raw' product='soup_clam' time='10'/></level1></burner>";

class GrannysKitchen : public Kitchen {
protected:
    GrannysKitchen()
        : Kitchen({{"burner.xml", kBurner}})
        , mGranny(1) {
        // At 100 pixels a second the burners are 0.5 and 1 second away from her place. The waits
        // below add these walks to 2 seconds of preparing, 0.5 of setting down and 1 of answering
        // a request.
        Init(mGranny, "<granny cooking_time='2' install_time='0.5' quality_time='1' move_speed='100' "
                      "max_order_count='3'>"
                      "<order_button product='soup_clam_raw'/>"
                      "<level1 pos='100 100'><primus file='config/burner.xml' offset='50 0'/>"
                      "<primus file='config/burner.xml' offset='100 0'/></level1></granny>");
    }
    TLRGranny mGranny;
};

TEST_F(GrannysKitchen, TicketsAreWorkedOffOntoFreeBurners) {
    TLRTrigger& button = *Find<TLRTrigger>();
    for (int i = 0; i < 5; ++i) button.Interact(); // the row holds three
    TLROrder wish(kProductSoupClamRaw, kProductCola);
    mGranny.FilterProducts(wish);
    EXPECT_TRUE(wish.Compare(kProductCola)); // the soup is on its way

    Run(mGranny, 0.1 + 2 + 0.5 + 0.5 + 0.1); // preparing, 50 pixels, setting down
    EXPECT_TRUE(Find<TLRPrimus>(0)->IsWork());
    EXPECT_FALSE(Find<TLRPrimus>(1)->IsWork());
    Run(mGranny, 30);
    EXPECT_EQ(Find<TLRPrimus>(1)->GetProductType(), kProductSoupClam);
    EXPECT_EQ(mGranny.GetWorkState(), TLRTableCook::kHolding); // nowhere to put the third
    EXPECT_EQ(Find<TLRPrimus>(0)->Take(), kProductSoupClam);
    Run(mGranny, 2);
    EXPECT_TRUE(Find<TLRPrimus>(0)->IsWork());
    // Time enough to come home and prepare again: a fourth ticket would keep her from being idle
    // here.
    Run(mGranny, 5);
    EXPECT_EQ(mGranny.GetWorkState(), TLRTableCook::kIdle);
}

TEST_F(GrannysKitchen, ARequestInterruptsHerAndNothingIsLost) {
    TLRTrigger& button = *Find<TLRTrigger>();
    TLRPrimus&  burner = *Find<TLRPrimus>();
    burner.Run(kProductSoupClamRaw);
    button.Interact();
    Run(mGranny, 1.04); // a second of preparing is left
    burner.GetAnswer().Click();
    for (int i = 0; i < 10; ++i) { // impatience does not send her back
        Run(mGranny, 0.1);
        burner.GetAnswer().Click();
    }
    EXPECT_FALSE(burner.IsQuality());
    // 1.6 seconds after the first click, 0.5 of walking and 1 of answering are over; after the
    // loop's 1 second they were not.
    Run(mGranny, 0.6);
    EXPECT_TRUE(burner.IsQuality());
    EXPECT_FALSE(burner.GetAnswer().Active());
    // 0.4 brings her home, then 0.9 of the remaining second passes and the next 0.3 ends it. Had
    // she begun anew, 2 seconds would be needed and the last check would fail.
    Run(mGranny, 0.4 + 0.9);
    EXPECT_EQ(mGranny.GetWorkState(), TLRTableCook::kPreparing);
    Run(mGranny, 0.3);
    EXPECT_NE(mGranny.GetWorkState(), TLRTableCook::kPreparing);
}

TEST_F(GrannysKitchen, WhatSheCarriedWhenSheWasCalledStillGetsToItsBurner) {
    TLRPrimus &first = *Find<TLRPrimus>(0), &second = *Find<TLRPrimus>(1);
    first.Run(kProductSoupClamRaw);
    Find<TLRTrigger>()->Interact();
    // The first burner is busy, so this soup goes to the second: 2 seconds of preparing and 0.5 of
    // a walk that takes 1.
    Run(mGranny, 2.5); // half way to the second burner
    ASSERT_EQ(mGranny.GetWorkState(), TLRTableCook::kCarrying);
    EXPECT_TRUE(mGranny.IsOrdered(kProductSoupClamRaw)); // though the ticket has gone
    first.GetAnswer().Click();
    // Half way out she is already at the first burner, so answering starts without a walk; the 0.9
    // at the end is part of the 1 second to the second burner.
    Run(mGranny, 1 + 0.5 + 0.9); // she sees to it, goes home and comes once more
    EXPECT_FALSE(second.IsWork());
    EXPECT_EQ(mGranny.GetWorkState(), TLRTableCook::kCarrying);
    Run(mGranny, 0.8);
    EXPECT_TRUE(second.IsWork());
    EXPECT_FALSE(mGranny.IsOrdered(kProductSoupClamRaw));
}

} // namespace
