/*
 * Checks how an item finds its way into two hands, given what the guests have ordered. Each test
 * fills an order book from tables, builds TPSHands on it and offers one item; the hands are plain
 * items that TakeItem changes through pointers. A dish is a sum of its parts, so 1100 and 10000
 * make 11100, and the book decides whether such a sum is wanted.
 */
#include "game/pirate_ship/ps_hands.h"

#include "game/pirate_ship/ps_game_object.h"

#include <gtest/gtest.h>

namespace {

// A table whose guest has ordered something
struct TTable : TPSGameObject {
    explicit TTable(int id) { mItem.id = id; }
    int GetObjectID() const override { return kCustomerPlace; }
};

// Tables and the book that looks at them. The book gets bare pointers, so the tables are held by
// unique_ptr, which keeps their addresses while the vector grows.
struct TOrders {
    explicit TOrders(const std::vector<int>& ids) {
        for (const int id : ids) {
            tables.push_back(std::make_unique<TTable>(id));
            book.AddCustomerPlace(tables.back().get());
        }
    }
    // Declared before the book, so the tables are destroyed after it.
    std::vector<std::unique_ptr<TTable>> tables;
    TPSOrderBook                         book;
};

sPSItemInfo Item(int id) {
    sPSItemInfo item;
    item.id = id;
    return item;
}

// Each case gives the orders, both hands before, the item offered, the answer and both hands
// after. With 11100 ordered, 10000 joins the 1100 in the first hand. With 1100 and 10100 ordered
// apart, it goes into the second hand and gets a plate: 10000 + 100. A refused item must leave
// both hands as they were.
TEST(PirateHands, AnItemGoesWhereSomebodyWaitsForIt) {
    const struct {
        const char*      what;
        std::vector<int> orders;
        int              first, second, item;
        bool             taken;
        int              firstAfter, secondAfter;
    } cases[] = {
        {"onto the dish that is ordered so", {11100}, 1100, 0, 10000, true, 11100, 0},
        {"beside it when both are ordered alone", {1100, 10100}, 1100, 0, 10000, true, 1100, 10100},
        {"into the other hand when they don't go together",
         {100100},
         100100,
         0,
         100000,
         true,
         100100,
         100100},
        {"onto a plate of its own", {}, 0, 0, 1000, true, 1100, 0},
        {"nowhere: both hands hold something else", {1100}, 5, 7, 1000, false, 5, 7},
        {"nowhere: one sauce is enough", {2001100}, 1001100, 3, 2000000, false, 1001100, 3},
        {"batter around the raw fish", {20100}, 5, 15, 16, true, 5, 16},
        {"batter needs something raw", {20100}, 0, 12, 16, false, 0, 12},
        {"cola into the glass with ice", {6}, 10, 0, 5, true, 6, 0},
        {"ice into the cola", {6}, 5, 0, 10, true, 6, 0},
        {"cola alone when nobody wants ice", {5}, 0, 0, 5, true, 5, 0},
        {"money into neither", {}, 5, 7, 1, true, 5, 7},
        {"nothing is nothing", {}, 0, 0, 0, false, 0, 0},
    };
    for (const auto& each : cases) {
        const TOrders orders(each.orders);
        sPSItemInfo   first = Item(each.first), second = Item(each.second);
        // The book alone decides here; the flag is off, so dirty dishes would need a hand like
        // anything else.
        EXPECT_EQ(TPSHands(orders.book, false).TakeItem({&first, &second}, Item(each.item)), each.taken)
            << each.what;
        EXPECT_EQ(first.id, each.firstAfter) << each.what;
        EXPECT_EQ(second.id, each.secondAfter) << each.what;
    }
}

// Both hands are full in both calls. Only the flag turns the refusal into a success, and the hands
// keep what they hold.
TEST(PirateHands, DirtyDishesNeedNoHandWhenTheyFlyToTheBin) {
    const TOrders orders({});
    sPSItemInfo   first = Item(5), second = Item(7);
    EXPECT_FALSE(TPSHands(orders.book, false).TakeItem({&first, &second}, Item(sPSItemInfo::kDirtyPlate)));
    EXPECT_TRUE(TPSHands(orders.book, true).TakeItem({&first, &second}, Item(sPSItemInfo::kDirtyPlate)));
    EXPECT_EQ(first.id, 5);
}

// The food's one star is added to the dish's one, so the joined dish has two.
TEST(PirateHands, StarsAddUpOnADish) {
    const TOrders orders({11100});
    sPSItemInfo   first = Item(1100), second, food = Item(10000);
    first.quality = 1;
    food.quality = 1;
    ASSERT_TRUE(TPSHands(orders.book, false).TakeItem({&first, &second}, food));
    EXPECT_EQ(first.quality, 2);
}

// 1011100 is 1000000 + 10000 + 1000 + 100. Any selection with at least one food of it counts, with
// or without the plate, but not the plate alone, nor a dish with a part that the order lacks, such
// as the 20000 in 21100. Raw food counts when its product is in the order.
TEST(PirateHands, PartsOfAnOrderCountAsOrdered) {
    const TOrders orders({1011100});
    for (const int id : {1100, 10100, 11100, 1001100, 1011100, 1000})
        EXPECT_TRUE(orders.book.ItemIsOrdered(id)) << id;
    for (const int id : {100, 21100, 2001100, 100100}) EXPECT_FALSE(orders.book.ItemIsOrdered(id)) << id;
    EXPECT_TRUE(orders.book.OrdersContainRawItem(sPSItemInfo::kRawLeft));
    EXPECT_FALSE(orders.book.OrdersContainRawItem(sPSItemInfo::kBattered));
}

} // namespace
