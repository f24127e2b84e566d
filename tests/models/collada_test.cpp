/*
 * Puts small COLLADA documents together from strings, loads them and checks the meshes, skins,
 * skeletons, effects and animations that come out. Source writes one array of numbers with its
 * accessor, OpenGeometry wraps a mesh of three positions and further libraries around it, and Open
 * registers the text as a file, loads it and keeps what was printed in mSaid. Since the file name
 * is the same each time, a new document takes the place of the last. The final test goes past the
 * file and hands its XML straight to the reader of number sources.
 */
#include "engine/models/container_file.h"
#include "engine/models/dae_sources.h"
#include "engine/models/mesh.h"
#include "engine/models/p3d_values.h"
#include "engine/models/skeletal_animation.h"
#include "engine/models/skin_mesh.h"
#include "engine/models/skinned_model.h"
#include "engine/render/3d_effect.h"
#include "engine/render/texture.h"
#include "tests/support/gl_test.h"
#include "tests/support/models/model_viewer.h"
#include "tests/support/test_bundle.h"

using namespace OV51;

namespace {

// Count is in elements and stride in numbers for one element, so the array holds count * stride: 8
// matrices of stride 16 make 128. A matrix is one param of type float4x4, while other strides get
// one float param for each number.
std::string Source(const char* id, const char* numbers, int count, int stride) {
    std::string params;
    for (int i = 0; i < (stride == 16 ? 1 : stride); ++i)
        params += stride == 16 ? "<param name='M' type='float4x4'/>" : "<param name='P' type='float'/>";
    return str::getFormatted(
               "<source id='%s'><float_array id='%s-a' count='%d'>%s</float_array><technique_common>"
               "<accessor source='#%s-a' count='%d' stride='%d'>%s</accessor></technique_common>"
               "</source>",
               id, id, count * stride, numbers, id, count, stride, params)
        .to_string();
}

class Collada : public TDrawingTest {
protected:
    // The memory file is given a bare pointer and a length, so the text is first put into mText,
    // which lives as long as the fixture; the argument is often a temporary.
    std::shared_ptr<TContainerFile> Open(const std::string& text) {
        mText = text;
        TFile::AddMemoryFile("file.dae", mText.data(), unsigned(mText.size()));
        // Clears the entry under this name, so that Get makes a new file from the new text. Tests
        // that open many documents in a loop depend on it.
        TAssetManager::GetInstance()->AddAsset("file.dae", nullptr,
                                               false); // whoever still holds the last one
        auto file = TContainerFile::Get("file.dae", false);
        testing::internal::CaptureStderr();
        // The first question for meshes sets off the loading, so it has to stand between the start
        // and the end of the capture. mSaid then belongs to this document alone.
        file->GetMeshes();
        mSaid = testing::internal::GetCapturedStderr();
        return file;
    }
    // A document with one geometry of three positions
    std::shared_ptr<TContainerFile> OpenGeometry(const std::string& groups, const std::string& more = "") {
        // A newline and a tab stand between the numbers on purpose, as files may use any white
        // space. The groups go inside the mesh, and the rest goes behind the library of
        // geometries.
        return Open("<COLLADA><library_geometries><geometry id='g'><mesh>" +
                    Source("positions", "0 0 0\n0 1 0\t1 0 0", 3, 3) + Source("colors", "1 0 0 0 1 0", 2, 3) +
                    "<vertices id='v'><input semantic='POSITION' source='#positions'/></vertices>" + groups +
                    "</mesh></geometry></library_geometries>" + more + "</COLLADA>");
    }

    std::string mText, mSaid;
    TTestBundle mBundle;
};

constexpr char kTriangle[] =
    "<triangles count='1'><input semantic='VERTEX' source='#v' offset='0'/><p>0 1 2</p></triangles>";

} // namespace

