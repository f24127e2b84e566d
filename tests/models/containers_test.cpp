/*
 * Checks how model containers are read, looked up, drawn and written again. The picture tests draw
 * the same models from P3D and COLLADA files and hold both against one set of pictures. Tests of
 * faulty and cut-off input go through Open, which registers bytes as a file in memory, lets the
 * container read them and keeps in mSaid what was printed meanwhile. The remaining tests compare
 * serialized protobuf messages with exact bytes, or look at normals that a mesh works out for
 * itself.
 */
#include "engine/models/container_file.h"

#include "engine/models/camera.h"
#include "engine/models/model_impl.h"
#include "engine/models/p3d_file.h"
#include "engine/models/p3d_values.h"
#include "engine/models/skeleton.h"
#include "engine/models/skin_mesh.h"
#include "engine/render/animation.h"
#include "engine/render/renderer.h"
#include "tests/support/gl_test.h"
#include "tests/support/models/model_viewer.h"
#include "tests/support/test_bundle.h"

#include <list>

using namespace OV51;

namespace {

std::string Hex(const std::string& bytes) {
    std::string text;
    // The cast to uint8_t comes first because char may be signed: the byte 0x80 would otherwise
    // reach the format as a negative int and print as ffffff80 instead of 80.
    for (const char c : bytes) text += str::getFormatted("%02x", int(uint8_t(c))).to_string();
    return text;
}

class Containers : public TDrawingTest {
protected:
    // Draws a model at a given turn and moment with a fixed tilt, so that a picture depends on the
    // three arguments alone. The 2D mode has to end before the viewer draws.
    TImage Look(const str& name, float turn, float seconds) {
        TModelViewer viewer(TContainerFile::Get(name, true));
        viewer.mTurn = turn;
        viewer.mTilt = 20;
        viewer.mSeconds = seconds;
        return Draw([&] {
            mRenderer->End2d();
            // The 4.0f keeps this from being an integer division, which would give 1.
            viewer.Draw(4.0f / 3);
        });
    }
    // A container with these bytes
    std::shared_ptr<TContainerFile> Open(const std::string& bytes, const char* name = "file.p3d") {
        mBytes.push_back(bytes);
        TFile::AddMemoryFile(name, mBytes.back().data(), unsigned(bytes.size()));
        TAssetManager::GetInstance()->AddAsset(name, nullptr, false); // whoever still holds the last one
        auto file = TContainerFile::Get(name, false);
        // Capturing starts after Get and ends right after GetMeshes, which makes the container
        // read its bytes. So mSaid holds the complaints of this one reading.
        testing::internal::CaptureStderr();
        file->GetMeshes();
        mSaid = testing::internal::GetCapturedStderr();
        return file;
    }

    // AddMemoryFile gets a bare pointer, so the bytes have to stay where they are. A list never
    // moves its elements when it grows, while a vector would move short strings together with
    // their characters.
    std::list<std::string> mBytes;
    std::string            mSaid;
    TTestBundle            mBundle;
};

// A mesh with positions and nothing else. Its vertices are 0 to 2, so 3 is the first index out of
// range.
OvProtoBuf::Mesh Triangle(const char* name) {
    OvProtoBuf::Mesh mesh;
    mesh.set_meshname(name);
    for (const TVec3& at : {TVec3(0, 0, 0), TVec3(0, 1, 0), TVec3(1, 0, 0)})
        WriteVecToProto(at, *mesh.add_vertices()->mutable_position());
    for (int i : {0, 1, 2}) mesh.add_indices(uint32_t(i));
    return mesh;
}

std::string ReadFixture(const char* name) {
    str bytes;
    // ASSERT_TRUE can't be used in a function that returns a value. After a failure the test goes
    // on with whatever is in bytes.
    EXPECT_TRUE(TFile::ReadAll(name, &bytes));
    return bytes.to_string();
}

} // namespace

TEST_F(Containers, ShowTheSameFromBothFormats) {
    for (const char* format : {".p3d", ".dae"}) {
        // The format isn't part of the picture's name, so both files have to match the same
        // picture.
        ExpectPicture(Look(str("models/cube") + format, 30, 0), "model_cube");
        // The poses are taken at 0, 0.4 and 0.8 seconds of the animation.
        for (int pose = 0; pose < 3; ++pose)
            ExpectPicture(Look(str("models/arm") + format, 25, 0.4f * float(pose)),
                          "model_arm" + std::to_string(pose));
    }
}

