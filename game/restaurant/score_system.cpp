/*
 * Turns deeds on the floor into points, rising texts and statistics. The Add methods for deeds
 * work out an amount from mCosts, show it through Say or SayCombo and book it with AddPoints.
 * Deliveries, payments and clearing each have a combo, but RaiseCombo sets all three back before
 * it lengthens one, so a chain grows only while the same kind of deed is repeated. Init has to run
 * first, as it loads the world's costs and sets the combos to 1.
 */
#include "game/restaurant/score_system.h"

#include "engine/core/platform.h"
#include "engine/files/xml.h"
#include "engine/text/string_table.h"
#include "game/audio/audio_manager.h"
#include "game/data/xml_values.h"
#include "game/progress/statistics.h"
#include "game/progress/user_data.h"
#include "game/scene/effects/fly_image.h"
#include "game/scene/effects/fly_text.h"

using namespace OV51;

namespace {

// Init uses one index for these names and for mCosts, so the order must be that of the constants
// such as kDeliver. A name that is moved would load its value into another cost.
constexpr const char* kCostNames[TScoreSystem::kCostCount] = {"donut",
                                                              "cola",
                                                              "coffee",
                                                              "smoothie",
                                                              "dish",
                                                              "dessert",
                                                              "deliver",
                                                              "clear",
                                                              "penalty",
                                                              "color",
                                                              "extra_tips",
                                                              "tips_min",
                                                              "tips_max",
                                                              "max_mood",
                                                              "good_cooking",
                                                              "food_loss",
                                                              "food_well_spiced",
                                                              "vip_penalty"};

constexpr char  kPoints[] = "config/curves/fx_message_points.xml";
constexpr char  kExtra[] = "config/curves/fx_message_extra.xml"; // comes with another, and a moment later
constexpr TVec2 kAbove{0, -128};                                 // the hat of one who sits
constexpr float kClearTextY = -100;                              // over the sign with the seat's combo

str Number(int value) {
    return str::getFormatted("%d", value);
}

// One touch is often worth several things, and a whole table may be served at once: each text gets a line of its own.
TVec2 FindFreeLine(TVec2 place) {
    constexpr float kWidth = 210, kHeight = 27, kTop = 60; // they rise from there
    const auto&     texts = TStorage<TZVFlyText>::GetLive();
    // Keeps half a text's width inside the screen: an x of 20 becomes 105, and 1000 becomes 919.
    place.x = std::clamp(place.x, kWidth / 2, 1024 - kWidth / 2);
    const float start = place.y;
    float       step = -kHeight;
    while (std::any_of(texts.begin(), texts.end(), [&](const TZVFlyText* other) {
        const TVec2 apart = other->GetStart() - place;
        return std::abs(apart.x) < kWidth && std::abs(apart.y) < kHeight;
    })) {
        // Goes up first, then down from below the start with no lower limit. From y 100 it tries
        // 73; 46 would be above kTop, so 127 comes next, then 154 and so on. Texts exactly one
        // line apart don't collide, so a step of kHeight is enough to get clear of one.
        place.y += step;
        if (step > 0 || place.y >= kTop) continue;
        place.y = start + kHeight; // the car's would leave the screen
        step = kHeight;
    }
    return place;
}

void Say(const TVec2& place, const char* curve, const str& label, const str& a1, const str& a2 = str(),
         const str& a3 = str()) {
    const str       text = TPlatform::GetInstance()->GetStringTable()->GetString(label, a1, a2, a3);
    constexpr TVec2 kBox{300, 80};
    // The place is the middle of the text, while the effect gets the box's corner: a free {500,
    // 300} becomes {350, 260}.
    new TZVFlyText(900, text, FindFreeLine(place) - kBox / 2, curve, kBox);
}

// A combo has a text and a sound of its own, which also tell its size.
void SayCombo(const TVec2& place, const str& label, int combo, int points) {
    // A size of 1 is no combo and has the plain label and no sound here. From 2 on the label ends
    // in "_m" and the size is part of the sound's name, so each size up to kLongestCombo needs a
    // sound file.
    if (combo < 2) return Say(place, kPoints, label, Number(points));
    Say(place, kPoints, label + "_m", Number(combo), Number(points));
    TAudioManager::Play(str::getFormatted("audio/sfx/game/combo_%d", combo));
}

} // namespace