TEST_F(Collada, ReadsEachKindOfPrimitive) {
    // Here read is the number of indices in the mesh, or 0 without one, and count is in
    // primitives: a strip of 2 triangles takes 4 indices, so the 9 behind them is not looked at.
    // With three positions, 3 and -1 are out of range. A count of 2000000000 would need 6000000000
    // indices, more than 32 bits hold. A polylist gives no mesh, but the file still counts as
    // loaded.
    const struct {
        const char *element, *indices;
        int         count;
        unsigned    read;
        bool        good;
    } kCases[] = {
        {"triangles", "0 1 2", 1, 3, true},   {"tristrips", "0 1 2 1 9", 2, 4, true},
        {"trifans", "0 1 2", 1, 3, true},     {"lines", "0\n1 1\r\n2", 2, 4, true},
        {"linestrip", "0 1 2", 2, 3, true},   {"triangles", "0 1", 1, 3, true}, // the missing one is 0
        {"triangles", "0 1 3", 1, 0, false},  {"triangles", "0 1 -1", 1, 0, false},
        {"triangles", "0 1 2", 0, 0, false},  {"triangles", "0 1 2", 2000000000, 0, false},
        {"triangles", "0 1 2", -1, 0, false}, {"polylist", "0 1 2", 1, 0, true}};
    for (const auto& [element, indices, count, read, good] : kCases) {
        const auto file =
            OpenGeometry(str::getFormatted("<%s count='%d'><input semantic='VERTEX' source='#v'/>"
                                           "<p>%s</p></%s>",
                                           element, count, indices, element)
                             .to_string());
        EXPECT_EQ(file->GetMeshes().empty() ? 0 : file->GetMeshes()[0]->GetNumIndices(), read)
            << element << " " << indices << " " << count;
        EXPECT_EQ(file->GetLoadState() == TAsset::kLoaded, good) << element << " " << indices << " " << count;
    }
}

TEST_F(Collada, ColouredMeshesAreSeen) {
    // Each corner is a pair of position and colour, by the two offsets: 0 1, 1 1 and 2 1. Colour 1
    // is the second one in the source, green.
    const auto file = OpenGeometry("<triangles count='1'><input semantic='VERTEX' source='#v' offset='0'/>"
                                   "<input semantic='COLOR' source='#colors' offset='1'/>"
                                   "<p>0 1 1 1 2 1</p></triangles>");
    ASSERT_EQ(file->GetMeshes().size(), 1u);
    // Vertices with colours are not handed out by GetVerts, so whoever calls it has to be ready
    // for null.
    EXPECT_EQ(file->GetMeshes()[0]->GetVerts(), nullptr);
    TModelViewer viewer(file);
    const TImage screen = Draw([&] {
        mRenderer->End2d();
        viewer.Draw(4.0f / 3);
    });
    // Exact green is counted, so any light that shaded the colours would fail here.
    EXPECT_GT(std::count(screen.pixels.begin(), screen.pixels.end(), TColor32(0, 255, 0, 255)), 500);
}

TEST_F(Collada, KeepsTheFourStrongestBones) {
    const std::string controller =
        "<library_controllers><controller id='c'><skin source='#g'><source id='j'><IDREF_array id='ja' "
        "count='8'>"
        "b0 b1 b2 b3 b4 b5 b6 b7</IDREF_array><technique_common><accessor source='#ja' count='8'>"
        "<param name='J' type='IDREF'/></accessor></technique_common></source>" +
        Source("w", "0.5 0.2 0.05 0.3", 4, 1) +
        [] {
            std::string matrices;
            for (int i = 0; i < 8; ++i) matrices += "1 0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 ";
            return Source("binds", matrices.c_str(), 8, 16);
        }() +
        "<joints><input semantic='JOINT' source='#j'/><input semantic='INV_BIND_MATRIX' "
        "source='#binds'/></joints>"
        "<vertex_weights count='3'><input semantic='JOINT' source='#j'/><input semantic='WEIGHT' "
        "source='#w'/>"
        "<vcount>5 2 0</vcount><v>3 0 1 1 7 1 2 2 5 2  0 3 -1 3</v></vertex_weights></skin></controller>"
        "</library_controllers>";
    const std::string scene =
        "<library_visual_scenes><visual_scene id='s'><node id='b0'><node id='b1'/></node><node id='n'>"
        "<instance_controller url='#c'><skeleton>#b0</skeleton></instance_controller></node></visual_scene>"
        "</library_visual_scenes><scene><instance_visual_scene url='#s'/></scene>";
    const auto file = OpenGeometry(kTriangle, controller + scene);
    const auto mesh = file->GetMesh("c");
    ASSERT_TRUE(mesh) << mSaid;
    OvProtoBuf::Skin skin;
    mesh->GetCast<TSkinMesh>()->CopyToP3dSkin(skin);
    const auto influences = [&](int vertex) {
        std::string text;
        const auto& data = skin.vertexskindata(vertex);
        for (int i = 0; i < data.weights_size(); ++i)
            text += str::getFormatted("%d:%.3f ", data.boneindices(i), data.weights(i)).to_string();
        return text;
    };
    // Five pairs came in: 3 with 0.5, 1 and 7 with 0.2, 2 and 5 with 0.05. Four stay, strongest
    // first, and are divided by their sum of 0.95 to make 1 again: 0.5 / 0.95 = 0.526. Among
    // equals the one listed later goes first, so 5 is kept and 2 is dropped.
    EXPECT_EQ(influences(0), "3:0.526 7:0.211 1:0.211 5:0.053 ");
    // Bone -1 means the unmoved shape in COLLADA and becomes 65535 in 16 bits. It keeps its share:
    // 0.3 and 0.3 become halves.
    EXPECT_EQ(influences(1), "65535:0.500 0:0.500 ");
    // A vertex without bones gets one full share of no bone, so its weights still add up to 1.
    EXPECT_EQ(influences(2), "65535:1.000 ");
    const auto model = std::dynamic_pointer_cast<TSkinnedModel>(file->GetModel("s"));
    ASSERT_TRUE(model && model->GetSkeleton());
    EXPECT_EQ(model->GetSkeleton()->GetName(), "NOT_A_BONE");

    // Lists that do not fit each other make no skin, but the mesh is there.
    std::string broken = controller;
    // The counts now ask for 9 + 2 + 0 = 11 pairs where v holds 7. The closing tag in the search
    // text makes sure that the vcount is what gets changed.
    broken.replace(broken.find("5 2 0</vcount>"), 1, "9");
    EXPECT_EQ(OpenGeometry(kTriangle, broken + scene)->GetMeshes().size(), 1u);
    EXPECT_NE(mSaid, "");
}

