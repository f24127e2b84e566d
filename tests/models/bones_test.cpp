/*
 * Checks the way from a rotation to a moved triangle on the screen. Quaternions are compared with
 * matrices, animation channels are sampled at a moment and mixed by weight on a skeleton, and the
 * bones of a skeleton then move the vertices of a skin. The builders at the top supply small input
 * for this. The last test joins the steps and compares pictures, where the others compare numbers.
 * Input that does not fit makes Make return null.
 */
#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/models/skeletal_animation.h"
#include "engine/models/skin_mesh.h"
#include "engine/models/skinned_model.h"
#include "engine/render/3d_effect.h"
#include "tests/support/gl_test.h"
#include "tests/support/view_3d.h"

using namespace OV51;

namespace {

void ExpectNear(const TVec3& a, const TVec3& b) {
    EXPECT_LT((a - b).Length(), 1e-4f) << a.x << " " << a.y << " " << a.z;
}

TMat4 At(float x, float y, float z) { // as bones have it
    TMat4 matrix;
    matrix.m[0].w = x;
    matrix.m[1].w = y;
    matrix.m[2].w = z;
    return matrix;
}

std::shared_ptr<TMeshImpl> Triangle(const TVec3& first = {0, 0, 0}) {
    return TMeshImpl::Make<TVert>(
        "triangle", {{first, {0, 0, 1}, {}}, {{0, 1, 0}, {0, 0, 1}, {}}, {{1, 0, 0}, {0, 0, 1}, {}}},
        {0, 1, 2}, TRenderer::kTriangles);
}

// One key in each list gives the same pose at any moment, so the clock has no say in the result.
std::shared_ptr<TSkeletalAnimation> Still(const char* bone, const TQuat& rotation, const TVec3& at,
                                          const TVec3& scale = {1, 1, 1}) {
    return TSkeletalAnimation::Make("still", {{bone, {rotation}, {at}, {scale}}}, 1);
}

} // namespace

TEST(Quaternions, AreThoseOfStoredFiles) {
    TQuat       q;
    const TMat4 quarter({0, -1, 0, 0}, {1, 0, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}); // x becomes y
    q.FromMatrix(quarter);
    // Half of 90 degrees is 45, so w is cos 45 and z has the size of sin 45. The minus is the
    // opposite of the textbook sign for a matrix that takes x to y.
    EXPECT_NEAR(q.z, -0.70711f, 1e-5f);
    EXPECT_NEAR(q.w, 0.70711f, 1e-5f);
    q.FromMatrix({{0, -2, 0, 7}, {2, 0, 0, 8}, {0, 0, 2, 9}, {0, 0, 0, 1}}); // neither size nor place matter
    EXPECT_NEAR(q.z, -0.70711f, 1e-5f);

    TRandom random;
    for (int i = 0; i < 20000; ++i) {
        const auto next = [&] { return random.RandFloat() * 2 - 1; };
        TQuat      unit(next(), next(), next(), next());
        if (unit.Length() < 0.1f) continue;
        unit.Normalize();
        TMat4 matrix;
        unit.ToMatrix(&matrix);
        q.FromMatrix(matrix);
        // q and -q are the same turn and FromMatrix may give either, so the sign of the product is
        // dropped.
        ASSERT_NEAR(std::abs(DotProduct(q, unit)), 1, 1e-4f);
        q = TQuat::Slerp(unit, TQuat(-unit), 0.3f); // the same turn: no way to go
        ASSERT_NEAR(DotProduct(q, unit), 1, 1e-4f);
    }
}

