#pragma once

#include <atomic>
#include <memory>

namespace OV51 {

struct TThreadData;

// A thread whose work looks at a stop flag now and then. A subclass must call KillThreadAndWait in its own
// destructor: by the time this one runs, its Task is gone.
class TThread {
public:
    enum EPriority { kLow, kNormal, kHigh };

    TThread();
    virtual ~TThread();
    TThread(const TThread&) = delete;
    TThread& operator=(const TThread&) = delete;

    void         StartTask(EPriority priority = kNormal); // a thread that runs already goes on as it is
    virtual void Task(const std::atomic<bool>& stop) = 0;
    virtual void ExitRequest();
    void         KillThreadAndWait(); // harmless when it never started

private:
    std::unique_ptr<TThreadData> mData;
};

} // namespace OV51
