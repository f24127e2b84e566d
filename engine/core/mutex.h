#pragma once

#include "engine/core/str.h"

#include <memory>

namespace OV51 {

struct TMutexData;

// A recursive lock with a time limit. TLock holds one for a scope.
class TMutex {
public:
    TMutex();
    virtual ~TMutex();
    TMutex(const TMutex&) = delete;
    TMutex& operator=(const TMutex&) = delete;

    bool Lock(int ms = -1); // -1: wait for ever
    void Unlock();          // without a lock: one line, nothing else
    str  GetName() const;

private:
    std::unique_ptr<TMutexData> mData;
};

class TLock {
public:
    explicit TLock(TMutex& mutex)
        : mMutex(mutex) {
        mMutex.Lock();
    }
    ~TLock() { mMutex.Unlock(); }
    TLock(const TLock&) = delete;
    TLock& operator=(const TLock&) = delete;

private:
    TMutex& mMutex;
};

} // namespace OV51
