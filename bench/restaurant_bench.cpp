// What a full restaurant costs in each frame.

#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_customer.h"
#include "game/log_ride/lr_score_sys.h"
#include "game/progress/user_data.h"
#include "tests/support/game_scene.h"

#include <benchmark/benchmark.h>

// Everything follows from the number, so each new start brings the same forty guests.
static std::unique_ptr<TLRCustomer> MakeGuest(int number) {
    // 16 states and 6 types repeat together only after 48 guests, so no two of the forty share
    // both.
    static constexpr EGuestState kStates[] = {
        kGuestWaits,    kGuestTouched,   kGuestTriesSeat,   kGuestGlad,         kGuestReads, kGuestOrdered,
        kGuestEatsDish, kGuestEatsSnack, kGuestDrinks,      kGuestWantsDessert, kGuestNoisy, kGuestAnnoyed,
        kGuestOrdered,  kGuestPays,      kGuestLeavesHappy, kGuestLeftDishes};
    static constexpr int kTypes[] = {0, 1, 2, kGuestBigEater, kGuestCelebrity, kGuestCharmer};
    auto                 guest = std::make_unique<TLRCustomer>();
    guest->SetCustomerType(kTypes[number % std::size(kTypes)]);
    guest->SetColor(number % 7);
    guest->mOrder = {kProductSpaghetti, kProductSouseRed};
    guest->Init();
    guest->SetState(kGuestAppears);
    guest->Update(0.2f);
    guest->SetState(kStates[size_t(number) % std::size(kStates)]);
    // Eight guests in a row: number 39 is in column 7 of row 4, at x = 900, y = 630.
    guest->SetPosition({60.0f + float(number % 8) * 120, 130.0f + float(number / 8) * 125});
    // Twenty layers for each guest keep their bases apart.
    guest->SetLayer(number * 20);
    guest->SetOrderBlink(number % 3 == 0);
    guest->IncreaseMood(1, true); // hearts
    return guest;
}

static void FortyGuests(benchmark::State& state) {
    TGameScene scene;
    // Set before the kitchen, the score and the guests are made.
    TUserData::GetInstance()->mWorld = 3;
    TLRCookingManager kitchen;
    TLRScoreSys       score;

    std::vector<std::unique_ptr<TLRCustomer>> guests;
    for (int frame = 0; auto _ : state) {
        // True for frame 0 as well, which makes the first guests. After that it comes every 120
        // frames of 1/60 second, thus every two seconds of play; the pause keeps the making of
        // guests out of the time.
        if (frame++ % 120 == 0) { // all of them begin anew, before they have left their states
            state.PauseTiming();
            guests.clear();
            TShortLived::Clear(); // their hearts: the game's time stands here
            for (int i = 0; i < 40; ++i) guests.push_back(MakeGuest(i));
            state.ResumeTiming();
        }
        for (const auto& guest : guests) guest->Update(1 / 60.0f);
        TShortLived::Update();
    }
}
BENCHMARK(FortyGuests)->Unit(benchmark::kMicrosecond);
