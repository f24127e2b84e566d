#pragma once

#include "engine/models/dae_materials.h"
#include "engine/models/dae_sources.h"
#include "engine/models/skin_mesh.h"

#include <map>
#include <memory>
#include <vector>

namespace OV51 {

class TAnimation;
class TModel;
class TSkeleton;
struct TAnimationChannel;

// Makes meshes, models and animations of a COLLADA document, all at once. What is faulty is left out with a line,
// and the rest is read. Lives while its file is loaded; the document must live as long.
class TDAEModelParser {
public:
    TDAEModelParser(const str& baseName, const TiXmlElement* root);

    std::vector<std::shared_ptr<TMesh>>      mMeshes;
    std::vector<std::shared_ptr<TModel>>     mModels;
    std::vector<std::shared_ptr<TAnimation>> mAnimations;
    bool                                     mGood = true; // no fault that counts: a skin may be left out

private:
    // A mesh, and what the document binds to it
    struct TMeshMaterialData {
        std::shared_ptr<TMesh> mesh;
        str                    material;
        str                    skeleton; // id of its root node; empty: rigid
        str                    node;     // that instances the mesh
    };
    using TEntries = std::vector<TMeshMaterialData>;

    // A mesh of the document, before a skin bends it: the position that each of its vertices was made from
    struct TRestMesh {
        std::shared_ptr<TMeshImpl> mesh;
        std::vector<size_t>        positions;
        str                        material;
    };

    // Meshes
    struct TGroup;
    void ReadAllMeshes();
    void ParseMesh(const str& id, const TiXmlElement* mesh);
    bool ReadGroup(const TiXmlElement* element, TGroup* group) const;
    template <class TVertex>
    void AddMesh(const str& id, const TGroup& group);

    // Skins
    const TEntries& FindSkin(const str& controller);
    void            ParseSkin(const str& id, const TiXmlElement* skin, const TRestMesh& rest);
    bool            ReadInfluences(const TiXmlElement* weights, size_t bones,
                                   std::vector<TSkinMesh::TVertexSkinInfo>* influences) const;

    // Scenes
    void     ReadAllModels();
    TEntries ParseVisualScene(const TiXmlElement* scene);
    void     ParseNode(const TiXmlElement* node, const str& skeleton, TEntries* entries);
    void     ParseMeshInstance(const TiXmlElement* instance, const str& node, const str& skeleton,
                               TEntries* entries);
    void     AddModel(const str& name, const TEntries& entries);
    std::shared_ptr<TSkeleton> FindSkeleton(const str& root);

    // Animations
    void ReadAllAnimations();
    void ParseAnimation(const TiXmlElement* animation, std::vector<TAnimationChannel>* channels,
                        float* duration);

    void RegisterById(str id, const std::shared_ptr<TAsset>& asset);

    const TiXmlElement*                       mRoot;
    float                                     mUnitScale; // metres in the document's unit
    TDaeSources                               mSources;
    TDaeMaterials                             mMaterials;
    std::map<str, std::vector<TRestMesh>>     mGeometries;
    std::map<str, TEntries>                   mSkins;
    std::map<str, std::shared_ptr<TSkeleton>> mSkeletons;
};

} // namespace OV51
