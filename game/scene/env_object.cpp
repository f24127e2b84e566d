/*
 * Steps the pooled background objects; removal waits until the loop has ended.
 */
#include "game/scene/env_object.h"

void TEnvObject::Process(float dt) {
    TStorage<TEnvObject>::ForEach(&TEnvObject::Update, dt);
    TStorage<TEnvObject>::Remove();
}
