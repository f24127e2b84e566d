#include "game/scene/env_object.h"

void TEnvObject::Process(float dt) {
    TStorage<TEnvObject, 0>::ForEach(&TEnvObject::Update, dt);
    TStorage<TEnvObject, 0>::Remove();
}