void TScoreSystem::Init() {
    const TiXmlElement* scores = FindConfig("config/{world}/scores.xml", "scores");
    for (size_t i = 0; i < mCosts.size(); ++i) mCosts[i] = XmlInt(scores, kCostNames[i]);
    mDeliverCombo = mPayCombo = mClearCombo = 1;
}

int TScoreSystem::GetCost(int index) const {
    // An index out of range costs 0 instead of reading past the array.
    return index >= 0 && index < kCostCount ? mCosts[size_t(index)] : 0;
}

void TScoreSystem::AddPoints(int points) {
    int& score = TUserData::GetInstance()->mLevel.levelscore;
    // The score stops at 0: with 30 points a penalty of -50 takes 30, and the rest is forgotten.
    score = std::max(score + points, 0);
}

int TScoreSystem::RaiseCombo(int* combo) {
    // Has to be read before the reset, since combo points to one of the three counters. The member
    // then holds the size for the next deed and the return value that of this one: three
    // deliveries in a row give 1, 2 and 3 if kLongestCombo allows it, and a payment after them
    // gives 1 and ends the chain.
    const int size = *combo;
    mDeliverCombo = mPayCombo = mClearCombo = 1;
    *combo = std::min(size + 1, kLongestCombo);
    return size;
}

void TScoreSystem::AddDeliver(const TVec2& position, int stars, bool dessert) {
    const int combo = RaiseCombo(&mDeliverCombo);
    SayCombo(position + kAbove, "deliver_combo", combo, combo * mCosts[kDeliver]);
    AddPoints(combo * mCosts[kDeliver]);
    // Stars and dessert are paid at their plain cost; the combo multiplies only the delivery
    // itself.
    if (stars > 0) {
        Say(position + kAbove, kExtra, "deliver_good_cooking", Number(stars * mCosts[kGoodCooking]));
        AddPoints(stars * mCosts[kGoodCooking]);
    }
    if (dessert) {
        Say(position + kAbove, kExtra, "pay_dessert", Number(mCosts[kDessert]));
        AddPoints(mCosts[kDessert]);
    }
    // A combo of 2, the smallest there is, is passed as 0. AddMoney and AddClear do the same.
    if (combo > 1) TStatistics::GetInstance()->ComboDeliver(combo - 2);
    // The combo's size is also the number of stars, so longer chains feed the apprentice faster.
    FeedApprentice(position, combo);
}

void TScoreSystem::FeedApprentice(const TVec2& position, int points) {
    TLevelData& level = TUserData::GetInstance()->mLevel;
    if (level.apprenticeNeeded == TLevelData::kNoApprentice ||
        level.apprenticeCollected >= level.apprenticeNeeded)
        return;
    for (int i = 0; i < points; ++i)
        new cFxFlyImage("restaurants/common/items/star", position + TVec2(-25, -30), GetStarGoal(), "", "",
                        nullptr, 0, float(i) * 0.1f);
    // The count stops at what is needed, though the stars that fly aren't cut: at 9 of 10 a combo
    // of 3 sends three and ends at 10.
    level.apprenticeCollected = std::min(level.apprenticeCollected + points, level.apprenticeNeeded);
    level.apprenticeRatio = float(level.apprenticeCollected) / float(level.apprenticeNeeded);
    // Heard once for each filling, because further calls return at the top when the count is full.
    if (level.apprenticeCollected == level.apprenticeNeeded)
        TAudioManager::Play("audio/sfx/game_interface/prep_mode_available");
}