TEST_F(Collada, FindsTheRootOfAllBones) {
    const std::string skeleton =
        "<node id='Hips'><node id='Spine'/><node id='Left'/><node id='Right'/></node><node id='Hat'/>";
    // Left and Right meet in Hips, and a bone that holds the other is the root itself. Left and
    // Hat have no node in common, so the first one named wins.
    const struct {
        const char *first, *second, *root;
    } kCases[] = {{"Left", "Right", "Hips"},
                  {"Hips", "Spine", "Hips"},
                  {"Left", "Left", "Left"},
                  {"Left", "Hat", "Left"}};
    for (const auto& [first, second, root] : kCases) {
        const auto instance = [](const char* bone) {
            return std::string("<instance_controller url='#c'><skeleton>#") + bone +
                   "</skeleton></instance_controller>";
        };
        // The joint x is no node of the scene, so the root can come only from the skeleton
        // elements of the two instances.
        const auto file = OpenGeometry(
            kTriangle,
            "<library_visual_scenes><visual_scene id='s'>" + skeleton + "<node id='n'>" + instance(first) +
                instance(second) +
                "<instance_geometry url='#g'/></node></visual_scene>"
                "</library_visual_scenes><library_controllers><controller id='c'><skin source='#g'>" +
                "<source id='j'><Name_array id='ja' count='1'>x</Name_array><technique_common>"
                "<accessor source='#ja' count='1'><param name='J' "
                "type='name'/></accessor></technique_common></source>" +
                Source("w", "1", 1, 1) + Source("m", "1 0 0 0 0 1 0 0 0 0 1 0 0 0 0 1", 1, 16) +
                "<joints><input semantic='JOINT' source='#j'/><input semantic='INV_BIND_MATRIX' source='#m'/>"
                "</joints><vertex_weights count='3'><input semantic='JOINT'/><input semantic='WEIGHT' "
                "source='#w'/><vcount>1 1 1</vcount><v>0 0 0 0 0 0</v></vertex_weights></skin></controller>"
                "</library_controllers><scene><instance_visual_scene url='#s'/></scene>");
        const auto model = std::dynamic_pointer_cast<TSkinnedModel>(file->GetModel("s"));
        ASSERT_TRUE(model && model->GetSkeleton()) << mSaid;
        EXPECT_EQ(model->GetSkeleton()->GetBones()[0].GetId(), root);
        // Two instances of the skin and one of the plain geometry.
        EXPECT_EQ(model->GetMeshDataList().size(), 3u);
    }
}

