/*
 * Drives Quilla by hand through small kitchens written as XML strings, and checks what she holds,
 * what is left in her queue and what has become of the machines. AddObject queues a visit and says
 * whether she accepts it; the visit itself takes place in her Update. Her time and that of the
 * machines are separate: Visit moves only her and Run only the machine, so a test that needs both
 * at once steps them together in its own loop. Accepting a task depends on what she will hold
 * after the tasks already queued, not only on what she holds now.
 */
#include "game/log_ride/lr_quilla.h"

#include "game/log_ride/lr_chili.h"
#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_customer_place.h"
#include "game/log_ride/lr_dish_of_the_day.h"
#include "game/log_ride/lr_holder.h"
#include "game/log_ride/lr_jukebox.h"
#include "game/log_ride/lr_minced_meat.h"
#include "game/log_ride/lr_score_sys.h"
#include "game/log_ride/lr_source.h"
#include "game/log_ride/lr_station.h"
#include "game/log_ride/lr_trashbin.h"

#include "tests/log_ride/kitchen.h"

namespace {

// Cutlet and bread are the only two products that share a recipe, so they can become one dish.
// Cola and dessert stand alone and fill both hands, which several tests rely on.
constexpr char kRecipes[] =
    "<recipes><recipe><stage product='cutlet_raw'/></recipe><recipe><stage product='cutlet'/></recipe>"
    "<recipe><stage product='cola'/></recipe><recipe><stage product='dessert'/></recipe>"
    "<recipe><stage product='bread_for_meat'/></recipe>"
    "<recipe><stage product='cutlet' product2='bread_for_meat'/></recipe></recipes>";
constexpr char kQuilla[] = "<quilla speed='400'/>";

// Quilla among things that all stand where she does
class QuillaAtWork : public Kitchen {
protected:
    // Kitchen writes the file before it loads the config, and the recipes are in place before
    // Quilla is made.
    QuillaAtWork()
        : Kitchen({{"log_ride/c_quilla.xml", kQuilla}}) {
        mCooking.Init(Xml(kRecipes));
        mQuilla = std::make_unique<TLRQuilla>();
    }
    // Six frames are 0.12 seconds, enough to arrive and act where nothing is far away. The object
    // itself is not updated, and a refusal by AddObject goes unnoticed here.
    void Visit(TLRObject& object) {
        mQuilla->AddObject(&object);
        for (int frame = 0; frame < 6; ++frame) mQuilla->Update(0.02f);
    }
    bool Holds(eProduct product) const {
        // The order starts with one product and ends up empty only if FilterProducts has struck it
        // out as held. It is a local order, so her hands stay as they are.
        TLROrder order(product);
        mQuilla->FilterProducts(order);
        return order.IsEmpty();
    }
    void Supply(TLRSource& source, const char* product) {
        Init(source, std::string("<source><level1 control_pnt='23 15' product='") + product + "'/></source>");
    }