void TScoreSystem::AddMoney(const TVec2& position, int money, int mood) {
    const int combo = RaiseCombo(&mPayCombo);
    SayCombo(position + kAbove, "pay_money", combo, combo * money);
    AddPoints(combo * money);

    constexpr int kBestMood = 10;
    // The best mood earns a fixed reward in place of the tips, not on top of them.
    if (mood == kBestMood) {
        Say(position + kAbove, kExtra, "pay_max_mood", Number(mCosts[kMaxMood]));
        AddPoints(mCosts[kMaxMood]);
    } else {
        const int perMood = (mCosts[kTipsMax] - mCosts[kTipsMin]) / kBestMood;
        // Rounds down to a multiple of 5, then lifts to the minimum. With tips from 5 to 50
        // perMood is 45 / 10 = 4: a mood of 7 gives 28 and so 25, a mood of 1 gives 4, which
        // becomes 0 and is lifted to 5.
        const int tip = std::max(mood * perMood / 5 * 5, mCosts[kTipsMin]);
        if (tip > 0) {
            Say(position + kAbove, kExtra, "pay_tips", Number(tip));
            AddPoints(tip);
        }
    }
    if (combo > 1) TStatistics::GetInstance()->ComboPay(combo - 2);
}

void TScoreSystem::AddClear(const TVec2& position) {
    const int combo = RaiseCombo(&mClearCombo);
    SayCombo(position + TVec2(10, kClearTextY), "clear_combo", combo, combo * mCosts[kClear]);
    AddPoints(combo * mCosts[kClear]);
    if (combo > 1) TStatistics::GetInstance()->ComboClear(combo - 2);
}

// Doesn't call RaiseCombo, so a colour bonus leaves the three chains as they are. The count
// multiplies the cost instead: three at a cost of 10 bring 30.
void TScoreSystem::AddColor(int color, int count, const TVec2& position) {
    static constexpr const char* kTextColors[] = {"",       "FF7A6A", "8FE05A", "7AB8FF",
                                                  "FFE04A", "CFA2FF", "6AF0E0"};
    // Colours 1 to 6 have a text colour; 0 and numbers outside the table give an empty one.
    const str textColor = color > 0 && size_t(color) < std::size(kTextColors) ? kTextColors[color] : "";
    if (count < 2)
        Say(position + kAbove, kPoints, "color_combo", textColor, Number(mCosts[kColor]));
    else
        Say(position + kAbove, kPoints, "color_combo_m", textColor, Number(count),
            Number(count * mCosts[kColor]));
    AddPoints(count * mCosts[kColor]);
    // One less than the count, so a single one is passed as 0, unlike the combos above, which take
    // off 2.
    TStatistics::GetInstance()->ComboColor(color, count - 1);
}

void TScoreSystem::AddPenalty(const TVec2& position) {
    const TVec2 onScreen(std::max(position.x, 80.0f), position.y - 60);
    Say(onScreen, kPoints, "customer_left", Number(std::abs(mCosts[kPenalty])));
    // The cost is added with its own sign, so it has to be negative in the file to take points
    // away: -50 lowers the score by 50 while the text says 50. The other two penalties work the
    // same way, and none of them breaks a combo.
    AddPoints(mCosts[kPenalty]);
}

void TScoreSystem::AddVipPenalty(const TVec2& position) {
    Say(position + TVec2(0, -60), kPoints, "customer_left", Number(std::abs(mCosts[kVipPenalty])));
    AddPoints(mCosts[kVipPenalty]);
}

void TScoreSystem::AddTrashPenalty(const TVec2& position, int items) {
    // With nothing thrown away there is no text and no change of the score.
    if (items == 0) return;
    const int points = items * mCosts[kFoodLoss];
    Say(position + TVec2(-40, -20), kPoints, items == 2 ? "trash_penalty_m" : "trash_penalty",
        Number(std::abs(points)));
    AddPoints(points);
}
