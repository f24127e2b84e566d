// What all minigames share: the lesson's locks, pictures that fly, and time that is won.

#include "engine/render/texture.h"
#include "game/minigames/mg_flight.h"
#include "game/minigames/mg_level.h"
#include "game/minigames/mg_tutorial.h"
#include "tests/support/game_scene.h"
#include "tests/support/restaurant_services.h"

using namespace OV51;

namespace {

// Steps the parts that minigames share by hand and compares them with values worked out
// beforehand. The description has one lesson step for each setting of lock_timer, in the order in
// which the lock test walks through them. That test and the one for flights move time themselves,
// while the one for won time runs a whole game scene and updates its level beside it. Flights
// register themselves in a storage and move when TShortLived::Update is called after the timers,
// so an empty storage tells that they have landed.
struct MinigameShell : testing::Test {
    TRestaurantServices mServices{
        {{"assets/config/minigame_flip_the_plate/tutorial.xml",
          "<tutorial><step name='collect_plate_1' delay='1' lock_timer='never'/>"
          "<step name='collect_plate_2' delay='1' lock_timer='show'/>"
          "<step name='collect_plate_3' delay='1' lock_timer='delay'/>"
          "<step name='collect_complete' delay='1' lock_timer='wait'/></tutorial>"}}};
};

} // namespace

TEST_F(MinigameShell, ALockHoldsFromItsPhaseToTheEndOfTheStep) {
    static constexpr bool kHolds[][3] = {// when it waits, in its delay, when it is shown
                                         {false, false, false},
                                         {false, false, true},
                                         {false, true, true},
                                         {true, true, true}};
    // Begins at the first step, which waits, so the rows of kHolds and the steps go along
    // together.
    TZVMgTutorial         tutorial(kFlipThePlate);
    for (const auto& [waiting, delayed, shown] : kHolds) {
        SCOPED_TRACE(tutorial.GetStep());
        EXPECT_EQ(tutorial.LockedTimer(), waiting);
        tutorial.Resume();
        // Each step has a delay of 1 second: 0.5 is still within it, and another 0.6 makes 1.1 and
        // shows the hint.
        tutorial.Update(0.5f);
        EXPECT_EQ(tutorial.LockedTimer(), delayed);
        tutorial.Update(0.6f);
        EXPECT_EQ(tutorial.LockedTimer(), shown);
        // The steps lock the timer alone; objects must stay free.
        EXPECT_FALSE(tutorial.LockedObjects());
        // Leads to the next step, which waits until Resume is called again.
        tutorial.SkipStep(false);
    }
    tutorial.SkipAll(false);
    EXPECT_FALSE(tutorial.LockedTimer());
}

TEST_F(MinigameShell, PicturesFlyInAnArcAtTheSameSpeed) {
    // Opens GetSprite to the test, which needs the picture's place in each frame.
    struct TFlight : TPooledMgFlight<TFlight> {
        TFlight(bool bendsToScene, const TVec2& from, const TVec2& to)
            : TPooledMgFlight({.layer = 1, .bendsToScene = bendsToScene}, "", from, to) {}
        using TMgFlight::GetSprite;
    };
    // The control point lies beside the middle of the straight way, a third of its length off. For
    // the second flight the middle is (500, 400) and the length 600, so it is 200 further down, at
    // (500, 600). At 80 pixels a frame that way takes 7.5 frames, rounded up to 8.
    const struct {
        bool  bendsToScene;
        TVec2 from, control, to;
        int   frames; // of 80 pixels each, until it has landed
    } kFlights[] = {{true, {100, 700}, {716.7f, 641.7f}, {900, 50}, 13}, // to the middle of the screen
                    {false, {800, 400}, {500, 600}, {200, 400}, 8}};     // down
    TUtils::GetInstance()->UpdateTimers(); // the first frame only sets the clocks
    for (const auto& [bendsToScene, from, control, to, frames] : kFlights) {
        const float length = (to - from).Length();
        // Not deleted here: the flight goes when it lands, so the pointer must not be used after
        // that.
        const auto* flight = new TFlight(bendsToScene, from, to);
        for (int frame = 1; frame <= frames; ++frame) {
            mServices.PassTime(100);
            TUtils::GetInstance()->UpdateTimers();
            ASSERT_FALSE(TStorage<TFlight>::Empty());
            // The last frame passes its time here but is updated after the loop, so the storage
            // can be checked just before landing.
            if (frame < frames) {
                TShortLived::Update();
                const float t = 80 * float(frame) / length;
                // A quadratic Bezier curve, with t the share of the straight distance covered so
                // far.
                const TVec2 place = from * ((1 - t) * (1 - t)) + control * (2 * t * (1 - t)) + to * (t * t);
                EXPECT_LT((flight->GetSprite()->GetPosition() - place).Length(), 0.2f);
            }
        }
        TShortLived::Update();
        EXPECT_TRUE(TStorage<TFlight>::Empty());
    }
}

// The clock has won time at once, the bar when the heart has brought it.
TEST_F(Scene, WonTimeIsShownWhenItsHeartLands) {
    struct TLevel : TZVMgLevel {
        TLevel()
            : TZVMgLevel(kFlipThePlate) {}
        using TZVMgLevel::GiveTime;
        // Finds the bar as the first child of the first sprite that has children, and compares the
        // part of its texture that is drawn with the whole. Gives -1 if there is no such sprite.
        float GetShown() const { // share of the whole time
            for (const auto& sprite : TSpriteHolder::GetInstance()->GetChildren())
                if (!sprite->GetChildren().empty()) {
                    const TSprite& bar = *sprite->GetChildren()[0];
                    return float(bar.mSpec.sourceRect.right) / float(bar.GetTexture()->GetWidth());
                }
            return -1;
        }
    };
    TZVMgTutorial tutorial(kFlipThePlate);
    tutorial.SkipAll(false);
    // Held by pointer so that it can be thrown away while a heart is still flying.
    auto       level = std::make_unique<TLevel>();
    const auto run = [&](float seconds) {
        for (; seconds > 0; seconds -= 0.02f) {
            mGame.RunFrames();
            TUtils::GetInstance()->UpdateTimers();
            level->Update(0.02f);
        }
    };
    EXPECT_EQ(level->GetShown(), 1);
    while (!level->IsPlaying()) run(0.1f);
    // Spends some time first, so there is room on the bar for what is won.
    run(20);
    const float before = level->GetTimeLeft(), whole = level->GetLevelTime();
    level->GiveTime(8, {100, 700});
    EXPECT_NEAR(level->GetTimeLeft(), before + 8, 0.01f);
    run(0.1f);
    // The heart is still on its way, so the bar stands about where it was.
    EXPECT_NEAR(level->GetShown(), before / whole, 0.02f);
    run(3);
    EXPECT_NEAR(level->GetShown(), level->GetTimeLeft() / whole, 0.01f);

    level->GiveTime(8, {100, 700}); // left before it lands
    level.reset();
    level = std::make_unique<TLevel>();
    // The heart of the level that was left must not reach the new one's bar, which starts full.
    EXPECT_EQ(level->GetShown(), 1);
}
