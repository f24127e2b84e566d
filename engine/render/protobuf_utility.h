#pragma once

namespace OvProtoBuf {
class Color;
class Material;
} // namespace OvProtoBuf

namespace OV51 {

struct TColor;
struct TMaterial;

// Between the engine's values and those of the 3D containers' messages.
void ReadColorFromProto(const OvProtoBuf::Color& message, TColor& color);
void WriteColorToProto(const TColor& color, OvProtoBuf::Color& message);
void ReadMaterialFromProto(const OvProtoBuf::Material& message, TMaterial& material);
void WriteMaterialToProto(const TMaterial& material, OvProtoBuf::Material& message);

// Stored enumerations begin at 2 with the engine's first mode; 1 stands for every mode that they do not have.
constexpr int ModeToProto(int mode, int first, int last) {
    return mode >= first && mode <= last ? mode - first + 2 : 1;
}
constexpr int ModeFromProto(int stored, int first) {
    return stored >= 2 ? stored - 2 + first : -1;
}

} // namespace OV51
