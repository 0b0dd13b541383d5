/*
 * Measures what one step of 1000 running tweens costs, with the setup and the final disposal kept
 * out of the timed loop.
 */
#include "runtime/Single.h"
#include "tween/Tweens.h"

#include <benchmark/benchmark.h>

namespace {

struct Box : Disposable {
    virtual double x() const { return _x; }
    virtual void setX(double x) { _x = x; }

private:
    double _x = 0;
};

constexpr auto X = tweenProperty<&Box::x, &Box::setX>;

// A frame of running tweens.
void runTweens(benchmark::State& state) {
    // Held by pointer, so that the growing vector never moves a box that tween() was already
    // given.
    std::vector<std::unique_ptr<Box>> boxes;
    for (int i = 0; i < state.range(); ++i) {
        boxes.push_back(std::make_unique<Box>());
        tween(*boxes.back(), {{X, 100}}, 1e6, {.curve = "easeOutElastic"});
    }
    for (auto _ : state) {
        single<Tweens>().advance(0.016);
    }
    // The boxes still exist here, as they are freed only when the function returns.
    disposeSingles();
}
BENCHMARK(runTweens)->Arg(1000)->Unit(benchmark::kMillisecond);

} // namespace
