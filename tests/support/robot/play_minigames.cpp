// The table by which the minigames are balanced: what three players win in each.

#include "tests/support/robot/minigame_player.h"

#include <cstdio>
#include <cstring>

// Plays the minigames through the game driver and prints one row for each level and player that
// had a game. main first reads the options and the levels, then starts a single driver that serves
// for the whole table. The innermost loop numbers the games from 1, and that number is the only
// option that changes from one game of a row to the next.
static constexpr char kUsage[] =
    R"(play_minigames BUNDLE [-lesson] [-games N] [-game NAME] [-film FOLDER] [LEVEL or FIRST-LAST]...

  Plays the game before each level, N times (5) with other luck, as a good player (a touch every 0.4 s), an ordinary one
  (0.9 s) and a beginner (2 s; one in ten touches of the latter two is wrong), and prints the servings that each won and
  the time that was left. -lesson plays the lessons too, -game plays only "fp", "hog", "stacker" or "ua", -film saves a
  picture of each second. Without levels it plays 4 to 30.
)";

int main(int argc, char** argv) {
    if (argc < 2) {
        std::fputs(kUsage, stderr);
        return 2;
    }
    TMinigameOptions options;
    unsigned         games = 5;
    std::vector<int> levels;
    for (int i = 2; i < argc; ++i) {
        int first = 0, last = 0;
        if (!std::strcmp(argv[i], "-lesson")) {
            options.lesson = true;
        } else if (!std::strcmp(argv[i], "-games") && i + 1 < argc) {
            games = unsigned(std::atoi(argv[++i]));
        } else if (!std::strcmp(argv[i], "-game") && i + 1 < argc) {
            options.only = argv[++i];
        } else if (!std::strcmp(argv[i], "-film") && i + 1 < argc) {
            options.film = argv[++i];
        } else {
            // "12" reads one number and plays that level; "4-30" reads two and plays both ends and
            // what lies between. A word that holds no number reads none, and so does an option
            // whose value is missing, such as -games as the last argument: both print the usage
            // and return 2.
            const int count = std::sscanf(argv[i], "%d-%d", &first, &last);
            if (count < 1) {
                std::fputs(kUsage, stderr);
                return 2;
            }
            for (int level = first; level <= (count == 2 ? last : first); ++level) levels.push_back(level);
        }
    }
    if (levels.empty())
        for (int level = 4; level <= 30; ++level) levels.push_back(level);

    TGameDriver game(argv[1], {.msPerFrame = 40, .fast = options.film.empty()});
    std::printf("level  game     player    servings          time left\n");
    for (const int level : levels)
        for (const auto& skill :
             {TMinigamePlayer::kGood, TMinigamePlayer::kOrdinary, TMinigamePlayer::kBeginner}) {
            std::string servings, timeLeft, name;
            for (options.chance = 1; options.chance <= games; ++options.chance) {
                const TMinigameResult result = PlayMinigame(game, level, skill, options);
                name = result.game;
                // If already the first game comes back without a name, servings stays empty and
                // the break below leaves the loop over the players, so the level gets no row.
                if (name.empty()) break;
                char text[32];
                std::snprintf(text, sizeof(text), "%3d", result.servings);
                servings += result.finished ? text : " STUCK";
                std::snprintf(text, sizeof(text), "%4.0f", result.timeLeft);
                timeLeft += text;
            }
            if (servings.empty()) break;
            std::printf("%5d  %-8s %-9s %-17s %s\n", level, name.c_str(), skill.name, servings.c_str(),
                        timeLeft.c_str());
            std::fflush(stdout);
        }
}
