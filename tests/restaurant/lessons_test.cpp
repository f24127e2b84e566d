// The lessons of all levels, taken by a player who knows nothing and does what they point at. LESSON_PICTURES=folder
// keeps a picture of every hint.

#include "engine/files/xml.h"
#include "engine/windows/modal_window.h"
#include "engine/windows/window_manager.h"
#include "game/log_ride/lr_level.h"
#include "game/log_ride/lr_object.h"
#include "game/log_ride/lr_tutorial_manager.h"
#include "game/log_ride/lr_tutorial_panel.h"
#include "game/pirate_ship/ps_game_object.h"
#include "game/pirate_ship/ps_level.h"
#include "game/pirate_ship/ps_panel_tutorial.h"
#include "game/progress/data_container.h"
#include "game/progress/user_data.h"
#include "game/restaurant/waiting_line.h"
#include "tests/support/folders.h"
#include "tests/support/robot/evening.h"

#include <gtest/gtest.h>
#include <iterator>
#include <sstream>

using namespace OV51;

namespace {

// Plays the lessons in the whole game, from the main menu on. FindLessons makes the test
// parameters from the bundle, Start opens a level, and TPupil turns the arrows of the present hint
// into taps and drags until GetStep says that no lesson is left. Levels up to this number belong
// to the ship and the later ones to the log ride; Panel, GetStep and IsAnythingLocked hide the
// difference. The further suites leave lessons halfway, let them run out or confuse their order.
// Whatever happens, nothing in the restaurant may stay locked.
constexpr int kShipLevels = 10;

struct TLevelLessons {
    int                      level;
    std::vector<std::string> names; // those that are given once
};

// gtest finds this by the type of its argument and prints the names in place of the struct's
// bytes.
void PrintTo(const TLevelLessons& lessons, std::ostream* out) {
    for (const std::string& name : lessons.names) *out << name << " ";
}

// Both files have to be in the bundle, since FindLessons goes straight to their root elements.
TiXmlDocument ReadLessons(const char* file) {
    TiXmlDocument document(BundleFolder() + "/assets/config/levels/version1/" + file);
    document.LoadFile();
    return document;
}

// Every level for which the bundle has a lesson
std::vector<TLevelLessons> FindLessons() {
    // Runs while gtest registers the tests, when there is no game yet, so it reads the files
    // directly.
    std::vector<TLevelLessons> lessons;
    const TiXmlDocument        ship = ReadLessons("tutorial.xml"), others = ReadLessons("tutorial2.xml");
    const TiXmlElement*        levels = ship.RootElement()->FirstChildElement("levels");
    for (int level = 1; level <= kShipLevels; ++level) {
        // One attribute for each level holds the names with blanks between them. It must exist for
        // all ten, even if it is empty.
        std::istringstream names(levels->Attribute(("level" + std::to_string(level)).c_str()));
        lessons.push_back({level, {std::istream_iterator<std::string>(names), {}}});
        std::erase(lessons.back().names, "objects"); // the machines' hints come again
    }
    TagTable<eTutorial> tags;
    FillTags(&tags);
    for (int level = kShipLevels + 1; level <= TUserData::kLevels + 1; ++level) {
        // The program knows which lesson a level begins with, the file knows the steps. A level is
        // listed only where the two meet, so a lesson without a step in the file gets no test.
        const eTutorial first = TLRTutorialManager::FindLesson(level);
        for (const TiXmlElement* step = others.RootElement()->FirstChildElement("step"); step;
             step = step->NextSiblingElement("step"))
            if (first != kTutorialNone && tags.getTag(first) == step->Attribute("name"))
                lessons.push_back({level, {step->Attribute("name")}});
    }
    // Without names, so the check for lessons that are given once has nothing to do here. The loop
    // must not find level 20 as well: the tests are named after the level, and gtest wants each
    // name once.
    lessons.push_back({20, {}}); // the hints about all machines
    return lessons;
}

// The bool is for the suite to interpret: here it makes the pupil clumsy, in LessonsLeft it waits
// for the first hint.
class Lessons : public testing::TestWithParam<std::tuple<TLevelLessons, bool>> {
protected:
    Lessons() {
        EXPECT_TRUE(game.RunUntilOn("mainmenu"));
        game.RunFrames(10);
        game.RunLua("CreateUser('Ben')");
        // As the minigame before the fourth level leaves it
        TLevelData& ship = TUserData::GetInstance()->GetBlock().levels[4];
        // Start goes straight to the level and past the minigame, so its result is put here by
        // hand.
        ship.dishday1type = 20000;
        ship.dishday1count = 2;
    }

