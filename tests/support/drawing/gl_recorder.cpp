/*
 * Logs the OpenGL ES calls that the engine makes, so that tests can count and compare them. A
 * TGlRecorder becomes the target when it is built and stops being it when destroyed; in between,
 * the wrappers add names and whole-number arguments to its mCalls, and the two draw functions also
 * add an entry to mDraws. Without a recorder nothing is logged. Apart from that, KeepPictures
 * decides whether textures get their real size and content.
 */
#include "tests/support/gl_test.h"

#include <GLES/gl.h>
#include <dlfcn.h>

#include <algorithm>
#include <cstring>

// The functions below stand in front of the library's own in every test program that links this file, write down
// their call and pass it on. Nothing in the engine knows.

namespace {

// Not owned. There is room for one recorder at a time: a second one takes the place of the first,
// and when it ends, nobody records.
TGlRecorder* sRecorder = nullptr;
bool         sKeepsPictures = true;

// OpenGL reads the coordinates only when it draws, so the address is kept here until RecordDraw
// needs it.
struct {
    const uint8_t* data = nullptr;
    int            stride = 0;
} sTexCoords;

template <class T>
T* Next(const char* name) {
    // RTLD_NEXT searches the libraries after this program. A plain call by name would end in the
    // wrapper again and never return.
    return reinterpret_cast<T*>(dlsym(RTLD_NEXT, name));
}

void Record(const char* name, std::vector<int> arguments) {
    if (sRecorder) sRecorder->mCalls.emplace_back(name, std::move(arguments));
}

void RecordDraw(const std::vector<unsigned>& indices) {
    if (!sRecorder) return;
    TGlRecorder::TDraw draw;
    draw.vertices = unsigned(indices.size());
    GLint buffer = 0;
    // Neither this query nor glIsEnabled has a wrapper, so looking at the state adds nothing to
    // the log.
    glGetIntegerv(GL_ARRAY_BUFFER_BINDING, &buffer);
    // With a buffer bound, the pointer is an offset into that buffer and must not be read as an
    // address.
    if (!buffer && sTexCoords.data && glIsEnabled(GL_TEXTURE_COORD_ARRAY)) {
        for (unsigned i : indices) {
            float uv[2];
            // Vertex 3 with a stride of 24 has its coordinates at byte 72. They are copied because
            // the address need not be aligned for a float.
            std::memcpy(uv, sTexCoords.data + size_t(i) * size_t(sTexCoords.stride), sizeof uv);
            draw.maxU = std::max(draw.maxU, uv[0]);
            draw.maxV = std::max(draw.maxV, uv[1]);
        }
    }
    sRecorder->mDraws.push_back(draw);
}

} // namespace

