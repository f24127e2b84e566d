// The restaurants' evenings, played by the robot, and what the thirty of the story need.

#include "engine/files/xml.h"
#include "game/progress/user_data.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class EachWorld : public testing::TestWithParam<int> {}; // by a level of it

class EachWorldOfTheStory : public testing::TestWithParam<int> {};

// A food that cannot be taken or made in this level; 0: there is none
int FindMissingFood(const TRestaurantView& view, const TRestaurantView::TFoods& foods) {
    const std::vector<TRestaurantView::TStock> stock = view.GetStock();
    for (const int food : foods) {
        const bool isThere =
            std::any_of(stock.begin(), stock.end(), [food](const auto& each) { return each.food == food; });
        if (!isThere && view.GetPreparation(food, {}).empty()) return food;
    }
    return 0;
}

} // namespace

TEST_P(EachWorld, AnEveningIsPlayedToItsEnd) {
    const TEvening evening = PlayEvening(BundleFolder(), GetParam(), TRobot::kGood, {.seconds = 35});
    EXPECT_TRUE(evening.finished);
    EXPECT_GT(evening.score, 0);
}
INSTANTIATE_TEST_SUITE_P(Worlds, EachWorld, testing::Values(1, 11, 21, 32, 42, 51));

TEST_P(EachWorldOfTheStory, HasWhatItsGuestsOrder) {
    for (int level = GetParam(); level < GetParam() + 10; ++level) {
        TGameDriver game(BundleFolder(), {.fast = true});
        ASSERT_TRUE(OpenEvening(game, level)) << level;
        const TUserData& progress = *TUserData::GetInstance();
        EXPECT_GT(progress.mGoal, 0) << level;
        EXPECT_GT(progress.mExpertGoal, progress.mGoal) << level;
        const TiXmlElement* experts = progress.mLevelElem->FirstChildElement("experts");
        EXPECT_GT(XmlInt(experts, "goal"), progress.mGoal) << level;
        EXPECT_GT(XmlInt(experts, "expert_goal"), XmlInt(experts, "goal")) << level;
        const auto view = TRestaurantView::Make();
        ASSERT_TRUE(view) << level;
        EXPECT_GE(view->GetSeats().size(), 2u) << level;
        int guests = 0;
        for (const TiXmlElement* line = progress.mLevelElem->FirstChildElement(); line;
             line = line->NextSiblingElement())
            for (const TiXmlElement* guest = line->FirstChildElement(); guest;
                 guest = guest->NextSiblingElement())
                for (const char* order : {"order_1", "order_2", "order_3"})
                    if (const int code = XmlInt(guest, order)) {
                        const TRestaurantView::TFoods foods = view->GetMenu(code);
                        EXPECT_FALSE(foods.empty()) << level << ": order " << code;
                        EXPECT_EQ(FindMissingFood(*view, foods), 0) << level << ": order " << code;
                        ++guests;
                    }
        EXPECT_GE(guests, 5) << level;
    }
}
INSTANTIATE_TEST_SUITE_P(Worlds, EachWorldOfTheStory, testing::Values(1, 11, 21));
