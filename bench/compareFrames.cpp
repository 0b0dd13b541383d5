/*
 * Draws the stage and then the same quads with plain GL calls, to show what the stage costs above
 * the bare minimum. The wrapped GL functions record the vertices and draws of a stage frame in
 * `drawn`, and BareLoop replays them right after. So a stage frame has to come before each bare
 * one. A replaced operator new counts allocations over the whole program, and one frame's share is
 * the difference of two readings.
 */
#include "compareFrames.h"

#include "display/FrameClock.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "runtime/Single.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <new>
#include <vector>

static std::size_t allocations = 0;

// Replaces the global operator, so that C++ allocations of the whole program are counted, while
// direct calls of malloc are not.
void* operator new(std::size_t size) {
    ++allocations;
    return std::malloc(size);
}
// Goes through the operator above, and so is counted as well.
void* operator new(std::size_t size, const std::nothrow_t&) noexcept { return operator new(size); }
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

// What the renderer has handed to the graphics driver in its last frame.
struct DrawnFrame {
    struct Draw {
        unsigned texture;
        int indices;
        const void* firstIndex;
    };
    // The last upload of the frame, as each recorded one replaces the one before.
    std::vector<char> vertices;
    std::vector<Draw> draws;
    unsigned texture = 0;
    // Off while the bare loop draws, since its calls come through the same wrappers. Otherwise it
    // would copy the vertices onto themselves and append to the list of draws that it is walking
    // through.
    bool recording = false;
} drawn;

} // namespace

// The linker leads the calls of the whole program here.
extern "C" {
// The functions behind the wrappers. Calling the plain GL names inside a wrapper would lead back
// to it without end.
void __real_glBufferData(GLenum target, GLsizeiptr size, const void* data, GLenum usage);
void __real_glBindTexture(GLenum target, GLuint texture);
void __real_glDrawElements(GLenum mode, GLsizei count, GLenum type, const void* indices);

void __wrap_glBufferData(GLenum target, GLsizeiptr size, const void* data, GLenum usage) {
    if (drawn.recording) {
        drawn.vertices.assign(static_cast<const char*>(data), static_cast<const char*>(data) + size);
    }
    __real_glBufferData(target, size, data, usage);
}

void __wrap_glBindTexture(GLenum target, GLuint texture) {
    // Noted even when not recording, because a texture bound before the frame can still be the one
    // that its first draw uses.
    drawn.texture = texture;
    __real_glBindTexture(target, texture);
}

void __wrap_glDrawElements(GLenum mode, GLsizei count, GLenum type, const void* indices) {
    if (drawn.recording) {
        drawn.draws.push_back({drawn.texture, count, indices});
    }
    __real_glDrawElements(mode, count, type, indices);
}
}

