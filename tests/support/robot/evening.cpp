/*
 * Drives a game through its Lua functions and the player's saved progress, with a robot at the
 * controls for an evening. OpenEvening makes a user, records the earlier evenings of that world as
 * won, shops between them and loads the level up to its start board. PlayEvening then hides the
 * board, lets the robot play in half-second steps and gathers the results. All of it shares the
 * TUserData singleton, so the level must be chosen before its goal or its record is used.
 */
#include "tests/support/robot/evening.h"

#include "engine/core/platform.h"
#include "game/progress/user_data.h"
#include "game/restaurant/level_flags.h"
#include "game/restaurant/seat.h"
#include "game/restaurant/waiting_line.h"
#include "game/shop/offers.h"

using namespace OV51;

// Nobody in the line and nobody at a seat; cars are not looked at.
static bool IsEmpty(const TRestaurantView& view) {
    const std::vector<TSeat*>& seats = view.GetSeats();
    return view.GetLine().EmptyQueue() && std::none_of(seats.begin(), seats.end(), [](const TSeat* seat) {
               return seat->GetGuest() != nullptr;
           });
}

void OwnMachines(int level) {
    TLevelData& record = TUserData::GetInstance()->GetBlock().levels[size_t(level)];
    // Goes through pointers to members, so one line serves all the machines. A machine that is
    // already above 1 keeps its value.
    for (int TLevelUpgrades::*machine :
         {&TLevelUpgrades::upgcoffee, &TLevelUpgrades::upgheater, &TLevelUpgrades::upgjukebox,
          &TLevelUpgrades::upgchili, &TLevelUpgrades::upgvegetplace, &TLevelUpgrades::upggarnishst2,
          &TLevelUpgrades::upgmeatst2})
        record.*machine = std::max(record.*machine, 1);
}

void CreateRobotUser(TGameDriver& game) {
    // The Lua variable set below marks that the user exists. It reads as "nil" the first time, and
    // later calls return here.
    if (game.AskLua("TheRobotPlays") != "nil") return;
    game.RunUntilOn("mainmenu");
    game.RunFrames(10);
    game.RunLua("CreateUser('Robot') TheRobotPlays = true");
}

void ChooseLevel(TGameDriver& game, int level) {
    // Levels past the regular ones need cheat mode, which is switched on before the level is set
    // and stays on.
    if (level > TUserData::kLevels) TPlatform::SetConfig(TPlatform::kCheatMode, "1");
    game.RunLua("SetCurrLevelNum(" + std::to_string(level) + ")");
}

void OpenLevel(TGameDriver& game, int level, const std::function<void()>& prepare) {
    CreateRobotUser(game);
    const std::string family = level <= 10 ? "ps" : "lr", luaFamily = level <= 10 ? "PS" : "LR";
    ChooseLevel(game, level);
    // The level is already chosen, so prepare can change its record, and loading has not begun, so
    // the floor is built with the change.
    if (prepare) prepare();
    game.RunLua("SetLoadPart(2) LuaLoader()");
    game.RunUntilOn(family + "_start_board");
    game.RunSeconds(1.5);
    game.RunLua(luaFamily + "_HideStartPanel()");
    game.RunUntilOn(family + "_level");
}

void SkipLessons(TGameDriver& game) {
    // Takes whichever of the two functions is defined and does nothing when neither is.
    game.RunLua("local skip = PS_SkipTutorial or LR_SkipTutorial if skip then skip() end");
}

// The first thing that this player wants and can pay, or none
static int ChooseUpgrade(const TSHOffers& visit, EShopping shopping) {
    using U = TSHUpgrades;
    static constexpr int kFastest[] = {U::kQuillaJuggles, U::kQuillaSpeed, U::kSecondStove, U::kFryer,
                                       U::kCookSpeed,     U::kCookPlace,   U::kStoveSpeed,  U::kFryerSpeed,
                                       U::kThirdStove,    U::kSecondTap};
    // For speed, the place in the list outweighs the price as long as prices stay below
    // kNotForSale: kSecondStove, at place 2, ranks 2 * kNotForSale plus its cost. Upgrades outside
    // the list share place 10 and come last, cheapest first. For any other shopping the price
    // alone decides.
    const auto           getRank = [&](int upgrade) { // small ones first
        const auto place = std::find(std::begin(kFastest), std::end(kFastest), upgrade);
        return shopping == kBuysSpeed
                             ? int(place - std::begin(kFastest)) * U::kNotForSale + U::GetCost(upgrade)
                             : U::GetCost(upgrade);
    };
    // kCount stands for no choice yet, and is returned if nothing on offer can be paid. Between
    // equal ranks the earlier offer stays.
    int best = U::kCount;
    for (const auto& offer : visit.GetOffers())
        if (U::GetCost(offer.upgrade) <= visit.GetCash() &&
            (best == U::kCount || getRank(offer.upgrade) < getRank(best)))
            best = offer.upgrade;
    // Where the chosen offer has alternatives, the first of them is bought in its place.
    for (const auto& offer : visit.GetOffers())
        if (offer.upgrade == best && !offer.alternatives.empty()) return offer.alternatives[0];
    return best;
}

TPurchases VisitShop(EShopping shopping) {
    TSHOffers  visit;
    TPurchases purchases;
    // Chooses anew after each purchase, since cash and offers may have changed. The loop ends when
    // Buy returns false, so it relies on Buy refusing the kCount that means nothing was chosen.
    for (int next; shopping != kBuysNothing && visit.Buy(next = ChooseUpgrade(visit, shopping));)
        purchases.names += (purchases.names.empty() ? "" : ", ") + std::string(TSHUpgrades::GetTag(next));
    purchases.cashLeft = visit.GetCash();
    visit.SaveChanges();
    return purchases;
}

