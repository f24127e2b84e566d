// The machines that a player gets to know late, used in the evenings that have them.

#include "game/log_ride/lr_blender.h"
#include "game/log_ride/lr_chili.h"
#include "game/log_ride/lr_help_caller.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_meat_chopper.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_primus.h"
#include "game/log_ride/lr_quilla.h"
#include "game/log_ride/lr_stove.h"
#include "game/restaurant/waiting_line.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// Sends Quilla to the machines of log ride levels and checks what she then has in her hand and
// what state the machine is in. Open prepares a level with its machines, Find picks an object out
// of the running level by type and condition, and Visit taps it and waits until she has no task
// left. Since cooking and charging take time, the tests wait for a machine's state before they
// visit it again. References from Find are kept across frames and hold only while the level keeps
// its objects.
class Machines : public testing::Test {
protected:
    void Open(int level) {
        // The machines are owned before the level is chosen, and the lessons are skipped only once
        // it is open.
        OpenLevel(mGame, level, [this, level] {
            OwnMachines(level);
            ChooseLevel(mGame, level);
        });
        SkipLessons(mGame);
    }

    // The first that is so
    template <class T, class Condition>
    static T& Find(Condition isSuch) {
        // Objects of another type give null in the cast and are passed over; among several that
        // fit, the first in the level's list wins.
        for (const auto& object : TLRLevel::GetInstance()->GetObjects())
            if (T* found = dynamic_cast<T*>(object.get()); found && isSuch(*found)) return *found;
        // The result is a reference and cannot be null, so a missing object ends the test with
        // this message.
        throw std::runtime_error("this evening has no such thing");
    }
    template <class T>
    static T& Find() {
        return Find<T>([](const T&) { return true; });
    }
    static TLRSource& FindSupply(eProduct product) {
        return Find<TLRSource>([=](const TLRSource& source) { return source.GetProductType() == product; });
    }

    // A tap that gives her nothing to do leaves the count at zero and also passes here, so callers
    // check the hand or the machine afterwards. Positions lose their fraction: 120.7 is tapped at
    // 120.
    void Visit(const TLRObject& object) {
        const TVec2 place = object.GetPosition();
        mGame.Tap(int(place.x), int(place.y));
        EXPECT_TRUE(mGame.RunUntil([] { return Find<TLRQuilla>().CountTasks() == 0; }));
    }
    // Looks only at hand 0, so the tests carry one thing at a time.
    static const TLRDish& GetHand() { return Find<TLRQuilla>().GetHand(0); }

    TGameDriver mGame{BundleFolder(), {.fast = true}};
};

} // namespace

TEST_F(Machines, MeatIsMincedFriedAndSpiced) {
    Open(19);
    const TLRMincedMeat& bowl = Find<TLRMincedMeat>();
    Visit(bowl);
    // The bowl is still empty, and a visit to it must not give her anything.
    EXPECT_TRUE(GetHand().IsEmpty());
    Visit(FindSupply(kProductMeatRaw));
    Visit(Find<TLRMeatChopper>());
    EXPECT_TRUE(GetHand().IsEmpty());
    // The meat has left her hand but reaches the bowl only after a while.
    EXPECT_TRUE(mGame.RunUntil([&] { return !bowl.IsEmpty(); }));
    Visit(bowl);
    EXPECT_TRUE(GetHand().Compare(kProductCutletRaw));

    const TLRStove& stove = Find<TLRStove>();
    Visit(stove);
    // Must hold before the next visit, which counts as an answer only while the request is open.
    ASSERT_TRUE(mGame.RunUntil([&] { return stove.GetRequestState() == TLRStove::kRequestOpen; }));
    Visit(stove); // is an answer, beside the cloud's
    EXPECT_TRUE(stove.IsQuality());
    EXPECT_TRUE(mGame.RunUntil([&] { return stove.GetState() == TLRStove::kCooked; }));
    Visit(stove);
    ASSERT_TRUE(GetHand().Compare(kProductCutlet));
    const TLRChili& chili = Find<TLRChili>();
    EXPECT_TRUE(mGame.RunUntil([&] { return chili.IsCharged(); }));
    Visit(chili);
    EXPECT_TRUE(GetHand().mChili);
    // One use takes the charge, so the chili has to fill up again before the next dish.
    EXPECT_FALSE(chili.IsCharged());
}