TEST_F(Containers, GiveTheirPartsByName) {
    const auto file = TContainerFile::Get("models/arm.p3d", false);
    // Asking twice gives the same object. With false as the second argument nothing has been read
    // by then; GetMeshes below does that.
    EXPECT_EQ(TContainerFile::Get("models/arm.p3d", false), file);
    EXPECT_EQ(file->GetLoadState(), TAsset::kNotLoaded);
    EXPECT_EQ(file->GetMeshes().size(), 2u);
    EXPECT_TRUE(file->GetMesh("arm-skin")->GetCast<TSkinMesh>());
    EXPECT_FALSE(file->GetMesh("hand")->GetCast<TSkinMesh>());
    EXPECT_EQ(file->GetAsset("arm"), file->GetModel("arm")); // not the mesh within the skin
    EXPECT_EQ(file->GetAsset("animation"), file->GetAnimation("animation"));
    EXPECT_EQ(file->GetAsset("leg"), nullptr);

    RegisterModelAssets();
    TAssetManager* assets = TAssetManager::GetInstance();
    // A part is named by its container without the file's ending, then the part in angle brackets.
    // The equal pointers show that this finds the container opened above as models/arm.p3d and
    // doesn't make a second one.
    EXPECT_EQ(assets->LoadAsset("models/arm<hand>"), file->GetMesh("hand"));
    EXPECT_TRUE(assets->LoadAsset("models/cube<crate>")->GetCast<TModel>()); // opens its file
    const auto container = assets->LoadAsset("models/cube");
    ASSERT_TRUE(container);
    EXPECT_EQ(TContainerFile::Get("models/cube", false)->GetMeshes().size(),
              1u); // asked for again, not read again
    EXPECT_FALSE(TContainerFile::Get("pictures/cake", false));
    EXPECT_EQ(Open("")->GetLoadState(), TAsset::kLoaded); // an empty file is an empty container
}

TEST_F(Containers, KeepTheirNumbers) {
    OvProtoBuf::Vec3 vec;
    WriteVecToProto(TVec3(1, 2, 3), vec);
    // Field 1 as a 32-bit value has the tag 0d, fields 2 and 3 have 15 and 1d. After each comes a
    // little-endian float: 0000803f is 1.
    EXPECT_EQ(Hex(vec.SerializeAsString()), "0d0000803f15000000401d00004040");
    OvProtoBuf::Skeleton::Bone bone;
    TBone("a", "b", TBone::kNoParent, TMat4()).SetP3dBone(bone);
    // The first 34 digits are 17 bytes: two names of three bytes each, then the tag 18 and the
    // parent -1, which takes ten bytes as a varint.
    EXPECT_EQ(Hex(bone.SerializeAsString()).substr(0, 34), "0a0161"
                                                           "120162"
                                                           "18ffffffffffffffffff01");
    EXPECT_EQ(Hex(bone.SerializeAsString()).substr(34, 2), "2a"); // no field 4
    OvProtoBuf::Skin::VertexSkinData influence;
    influence.add_weights(1);
    // Field 2 holds a packed list of 4 bytes, which is the single float 1.
    EXPECT_EQ(Hex(influence.SerializeAsString()), "12040000803f");
    OvProtoBuf::Mesh mesh;
    mesh.set_meshname("m");
    for (uint32_t i : {0, 1, 2}) mesh.add_indices(i);
    mesh.set_meshtype(OvProtoBuf::Mesh::POINTLIST);
    // The name m is field 1, the three indices are packed in field 4 as one byte each, and field 5
    // holds the mesh type 6.
    EXPECT_EQ(Hex(mesh.SerializeAsString()), "0a016d"
                                             "2203000102"
                                             "2806");

    // What is read is written again, byte for byte.
    const std::string   bytes = ReadFixture("models/arm.p3d");
    const auto          file = TContainerFile::Get("models/arm.p3d", true);
    OvProtoBuf::P3dFile copy;
    file->GetAnimation("animation")->CopyToP3dAnimation(*copy.add_animations());
    file->GetMesh("hand")->CopyToP3dMesh(*copy.add_meshes());
    file->GetMesh("arm-skin")->GetCast<TSkinMesh>()->CopyToP3dSkin(*copy.add_skins());
    file->GetModel("arm")->CopyToP3dModel(*copy.add_models());
    // EXPECT_EQ would print both binary strings on a failure.
    EXPECT_TRUE(copy.SerializeAsString() == bytes);

    for (int type = 1; type <= 6; ++type) {
        EXPECT_EQ(P3dToOv(OvToP3d(type)), type);
    }
    // 0 lies outside the range that survives the way there and back, and it ends up as a triangle
    // fan.
    EXPECT_EQ(OvToP3d(0), OvProtoBuf::Mesh::TRIANGLEFAN);
}

TEST_F(Containers, CompleteNormals) {
    // Two faces of different size share an edge; one corner has a normal of its own.
    const auto mesh = TMeshImpl::Make<TVert>(
        "roof", {{{0, 0, 0}, {}, {}}, {{1, 0, 0}, {}, {}}, {{0, 1, 0}, {}, {}}, {{0, 0, 3}, {0, 1, 0}, {}}},
        {0, 1, 2, 0, 3, 1}, TRenderer::kTriangles);
    const TVert* verts = mesh->GetVerts();
    // The faces count by their size, as their cross products are added before normalizing. Face 0,
    // 1, 2 gives (0, 0, 1) and face 0, 3, 1 gives (0, 0, 3) x (1, 0, 0) = (0, 3, 0), together (0,
    // 3, 1).
    const TVec3  expected = TVec3(0, 3, 1).Normalize();
    EXPECT_LT((verts[0].normal - expected).Length(), 1e-5f);
    // Corner 2 belongs to the first face alone. Corner 3 came with a normal, which isn't
    // overwritten.
    EXPECT_EQ(verts[2].normal, TVec3(0, 0, 1));
    EXPECT_EQ(verts[3].normal, TVec3(0, 1, 0));
    const auto lines = TMeshImpl::Make<TVert>("lines", {{}, {}}, {0, 1}, TRenderer::kLines);
    // Lines have no faces to take a normal from, so it stays zero.
    EXPECT_EQ(lines->GetVerts()[0].normal, TVec3());
}

