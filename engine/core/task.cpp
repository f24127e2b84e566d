#include "engine/core/task.h"

#include <algorithm>
#include <utility>

namespace OV51 {

TTask::~TTask() {
    if (mOwner) mOwner->mTask = nullptr;
}

void TTaskOwner::Hold(TTask* task) {
    mTask = task;
    if (mTask) mTask->mOwner = this;
}

TTask* TTaskOwner::Release() {
    if (mTask) mTask->mOwner = nullptr;
    return std::exchange(mTask, nullptr);
}

void TTaskOwner::Reset() {
    TTask* task = Release();
    if (task && task->mList)
        task->mList->End(task);
    else
        delete task;
}

TTaskList::~TTaskList() {
    DestroyAll();
}

bool TTaskList::AdoptTask(TTask* task) {
    if (task->mList) task->mList->OrphanTask(task);
    task->mList = this;
    mTasks.push_back(task);
    return true;
}

bool TTaskList::OrphanTask(TTask* task) {
    const auto found = std::find(mTasks.begin(), mTasks.end(), task);
    if (!task || found == mTasks.end()) return false;
    if (mRunning)
        *found = nullptr; // the pass holds places in the list
    else
        mTasks.erase(found);
    task->mList = nullptr;
    return true;
}

void TTaskList::End(TTask* task) {
    if (!OrphanTask(task)) return; // it is ending already
    if (mRunning)
        mToDestroy.push_back(task); // it may be the one that runs
    else
        delete task;
}

void TTaskList::DoAll(TTask::ETaskContext context) {
    mRunning = true;
    for (auto it = mTasks.begin(); it != mTasks.end();) {
        const auto   place = it++;
        TTask* const task = *place;
        if (!task || !task->Ready(context) || task->DoTask()) continue;
        // It may have asked for its own end in other ways as well; it ends once.
        *place = nullptr;
        const auto queued = std::find(mToDestroy.begin(), mToDestroy.end(), task);
        if (queued != mToDestroy.end()) mToDestroy.erase(queued);
        delete task;
    }
    mRunning = false;
    mTasks.remove(nullptr);
    for (const std::vector<TTask*> ended = std::exchange(mToDestroy, {}); TTask * task : ended) delete task;
}

void TTaskList::DestroyAll() {
    if (mRunning) {
        for (TTask*& task : mTasks)
            if (task) mToDestroy.push_back(std::exchange(task, nullptr));
        return;
    }
    while (!mTasks.empty()) { // a task that dies may still adopt or orphan others
        TTask* const task = mTasks.front();
        mTasks.pop_front();
        delete task;
    }
}

} // namespace OV51