    static TModalWindow* Top() { return TWindowManager::GetInstance()->GetTopModalWindow(); }

    // Asked anew each time and not kept, since the top window changes while the game runs.
    static THintPanel* Panel() { // null on other screens
        if (!Top()) return nullptr;
        if (auto* panel = Top()->FindChild<TPSPanelTutorial>("ps_paneltutorial")) return panel;
        return Top()->FindChild<TLRTutorialPanel>("lr_paneltutorial");
    }
    // The ship's panel carries its own tutorial, whose frame is the step; the log ride has a
    // manager for it. 0 is a step like the others, so callers compare with >= 0.
    static int GetStep() { // -1: no lesson
        if (auto* panel = Panel() ? Panel()->GetCast<TPSPanelTutorial>() : nullptr)
            return panel->GetTutorial() ? panel->GetTutorial()->GetFrame() : -1;
        const TLRTutorialManager* lessons = TLRTutorialManager::GetInstance();
        return lessons && lessons->GetCurrentStep() != kTutorialNone ? lessons->GetCurrentStep() : -1;
    }

    // Looks at the ship's level if there is one, else at the log ride's, and finds nothing locked
    // if there is neither.
    static bool IsAnythingLocked() {
        if (const TPSLevel* ship = TPSLevel::GetInstance())
            return std::any_of(ship->GetObjects().begin(), ship->GetObjects().end(),
                               [](const auto& object) { return object->mLocked; });
        const TLRLevel* level = TLRLevel::GetInstance();
        return level && std::any_of(level->GetObjects().begin(), level->GetObjects().end(),
                                    [](const auto& object) { return object->IsLocked(); });
    }

    // A failed ASSERT in here ends only this method. The test goes on, and its own wait for a step
    // or a hint fails next.
    void Start(int level) {
        if (level >= 9) OwnMachines(level);
        ChooseLevel(game, level);
        game.RunLua("SetLoadPart(2) LuaLoader()");
        const bool onShip = level <= kShipLevels;
        ASSERT_TRUE(game.RunUntilOn(onShip ? "ps_start_board" : "lr_start_board", 10));
        game.RunSeconds(1);
        game.RunLua(onShip ? "PS_HideStartPanel()" : "LR_HideStartPanel()");
        ASSERT_TRUE(game.RunUntilOn(onShip ? "ps_level" : "lr_level", 10));
    }

    TGameDriver game{BundleFolder(), {{}, {}, 40, !std::getenv("LESSON_PICTURES")}};
};

// Does for a moment what the hint asks for: taps, takes a guest by the finger, lets go.
class TPupil {
public:
    explicit TPupil(TGameDriver& game)
        : mGame(game) {}

    // The place an arrow points at decides what is done. A held guest comes first: the arrow after
    // the one at the line shows where to let go, and must not be taken for a tap or another grab.
    void Obey(const std::vector<THintPanel::TArrow>& arrows) {
        for (const THintPanel::TArrow& arrow : arrows) {
            const TPoint target = GetTarget(arrow);
            if (mHolding)
                Drop(target);
            else if (IsLine(target))
                Grab(target);
            else if (IsTable(target))
                Serve();
            else if (target.y < 700)
                mGame.Tap(target.x, target.y);
            mGame.RunFrames(3);
        }
        // Serve changes the chair with each call, so the two calls offer the thing to both guests
        // at the first table. The pauses let the heroine finish her errands.
        if (arrows.size() == 2 && !mHolding) { // one thing after the other, and then to whoever wants it
            mGame.RunSeconds(4);
            Serve();
            mGame.RunSeconds(3);
            Serve();
        }
        // A hint without arrows waits for a pan, and either of the two places may be the one.
        if (arrows.empty()) // whichever pan calls
            for (const int pan : {690, 610}) mGame.Tap(pan, 94);
        mGame.RunSeconds(0.5);
    }

    // A hand full of the wrong things would block the lesson for good. The seconds are for her way
    // to the bin.
    void EmptyHands() {
        const TVec2 bin = TRestaurantView::Make()->GetBin().place;
        mGame.Tap(int(bin.x), int(bin.y));
        mGame.RunSeconds(3);
    }

