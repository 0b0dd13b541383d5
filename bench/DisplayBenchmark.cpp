#include "display/Bitmap.h"
#include "display/FrameClock.h"
#include "display/Image.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"

#include <GLES2/gl2.h>
#include <SDL.h>
#include <algorithm>
#include <benchmark/benchmark.h>
#include <chrono>
#include <cstdlib>
#include <new>

static std::size_t allocations = 0;

void* operator new(std::size_t size) {
    ++allocations;
    return std::malloc(size);
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {

constexpr int SPRITES = 2000;
constexpr int COLUMNS = 50;
constexpr int PICTURES = 8;
constexpr double SIZE = 30;
constexpr double FRAME = 1 / 60.0;
constexpr double WIDTH_OF_STAGE = 1536;
constexpr double HEIGHT_OF_STAGE = 2048;

struct Place {
    double x;
    double y;
    bool moves;
};

Place placeOf(int sprite) { return {sprite % COLUMNS * SIZE, sprite / COLUMNS * SIZE * 1.5, sprite % 3 == 0}; }

Bitmap atlasPicture() {
    Bitmap picture(PICTURES * 32, 32);
    std::fill(picture.pixels.begin(), picture.pixels.end(), 200);
    return picture;
}

// The sprites as the game would show them.
class Tree {
public:
    Tree() : _atlas(std::make_shared<Texture>(atlasPicture())) {
        for (int i = 0; i < PICTURES; ++i) {
            _atlas.add(std::to_string(i), {i * 32.0, 0, SIZE, SIZE});
        }
        for (int i = 0; i < SPRITES; ++i) {
            const auto image = create<Image>(_atlas.texture(std::to_string(i % PICTURES)));
            const Place place = placeOf(i);
            image->setX(place.x);
            image->setY(place.y);
            if (place.moves) {
                tween(*image, {{X, place.x + 1000}}, 1000, {.curve = "linear"});
            }
            _screen.stage().addChild(image);
        }
    }

    void draw() {
        single<FrameClock>().advance(FRAME);
        _screen.draw();
    }

private:
    Screen& _screen = single<Screen>();
    TextureAtlas _atlas;
};

// The same quads with nothing around them.
class BareLoop {
public:
    BareLoop() {
        const char* const vertexShader = R"(
            attribute vec4 corner;
            varying vec2 at;
            void main() {
                gl_Position = vec4(corner.xy, 0.0, 1.0);
                at = corner.zw;
            })";
        const char* const fragmentShader = R"(
            precision mediump float;
            uniform sampler2D page;
            varying vec2 at;
            void main() { gl_FragColor = texture2D(page, at); })";
        _program = glCreateProgram();
        for (const auto& [type, source] :
            {std::pair(GL_VERTEX_SHADER, vertexShader), std::pair(GL_FRAGMENT_SHADER, fragmentShader)}) {
            const unsigned shader = glCreateShader(type);
            glShaderSource(shader, 1, &source, nullptr);
            glCompileShader(shader);
            glAttachShader(_program, shader);
        }
        glBindAttribLocation(_program, 0, "corner");
        glLinkProgram(_program);

        const Bitmap picture = atlasPicture();
        glGenTextures(1, &_texture);
        glBindTexture(GL_TEXTURE_2D, _texture);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, picture.width, picture.height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
            picture.pixels.data());

        std::vector<std::uint16_t> indices;
        for (int sprite = 0; sprite < SPRITES; ++sprite) {
            for (const int corner : {0, 1, 2, 2, 1, 3}) {
                indices.push_back(static_cast<std::uint16_t>(sprite * 4 + corner));
            }
        }
        glGenBuffers(2, _buffers);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * 2, indices.data(), GL_STATIC_DRAW);
    }

    void draw() {
        _time += FRAME;
        for (int i = 0; i < SPRITES; ++i) {
            const Place place = placeOf(i);
            const double x = place.x + (place.moves ? _time : 0);
            for (int corner = 0; corner < 4; ++corner) {
                const int right = corner % 2;
                const int bottom = corner / 2;
                _corners[i * 4 + corner] = {static_cast<float>((x + right * SIZE) * 2 / WIDTH_OF_STAGE - 1),
                    static_cast<float>(1 - (place.y + bottom * SIZE) * 2 / HEIGHT_OF_STAGE),
                    static_cast<float>((i % PICTURES * 32 + right * SIZE) / (PICTURES * 32)),
                    static_cast<float>(bottom * SIZE / 32)};
            }
        }
        glDisable(GL_SCISSOR_TEST);
        glClear(GL_COLOR_BUFFER_BIT);
        glEnable(GL_BLEND);
        glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
        glUseProgram(_program);
        glBindTexture(GL_TEXTURE_2D, _texture);
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
        glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
        glBufferData(GL_ARRAY_BUFFER, _corners.size() * sizeof _corners[0], _corners.data(), GL_STREAM_DRAW);
        glEnableVertexAttribArray(0);
        for (int other = 1; other < 4; ++other) {
            glDisableVertexAttribArray(other);
        }
        glVertexAttribPointer(0, 4, GL_FLOAT, GL_FALSE, 0, nullptr);
        glDrawElements(GL_TRIANGLES, SPRITES * 6, GL_UNSIGNED_SHORT, nullptr);
    }

