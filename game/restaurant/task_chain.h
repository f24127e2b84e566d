#pragma once

#include <deque>
#include <set>

// What the heroine has been asked to do, in the order of the taps, and the numbered marks that show it. The same object may
// stand in it several times. The level owns the objects and outlives the chain.
template <class Object>
class TTaskChain {
public:
    // mayBeInVain: what it is for may not be there when she comes, and then only this one task is lost
    void Add(Object* object, bool mayBeInVain = false) {
        ClearMarks();
        if (object) mWaiting.push_back({object, mayBeInVain});
        ResetMarks();
    }
    Object* TakeNext() { // null: nothing waits
        if (mWaiting.empty()) return nullptr;
        mTarget = mWaiting.front();
        mWaiting.pop_front();
        mWaited = 0;
        return mTarget.object;
    }
    // At the target, for what will be ready in so many seconds. True: she stands there in this frame and tries again.
    bool WaitAtTarget(float seconds, float dt) {
        constexpr float kPatience = 1; // for all that she waits for there
        if (seconds > kPatience || mWaited >= kPatience) return false;
        mWaited += dt;
        return true;
    }
    void EndTarget() {
        ClearMarks();
        mTarget = {};
        ResetMarks();
    }
    void FailTarget() { // her plans are void
        if (!mTarget.mayBeInVain) DropWaiting();
    }
    void DropWaiting() {
        std::set<const Object*> dropped;
        for (const TTask& task : mWaiting)
            if (task.object != mTarget.object && dropped.insert(task.object).second)
                task.object->DropPointer();
        ClearMarks();
        mWaiting.clear();
        ResetMarks();
    }

    void ClearMarks() {
        ForEach([](Object* object) { object->SetPointer(false, 0); });
    }
    void ResetMarks() {
        int number = 0;
        ForEach([&](Object* object) { object->SetPointer(true, ++number); });
    }

    Object* GetTarget() const { return mTarget.object; } // gone to or worked at
    int     Count() const { return int(mWaiting.size()) + (mTarget.object != nullptr); }

    int Count(const Object* object) const {
        int count = 0;
        ForEach([&](const Object* each) { count += each == object; });
        return count;
    }
    int CountAtEnd(const Object* object) const { // how often in a row it is what she does last
        int count = 0;
        ForEach([&](const Object* each) { count = each == object ? count + 1 : 0; });
        return count;
    }

    template <class Action>
    void ForEach(Action action) const { // the target first
        if (mTarget.object) action(mTarget.object);
        for (const TTask& task : mWaiting) action(task.object);
    }

private:
    struct TTask {
        Object* object = nullptr;
        bool    mayBeInVain = false;
    };
    TTask             mTarget;
    std::deque<TTask> mWaiting;
    float             mWaited = 0; // at the target
};
