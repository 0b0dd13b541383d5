#pragma once

#include <cstddef>
#include <cstdint>

// Uniform random numbers from 0 inclusive to 1 exclusive.
class IRandom {
public:
    virtual ~IRandom() = default;

    virtual double next() = 0;

    std::size_t index(std::size_t count) { return static_cast<std::size_t>(next() * static_cast<double>(count)); }
};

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
