/*
 * Turns the pictures, common effects and materials of a COLLADA document into engine effects. The
 * first Find reads the libraries in the order images, effects, materials, because the later ones
 * look up what the earlier ones have entered. Within an effect the data goes from image to surface
 * to sampler, and ReadEffect then takes the sampler's texture and modes. mTextures holds images
 * and surfaces in one map; mEffects holds effects under their own ids and again under those of the
 * materials.
 */
#include "engine/models/dae_materials.h"

#include "engine/render/3d_effect.h"
#include "engine/render/surface_texture.h"
#include "engine/render/texture_data.h"

#include <charconv>
#include <utility>

namespace OV51 {

std::shared_ptr<TEffect> TDaeMaterials::Find(const str& material) {
    // Set before the parsing, whatever comes of it, so the libraries are read only once.
    if (!std::exchange(mRead, true)) ParseLibraries();
    const auto found = mEffects.find(material);
    return found == mEffects.end() ? nullptr : found->second;
}

void TDaeMaterials::ParseLibraries() {
    for (const auto* library : Children(mRoot, "library_images")) ParseImages(library);
    for (const auto* library : Children(mRoot, "library_effects"))
        for (const auto* effect : Children(library, "effect")) AddEffect(effect);
    // Materials that refer to the same effect share one object. A reference to an effect that was
    // not made enters null, which Find returns just as for an unknown id.
    for (const auto* library : Children(mRoot, "library_materials"))
        for (const auto* material : Children(library, "material"))
            if (const auto* instance = Child(material, "instance_effect"))
                mEffects[XmlAttribute(material, "id")] = mEffects[XmlReference(instance, "url")];
}

// Pictures

// A picture that is missing is a blank one, which its file fills as soon as there is one.
static std::shared_ptr<TTexture> GetPicture(const str& path) {
    if (auto texture = TTexture::Get(path)) return texture;
    auto blank = TSurfaceTexture::Create(4, 4, false, TTexture::kPlain, false, true, "");
    if (!blank) return nullptr;
    blank->GetData()->mName = path;
    blank->GetData()->Set(TTextureData::kAutoAlpha);
    blank->QueueToLoad(false);
    return blank;
}

// Pictures are named by addresses: "my%20wood.png".
static str DecodeAddress(const str& address) {
    const std::string text = address.to_string();
    std::string       decoded;
    for (size_t i = 0; i < text.size(); ++i) {
        int code = 0;
        // "%20" gives the code 32, and its two digits are skipped. from_chars has to use up both
        // characters: "%2x", a "%" too near the end and "%00" stay as they are written.
        if (text[i] == '%' && i + 2 < text.size() &&
            std::from_chars(&text[i + 1], &text[i + 3], code, 16).ptr == &text[i + 3] && code > 0)
            i += 2;
        else
            code = text[i];
        decoded += char(code);
    }
    return decoded;
}

void TDaeMaterials::ParseImages(const TiXmlElement* parent) {
    for (const auto* image : Children(parent, "image")) {
        str file = DecodeAddress(XmlText(Child(image, "init_from")));
        file.replace("\\", "/", str::kAll);
        // "textures/oak/wood.png" is cut to "wood.png". Without a slash find gives -1, so the text
        // is kept whole, from 0 on.
        file = file.substr(file.find("/", str::kReverse) + 1);
        // Documents may come from anywhere: they name pictures of the bundle, not any file of the machine.
        if (file.empty() || file.find("::") >= 0) continue;
        mTextures[XmlAttribute(image, "id")] = GetPicture(mTextureFolder + "/" + file + "?stretch");
    }
}

static int ModeFromName(const str& name, const std::map<str, int>& modes) {
    const auto mode = modes.find(name);
    // Missing and unlisted names, such as "LINEAR" or "WRAP", get 1.
    return mode == modes.end() ? 1 : mode->second;
}

void TDaeMaterials::ParseNewParams(const TiXmlElement* profile) {
    static const std::map<str, int> kFilters = {{"NONE", TEffect::kNearest},
                                                {"NEAREST", TEffect::kNearest},
                                                {"NEAREST_MIPMAP_NEAREST", TEffect::kNearest}};
    static const std::map<str, int> kWraps = {{"MIRROR", TEffect::kMirroredRepeat},
                                              {"CLAMP", TEffect::kClamp},
                                              {"BORDER", TEffect::kClamp},
                                              {"NONE", TEffect::kClamp}};
    // Surfaces go first, in a pass of their own, so that a sampler finds its surface even when the
    // document has it further down.
    for (const auto* param : Children(profile, "newparam"))
        if (const auto* surface = Child(param, "surface"))
            mTextures[XmlAttribute(param, "sid")] = mTextures[XmlText(Child(surface, "init_from"))];
    for (const auto* param : Children(profile, "newparam"))
        if (const auto* sampler = Child(param, "sampler2D"))
            mSamplers[XmlAttribute(param, "sid")] = {
                mTextures[XmlText(Child(sampler, "source"))],
                ModeFromName(XmlText(Child(sampler, "magfilter")), kFilters),
                ModeFromName(XmlText(Child(sampler, "wrap_s")), kWraps),
                ModeFromName(XmlText(Child(sampler, "wrap_t")), kWraps)};
}

// Effects

void TDaeMaterials::AddEffect(const TiXmlElement* effect) {
    ParseImages(effect);
    const auto* profile = Child(effect, "profile_COMMON");
    ParseImages(profile);
    ParseNewParams(profile);
    const auto* technique = Child(profile, "technique");
    // The first kind found in this order is used. An effect with none of them is not entered, and
    // Find answers null for it.
    for (const char* kind : {"lambert", "constant", "phong", "blinn"}) {
        const auto* shading = Child(technique, kind);
        if (!shading) continue;
        auto made = std::make_shared<T3dEffect>();
        made->SetShadeMode(str(kind) == "constant" ? T3dEffect::kShadeFlat : T3dEffect::kShadeSmooth);
        made->State().cullMode = TEffect::kCullNone;
        // Must run before the next effect is parsed, whose parameters may replace samplers of the
        // same sid.
        ReadEffect(shading, made.get());
        mEffects[XmlAttribute(effect, "id")] = made;
        return;
    }
}

// Colours without alpha get the given one.
static TColor ParseColor(const TiXmlElement* element, float alpha = 0) {
    std::vector<float> numbers = ReadFloats(XmlText(Child(element, "color")));
    // "0.5 0.2" becomes 0.5, 0.2, 0 and the given alpha; a missing colour becomes black with that
    // alpha.
    if (numbers.size() < 4) {
        numbers.resize(3);
        numbers.push_back(alpha);
    }
    return {numbers[0], numbers[1], numbers[2], numbers[3]};
}

void TDaeMaterials::ReadEffect(const TiXmlElement* shading, T3dEffect* effect) {
    const auto*              diffuse = Child(shading, "diffuse");
    const std::vector<float> power = ReadFloats(XmlText(Child(Child(shading, "shininess"), "float")));
    TMaterial&               material = effect->Lighting().material;
    material.emission = ParseColor(Child(shading, "emission"));
    material.ambient = ParseColor(Child(shading, "ambient"));
    material.specular = ParseColor(Child(shading, "specular"));
    material.power = power.empty() ? 0 : power[0];
    material.diffuse = ParseColor(diffuse, 1); // with alpha 0 nothing would be seen of the whole mesh
    if (const auto* texture = Child(diffuse, "texture")) {
        // An unknown name makes an empty sampler here: no texture, and -1 for the three modes.
        const TextureSampler& sampler = mSamplers[XmlAttribute(texture, "texture")];
        // White, so that the texture shows in its own colours.
        material.diffuse = {1, 1, 1, 1};
        effect->SetTexture(sampler.texture);
        effect->State().filteringMode = sampler.filteringMode;
        effect->State().textureMapModeU = sampler.mapModeS;
        effect->State().textureMapModeV = sampler.mapModeT;
    }
}

} // namespace OV51
