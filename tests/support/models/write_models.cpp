// Writes tests/bundle/assets/models/cube.p3d and arm.p3d: the same things as the COLLADA documents beside them, made
// here from the classes' own values, so that each format's reader is checked against what the other one reads.

#include "engine/files/asset_manager.h"
#include "engine/models/container_file.h"
#include "engine/models/p3d_file.pb.h"
#include "engine/models/skeletal_animation.h"
#include "engine/models/skin_mesh.h"
#include "engine/models/skinned_model.h"
#include "engine/render/3d_effect.h"
#include "engine/render/renderer.h"

#include <fstream>

using namespace OV51;

namespace {

struct TShape { // four-sided faces become triangles
    // Cuts the face into a fan of triangles around its first corner. The second four-cornered face
    // starts at vertex 4 and gives 4, 5, 6 and 4, 6, 7. Faces share no vertices, because each
    // keeps its own normal. Four corners is the most, one for each entry of kPicture.
    void AddFace(std::initializer_list<TVec3> corners, const TVec3& normal) {
        static constexpr TVec2 kPicture[] = {{0, 1}, {1, 1}, {1, 0}, {0, 0}}; // upright
        const auto             first = uint32_t(verts.size());
        // The size is read before the vertex goes in, so the index runs from 0 within this face.
        for (const TVec3& corner : corners) verts.push_back({corner, normal, kPicture[verts.size() - first]});
        for (uint32_t i = 2; i < corners.size(); ++i)
            for (uint32_t corner : {0u, i - 1, i}) indices.push_back(first + corner);
    }
    std::shared_ptr<TMeshImpl> Make(const char* name) {
        return TMeshImpl::Make(name, verts, indices, TRenderer::kTriangles);
    }

