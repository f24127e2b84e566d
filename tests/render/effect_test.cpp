/*
 * Effects are written to protobuf messages, read back and compared, and damaged or odd messages
 * are read to see what is left of them. Write serializes an effect, and Read parses bytes and
 * creates an effect from them, keeping in mSaid what went to stderr. Texture names are resolved
 * against the container's path and the memory files that the fixture registers. The last test does
 * the same round trip for single colors.
 */
#include "engine/render/effect.h"

#include "engine/core/color.h"
#include "engine/files/file.h"
#include "engine/render/effect.pb.h"
#include "engine/render/inking_effect.h"
#include "engine/render/protobuf_utility.h"
#include "engine/render/texture.h"
#include "engine/render/toon_shading_effect.h"
#include "tests/support/folders.h"

#include <gtest/gtest.h>

using namespace OV51;

namespace {

class StoredEffects : public testing::Test {
protected:
    // The textures only need to exist by name. There is a wood.png both in models and at the top,
    // so a test can tell which of them was found.
    StoredEffects() {
        for (const char* name : {"models/wood.png", "wood.png", "ui/cloth.png"})
            TFile::AddMemoryFile(name, "", 1);
    }
    // Drops the registered names, so that the next test starts with its own.
    ~StoredEffects() override { TFile::ShutDownFileSystem(); }

    // What a container with these bytes gives; mSaid gets the lines.
    std::shared_ptr<TEffect> Read(const std::string& bytes, const str& container = "models/chair.p3d") {
        OvProtoBuf::Effect message;
        EXPECT_TRUE(message.ParseFromString(bytes));
        // Only the creation is captured, not what the parser may say before it.
        testing::internal::CaptureStderr();
        auto effect = TEffect::Create(container, message);
        mSaid = testing::internal::GetCapturedStderr();
        return effect;
    }
    static std::string Write(const TEffect& effect) {
        OvProtoBuf::Effect message;
        effect.CopyToP3dEffect(message);
        return message.SerializeAsString();
    }

    std::string mSaid;
};

} // namespace

TEST_F(StoredEffects, ComeBackAsTheyWere) {
    using TState = TEffect::TState;
    const struct {
        // A pointer to a member lets one loop go through all five fields.
        int TState::*mode;
        int          first, last; // that a container can hold
    } kModes[] = {{&TState::blendMode, 0, 4},
                  {&TState::cullMode, 1, 3},
                  {&TState::filteringMode, 0, 1},
                  {&TState::textureMapModeU, 0, 2},
                  {&TState::textureMapModeV, 0, 2}};
    for (const auto& [mode, first, last] : kModes) {
        // Goes past both ends of every range. A value outside comes back as -1: cull mode 2 stays
        // 2, while 0 and 4 become -1. Comparing whole states also shows that no neighbouring field
        // changes.
        for (int value = -1; value <= 7; ++value) {
            const auto effect = T2dEffect::Create();
            effect->State().*mode = value;
            TState expected = effect->State();
            expected.*mode = value >= first && value <= last ? value : -1;
            const auto read = Read(Write(*effect));
            ASSERT_TRUE(read);
            EXPECT_TRUE(read->State() == expected) << &mode - &kModes[0].mode << ": " << value;
        }
    }

    const auto first = T2dEffect::Create();
    const auto second = std::make_shared<TEffect>();
    first->SetTexture(TTexture::Get("ui/cloth.png"));
    // A chain of two classes with different states: every pass has to come back with its own class
    // and state, not with those of the first.
    first->SetNextPass(second);
    second->Set3dDefaults();
    second->State().colorWrite = false;
    const auto read = Read(Write(*first));
    EXPECT_STREQ(read->GetTypeName(), "T2dEffect");
    ASSERT_TRUE(read->GetTexture());
    EXPECT_EQ(read->GetTexture()->GetName(), "ui/cloth.png");
    ASSERT_TRUE(read->GetNextPass());
    EXPECT_STREQ(read->GetNextPass()->GetTypeName(), "TEffect");
    EXPECT_TRUE(read->GetNextPass()->State() == second->State());
}

