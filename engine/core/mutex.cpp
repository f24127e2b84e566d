/*
 * Wraps a recursive timed mutex and keeps the owning thread and the lock depth beside it. Lock
 * writes both once it holds the mutex; Unlock checks both first, so a call without a lock ends in
 * a debug line and leaves the mutex alone.
 */
#include "engine/core/mutex.h"

#include "engine/core/system.h"

#include <atomic>
#include <chrono>
#include <mutex>
#include <thread>

namespace OV51 {

struct TMutexData {
    std::recursive_timed_mutex   mutex;
    std::atomic<std::thread::id> owner;
    std::atomic<int>             depth{0};
    str                          name;
};

TMutex::TMutex()
    : mData(std::make_unique<TMutexData>()) {
    mData->name = str::getFormatted("OrvandelMutex.%08x", uint32_t(reinterpret_cast<uintptr_t>(mData.get())));
}

TMutex::~TMutex() = default;

bool TMutex::Lock(int ms) {
    // A limit of 0 tries once without waiting.
    if (ms < 0) {
        mData->mutex.lock();
    } else if (!mData->mutex.try_lock_for(std::chrono::milliseconds(ms))) {
        qkWriteDbg(str::getFormatted("Failed to lock TMutex %s.", mData->name));
        return false;
    }
    // Written with the mutex held. The owner may lock again: two Locks bring the depth to 2 and
    // need two Unlocks.
    mData->owner = std::this_thread::get_id();
    ++mData->depth;
    return true;
}

void TMutex::Unlock() {
    if (mData->depth == 0) {
        qkWriteDbg(str::getFormatted("Attempt to unlock %s by TMutexData 0x%08x that does not have lock.",
                                     mData->name, mData.get()));
        return;
    }
    if (mData->owner != std::this_thread::get_id()) {
        qkWriteDbg("TMutex::Unlock : Failed with error code Mutex not locked(1)");
        return;
    }
    // Last of all the mutex itself: behind it the next owner writes here.
    if (--mData->depth == 0) mData->owner = std::thread::id();
    mData->mutex.unlock();
}

str TMutex::GetName() const {
    return mData->name;
}

} // namespace OV51
