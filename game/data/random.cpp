/*
 * Passes each draw on to the platform's generator.
 */
#include "game/data/random.h"

#include "engine/core/platform.h"

using OV51::TPlatform;

float cRandom::RandFloat() {
    return TPlatform::GetInstance()->RandFloat();
}

// A draw of 0.25 between 2 and 6 gives 3.
float cRandom::RandFloatRange(float a, float b) {
    return a + (b - a) * RandFloat();
}

int cRandom::RandRange(int a, int b) {
    return TPlatform::GetInstance()->RandRange(a, b);
}
