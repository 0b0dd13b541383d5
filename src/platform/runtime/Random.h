#pragma once

#include "runtime/Single.h"

#include <cstddef>
#include <cstdint>

// Uniform random numbers from 0 inclusive to 1 exclusive. The game's choices take them from single<IRandom>().
class IRandom {
public:
    virtual ~IRandom() = default;

    virtual double next() = 0;

    std::size_t index(std::size_t count) { return static_cast<std::size_t>(next() * static_cast<double>(count)); }
};

template <>
IRandom* singles::make();

// The game's own source: never the same twice.
class SystemRandom : public IRandom {
public:
    SystemRandom();
    double next() override;

private:
    std::uint64_t _state;
};

// The same numbers for the same seed, on every machine.
class SeededRandom : public IRandom {
public:
    explicit SeededRandom(std::uint64_t seed) : _state(seed) {}
    double next() override;

private:
    std::uint64_t _state;
};
