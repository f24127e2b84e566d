/*
 * Tests timed tasks and the list that runs them. The Timed tests replace the engine's time source
 * with gNow, so time moves just when a test says so; Pass advances it, offers the task one turn
 * and returns how often it fired. The list tests use TStep, which writes its name to a log when it
 * runs and its name with a tilde when it is destroyed, so the log shows the order of runs and ends
 * while tasks add, remove or destroy each other in the middle of a pass.
 */
#include "engine/core/anim_task.h"
#include "engine/core/system.h"

#include <gtest/gtest.h>

#include <functional>

using namespace OV51;

namespace {

// Global, so that the time source below can read it without capturing anything.
uint32_t gNow = 0;

class TTick : public TAnimTask {
public:
    using TAnimTask::TAnimTask;
    bool Animate() override {
        ++fired;
        return true;
    }
    int fired = 0;
};

// A task that does what a test says and tells of its end.
class TStep : public TTask {
public:
    TStep(
        std::vector<str>& log, const char* name,
        std::function<bool(TStep*)> step = [](TStep*) { return true; })
        : mLog(log)
        , mName(name)
        , mStep(std::move(step)) {}
    ~TStep() override { mLog.push_back("~" + mName); }
    bool DoTask() override {
        mLog.push_back(mName);
        return mStep(this);
    }

private:
    // A reference, written to even by the destructor, so each test declares its log before
    // whatever owns the tasks.
    std::vector<str>&           mLog;
    str                         mName;
    std::function<bool(TStep*)> mStep;
};

class Timed : public testing::Test {
protected:
    void SetUp() override {
        // Starts away from 0, so code that mixes up an absolute time with a time passed shows
        // itself.
        gNow = 5000;
        qkSetTimeSource([] { return gNow; });
    }
    // The time source is shared by the process; left in place, it would freeze time for later
    // tests.
    void TearDown() override { qkSetTimeSource(nullptr); }

    // What one pass fires after so much time.
    static int Pass(TTick& task, uint32_t ms) {
        gNow += ms;
        const int before = task.fired;
        if (task.Ready(TTask::kUpdate)) task.DoTask();
        // The difference can exceed 1, since a single DoTask may call Animate several times to
        // catch up.
        return task.fired - before;
    }
};

} // namespace

TEST_F(Timed, CatchUpFiresWhatIsDueButDropsALongBacklog) {
    TTick task;
    task.SetDelay(10, TAnimTask::kCatchUp);
    EXPECT_EQ(Pass(task, 9), 0);
    // First due at 10 and now at 60, the task is 50 late: 50 / 10 = 5 firings in one pass.
    EXPECT_EQ(Pass(task, 51), 5); // 50 late
    EXPECT_EQ(Pass(task, 1500), 1);
    // The long backlog is dropped down to one delay, so the task is 10 overdue, not 1500.
    EXPECT_EQ(task.GetTimeUntilReady(), -10);
    // With a delay of 0, adding the delay until the present is reached would never end.
    task.SetDelay(0, TAnimTask::kCatchUp);
    EXPECT_EQ(Pass(task, 50), 1); // not for ever
}

TEST_F(Timed, FixedScheduleFiresOnceAPassUntilItHasCaughtUp) {
    TTick task;
    task.SetDelay(10, TAnimTask::kFixed);
    int fired = Pass(task, 50);
    // No time passes here; the task works off what it owes, one firing a pass, for 10, 20, 30, 40
    // and 50, and then stops.
    for (int pass = 0; pass < 10; ++pass) fired += Pass(task, 0);
    EXPECT_EQ(fired, 5);
}

TEST_F(Timed, DelaysFromEachFiringAndOnEveryPass) {
    TTick fromFiring;
    fromFiring.SetDelay(100, TAnimTask::kFromFiring);
    EXPECT_EQ(Pass(fromFiring, 112), 1);
    // Fired at 112, it is next due at 212. A fixed schedule would be due at 200 and would fire
    // now, at 208.
    EXPECT_EQ(Pass(fromFiring, 96), 0);
    EXPECT_EQ(Pass(fromFiring, 4), 1);

    TTick everyPass;
    everyPass.SetDelay(200, TAnimTask::kEveryPass);
    EXPECT_EQ(Pass(everyPass, 199), 0);
    // The delay holds back the first firing alone; afterwards each pass fires, even when no time
    // has passed.
    EXPECT_EQ(Pass(everyPass, 1) + Pass(everyPass, 0) + Pass(everyPass, 16), 3);
}

TEST_F(Timed, PausingAndChangingTheClockKeepWhatIsLeft) {
    const auto clock = TClock::Create();
    clock->Start();
    TTick task;
    task.SetDelay(100, TAnimTask::kFixed);
    EXPECT_EQ(Pass(task, 40), 0);
    // 40 of the 100 are used up. The 60 left move over to the new clock, although its time differs
    // from the engine's.
    task.SetClock(clock);
    clock->Pause();
    EXPECT_EQ(Pass(task, 500), 0);
    clock->Start();
    EXPECT_EQ(Pass(task, 59), 0);
    EXPECT_EQ(Pass(task, 1), 1);
    task.Pause();
    EXPECT_EQ(Pass(task, 500), 0);
    // A paused task reports -1, although much more time than its delay has passed.
    EXPECT_EQ(task.GetTimeUntilReady(), -1);
}

