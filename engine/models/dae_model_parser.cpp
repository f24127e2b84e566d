/*
 * Builds meshes, models and animations from a COLLADA document, in one go started by the
 * constructor. A visual scene is flattened into entries that tie a mesh to its material, its node
 * and the root of the skeleton, and a scene that the document instances is then made into a model.
 * Geometries and skeletons are kept in maps by id, so that later lookups share them. Animation
 * channels find their keys in mSources, which has to be filled from the same animation element
 * first.
 */
#include "engine/models/dae_model_parser.h"

#include "engine/core/system.h"
#include "engine/files/asset_manager.h"
#include "engine/models/skeletal_animation.h"
#include "engine/models/skinned_model.h"

#include <algorithm>

namespace OV51 {

// Pictures lie in a folder beside the document.
static str TextureFolder(const str& baseName) {
    // The last slash is kept: "models/bob/bob.dae" gives "models/bob/textures".
    return baseName.substr(0, baseName.find('/', str::kReverse) + 1) + "textures";
}

TDAEModelParser::TDAEModelParser(const str& baseName, const TiXmlElement* root)
    : mRoot(root)
    , mUnitScale(XmlFloat(Child(Child(root, "asset"), "unit"), "meter", 1))
    , mMaterials(root, TextureFolder(baseName)) {
    // Scenes look up mGeometries while they are flattened, so meshes have to be read before
    // models.
    ReadAllMeshes();
    ReadAllModels();
    ReadAllAnimations();
}

// Under its bare id too, made unlike those of other documents
void TDAEModelParser::RegisterById(str id, const std::shared_ptr<TAsset>& asset) {
    // The id is a copy that may grow: if "Body" and "Body_" are taken, the asset goes in as
    // "Body__". Without an asset manager nothing is registered.
    TAssetManager* assets = TAssetManager::GetInstance();
    if (!assets) return;
    while (assets->GetAsset(id)) id += "_";
    assets->AddAsset(id, asset, false);
}

// Scenes

static const TiXmlElement* FindNode(const TiXmlElement* parent, const str& id) {
    // Depth first, beginning with the parent itself, so of equal ids the first in document order
    // is found.
    if (!parent || XmlAttribute(parent, "id") == id) return parent;
    for (const auto* node : Children(parent, "node"))
        if (const auto* found = FindNode(node, id)) return found;
    return nullptr;
}

// The lowest node above both; the first one when there is none.
static str FindMutualAncestorBone(const TiXmlElement* scene, const str& a, const str& b) {
    // The list begins with a's own node, so if b lies below a, the answer is a itself. The scene
    // element is left out, as it is no bone.
    std::vector<const TiXmlNode*> aboveA;
    for (const TiXmlNode* node = FindNode(scene, a); node && node != scene; node = node->Parent())
        aboveA.push_back(node);
    // Climbing from b makes the first hit the lowest one. With Spine and LeftLeg both below Hips,
    // LeftLeg is not above Spine, but Hips is, so Hips is returned. Nodes without an id are passed
    // over, because the caller keeps the root by id.
    for (const TiXmlNode* node = FindNode(scene, b); node && node != scene; node = node->Parent()) {
        const str id = XmlAttribute(node->ToElement(), "id");
        if (!id.empty() && std::find(aboveA.begin(), aboveA.end(), node) != aboveA.end()) return id;
    }
    return a;
}

// All skins of a scene share one skeleton: from the lowest node that has all of their bones below it.
static void FindRootSkeletonNode(const TiXmlElement* scene, const TiXmlElement* node, str* root) {
    // The root is narrowed step by step: the first skeleton found is taken as it is, and each
    // later one lifts the root to a node above both.
    for (const auto* instance : Children(node, "instance_controller"))
        for (const auto* skeleton : Children(instance, "skeleton")) {
            // The text is a reference such as "#Hips"; the id begins after the "#".
            const str id = XmlText(skeleton).substr(1);
            *root = root->empty() ? id : FindMutualAncestorBone(scene, *root, id);
        }
    // The scene is handed down unchanged, since common ancestors have to be searched from the top
    // and not from this child.
    for (const auto* child : Children(node, "node")) FindRootSkeletonNode(scene, child, root);
}

// Visual scenes are parsed into a map first, and the scene elements then choose by id which of
// them become models.
void TDAEModelParser::ReadAllModels() {
    std::map<str, TEntries> scenes;
    for (const auto* library : Children(mRoot, "library_visual_scenes"))
        for (const auto* scene : Children(library, "visual_scene"))
            scenes[XmlAttribute(scene, "id")] = ParseVisualScene(scene);
    for (const auto* scene : Children(mRoot, "scene")) {
        const str id = XmlReference(Child(scene, "instance_visual_scene"), "url");
        // An unknown id makes an empty list here, so it ends without a model just like a scene
        // that has no meshes.
        if (!scenes[id].empty()) AddModel(id, scenes[id]);
    }
}

// The shared root has to be known before the nodes are walked, because it is written into the
// skinned entries as they are made.
TDAEModelParser::TEntries TDAEModelParser::ParseVisualScene(const TiXmlElement* scene) {
    TEntries entries;
    str      skeleton;
    FindRootSkeletonNode(scene, scene, &skeleton);
    for (const auto* node : Children(scene, "node")) ParseNode(node, skeleton, &entries);
    return entries;
}

void TDAEModelParser::ParseNode(const TiXmlElement* node, const str& skeleton, TEntries* entries) {
    const str id = XmlAttribute(node, "id");
    for (const auto* instance : Children(node, "instance_controller"))
        ParseMeshInstance(instance, id, skeleton, entries);
    // The empty skeleton marks the mesh as rigid and sends the lookup to mGeometries instead of
    // FindSkin.
    for (const auto* instance : Children(node, "instance_geometry"))
        ParseMeshInstance(instance, id, str(), entries);
    for (const auto* child : Children(node, "node")) ParseNode(child, skeleton, entries);
}

void TDAEModelParser::ParseMeshInstance(const TiXmlElement* instance, const str& node, const str& skeleton,
                                        TEntries* entries) {
    // A copy, because the same skin or geometry can be instanced again under another node and with
    // other materials; the stored one must stay unbound.
    TEntries  found;
    const str id = XmlReference(instance, "url");
    if (!skeleton.empty())
        found = FindSkin(id);
    else if (const auto geometry = mGeometries.find(id); geometry != mGeometries.end())
        for (const TRestMesh& rest : geometry->second) found.push_back({rest.mesh, rest.material, {}, {}});

    const auto* binding = Child(Child(instance, "bind_material"), "technique_common");
    const auto  materials = Children(binding, "instance_material");
    for (TMeshMaterialData& entry : found) {
        entry.node = node;
        entry.skeleton = skeleton;
        // A mesh names its material by a symbol that the instance binds to a real one: symbol
        // "cloth" with target "#Cloth-material" turns the entry's material into "Cloth-material".
        // Without a binding the symbol stays and is looked up as an id.
        const auto bound =
            std::find_if(materials.begin(), materials.end(), [&](const TiXmlElement* material) {
                return XmlAttribute(material, "symbol") == entry.material;
            });
        if (bound != materials.end()) entry.material = XmlReference(*bound, "target");
        entries->push_back(std::move(entry));
    }
}

// Skinned and rigid meshes of a scene go into one model. If no entry has a skeleton, the model
// gets a null one.
void TDAEModelParser::AddModel(const str& name, const TEntries& entries) {
    TModel::TMeshDataList meshes;
    str                   skeleton;
    for (const TMeshMaterialData& entry : entries) {
        if (!entry.skeleton.empty()) skeleton = entry.skeleton; // one for the whole scene
        meshes.push_back({entry.mesh, entry.node, mMaterials.Find(entry.material), true});
    }
    mModels.push_back(std::make_shared<TSkinnedModel>(
        name, skeleton.empty() ? nullptr : FindSkeleton(skeleton), std::move(meshes), TMat4()));
}

// Skeletons

static bool AddBones(const TiXmlElement* node, uint32_t parent, float scale, std::vector<TBone>* bones) {
    // Bones are stored depth first, a parent before its children, so a parent's index is lower
    // than theirs. Hips with the children Spine and LeftLeg, and Head below Spine, gives Hips 0,
    // Spine 1, Head 2, LeftLeg 3.
    const str id = XmlAttribute(node, "id");
    if (id.empty()) return true; // and nothing below it
    TMat4       matrix;
    const auto* text = Child(node, "matrix");
    // A node without a matrix keeps the default one and is no fault; a matrix that is too short
    // is.
    bool        good = !text || ScanMatrix(text, scale, &matrix);
    // Taken before the bone is added, so it is the place that the bone gets, and its children use
    // it as their parent.
    const auto  index = uint32_t(bones->size());
    bones->emplace_back(XmlAttribute(node, "sid", "NOT_A_BONE"), id, parent, matrix);
    // The &= does not stop at a fault, but one bad matrix below is enough to turn down the whole
    // skeleton.
    for (const auto* child : Children(node, "node")) good &= AddBones(child, index, scale, bones);
    return good;
}

std::shared_ptr<TSkeleton> TDAEModelParser::FindSkeleton(const str& root) {
    // The null entry goes in before the work is done, so a root that fails is remembered: asking
    // again gives null without another line in the log.
    const auto [known, isNew] = mSkeletons.try_emplace(root);
    if (!isNew) return known->second;
    const TiXmlElement* node = nullptr;
    for (const auto* library : Children(mRoot, "library_visual_scenes"))
        for (const auto* scene : Children(library, "visual_scene"))
            if (!node) node = FindNode(scene, root);
    if (!node) return nullptr;

    std::vector<TBone> bones;
    if (AddBones(node, TBone::kNoParent, mUnitScale, &bones) && !bones.empty()) {
        // The name is read before the bones are moved away in the next statement.
        const str name = bones[0].GetName();
        return known->second = TSkeleton::Make(name, std::move(bones));
    }
    qkWriteDbg(str::getFormatted("The skeleton %s is left out: a matrix has less than 16 numbers.", root));
    mGood = false;
    return nullptr;
}

// Animations

void TDAEModelParser::ReadAllAnimations() {
    // The channels of a library are gathered into one animation, as long as its longest channel.
    for (const auto* library : Children(mRoot, "library_animations")) {
        std::vector<TAnimationChannel> channels;
        float                          duration = 0;
        for (const auto* animation : Children(library, "animation"))
            ParseAnimation(animation, &channels, &duration);
        if (channels.empty()) continue;
        if (auto animation = TSkeletalAnimation::Make("animation", std::move(channels), duration))
            mAnimations.push_back(std::move(animation));
    }
}

// If a semantic is repeated, the last input counts; without one the result is null.
static const TiXmlElement* InputOf(const TiXmlElement* parent, const char* semantic) {
    const TiXmlElement* last = nullptr;
    for (const auto* input : Children(parent, "input"))
        if (XmlAttribute(input, "semantic") == semantic) last = input;
    return last;
}

// Splits a matrix into what bones are animated by.
static void AddKey(TMat4 matrix, TAnimationChannel* channel) {
    // The translation is the fourth column, and the length of each other column is the scale of
    // that axis. A column (0, 2, 0) gives scale 2 and becomes (0, 1, 0). The lengths must be
    // divided out before the rotation is read, and a column of length 0 is left as it is to avoid
    // dividing by it.
    TVec4* rows = matrix.m;
    channel->translations.push_back({rows[0].w, rows[1].w, rows[2].w});
    TVec3 scale;
    for (const auto& [axis, length] :
         {std::pair(&TVec4::x, &TVec3::x), {&TVec4::y, &TVec3::y}, {&TVec4::z, &TVec3::z}}) {
        scale.*length = TVec3(rows[0].*axis, rows[1].*axis, rows[2].*axis).Length();
        for (int i = 0; i < 3 && scale.*length != 0; ++i) rows[i].*axis /= scale.*length;
    }
    channel->scales.push_back(scale);
    channel->rotations.emplace_back().FromMatrix(matrix);
    channel->rotations.back().Normalize();
}

void TDAEModelParser::ParseAnimation(const TiXmlElement* animation, std::vector<TAnimationChannel>* channels,
                                     float* duration) {
    // The tables that the samplers refer to must exist before the channels below look them up.
    mGood &= mSources.ParseAllIn(animation);
    const auto samplers = Children(animation, "sampler");
    for (const auto* channel : Children(animation, "channel")) {
        // Whole matrices only: "Hips/transform", but not "Hips/transform(0)(3)".
        const str target = XmlAttribute(channel, "target");
        // The end also marks where the bone's name stops: 4 in "Hips/transform", which gives
        // "Hips".
        int       end = target.find("/transform");
        if (end < 0) end = target.find("/matrix");
        if (end < 0 || target.find('(', {}, end) >= 0) continue;
        const str  id = XmlReference(channel, "source");
        const auto sampler =
            std::find_if(samplers.begin(), samplers.end(),
                         [&](const TiXmlElement* candidate) { return XmlAttribute(candidate, "id") == id; });
        if (sampler == samplers.end()) continue;
        const TFloatSource* times = mSources.GetFloats(InputOf(*sampler, "INPUT"));
        const TFloatSource* values = mSources.GetFloats(InputOf(*sampler, "OUTPUT"));
        // A channel without usable tables is skipped without clearing mGood here.
        if (!times || !values) continue;

        const std::vector<TMat4> matrices = ReadMat4s(*values, mUnitScale);
        // Keys pair one time with one matrix. The check for empty also makes sure that there is a
        // last time to read for the duration.
        if (matrices.empty() || matrices.size() != times->GetCount()) {
            qkWriteDbg(str::getFormatted("The animation of %s is left out: %u times for %u matrices.", target,
                                         unsigned(times->GetCount()), unsigned(matrices.size())));
            mGood = false;
            continue;
        }
        *duration = std::max(*duration, (*times)(times->GetCount() - 1, 0));
        // Added after the checks, so a channel that is left out leaves no empty entry behind.
        TAnimationChannel& made = channels->emplace_back();
        made.boneName = target.substr(0, end);
        for (const TMat4& matrix : matrices) AddKey(matrix, &made);
    }
}

} // namespace OV51
