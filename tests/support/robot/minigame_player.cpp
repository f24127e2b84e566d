/*
 * Plays a minigame the way a person would: look, wait, touch. Look chooses a place and the time
 * until the finger gets there, and Play moves the game clock on in small steps and touches once
 * that time is over. PlayMinigame first lets OpenMinigame bring the game up, then calls Play in
 * slices until the topmost screen has no minigame loop any more.
 */
#include "tests/support/robot/minigame_player.h"

#include "game/flow/utils.h"
#include "game/progress/user_data.h"
#include "tests/support/robot/evening.h"
#include "tests/support/robot/minigame_view.h"

using namespace OV51;

// What is hidden takes about so many times as long as what is in plain view.
static constexpr double kSearch = 8;

// Aim and wait are members, so a look may end in a touch several calls later: the slow player's
// pause of 2 seconds spans four slices of PlayMinigame.
void TMinigamePlayer::Play(double seconds) {
    constexpr double kStep = 0.1;
    for (; seconds > 0; seconds -= kStep) {
        mGame.RunSeconds(kStep);
        if (!mAim) Look();
        if (!mAim) continue;
        mWait -= kStep;
        if (mWait > 0) continue;
        // The new view only tells whether something is still being played. The touch goes to the
        // old aim, and is dropped if play has ended.
        if (TMinigameView::Make()) mGame.Tap(mAim->x, mAim->y);
        mAim.reset();
    }
}

void TMinigamePlayer::Look() {
    const auto view = TMinigameView::Make();
    if (!view) return;
    const bool                   errs = std::uniform_real_distribution<>()(mChance) < mSkill.wrongTouches;
    const TMinigameView::TPlaces places = errs ? view->GetWrong() : view->GetRight(mSkill.pause);
    if (places.empty()) return; // and looks on
    mAim = places.front();
    mWait = mSkill.pause;
    // The factor lies between 5.6 and 10.4, so a pause of 0.4 seconds becomes 2.24 to 4.16.
    if (view->IsHidden()) mWait *= std::uniform_real_distribution<>(0.7 * kSearch, 1.3 * kSearch)(mChance);
}

bool OpenMinigame(TGameDriver& game, int level) {
    CreateRobotUser(game);
    ChooseLevel(game, level);
    TUtils::GetInstance()->ToMiniGame();
    game.RunFrames(3);
    if (!TMinigameView::FindLoop()) return false;
    const str name = TMinigameView::FindLoop()->GetGame().luaName;
    game.RunSeconds(1.5); // out of the dark, and the board has come
    game.RunLua("Hide" + name.to_string() + "StartPanel(0)");
    return game.RunUntil([] { return TMinigameView::FindLoop() != nullptr; });
}

TMinigameResult PlayMinigame(TGameDriver& game, int level, const TMinigamePlayer::TSkill& skill,
                             const TMinigameOptions& options) {
    TMinigameResult result;
    if (!OpenMinigame(game, level)) return result;
    const TMinigame& minigame = TMinigameView::FindLoop()->GetGame();
    if (!options.only.empty() && options.only != minigame.name) return result;
    result.game = minigame.name;
    if (!options.lesson) game.RunLua("MgSkipTutorial(false)");

    constexpr double kLongest = 400, kStep = 0.5;
    TMinigamePlayer  player(game, skill, options.chance);
    while (const TZVMgLoop* loop = TMinigameView::FindLoop()) {
        if (result.seconds > kLongest) return result;
        // Taken before each slice, as a level no longer playing isn't asked; the last value may be
        // half a second old.
        if (loop->GetLevel() && loop->GetLevel()->IsPlaying())
            result.timeLeft = double(loop->GetLevel()->GetTimeLeft());
        player.Play(kStep);
        result.seconds += kStep;
        // Halves add up exactly in binary, so this comparison holds at every second slice.
        if (!options.film.empty() && result.seconds == std::floor(result.seconds)) {
            char name[40];
            std::snprintf(name, sizeof(name), "/%02d-%s-%03.0f.png", level, skill.name, result.seconds);
            game.SavePicture(options.film + name);
        }
    }
    result.finished = true;
    result.servings = minigame.GetServings();
    return result;
}