TEST_F(Timed, NoTimeIsTakenForAPause) {
    // The task falls due at 0xfffffffe + 1 = 0xffffffff, which has the same bits as -1 and must
    // still count as a time.
    gNow = 0xfffffffe;
    TTick task;
    task.SetDelay(1, TAnimTask::kFixed);
    EXPECT_EQ(Pass(task, 1), 1);
}

TEST_F(Timed, ClockStandsStillWhilePaused) {
    const auto clock = TClock::Create();
    gNow += 100;
    // A new clock stands still until it is started.
    EXPECT_EQ(clock->GetTime(), 0u);
    clock->Start();
    gNow += 500;
    // Pause returns whether the clock was paused already. The second call must not count the 3000
    // in between.
    EXPECT_FALSE(clock->Pause());
    gNow += 3000;
    EXPECT_TRUE(clock->Pause());
    clock->Start();
    EXPECT_EQ(clock->GetTime(), 500u);
    gNow += 20;
    EXPECT_EQ(clock->GetTime(), 520u);
    // Reset also stops the clock: the 20 before the next Start do not count.
    clock->Reset();
    gNow += 20;
    clock->Start();
    gNow += 7;
    EXPECT_EQ(clock->GetTime(), 7u);
}

TEST(TaskList, TasksComeAndGoWhileItRuns) {
    std::vector<str>       log;
    // Outside the block, so the task that left the list outlives it, and no "~leaves" reaches the
    // log.
    std::unique_ptr<TStep> orphan;
    {
        TTaskList list;
        TTask*    last = nullptr;
        list.AdoptTask(new TStep(log, "leaves", [&](TStep* self) {
            // Leaving hands ownership to the caller, so a second attempt finds nothing. The list
            // must not touch the task after its step, since orphan owns it by then.
            EXPECT_TRUE(list.OrphanTask(self));
            EXPECT_FALSE(list.OrphanTask(self));
            orphan.reset(self);
            return true;
        }));
        list.AdoptTask(new TStep(log, "ends", [&](TStep*) {
            // Taking out the very task that comes next and putting it back must neither break the
            // walk nor run it twice in this pass.
            list.OrphanTask(last);
            list.AdoptTask(last); // back in, behind the others
            return false;
        }));
        list.AdoptTask(last = new TStep(log, "last"));
        list.DoAll(TTask::kUpdate);
        list.DoAll(TTask::kUpdate);
        EXPECT_EQ(log, (std::vector<str>{"leaves", "ends", "~ends", "last", "last"}));
        log.clear();
    }
    EXPECT_EQ(log, std::vector<str>{"~last"});
}

TEST(TaskList, ATaskEndsWithItsHandle) {
    std::vector<str> log;
    TTaskList        list;
    const auto       stay = [](TStep*) { return true; };
    const auto       start = [&](const char* name, std::function<bool(TStep*)> action) {
        // The list runs the task, but the returned handle decides how long it lives; dropping the
        // result would end the task.
        TTaskHandle handle(new TStep(log, name, std::move(action)));
        list.AdoptTask(handle.Get());
        return handle;
    };
    TTaskHandle<TStep> waits = start("waits", stay);
    // Resets a task that has already run in this pass, then ends itself by returning false, which
    // empties its own handle too.
    TTaskHandle<TStep> ends = start("ends", [&](TStep*) { return waits.Reset(), false; });
    // Here the handle goes while its task's step is still running, so the task cannot be deleted
    // on the spot.
    TTaskHandle<TStep> endsItself = start("endsItself", [&](TStep*) { return endsItself.Reset(), true; });
    list.DoAll(TTask::kUpdate);
    EXPECT_FALSE(waits || ends || endsItself);
    list.DoAll(TTask::kUpdate);
    // Handles are empty at once, but their tasks die later: "~waits" comes after "endsItself" has
    // run.
    EXPECT_EQ(log, (std::vector<str>{"waits", "ends", "~ends", "endsItself", "~waits", "~endsItself"}));

    TTaskHandle<TStep> first = start("first", stay), second = std::move(first);
    EXPECT_FALSE(first);
    TTaskHandle(new TStep(log, "nowhere")); // in no list
    list.DestroyAll();
    // The list ended the task first, and the handle notices instead of keeping a dangling pointer.
    EXPECT_FALSE(second);
}

TEST(TaskList, DestroyedByItsOwnTaskEndsEachTaskOnce) {
    std::vector<str> log;
    TTaskList        list;
    list.AdoptTask(new TStep(log, "a", [&](TStep*) {
        list.DestroyAll();
        // Two reasons to end "a" meet here, DestroyAll and the false, yet "~a" may appear just
        // once, and "b" ends without having run.
        return false;
    }));
    list.AdoptTask(new TStep(log, "b"));
    list.DoAll(TTask::kUpdate);
    EXPECT_EQ(log, (std::vector<str>{"a", "~a", "~b"}));
}
