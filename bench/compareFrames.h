#pragma once

#include <benchmark/benchmark.h>

// Times the frames of what is on the stage. After each, a bare loop draws the same quads from the same textures in
// the same order. Both are timed up to the swap. The counters tell the medians in milliseconds, their ratio, and how
// often a frame asks for memory.
void compareFrames(benchmark::State& state);

// Draws the next frame of the stage, and tells its milliseconds up to the swap.
double timeNextFrame();