    TLRCookingManager          mCooking;
    std::unique_ptr<TLRQuilla> mQuilla;
};

TEST_F(QuillaAtWork, WhatIsReadyComesOutWhenSomethingRawGoesIn) {
    TLRSource  meat;
    TLRStation grill;
    Supply(meat, "cutlet_raw");
    Init(grill, "<grill><level1 control_pnt='23 15'><work raw='cutlet_raw' product='cutlet' "
                "time='3'/></level1></grill>");
    Visit(meat);
    EXPECT_TRUE(Holds(kProductCutletRaw));
    Visit(grill);
    EXPECT_FALSE(Holds(kProductCutletRaw));
    EXPECT_TRUE(grill.IsWork());
    Visit(grill);
    EXPECT_FALSE(Holds(kProductCutletRaw)) << "not while it cooks";
    Visit(meat);
    // 3.5 seconds are 175 frames, past the 3 that the cutlet takes. The visits before did not
    // count towards it, as they move only her.
    Run(grill, 3.5);
    Visit(grill);
    EXPECT_TRUE(Holds(kProductCutlet));
    EXPECT_FALSE(Holds(kProductCutletRaw));
    EXPECT_TRUE(grill.IsWork()) << "the next one";
}

// She has a raw cutlet and is sent to the grill, to one guest, for bread, and to everything that holds something.
TEST_F(QuillaAtWork, KnowsWhatSheWillBringAndTouchesNothing) {
    TLRScoreSys      score;
    TLRCustomerPlace tables[3];
    const TLROrder orders[] = {kProductCutlet, kProductBreadForMeat, {kProductCutlet, kProductBreadForMeat}};
    for (size_t i = 0; i < 3; ++i) {
        auto guest = std::make_unique<TLRCustomer>();
        guest->mOrder = orders[i];
        tables[i].SetCustomer(std::move(guest));
        tables[i].GetGuest()->SetState(kGuestOrdered);
        mQuilla->AddCustomerPlace(&tables[i]);
    }
    TLRSource       meat, bread, cola;
    TLRStation      grill;
    TLRMincedMeat   bowl;
    TLRHolder       shelf;
    TLRDishOfTheDay counter;
    TLRTrashbin     bin;
    Supply(meat, "cutlet_raw");
    Supply(bread, "bread_for_meat");
    Supply(cola, "cola");
    Init(grill, "<grill><level1 control_pnt='23 15'><work raw='cutlet_raw' product='cutlet' "
                "time='1'/></level1></grill>");
    Init(bowl, "<bowl><level1 product='cutlet_raw' capacity='1'/></bowl>");
    Init(shelf, "<holder><level1 control_pnt='23 15'/></holder>");
    Init(counter, "<counter><level1/></counter>");
    Init(bin, "<bin><level1/></bin>");
    Visit(cola);
    Visit(shelf);
    Visit(meat);
    grill.Run(kProductCutletRaw);
    Run(grill, 1.5);
    bowl.FillMeat();
    TLRDish dessert;
    dessert.AddToOrder(kProductDessert);
    counter.AddDishes(dessert, 1);

    const auto blinks = [&](size_t table) { return tables[table].GetGuest()->IsOrderBlinking(); };
    // From here on nothing calls her Update, so no visit takes place and the blinking can only
    // come from the plan. The grill has a finished cutlet, which is what the first guest wants;
    // nothing brings bread yet.
    mQuilla->AddObject(&grill);
    EXPECT_TRUE(blinks(0));
    EXPECT_FALSE(blinks(1));
    mQuilla->AddObject(&tables[0]);
    mQuilla->AddObject(&bread);
    EXPECT_TRUE(blinks(1));
    EXPECT_FALSE(blinks(2)) << "the one cutlet is eaten by then";
    for (TLRObject* object : std::initializer_list<TLRObject*>{&bowl, &shelf, &counter, &bin})
        mQuilla->AddObject(object);
    // Working out the plan again and again must not use up anything real: the checks below find
    // hands, machines and guests as they were before the first tap.
    for (int i = 0; i < 100; ++i) mQuilla->UpdateOrdersBlink();

    EXPECT_TRUE(mQuilla->GetHand(0).Compare(kProductCutletRaw));
    EXPECT_TRUE(mQuilla->GetHand(1).IsEmpty());
    EXPECT_EQ(grill.GetProductType(), kProductCutlet);
    EXPECT_FALSE(bowl.IsEmpty());
    EXPECT_TRUE(shelf.GetDish().Compare(kProductCola));
    EXPECT_EQ(counter.GetPortions(), 1);
    EXPECT_EQ(tables[0].GetGuest()->GetState(), kGuestOrdered);
    mQuilla->DropChain();
    for (const size_t table : {0, 1, 2}) EXPECT_FALSE(blinks(table));
}

TEST_F(QuillaAtWork, FullHandsChangeWithAHolderAndLoseNothing) {
    TLRSource cola, dessert, meat;
    TLRHolder shelf;
    Supply(cola, "cola");
    Supply(dessert, "dessert");
    Supply(meat, "cutlet_raw");
    Init(shelf, "<holder><level1 control_pnt='23 15'/></holder>");
    Visit(shelf);
    EXPECT_TRUE(shelf.IsEmpty());
    Visit(cola);
    Visit(shelf);
    EXPECT_FALSE(Holds(kProductCola));
    Visit(dessert);
    Visit(meat);
    // Both hands are full, so it is an exchange: the dessert, which she took first, goes to the
    // shelf, the cola comes back, and the raw cutlet stays with her.
    Visit(shelf);
    EXPECT_TRUE(Holds(kProductCola));
    EXPECT_TRUE(shelf.GetDish().Compare({kProductDessert}));
    EXPECT_TRUE(Holds(kProductCutletRaw));
}

TEST_F(QuillaAtWork, AParkedDishKeepsItsSpiceAndItsQuality) {
    TLRHolder shelf;
    Init(shelf, "<holder><level1 control_pnt='23 15'/></holder>");
    TLRDish dish;
    dish.AddToOrder(kProductBreadForMeat);
    dish.AddToOrder(kProductCutlet);
    dish.mChili = true;
    dish.mQuality = 2;
    for (const bool wanted : {false, true}) { // then it might be taken for parts of a dish
        if (wanted) mCooking.AddOrder(dish);
        shelf.PutItem(dish);
        Visit(shelf);
        EXPECT_TRUE(shelf.IsEmpty());
        EXPECT_TRUE(mQuilla->GetHand(0).Compare(dish));
        EXPECT_TRUE(mQuilla->GetHand(0).mChili);
        EXPECT_EQ(mQuilla->GetHand(0).mQuality, 2);
        // This visit puts the dish back and GetItem clears the shelf, so the second round starts
        // with shelf and hands empty.
        Visit(shelf);
        shelf.GetItem(dish);
    }
}

TEST_F(QuillaAtWork, OnlyANewTapCallsHerAwayFromTheMusic) {
    TLRJukeBox box;
    Init(box, "<box><level1 control_pnt='23 15' tune_time='2' rest_time='9'/></box>");
    box.SetState(TLRJukeBox::kReady);
    TLRSource cola, dessert;
    Supply(cola, "cola");
    Supply(dessert, "dessert");
    mQuilla->AddObject(&box);
    // The cola is queued before the music starts and has to wait. Only 0.12 seconds pass in each
    // visit, far less than the tune of 2, so it is the tap on the dessert that ends the tuning
    // below.
    Visit(cola);
    EXPECT_EQ(mQuilla->GetState(), TLRQuilla::kTuning);
    EXPECT_FALSE(Holds(kProductCola));
    Visit(dessert);
    EXPECT_NE(mQuilla->GetState(), TLRQuilla::kTuning);
    EXPECT_TRUE(Holds(kProductCola));
}

TEST_F(QuillaAtWork, WhatHerHandsWillNotDoIsRefusedAtOnce) {
    TLRTrashbin bin;
    TLRSource   meat;
    TLRStation  grill;
    Init(bin, "<bin><level1/></bin>");
    Supply(meat, "cutlet_raw");
    Init(grill, "<grill><level1 control_pnt='23 15'><work raw='cutlet_raw' product='cutlet' "
                "time='1'/></level1></grill>");
    EXPECT_FALSE(mQuilla->AddObject(&bin));
    EXPECT_FALSE(mQuilla->AddObject(&grill)) << "nothing to cook";
    EXPECT_TRUE(mQuilla->AddObject(&meat));
    EXPECT_TRUE(mQuilla->AddObject(&grill));
    EXPECT_FALSE(mQuilla->AddObject(&bin)) << "the meat is on the grill by then";
    EXPECT_TRUE(mQuilla->AddObject(&meat));
    EXPECT_TRUE(mQuilla->AddObject(&grill)) << "it may be done by then";
    EXPECT_TRUE(mQuilla->AddObject(&grill)) << "understood";
    EXPECT_TRUE(mQuilla->AddObject(&bin));
    // Meat, grill, meat, grill and bin. The repeated tap on the grill was accepted but added no
    // task, and the refused ones left nothing behind.
    EXPECT_EQ(mQuilla->CountTasks(), 5);
}

// What is made here is ready after a second and a half. She comes for it when so much is left.
TEST_F(QuillaAtWork, WaitsASecondForWhatSheCameFor) {
    enum EPlace { kGrill, kFullGrill, kGrinder, kBowl, kChili };
    const struct {
        EPlace      place;
        const char* holds;
        float       left;
        bool        waits;
    } cases[] = {
        {kGrill, "", 0.8f, true},      {kGrill, "", 1.2f, false},
        {kGrill, "cola", 0.8f, true},  {kFullGrill, "cola", 0.8f, false},
        {kGrinder, "", 0.8f, false},   {kGrinder, "cutlet_raw", 0.8f, true},
        {kBowl, "", 0.8f, true},       {kChili, "cutlet", 0.8f, true},
        {kChili, "cola", 0.8f, false},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::to_string(each.place) + " with " + each.holds);
        mQuilla = std::make_unique<TLRQuilla>();
        TLRSource      held, more, next;
        TLRStation     grill;
        TLRMeatChopper grinder;
        TLRMincedMeat  bowl;
        TLRChili       chili;
        Supply(more, "dessert");
        // For the full grill the next thing is a cola, which she holds already, so the check at
        // the end leaves that case out of Holds.
        Supply(next, each.place == kFullGrill ? "cola" : "bread_for_meat");
        Init(grill, "<g><level1 control_pnt='23 15'><work raw='cutlet_raw' product='cutlet' time='1.5'/>"
                    "</level1></g>");
        Init(grinder, "<g><level1 control_pnt='23 15'><work raw='cutlet_raw' time='1.5'/></level1></g>");
        Init(bowl, "<b><level1 control_pnt='23 15' product='cutlet_raw' capacity='1'/></b>");
        Init(chili, "<c><level1 control_pnt='23 15' time_recharge='1.5'/></c>");
        // The bowl has no timer here: the grinder fills it through mCompleted when it is done, and
        // mChopper links the bowl back to the grinder.
        bowl.mChopper = &grinder;
        grinder.mCompleted.Add(new MethodDelegate0(&bowl, &TLRMincedMeat::FillMeat));
        if (*each.holds) {
            Supply(held, each.holds);
            Visit(held);
        }
        if (each.place == kFullGrill) Visit(more);
        grill.Run(kProductCutletRaw);
        grinder.Run(kProductCutletRaw);
        const auto run = [&](float seconds) {
            for (TLRObject* object : std::initializer_list<TLRObject*>{&grill, &grinder, &chili})
                Run(*object, seconds);
        };
        // All machines have started together, so each has the same time left: with 0.8 left, 0.7
        // seconds or 35 frames are run first.
        run(1.5f - each.left);
        // Indexed by EPlace, so the order must match the enum; both grill cases use the same
        // grill.
        TLRObject* const places[] = {&grill, &grill, &grinder, &bowl, &chili};
        mQuilla->AddObject(places[each.place]);
        mQuilla->AddObject(&next);
        for (int frame = 0; frame < 60; ++frame) {
            run(0.02f);
            mQuilla->Update(0.02f);
        }
        // Bread in her hands shows that she waited and then went on. If she does not wait, the
        // rest of the plan is dropped and the bread is never fetched. The 60 frames are 1.2
        // seconds, enough for a wait of 0.8 and the bread.
        EXPECT_EQ(Holds(next.GetProductType()) && each.place != kFullGrill, each.waits);
        EXPECT_EQ(mQuilla->CountTasks(), 0);
    }
}

