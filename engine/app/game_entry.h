#pragma once

#include "engine/core/event.h"
#include "engine/core/platform.h"
#include "engine/windows/window_manager.h"

// The five functions that a game defines...
void OrvandelInit();                                                    // writes its configuration keys
bool OrvandelEnter(OV51::TPlatform* platform, const char* commandLine); // false: the game cannot start
bool OrvandelHandleEvent(OV51::TPlatform* platform, OV51::TEvent* event);
void OrvandelUpdate(float seconds);
void OrvandelExit();

// ...and how the engine calls them. They stand in the header because the game links the engine, not the other
// way round.
inline void qkPreInit() {
    OrvandelInit();
}
inline bool qkInit(const char* commandLine) {
    return OrvandelEnter(OV51::TPlatform::GetInstance(), commandLine);
}
inline bool qkEvent(const OV51::TEvent& event) {
    OV51::TEvent own = event;
    return OrvandelHandleEvent(OV51::TPlatform::GetInstance(), &own);
}
inline void qkDraw() {
    if (OV51::TWindowManager* windows = OV51::TWindowManager::GetInstance()) windows->DrawStack();
}
inline void qkShutDown() {
    OrvandelExit();
}
