#pragma once

#include "engine/sound/output.h"

namespace OV51 {

// Plays nothing, but takes as long over it as a device would, so that sounds still end on time.
class TSilentOutput : public TSoundOutput {
public:
    std::unique_ptr<TSoundVoice> CreateVoice(int channels, int rate) override;
    bool                         IsSilent() const override { return true; }
};

} // namespace OV51
