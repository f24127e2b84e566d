#pragma once

#include "game/scene/storage.h"

// Something that lives in the background of a room. Made with `new`; the room clears the pool when it ends.
class TEnvObject {
public:
    TEnvObject() { TStorage<TEnvObject>::Add(this); }
    virtual ~TEnvObject() = default;
    TEnvObject(const TEnvObject&) = delete;
    TEnvObject& operator=(const TEnvObject&) = delete;

    static void Process(float dt); // moves all, then removes those that asked to go

protected:
    virtual void Update(float dt) = 0;
    void         Leave() { TStorage<TEnvObject>::Finish(this); }
};
