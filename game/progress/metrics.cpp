/*
 * Turns events of the game into named records and hands them to TGameState. Most calls go through
 * Record, which drops them when IsRecording says no. Timers work in pairs of calls: a switch to
 * another part of the game first reports and empties the running timers, then starts its own. The
 * sound state arrives by itself, through a subscription to TSettings, so TSettings has to exist
 * before this object.
 */
#include "game/progress/metrics.h"

#include "engine/core/platform.h"
#include "engine/script/bind.h"
#include "engine/script/game_state.h"
#include "game/progress/data_container.h"
#include "game/progress/settings.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"

using namespace OV51;

namespace {

struct TSoundListener : Delegate1<void, int> {
    void Invoke(int state) override { TMetrics::SetMusicState(state); }
};

bool IsRecording() {
    const TUserData* progress = TUserData::GetInstance();
    // Before there is any progress object, recording is allowed; afterwards the progress decides.
    return TGameState::GetInstance() && (!progress || progress->IsStored());
}

template <class... Values>
void Record(const char* name, const Values&... values) {
    // The arguments are worked out by the caller before this check, so whatever they read must
    // exist even when nothing is recorded.
    if (IsRecording()) TGameState::GetInstance()->SetBlock(name, values...);
}

// One decimal, as text: 12.34 becomes "12.3".
str Seconds(float value) {
    return str::getFormatted("%.1f", value);
}

template <size_t size>
str List(const std::array<int, size>& counters) {
    // Puts a whole array into one value of the record: {3, 0, 2} becomes "3 0 2".
    str text;
    for (const int count : counters) text += str::getFormatted(text.empty() ? "%d" : " %d", count);
    return text;
}

} // namespace

TMetrics::TMetrics()
    : mOnSoundState(TSettings::GetInstance()->mSoundStateChanged.Listen(new TSoundListener))
    , mLua(TPlatform::GetInstance()->GetScript()) {
    mLua.Function("StopMetricTimers", &StopTimers);
    // These two bypass IsRecording, so they are set in every game mode. The game state object has
    // to exist by now.
    for (const char* key : {TPlatform::kComputerId, TPlatform::kGameVersion})
        TGameState::GetInstance()->SetState(key, TPlatform::GetConfig(key));
}

void TMetrics::StartTimer(const char* name) {
    // Only the pointer is kept, so the name must outlive the timer; the callers pass literals.
    if (IsRecording()) GetInstance()->mTimers.push_back({name, TPlatform::GetTime()});
}

void TMetrics::StopTimers() {
    // The list is emptied before anything is reported, so no timer is reported twice. Times are in
    // milliseconds: 12340 of them give "12.3". If recording has ended meanwhile, the timers are
    // dropped without a record.
    for (const auto& [name, start] : std::exchange(GetInstance()->mTimers, {}))
        Record("Timer", str(name), Seconds(float(TPlatform::GetTime() - start) / 1000));
}

void TMetrics::SwitchToStory() {
    // Two timers run side by side from here, and the next switch reports both.
    StopTimers();
    StartTimer("story");
    StartTimer("level");
}

void TMetrics::SwitchToMiniGame() {
    StopTimers();
    StartTimer("minigame");
}

void TMetrics::SwitchToUpgradeScreen() {
    StopTimers();
    StartTimer("upgrade_screen");
}

void TMetrics::SwitchToMainMenu() {
    StopTimers();
    StartTimer("main_menu");
}

void TMetrics::SetMusicState(int state) {
    if (IsRecording()) TGameState::GetInstance()->SetState("music-state", state);
}

void TMetrics::NotificationsAnswered(bool accepted) {
    Record("Notifications Enabled", int(accepted));
}

void TMetrics::CustomerExit(int groupSize, int kind, int mood, float total, float inLine, float reading,
                            float waitingDish, float waitingDessert, float waitingPay, int moodGained) {
    Record("CustomerExit", groupSize, kind, mood, Seconds(total), Seconds(inLine), Seconds(reading),
           Seconds(waitingDish), Seconds(waitingDessert), Seconds(waitingPay), moodGained);
}

void TMetrics::StartLevel() {
    Record("Start_Level", TUserData::GetInstance()->GetCurrLevelNum(), TSettings::GetCurrentTimeStamp());
}

void TMetrics::CompleteLevel(bool asExpert) {
    const TUserData* progress = TUserData::GetInstance();
    // The last value tells the modes apart: 2 for expert, 1 otherwise.
    Record("Complete_Level", progress->GetCurrLevelNum(), TSettings::GetCurrentTimeStamp(),
           progress->mLevel.levelscore, asExpert ? 2 : 1);
}

void TMetrics::ExitStoryLevel(eExitReason reason) {
    TStatistics&          level = *TStatistics::GetInstance();
    const cDataContainer* blackboard = cDataContainer::GetInstance();
    std::array<int, 6>    colors{};
    // The colors count from 1 in the statistics and from 0 in the record. Each sum runs over all
    // counters of one color: {1, 0, 3} under color 2 puts 4 into colors[1].
    for (size_t color = 1; color <= colors.size(); ++color)
        for (const int count : level.mComboColor[color]) colors[color - 1] += count;
    Record("LevelCompleteStory", int(reason), level.mLevel, level.mDishDayFromStart, level.mDishDay,
           List(level.mComboDeliver), List(level.mComboPay), List(level.mComboClear), List(colors),
           level.mCelebs, level.mPowerups, level.mFoodWarmer, level.mApprentice, level.mLostInLine,
           level.mLostAtTable, List(level.mMoods),
           blackboard ? blackboard->GetInt("minigame_skipped", 0) : 0);
    // After the record, which reads these numbers, and outside its check, so the next level starts
    // from zero even when nothing was recorded.
    level.ClearData();
}

void TMetrics::TutorialTextExit(int step, int skipped, int milliseconds, int wrongClicks) {
    Record("TutorialTextExit", step, skipped, milliseconds, wrongClicks);
}

void TMetrics::MinigamePlateEnd(int wave, int result, int time) {
    Record("MinigamePlateEnd", wave, result, time);
}

void TMetrics::PurchaseItem(const str& name, int level, int cash, int cost) {
    Record("InventoryChosenStory", name, level, cash, cost);
}

void TMetrics::InventoryExit(int cashBefore, int cash, int regularBefore, int regular, int decorativeBefore,
                             int decorative, bool canBuyRegular, bool canBuyDecorative) {
    Record("InventoryExitStory", cashBefore, cash, regularBefore, regular, decorativeBefore, decorative,
           int(canBuyRegular), int(canBuyDecorative));
}