TEST(SkeletalAnimations, KnowEachMoment) {
    TAnimationChannel channel{"arm", {}, {}, {}};
    for (int i = 0; i < 30; ++i) {
        channel.rotations.push_back(TQuat::IDENTITY);
        channel.translations.emplace_back(float(i), 0.0f, 0.0f);
        channel.scales.emplace_back(1.0f, 1.0f, 1.0f);
    }
    const TAnimationChannel still{"still", {TQuat::IDENTITY}, {{5, 0, 0}}, {{1, 1, 1}}};
    TQuat                   rotation;
    TVec3                   at, scale;
    // A key lasts duration / 30: 0.5 s is key 15, and 0.55 s is 16.5, halfway between 16 and 17.
    // At 0.99 s it would be 29.7, but there is no key 30 to mix with, so x stays 29, as it does
    // for 7 s. A time below 0, or a duration of 0 or less, gives the first key.
    const struct {
        float       duration, seconds, x;
        const char* bone;
    } kCases[] = {{1, -1, 0, "arm"},     {1, 0.5f, 15, "arm"},  {1, 0.55f, 16.5f, "arm"},
                  {1, 0.99f, 29, "arm"}, {1, 7, 29, "arm"},     {0, 0, 0, "arm"},
                  {0, 3, 0, "arm"},      {1, 0.5f, 5, "still"}, {-1, 0.5f, 0, "arm"}};
    for (const auto& [duration, seconds, x, bone] : kCases) {
        const auto animation = TSkeletalAnimation::Make("walk", {still, channel}, duration);
        ASSERT_TRUE(animation->GetBoneAtTime(bone, seconds, &rotation, &at, &scale));
        EXPECT_NEAR(at.x, x, 1e-3f) << duration << " " << seconds;
        EXPECT_FALSE(animation->GetBoneAtTime("Arm", seconds, &rotation, &at, &scale));
    }
    // Now 30 rotations stand against 29 scales, which is refused, as is a channel without keys.
    channel.scales.pop_back();
    EXPECT_FALSE(TSkeletalAnimation::Make("walk", {channel}, 1));
    EXPECT_FALSE(TSkeletalAnimation::Make("walk", {{"arm", {}, {}, {}}}, 1));
}

TEST(Skeletons, MixAnimationsByWeight) {
    const auto clock = TClock::Create();
    const auto skeleton =
        TSkeleton::Make("s", {{"a", "A", TBone::kNoParent, At(1, 0, 0)}, {"b", "B", 0, At(0, 1, 0)}});
    // Weights are divided by their sum: for 1 and 3, x is (0*1 + 4*3) / 4 = 3 and the size (1*1 +
    // 2*3) / 4 = 1.75. The matrices are updated after the state is set and before they are read.
    const auto pose = [&](float first, float second) {
        skeleton->SetToAnimatedState(
            {std::make_shared<T3dAnimationInstance>(Still("A", TQuat::IDENTITY, {0, 0, 0}), clock, first),
             std::make_shared<T3dAnimationInstance>(Still("A", TQuat::IDENTITY, {4, 0, 0}, {2, 2, 2}), clock,
                                                    second)});
        skeleton->UpdateBoneMatrices();
        return skeleton->GetBones()[1].GetBoneToSkinMatrix() * TVec3();
    };
    ExpectNear(pose(1, 3), {3, 1.75f, 0}); // the child lies at rest in a parent of 1.75 times its size
    // A sum of 0 leaves nothing to divide by, and the bones keep their rest places, (1, 0, 0) plus
    // (0, 1, 0).
    ExpectNear(pose(0, 0), {1, 1, 0});
    testing::internal::CaptureStderr();
    EXPECT_FALSE(TSkeleton::Make("s", {{"a", "A", 0, TMat4()}})); // its own parent
    // A parent has to stand before its child in the list; here bone 0 names bone 1, which comes
    // later.
    EXPECT_FALSE(TSkeleton::Make("s", {{"a", "A", 1, TMat4()}, {"b", "B", TBone::kNoParent, TMat4()}}));
    EXPECT_NE(testing::internal::GetCapturedStderr(), "");
}