// She is sent there so often and then for a dessert, which she must not forget.
TEST_F(QuillaAtWork, ASecondTapIsATaskWhereItFillsAnew) {
    enum EPlace { kTap, kSelfStarting, kGrill };
    enum EState { kEmpty, kNearlyReady, kReady, kRefilledByAnother };
    const struct {
        EPlace place;
        EState state;
        int    taps, tasks;
    } cases[] = {
        {kTap, kReady, 2, 2},       {kTap, kReady, 3, 2},
        {kTap, kNearlyReady, 2, 2}, {kTap, kRefilledByAnother, 2, 2},
        {kTap, kEmpty, 2, 1},       {kSelfStarting, kReady, 2, 1},
        {kGrill, kReady, 2, 1}, // one visit does both
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(&each - cases);
        mQuilla = std::make_unique<TLRQuilla>();
        TLRSource  meat, dessert;
        TLRStation machine;
        Supply(meat, "cutlet_raw");
        Supply(dessert, "dessert");
        // Indexed by EPlace. Each piece closes the level1 tag and leaves the work tag open for the
        // time that follows, so autorun has to stand before the bracket.
        const char* const kWorks[] = {"><work product='cola'", "autorun='1'><work product='cola'",
                                      "><work raw='cutlet_raw' product='cutlet'"};
        Init(machine, std::string("<m><level1 control_pnt='23 15' ") + kWorks[each.place] +
                          " time='3'/></level1></m>");
        if (each.place == kGrill) Visit(meat);
        if (each.state != kEmpty) {
            machine.Run(each.place == kGrill ? kProductCutletRaw : kProductNone);
            Run(machine, each.state == kNearlyReady ? 2.5 : 3.1);
        }
        for (int tap = 0; tap < each.taps; ++tap) EXPECT_TRUE(mQuilla->AddObject(&machine));
        // At a ready tap one visit takes the cola and the next starts a new one, so a third tap
        // adds nothing. An empty tap only needs starting, and a self-starting one only emptying.
        EXPECT_EQ(mQuilla->CountTasks(), each.tasks);
        mQuilla->AddObject(&dessert);
        for (int frame = 0; frame < 50; ++frame) {
            machine.Update(0.02f);
            mQuilla->Update(0.02f);
            // Someone else starts the tap as soon as she has emptied it. Her second visit then has
            // nothing to do, yet the dessert must still follow.
            if (each.state == kRefilledByAnother && machine.IsEmpty() && !machine.IsWork())
                machine.Run(kProductNone);
        }
        // The loop lasts one second and a filling three, so whatever was started in it is still at
        // work. From an empty tap she therefore has no cola yet.
        EXPECT_TRUE(machine.IsWork());
        EXPECT_EQ(Holds(each.place == kGrill ? kProductCutlet : kProductCola), each.state != kEmpty);
        EXPECT_TRUE(Holds(kProductDessert));
    }
}

TEST_F(QuillaAtWork, WhatCannotBeDoneEndsHerPlans) {
    TLRSource cola, dessert, meat;
    Supply(cola, "cola");
    Supply(dessert, "dessert");
    Supply(meat, "cutlet_raw");
    Visit(cola);
    Visit(dessert);
    mQuilla->AddObject(&meat); // her hands are full
    mQuilla->AddObject(&cola);
    EXPECT_TRUE(cola.IsPointed());
    // As many frames as in Visit, which would have queued another object. The meat cannot be
    // taken, so the cola behind it is dropped too and loses its mark.
    for (int frame = 0; frame < 6; ++frame) mQuilla->Update(0.02f);
    EXPECT_FALSE(cola.IsPointed());
    EXPECT_TRUE(Holds(kProductCola) && Holds(kProductDessert));
}

} // namespace
