#include "engine/core/thread.h"

#include "engine/core/system.h"

#include <system_error>
#include <thread>
#include <unistd.h>

namespace OV51 {

struct TThreadData {
    std::atomic<bool> stop{false};
    std::atomic<bool> ended{false};
    std::thread       thread;
};

TThread::TThread()
    : mData(std::make_unique<TThreadData>()) {}

TThread::~TThread() {
    KillThreadAndWait();
}

void TThread::StartTask(EPriority priority) {
    if (mData->thread.joinable()) {
        if (!mData->ended) return;
        mData->thread.join();
    }
    mData->ended = false;
    try {
        mData->thread = std::thread([this, priority] {
            qkSetThreadId();
            if (priority == kLow) nice(10); // this thread alone: the frames go first where cores are few
            Task(mData->stop);
            mData->ended = true;
        });
    } catch (const std::system_error& error) {
        qkWriteDbg(str::getFormatted("TThread: cannot start a thread: %s", error.what()));
    }
}

void TThread::ExitRequest() {
    mData->stop = true;
}

void TThread::KillThreadAndWait() {
    ExitRequest();
    if (mData->thread.joinable()) mData->thread.join();
    mData->stop = false;
}

} // namespace OV51
