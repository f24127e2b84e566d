// Moves and draws pictures of 64 x 64 from one sheet on 1024 x 768, through the engine and through the least that
// plain OpenGL ES needs for the same pixels, frame by frame in turns. "ratio" is what the engine costs beside it.

#include "engine/render/display.h"
#include "engine/render/draw_spec.h"
#include "engine/render/gles/gl_state_cache.h"
#include "engine/render/gles/gles_texture_data.h"
#include "engine/render/proxy_texture.h"
#include "engine/render/renderer.h"
#include "engine/render/surface_texture.h"

#include <GLES/gl.h>
#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <vector>

using namespace OV51;

namespace {

// 512 / 64 = 8 columns. The sheet is square, so it has 8 rows too, and 64 cells.
constexpr int kWidth = 1024, kHeight = 768, kPicture = 64, kSheet = 512, kColumns = kSheet / kPicture;

// Both ways of drawing ask here, so the same picture and frame give the same place. The reach is
// at most 36 / 37, which keeps the centre within 428 pixels of the middle across and 331 down:
// with its half size of 32, a picture stays on the screen. Whole pixels let the texture be drawn
// without filtering.
TVec2 PlaceOf(int picture, int frame) {
    const float angle = float(picture) * 2.4f + float(frame) * 0.02f;
    const float reach = float(picture % 37) / 37;
    return {std::round(512 + 440 * reach * std::cos(angle)), std::round(384 + 340 * reach * std::sin(angle))};
}

std::shared_ptr<TSurfaceTexture> MakeSheet() {
    auto      sheet = TSurfaceTexture::Create(kSheet, kSheet, true, TTexture::kPlain, true, true, "");
    TColor32* pixels = nullptr;
    unsigned  pitch = 0;
    if (!sheet->Lock(&pixels, &pitch, TTexture::kWriteOnly)) return nullptr;
    // The pitch counts pixels here, not bytes. Alpha is 8 * (32 - distance from the cell's
    // middle): 255 inside, 96 at distance 20, 0 from 32 on. In a corner it would be 8 * (32 - 44)
    // = -96, which would wrap in a byte without the clamp.
    for (int y = 0; y < kSheet; ++y)
        for (int x = 0; x < kSheet; ++x) // round, with soft edges
            pixels[size_t(y) * pitch + size_t(x)] = TColor32(
                uint8_t(x / 2), uint8_t(y / 2), 128,
                uint8_t(std::clamp(8 * (32 - int(std::hypot(x % 64 - 31.5, y % 64 - 31.5))), 0, 255)));
    sheet->Unlock();
    return sheet;
}

// Gathers all pictures in one array and draws them with one call. It sets the state it draws with
// anew in each frame, because the engine draws in between.
class TPlainGl {
public:
    void Draw(GLuint texture, int count, int frame) {
        // Clearing keeps the memory, so later frames of the same count need not allocate.
        mVerts.clear();
        for (int i = 0; i < count; ++i) {
            const TVec2 at = PlaceOf(i, frame);
            // Picture 74 shows cell 10, which is column 2 of row 1: u = 0.25, v = 0.125.
            const int   cell = i % (kColumns * kColumns);
            const float l = at.x - 32, t = at.y - 32, r = at.x + 32, b = at.y + 32;
            const float u = float(cell % kColumns) / kColumns, v = float(cell / kColumns) / kColumns;
            const float w = 1.0f / kColumns;
            const TVert quad[] = {{l, t, u, v}, {r, t, u + w, v}, {r, b, u + w, v + w}, {l, b, u, v + w}};
            for (int corner : {0, 1, 2, 0, 2, 3}) mVerts.push_back(quad[corner]);
        }
        glViewport(0, 0, kWidth, kHeight);
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
        glMatrixMode(GL_PROJECTION);
        glLoadIdentity();
        // Bottom and top are swapped, so that y grows downwards and one unit is one pixel, as
        // PlaceOf counts.
        glOrthof(0, kWidth, kHeight, 0, -1, 1);
        glMatrixMode(GL_MODELVIEW);
        glLoadIdentity();
        glEnable(GL_TEXTURE_2D);
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
        glTexEnvi(GL_TEXTURE_ENV, GL_TEXTURE_ENV_MODE, GL_REPLACE);
        glEnable(GL_BLEND);
        glBlendFunc(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA);
        glEnableClientState(GL_VERTEX_ARRAY);
        glEnableClientState(GL_TEXTURE_COORD_ARRAY);
        // Taken only after the last push_back, which could move the array. There must be at least
        // one picture, as the first vertex is read here.
        glVertexPointer(2, GL_FLOAT, sizeof(TVert), &mVerts[0].x);
        glTexCoordPointer(2, GL_FLOAT, sizeof(TVert), &mVerts[0].u);
        glColor4f(1, 1, 1, 1);
        glDrawArrays(GL_TRIANGLES, 0, GLsizei(mVerts.size()));
    }

private:
    struct TVert {
        float x, y, u, v;
    };
    std::vector<TVert> mVerts;
};

// Runs the drawing and waits until GL has finished it, so that work still queued is neither left
// out nor charged to the next measurement.
template <class TDraw>
double Milliseconds(const TDraw& draw) {
    const auto start = std::chrono::steady_clock::now();
    draw();
    glFinish();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

// Plain calls leave GL as they like, and the engine must not have to know.
void Restart(std::unique_ptr<TRenderer>& renderer) {
    // The old renderer must be gone before the cached state is released, and the new one starts
    // after that. Pictures calls this outside Milliseconds, so engine_ms does not contain it.
    renderer.reset();
    TGlStateCache::Release();
    renderer = std::make_unique<TRenderer>();
    renderer->PushViewport({0, 0, kWidth, kHeight});
    renderer->PushClippingRectangle(TRect{0, 0, kWidth, kHeight});
    renderer->SetOption("initcache", "1");
}

// Works on a copy, since nth_element reorders the values. For an even number it takes the upper of
// the middle two; the list must not be empty.
double Median(std::vector<double> values) {
    std::nth_element(values.begin(), values.begin() + long(values.size() / 2), values.end());
    return values[values.size() / 2];
}

void Pictures(benchmark::State& state) {
    const auto display = TDisplay::CreateInstance();
    if (!display) return state.SkipWithError("no display");
    display->SetDisplayMode({kWidth, kHeight});
    const TGLContextScope      context;
    std::unique_ptr<TRenderer> renderer;
    Restart(renderer);
    {
        // The textures live in this block so that they are released while the renderer and the
        // context still exist.
        const auto                             sheet = MakeSheet();
        std::vector<std::shared_ptr<TTexture>> cells;
        for (int i = 0; i < kColumns * kColumns; ++i) {
            // Cell 10 begins at x = 128, y = 64, the same cell that TPlainGl reaches by its u and
            // v.
            const int x = i % kColumns * kPicture, y = i / kColumns * kPicture;
            cells.push_back(TProxyTexture::Create("cell", {x, y, x + kPicture, y + kPicture}, sheet, false));
        }
        // GL keeps filter settings with each texture, so the plain calls get a sheet of their own
        // and leave the engine's as it is.
        const auto          plainSheet = MakeSheet();
        const GLuint        texture = static_cast<TGLESTextureData*>(plainSheet->GetData())->GetGLTexture();
        const int           count = int(state.range(0));
        std::vector<double> engine, plain;
        TPlainGl            gl;
        int                 frame = 0;
        for (auto _ : state) {
            // The plain drawing of the round before has changed GL's state behind the engine's
            // back.
            Restart(renderer);
            engine.push_back(Milliseconds([&] {
                renderer->BeginDraw();
                renderer->Begin2d();
                for (int i = 0; i < count; ++i)
                    cells[size_t(i) % cells.size()]->DrawSprite(TDrawSpec(PlaceOf(i, frame)));
                renderer->End2d();
                renderer->EndDraw(true);
            }));
            plain.push_back(Milliseconds([&] { gl.Draw(texture, count, frame); }));
            ++frame;
        }
        // The benchmark's own time covers both drawings and the restart, so these counters carry
        // the result. Medians keep single slow frames from deciding it.
        state.counters["engine_ms"] = Median(engine);
        state.counters["plain_ms"] = Median(plain);
        state.counters["ratio"] = Median(engine) / Median(plain);
    }
}

BENCHMARK(Pictures)->Arg(100)->Arg(1000)->Arg(5000)->Unit(benchmark::kMillisecond)->MinTime(2);

} // namespace