TEST_F(StoredEffects, OfModelsComeBackAsTheyWere) {
    // The colors all differ, so that two swapped fields would show.
    const TMaterial material{{1, 0, 0, 1}, {0, 1, 0, 1}, {0, 0, 1, 1}, {1, 1, 0, 0}, 20};
    TInkingEffect   ink;
    ink.Lighting().material = material;
    ink.Lighting().ambientColor = {0, 1, 1, 0};
    ink.Lighting().useAmbientColor = true;
    ink.SetShadeMode(T3dEffect::kShadeFlat);
    ink.SetTexture(TTexture::Get("ui/cloth.png?stretch"));
    ink.mColor = {1, 0, 1, 1};
    ink.mWidth = 2.5f;
    // The cast gives null if the effect comes back as a mere base class, and the assertion below
    // then stops the test.
    const auto read = std::dynamic_pointer_cast<TInkingEffect>(Read(Write(ink)));
    ASSERT_TRUE(read);
    EXPECT_TRUE(read->Lighting() == ink.Lighting());
    EXPECT_EQ(read->GetShadeMode(), T3dEffect::kShadeFlat);
    EXPECT_EQ(read->mColor, ink.mColor);
    EXPECT_EQ(read->mWidth, 2.5f);
    ASSERT_TRUE(read->GetTexture());
    EXPECT_EQ(read->GetTexture()->GetName(), "ui/cloth.png?stretch");
    OvProtoBuf::Effect message;
    read->CopyToP3dEffect(message);
    // The texture read back has "?stretch" in its name, yet the stored name is bare, so the option
    // does not travel in this field.
    EXPECT_EQ(message.basiceffect().texturename(), "ui/cloth.png");

    message.Clear();
    message.mutable_toonshadingeffect()->set_texturename("wood.png");
    message.mutable_toonshadingeffect()->set_luminancetexturename("../wood.png");
    WriteMaterialToProto(material, *message.mutable_toonshadingeffect()->mutable_material());
    const auto toon = std::dynamic_pointer_cast<TToonShadingEffect>(Read(message.SerializeAsString()));
    ASSERT_TRUE(toon && toon->GetTexture());
    EXPECT_EQ(toon->GetTexture()->GetName(),
              "wood.png"); // by its name alone, though there is one beside the file
    // Seen from models, the path would lead to the existing wood.png, but a luminance texture is
    // not looked up that way either.
    EXPECT_EQ(toon->GetLuminanceTexture(), nullptr);
    EXPECT_TRUE(toon->Lighting().material == material);
}

TEST_F(StoredEffects, AreOfTheClassThatTheirPartsName) {
    // The length is given because a C string would end at the zero byte. Serialized messages can
    // be joined by appending, which is how the cases below combine parts.
    const std::string abstract("\x0a\x00", 2), basic("\x12\x00", 2), flat("\x1a\x00", 2),
        solid("\x22\x00", 2), toon("\x2a\x00", 2), inking("\x32\x00", 2);
    // The most specific part decides, wherever it stands: it comes last in the third accepted case
    // and first in the toon and inking ones. A basic part with nothing more specific is refused
    // with a message, an empty message silently.
    const struct {
        std::string bytes;
        const char* type; // none: refused
        const char* said;
    } kCases[] = {
        {"", nullptr, ""},
        {abstract, "TEffect", ""},
        {abstract + basic, nullptr,
         "An un-subclassed TBasicEffect was found in the p3d file.  TBasicEffects cannot be instantiated.\n"},
        {abstract + basic + flat, "T2dEffect", ""},
        {flat + solid, "T3dEffect", ""},
        {toon + solid, "TToonShadingEffect", ""},
        {inking + toon, "TInkingEffect", ""},
    };
    for (const auto& [bytes, type, said] : kCases) {
        const auto effect = Read(bytes);
        EXPECT_EQ(str(effect ? effect->GetTypeName() : "none"), str(type ? type : "none"));
        EXPECT_NE(mSaid.find(said), std::string::npos) << mSaid;
        // An empty text is found in anything, so the check above proves nothing for the quiet
        // cases. This one demands that they really say nothing.
        EXPECT_EQ(mSaid.empty(), !*said) << mSaid;
    }
}

