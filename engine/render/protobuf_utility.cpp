#include "engine/render/protobuf_utility.h"

#include "engine/core/color.h"
#include "engine/render/effect.pb.h"

namespace OV51 {

void ReadColorFromProto(const OvProtoBuf::Color& message, TColor& color) {
    TColor32 packed;
    packed.value = message.argb();
    color.Init(packed);
}

void WriteColorToProto(const TColor& color, OvProtoBuf::Color& message) {
    message.set_argb(TColor32(color).value);
}

} // namespace OV51