// Defines one wrapper. The lists come in parentheses, as the commas in braces would otherwise
// split them into several macro arguments; empty parentheses log a call without numbers. The
// library's function is looked up at the first call only.
#define RECORD(name, parameters, arguments, numbers)                                                         \
    void name parameters {                                                                                   \
        static const auto next = Next<void parameters>(#name);                                               \
        Record(#name, std::vector<int> numbers);                                                             \
        next arguments;                                                                                      \
    }

extern "C" {

// C linkage gives the wrappers the same symbol names as the library's functions. The log holds
// whole numbers only, so glAlphaFunc leaves out its reference value.
RECORD(glBindTexture, (GLenum target, GLuint name), (target, name), {int(name)})
RECORD(glEnable, (GLenum what), (what), {int(what)})
RECORD(glDisable, (GLenum what), (what), {int(what)})
RECORD(glEnableClientState, (GLenum what), (what), {int(what)})
RECORD(glDisableClientState, (GLenum what), (what), {int(what)})
RECORD(glBlendFunc, (GLenum source, GLenum destination), (source, destination),
       ({int(source), int(destination)}))
RECORD(glViewport, (GLint x, GLint y, GLsizei w, GLsizei h), (x, y, w, h), ({x, y, w, h}))
RECORD(glScissor, (GLint x, GLint y, GLsizei w, GLsizei h), (x, y, w, h), ({x, y, w, h}))
RECORD(glMatrixMode, (GLenum mode), (mode), {int(mode)})
RECORD(glLoadMatrixf, (const GLfloat* matrix), (matrix), ())
RECORD(glTexParameteri, (GLenum target, GLenum name, GLint value), (target, name, value),
       ({int(name), value}))
RECORD(glColorMask, (GLboolean r, GLboolean g, GLboolean b, GLboolean a), (r, g, b, a), ({r, g, b, a}))
RECORD(glDepthMask, (GLboolean on), (on), {on})
RECORD(glAlphaFunc, (GLenum function, GLfloat reference), (function, reference), {int(function)})
RECORD(glClear, (GLbitfield what), (what), {int(what)})

void glTexCoordPointer(GLint size, GLenum type, GLsizei stride, const void* data) {
    static const auto next = Next<void(GLint, GLenum, GLsizei, const void*)>("glTexCoordPointer");
    // Kept even without a recorder, as one may be built between this call and the draw.
    sTexCoords = {static_cast<const uint8_t*>(data), stride};
    Record("glTexCoordPointer", {stride});
    next(size, type, stride, data);
}

void glDrawArrays(GLenum mode, GLint first, GLsizei count) {
    static const auto     next = Next<void(GLenum, GLint, GLsizei)>("glDrawArrays");
    std::vector<unsigned> indices;
    // Spelled out as indices, so that both draw functions share RecordDraw: first 4 and count 3
    // give 4, 5, 6.
    for (GLsizei i = 0; i < count; ++i) indices.push_back(unsigned(first + i));
    RecordDraw(indices);
    Record("glDrawArrays", {int(mode), first, count});
    next(mode, first, count);
}

void glDrawElements(GLenum mode, GLsizei count, GLenum type, const void* data) {
    static const auto next = Next<void(GLenum, GLsizei, GLenum, const void*)>("glDrawElements");
    // Holds for 16-bit indices at an address in memory.
    const auto*       indices = static_cast<const uint16_t*>(data);
    RecordDraw({indices, indices + count});
    Record("glDrawElements", {int(mode), count});
    next(mode, count, type, data);
}

// What is never seen needs no memory: most of a short game's time went into clearing and filling it.
void glTexImage2D(GLenum target, GLint level, GLint internal, GLsizei width, GLsizei height, GLint border,
                  GLenum format, GLenum type, const void* pixels) {
    static const auto next =
        Next<void(GLenum, GLint, GLint, GLsizei, GLsizei, GLint, GLenum, GLenum, const void*)>(
            "glTexImage2D");
    constexpr GLsizei kSmallest = 4;
    // The size is changed before it is recorded: a texture of 512 x 256 appears in the log as 4 x
    // 4.
    if (!sKeepsPictures) width = height = kSmallest;
    Record("glTexImage2D", {width, height});
    next(target, level, internal, width, height, border, format, type, sKeepsPictures ? pixels : nullptr);
}

void glTexSubImage2D(GLenum target, GLint level, GLint x, GLint y, GLsizei width, GLsizei height,
                     GLenum format, GLenum type, const void* pixels) {
    static const auto next =
        Next<void(GLenum, GLint, GLint, GLint, GLsizei, GLsizei, GLenum, GLenum, const void*)>(
            "glTexSubImage2D");
    Record("glTexSubImage2D", {x, y, width, height});
    // A part at x = 100 would lie outside a texture of 4 x 4, so it is recorded but not passed on.
    if (sKeepsPictures) next(target, level, x, y, width, height, format, type, pixels);
}

} // extern "C"

// To be called before textures are made: one made while this was false stays tiny, and later
// updates of its parts would not fit.
void KeepPictures(bool keep) {
    sKeepsPictures = keep;
}

TGlRecorder::TGlRecorder() {
    sRecorder = this;
}

TGlRecorder::~TGlRecorder() {
    sRecorder = nullptr;
}

int TGlRecorder::Count(const std::string& function) const {
    return int(std::count_if(mCalls.begin(), mCalls.end(),
                             [&](const auto& call) { return call.first == function; }));
}

// Counts everything but drawing and clearing, texture uploads included: of 12 calls with 3
// glDrawArrays, 2 glDrawElements and 1 glClear, 6 remain.
int TGlRecorder::CountStateCalls() const {
    return int(mCalls.size()) - Count("glDrawArrays") - Count("glDrawElements") - Count("glClear");
}
