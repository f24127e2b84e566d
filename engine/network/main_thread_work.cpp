#include "engine/network/main_thread_work.h"

#include "engine/core/mutex.h"

#include <utility>
#include <vector>

namespace OV51 {

namespace {

struct TQueue {
    TMutex                             lock;
    std::vector<std::function<void()>> work;
    void (*wake)() = nullptr;
};

TQueue& Queue() {
    static auto& queue = *new TQueue; // the last threads may outlive static objects
    return queue;
}

} // namespace

void RunOnMainThread(std::function<void()> work) {
    TQueue& queue = Queue();
    TLock   lock(queue.lock);
    queue.work.push_back(std::move(work));
    if (queue.wake) queue.wake();
}

void DoMainThreadWork() {
    std::vector<std::function<void()>> work;
    {
        TLock lock(Queue().lock);
        work.swap(Queue().work);
    }
    for (const auto& each : work) each();
}

void SetMainThreadWaker(void (*wake)()) {
    TLock lock(Queue().lock);
    Queue().wake = wake;
}

} // namespace OV51
