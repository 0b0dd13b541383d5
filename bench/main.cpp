/*
 * Runs the registered benchmarks, or returns 2 when an argument is not known.
 */
#include <benchmark/benchmark.h>
#include <cstdlib>

int main(int argc, char** argv) {
    // The 0 keeps a value that is already set.
    setenv("SDL_NO_SIGNAL_HANDLERS", "1", 0); // Ctrl-C ends it
    benchmark::Initialize(&argc, argv);
    if (benchmark::ReportUnrecognizedArguments(argc, argv)) {
        return 2;
    }
    benchmark::RunSpecifiedBenchmarks();
}