TEST_F(Containers, LeaveOutWhatIsFaulty) {
    // Each case spoils either the plain mesh or the skin of a good message, so one of the two is
    // left. The index 65536 would become 0, a valid vertex, if it were cut to 16 bits before the
    // check.
    const struct {
        const char*                               name;
        std::function<void(OvProtoBuf::P3dFile*)> spoil;
        size_t                                    meshes; // that are left
    } kCases[] = {
        {"nothing", [](auto*) {}, 2},
        {"an index of the next vertex", [](auto* f) { f->mutable_meshes(0)->set_indices(2, 3); }, 1},
        {"an index above 16 bits", [](auto* f) { f->mutable_meshes(0)->set_indices(2, 65536); }, 1},
        {"a foreign kind of vertex",
         [](auto* f) { f->mutable_meshes(0)->set_vertextype(OvProtoBuf::VERTEXTYPE_3); }, 1},
        {"a bone that is not there",
         [](auto* f) { f->mutable_skins(0)->mutable_vertexskindata(0)->set_boneindices(0, 1); }, 1},
        {"more bones than weights",
         [](auto* f) { f->mutable_skins(0)->mutable_vertexskindata(0)->add_boneindices(0); }, 1},
        {"five influences",
         [](auto* f) {
             auto* data = f->mutable_skins(0)->mutable_vertexskindata(0);
             // With the influence that the vertex already has, these four make five.
             for (int i = 0; i < 4; ++i) data->add_boneindices(0), data->add_weights(0.2f);
         },
         1},
        {"fewer influences than vertices",
         [](auto* f) { f->mutable_skins(0)->mutable_vertexskindata()->RemoveLast(); }, 1},
        {"a bone without a matrix", [](auto* f) { f->mutable_skins(0)->add_bonenames("b"); }, 1},
    };
    for (const auto& [name, spoil, meshes] : kCases) {
        OvProtoBuf::P3dFile message;
        *message.add_meshes() = Triangle("plain");
        OvProtoBuf::Skin& skin = *message.add_skins();
        skin.set_skinname("skin");
        *skin.mutable_mesh() = Triangle("rest");
        // There must be an entry for each of the three vertices, but an entry may be empty, as the
        // last two are here.
        for (int i = 0; i < 3; ++i) skin.add_vertexskindata();
        skin.mutable_vertexskindata(0)->add_boneindices(0);
        skin.mutable_vertexskindata(0)->add_weights(1);
        skin.add_bonenames("a");
        WriteMatToProto(TMat4(), *skin.add_bonematrices());
        auto& model = *message.add_models(); // without a skeleton
        // No mesh is called nowhere. The model drops that part without a message, so its list is
        // as long as the list of meshes in every case.
        for (const char* part : {"plain", "nowhere", "skin"}) model.add_meshdata()->set_meshname(part);
        // This comes last because the cases change entries by index, which have to exist by then.
        spoil(&message);

        const auto file = Open(message.SerializeAsString());
        EXPECT_EQ(file->GetMeshes().size(), meshes) << name;
        // A good message prints nothing, and a fault prints exactly one line.
        EXPECT_EQ(std::count(mSaid.begin(), mSaid.end(), '\n'), meshes == 2 ? 0 : 1) << name << ": " << mSaid;
        ASSERT_EQ(file->GetModels().size(), 1u);
        EXPECT_EQ(file->GetModels()[0]->GetMeshDataList().size(), meshes) << name;
    }
}

TEST_F(Containers, SurviveTheirEndAnywhere) {
    const std::string bytes = ReadFixture("models/arm.p3d");
    int               whole = 0;
    // The steps are 1, 2 and 4 bytes in turn: 0, 1, 3, 7, 8, 10, 14 and so on. This keeps the test
    // short and still cuts at odd and even places.
    for (size_t size = 0; size < bytes.size(); size += size % 7 + 1) {
        const auto file = Open(bytes.substr(0, size));
        // Size 0 counts as whole too, since an empty file loads as an empty container.
        whole += file->GetLoadState() == TAsset::kLoaded;
        // A container that failed to load must not show the meshes it had read before the cut.
        EXPECT_TRUE(file->GetLoadState() == TAsset::kLoaded || file->GetMeshes().empty());
        // The fixture would otherwise keep a copy of every cut until the test ends.
        mBytes.clear();
    }
    EXPECT_LT(whole, 10); // only where one of its entries ends
}
