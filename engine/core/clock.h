#pragma once

#include "engine/core/class_registry.h"

#include <cstdint>
#include <memory>

namespace OV51 {

// A millisecond clock that can stand still, shared by everything that pauses together. Made paused at 0.
class TClock : public std::enable_shared_from_this<TClock> {
    OV_ROOT_CLASS(TClock)
public:
    static std::shared_ptr<TClock> Create();
    virtual ~TClock() = default;

    virtual void     Start();
    virtual bool     Pause(); // true when it stood already
    virtual void     Reset(); // to 0, paused
    virtual uint32_t GetTime();
    virtual void     SetTime(uint32_t ms);

    bool IsPaused() const { return mPaused; }

protected:
    TClock() = default;

private:
    bool     mPaused = true;
    bool     mStarted = false;
    uint32_t mPlatformTimeAtSet = 0;
    uint32_t mSetTime = 0;
    uint32_t mPauseTime = 0;
    uint32_t mTotalPaused = 0;
};

} // namespace OV51
