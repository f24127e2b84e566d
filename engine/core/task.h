#pragma once

#include <list>
#include <utility>
#include <vector>

namespace OV51 {

class TTaskList;
class TTaskOwner;

// One piece of per-frame work. The list that adopts a task owns it and deletes it once DoTask answers false. What a
// task works for holds it by a TTaskHandle.
class TTask {
public:
    enum ETaskContext { kUpdate = 0, kDraw = 1 };

    TTask() = default;
    virtual ~TTask();
    TTask(const TTask&) = delete;
    TTask& operator=(const TTask&) = delete;

    virtual bool Ready(ETaskContext) { return true; }
    virtual bool DoTask() = 0; // false: finished

protected:
    bool HasHandle() const { return mOwner != nullptr; } // whoever held one may go while the task runs

private:
    friend TTaskList;
    friend TTaskOwner;

    TTaskList*  mList = nullptr;
    TTaskOwner* mOwner = nullptr;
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

    bool AdoptTask(TTask* task);  // the list owns the task from here on; it leaves the one it was in
    bool OrphanTask(TTask* task); // gives it back; false when it is not in the list
    void DoAll(TTask::ETaskContext context);
    void DestroyAll();

private:
    friend TTaskOwner;
    void End(TTask* task);

    bool                mRunning = false;
    std::list<TTask*>   mTasks;     // null where a task left during the pass
    std::vector<TTask*> mToDestroy; // after the pass
};

// Ends a task with the object that it works for, and knows when the task has ended by itself:
//
//   TTaskHandle<TMover> mMover;                                      a member of that object
//
//   mMover = TTaskHandle(new TMover(*this));
//   TPlatform::GetInstance()->AdoptTask(mMover.Get());
class TTaskOwner {
public:
    ~TTaskOwner() { Reset(); }
    TTaskOwner(const TTaskOwner&) = delete;
    TTaskOwner& operator=(const TTaskOwner&) = delete;

    void     Reset();
    explicit operator bool() const { return mTask != nullptr; }

protected:
    explicit TTaskOwner(TTask* task) { Hold(task); }
    void   Hold(TTask* task);
    TTask* Release();

    TTask* mTask = nullptr;

private:
    friend TTask;
};

template <class T = TTask>
class TTaskHandle : public TTaskOwner {
public:
    explicit TTaskHandle(T* task = nullptr)
        : TTaskOwner(task) {}
    TTaskHandle(TTaskHandle&& other) noexcept
        : TTaskOwner(other.Release()) {}
    TTaskHandle& operator=(TTaskHandle&& other) noexcept {
        TTask* task = other.Release();
        Reset();
        Hold(task);
        return *this;
    }

    T* Get() const { return static_cast<T*>(mTask); }
    T* operator->() const { return Get(); }
};

} // namespace OV51