namespace {

// Needs a current GL context from its constructor on.
class BareLoop {
public:
    BareLoop() {
        const char* const vertexShader = R"(
            attribute vec4 corner;
            attribute vec4 color;
            varying vec2 at;
            varying vec4 tint;
            void main() {
                gl_Position = vec4(corner.xy, 0.0, 1.0);
                at = corner.zw;
                tint = color;
            })";
        const char* const fragmentShader = R"(
            precision mediump float;
            uniform sampler2D page;
            varying vec2 at;
            varying vec4 tint;
            void main() { gl_FragColor = texture2D(page, at) * tint; })";
        _program = glCreateProgram();
        for (const auto& [type, source] :
            {std::pair(GL_VERTEX_SHADER, vertexShader), std::pair(GL_FRAGMENT_SHADER, fragmentShader)}) {
            const unsigned shader = glCreateShader(type);
            glShaderSource(shader, 1, &source, nullptr);
            glCompileShader(shader);
            glAttachShader(_program, shader);
        }
        // Locations take effect only at linking, so they are bound before it. draw() relies on 0
        // and 1.
        glBindAttribLocation(_program, 0, "corner");
        glBindAttribLocation(_program, 1, "color");
        glLinkProgram(_program);
        glGenBuffers(1, &_vertexBuffer);
    }

    // The renderer's indices are still bound.
    void draw() {
        // A scissor left on by the stage would limit the clearing too.
        glDisable(GL_SCISSOR_TEST);
        glClear(GL_COLOR_BUFFER_BIT);
        glEnable(GL_BLEND);
        // Takes colors as already multiplied by their alpha.
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        glUseProgram(_program);
        glBindBuffer(GL_ARRAY_BUFFER, _vertexBuffer);
        // Uploaded anew for each frame, so that the bare time includes this cost too.
        glBufferData(GL_ARRAY_BUFFER, drawn.vertices.size(), drawn.vertices.data(), GL_STREAM_DRAW);
        // 4 floats for position and texture coordinates and 4 bytes of color make 20 bytes. This
        // has to match the layout of the recorded vertices.
        constexpr int VERTEX_SIZE = 4 * sizeof(float) + 4;
        glVertexAttribPointer(0, 4, GL_FLOAT, GL_FALSE, VERTEX_SIZE, nullptr);
        glVertexAttribPointer(
            1, 4, GL_UNSIGNED_BYTE, GL_TRUE, VERTEX_SIZE, reinterpret_cast<void*>(4 * sizeof(float)));
        glEnableVertexAttribArray(0);
        glEnableVertexAttribArray(1);
        // Enabled arrays are not tied to a program, and this one reads only the first two.
        glDisableVertexAttribArray(2);
        for (const DrawnFrame::Draw& draw : drawn.draws) {
            glBindTexture(GL_TEXTURE_2D, draw.texture);
            // With an index buffer bound, the recorded pointer is an offset in bytes into it.
            glDrawElements(GL_TRIANGLES, draw.indices, GL_UNSIGNED_SHORT, draw.firstIndex);
        }
    }

private:
    unsigned _program;
    unsigned _vertexBuffer;
};

void drawStage() {
    // Keeps its capacity, so that recording a frame with no more draws than before allocates
    // nothing for them.
    drawn.draws.clear();
    drawn.recording = true;
    single<FrameClock>().advance(1 / 60.0);
    Stage& stage = single<Screen>().stage();
    // Flips the lowest bit: 0x10 becomes 0x11, and 0x10 again in the next frame.
    stage.setColor(stage.color() ^ 1); // a still one is not drawn again
    single<Screen>().draw();
    drawn.recording = false;
}

// Up to the swap, in milliseconds.
template <class Draw>
double timeFrame(const Draw& draw) {
    const auto begin = std::chrono::steady_clock::now();
    draw();
    const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - begin;
    SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
    // Waits until the graphics work is done, so that none of it runs into the time of the next
    // frame.
    glFinish();
    return time.count();
}

// Reorders the times, which must not be empty. Of an even number it takes the upper middle one:
// index 2 of 4.
double median(std::vector<double>& times) {
    std::nth_element(times.begin(), times.begin() + times.size() / 2, times.end());
    return times[times.size() / 2];
}

} // namespace

double timeNextFrame() { return timeFrame(drawStage); }

void compareFrames(benchmark::State& state) {
    BareLoop bareLoop;
    // Two frames go ahead uncounted, so that buffers which grow on first use do not show up as
    // allocations of a usual frame.
    timeNextFrame();
    timeNextFrame();
    const std::size_t before = allocations;
    timeNextFrame();
    const std::size_t allocated = allocations - before;

    std::vector<double> stageTimes;
    std::vector<double> bareTimes;
    for (auto _ : state) {
        stageTimes.push_back(timeNextFrame());
        bareTimes.push_back(timeFrame([&] { bareLoop.draw(); }));
        // Google Benchmark wants seconds here. Only the stage's time is reported, not the bare
        // loop's.
        state.SetIterationTime(stageTimes.back() / 1000);
    }
    state.counters["median"] = median(stageTimes);
    state.counters["bare"] = median(bareTimes);
    state.counters["ratio"] = median(stageTimes) / median(bareTimes);
    // A quad has 4 corners of 20 bytes, so 8000 bytes are 100 quads.
    state.counters["quads"] = static_cast<double>(drawn.vertices.size()) / (4 * 20);
    state.counters["calls"] = static_cast<double>(drawn.draws.size());
    state.counters["allocations"] = static_cast<double>(allocated);
}
