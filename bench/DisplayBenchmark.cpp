/*
 * Times two basic jobs of the display tree: drawing a stage full of resting and moving sprites,
 * and a hit test that finds nothing. The first needs an open screen and leaves the measuring to
 * compareFrames(), while the second asks a bare stage directly.
 */
#include "compareFrames.h"
#include "rounds.h"

#include "display/Bitmap.h"
#include "display/Image.h"
#include "display/Screen.h"
#include "display/Stage.h"
#include "display/Texture.h"
#include "display/TextureAtlas.h"
#include "runtime/Single.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"

#include <algorithm>

namespace {

// 2,000 sprites of one atlas, a third of them tweened.
void drawSprites(benchmark::State& state) {
    constexpr int SPRITES = 2000;
    constexpr int COLUMNS = 50;
    constexpr int PICTURES = 8;
    constexpr double SIZE = 30;
    Screen& screen = single<Screen>();
    screen.open("Benchmark", 768, 1024);
    Bitmap picture(PICTURES * 32, 32);
    std::ranges::fill(picture.pixels, 200);
    TextureAtlas atlas(std::make_shared<Texture>(picture));
    for (int i = 0; i < PICTURES; ++i) {
        // Pictures start every 32 pixels but are 30 wide, so picture 1 spans 32 to 62 and two
        // pixels stay free before picture 2.
        atlas.add(std::to_string(i), {i * 32.0, 0, SIZE, SIZE});
    }
    for (int i = 0; i < SPRITES; ++i) {
        const auto image = create<Image>(atlas.texture(std::to_string(i % PICTURES)));
        // The integer division comes first: sprite 123 stands in column 23 and row 2, at x 690 and
        // y 90.
        image->setPosition(i % COLUMNS * SIZE, i / COLUMNS * SIZE * 1.5);
        if (i % 3 == 0) {
            tween(*image, {{X, image->x() + 1000}}, 1000, {.curve = "linear"});
        }
        screen.stage().addChild(image);
    }
    compareFrames(state);
    disposeSingles();
}
BENCHMARK(drawSprites)->Iterations(rounds(600))->UseManualTime()->Unit(benchmark::kMillisecond);

// A touch that misses all of 3,000 objects.
void missObjects(benchmark::State& state) {
    const auto stage = create<Stage>();
    for (int i = 0; i < 300; ++i) {
        const auto group = create<Container>();
        // The groups reach no further than x 399 and y 100, so the point 1000, 1000 lies outside
        // them all.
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