    std::vector<TVert>    verts;
    std::vector<uint32_t> indices;
};

// Culling is off, so the order of a face's corners cannot hide it from either side.
std::shared_ptr<T3dEffect> Paint(const TColor& color) {
    auto effect = std::make_shared<T3dEffect>();
    effect->State().cullMode = TEffect::kCullNone;
    effect->Lighting().material.diffuse = color;
    return effect;
}

void Save(const OvProtoBuf::P3dFile& file, const std::string& path) {
    // Binary mode keeps bytes that look like line ends as they are. The temporary stream closes at
    // the end of the statement, so nothing is left in its buffer on return.
    std::ofstream(path, std::ios::binary) << file.SerializeAsString();
}

void WriteCube(const std::string& path) {
    TShape      cube;
    const TVec3 up(0, 1, 0);
    // Corners run from the lower left round to the upper left as seen from outside, which is the
    // order of kPicture. For out = (0, 0, 1) they are (-1, -1, 1), (1, -1, 1), (1, 1, 1) and (-1,
    // 1, 1).
    const auto  add = [&](const TVec3& out, const TVec3& right, const TVec3& top) {
        cube.AddFace({out - right - top, out + right - top, out + right + top, out - right + top}, out);
    };
    for (const TVec3& out : {TVec3(0, 0, 1), TVec3(1, 0, 0), TVec3(0, 0, -1), TVec3(-1, 0, 0)})
        add(out, CrossProduct(up, out), up);
    // Crossing up with itself would give zero, so the top and the bottom name their own
    // directions.
    add(up, {1, 0, 0}, {0, 0, -1});
    add({0, -1, 0}, {1, 0, 0}, {0, 0, 1});

    const auto          mesh = cube.Make("cube");
    const TModelImpl    model("crate", {{mesh, "", Paint({1, 1, 1, 1}), true}}, TMat4());
    OvProtoBuf::P3dFile file;
    mesh->CopyToP3dMesh(*file.add_meshes());
    model.CopyToP3dModel(*file.add_models());
    // Paint sets no picture, so its name is written straight into the message. The entries at
    // index 0 are there only after CopyToP3dModel has added them.
    file.mutable_models(0)->mutable_meshdata(0)->mutable_effect()->mutable_basiceffect()->set_texturename(
        "textures/crate.png");
    Save(file, path);
}

// A square sleeve of nine rings, four metres long, that bends around the elbow at two.
std::shared_ptr<TSkinMesh> MakeSleeve() {
    TShape     sleeve;
    // Half the width shrinks from 0.5 at ring 0 to 0.3 at ring 8. The remainder takes i = 4 back
    // to corner 0, which closes the last side.
    const auto corner = [](int ring, int i) {
        static constexpr float kX[] = {-1, 1, 1, -1}, kZ[] = {1, 1, -1, -1};
        const float            width = 0.5f - 0.025f * float(ring);
        return TVec3(kX[i % 4] * width, 0.5f * float(ring), kZ[i % 4] * width);
    };
    const TVec3 sides[] = {{0, 0, 1}, {1, 0, 0}, {0, 0, -1}, {-1, 0, 0}};
    for (int ring = 0; ring < 8; ++ring)
        for (int i = 0; i < 4; ++i)
            sleeve.AddFace(
                {corner(ring, i), corner(ring, i + 1), corner(ring + 1, i + 1), corner(ring + 1, i)},
                sides[i]);
    sleeve.AddFace({corner(8, 0), corner(8, 1), corner(8, 2), corner(8, 3)}, {0, 1, 0});
    // The corners go round the other way here, so that this end faces down.
    sleeve.AddFace({corner(0, 3), corner(0, 2), corner(0, 1), corner(0, 0)}, {0, -1, 0});

    std::vector<TSkinMesh::TVertexSkinInfo> influences;
    for (TVert& vert : sleeve.verts) {
        vert.uv = {};
        // The elbow's share of a vertex: 0 up to a height of 1.25 and 1 from 2.75 on. Ring 3 at
        // 1.5 gets 1/6, ring 4 at 2 gets 1/2 and ring 5 at 2.5 gets 5/6.
        const float lower = std::clamp((vert.position.y * 2 - 2.5f) / 3, 0.0f, 1.0f);
        influences.push_back({{0, 1, TSkinMesh::kNoBone, TSkinMesh::kNoBone}, {1 - lower, lower, 0, 0}});
        // From ring 6 up the elbow has all the weight, so it moves to the first place instead of
        // following a shoulder of weight 0. Comparing exactly works because clamp returns the
        // bound itself.
        if (lower == 1) influences.back() = {{1}, {1, 0, 0, 0}};
    }
    TMat4 elbow;
    // The opposite of the 2 that WriteArm puts into the elbow bone's matrix; change both together.
    elbow.m[1].w = -2;
    return TSkinMesh::Make("arm-skin", sleeve.Make("arm"), influences, {{"shoulder", {}}, {"elbow", elbow}});
}

// Makes one key for each angle, a turn about the z axis. A quaternion holds half the angle, so 90
// degrees becomes z = -0.7071 and w = 0.7071. Place and size are repeated for each key, which
// keeps the three lists equally long.
TAnimationChannel Turn(const char* bone, std::initializer_list<float> degrees, const TVec3& at) {
    TAnimationChannel channel;
    channel.boneName = bone;
    for (float angle : degrees) {
        const float half = angle * 0.5f * 0.01745329f;
        channel.rotations.emplace_back(0.0f, 0.0f, -std::sin(half), std::cos(half));
        channel.translations.push_back(at);
        channel.scales.emplace_back(1.0f, 1.0f, 1.0f);
    }
    return channel;
}

void WriteArm(const std::string& path) {
    TShape      hand;
    const TVec3 tips[] = {{0.6f, 2.5f, 0}, {-0.6f, 2.5f, 0}, {0, 3.1f, 0},
                          {0, 1.9f, 0},    {0, 2.5f, 0.6f},  {0, 2.5f, -0.6f}};
    for (const TVec3& tip : tips) hand.verts.push_back({tip, {}, {}}); // normals follow from the faces
    // Eight triangles: four meet at corner 4 in front and four at corner 5 behind. Each is ordered
    // to face outwards, which matters because the normals come from that order.
    hand.indices = {4, 0, 2, 4, 2, 1, 4, 1, 3, 4, 3, 0, 5, 2, 0, 5, 1, 2, 5, 3, 1, 5, 0, 3};

    const auto sleeve = MakeSleeve();
    const auto palm = hand.Make("hand");
    const auto cloth = Paint({0.2f, 0.6f, 0.8f, 1}), skin = Paint({1, 0.8f, 0.6f, 1});
    cloth->Lighting().material.specular = {0.3f, 0.3f, 0.3f, 1};
    cloth->Lighting().material.power = 20;
    skin->SetShadeMode(T3dEffect::kShadeFlat);

    TMat4 elbow;
    elbow.m[1].w = 2;
    const auto skeleton = TSkeleton::Make(
        "shoulder", {{"shoulder", "Shoulder", TBone::kNoParent, TMat4()}, {"elbow", "Elbow", 0, elbow}});
    const TSkinnedModel model("arm", skeleton, {{palm, "Elbow", skin, true}, {sleeve, "", cloth, true}},
                              TMat4());
    // Channels and the hand use the bones' second names, with capitals, while the skin uses the
    // first ones. The elbow's keys repeat its offset of 2 from the shoulder.
    const auto          animation = TSkeletalAnimation::Make(
                 "animation", {Turn("Shoulder", {0, 10, 20, 10, 0}, {}), Turn("Elbow", {0, 45, 90, 45, 0}, {0, 2, 0})},
                 2);

    OvProtoBuf::P3dFile file;
    animation->CopyToP3dAnimation(*file.add_animations());
    palm->CopyToP3dMesh(*file.add_meshes());
    sleeve->CopyToP3dSkin(*file.add_skins());
    model.CopyToP3dModel(*file.add_models());
    Save(file, path);
}

} // namespace

int main(int argc, char** argv) {
    // The comma makes 2 the exit code after the message. The folder has to exist already, since
    // opening a stream creates none.
    if (argc != 2) return std::fputs("write_models FOLDER\n", stderr), 2;
    WriteCube(argv[1] + std::string("/cube.p3d"));
    WriteArm(argv[1] + std::string("/arm.p3d"));
}