    // What nobody has asked for: the bin, all food, a table far away; and no patience to read
    void Blunder(const std::vector<THintPanel::TArrow>& arrows) {
        // The finger is still down on a guest. Tapping elsewhere would let go of it, and mHolding
        // would no longer be true to the game.
        if (mHolding) return;
        const auto         view = TRestaurantView::Make();
        // The last seat stands for the table far away.
        std::vector<TVec2> places = {view->GetBin().place, view->GetSeats().back()->GetCustomerPosition()};
        for (const TRestaurantView::TStock& stock : view->GetStock()) places.push_back(stock.thing.place);
        for (const TVec2& place : places) {
            mGame.Tap(int(place.x), int(place.y));
            mGame.RunFrames(10);
        }
        // Guests in the line are pulled to a fixed point instead of the seat the hint asks for.
        for (const THintPanel::TArrow& arrow : arrows)
            if (const TPoint target = GetTarget(arrow); IsLine(target))
                mGame.Drag(target.x, target.y, 600, 440);
    }

private:
    static TPoint GetTarget(const THintPanel::TArrow& arrow) { // what lies before its tip
        static constexpr TPoint kSteps[] = {{-35, 0}, {35, 0}, {0, -35}, {0, 35}};
        // The direction, 0 to 3, is the index into kSteps: left, right, up, down. An arrow of
        // direction 1 with its tip at 300, 200 means the point 335, 200.
        const TPoint            step = kSteps[arrow.direction];
        return {int(arrow.target.x) + step.x, int(arrow.target.y) + step.y};
    }
    static bool IsLine(const TPoint& point) { // in one world it is on the right
        // The table is taken out, as it could lie within the same margins.
        return (point.x < 150 || point.x > 874) && point.y > 400 && !IsTable(point);
    }
    static TPoint GetChair(bool left) { // at the first table
        const TVec2 place = TRestaurantView::Make()->GetSeats()[left ? 0 : 1]->GetCustomerPosition();
        return {int(place.x), int(place.y)};
    }
    static bool IsTable(const TPoint& point) {
        // Arrows that mean the whole table point exactly at the middle between its chairs: with
        // chairs at 400 and 500 only 450 counts. Rounding is the same on both sides, as all of it
        // is in whole numbers.
        return point.x == (GetChair(true).x + GetChair(false).x) / 2 && point.y > 400;
    }

    void Serve() { // one of them has ordered it
        // Odd calls go to the left chair, even ones to the right. The tap lands 12 beyond the
        // chair, on the side away from the table.
        const bool   left = ++mServed % 2;
        const TPoint chair = GetChair(left);
        mGame.Tap(chair.x + (left ? -12 : 12), chair.y - 10);
    }
    // The finger stays down until Drop, which the next arrow brings about.
    void Grab(const TPoint& place) {
        mGame.Press(place.x, place.y);
        mHolding = true;
    }
    void Drop(TPoint place) { // where only the table is meant: now the one chair, now the other
        // If the first chair does not take the guest, the next try goes to the other one. A chair
        // at 400 on the left is aimed at with 408, a little towards the table.
        if (IsLine(place) || IsTable(place)) {
            const bool   left = ++mDrops % 2;
            const TPoint chair = GetChair(left);
            place = {chair.x + (left ? 8 : -8), chair.y - 20};
        }
        mGame.Move(place.x, place.y);
        // The game must see the finger at its new place before it sees it lifted.
        mGame.RunFrames(3);
        mGame.Release();
        mHolding = false;
    }

    TGameDriver& mGame;
    // True between Grab and Drop. It has to match the finger in the game, since Obey chooses by
    // it.
    bool         mHolding = false;
    int          mDrops = 0, mServed = 0;
};

// Makes names such as Level6 and Level6Clumsily, which gtest wants unique and without blanks.
std::string GetName(const testing::TestParamInfo<std::tuple<TLevelLessons, bool>>& info) {
    return "Level" + std::to_string(std::get<0>(info.param).level) +
           (std::get<1>(info.param) ? "Clumsily" : "");
}

} // namespace

