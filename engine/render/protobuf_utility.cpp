/*
 * Copies colours and materials field by field between the engine's values and the container
 * messages. A colour passes through the packed 32 bits of a TColor32 both ways, so writing rounds
 * it to what fits there.
 */
#include "engine/render/protobuf_utility.h"

#include "engine/core/color.h"
#include "engine/render/effect.pb.h"
#include "engine/render/light.h"

namespace OV51 {

void ReadColorFromProto(const OvProtoBuf::Color& message, TColor& color) {
    TColor32 packed;
    packed.value = message.argb();
    color.Init(packed);
}

void WriteColorToProto(const TColor& color, OvProtoBuf::Color& message) {
    message.set_argb(TColor32(color).value);
}

// Protobuf hands out a default message for a colour that is not set, so no field keeps its earlier
// value.
void ReadMaterialFromProto(const OvProtoBuf::Material& message, TMaterial& material) {
    ReadColorFromProto(message.diffuse(), material.diffuse);
    ReadColorFromProto(message.ambient(), material.ambient);
    ReadColorFromProto(message.specular(), material.specular);
    ReadColorFromProto(message.emissive(), material.emission);
    material.power = message.power();
}

// The mutable accessors create the four colours in the message, even where they are zero.
void WriteMaterialToProto(const TMaterial& material, OvProtoBuf::Material& message) {
    WriteColorToProto(material.diffuse, *message.mutable_diffuse());
    WriteColorToProto(material.ambient, *message.mutable_ambient());
    WriteColorToProto(material.specular, *message.mutable_specular());
    WriteColorToProto(material.emission, *message.mutable_emissive());
    message.set_power(material.power);
}

} // namespace OV51
