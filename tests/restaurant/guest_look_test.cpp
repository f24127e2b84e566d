/*
 * Sets up two still scenes, guests at their tables and machines at work, lets them run for a fixed
 * time and compares the picture with a stored one. The objects are created by hand and not by a
 * level, so each test updates them itself, in step with the scene's own frames. The pictures can
 * only match if the time steps stay the same and nothing is left to chance, which is why the
 * second test first pins down the times in the configuration.
 */
#include "engine/files/xml.h"
#include "game/log_ride/lr_chili.h"
#include "game/log_ride/lr_granny.h"
#include "game/log_ride/lr_holder.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_meat_chopper.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_stove.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/pirate_ship/ps_customer_place.h"
#include "game/pirate_ship/ps_kitchen_processor.h"
#include "game/pirate_ship/ps_score_sys.h"
#include "game/progress/user_data.h"
#include "tests/support/game_scene.h"

using namespace OV51;

// Left and right, every part of a guest is where it belongs: clothes, legs, heart, steam, cloud, plate, glass, money.
TEST_F(Scene, GuestsSitAtTheirTables) {
    // One row for each seat, from left to right in the array: row i gets seat number i + 1 and
    // colour i + 1.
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
        // The guest spends 0.2 seconds appearing before sitting down. The state to be shown is set
        // only after that, through the seat, because the pointer has moved there.
        guest->Update(0.2f);
        seats[i].SetNumber(i + 1);
        seats[i].Init(int(std::size(guests)), i + 1);
        seats[i].SetCustomer(std::move(guest));
        seats[i].GetGuest()->SetState(guests[i].state);
    }
    // The first and the last guest both have the state kGuestOrdered; the lower mood and the
    // blinking order make them look different.
    seats[0].GetGuest()->DecreaseMood(6);
    seats[5].SetOrderBlink(true);
    TPSCustomer line[2]; // angry, and each looks the other way
    for (int i = 0; i < 2; ++i) {
        line[i].SetCustomerType(kGuestCelebrity);
        line[i].SetColor(i + 1);
        line[i].Init();
        line[i].SetState(kGuestAppears);
        line[i].Update(2); // there, and waits
        // The first looks left and stands at x 440, the second looks the other way at 580.
        line[i].SetLeftDir(i == 0);
        line[i].SetPosition({float(440 + 140 * i), 260});
        line[i].DecreaseMood(6);
    }

    const auto run = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            for (TPSCustomerPlace& seat : seats) seat.Update(0.02f);
            for (TPSCustomer& guest : line) guest.Update(0.02f);
            Run(0.02);
        }
    };
    // 45 frames of 0.02 are 0.9 seconds.
    run(45);
    ExpectPicture(mGame.Capture(), "guests_at_tables");
}

// Bars fill from below, requests hang over their pans, marks stand before the food and hide none of it.
TEST_F(Scene, MachinesShowHowFarTheyAre) {
    TUserData::GetInstance()->SetCurrLevelNum(11);
    TLRTutorialManager                      lessons;
    std::vector<std::unique_ptr<TLRObject>> machines;

    const auto open = [](const char* file) {
        return TResourceManager::GetInstance()
            ->GetXml(str::getFormatted("config/{world}/%s.xml", file))
            ->RootElement();
    };
    // Nothing by chance
    TiXmlElement* stove = open("o_stove");
    // Both ends of the range are 4, so no other time can be drawn. This must happen before the
    // machines are added, because they get these elements in Init.
    stove->SetAttribute("time_coals", "4 4");
    for (TiXmlElement* fire : {stove->FirstChildElement("center"), open("o_primus")})
        fire->FirstChildElement("level1")->SetAttribute("quality_delay_time_max", "1");

    // `part` names a section of the file for machines that share one; without it the root is used.
    // Children, and their children in turn, go into the same flat list, since run updates only
    // what is in there.
    const auto add = [&](std::unique_ptr<TLRObject> machine, const char* file, const char* part = nullptr) {
        const TiXmlElement* root = open(file);
        const TiXmlElement* level =
            (part ? root->FirstChildElement(part) : root)->FirstChildElement("level1");
        machine->Init(level, root);
        machine->SetupPos(level);
        // Taken before the machine is moved into the list, as the pointer is empty afterwards. The
        // same holds for the grandchildren below.
        auto children = machine->TakeChildObjects();
        machines.push_back(std::move(machine));
        while (!children.empty()) {
            auto grandchildren = children.back()->TakeChildObjects();
            machines.push_back(std::move(children.back()));
            children.pop_back();
            for (auto& child : grandchildren) children.push_back(std::move(child));
        }
    };
    // The argument is a null pointer that only names the type. The first match in the list is
    // returned, or null if there is none.
    const auto find = [&]<class T>(T*) {
        for (const auto& machine : machines)
            if (T* found = dynamic_cast<T*>(machine.get())) return found;
        return static_cast<T*>(nullptr);
    };
    const auto run = [&](double seconds) {
        for (double t = 0; t < seconds; t += 0.02) {
            for (const auto& machine : machines) machine->Update(0.02f);
            Run(0.02);
        }
    };
    add(std::make_unique<TLRStove>(), "o_stove", "center");
    // Stays valid while more machines are added: the list may move its pointers, but the stove
    // itself stays where it is.
    TLRStove& ready = *find(static_cast<TLRStove*>(nullptr));
    add(std::make_unique<TLRGranny>(1), "o_granny");
    add(std::make_unique<TLRJukeBox>(), "o_jukebox");
    add(std::make_unique<TLRChili>(), "o_chili");
    add(std::make_unique<TLRMeatChopper>(), "o_meat_chopper");
    add(std::make_unique<TLRMincedMeat>(), "o_minced_meat");
    add(std::make_unique<TLRHolder>(), "o_food_holder_1");

    TLRDish dish;
    for (const eProduct product : {kProductBreadForMeat, kProductCutlet}) dish.AddToOrder(product);
    dish.mQuality = 1;
    dish.mChili = true;
    find(static_cast<TLRHolder*>(nullptr))->PutItem(dish);
    find(static_cast<TLRMincedMeat*>(nullptr))->FillMeat();
    // The starts are staggered so that each machine is caught at a different point. At the picture
    // the stove has run for about 9.5 seconds, the primus for 5.5 and the chopper for 2.5.
    ready.Run(kProductMeatRaw);
    run(4);
    ready.GetAnswer().Interact();
    // No call above adds a primus by name; it came into the list as a child of another machine.
    find(static_cast<TLRPrimus*>(nullptr))->Run(kProductSoupTomatoRaw);
    run(3);
    find(static_cast<TLRMeatChopper*>(nullptr))->Run(kProductMeatRaw);
    run(2.5);
    ExpectPicture(mGame.Capture(), "machines");
}