TEST_P(Lessons, LeadToTheirEnd) {
    const auto& [lessons, clumsily] = GetParam();
    Start(lessons.level);
    ASSERT_TRUE(game.RunUntil([] { return GetStep() >= 0; }, 3));
    TPupil pupil(game);
    int    step = -1, hints = 0, tries = 0;
    // The limit ends a lesson that never gets on; the check for -1 after the loop then fails
    // instead of the test hanging.
    for (int i = 0; i < 400 && GetStep() >= 0; ++i) {
        // A new step starts the count of tries again and brings the clumsy pupil's blunders, once
        // for each step. As step begins with -1, the first hint counts as new too.
        if (step != GetStep()) {
            step = GetStep();
            tries = 0;
            ++hints;
            // The first hint of level 6 at step 0 becomes 06_001_000.png in that folder.
            if (const char* folder = std::getenv("LESSON_PICTURES"))
                game.SavePicture(
                    str::getFormatted("%s/%02d_%03d_%03d.png", folder, lessons.level, hints, step)
                        .get_utf8());
            if (clumsily) pupil.Blunder(Panel()->GetArrows());
        }
        constexpr int kPatience = 5; // then it must be her full hands
        // On the 5th, 10th and 15th try of the same step her hands are emptied, and then the hint
        // is followed again. Rounds without a panel do not count.
        if (Panel() && ++tries % kPatience == 0) pupil.EmptyHands();
        if (Panel()) pupil.Obey(Panel()->GetArrows());
    }
    EXPECT_EQ(GetStep(), -1);
    EXPECT_FALSE(IsAnythingLocked());
    EXPECT_GE(hints, 2);
    // Who taps in vain for too long is let go, and gets the lesson another time.
    for (const std::string& name : lessons.names)
        EXPECT_TRUE(clumsily || cDataContainer::GetInstance()->GetInt("lesson_" + name, 0) == 1) << name;
    const TUserData* progress = TUserData::GetInstance();
    if (lessons.level == 1) { // it fills the evening, which is won by it
        EXPECT_GE(progress->mLevel.levelscore, progress->mGoal);
    }
    if (lessons.level == 6 && !clumsily) {
        EXPECT_EQ(progress->mLevel.customersserved, 1) << "the first car";
    }
    if (lessons.level == 7 && !clumsily) {
        for (const TSeat* seat : TRestaurantView::Make()->GetSeats())
            EXPECT_FALSE(seat->GetGuest() && seat->GetGuest()->GetPresent()) << "it was to be taken";
    }
    // The hints about machines are remembered in the progress and not under a lesson's name, so
    // these flags are what shows that they were given.
    if (lessons.level % 10 == 0) {
        EXPECT_EQ(progress->GetBlock().coffeeHintShown, 1);
        EXPECT_EQ(progress->GetBlock().heaterHintShown, 1);
    }
}
INSTANTIATE_TEST_SUITE_P(All, Lessons, testing::Combine(testing::ValuesIn(FindLessons()), testing::Bool()),
                         GetName);

// A fixture of its own, since gtest ties the parameters to the fixture's name, and the bool has
// another meaning here.
class LessonsLeft : public Lessons {};

// Those that are left leave nothing behind, and those that are skipped don't come again.
TEST_P(LessonsLeft, LeaveNothingBehind) {
    const auto& [lessons, afterTheFirstHint] = GetParam();
    const std::string family = lessons.level <= kShipLevels ? "PS_" : "LR_";
    TUserData*        progress = TUserData::GetInstance();
    // All four ways are tried in one game. Skipping has to be the last, because a skipped lesson
    // does not come again and the next Start would find none.
    for (const char* way : {"ToMap()", "ResetLevel(true)", "ToMainMenu()", "SkipTutorial()"}) {
        SCOPED_TRACE(way);
        // Otherwise the hints about machines would come only for the first of the ways.
        progress->GetBlock().coffeeHintShown = 0;
        Start(lessons.level);
        if (afterTheFirstHint) {
            ASSERT_TRUE(game.RunUntil([] { return Panel()->IsHintShown(); }, 10));
        }
        do game.RunLua(family + way);
        while (GetStep() >= 0); // a level may have several to skip
        EXPECT_FALSE(IsAnythingLocked());
        EXPECT_FALSE(Panel()->IsHintShown());
        EXPECT_EQ(cDataContainer::GetInstance()->GetInt("count_wrong_clicks", 0), 0);
        // Lets the game change its screen before the next Start, and after the last way lets the
        // evening run, which the check of mTimeLeft relies on.
        game.RunSeconds(3);
    }
    EXPECT_LT(progress->mTimeLeft, progress->mLevelTime);
    TUserData::TBlock& known = progress->GetBlock();
    // With the hints about machines marked as shown, a lesson that still comes could only be one
    // that was skipped.
    known.coffeeHintShown = known.jukeboxHintShown = known.chiliHintShown = known.heaterHintShown = 1;
    Start(lessons.level);
    game.RunSeconds(3);
    EXPECT_EQ(GetStep(), -1);
}
INSTANTIATE_TEST_SUITE_P(All, LessonsLeft,
                         testing::Combine(testing::ValuesIn(FindLessons()), testing::Bool()),
                         [](const auto& info) {
                             return "Level" + std::to_string(std::get<0>(info.param).level) +
                                    (std::get<1>(info.param) ? "AfterTheFirstHint" : "AtOnce");
                         });

