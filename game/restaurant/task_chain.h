#pragma once

#include <deque>
#include <set>

// What the heroine has been asked to do, in the order of the taps, and the numbered marks that show it. The same object may
// stand in it several times. The level owns the objects and outlives the chain.
template <class Object>
class TTaskChain {
public:
    void Add(Object* object) {
        ClearMarks();
        if (object) mWaiting.push_back(object);
        ResetMarks();
    }
    Object* TakeNext() { // null: nothing waits
        if (mWaiting.empty()) return nullptr;
        mTarget = mWaiting.front();
        mWaiting.pop_front();
        return mTarget;
    }
    void EndTarget() {
        ClearMarks();
        mTarget = nullptr;
        ResetMarks();
    }
    void DropWaiting() {
        for (const Object* object : std::set<const Object*>(mWaiting.begin(), mWaiting.end()))
            if (object != mTarget) object->DropPointer();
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

    Object*                    GetTarget() const { return mTarget; } // gone to or worked at
    const std::deque<Object*>& GetWaiting() const { return mWaiting; }
    int                        Count() const { return int(mWaiting.size()) + (mTarget != nullptr); }
    bool                       Empty() const { return !mTarget && mWaiting.empty(); }

    template <class Action>
    void ForEach(Action action) const { // the target first
        if (mTarget) action(mTarget);
        for (Object* object : mWaiting) action(object);
    }

private:
    Object*             mTarget = nullptr;
    std::deque<Object*> mWaiting;
};
