#pragma once

#include "game/scene/short_lived.h"

#include <functional>

// The short-lived objects of one class. Each enters itself in its constructor and says when it has ended; TShortLived
// does the rest:
//
//   TSteam::TSteam() { TStorage<TSteam>::Add(this); }
//   void TSteam::Update() { if (IsOver()) TStorage<TSteam>::Finish(this); }
//
// Whoever wants to count or reach them asks here. A class without a public Update() is moved by its owner, with ForEach
// and Remove.
template <class T, int N = 0>
class TStorage {
public:
    static void Add(T* object) {
        TShortLived::TCall update = nullptr;
        if constexpr (requires { object->Update(); })
            update = [](void* each) { static_cast<T*>(each)->Update(); };
        TShortLived::mAll.push_back({object, update, &Delete});
        mLive.push_back(object);
    }
    static void Finish(T* object) { TShortLived::Finish(object); } // deleted by the next Remove, once

    template <class Method, class... Args>
    static void ForEach(Method method, const Args&... args) {
        const size_t count = mLive.size();
        for (size_t i = 0; i < count && i < mLive.size(); ++i) std::invoke(method, *mLive[i], args...);
    }
    static void Remove() { TShortLived::Remove(&Delete); }
    static void DestroyAll() { TShortLived::Destroy(&Delete); }

    static int                    GetCount() { return int(mLive.size()); }
    static bool                   Empty() { return mLive.empty(); }
    static const std::vector<T*>& GetLive() { return mLive; } // oldest first

private:
    static void Delete(void* object) {
        std::erase(mLive, static_cast<T*>(object));
        delete static_cast<T*>(object);
    }

    static inline std::vector<T*> mLive;
};
