// The restaurants' evenings, played by the robot, and what the thirty of the story need.

#include "engine/files/xml.h"
#include "game/data/resource_manager.h"
#include "game/progress/user_data.h"
#include "game/restaurant/guest_pictures.h"
#include "game/restaurant/waiting_line.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"
#include "tests/support/robot/minigame_view.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class EachWorld : public testing::TestWithParam<int> {}; // by a level of it

// The parameter is the first level of a world. One test walks ten levels from it, the other opens
// the level three further on, so 11 stands for levels 11 to 20 in the first and level 14 in the
// second.
class EachWorldOfTheStory : public testing::TestWithParam<int> {};

// A food that cannot be taken or made in this level; 0: there is none
int FindMissingFood(const TRestaurantView& view, const TRestaurantView::TFoods& foods) {
    const std::vector<TRestaurantView::TStock> stock = view.GetStock();
    for (const int food : foods) {
        const bool isThere =
            std::any_of(stock.begin(), stock.end(), [food](const auto& each) { return each.food == food; });
        // A food is missing only if it is neither in the stock nor has a preparation. The first
        // such food is returned, so a message may name one of several.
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
    // The instances start at 1, 11 and 21 and take ten levels each, which covers 1 to 30 without
    // overlap.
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
        // Goes two levels deep and ignores element names: the children of the level element, then
        // the children of those. An order whose code reads as 0 is passed over.
        for (const TiXmlElement* line = progress.mLevelElem->FirstChildElement(); line;
             line = line->NextSiblingElement())
            for (const TiXmlElement* guest = line->FirstChildElement(); guest;
                 guest = guest->NextSiblingElement())
                for (const char* order : {"order_1", "order_2", "order_3"})
                    if (const int code = XmlInt(guest, order)) {
                        const TRestaurantView::TFoods foods = view->GetMenu(code);
                        // An empty menu has to be caught here, because FindMissingFood returns 0
                        // when it has no foods to look at.
                        EXPECT_FALSE(foods.empty()) << level << ": order " << code;
                        EXPECT_EQ(FindMissingFood(*view, foods), 0) << level << ": order " << code;
                        // Orders are counted rather than guests: a guest with order_1 and order_2
                        // adds 2 towards the five wanted below.
                        ++guests;
                    }
        EXPECT_GE(guests, 5) << level;
    }
}

TEST_P(EachWorldOfTheStory, KeepsNoGuestsPicturesBeyondTheNextScreens) {
    TGameDriver game(BundleFolder(), {.fast = true});
    const int   level = GetParam() + 3;
    OpenLevel(game, level);
    SkipLessons(game);
    const TWaitingLine& line = TRestaurantView::Make()->GetLine();
    ASSERT_TRUE(game.RunUntil([&] { return !line.EmptyQueue(); }));
    const str folder = GetGuestFolder(line.GetGroup(0)->GetGuests()[0]->GetCustomerType());
    std::vector<std::weak_ptr<TTexture>> pictures; // one that is shown, and one that was only read ahead
    for (const char* pose : {"stand_happy", "sit_very_angry"}) {
        // Only weak pointers are kept, so the test itself does not hold the textures. The shared
        // pointer that the manager returns is gone at the end of this statement; if the picture is
        // still there on the next line, something in the game owns it.
        pictures.push_back(TResourceManager::GetInstance()->GetAnimTexture(folder + pose));
        ASSERT_FALSE(pictures.back().expired()) << pose;
    }
    // The function to call depends on the restaurant: level 4 takes the first, levels 14 and 24
    // the second.
    game.RunLua(level <= 10 ? "PS_NextLevel()" : "LR_NextLevel()");
    ASSERT_TRUE(game.RunUntilOn("sh_shop"));
    game.RunSeconds(1);
    game.RunLua("ToGame()");
    ASSERT_TRUE(game.RunUntil([] { return TMinigameView::FindLoop() != nullptr; }));
    for (const auto& picture : pictures) EXPECT_TRUE(picture.expired());
}
INSTANTIATE_TEST_SUITE_P(Worlds, EachWorldOfTheStory, testing::Values(1, 11, 21));
