#pragma once

#include "tests/support/game_driver.h"

#include <optional>
#include <random>

// Plays a minigame as a person does: sees something, and touches that place a while later, whatever has become of it.
class TMinigamePlayer {
public:
    struct TSkill {
        const char* name;
        double      pause;        // seconds from a look to its touch; then comes the next look
        double      wrongTouches; // share of them that hit something else
    };
    static constexpr TSkill kGood{"good", 0.4, 0};
    static constexpr TSkill kOrdinary{"ordinary", 0.9, 0.1};
    static constexpr TSkill kSlow{"slow", 2, 0.03};
    static constexpr TSkill kBeginner{"beginner", 2, 0.1};

    TMinigamePlayer(TGameDriver& game, const TSkill& skill, unsigned chance = 1)
        : mGame(game)
        , mSkill(skill)
        , mChance(chance) {}

    void Play(double seconds);

private:
    void Look();

    TGameDriver&                mGame;
    const TSkill                mSkill;
    std::mt19937                mChance;
    std::optional<OV51::TPoint> mAim;
    double                      mWait = 0; // until the finger is there
};

// How a game went that came before a level
struct TMinigameResult {
    std::string game;             // "fp"; empty: none comes
    bool        finished = false; // the board after it came
    int         servings = 0;
    double      timeLeft = 0; // hidden objects: when all had been found
    double      seconds = 0;
};

struct TMinigameOptions {
    unsigned    chance = 1;
    bool        lesson = false; // as the story gives it; else it is skipped
    std::string only = {};      // this game and no other
    std::string film = {};      // a folder for a picture of each second
};

// Up to the game before that level, past the board; false: there is none.
bool OpenMinigame(TGameDriver& game, int level);

// One game may play many, one after another.
TMinigameResult PlayMinigame(TGameDriver& game, int level, const TMinigamePlayer::TSkill& skill,
                             const TMinigameOptions& options = {});
