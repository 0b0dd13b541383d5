#pragma once

#include <optional>
#include <string_view>
#include <utility>

// How a value runs from its start to its end. An ease "In" begins gently, "Out" ends gently, "InOut" does both.
class Curve {
public:
    // Written by name: "linear", "easeOutQuad", "easeInOutBack". A name that doesn't exist doesn't compile.
    consteval Curve(const char* name) : Curve(*find(name)) {}

    // For names that come from files. An unknown one is reported, and runs evenly.
    static Curve named(std::string_view name);

    // How far a back curve goes beyond its end.
    constexpr Curve overshoot(double overshoot) const;
    // How far an elastic curve swings, in the unit of the property, and the milliseconds of one swing.
    constexpr Curve amplitude(double amplitude) const;
    constexpr Curve period(double milliseconds) const;

    // The part of the change that is done when the given part of the time is over, both from 0 to 1. Elastic
    // curves depend on the change and the seconds too.
    double at(double time, double change = 1, double seconds = 1) const;

private:
    enum class Shape { LINEAR, QUAD, CUBIC, QUART, QUINT, SINE, EXPO, BACK, ELASTIC };
    enum class End { IN, OUT, IN_OUT };

    constexpr Curve(Shape shape, End end) : _shape(shape), _end(end) {}

    static constexpr std::optional<Curve> find(std::string_view name);
    double in(double time, double change, double seconds) const;

    Shape _shape;
    End _end;
    double _overshoot = 1.70158;
    double _amplitude = 0;
    double _period = 0;
};

constexpr Curve Curve::overshoot(double overshoot) const {
    Curve curve = *this;
    curve._overshoot = overshoot;
    return curve;
}

constexpr Curve Curve::amplitude(double amplitude) const {
    Curve curve = *this;
    curve._amplitude = amplitude;
    return curve;
}

constexpr Curve Curve::period(double milliseconds) const {
    Curve curve = *this;
    curve._period = milliseconds;
    return curve;
}

constexpr std::optional<Curve> Curve::find(std::string_view name) {
    if (name == "linear") {
        return Curve(Shape::LINEAR, End::IN);
    }
    constexpr std::pair<std::string_view, End> ENDS[] = {
        {"easeInOut", End::IN_OUT}, {"easeIn", End::IN}, {"easeOut", End::OUT}};
    constexpr std::pair<std::string_view, Shape> SHAPES[] = {{"", Shape::CUBIC}, {"Quad", Shape::QUAD},
        {"Cubic", Shape::CUBIC}, {"Quart", Shape::QUART}, {"Quint", Shape::QUINT}, {"Sine", Shape::SINE},
        {"Expo", Shape::EXPO}, {"Back", Shape::BACK}, {"Elastic", Shape::ELASTIC}};
    for (const auto& [beginning, end] : ENDS) {
        for (const auto& [rest, shape] : SHAPES) {
            if (name.starts_with(beginning) && name.substr(beginning.size()) == rest) {
                return Curve(shape, end);
            }
        }
    }
    return {};
}
