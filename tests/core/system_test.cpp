/*
 * Tests the services that rest on the operating system or on state shared by the whole process:
 * threads, the counting mutex, thread-local slots, machine ids, settings, time formatting and key
 * names. Where misuse is reported on stderr, Captured runs the action and returns that output for
 * comparison. Tests that set the shared fingerprint source or settings put them back at their end.
 */
#include "engine/core/config.h"
#include "engine/core/event.h"
#include "engine/core/mutex.h"
#include "engine/core/platform.h"
#include "engine/core/system.h"
#include "engine/core/thread.h"
#include "engine/core/tls.h"

#include <gtest/gtest.h>

#include <thread>

using namespace OV51;

namespace {

class TPoller : public TThread {
public:
    // The thread has to end here, while runs, id and stopped still exist; a base destructor would
    // run after they are gone.
    ~TPoller() override { KillThreadAndWait(); }
    void Task(const std::atomic<bool>& stop) override {
        ++runs;
        id = qkThreadId();
        while (!stop) std::this_thread::yield();
        // Set after the loop, so it shows that Task returned by itself once asked to stop.
        stopped = true;
    }
    std::atomic<int>  runs{0}, id{-1};
    std::atomic<bool> stopped{false};
};

str Captured(const std::function<void()>& action) {
    testing::internal::CaptureStderr();
    action();
    return testing::internal::GetCapturedStderr();
}

} // namespace

TEST(Thread, StopsWhenAskedAndStartsAgain) {
    // Killing a thread that was never started has to return instead of waiting for ever.
    TPoller().KillThreadAndWait(); // never started
    qkSetThreadId();
    TPoller poller;
    for (int round = 1; round <= 2; ++round) {
        poller.StartTask();
        poller.StartTask(); // runs already
        while (poller.runs < round) std::this_thread::yield();
        poller.KillThreadAndWait();
        // The second StartTask did not run the task again, or runs would be ahead of round.
        EXPECT_EQ(poller.runs, round);
        EXPECT_TRUE(poller.stopped);
    }
    // Each start takes a new id: with n for this thread the rounds get n + 1 and n + 2, and id
    // keeps the last.
    EXPECT_EQ(poller.id, qkThreadId() + 2);
}

TEST(Mutex, CountsItsLocksAndReportsMisuse) {
    TMutex mutex;
    EXPECT_EQ(mutex.GetName().find("OrvandelMutex."), 0);
    // The 14 letters of the prefix and 8 more.
    EXPECT_EQ(mutex.GetName().length_u(), 22);
    EXPECT_TRUE(mutex.Lock());
    // The owner may lock again, even with 0 as the argument; each lock then needs its own Unlock
    // before another thread can get in.
    EXPECT_TRUE(mutex.Lock(0));
    const str refused = Captured([&] {
        // The refusal needs a second thread, because on this one the lock would just be counted
        // again.
        std::thread([&] {
            EXPECT_FALSE(mutex.Lock(2));
            mutex.Unlock(); // not this thread's
        }).join();
    });
    EXPECT_EQ(refused, str::getFormatted("Failed to lock TMutex %s.\n"
                                         "TMutex::Unlock : Failed with error code Mutex not locked(1)\n",
                                         mutex.GetName()));
    mutex.Unlock();
    mutex.Unlock();
    EXPECT_NE(Captured([&] { mutex.Unlock(); }).find("does not have lock"), -1);
    // The surplus Unlock above must not upset the count: another thread still gets the lock at
    // once.
    std::thread([&] {
        EXPECT_TRUE(mutex.Lock(0));
        mutex.Unlock();
    }).join();
}

TEST(Tls, EachThreadHasItsOwnValue) {
    TQkTLS slot;
    slot.SetValue(-5);
    std::thread([&] {
        // A thread that has set nothing reads 0, not the -5 of the thread that made the slot.
        EXPECT_EQ(slot.GetValue(), 0);
        slot.SetValue(7);
    }).join();
    EXPECT_EQ(slot.GetValue(), -5);
}

TEST(System, IdsComeFromTheInstallationsBytes) {
    // Without a fingerprint source the first 16 digits are zeros and the computer id is empty.
    EXPECT_EQ(qkGenerateGUIDStr().substr(0, 16), str::dupchar(16, '0'));
    EXPECT_TRUE(qkGetComputerId().empty());
    qkSetFingerprintSource([](uint8_t out[8]) {
        for (int i = 0; i < 8; ++i) out[i] = uint8_t(i * 37 + 1);
        return true;
    });
    const str id = qkGetComputerId();
    EXPECT_EQ(id.length_u(), 16);
    EXPECT_EQ(id, qkGetComputerId());
    // The eight bytes in hexadecimal: 0 * 37 + 1 = 0x01, 1 * 37 + 1 = 0x26, up to 7 * 37 + 1 =
    // 260, cut to 0x04.
    EXPECT_EQ(qkGenerateGUIDStr().substr(0, 16), str("01264b7095badf04"));
    qkSetFingerprintSource(nullptr);
}

TEST(Config, ValuesWorkWithoutARootObject) {
    EXPECT_EQ(TPlatform::GetConfig("k", "fallback"), str("fallback"));
    TPlatform::SetConfig("k", "");
    // A value set to empty still counts as set, so the fallback does not apply.
    EXPECT_EQ(TPlatform::GetConfig("k", "fallback"), str());
    for (const auto& [value, enabled] :
         std::map<str, bool>{{"1", true}, {"3", true}, {"0", false}, {"true", false}}) {
        TPlatform::SetConfig("k", value);
        EXPECT_EQ(TPlatform::IsEnabled("k"), enabled) << value.get_utf8();
    }
    TConfig::Clear();
    EXPECT_FALSE(TConfig::Has("k"));
}

TEST(Platform, FormatTimeThatDoesNotFitIsEmpty) {
    EXPECT_EQ(TPlatform::FormatTime("%Y").length_u(), 4);
    EXPECT_EQ(TPlatform::FormatTime(str::dupchar(63, 'x')).length_u(), 63);
    // 63 letters fit; one more gives an empty text, not a shortened one.
    EXPECT_TRUE(TPlatform::FormatTime(str::dupchar(64, 'x')).empty());
}

TEST(Event, KeyNames) {
    EXPECT_EQ(TEvent::GetKeyName(13), str("Enter"));
    EXPECT_EQ(TEvent::GetKeyName(127), str("Backspace"));
    EXPECT_EQ(TEvent::GetKeyName(TEvent::kUp), str("Tab"));
    EXPECT_EQ(TEvent::GetKeyName(65), str("A"));
}
