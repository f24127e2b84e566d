#pragma once

#include "engine/sound/output.h"

#include <AL/alc.h>

namespace OV51 {

// The system's default audio device through OpenAL.
class TOpenAlOutput : public TSoundOutput {
public:
    static std::unique_ptr<TOpenAlOutput> Create(); // null without a device

    ~TOpenAlOutput() override;
    std::unique_ptr<TSoundVoice> CreateVoice(int channels, int rate) override; // null when it has no more
    bool                         IsLost() const override;

private:
    TOpenAlOutput() = default;

    ALCdevice*  mDevice = nullptr;
    ALCcontext* mContext = nullptr;
};

} // namespace OV51