TEST(Skins, FollowTheirBones) {
    const auto skeleton = [](const char* first, const char* second) { // moved by (2, 0, 0) and (0, 2, 0)
        return TSkeleton::Make("NOT_A_BONE", {{first, first, TBone::kNoParent, At(2, 0, 0)},
                                              {second, second, TBone::kNoParent, At(0, 2, 0)}});
    };
    constexpr uint16_t kNone = TSkinMesh::kNoBone;
    // Vertex 0 hangs half on a and half on b: half of (2, 0, 0) and half of (0, 2, 0) take it from
    // (1, 1, 1) to (2, 2, 1).
    const auto         skin = TSkinMesh::Make("skin", Triangle({1, 1, 1}),
                                              {{{0, 1, kNone, kNone}, {0.5f, 0.5f, 0, 0}}, {{0}, {1, 0, 1, 0}}, {}},
                                              {{"a", {}}, {"b", {}}});
    ASSERT_TRUE(skin);
    skin->Pose(*skeleton("a", "b"));
    ExpectNear(skin->GetVerts()[0].position, {2, 2, 1});
    ExpectNear(skin->GetVerts()[0].normal, {0, 0, 1});
    ExpectNear(skin->GetVerts()[1].position, {2, 1, 0}); // nothing counts behind a weight of 0
    ExpectNear(skin->GetVerts()[2].position, {1, 0, 0}); // moved by no bone

    // The two skeletons share a name but list a and b the other way round, so a bone index
    // remembered by skeleton name would be wrong.
    skin->Pose(*skeleton("b", "a")); // another of the same name
    ExpectNear(skin->GetVerts()[1].position, {0, 3, 0});
    skin->Pose(*skeleton("b", "c")); // a bone that it does not have
    // Back at its first place, (0, 1, 0): a pose starts from the original vertices and not from
    // the last pose.
    ExpectNear(skin->GetVerts()[1].position, {0, 1, 0});

    testing::internal::CaptureStderr();
    EXPECT_FALSE(TSkinMesh::Make("skin", Triangle(), {{{2}, {1}}, {}, {}}, {{"a", {}}, {"b", {}}}));
    EXPECT_FALSE(TSkinMesh::Make("skin", Triangle(), {{}, {}}, {{"a", {}}}));
    const std::string said = testing::internal::GetCapturedStderr();
    EXPECT_EQ(std::count(said.begin(), said.end(), '\n'), 2);
}

class Bones : public TDrawingTest {};

TEST_F(Bones, MoveRigidAndSkinnedMeshesAlike) {
    const auto paint = std::make_shared<T3dEffect>();
    paint->State().cullMode = TEffect::kCullNone;
    // Full ambient light on a white ambient material, with black diffuse, gives plain white
    // whatever the normals are, so the pictures differ by shape alone.
    paint->Lighting().useAmbientColor = true;
    paint->Lighting().ambientColor = paint->Lighting().material.ambient = {1, 1, 1, 1};
    paint->Lighting().material.diffuse = {0, 0, 0, 1};
    const auto  skeleton = TSkeleton::Make("s", {{"a", "A", TBone::kNoParent, TMat4()}});
    const auto  rigid = Triangle();
    const auto  skin = TSkinMesh::Make("skin", rigid, {{{0}, {1}}, {{0}, {1}}, {{0}, {1}}}, {{"a", {}}});
    const TQuat turn(0.1f, 0.2f, 0.3f, 0.92736f);
    const auto  clock = TClock::Create();
    const auto  playing =
        std::make_shared<T3dAnimationInstance>(Still("A", turn, {0.5f, -0.4f, 0.3f}, {1, 1.5f, 1}), clock);
    const auto draw = [&](const std::shared_ptr<TMesh>& mesh, const char* bone) {
        TSkinnedModel model("m", skeleton, {{mesh, bone, paint, true}}, TMat4());
        return Draw([&] {
            mRenderer->End2d();
            mRenderer->SetProjectionMatrix(View3d::Perspective(40, 4.0f / 3, 1, 50));
            mRenderer->SetViewMatrix(View3d::Move(0, 0, -4));
            model.Draw(model.GetMeshDataList(), {playing}, View3d::TurnY(50) * View3d::Move(-0.5f, 0.3f, 0));
            // A world matrix left behind would move whatever is drawn next.
            TMat4 world;
            mRenderer->GetWorldMatrix(&world);
            EXPECT_EQ(world, TMat4());
        });
    };
    const TImage byBone = draw(rigid, "A"), bySkin = draw(skin, "");
    EXPECT_GT(std::count(byBone.pixels.begin(), byBone.pixels.end(), TColor32(255, 255, 255, 255)), 500);
    size_t different = 0;
    for (size_t i = 0; i < byBone.pixels.size(); ++i) different += byBone.pixels[i] != bySkin.pixels[i];
    // Rounding may tip a few pixels at the edges, as the two meshes are moved in different ways.
    EXPECT_LT(different, 5u);
    // Off the bone the mesh must look different, or the pictures above could agree just because
    // nothing moved.
    EXPECT_FALSE(draw(rigid, "").pixels == byBone.pixels);
}
