#include "runtime/Disposable.h"
#include "runtime/EventLoop.h"

#include <benchmark/benchmark.h>

namespace {

// A turn of the loop in which none of the timers is due.
void turnBesideSleepingTimers(benchmark::State& state) {
    EventLoop loop;
    const Disposable listener;
    for (int i = 0; i < state.range(); ++i) {
        loop.timers().once(1h + i * 1ms, listener.lifetime(), [] {});
    }
    for (auto _ : state) {
        loop.turn();
    }
}
BENCHMARK(turnBesideSleepingTimers)->Arg(10000)->Unit(benchmark::kMicrosecond);

} // namespace
