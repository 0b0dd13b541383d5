/*
 * Computes how far a change has come. at() builds all three ends from in(), which knows only the
 * gentle beginning, and named() finds a curve by its name or falls back to linear.
 */
#include "tween/Curve.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <numbers>
#include <string>

Curve Curve::named(std::string_view name) {
    if (const auto curve = find(name)) {
        return *curve;
    }
    std::fprintf(stderr, "There is no curve \"%s\"\n", std::string(name).c_str());
    return "linear";
}

double Curve::at(double time, double change, double seconds) const {
    // The ends are exact whatever the shape: expo alone would begin at about 0.001.
    if (time <= 0 || time >= 1) {
        return time <= 0 ? 0 : 1;
    }
    switch (_end) {
    case End::IN:
        return in(time, change, seconds);
    case End::OUT:
        return 1 - in(1 - time, change, seconds);
    case End::IN_OUT:
        // Two half-size copies, the second turned round: quad at 0.75 gives 1 - 0.25 / 2 = 0.875.
        return time < 0.5 ? in(2 * time, change, seconds) / 2 : 1 - in(2 - 2 * time, change, seconds) / 2;
    }
    return time;
}

double Curve::in(double time, double change, double seconds) const {
    constexpr double PI = std::numbers::pi;
    switch (_shape) {
    case Shape::LINEAR:
        return time;
    case Shape::QUAD:
        return time * time;
    case Shape::CUBIC:
        return time * time * time;
    case Shape::QUART:
        return time * time * time * time;
    case Shape::QUINT:
        return time * time * time * time * time;
    case Shape::SINE:
        return 1 - std::cos(time * PI / 2);
    case Shape::EXPO:
        return std::exp2(10 * (time - 1));
    case Shape::BACK: {
        const double overshoot = _end == End::IN_OUT ? 1.525 * _overshoot : _overshoot;
        return time * time * ((overshoot + 1) * time - overshoot);
    }
    case Shape::ELASTIC: {
        // At least 1, or asin below has no result; a swing of 200 on a change of 100 gives 2.
        const double amplitude = change == 0 ? 1 : std::max(1.0, _amplitude / std::fabs(change));
        // A share of the whole time: 300 milliseconds of 1 second are 0.3.
        const double period = _period == 0 ? 0.3 : _period / 1000 / seconds;
        const double shift = period / (2 * PI) * std::asin(1 / amplitude);
        const double rest = 1 - time;
        return -amplitude * std::exp2(-10 * rest) * std::sin(2 * PI * (rest - shift) / period);
    }
    }
    return time;
}
