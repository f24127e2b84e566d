// The guests who stay in their cars, in both families.

#include "game/restaurant/car_window.h"
#include "tests/restaurant/families.h"

using namespace OV51;

namespace {

// Up to the window, and on again, in two seconds each
constexpr char kWay[] =
    "<curves><curve name='appear_x'><point t='0' v='300'/><point t='2' v='0'/></curve>"
    "<curve name='disappear_x'><point t='0' v='0'/><point t='2' v='-300'/></curve></curves>";

class Cars : public BothFamilies {
protected:
    Cars()
        : BothFamilies(
              {{"assets/config/curves/fx_car.xml", kWay},
               {"assets/config/pirate_ship/scores.xml",
                "<scores donut='10' cola='20' deliver='1' penalty='-50' vip_penalty='-80' tips_min='5' "
                "tips_max='55' max_mood='70'/>"},
               {"assets/config/pirate_ship/c_car_window.xml",
                "<c_car_window car_pos='900 100' curve='config/curves/fx_car.xml'/>"}}) {}

    static std::string Car(const std::string& what) {
        return "<line7><customer1 color='1' " + what + "/></line7>";
    }
    TCar* Await() { // up to its ringing at the window
        RunFloor(2.3);
        TCar* car = mFamily->GetCar();
        EXPECT_TRUE(car && car->GetState() == TCar::kWaits);
        return car;
    }
    int Gain(EThing thing) {
        const int before = Level().levelscore;
        EXPECT_TRUE(mFamily->BringToCar(thing));
        return Level().levelscore - before;
    }
    struct TCounts {
        int  came, served, lost;
        bool operator==(const TCounts&) const = default;
    };
    TCounts Count() const { // the ship counts them among its guests
        const TLevelData& level = Level();
        return GetParam()
                   ? TCounts{level.carstotal, level.carsserved, level.carslost}
                   : TCounts{level.customerstotal, level.customersserved, level.customerslostondrivethrough};
    }
};

INSTANTIATE_FOR_BOTH_FAMILIES(Cars);

TEST_P(Cars, OneDrivesUpIsServedAndLeaves) {
    OpenLine(Car("order_1='2' order_2='4' order_3='2' order_4='4'")); // the bubble has room for three
    RunFloor(0.5);
    ASSERT_TRUE(mFamily->GetCar());
    EXPECT_EQ(mFamily->GetCar()->GetState(), TCar::kAppears);
    EXPECT_FALSE(mFamily->BringToCar(kCola)) << "it is not there yet";
    TCar* const car = Await();
    EXPECT_TRUE(car->IsGongReady());
    EXPECT_FALSE(car->IsGongReady());

    EXPECT_FALSE(mFamily->BringToCar(kDish));
    // Money and dish, each for itself: nothing grows. The tip comes with the last one.
    EXPECT_EQ(Gain(kCola), 20 + 5 + 1);
    EXPECT_EQ(Gain(kSnack), 10 + 5 + 1);
    EXPECT_FALSE(mFamily->BringToCar(kSnack));
    EXPECT_EQ(Gain(kCola), 20 + 70 + 1);
    EXPECT_EQ(car->GetState(), TCar::kLeavesHappy);
    EXPECT_FALSE(mFamily->BringToCar(kCola));
    RunFloor(1);
    EXPECT_TRUE(mFamily->GetCar());
    RunFloor(1.2);
    EXPECT_FALSE(mFamily->GetCar());
    EXPECT_EQ(Count(), (TCounts{1, 1, 0}));
}

TEST_P(Cars, PatienceEndsOnce) {
    OpenLine(Car("order_1='2'"));
    TCar* const car = Await();
    RunFloor(10);
    EXPECT_EQ(car->GetMood(), 9);
    car->mFreezeMood = true; // Quilla is on her way
    RunFloor(30);
    EXPECT_EQ(car->GetMood(), 9);
    car->mFreezeMood = false;
    car->DecreaseMood(9);
    EXPECT_EQ(car->GetState(), TCar::kLeavesAngry);
    EXPECT_EQ(Level().levelscore, 950);
    mFamily->BringToCar(kCoffee); // too late
    EXPECT_FALSE(mFamily->BringToCar(kCola));
    car->IncreaseMood(5, false);
    RunFloor(1);
    EXPECT_EQ(car->GetState(), TCar::kLeavesAngry);
    RunFloor(1.2);
    EXPECT_FALSE(mFamily->GetCar());
    EXPECT_EQ(Level().levelscore, 950);
    EXPECT_EQ(Count(), (TCounts{1, 0, 1}));
}

TEST_P(Cars, AGladDriverStillWantsHisOrder) {
    OpenLine(Car("order_1='2' order_2='4'"));
    TCar* const car = Await();
    car->DecreaseMood(3);
    car->IncreaseMood(1, false);
    EXPECT_EQ(car->GetState(), TCar::kGlad);
    EXPECT_GT(Gain(kSnack), 0);
    RunFloor(0.2);
    EXPECT_EQ(car->GetState(), TCar::kWaits);
    EXPECT_GT(Gain(kCola), 0);
}

TEST_P(Cars, ComeByTheirOwnTimetable) {
    OpenLine("<line7><customer1 abs_time='9' time='20' color='2' order_1='4'/>"
             "<customer2 abs_time='1' time='5' order_1='2'/><customer3 abs_time='10' time='1' "
             "order_1='2'/></line7>"
             "<line1><customer1 abs_time='0' time='900' color='1'/></line1>");
    const auto comes = [&](double seconds) { // the next one, after about so long
        RunFloor(seconds - 0.1);
        EXPECT_FALSE(mFamily->GetCar());
        RunFloor(0.2);
        EXPECT_TRUE(mFamily->GetCar());
    };
    comes(5);
    RunFloor(2.1);
    EXPECT_GT(Gain(kCola), 0);
    RunFloor(2.2);
    comes(20 - 4.4); // its time runs while another one is there
    RunFloor(8);     // the third one is due, and waits until the window is free
    EXPECT_GT(Gain(kSnack), 0);
    RunFloor(2.2);
    EXPECT_TRUE(mFamily->GetCar());
    EXPECT_EQ(mFamily->GetCar()->GetState(), TCar::kAppears);
    TUserData::GetInstance()->mTimeLeft = 0; // who is here is served
    Await();
    EXPECT_GT(Gain(kCola), 0);
    RunFloor(10);
    EXPECT_FALSE(mFamily->GetCar());
}

} // namespace
