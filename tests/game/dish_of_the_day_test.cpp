// What a minigame wins is eaten in the restaurant after it, in every world and both modes.

#include "game/progress/settings.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"
#include "game/restaurant/seat.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"
#include "tests/support/robot/minigame_player.h"
#include "tests/support/robot/minigame_view.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

// One evening to play: the parameter of the test below.
struct TMeal {
    int level, mode;
};

// Found by GoogleTest through the type's namespace, so that a failure names level and mode instead
// of raw bytes.
void PrintTo(const TMeal& meal, std::ostream* out) {
    *out << "level " << meal.level << (meal.mode == TUserData::kStory ? ", story" : ", expert");
}

// Each of the four games is among them. Experts win already before their second evening.
std::vector<TMeal> GetMeals() {
    // Level 2 is played by experts only. With six levels in both modes this makes 13 meals.
    std::vector<TMeal> meals{{2, TUserData::kExpert}};
    for (const int level : {5, 13, 24, 32, 45, 55})
        for (const int mode : {TUserData::kStory, TUserData::kExpert}) meals.push_back({level, mode});
    return meals;
}

class DishOfTheDay : public testing::TestWithParam<TMeal> {};
INSTANTIATE_TEST_SUITE_P(Worlds, DishOfTheDay, testing::ValuesIn(GetMeals()));

TEST_P(DishOfTheDay, IsWonAskedForAndEaten) {
    const auto [level, mode] = GetParam();
    TGameDriver game(BundleFolder(), {.msPerFrame = 40, .fast = true});
    CreateRobotUser(game);
    TSettings::GetInstance()->SetCurrentGameMode(mode);
    ASSERT_TRUE(OpenMinigame(game, level));

    const TMinigame& minigame = TMinigameView::FindLoop()->GetGame();
    TMinigamePlayer  player(game, TMinigamePlayer::kGood);
    // Plays in steps of a second until the first serving is won, and gives up after 60.
    for (int second = 0; minigame.GetServings() == 0 && second < 60; ++second) player.Play(1);
    ASSERT_GT(minigame.GetServings(), 0);
    // The 2 passed here is the number of dishes expected in dishday1count once the restaurant
    // opens.
    TMinigameView::FindLoop()->GetLevel()->CheatContinue(2);
    ASSERT_TRUE(game.RunUntilOn(minigame.name + std::string("_continue_board")));
    game.RunSeconds(1.5);
    game.RunLua("Hide" + std::string(minigame.luaName) + "ContinuePanel(0)");

    // Boards and Lua functions are named after the restaurant's family: levels up to 10 use ps,
    // later ones lr.
    const std::string family = level <= 10 ? "ps" : "lr", luaFamily = level <= 10 ? "PS" : "LR";
    ASSERT_TRUE(game.RunUntilOn(family + "_start_board"));
    EXPECT_EQ(TUserData::GetInstance()->mGameMode, mode);
    EXPECT_EQ(TUserData::GetInstance()->GetCurrLevelNum(), level);
    EXPECT_EQ(TUserData::GetInstance()->mLevel.dishday1count, 2);
    game.RunSeconds(1.5);
    game.RunLua(luaFamily + "_HideStartPanel()");
    ASSERT_TRUE(game.RunUntilOn(family + "_level"));

    TRobot     robot(game, TRobot::kGood);
    // Asks for both the statistic and a guest who is eating at this moment. The view may be
    // missing, in which case there are no seats to look at.
    const auto isEaten = [] {
        const auto  view = TRestaurantView::Make();
        const auto& seats = view ? view->GetSeats() : std::vector<TSeat*>();
        return TStatistics::GetInstance()->mDishDay > 0 &&
               std::any_of(seats.begin(), seats.end(), [](const TSeat* seat) {
                   return seat->GetGuest() && seat->GetGuest()->GetState() == kGuestEatsDish;
               });
    };
    // Eating is a passing state, so it is looked for after each second played. The loop also ends
    // when the level does, or after 150 seconds.
    for (int second = 0; !isEaten() && game.IsOn(family + "_level") && second < 150; ++second) {
        SkipLessons(game);
        robot.Play(1);
    }
    // No game time has passed since the loop's last look, so a guest found eating there is still
    // eating here.
    EXPECT_TRUE(isEaten());
    EXPECT_EQ(game.Quit(), 0);
}

} // namespace
