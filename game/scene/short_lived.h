#pragma once

#include <vector>

// All short-lived objects of the scene, such as visual effects: made with `new` by anybody, held by nobody, of any class
// (storage.h tells how a class joins). The window of the scene moves and ends them without knowing which there are:
//
//   new TZVFXNote();                   anywhere in the game
//   TShortLived::Update();             every frame
//   TShortLived::Clear();              when the scene ends, before what they point to
//
// An update may make further objects: their first update is the next frame's. Main thread only.
class TShortLived {
public:
    static void Update(); // each one's own Update(), if it has a public one; then those that have finished go
    static void Clear();  // the oldest first, so that what an object made in its time outlives it
    static bool Empty() { return mAll.empty(); }

private:
    template <class T, int N>
    friend class TStorage;

    using TCall = void (*)(void* object);
    struct TEntry {
        void* object;
        TCall update; // may be null
        TCall destroy;
        bool  finished = false;
    };
    static void Finish(void* object);
    static void Remove(TCall destroy); // of the class that is destroyed so; null: of all
    static void Destroy(TCall destroy);

    static inline std::vector<TEntry> mAll; // oldest first
};
