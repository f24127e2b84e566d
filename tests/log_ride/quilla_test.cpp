#include "game/log_ride/lr_quilla.h"

#include "game/log_ride/lr_cooking_manager.h"
#include "game/log_ride/lr_holder.h"
#include "game/log_ride/lr_source.h"
#include "game/log_ride/lr_station.h"

#include "tests/log_ride/kitchen.h"

namespace {

constexpr char kRecipes[] =
    "<recipes><recipe><stage product='cutlet_raw'/></recipe><recipe><stage product='cutlet'/></recipe>"
    "<recipe><stage product='cola'/></recipe><recipe><stage product='dessert'/></recipe></recipes>";
constexpr char kQuilla[] = "<quilla speed='400'/>";

// Quilla among things that all stand where she does
class QuillaAtWork : public Kitchen {
protected:
    QuillaAtWork()
        : Kitchen({{"log_ride/c_quilla.xml", kQuilla}}) {
        mCooking.Init(Xml(kRecipes));
        mQuilla = std::make_unique<TLRQuilla>();
    }
    void Visit(TLRObject& object) {
        mQuilla->AddObject(&object);
        for (int frame = 0; frame < 6; ++frame) mQuilla->Update(0.02f);
    }
    bool Holds(eProduct product) const {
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
                "time='1'/></level1></grill>");
    Visit(meat);
    EXPECT_TRUE(Holds(kProductCutletRaw));
    Visit(grill);
    EXPECT_FALSE(Holds(kProductCutletRaw));
    EXPECT_TRUE(grill.IsWork());
    Visit(grill);
    EXPECT_FALSE(Holds(kProductCutletRaw)) << "not while it cooks";
    Visit(meat);
    Run(grill, 1.5);
    Visit(grill);
    EXPECT_TRUE(Holds(kProductCutlet));
    EXPECT_FALSE(Holds(kProductCutletRaw));
    EXPECT_TRUE(grill.IsWork()) << "the next one";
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
    Visit(shelf);
    EXPECT_TRUE(Holds(kProductCola));
    EXPECT_TRUE(shelf.GetDish().Compare({kProductDessert}));
    EXPECT_TRUE(Holds(kProductCutletRaw));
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
    for (int frame = 0; frame < 6; ++frame) mQuilla->Update(0.02f);
    EXPECT_FALSE(cola.IsPointed());
    EXPECT_TRUE(Holds(kProductCola) && Holds(kProductDessert));
}

} // namespace