TEST_F(Collada, ReadsMaterials) {
    // Ties the effect to the triangle as a scene does, from effect to material to the instance in
    // the node, and returns that of the first mesh. Null means that there was no model or the
    // effect was of another type.
    const auto effect = [&](const std::string& profile, const std::string& images = "") {
        const auto file = OpenGeometry(
            kTriangle,
            images + "<library_effects><effect id='e'><profile_COMMON>" + profile +
                "</profile_COMMON></effect></library_effects><library_materials><material id='m'>"
                "<instance_effect url='#e'/></material></library_materials><library_visual_scenes>"
                "<visual_scene id='s'><node id='n'><instance_geometry url='#g'><bind_material>"
                "<technique_common><instance_material symbol='' target='#m'/></technique_common>"
                "</bind_material></instance_geometry></node></visual_scene></library_visual_scenes>"
                "<scene><instance_visual_scene url='#s'/></scene>");
        const auto model = file->GetModel("s");
        return model ? std::dynamic_pointer_cast<T3dEffect>(model->GetMeshDataList()[0].effect) : nullptr;
    };
    auto read =
        effect("<technique><phong><diffuse><color>0.8 0.2 0.2</color></diffuse><ambient><color>1 1 1</color>"
               "</ambient><shininess><float>20</float></shininess></phong></technique>");
    ASSERT_TRUE(read) << mSaid;
    EXPECT_EQ(read->Lighting().material.diffuse, (TColor{0.8f, 0.2f, 0.2f, 1}));
    // Three numbers leave the fourth open: it is filled with 1 for diffuse, but with 0 for
    // ambient.
    EXPECT_EQ(read->Lighting().material.ambient, (TColor{1, 1, 1, 0}));
    EXPECT_EQ(read->Lighting().material.power, 20);
    EXPECT_EQ(read->State().cullMode, TEffect::kCullNone);
    read = effect("<technique><phong/><constant/></technique>");
    ASSERT_TRUE(read);
    // Where phong and constant stand side by side, constant decides the shading.
    EXPECT_EQ(read->GetShadeMode(), T3dEffect::kShadeFlat);
    EXPECT_EQ(read->Lighting().material.diffuse, (TColor{0, 0, 0, 1}));

    // The texture is found by following names: sa is the sampler, su its surface, and i the image
    // that holds the path.
    const std::string sampler =
        "<newparam sid='su'><surface><init_from>i</init_from></surface></newparam>"
        "<newparam sid='sa'><sampler2D><source>su</source><wrap_s>CLAMP</wrap_s>"
        "<magfilter>NEAREST</magfilter></sampler2D></newparam><technique><lambert><diffuse>"
        "<texture texture='sa'/></diffuse></lambert></technique>";
    read = effect(sampler,
                  "<library_images><image id='i'><init_from>..\\maps\\not%20there%2.png</init_from></image>"
                  "</library_images>");
    ASSERT_TRUE(read && read->GetTexture());
    // The folders are dropped, even with backslashes, and %20 becomes a space. In %2. the second
    // hex digit is missing, so that part stays as it is written.
    EXPECT_EQ(read->GetTexture()->GetName(), "textures/not there%2.png?stretch");
    EXPECT_EQ(read->State().textureMapModeU, TEffect::kClamp);
    // The sampler says nothing about wrap_t, and repeat is the default.
    EXPECT_EQ(read->State().textureMapModeV, TEffect::kRepeat);
    EXPECT_EQ(read->State().filteringMode, TEffect::kNearest);
    read->GetTexture()->LoadOnDemand();
    EXPECT_EQ(read->GetTexture()->GetWidth(), 4); // blank, as there is no such file
}

TEST_F(Collada, SplitsTheMatricesOfAnimations) {
    const auto animation = [](const char* target, const char* last) {
        // Two times and two matrices, row by row, with the move at the end of the first three
        // rows. The last time also becomes the duration.
        return "<library_animations><animation>" + Source("t", last, 2, 1) +
               Source("m", "0 -1 0 100 2 0 0 200 0 0 1 300 0 0 0 1  1 0 0 0 0 1 0 0 0 0 1 0 0 0 0 1", 2, 16) +
               "<sampler id='s'><input semantic='INPUT' source='#t'/><input semantic='OUTPUT' "
               "source='#m'/></sampler>"
               "<channel source='#s' target='" +
               target + "'/></animation></library_animations>";
    };
    const std::string unit = "<asset><unit meter='0.01'/></asset>";
    const auto        file = OpenGeometry(kTriangle, unit + animation("Hips/transform", "0 1.5"));
    ASSERT_EQ(file->GetAnimations().size(), 1u) << mSaid;
    const auto played = file->GetAnimations()[0]->GetCast<T3dAnimation>();
    EXPECT_EQ(played->GetDuration(), 1.5f);
    TQuat rotation;
    TVec3 at, scale;
    ASSERT_TRUE(played->GetBoneAtTime("Hips", 0, &rotation, &at, &scale));
    // The unit of 0.01 metres turns 100, 200 and 300 into 1, 2 and 3; the scale is not touched by
    // it.
    EXPECT_LT((at - TVec3(1, 2, 3)).Length(), 1e-5f);
    // The first column, (0, 2, 0), has length 2 and the others have length 1.
    EXPECT_LT((scale - TVec3(2, 1, 1)).Length(), 1e-5f); // x twice as long, then a quarter turn
    EXPECT_NEAR(rotation.z, -0.70711f, 1e-4f);

    // These targets mean a single number of the matrix or one axis of a move, and such channels
    // are left out.
    for (const char* target : {"Hips/transform(0)(3)", "Hips/translate.X"})
        EXPECT_TRUE(OpenGeometry(kTriangle, animation(target, "0 1.5"))->GetAnimations().empty()) << target;
    EXPECT_TRUE(
        OpenGeometry(kTriangle, animation("Hips/matrix", "0"))->GetAnimations().empty()); // too few times
    EXPECT_NE(mSaid, "");
}

