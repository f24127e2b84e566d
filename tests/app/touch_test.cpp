/*
 * Checks how input is passed on in three places. The touch manager offers a touch to its handlers,
 * and the one that accepts holds it and gets the later phases until it ends or is given up. The
 * mouse converter turns several fingers into one mouse, and the event manager calls handlers by
 * event type. Recorders and lists keep what arrived in order, and the tests compare them whole.
 */
#include "engine/app/event_manager.h"
#include "engine/app/touch_manager.h"
#include "engine/app/touch_to_mouse.h"

#include <gtest/gtest.h>

#include <optional>

using namespace OV51;

namespace {

// No test registers a recorder, since constructing one is enough for it to be asked. A touch
// manager must therefore exist first, and the order of declaration is the order of age.
class TRecorder : public TTouchHandler {
public:
    explicit TRecorder(bool accepts = true)
        : accepts(accepts) {}
    bool HandleUncaptured(const TTouch& touch) override {
        offered.push_back(touch.phase);
        if (onOffer) onOffer();
        return accepts;
    }
    // Answering false gives the touch up again.
    bool HandleCaptured(const TTouch& touch) override {
        held.push_back(touch.phase);
        return keeps;
    }
    bool                  accepts, keeps = true;
    std::vector<int>      offered, held; // phases
    std::function<void()> onOffer;
};

bool Touch(int phase, uint32_t id = 1, int x = 0, int y = 0) {
    return TTouchManager::GetInstance()->ProcessTouches({{id, 0, phase, x, y}});
}

class TouchManager : public testing::Test {
    // Not used by name: while it exists, GetInstance has a manager to return.
    TTouchManager mManager;
};

class TouchToMouse : public testing::Test {
protected:
    using TSent = std::vector<std::pair<int, TPoint>>;

    TSent         mSent;
    // The first function answers true for a press alone, as if something had taken it. The second
    // reads mHeld only when it is called, so it doesn't matter that the member is declared later.
    TTouchToMouse mMouse{[this](const TEvent& event) {
                             mSent.emplace_back(event.type, event.point);
                             return event.type == TEvent::kMouseDown;
                         },
                         [this] { return mHeld; }};
    bool          mHeld = false; // something follows the mouse

    void Play(const TEvent::TTouchList& touches) {
        // Each touch goes in a call of its own, as separate events would.
        for (const TEvent::TTouchInfo& touch : touches) mMouse.ProcessTouches({touch});
    }
};

using Phases = std::vector<int>;

} // namespace

TEST_F(TouchManager, NewTouchesGoToTheNewestHandlerAndCancelledOnesToTheOldest) {
    TRecorder a, b;
    EXPECT_TRUE(Touch(TEvent::kBegan));
    EXPECT_TRUE(Touch(TEvent::kEnded));
    EXPECT_EQ(b.offered, Phases{TEvent::kBegan});
    EXPECT_EQ(b.held, Phases{TEvent::kEnded});
    EXPECT_TRUE(a.offered.empty());

    a.accepts = b.accepts = false;
    // Both refuse, so nobody holds this finger and its cancellation is offered afresh. It goes to
    // a first, which accepts, and b isn't asked.
    EXPECT_FALSE(Touch(TEvent::kBegan));
    a.accepts = b.accepts = true;
    b.offered.clear();
    EXPECT_TRUE(Touch(TEvent::kCancelled));
    EXPECT_EQ(a.offered, (Phases{TEvent::kBegan, TEvent::kCancelled}));
    EXPECT_TRUE(b.offered.empty());
    EXPECT_FALSE(Touch(TEvent::kMoved)); // gone
}

TEST_F(TouchManager, ALostCaptureIsOfferedAgain) {
    TRecorder a, b;
    Touch(TEvent::kBegan);
    b.keeps = b.accepts = false;
    // b gives the touch up on this movement, and the same movement is offered again: b refuses, a
    // accepts. The next one goes straight to a as its holder, so neither list of offers grows.
    EXPECT_TRUE(Touch(TEvent::kMoved));
    EXPECT_TRUE(Touch(TEvent::kMoved));
    EXPECT_EQ(b.offered, (Phases{TEvent::kBegan, TEvent::kMoved}));
    EXPECT_EQ(a.offered, Phases{TEvent::kMoved});
    EXPECT_FALSE(TTouchManager::GetInstance()->CaptureTouch(1, &b, true)); // nobody can steal one
    Touch(TEvent::kEnded);
}

TEST_F(TouchManager, ANewHandlerCancelsTheTouchesInProgress) {
    TRecorder b;
    Touch(TEvent::kBegan);
    // The mere arrival of c cancels what b holds. The finger's later phases then belong to nobody,
    // and c isn't offered them either.
    TRecorder c;
    EXPECT_EQ(b.held, Phases{TEvent::kCancelled});
    EXPECT_FALSE(Touch(TEvent::kMoved));
    EXPECT_FALSE(Touch(TEvent::kEnded));
    EXPECT_TRUE(c.offered.empty());
    EXPECT_EQ(b.held.size(), 1u);
}

TEST_F(TouchManager, AHandlerAtAnEarlierOnesAddressIsHeard) {
    std::optional<TRecorder> place;
    place.emplace();
    Touch(TEvent::kBegan);
    place.reset();
    EXPECT_FALSE(Touch(TEvent::kMoved));
    // The optional builds the new handler in the same storage, so a manager that knew holders by
    // address alone would take it for the earlier one.
    place.emplace();
    EXPECT_FALSE(Touch(TEvent::kMoved)); // the earlier one's finger
    EXPECT_TRUE(place->held.empty());
    EXPECT_TRUE(Touch(TEvent::kBegan, 2));
    EXPECT_EQ(place->offered, Phases{TEvent::kBegan});
    Touch(TEvent::kEnded, 2);
}

