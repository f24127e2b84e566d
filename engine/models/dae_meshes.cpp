// The meshes and skins of a COLLADA document

#include "engine/core/system.h"
#include "engine/models/dae_model_parser.h"
#include "engine/render/renderer.h"

#include <algorithm>
#include <numeric>

namespace OV51 {

// Geometries

// The triangles or lines of one material. The document has an index for each kind of value, n of them a corner.
struct TDAEModelParser::TGroup {
    struct TInput {
        const TFloatSource* source = nullptr;
        size_t              offset = 0; // within the indices of a corner
    };
    str              name, material;
    int              drawType = 0;
    TInput           positions, normals, colors, uvs;
    size_t           perCorner = 0;
    std::vector<int> indices;
};

void TDAEModelParser::ReadAllMeshes() {
    for (const auto* geometry : Children(Child(mRoot, "library_geometries"), "geometry"))
        for (const auto* mesh : Children(geometry, "mesh")) ParseMesh(XmlAttribute(geometry, "id"), mesh);
}

// Makes a mesh of each group of triangles or lines whose indices fit. ParseAllIn has to come
// first, because the inputs are looked up in mSources. A group that fails clears mGood and is left
// out, while the others are still made.
void TDAEModelParser::ParseMesh(const str& id, const TiXmlElement* mesh) {
    static constexpr struct {
        const char* element;
        int         drawType;
        int         each, more; // corners for each of its count, and for the whole
    } kKinds[] = {{"triangles", TRenderer::kTriangles, 3, 0},
                  {"trifans", TRenderer::kTriangleFan, 1, 2},
                  {"tristrips", TRenderer::kTriangleStrip, 1, 2},
                  {"lines", TRenderer::kLines, 2, 0},
                  {"linestrip", TRenderer::kLineStrip, 1, 1}};

    mGood &= mSources.ParseAllIn(mesh);
    // A group's VERTEX input brings only an offset. The positions themselves are named in the
    // mesh's "vertices", so they are found once here and given to the groups.
    const TFloatSource* positions = nullptr;
    for (const auto* vertices : Children(mesh, "vertices"))
        for (const auto* input : Children(vertices, "input"))
            if (XmlAttribute(input, "semantic") == "POSITION") positions = mSources.GetFloats(input);

    for (const auto& kind : kKinds)
        for (const auto* element : Children(mesh, kind.element)) {
            TGroup group;
            group.name = id;
            group.drawType = kind.drawType;
            group.positions.source = positions;
            group.perCorner = Children(element, "input").size();
            // For triangles with count 2 this is 2 * 3 + 0 = 6 corners, and with three inputs 18
            // indices. XmlInt lets counts up to 1000000000 through, and three times that no longer
            // fits an int, hence the 64 bits.
            const int64_t corners = int64_t(XmlInt(element, "count")) * kind.each + kind.more;
            if (const auto* p = Child(element, "p"))
                group.indices = ReadInts(XmlText(p), corners * int64_t(group.perCorner));
            // A group with both colours and normals keeps the normals and loses the colours.
            if (group.indices.empty() || !ReadGroup(element, &group))
                mGood = false;
            else if (group.colors.source && !group.normals.source)
                AddMesh<TLitVert>(id, group);
            else
                AddMesh<TVert>(id, group);
        }
}

// Collects the inputs of a group and then tests their indices against the sources, so that AddMesh
// can read the values without tests of its own. False when the positions are missing or an index
// does not fit.
bool TDAEModelParser::ReadGroup(const TiXmlElement* element, TGroup* group) const {
    group->material = XmlAttribute(element, "material");
    bool hasCorners = false, inside = true;
    int  uvSet = 0;
    for (const auto* input : Children(element, "input")) {
        const str            semantic = XmlAttribute(input, "semantic");
        const int            set = XmlInt(input, "set"), offset = XmlInt(input, "offset");
        const TGroup::TInput values{mSources.GetFloats(input), size_t(offset)};
        // An offset of perCorner or more would read into the next corner, and past the list at the
        // last one.
        inside &= offset >= 0 && size_t(offset) < group->perCorner;
        if (semantic == "VERTEX") {
            group->positions.offset = size_t(offset);
            hasCorners = true;
        } else if (semantic == "NORMAL" && set <= 0) {
            group->normals = values;
        } else if (semantic == "COLOR" && set <= 0) {
            // With the sets 2, 1, 3 in this order, 2 is taken as the first, 1 replaces it and 3 is
            // passed over.
            group->colors = values;
        } else if (semantic == "TEXCOORD" && values.source && (!group->uvs.source || set <= uvSet)) {
            group->uvs = values; // of the lowest set that there is
            uvSet = set;
        }
    }
    const auto isIndexed = [&](const TGroup::TInput& input) {
        for (size_t i = input.offset; input.source && i < group->indices.size(); i += group->perCorner)
            if (group->indices[i] < 0 || size_t(group->indices[i]) >= input.source->GetCount()) return false;
        return true;
    };
    // hasCorners comes before the index tests because it also shows that there is an input: with
    // perCorner 0 their loop would not advance.
    if (group->positions.source && hasCorners && inside && isIndexed(group->positions) &&
        isIndexed(group->normals) && isIndexed(group->colors) && isIndexed(group->uvs))
        return true;
    qkWriteDbg(str::getFormatted("A part of the mesh %s is left out: its indices do not fit its sources.",
                                 group->name));
    return false;
}

static TVec3 ReadVec3(const TFloatSource* source, int index) {
    const auto i = size_t(index);
    return source ? TVec3((*source)(i, 0), (*source)(i, 1), (*source)(i, 2)) : TVec3();
}

// Each new combination of indices becomes a vertex.
template <class TVertex>
void TDAEModelParser::AddMesh(const str& id, const TGroup& group) {
    // The lit vertex has a colour where the other has a normal, so one key of three indices serves
    // both.
    constexpr bool        lit = std::is_same_v<TVertex, TLitVert>;
    const TGroup::TInput& second = lit ? group.colors : group.normals;
    using ThreeInts = std::array<int, 3>;
    std::map<ThreeInts, uint32_t> known;
    std::vector<TVertex>          verts;
    std::vector<uint32_t>         indices;
    TRestMesh                     rest;
    // An incomplete corner at the end of the list is left out.
    for (size_t corner = 0; corner + group.perCorner <= group.indices.size(); corner += group.perCorner) {
        const auto index = [&](const TGroup::TInput& input) {
            return input.source ? group.indices[corner + input.offset] : 0;
        };
        const ThreeInts key = {index(group.positions), index(second), index(group.uvs)};
        // The number of a new vertex is the size of verts before it is added. Two triangles over
        // the positions 0 1 2 and 0 2 3 give the indices 0 1 2 0 2 3 but only four vertices, as
        // long as the other indices of the shared corners agree too.
        const auto [vertex, isNew] = known.try_emplace(key, uint32_t(verts.size()));
        indices.push_back(vertex->second);
        if (!isNew) continue;

        TVertex& made = verts.emplace_back();
        made.position = ReadVec3(group.positions.source, key[0]) * mUnitScale;
        if constexpr (lit) {
            const TVec3 color = ReadVec3(second.source, key[1]);
            made.color = TColor32(TColor{color.x, color.y, color.z, 1}); // with alpha 0 nothing would be seen
        } else {
            made.normal = ReadVec3(second.source, key[1]);
        }
        if (const TFloatSource* uvs = group.uvs.source) {
            const auto i = size_t(key[2]);
            // A v of 0.25 becomes 0.75. A source with a single component has no v, which is then
            // 0.
            made.uv = {(*uvs)(i, 0),
                       uvs->GetComponents() > 1 ? 1 - (*uvs)(i, 1) : 0}; // counted from the bottom
        }
        // Kept in step with verts: entry i is the document's position behind vertex i, which
        // ParseSkin needs to hand out the weights.
        rest.positions.push_back(size_t(key[0]));
    }
    rest.mesh = TMeshImpl::Make(id, std::move(verts), indices, group.drawType);
    rest.material = group.material;
    mGood &= rest.mesh != nullptr;
    if (!rest.mesh) return;
    RegisterById(id, rest.mesh);
    mMeshes.push_back(rest.mesh);
    // Last, because it empties rest, whose mesh the lines above still use.
    mGeometries[id].push_back(std::move(rest));
}

// Skins

const TDAEModelParser::TEntries& TDAEModelParser::FindSkin(const str& id) {
    // Entered before the search, so that a skin that cannot be made is not tried again; its list
    // stays empty. ParseSkin adds to this same entry.
    const auto [known, isNew] = mSkins.try_emplace(id);
    if (!isNew) return known->second;
    for (const auto* library : Children(mRoot, "library_controllers"))
        for (const auto* controller : Children(library, "controller")) {
            if (XmlAttribute(controller, "id") != id) continue;
            const auto* skin = Child(controller, "skin");
            const auto  geometry = mGeometries.find(XmlReference(skin, "source"));
            if (!skin || geometry == mGeometries.end()) return known->second;
            mSources.ParseAllIn(skin);
            for (const TRestMesh& rest : geometry->second) ParseSkin(id, skin, rest);
            return known->second;
        }
    return known->second;
}

// Joins a rest mesh with its bones and weights. Bone names and bind matrices are paired by their
// place, and the weights name bones by that place too, so the two lists must be equally long. When
// something is missing or does not fit, no skin is added.
void TDAEModelParser::ParseSkin(const str& id, const TiXmlElement* skin, const TRestMesh& rest) {
    const TNameSource*  names = nullptr;
    const TFloatSource* binds = nullptr;
    for (const auto* input : Children(Child(skin, "joints"), "input")) {
        const str semantic = XmlAttribute(input, "semantic");
        if (semantic == "JOINT") names = mSources.GetNames(input);
        if (semantic == "INV_BIND_MATRIX") binds = mSources.GetFloats(input);
    }
    const auto* weights = Child(skin, "vertex_weights");
    if (!names || !binds || !Child(weights, "vcount") || !Child(weights, "v")) return; // no skin then

    TMat4                                   bindShape;
    const auto*                             shapeText = Child(skin, "bind_shape_matrix");
    const std::vector<TMat4>                matrices = ReadMat4s(*binds, 1);
    std::vector<TSkinMesh::TVertexSkinInfo> ofPositions, influences;
    if ((shapeText && !ScanMatrix(shapeText, mUnitScale, &bindShape)) ||
        matrices.size() != names->GetCount() || !ReadInfluences(weights, matrices.size(), &ofPositions)) {
        qkWriteDbg(str::getFormatted("The skin %s is left out: its lists do not fit each other.", id));
        return;
    }
    std::vector<TSkinMesh::TSkinBone> bones;
    for (size_t i = 0; i < matrices.size(); ++i) {
        TMat4 matrix = matrices[i];
        // The w of each row is the translation. With a scale of 0.01, an unrotated bone that
        // stands at 200 along x has -200 in its inverse; this becomes 200, then 2, then -2.
        if (mUnitScale != 1) { // lengths are those of the bind pose, not of its inverse
            matrix = matrix.Inverse();
            for (int row = 0; row < 3; ++row) matrix.m[row].w *= mUnitScale;
            matrix = matrix.Inverse();
        }
        // The bind shape acts first, on the vertex as the mesh has it, and the inverse bind matrix
        // then brings it into the bone's space.
        bones.push_back({(*names)(i, 0), matrix * bindShape});
    }
    // One position may stand behind several vertices, which all get its weights. Positions beyond
    // the skin's list get an empty influence.
    for (size_t position : rest.positions)
        influences.push_back(position < ofPositions.size() ? ofPositions[position]
                                                           : TSkinMesh::TVertexSkinInfo());
    const auto mesh = TSkinMesh::Make(id, rest.mesh, std::move(influences), std::move(bones));
    if (!mesh) return;
    RegisterById(id, mesh);
    mMeshes.push_back(mesh);
    mSkins[id].push_back({mesh, rest.material, {}, {}});
}

// Of each position of the document. The four bones that weigh most count, and weigh 1 together.
bool TDAEModelParser::ReadInfluences(const TiXmlElement* weights, size_t bones,
                                     std::vector<TSkinMesh::TVertexSkinInfo>* influences) const {
    const auto          inputs = Children(weights, "input");
    size_t              jointOffset = inputs.size(), weightOffset = inputs.size();
    const TFloatSource* source = nullptr;
    for (size_t i = 0; i < inputs.size(); ++i) { // by their order, whatever offsets they claim
        const str semantic = XmlAttribute(inputs[i], "semantic");
        if (semantic == "JOINT") jointOffset = i;
        if (semantic != "WEIGHT") continue;
        weightOffset = i;
        source = mSources.GetFloats(inputs[i]);
    }
    if (!source || jointOffset == inputs.size()) return false;

    const std::vector<int> counts = ReadInts(XmlText(Child(weights, "vcount")), XmlInt(weights, "count"));
    const std::vector<int> values = ReadInts(XmlText(Child(weights, "v")));
    size_t                 at = 0;
    for (int count : counts) {
        // With 10 values, 4 of them used, and two inputs, (10 - 4) / 2 = 3 pairs are left, so a
        // count of 4 is refused. Dividing avoids a product that might overflow, and the joint test
        // above has ruled out a division by zero.
        if (count < 0 || size_t(count) > (values.size() - at) / inputs.size()) return false;
        std::vector<std::pair<float, uint16_t>> pairs;
        for (int i = 0; i < count; ++i, at += inputs.size()) {
            const int joint = values[at + jointOffset], weight = values[at + weightOffset];
            if (joint < -1 || joint >= int(bones) || weight < 0 || size_t(weight) >= source->GetCount())
                return false;
            pairs.emplace_back((*source)(size_t(weight), 0), uint16_t(joint)); // -1: no bone
        }
        // Weights of 0.4, 0.3, 0.2, 0.06 and 0.04 lose the last one. The others add up to 0.96, so
        // the first becomes 0.4 / 0.96, about 0.417.
        std::sort(pairs.rbegin(), pairs.rend());
        pairs.resize(std::min<size_t>(pairs.size(), 4));
        const float                 sum = std::accumulate(pairs.begin(), pairs.end(), 0.0f,
                                                          [](float total, const auto& pair) { return total + pair.first; });
        // Added for a count of 0 too, since the place in this list is the number of the position.
        TSkinMesh::TVertexSkinInfo& influence = influences->emplace_back();
        // With a sum of 0 there is nothing to divide by, and the influence stays as it was made.
        for (size_t i = 0; i < pairs.size() && sum != 0; ++i) {
            influence.weights[i] = pairs[i].first / sum;
            influence.bones[i] = pairs[i].second;
        }
    }
    return true;
}

} // namespace OV51
