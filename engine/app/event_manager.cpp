/*
 * Keeps a list of handlers for each event type and calls those of an event's type in turn.
 */
#include "engine/app/event_manager.h"

#include <algorithm>

TEventHandler::~TEventHandler() {
    // A handler may outlive the manager; then there is no list left to leave.
    if (TEventManager* manager = TEventManager::GetInstance()) manager->UnregisterEventHandler(this);
}

void TEventManager::RegisterEventHandler(TEventHandler* handler, int type) {
    mHandlers[type].push_back(handler);
}

void TEventManager::UnregisterEventHandler(TEventHandler* handler) {
    for (auto& [type, handlers] : mHandlers) {
        const auto found = std::find(handlers.begin(), handlers.end(), handler);
        // An emptied list stays in the map, so the iterator that HandleEvent holds remains valid.
        if (found != handlers.end()) handlers.erase(found);
    }
}

void TEventManager::HandleEvent(const OV51::TEvent& event) {
    const auto found = mHandlers.find(event.type);
    if (found == mHandlers.end()) return;
    // The copy drives the loop and the live list decides: a handler removed meanwhile is skipped,
    // one added meanwhile waits for the next event.
    const std::vector<TEventHandler*> handlers = found->second; // they may leave while they are called
    for (TEventHandler* handler : handlers)
        if (std::find(found->second.begin(), found->second.end(), handler) != found->second.end())
            handler->HandleEvent(event);
}