TEST_F(StoredEffects, FindTheirTexturesInTheBundleOnly) {
    const str disk = "::" + TestsFolder() + "/bundle/assets/";
    // Makes sure that the file is there, so that the last two cases fail by rule and not because
    // nothing was found.
    ASSERT_TRUE(TFile::Exists(disk + "people/../pictures/cake.png"));
    // A name is tried beside the container first, which is why models/wood.png wins over wood.png,
    // and then as it stands. Paths that climb with ".." or lead to the disk find nothing, even if
    // the container itself lies there.
    const struct {
        str container, texture, found;
    } kCases[] = {
        {"models/chair.p3d", "wood.png", "models/wood.png"},
        {"chair.p3d", "wood.png", "wood.png"},
        {"models/chair.p3d", "ui/cloth.png", "ui/cloth.png"},
        {"models/chair.p3d", "../wood.png", ""},
        {"models/chair.p3d", "", ""},
        {"models/chair.p3d", std::string("\xff\0\xc3", 3), ""},
        {"models/chair.p3d", disk + "pictures/cake.png", ""},
        {disk + "people/chair.p3d", "../pictures/cake.png", ""},
    };
    for (const auto& [container, texture, found] : kCases) {
        OvProtoBuf::Effect message;
        message.mutable_effect2d();
        message.mutable_basiceffect()->set_texturename(texture.to_string());
        const auto effect = TEffect::Create(container, message);
        // A texture that is not found does not cost the effect: it is created without one.
        ASSERT_TRUE(effect);
        EXPECT_EQ(effect->GetTexture() ? effect->GetTexture()->GetName() : str(), found)
            << texture.get_utf8();
    }
}

TEST_F(StoredEffects, SurviveDamage) {
    // Blend mode 7 and cull mode 0, which no container can mean
    const auto odd = Read(std::string("\x0a\x04\x20\x07\x28\x00", 6));
    ASSERT_TRUE(odd);
    EXPECT_EQ(odd->State().blendMode, -1);
    EXPECT_EQ(odd->State().cullMode, -1);

    // As many passes as the parser takes
    OvProtoBuf::Effect message, parsed;
    message.mutable_effect2d();
    std::string bytes;
    int         passes = 0;
    // Each round wraps the message as the next pass of a new one, until the parser refuses the
    // nesting. The bytes are saved before wrapping, so they hold the deepest chain accepted, and
    // passes is its length.
    for (; parsed.ParseFromString(message.SerializeAsString()); ++passes) {
        bytes = message.SerializeAsString();
        OvProtoBuf::Effect outer;
        outer.mutable_effect2d();
        outer.mutable_nextpass()->Swap(&message);
        message.Swap(&outer);
    }
    EXPECT_GT(passes, 50);
    const auto effect = Read(bytes);
    int        found = 0;
    for (const TEffect* pass = effect.get(); pass; pass = pass->GetNextPass().get()) ++found;
    EXPECT_EQ(found, passes);
    // Writing what was read must give the same bytes again, at this depth too.
    EXPECT_EQ(Write(*effect), Write(*Read(Write(*effect))));
}

TEST(StoredColors, KeepEveryShade) {
    // Unsigned, as shifting 255 up by 24 would overflow an int.
    for (uint32_t shade = 0; shade < 256; ++shade) {
        OvProtoBuf::Color message;
        // Every channel gets a value of its own: shade 10 gives 0x0AF50A40, with red at 245 and
        // blue fixed at 64.
        message.set_argb(shade << 24 | (255 - shade) << 16 | shade << 8 | 0x40);
        TColor color;
        ReadColorFromProto(message, color);
        EXPECT_FLOAT_EQ(color.red, float(255 - shade) / 255);
        EXPECT_FLOAT_EQ(color.blue, 64.0f / 255);
        OvProtoBuf::Color again;
        WriteColorToProto(color, again);
        // Dividing by 255 and going back must hit the same number for all 256 shades, so the way
        // back cannot simply cut off fractions that fall just short.
        EXPECT_EQ(again.argb(), message.argb());
    }
}
