#pragma once

// How long the last frame of the game took, in seconds: 0 while it is paused. All visual effects move by it.
float GetEffectTick();
