#pragma once

#include <list>
#include <vector>

namespace OV51 {

// One piece of per-frame work. The list that adopts a task owns it and deletes it once DoTask answers false.
class TTask {
public:
    enum ETaskContext { kUpdate = 0, kDraw = 1 };

    virtual ~TTask() = default;
    virtual bool Ready(ETaskContext) { return true; }
    virtual bool DoTask() = 0; // false: finished
};

// Runs its tasks in the order of their adoption. While it runs, tasks may adopt and orphan others, destroy the
// whole list or end themselves; what cannot happen at once happens at the end of the pass. Main thread only.
//
// The platform's own list runs three times a frame, twice to update and once to draw: what moves must go by
// time, never by the number of calls.
class TTaskList {
public:
    TTaskList() = default;
    ~TTaskList();
    TTaskList(const TTaskList&) = delete;
    TTaskList& operator=(const TTaskList&) = delete;

    bool AdoptTask(TTask* task);  // the list owns the task from here on
    bool OrphanTask(TTask* task); // gives it back; false when it is not in the list
    void DoAll(TTask::ETaskContext context);
    void DestroyAll();

private:
    bool                mRunning = false;
    std::list<TTask*>   mTasks;     // null where a task left during the pass
    std::vector<TTask*> mToDestroy; // after the pass
};

} // namespace OV51
