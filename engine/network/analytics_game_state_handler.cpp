/*
 * Turns status records into analytics events for a client that may be null, in which case nothing
 * is sent. The session starts with the handler and ends at its shutdown.
 */
#include "engine/network/analytics_game_state_handler.h"

namespace OV51 {

TAnalyticsGameStateHandler::TAnalyticsGameStateHandler(const str&                        gameId,
                                                       std::unique_ptr<TAnalyticsClient> client)
    : mClient(std::move(client)) {
    if (mClient) mClient->StartSession(gameId);
}

void TAnalyticsGameStateHandler::AddAnalyticsEventDescriptor(const str&              eventName,
                                                             const std::vector<str>& parameterNames) {
    // A second descriptor for the same event replaces the first.
    mDescriptors[eventName] = parameterNames;
}

void TAnalyticsGameStateHandler::ShutdownHandler() {
    if (mClient && !mShutDown) mClient->EndSession();
    TStatusBlocks::ShutdownHandler();
}

void TAnalyticsGameStateHandler::OnBlock(const str& name, const std::vector<str>& values) {
    const auto found = mDescriptors.find(name);
    if (!mClient || mShutDown || found == mDescriptors.end()) return;
    TAnalyticsClient::TParameters parameters;
    // The shorter list decides: three names and two values give two parameters, and values without
    // a name are dropped.
    for (size_t i = 0; i < std::min(values.size(), found->second.size()); ++i)
        parameters.emplace_back(found->second[i], values[i]);
    mClient->RecordEvent(name, parameters);
}

} // namespace OV51