// The message is compared in full, and a document counts as loaded exactly when none is expected.
// Element names are told apart by case, so collada is refused, while an empty COLLADA is a good
// file with nothing in it.
TEST_F(Collada, RefusesWhatIsNone) {
    const struct {
        const char *text, *said;
    } kCases[] = {{"", "ERROR: Collada File file.dae has no root element.\n"},
                  {"<COLLADA><a></COLLADA", "ERROR: Collada File file.dae has no root element.\n"},
                  {"<collada/>", "ERROR: Collada File file.dae missing 'COLLADA' element.\n"},
                  {"<COLLADA/>", ""}};
    for (const auto& [text, said] : kCases) {
        EXPECT_EQ(Open(text)->GetLoadState() == TAsset::kLoaded, !*said) << text;
        EXPECT_EQ(mSaid, said);
    }
}

TEST_F(Collada, ReadsSourcesWithinTheirArrays) {
    // An element starts at offset + index * stride, and params without a name are skipped. Element
    // 2 of the first case starts at 6 and holds 7 8 9, so component 1 is 8; with the middle param
    // unnamed it is 9. Offset 2 would need index 2 + 6 + 1 = 9, one past the end. The huge stride
    // would wrap round in 32 bits, and must not pass for a small one.
    const struct {
        const char* text; // of the array and its accessor
        bool        good;
        float       value; // component 1 of element 2
    } kCases[] = {
        {"count='9'>1 2 3 4 5 6 7 8 9|count='3' stride='3'><param name='X'/><param name='Y'/>", true, 8},
        {"count='9'>1 2 3 4 5 6 7 8 9|count='3' stride='3'><param name='X'/><param/><param name='Z'/>", true,
         9},
        {"count='9'>1 2 3 4 5 6 7 8 9|count='3' stride='3' offset='1'><param name='X'/><param name='Y'/>",
         true, 9},
        {"count='9'>1 2 3 4 5 6 7 8 9|count='3' stride='3' offset='2'><param name='X'/><param name='Y'/>",
         false, 0},
        {"count='9'>1 2 3 4 5 6 7 8 9|count='4' stride='3'><param name='X'/>", false, 0},
        {"count='9'>1 2 3 4 5 6 7 8 9|count='2' stride='4294967295'><param name='X'/>", false, 0},
        {"count='9'>1 2 3|count='1'><param name='X'/>", false, 0},
        {"count='-1'>1 2 3|count='1'><param name='X'/>", false, 0},
        {">1 2 3|count='3'><param name='X'/>", true, 0}, // no count: nothing
    };
    for (const auto& [text, good, value] : kCases) {
        const std::string all = text;
        // The part before the bar completes the opening tag of the array and fills it, and the
        // part behind does the same for the accessor.
        const size_t      bar = all.find('|');
        TiXmlDocument     document, input;
        ASSERT_TRUE(ParseXml(&document, "<source id='s'><float_array id='a' " + all.substr(0, bar) +
                                            "</float_array><technique_common><accessor source='#a' " +
                                            all.substr(bar + 1) + "</accessor></technique_common></source>"));
        ASSERT_TRUE(ParseXml(&input, "<input source='#s'/>"));
        TDaeSources sources;
        // Refusals print messages; they are caught to keep the test output quiet, and are not
        // compared.
        testing::internal::CaptureStderr();
        EXPECT_EQ(sources.Parse(document.RootElement()), good) << text;
        testing::internal::GetCapturedStderr();
        const TFloatSource* source = sources.GetFloats(input.RootElement());
        ASSERT_EQ(source != nullptr, good) << text;
        EXPECT_EQ(source ? (*source)(2, 1) : 0, value) << text;
    }
}
