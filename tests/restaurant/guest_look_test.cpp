#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_score_sys.h"
#include "tests/support/game_scene.h"

using namespace OV51;

// Left and right, every part of a guest is where it belongs: clothes, legs, heart, steam, cloud, plate, glass, money.
TEST_F(Scene, GuestsSitAtTheirTables) {
    struct {
        int         type, order;
        EGuestState state;
    } const guests[] = {
        {0, 1101100, kGuestOrdered},
        {1, 10100, kGuestEatsDish},
        {2, sPSItemInfo::kSnack, kGuestEatsSnack},
        {kGuestCelebrity, sPSItemInfo::kCola, kGuestDrinks},
        {1, 10100, kGuestPays},
        {0, 10100, kGuestOrdered},
    };
    TPSKitchenProcessor kitchen;
    TPSScoreSys         score;
    TPSCustomerPlace    seats[std::size(guests)];
    for (int i = 0; i < int(std::size(guests)); ++i) {
        auto guest = std::make_unique<TPSCustomer>();
        guest->SetCustomerType(guests[i].type);
        guest->SetColor(i + 1);
        guest->mOrderId = guests[i].order;
        guest->Init();
        guest->SetState(kGuestAppears);
        guest->Update(0.2f);
        seats[i].SetNumber(i + 1);
        seats[i].Init(int(std::size(guests)), i + 1);
        seats[i].SetCustomer(std::move(guest));
        seats[i].GetGuest()->SetState(guests[i].state);
    }
    seats[0].GetGuest()->DecreaseMood(6);
    seats[5].SetOrderBlink(true);

    const auto run = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            for (TPSCustomerPlace& seat : seats) seat.Update(0.02f);
            Run(0.02);
        }
    };
    run(45);
    ExpectPicture(mGame.Capture(), "guests_at_tables");
}