TEST_F(Machines, ATapOnASoupThatAsksCallsTheCook) {
    Open(16);
    Visit(Find<TLRTrigger>([](const TLRTrigger& button) { return button.Active(); }));
    const auto isAsking = [](const TLRPrimus& burner) {
        return burner.GetRequestState() == TLRCooker::kRequestOpen;
    };
    const auto& objects = TLRLevel::GetInstance()->GetObjects();
    // Find throws when nothing fits, so it may look for the asking burner only after this wait has
    // seen one.
    ASSERT_TRUE(mGame.RunUntil([&] {
        return std::any_of(objects.begin(), objects.end(), [&](const auto& object) {
            const auto* burner = dynamic_cast<TLRPrimus*>(object.get());
            return burner && isAsking(*burner);
        });
    }));
    const TLRPrimus& burner = Find<TLRPrimus>(isAsking);
    Visit(burner);
    EXPECT_TRUE(mGame.RunUntil([&] { return burner.IsQuality(); }));
}

TEST_F(Machines, CoffeeAndMusicCheerTheGuests) {
    Open(19);
    const auto getGuest = [] { return TLRLevel::GetInstance()->GetLine().GetGroup(0)->GetGuests()[0]; };
    // Found by what it is able to make; what it holds at the moment is asked by GetProductType,
    // which may become coffee later.
    const TLRStation& coffee =
        Find<TLRStation>([](const TLRStation& station) { return station.IsProductType(kProductCoffee); });
    ASSERT_TRUE(mGame.RunUntil([&] { return coffee.GetProductType() == kProductCoffee; }));
    Visit(coffee);
    EXPECT_TRUE(GetHand().Compare(kProductCoffee));
    EXPECT_TRUE(coffee.IsWork()) << "it makes the next one by itself";

    const TLRJukeBox& box = Find<TLRJukeBox>();
    ASSERT_TRUE(mGame.RunUntil([&] { return box.GetState() == TLRJukeBox::kReady; }, 60));
    TGuest* guest = getGuest();
    // Brings the mood down to 1, for instance from 5 by taking 4, so that there is room to see it
    // rise.
    guest->DecreaseMood(guest->GetMood() - 1);
    // Or waiting takes what the music gives
    TLRLevel::GetInstance()->GetLine().SetCustomersDenyDecreaseMood(true);
    // Read after the mood was lowered and the loss by waiting was stopped, so a higher value later
    // can only be a gain.
    const int   mood = guest->GetMood();
    const TVec2 place = box.GetPosition();
    // Tapped directly and not through Visit, because the moment the music starts is what counts
    // here, not the end of her tasks.
    mGame.Tap(int(place.x), int(place.y));
    ASSERT_TRUE(mGame.RunUntil([&] { return box.GetState() == TLRJukeBox::kPlaying; }));
    EXPECT_GT(guest->GetMood(), mood);
    EXPECT_NE(Find<TLRQuilla>().GetState(), TLRQuilla::kTuning);
    // Starting the music must leave the coffee where it was.
    EXPECT_TRUE(GetHand().Compare(kProductCoffee));
}

TEST_F(Machines, NobodyWalksToWhatMustRest) {
    Open(19);
    // The casts give both pointers one type, without which the braced list could not be looped
    // over.
    for (const TLRObject* resting : {static_cast<const TLRObject*>(&Find<TLRJukeBox>()),
                                     static_cast<const TLRObject*>(&Find<TLRHelpCaller>())}) {
        const TVec2 place = resting->GetPosition();
        mGame.Tap(int(place.x), int(place.y));
        // Checked right after the tap, before a task could be worked off and leave the same zero.
        EXPECT_EQ(Find<TLRQuilla>().CountTasks(), 0);
    }
}

TEST_F(Machines, JuiceComesFreshFromTheBlender) {
    Open(32);
    const TLRBlender& blender = Find<TLRBlender>();
    // The active button starts the blender; until then there is no juice to wait for.
    Visit(Find<TLRTrigger>([](const TLRTrigger& button) { return button.Active(); }));
    EXPECT_TRUE(mGame.RunUntil([&] { return blender.GetProductType() == kProductOrangeJuice; }));
    Visit(blender);
    EXPECT_TRUE(GetHand().Compare(kProductOrangeJuice));
    EXPECT_EQ(GetHand().mQuality, 1);
}
