/*
 * Runs one set of checks over a linked list and a vector list, so both kinds keep the same
 * contract for iterators that stay in use while the list changes. Make fills a list through Add,
 * and Values reads it back as a plain vector for comparison. The front operations, which the
 * vector kind refuses, have a test of their own.
 */
#include "engine/core/list.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

template <class List>
List Make(std::initializer_list<int> values) {
    List list;
    for (const int value : values) list.Add(value);
    return list;
}

std::vector<int> Values(const TQkList<int>& list) {
    std::vector<int> values;
    for (auto it = list.GetIter(); it.HasNext();) values.push_back(it.GetNext());
    return values;
}

} // namespace

template <class List>
class Lists : public testing::Test {};
using BothKinds = testing::Types<TQkLinkList<int>, TQkVectorList<int>>;
TYPED_TEST_SUITE(Lists, BothKinds);

TYPED_TEST(Lists, RemovingWhileWalkingVisitsEachElementOnce) {
    for (const bool backwards : {false, true}) {
        auto             list = Make<TypeParam>({1, 2, 3, 4, 4});
        std::vector<int> visited;
        for (auto it = backwards ? list.GetReverseIter() : list.GetIter(); it.HasNext();) {
            visited.push_back(it.Peek());
            // Remove itself moves the iterator to the next element in walking direction, so a
            // GetNext after it would skip one.
            if (it.Peek() % 2)
                it.GetNext();
            else
                list.Remove(it);
        }
        EXPECT_EQ(visited, backwards ? (std::vector{4, 4, 3, 2, 1}) : (std::vector{1, 2, 3, 4, 4}));
        EXPECT_EQ(Values(list), (std::vector{1, 3}));
    }
}

TYPED_TEST(Lists, AddBeforeKeepsThePlace) {
    auto list = Make<TypeParam>({1, 2});
    auto forward = list.GetIter();
    list.AddBefore(forward, 0);
    EXPECT_EQ(forward.Peek(), 1);
    auto backward = list.GetReverseIter();
    // Before means list order, even for a reverse iterator: 9 lands between 1 and 2.
    list.AddBefore(backward, 9);
    EXPECT_EQ(backward.Peek(), 2);
    EXPECT_EQ(Values(list), (std::vector{0, 1, 9, 2}));
}

TYPED_TEST(Lists, IteratorsTurnRoundAndCopy) {
    const auto list = Make<TypeParam>({1, 2, 3});
    auto       it = list.GetIter();
    EXPECT_FALSE(it.GetReversed().HasNext());
    it.GetNext();
    auto copy = it;
    EXPECT_EQ(copy.GetNext(), 2);
    // The copy has handed out 1 and 2. Turned round, it skips 2 and gives 1; turned twice without
    // a step, it still gives 1, not 3.
    EXPECT_EQ(copy.GetReversed().GetNext(), 1);
    EXPECT_EQ(copy.GetReversed().GetReversed().GetNext(), 1);
    EXPECT_EQ(it.Peek(), 2);
}

TYPED_TEST(Lists, AddList) {
    auto      list = Make<TypeParam>({1, 2});
    TypeParam none;
    EXPECT_TRUE(none.IsEmpty());
    EXPECT_TRUE(list.AddList(none));
    // Appends just the two elements present at the start; following its own growing end would
    // never finish.
    EXPECT_TRUE(list.AddList(list));
    EXPECT_EQ(Values(list), (std::vector{1, 2, 1, 2}));
}

TEST(VectorList, HasNoFrontOperations) {
    auto list = Make<TQkVectorList<int>>({1});
    testing::internal::CaptureStderr();
    EXPECT_FALSE(list.PushFront(0));
    EXPECT_FALSE(list.PopFront());
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "PushFront not implemented for TQkVectorList.\n"
                                                      "PopFront not implemented for TQkVectorList.\n");
    EXPECT_EQ(Values(list), std::vector{1});
}
