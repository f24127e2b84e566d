#pragma once

#include "engine/network/status_blocks.h"

#include <map>
#include <memory>

namespace OV51 {

// A service that counts what players do. There is none in this program; whoever deploys it with one brings his own.
class TAnalyticsClient {
public:
    using TParameters = std::vector<std::pair<str, str>>;

    virtual ~TAnalyticsClient() = default;
    virtual void StartSession(const str& gameId) = 0;
    virtual void RecordEvent(const str& name, const TParameters& parameters) = 0;
    virtual void EndSession() = 0;
};

// Sends on as analytics events those of the game's status records that have a descriptor: the record's values in
// order, under the descriptor's names.
class TAnalyticsGameStateHandler : public TStatusBlocks {
public:
    explicit TAnalyticsGameStateHandler(const str&                        gameId,
                                        std::unique_ptr<TAnalyticsClient> client = nullptr);

    void AddAnalyticsEventDescriptor(const str& eventName, const std::vector<str>& parameterNames);
    void ShutdownHandler() override;

protected:
    void OnBlock(const str& name, const std::vector<str>& values) override;

private:
    std::unique_ptr<TAnalyticsClient> mClient;
    std::map<str, std::vector<str>>   mDescriptors;
};

} // namespace OV51
