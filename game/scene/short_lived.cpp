/*
 * Ends objects in two steps: Finish and Destroy only mark entries, and Remove then deletes them,
 * so an object can finish itself in the middle of its own update.
 */
#include "game/scene/short_lived.h"

#include <algorithm>

void TShortLived::Update() {
    const size_t count = mAll.size();
    // The entry is copied because an update may add objects and so move the vector's storage.
    for (size_t i = 0; i < count && i < mAll.size(); ++i)
        if (const TEntry entry = mAll[i]; entry.update) entry.update(entry.object);
    Remove(nullptr);
}

void TShortLived::Clear() {
    Destroy(nullptr);
}

void TShortLived::Finish(void* object) {
    for (TEntry& entry : mAll)
        if (entry.object == object) entry.finished = true;
}

void TShortLived::Remove(TCall destroy) {
    for (size_t i = 0; i < mAll.size();) {
        const TEntry entry = mAll[i];
        if (!entry.finished || (destroy && entry.destroy != destroy)) {
            ++i;
            continue;
        }
        // Leaves the list before its destructor runs, which may use the list itself.
        mAll.erase(mAll.begin() + ptrdiff_t(i));
        entry.destroy(entry.object);
    }
}

void TShortLived::Destroy(TCall destroy) {
    for (TEntry& entry : mAll)
        if (!destroy || entry.destroy == destroy) entry.finished = true;
    Remove(destroy);
}
