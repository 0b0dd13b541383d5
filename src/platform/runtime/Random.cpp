/*
 * Both sources step a 64-bit state through the same generator and differ only in where it begins:
 * at the machine's random device or at the caller's seed.
 */
#include "runtime/Random.h"

#include <random>

namespace {

// splitmix64: one multiplication chain a number, and good enough for dealing tiles
double nextReal(std::uint64_t& state) {
    std::uint64_t bits = state += 0x9e3779b97f4a7c15;
    bits = (bits ^ (bits >> 30)) * 0xbf58476d1ce4e5b9;
    bits = (bits ^ (bits >> 27)) * 0x94d049bb133111eb;
    bits ^= bits >> 31;
    // A double holds 53 bits exactly, so the upper 53 are kept and the largest result is 1 -
    // 2^-53, still below 1.
    return static_cast<double>(bits >> 11) * 0x1p-53;
}

} // namespace

template <>
IRandom* singles::make() {
    return new SystemRandom;
}

SystemRandom::SystemRandom() {
    std::random_device device;
    _state = (static_cast<std::uint64_t>(device()) << 32) | device();
}

double SystemRandom::next() { return nextReal(_state); }

double SeededRandom::next() { return nextReal(_state); }
