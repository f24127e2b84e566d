/*
 * Chooses where sound goes: the OpenAL device, or else an output that merely keeps time, so that
 * Create, unlike OpenDevice, never returns null.
 */
#include "engine/sound/output.h"

#include "engine/core/system.h"
#include "engine/sound/openal/openal_output.h"
#include "engine/sound/silent_output.h"

namespace OV51 {

std::unique_ptr<TSoundOutput> TSoundOutput::OpenDevice() {
    return TOpenAlOutput::Create();
}

std::unique_ptr<TSoundOutput> TSoundOutput::Create() {
    if (std::unique_ptr<TSoundOutput> output = OpenDevice()) return output;
    qkWriteDbg("TSoundOutput::Create: no audio device, playing silently");
    return std::make_unique<TSilentOutput>();
}

} // namespace OV51