// Goes through the world's evenings up to this one, and through the shops between them. Tells of the last shop.
static TPurchases BuyUpgrades(int level, EShopping shopping) {
    TUserData& progress = *TUserData::GetInstance();
    TPurchases last;
    // Whole division finds the first evening of the level's world. Were a world 10 evenings long,
    // level 13 would give 12 / 10 * 10 + 1 = 11.
    const int  first = (level - 1) / TUserData::kLevelsInWorld * TUserData::kLevelsInWorld + 1;
    for (int evening = first; evening <= level; ++evening) {
        progress.SetCurrLevelNum(unsigned(evening));
        if (evening > std::max(first, 3))
            last = VisitShop(shopping); // the first three follow each other at once
        // The evening to be played gets its shop but no result.
        if (evening == level) break;
        InitLevelRecord();
        // Exactly the goal, so the player comes to the next shop with no more than a bare win.
        progress.mLevel.levelscore = progress.mGoal;
        progress.UpdateLevelData(false);
    }
    return last;
}

bool OpenEvening(TGameDriver& game, int level, EShopping shopping, TPurchases* shopped) {
    game.RunUntilOn("mainmenu");
    game.RunFrames(10);
    game.RunLua("CreateUser('Robot')");
    // Levels past the regular ones have no shops before them here, and then shopped is left as it
    // was.
    if (shopping != kBuysNothing && level <= TUserData::kLevels) {
        const TPurchases last = BuyUpgrades(level, shopping);
        if (shopped) *shopped = last;
    }
    return OpenRestaurant(game, level);
}

bool OpenRestaurant(TGameDriver& game, int level) {
    ChooseLevel(game, level);
    game.RunLua("SetLoadPart(2) LuaLoader()");
    return game.RunUntilOn(level <= 10 ? "ps_start_board" : "lr_start_board");
}

TEvening PlayEvening(const std::string& bundle, int level, const TRobot::TSkill& skill,
                     const TEveningOptions& options) {
    // A film needs its pictures drawn, so the game runs fast only without one.
    TGameDriver game(bundle, {.msPerFrame = 25, .fast = options.film.empty()});
    TPurchases  shopping;
    // If the board does not come, the empty result has finished = false.
    if (!OpenEvening(game, level, options.shopping, &shopping)) return {};
    TEvening evening = PlayEvening(game, level, skill, options);
    evening.shopping = shopping;
    return evening;
}

TEvening PlayEvening(TGameDriver& game, int level, const TRobot::TSkill& skill,
                     const TEveningOptions& options) {
    TEvening          evening;
    const std::string family = level <= 10 ? "ps" : "lr", luaFamily = level <= 10 ? "PS" : "LR";
    game.RunSeconds(1.5);
    game.RunLua(luaFamily + "_HideStartPanel()");
    game.RunUntilOn(family + "_level");

    TUserData& progress = *TUserData::GetInstance();
    // Shortens or lengthens the evening after the level has come up, and before the limit below is
    // worked out from it.
    if (options.seconds) progress.mTimeLeft = float(options.seconds);
    evening.goal = progress.mGoal;
    evening.expertGoal = progress.mExpertGoal;
    constexpr double kStep = 0.5;
    const double     longest = double(progress.mTimeLeft) + 240; // nobody waits longer
    TRobot           robot(game, skill, options.chance);
    robot.mTalks = options.talks;
    const TLevelData& results = progress.mLevel;
    std::array        lost{0, 0, 0}; // as talked about
    double            empty = 0;
    while (game.IsOn(family + "_level") && evening.seconds < longest) {
        // Asked at each step, because a lesson may begin at any time in the evening.
        SkipLessons(game);
        robot.Play(kStep);
        evening.seconds += kStep;
        const std::array now{results.customerslostonqueue, results.customerslostontable,
                             results.customerslostondrivethrough + results.carslost};
        if (options.talks && now != lost)
            std::printf("%6.1f  lost so far: %d in the line, %d at tables, %d in cars\n", evening.seconds,
                        now[0], now[1], now[2]);
        lost = now;
        // Steps of 0.5 add up exactly in a double, so every second step is a whole second. Level 3
        // at 7 seconds gives a name that starts with "/03-" and ends in "-007.png".
        if (!options.film.empty() && evening.seconds == std::floor(evening.seconds)) {
            char name[32];
            std::snprintf(name, sizeof(name), "/%02d-%s-%03.0f.png", level, skill.name, evening.seconds);
            game.SavePicture(options.film + name);
        }
        const auto view = TRestaurantView::Make();
        // Adds up steps in a row without guests; a guest, a missing view or closing time sets it
        // back to 0.
        empty = view && progress.mTimeLeft > 0 && IsEmpty(*view) ? empty + kStep : 0;
        evening.longestEmpty = std::max(evening.longestEmpty, empty);
    }
    // False when the loop gave up at its time limit with the level still on.
    evening.finished = !game.IsOn(family + "_level");
    evening.score = results.levelscore;
    evening.lost = results.customerslostontable + results.customerslostonqueue +
                   results.customerslostondrivethrough + results.carslost;
    // Guests and cars together, less those that left, so lost has to be worked out first.
    evening.served = results.customerstotal + results.carstotal - evening.lost;
    evening.burnt = results.burncount;
    return evening;
}
