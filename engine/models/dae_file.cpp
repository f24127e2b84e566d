/*
 * Loads a COLLADA document into the container's lists. Process reads the text, builds the XML
 * tree, lets a TDAEModelParser go through it in its constructor, takes over the parser's lists and
 * registers the parts under the base name.
 */
#include "engine/models/dae_file.h"

#include "engine/core/system.h"
#include "engine/files/file.h"
#include "engine/files/xml.h"
#include "engine/models/dae_model_parser.h"
#include "engine/models/mesh.h"
#include "engine/render/animation.h"
#include "engine/render/model.h"

namespace OV51 {

OV_NOT_CREATABLE(TDaeFile)

bool TDaeFile::Process() {
    // Only a file in the state kNotLoaded is read; otherwise the state decides the answer.
    if (GetLoadState() != kNotLoaded) return GetLoadState() == kLoaded;
    const str file = TAsset::BaseName(GetName());
    str       text;
    if (!TFile::Exists(file) || !ReadXmlText(&text, file)) return false;
    TiXmlDocument       document;
    const TiXmlElement* root = ParseXml(&document, text) ? document.RootElement() : nullptr;
    if (!root) {
        qkWriteDbg(str::getFormatted("ERROR: Collada File %s has no root element.", file));
        return false;
    }
    if (root->ValueStr() != "COLLADA") {
        qkWriteDbg(str::getFormatted("ERROR: Collada File %s missing 'COLLADA' element.", file));
        return false;
    }

    const str       base = GetBaseName();
    TDAEModelParser parser(base, root);
    // The lists are taken whatever mGood says, so the readable parts of a faulty document stay
    // usable.
    mMeshes = std::move(parser.mMeshes);
    mModels = std::move(parser.mModels);
    mAnimations = std::move(parser.mAnimations);
    const auto registerAll = [&](const auto& list) {
        for (const auto& asset : list) Register(base, asset->GetName(), asset);
    };
    registerAll(mMeshes);
    registerAll(mModels);
    registerAll(mAnimations);
    return parser.mGood;
}

} // namespace OV51
