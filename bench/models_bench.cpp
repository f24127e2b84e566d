// Poses ten thousand triangles whose vertices follow four bones each, as one frame does. "shared" has a vertex for
// each corner of a grid, "apart" one for each corner of a triangle.

#include "engine/models/skeleton.h"
#include "engine/models/skin_mesh.h"
#include "engine/render/renderer.h"

#include <benchmark/benchmark.h>

#include <cmath>

using namespace OV51;

namespace {

// 100 x 50 squares of two triangles each make the 10,000 triangles.
constexpr int kColumns = 100, kRows = 50, kBones = 24;

std::shared_ptr<TSkinMesh> MakeSheet(bool shared) {
    std::vector<TVert>    verts;
    std::vector<uint32_t> indices;
    const auto add = [&](int x, int y) { verts.push_back({{float(x), float(y), 0}, {0, 0, 1}, {}}); };
    // Shared corners: 101 x 51 = 5,151 vertices, row by row. Without sharing this loop is skipped,
    // and the next one adds 30,000.
    for (int y = 0; y <= kRows && shared; ++y)
        for (int x = 0; x <= kColumns; ++x) add(x, y);
    for (int y = 0; y < kRows; ++y)
        for (int x = 0; x < kColumns; ++x)
            for (const auto& [dx, dy] : {std::pair(0, 0), {0, 1}, {1, 1}, {0, 0}, {1, 1}, {1, 0}}) {
                // A row holds kColumns + 1 vertices, so corner (2, 1) has index 1 * 101 + 2 = 103.
                // Apart, the index is the size of verts before add appends the vertex, so this
                // push must come first.
                indices.push_back(uint32_t(shared ? (y + dy) * (kColumns + 1) + x + dx : int(verts.size())));
                if (!shared) add(x + dx, y + dy);
            }
    std::vector<TSkinMesh::TVertexSkinInfo> influences;
    for (const TVert& vert : verts) {
        // The bones follow x: column 50 gets bones 10 to 13, column 100 gets 20 to 23. The - 4
        // keeps bone + 3 below kBones.
        const auto bone = uint16_t(vert.position.x * (kBones - 4) / kColumns);
        influences.push_back(
            {{bone, uint16_t(bone + 1), uint16_t(bone + 2), uint16_t(bone + 3)}, {0.4f, 0.3f, 0.2f, 0.1f}});
    }
    std::vector<TSkinMesh::TSkinBone> bones;
    for (int i = 0; i < kBones; ++i) bones.push_back({str::getFormatted("bone%d", i), {}});
    return TSkinMesh::Make("sheet", TMeshImpl::Make("rest", verts, indices, TRenderer::kTriangles),
                           influences, bones);
}

void Pose(benchmark::State& state, bool shared) {
    std::vector<TBone> bones;
    for (int i = 0; i < kBones; ++i) {
        // A quaternion holds half the angle, so this is a turn of 0.1 radians about z.
        const TQuat turn(0, 0, std::sin(0.05f), std::cos(0.05f));
        TMat4       matrix;
        turn.ToMatrix(&matrix);
        const str name = str::getFormatted("bone%d", i);
        // The bones form a chain, each the child of the one before. Their names are those that
        // MakeSheet gives its bones.
        bones.emplace_back(name, name, i ? uint32_t(i - 1) : TBone::kNoParent, matrix);
    }
    const auto skeleton = TSkeleton::Make("skeleton", bones);
    const auto sheet = MakeSheet(shared);
    for (auto _ : state) {
        sheet->Pose(*skeleton);
        benchmark::DoNotOptimize(sheet->GetVerts());
    }
    state.counters["triangles"] = sheet->GetNumIndices() / 3;
}

BENCHMARK_CAPTURE(Pose, shared, true)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(Pose, apart, false)->Unit(benchmark::kMillisecond);

} // namespace