private:
    struct CornerPoint {
        float x, y, u, v;
    };

    unsigned _program;
    unsigned _texture;
    unsigned _buffers[2];
    std::vector<CornerPoint> _corners = std::vector<CornerPoint>(SPRITES * 4);
    double _time = 0;
};

// Up to the swap, in milliseconds.
template <class Loop>
double timeFrame(Loop& loop) {
    const auto begin = std::chrono::steady_clock::now();
    loop.draw();
    const std::chrono::duration<double, std::milli> time = std::chrono::steady_clock::now() - begin;
    SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
    glFinish();
    return time.count();
}

double median(std::vector<double>& times) {
    std::nth_element(times.begin(), times.begin() + times.size() / 2, times.end());
    return times[times.size() / 2];
}

// 2,000 sprites of one atlas, a third of them tweened, beside a bare loop that draws the same quads.
void drawSprites(benchmark::State& state) {
    setenv("SDL_VIDEODRIVER", "offscreen", 0);
    single<Screen>().open("Benchmark", 768, 1024);
    Tree tree;
    BareLoop bareLoop;
    timeFrame(tree);
    timeFrame(tree);
    const std::size_t before = allocations;
    timeFrame(tree);
    const std::size_t allocated = allocations - before;

    std::vector<double> treeTimes;
    std::vector<double> bareTimes;
    for (auto _ : state) {
        bareTimes.push_back(timeFrame(bareLoop));
        treeTimes.push_back(timeFrame(tree));
        state.SetIterationTime(treeTimes.back() / 1000);
    }
    state.counters["median"] = median(treeTimes);
    state.counters["bare"] = median(bareTimes);
    state.counters["ratio"] = median(treeTimes) / median(bareTimes);
    state.counters["allocations"] = static_cast<double>(allocated);
    disposeSingles();
}
BENCHMARK(drawSprites)->Iterations(600)->UseManualTime()->Unit(benchmark::kMillisecond);

// A touch that misses all of 3,000 objects.
void missObjects(benchmark::State& state) {
    const auto stage = create<Stage>();
    for (int i = 0; i < 300; ++i) {
        const auto group = create<Container>();
        group->setX(i);
        for (int k = 0; k < 9; ++k) {
            group->addChild(create<Quad>(100, 100));
        }
        stage->addChild(group);
    }
    for (auto _ : state) {
        benchmark::DoNotOptimize(stage->hitTest({1000, 1000}));
    }
    disposeSingles();
}
BENCHMARK(missObjects)->Unit(benchmark::kMillisecond);

} // namespace
