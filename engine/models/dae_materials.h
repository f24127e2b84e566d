#pragma once

#include "engine/models/dae_sources.h"

#include <map>
#include <memory>

namespace OV51 {

class T3dEffect;
class TEffect;
class TTexture;

// The images, common effects and materials of a COLLADA document, read when the first material is asked for.
class TDaeMaterials {
public:
    // Pictures are looked for in one folder, whatever path the document has for them.
    TDaeMaterials(const TiXmlElement* root, const str& textureFolder)
        : mRoot(root)
        , mTextureFolder(textureFolder) {}

    std::shared_ptr<TEffect> Find(const str& material); // an effect's id will do; null: there is none

private:
    struct TextureSampler {
        std::shared_ptr<TTexture> texture;
        int                       filteringMode = -1, mapModeS = -1, mapModeT = -1; // -1: as it is
    };

    void ParseLibraries();
    void ParseImages(const TiXmlElement* parent);
    void AddEffect(const TiXmlElement* effect);
    void ParseNewParams(const TiXmlElement* profile);
    void ReadEffect(const TiXmlElement* shading, T3dEffect* effect);

    const TiXmlElement*                      mRoot;
    str                                      mTextureFolder;
    bool                                     mRead = false;
    std::map<str, std::shared_ptr<TTexture>> mTextures; // of images, and of surfaces over them
    std::map<str, TextureSampler>            mSamplers;
    std::map<str, std::shared_ptr<TEffect>>  mEffects; // by their own ids and those of materials
};

} // namespace OV51
