#pragma once

#include <algorithm>
#include <vector>

// The pool of one class of short-lived objects, such as a visual effect. Its objects are made with `new`; each enters
// itself in its constructor and says when it has ended. Whoever owns the scene moves and clears the pool:
//
//   new TZVFXNote();                                              anywhere in the game
//   TStorage<TZVFXNote, 0>::ForEach(&TZVFXNote::Update);          every frame
//   TStorage<TZVFXNote, 0>::Remove();
//   TStorage<TZVFXNote, 0>::DestroyAll();                         when the scene ends
//
// An update may make further objects, also of its own pool: their first update is the next frame's.
template <class T, int N = 0>
class TStorage {
public:
    static void Add(T* object) { mLive.push_back(object); }
    static void Finish(T* object) { // deleted by the next Remove, however often it is said
        if (std::find(mFinished.begin(), mFinished.end(), object) == mFinished.end())
            mFinished.push_back(object);
    }

    template <class Method, class... Args>
    static void ForEach(Method method, const Args&... args) {
        const size_t count = mLive.size();
        for (size_t i = 0; i < count && i < mLive.size(); ++i) (mLive[i]->*method)(args...);
    }
    static void Remove() {
        while (!mFinished.empty()) {
            T* object = mFinished.back();
            mFinished.pop_back();
            if (std::erase(mLive, object)) delete object;
        }
    }
    static void DestroyAll() {
        while (!mLive.empty()) {
            T* object = mLive.back();
            mLive.pop_back();
            delete object;
        }
        mFinished.clear();
    }

    static int                    GetCount() { return int(mLive.size()); }
    static bool                   Empty() { return mLive.empty(); }
    static const std::vector<T*>& GetLive() { return mLive; } // oldest first

private:
    static inline std::vector<T*> mLive, mFinished;
};