class LessonsWait : public Lessons {};

TEST_P(LessonsWait, ForWhoLooksAwayButLockNobodyIn) {
    Start(std::get<0>(GetParam()).level);
    ASSERT_TRUE(game.RunUntil([] { return Panel()->IsHintShown(); }, 10));
    // Hands 121 seconds to the lesson alone, in one piece; the evening itself does not move on.
    const auto waitLong = [] {
        if (auto* ship = Panel()->GetCast<TPSPanelTutorial>())
            ship->Process(121);
        else
            TLRTutorialManager::GetInstance()->Update(121);
    };
    const int step = GetStep();
    waitLong();
    EXPECT_EQ(GetStep(), step);
    // Waiting by itself has not ended the lesson, and neither may these taps at a wrong place.
    // Only both together do.
    for (int i = 0; i < 3; ++i) {
        game.Tap(600, 480);
        game.RunFrames(3);
    }
    waitLong();
    EXPECT_EQ(GetStep(), -1);
    EXPECT_FALSE(IsAnythingLocked());
}
INSTANTIATE_TEST_SUITE_P(All, LessonsWait,
                         testing::Combine(testing::Values(TLevelLessons{1, {}}), testing::Values(false)),
                         GetName);

class LessonsInARow : public Lessons {};

// The lady who waits during the car's lesson is there for the sauce's, which needs her order.
TEST_P(LessonsInARow, EndAlsoForWhoServesTheNextOnesGuestFirst) {
    // The same key that the lesson sets to 1 when it has been learnt.
    const auto isLearnt = [](const char* name) {
        return cDataContainer::GetInstance()->GetInt(str("lesson_") + name, 0) == 1;
    };
    Start(6);
    ASSERT_TRUE(game.RunUntil([] { return TPSLevel::GetInstance()->IsCarAppeared(); }));
    game.RunFrames(5);
    const auto view = TRestaurantView::Make();
    for (const TSeat* seat : view->GetSeats()) {
        // The same lady is offered to each seat in turn, so each further round proves that the
        // seat before has refused her.
        ASSERT_FALSE(view->GetLine().EmptyQueue()) << "she has sat down";
        const TVec2 lady = view->GetLine().GetGroup(0)->GetGuests()[0]->GetPlace() - TVec2(0, 50),
                    chair = seat->GetCustomerPosition() - TVec2(0, 20);
        game.Press(int(lady.x), int(lady.y));
        game.Move(int(chair.x), int(chair.y));
        game.RunFrames(3);
        // She may be picked up during the car's lesson, only not seated.
        EXPECT_TRUE(view->GetLine().CustomerGrabbed());
        game.Release();
        game.RunFrames(3);
    }
    TRobot robot(game, TRobot::kGood); // serves whoever he can, and reads nothing
    // At most 120 turns of half a second, so a minute for both lessons.
    for (int i = 0; i < 120 && GetStep() >= 0; ++i) robot.Play(0.5);
    EXPECT_TRUE(isLearnt("car"));
    EXPECT_TRUE(isLearnt("sauce"));
    EXPECT_FALSE(IsAnythingLocked());
}
INSTANTIATE_TEST_SUITE_P(All, LessonsInARow,
                         testing::Combine(testing::Values(TLevelLessons{6, {}}), testing::Values(false)),
                         GetName);
