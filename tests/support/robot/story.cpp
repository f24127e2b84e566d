/*
 * Leads the robot through a run of levels, with shop and minigame where a level has them, and
 * repeats a lost evening up to kMostTries times. PlayStory hands each level's result to its
 * callback. PrintStories forks a process for each story, whose callback writes the result into a
 * pipe, and joins the results of one level into one printed line. Both sides count the levels
 * upwards alike, since the reader tells them apart only by their turn in the pipe.
 */
#include "tests/support/robot/story.h"

#include "game/progress/user_data.h"
#include "tests/support/robot/minigame_player.h"

#include <cstdio>
#include <cstring>
#include <unistd.h>

// The two kinds of skill are matched by the text of their names, so a renamed skill finds no
// partner and its player skips the minigames.
static const TMinigamePlayer::TSkill* FindMinigameSkill(const TRobot::TSkill& skill) { // null: it won't play
    for (const auto* each : {&TMinigamePlayer::kGood, &TMinigamePlayer::kOrdinary, &TMinigamePlayer::kSlow,
                             &TMinigamePlayer::kBeginner})
        if (!std::strcmp(each->name, skill.name)) return each;
    return nullptr;
}

// As TLevelWindow leads on: a world's first evening begins at the map, and the story's very first ones follow each other at
// once.
static bool HasShopAndMinigame(int level, bool asExpert) {
    return (asExpert || level > 3) && level % TUserData::kLevelsInWorld != 1;
}

void PlayStory(const std::string& bundle, const TRobot::TSkill& skill, const TStoryOptions& options,
               const std::function<void(const TStoryEvening&)>& tell) {
    TGameDriver game(bundle, {.msPerFrame = 25, .fast = true});
    game.RunUntilOn("mainmenu");
    game.RunFrames(10);
    game.RunLua("CreateUser('Robot') TheRobotPlays = true");
    if (options.asExpert) game.RunLua("SetCurrentGameMode(1)");
    TUserData& progress = *TUserData::GetInstance();
    for (int level = options.firstLevel; level <= options.lastLevel; ++level) {
        TStoryEvening story{.level = level};
        ChooseLevel(game, level);
        if (HasShopAndMinigame(level, options.asExpert)) {
            const TPurchases purchases = VisitShop(options.shopping);
            // One byte less than the array: bought starts as all zeros, so even a list cut at 159
            // characters stays terminated.
            std::strncpy(story.bought, purchases.names.c_str(), sizeof(story.bought) - 1);
            story.cashLeft = purchases.cashLeft;
        }
        int best = 0;
        for (int attempt = 1; attempt <= kMostTries && !story.tries; ++attempt) {
            // Each attempt gets luck of its own: chance 1, level 12, attempt 3 give 1000 + 123 =
            // 1123. Up to level 99 the stories' numbers cannot meet.
            const unsigned luck = options.chance * 1000 + unsigned(level * 10 + attempt);
            const auto*    player = FindMinigameSkill(skill);
            if (player && HasShopAndMinigame(level, options.asExpert))
                PlayMinigame(game, level, *player, {.chance = luck});
            // Leaves without telling of this level; PrintStories then finds the pipe at its end
            // and says that a story broke off.
            if (!OpenRestaurant(game, level)) return;
            if (options.talks) std::printf("\nLevel %d\n", level);
            if (attempt == 1) story.portions = progress.mLevel.dishday1count;
            const TEvening evening =
                PlayEvening(game, level, skill, {.talks = options.talks, .chance = luck});
            if (attempt == 1) {
                story.score = evening.score;
                story.lost = evening.lost;
                story.served = evening.served;
                story.goal = evening.goal;
                story.expertGoal = evening.expertGoal;
            }
            // The best of all tries, not the last, is what a level that was never won is credited
            // with below.
            best = std::max(best, evening.score);
            if (evening.finished && evening.score >= evening.goal) story.tries = attempt;
        }
        if (!story.tries) { // what it has earned counts as if it were enough
            progress.mLevel.levelscore = best;
            progress.UpdateLevelData(false);
        }
        tell(story);
    }
}

void PrintStories(const std::string& bundle, const TRobot::TSkill& skill, const TStoryOptions& options,
                  int stories) {
    std::vector<int> players; // the ends at which one hears of them
    for (int i = 0; i < stories; ++i) {
        int ends[2];
        if (pipe(ends)) return std::perror("play_levels");
        if (fork() == 0) {
            close(ends[0]);
            TStoryOptions own = options;
            own.chance += unsigned(i);
            PlayStory(bundle, skill, own, [&](const TStoryEvening& evening) {
                if (write(ends[1], &evening, sizeof(evening)) != sizeof(evening)) _exit(1);
            });
            // _exit does not flush stdio, so what the story has printed must go out before it.
            std::fflush(stdout);
            _exit(0);
        }
        // Closed before the next fork, so that no later child inherits it; otherwise read would
        // not see the end when this story stops.
        close(ends[1]);
        players.push_back(ends[0]);
    }

    // The headings widen with the stories: for three, 9 blanks and " score" fill the 15 places of
    // three scores.
    std::printf("%s\nlevel  tries  %*s score  %*s lost  goal   stars  portions   left  bought\n", skill.name,
                5 * stories - 6, "", 3 * stories - 5, "");
    for (int level = options.firstLevel; level <= options.lastLevel; ++level) {
        std::string   tries, scores, lost;
        TStoryEvening evening, first;
        int           portions = 0, left = 0;
        // Waits for the slowest story, as read blocks until its result for this level is there.
        for (const int player : players) {
            // Less than a pipe writes at once, so it never comes in pieces.
            if (read(player, &evening, sizeof(evening)) != sizeof(evening)) {
                std::printf("%5d  a story broke off\n", level);
                return;
            }
            const auto add = [](std::string& text, int width, int value) {
                char number[16];
                std::snprintf(number, sizeof(number), "%*d", width, value);
                text += number;
            };
            // One character for each story: "13-" means won at the first try, at the third, and
            // never.
            if (evening.tries)
                add(tries, 1, evening.tries);
            else
                tries += "-";
            add(scores, 5, evening.score);
            add(lost, 3, evening.lost);
            portions += evening.portions;
            left += evening.cashLeft;
            if (player == players.front()) first = evening;
        }
        std::printf("%5d  %-5s %s %s %5d %6d %8.1f %7d  %s\n", level, tries.c_str(), scores.c_str(),
                    lost.c_str(), first.goal, first.expertGoal, double(portions) / stories, left / stories,
                    first.bought);
        std::fflush(stdout);
    }
    for (const int player : players) close(player);
}
