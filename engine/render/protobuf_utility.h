#pragma once

namespace OvProtoBuf {
class Color;
}

namespace OV51 {

struct TColor;

// Between the engine's values and those of the 3D containers' messages.
void ReadColorFromProto(const OvProtoBuf::Color& message, TColor& color);
void WriteColorToProto(const TColor& color, OvProtoBuf::Color& message);

} // namespace OV51
