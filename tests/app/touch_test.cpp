#include "engine/app/event_manager.h"
#include "engine/app/touch_manager.h"
#include "engine/app/touch_to_mouse.h"
#include "engine/platform/game_routines.h"

#include <gtest/gtest.h>

#include <optional>

using namespace OV51;

namespace {

class TRecorder : public TTouchHandler {
public:
    explicit TRecorder(bool accepts = true)
        : accepts(accepts) {}
    bool HandleUncaptured(const TTouch& touch) override {
        offered.push_back(touch.phase);
        if (onOffer) onOffer();
        return accepts;
    }
    bool HandleCaptured(const TTouch& touch) override {
        held.push_back(touch.phase);
        return keeps;
    }
    bool                  accepts, keeps = true;
    std::vector<int>      offered, held; // phases
    std::function<void()> onOffer;
};

TEvent::TTouchList Touches(std::initializer_list<TEvent::TTouchInfo> touches) {
    TEvent::TTouchList list;
    for (const auto& touch : touches) list.PushBack(touch);
    return list;
}

bool Touch(int phase, uint32_t id = 1, int x = 0, int y = 0) {
    return TTouchManager::GetInstance()->ProcessTouches(Touches({{id, 0, phase, x, y}}));
}

using Phases = std::vector<int>;

} // namespace

TEST(TouchManager, NewTouchesGoToTheNewestHandlerAndCancelledOnesToTheOldest) {
    TRecorder a, b;
    EXPECT_TRUE(Touch(TEvent::kBegan));
    EXPECT_TRUE(Touch(TEvent::kEnded));
    EXPECT_EQ(b.offered, Phases{TEvent::kBegan});
    EXPECT_EQ(b.held, Phases{TEvent::kEnded});
    EXPECT_TRUE(a.offered.empty());

    a.accepts = b.accepts = false;
    EXPECT_FALSE(Touch(TEvent::kBegan));
    a.accepts = b.accepts = true;
    b.offered.clear();
    EXPECT_TRUE(Touch(TEvent::kCancelled));
    EXPECT_EQ(a.offered, (Phases{TEvent::kBegan, TEvent::kCancelled}));
    EXPECT_TRUE(b.offered.empty());
    EXPECT_FALSE(Touch(TEvent::kMoved)); // gone
}

TEST(TouchManager, ALostCaptureIsOfferedAgain) {
    TRecorder a, b;
    Touch(TEvent::kBegan);
    b.keeps = b.accepts = false;
    EXPECT_TRUE(Touch(TEvent::kMoved));
    EXPECT_TRUE(Touch(TEvent::kMoved));
    EXPECT_EQ(b.offered, (Phases{TEvent::kBegan, TEvent::kMoved}));
    EXPECT_EQ(a.offered, Phases{TEvent::kMoved});
    EXPECT_FALSE(TTouchManager::GetInstance()->CaptureTouch(1, &b, true)); // nobody can steal one
    Touch(TEvent::kEnded);
}

TEST(TouchManager, ANewHandlerCancelsTheTouchesInProgress) {
    TRecorder b;
    Touch(TEvent::kBegan);
    TRecorder c;
    EXPECT_EQ(b.held, Phases{TEvent::kCancelled});
    EXPECT_FALSE(Touch(TEvent::kMoved));
    EXPECT_FALSE(Touch(TEvent::kEnded));
    EXPECT_TRUE(c.offered.empty());
    EXPECT_EQ(b.held.size(), 1u);
}

TEST(TouchManager, AHandlerAtAnEarlierOnesAddressIsHeard) {
    std::optional<TRecorder> place;
    place.emplace();
    Touch(TEvent::kBegan);
    place.reset();
    EXPECT_FALSE(Touch(TEvent::kMoved));
    place.emplace();
    EXPECT_FALSE(Touch(TEvent::kMoved)); // the earlier one's finger
    EXPECT_TRUE(place->held.empty());
    EXPECT_TRUE(Touch(TEvent::kBegan, 2));
    EXPECT_EQ(place->offered, Phases{TEvent::kBegan});
    Touch(TEvent::kEnded, 2);
}

TEST(TouchManager, HandlersComeAndGoWhileTheyAreAsked) {
    std::optional<TRecorder> old(std::in_place), born;
    TRecorder                busy;
    busy.onOffer = [&] {
        old.reset();
        born.emplace();
    };
    EXPECT_TRUE(Touch(TEvent::kBegan));
    EXPECT_TRUE(born->offered.empty());
    EXPECT_EQ(busy.held, Phases{TEvent::kCancelled}); // or it would wait for the finger's end for ever
}

TEST(TouchToMouse, PlaysOneFingerAtATime) {
    std::vector<std::pair<int, TPoint>> sent;
    gGameRoutines.event = [&](const TEvent& event) {
        sent.emplace_back(event.type, event.point);
        return event.type == TEvent::kMouseDown;
    };
    TTouchToMouse& mouse = *TTouchToMouse::GetInstance();
    EXPECT_TRUE(mouse.ProcessTouches(Touches({{1, 0, TEvent::kBegan, 10, 20}})));
    EXPECT_FALSE(
        mouse.ProcessTouches(Touches({{2, 0, TEvent::kBegan, 7, 7}, {1, 0, TEvent::kMoved, 11, 21}})));
    EXPECT_FALSE(mouse.ProcessTouches(Touches({{2, 0, TEvent::kMoved, 8, 8}}))); // finger 1 is missing
    EXPECT_FALSE(mouse.ProcessTouches(Touches({{2, 0, TEvent::kMoved, 9, 9}})));
    gGameRoutines.event = nullptr;
    EXPECT_EQ(sent, (std::vector<std::pair<int, TPoint>>{{TEvent::kMouseDown, {10, 20}},
                                                         {TEvent::kMouseMove, {11, 21}},
                                                         {TEvent::kMouseUp, {11, 21}}}));
}

TEST(EventManager, CallsInOrderAndForgetsTheDead) {
    struct THandler : TEventHandler {
        explicit THandler(std::function<void()> action)
            : action(std::move(action)) {}
        void                  HandleEvent(const TEvent&) override { action(); }
        std::function<void()> action;
    };
    TEventManager::Create();
    TEventManager&          manager = *TEventManager::GetInstance();
    str                     calls;
    std::optional<THandler> b(std::in_place, [&] { calls += 'b'; });
    THandler                a([&] {
        calls += 'a';
        b.reset();
    });
    THandler                c([&] { calls += 'c'; });
    for (TEventHandler* handler : std::initializer_list<TEventHandler*>{&a, &*b, &c})
        manager.RegisterEventHandler(handler, 5);
    TEvent event;
    event.type = 5;
    manager.HandleEvent(event);
    event.type = 6;
    manager.HandleEvent(event);
    EXPECT_EQ(calls, str("ac"));
}

TEST(TouchToMouse, ACancelledFingerPressesNothing) {
    std::vector<int> sent;
    gGameRoutines.event = [&](const TEvent& event) { return sent.push_back(event.type), true; };
    TTouchToMouse& mouse = *TTouchToMouse::GetInstance();
    mouse.ProcessTouches(Touches({{1, 0, TEvent::kBegan, 10, 20}}));
    mouse.ProcessTouches(Touches({{99, 0, TEvent::kCancelled, 0, 0}})); // as when the window loses the focus
    gGameRoutines.event = nullptr;
    EXPECT_EQ(sent, (std::vector<int>{TEvent::kMouseDown, TEvent::kMouseLeave}));
}
