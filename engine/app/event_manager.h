#pragma once

#include "engine/core/event.h"
#include "engine/core/singleton.h"

#include <map>
#include <vector>

// Hears of events by their type. Construction registers nothing; destruction leaves every list.
class TEventHandler {
public:
    virtual void HandleEvent(const OV51::TEvent& event) = 0;
    virtual ~TEventHandler();
};

// Carries events to objects that are not windows. Main thread only.
class TEventManager : public Singleton<TEventManager> {
public:
    static constexpr int kSwipeAtRest = 1000027; // a swipe gesture stopped scrolling

    void RegisterEventHandler(TEventHandler* handler, int type); // once for a type
    void UnregisterEventHandler(TEventHandler* handler);
    void HandleEvent(const OV51::TEvent& event); // in order of registration

private:
    std::map<int, std::vector<TEventHandler*>> mHandlers;
};
