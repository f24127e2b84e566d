// The table by which levels are balanced: how five players fare in each.

#include "game/progress/user_data.h"
#include "tests/support/robot/story.h"
#include "tests/support/robot/wild_player.h"

#include <cstdio>
#include <cstring>

// Goes to stderr, with exit status 2, when the bundle is missing or an argument can't be read.
static constexpr char kUsage[] =
    R"(play_levels BUNDLE [-talk] [-player NAME] [-chance N] [-buys cheapest|speed] [-film FOLDER]
            [LEVEL or FIRST-LAST]...
play_levels BUNDLE -story N [-expert] [-talk] [-player NAME] [-chance N] [-buys cheapest|speed] [FIRST-LAST]
play_levels BUNDLE -wild TOUCHES SEED LEVEL...

  Plays levels by itself, faster than the clock, as a good player, an ordinary one, a slow but careful one, a
  beginner, and one who does nothing. Without levels it plays 1 to 30.
  -story plays N stories, from level 1 or a world's first one on, with the shops and the minigames between the evenings.
  A lost evening is played again, at most five times. Scores and lost guests are those of the first tries; portions and
  money left are an average. -expert plays them in the experts' mode.
  -wild hits out at everything instead and prints what broke.
  -talk tells each step, -chance N brings other mistakes, -buys lets the robot shop before, cheapest things first or those
  that speed it up, and tells what it bought last, -film saves a picture of each second.
)";

// Goes round the levels until the touches are used up or the game no longer runs, with at most
// 1000 in one evening. With 2500 touches and levels 3 and 4 that can be 1000 in level 3, 1000 in 4
// and 500 in 3 again. The list must not be empty, because the index is taken modulo its size.
static int PlayWildly(const std::string& bundle, int touches, unsigned seed, const std::vector<int>& levels) {
    TGameDriver game(bundle, {.fast = true});
    TWildPlayer player(game, seed);
    for (size_t i = 0; touches > 0 && game.IsRunning(); ++i) {
        const int level = levels[i % levels.size()];
        const int done = player.PlayEvening(level, std::min(touches, 1000));
        // At least one is taken off, so that evenings without a single touch still bring the loop
        // to its end.
        touches -= std::max(done, 1);
        std::printf("level %d: %d touches, %d to come\n%s", level, done, touches, player.GetFaults().c_str());
        // Without the flush, lines still in the buffer would be lost if the program crashed in a
        // later evening.
        std::fflush(stdout);
    }
    // A fault makes the exit status 1; otherwise the game's own Quit decides it.
    return player.GetFaults().empty() ? game.Quit() : 1;
}

int main(int argc, char** argv) {
    if (argc < 2) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    std::vector<int> levels;
    // Must be the second argument and needs touches, seed and at least one level after it.
    // Otherwise the loop below meets -wild, finds no number in it and prints the usage.
    if (argc > 5 && !std::strcmp(argv[2], "-wild")) {
        for (int i = 5; i < argc; ++i) levels.push_back(std::atoi(argv[i]));
        return PlayWildly(argv[1], std::atoi(argv[3]), unsigned(std::atoi(argv[4])), levels);
    }
    std::string player, film;
    bool        talks = false, asExpert = false;
    EShopping   shopping = kBuysNothing;
    unsigned    chance = 1;
    int         stories = 0;
    // An option that lacks its value fails the i + 1 test, falls through to the last branch and
    // ends in the usage as well.
    for (int i = 2; i < argc; ++i) {
        int first = 0, last = 0;
        if (!std::strcmp(argv[i], "-talk")) {
            talks = true;
        } else if (!std::strcmp(argv[i], "-expert")) {
            asExpert = true;
        } else if (!std::strcmp(argv[i], "-buys") && i + 1 < argc) {
            // Any word but "cheapest" means speed.
            shopping = std::strcmp(argv[++i], "cheapest") ? kBuysSpeed : kBuysCheapest;
        } else if (!std::strcmp(argv[i], "-player") && i + 1 < argc) {
            player = argv[++i];
        } else if (!std::strcmp(argv[i], "-chance") && i + 1 < argc) {
            chance = unsigned(std::atoi(argv[++i]));
        } else if (!std::strcmp(argv[i], "-story") && i + 1 < argc) {
            stories = std::atoi(argv[++i]);
        } else if (!std::strcmp(argv[i], "-film") && i + 1 < argc) {
            film = argv[++i];
        } else {
            // "3-7" yields two numbers and adds 3 to 7; "3" yields one, so last stays 0 and is
            // ignored. A range that runs backwards, such as "7-3", adds nothing.
            const int count = std::sscanf(argv[i], "%d-%d", &first, &last);
            if (count < 1) {
                std::fputs(kUsage, stderr);
                return 2;
            }
            for (int level = first; level <= (count == 2 ? last : first); ++level) levels.push_back(level);
        }
    }
    // Holds for stories too, which then run from 1 to 30.
    if (levels.empty())
        for (int level = 1; level <= 30; ++level) levels.push_back(level);

    constexpr std::array kSkills{&TRobot::kGood, &TRobot::kOrdinary, &TRobot::kSlow, &TRobot::kBeginner,
                                 &TRobot::kIdle};
    // Stories get only the first and the last entry of the list: "3 9" is passed on as 3 to 9. The
    // levels' own table is not printed then.
    if (stories > 0) {
        for (const TRobot::TSkill* skill : kSkills)
            if (player.empty() || player == skill->name)
                PrintStories(argv[1], *skill,
                             {.firstLevel = levels.front(),
                              .lastLevel = levels.back(),
                              .shopping = shopping,
                              .chance = chance,
                              .talks = talks,
                              .asExpert = asExpert},
                             stories);
        return 0;
    }
    std::printf(
        "level  player    score   goal   stars  result  lost  served  burnt  seconds  longest empty\n");
    for (const int level : levels)
        for (const TRobot::TSkill* each : kSkills) {
            const TRobot::TSkill& skill = *each;
            // A name that fits no skill leaves only the heading.
            if (!player.empty() && player != skill.name) continue;
            const TEvening evening =
                PlayEvening(argv[1], level, skill,
                            {.talks = talks, .chance = chance, .shopping = shopping, .film = film});
            // An evening of zero seconds never began; the whole run stops here instead of filling
            // the table with empty rows.
            if (evening.seconds == 0) {
                std::fprintf(stderr, "Level %d does not begin: is the bundle whole?\n", level);
                return 1;
            }
            // The tests go from the strictest down. An unfinished evening is STUCK whatever its
            // score. With a goal of 500 and an expert goal of 800, a score of 850 gives "stars",
            // 600 gives "goal" and 400 a dash.
            std::printf("%5d  %-8s %6d %6d %7d  %-6s %5d %7d %6d %8.0f %10.0f  %s\n", level, skill.name,
                        evening.score, evening.goal, evening.expertGoal,
                        !evening.finished                     ? "STUCK"
                        : evening.score >= evening.expertGoal ? "stars"
                        : evening.score >= evening.goal       ? "goal"
                                                              : "-",
                        evening.lost, evening.served, evening.burnt, evening.seconds, evening.longestEmpty,
                        evening.shopping.names.c_str());
            std::fflush(stdout);
        }
}