TEST_F(TouchManager, HandlersComeAndGoWhileTheyAreAsked) {
    std::optional<TRecorder> old(std::in_place), born;
    TRecorder                busy;
    // Runs in the middle of the offer: the older handler disappears and a new one appears. The new
    // one isn't offered this touch, but its arrival cancels touches in progress, including the one
    // that busy is just accepting.
    busy.onOffer = [&] {
        old.reset();
        born.emplace();
    };
    EXPECT_TRUE(Touch(TEvent::kBegan));
    EXPECT_TRUE(born->offered.empty());
    EXPECT_EQ(busy.held, Phases{TEvent::kCancelled}); // or it would wait for the finger's end for ever
}

TEST_F(TouchToMouse, ARestingFingerGivesWayToTheNext) {
    Play({{1, 0, TEvent::kBegan, 10, 20},
          {2, 0, TEvent::kMoved, 8, 8}, // a handler has it
          {1, 0, TEvent::kMoved, 11, 21},
          {3, 0, TEvent::kBegan, 30, 40},
          {1, 0, TEvent::kMoved, 12, 22},
          {1, 0, TEvent::kEnded, 12, 22},
          {3, 0, TEvent::kEnded, 31, 41},
          {4, 0, TEvent::kBegan, 5, 5}});
    // When finger 3 lands, finger 1 is released at its last place, 11, 21, and its later movement
    // and end are ignored. Finger 2 never began here, so it leaves no trace.
    EXPECT_EQ(mSent, (TSent{{TEvent::kMouseDown, {10, 20}},
                            {TEvent::kMouseMove, {11, 21}},
                            {TEvent::kMouseUp, {11, 21}},
                            {TEvent::kMouseDown, {30, 40}},
                            {TEvent::kMouseUp, {31, 41}},
                            {TEvent::kMouseDown, {5, 5}}}));
}

TEST_F(TouchToMouse, TapsWaitForAFingerThatCarriesSomething) {
    mHeld = true;
    Play({{1, 0, TEvent::kBegan, 10, 20},
          {2, 0, TEvent::kBegan, 30, 40},
          {2, 0, TEvent::kEnded, 31, 41},
          {3, 0, TEvent::kBegan, 50, 50},
          {3, 0, TEvent::kCancelled, 0, 0},
          {4, 0, TEvent::kBegan, 60, 60},
          {4, 0, TEvent::kMoved, 61, 61},
          {1, 0, TEvent::kMoved, 11, 21}});
    // Finger 1 keeps the mouse while something follows it, and the other fingers are only
    // remembered.
    EXPECT_EQ(std::exchange(mSent, {}),
              (TSent{{TEvent::kMouseDown, {10, 20}}, {TEvent::kMouseMove, {11, 21}}}));
    mHeld = false;
    Play({{1, 0, TEvent::kEnded, 12, 22}, {4, 0, TEvent::kEnded, 62, 62}});
    // Once finger 1 is up, the waiting touches are played in their order: the whole tap of finger
    // 2, nothing of the cancelled finger 3, then finger 4 up to its release.
    EXPECT_EQ(mSent, (TSent{{TEvent::kMouseUp, {12, 22}},
                            {TEvent::kMouseDown, {30, 40}},
                            {TEvent::kMouseUp, {31, 41}},
                            {TEvent::kMouseDown, {60, 60}},
                            {TEvent::kMouseMove, {61, 61}},
                            {TEvent::kMouseUp, {62, 62}}}));
}

TEST_F(TouchToMouse, ALostFingerPressesNothing) {
    // A leave instead of a release, so nothing is clicked. It carries the finger's last place and
    // not the 0, 0 of the cancellation.
    const TSent lost = {{TEvent::kMouseDown, {10, 20}}, {TEvent::kMouseLeave, {10, 20}}};
    for (const uint32_t id : {1u, TEvent::kAllTouches}) { // the latter when the window loses the focus
        mMouse.ProcessTouches({{1, 0, TEvent::kBegan, 10, 20}});
        mMouse.ProcessTouches({{id, 0, TEvent::kCancelled, 0, 0}});
        EXPECT_EQ(std::exchange(mSent, {}), lost);
    }

    // A handler that takes the finger over on its way
    TTouchManager manager;
    // It refuses at first, so the finger stays free and reaches the mouse. When it accepts the
    // movement, the mouse must learn of the loss although no cancellation is passed to it here.
    TRecorder     swipe(false);
    Touch(TEvent::kBegan);
    mMouse.ProcessTouches({{1, 0, TEvent::kBegan, 10, 20}});
    swipe.accepts = true;
    EXPECT_TRUE(Touch(TEvent::kMoved));
    EXPECT_EQ(mSent, lost);
}

TEST(EventManager, CallsInOrderAndForgetsTheDead) {
    struct THandler : TEventHandler {
        explicit THandler(std::function<void()> action)
            : action(std::move(action)) {}
        void                  HandleEvent(const TEvent&) override { action(); }
        std::function<void()> action;
    };
    TEventManager           manager;
    str                     calls;
    std::optional<THandler> b(std::in_place, [&] { calls += 'b'; });
    THandler                a([&] {
        calls += 'a';
        // Destroys the handler whose turn is next. The manager must skip it and still reach c,
        // hence "ac".
        b.reset();
    });
    THandler                c([&] { calls += 'c'; });
    for (TEventHandler* handler : std::initializer_list<TEventHandler*>{&a, &*b, &c})
        manager.RegisterEventHandler(handler, 5);
    TEvent event;
    event.type = 5;
    manager.HandleEvent(event);
    // Nobody has registered for this type, so the calls stay as they are.
    event.type = 6;
    manager.HandleEvent(event);
    EXPECT_EQ(calls, str("ac"));
}
