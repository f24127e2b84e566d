#pragma once

// Chance as the whole game draws it, from the platform's generator.
class cRandom {
public:
    static float RandFloat(); // from 0 up to, never reaching, 1
    static float RandFloatRange(float a, float b);
    static int   RandRange(int a, int b); // both ends included
};
