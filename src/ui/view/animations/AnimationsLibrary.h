#pragma once

#include "tween/Curve.h"

#include <numbers>
#include <optional>
#include <vector>

// A part of an animation. Positions are offsets, all else is the value itself.
struct TweenEntryVO {
    std::optional<double> x = {};
    std::optional<double> y = {};
    std::optional<double> scaleX = {};
    std::optional<double> scaleY = {};
    std::optional<double> rotation = {};
    std::optional<double> alpha = {};
    double time; // seconds
    double delay = 0;
    Curve curve;
};

// An object comes from these values to its own state.
struct AnimationPresetVO {
    std::vector<TweenEntryVO> tweens;
};

// Entrances of single objects.
namespace AnimationsLibrary {

inline constexpr double DEGREE = std::numbers::pi / 180;

inline const AnimationPresetVO fadeInWithScaleDown{
    {{.scaleX = 3, .scaleY = 3, .alpha = 0, .time = 0.35, .curve = "easeInQuad"}}};

// Each star flies in from its own side.
inline const AnimationPresetVO showStar1{{
    {.x = -400, .y = -150, .scaleX = 8, .scaleY = 8, .rotation = -60 * DEGREE, .time = 0.65, .curve = "easeInQuad"},
    {.alpha = 0, .time = 0.65, .curve = "easeInQuart"},
}};
inline const AnimationPresetVO showStar2{{
    {.x = 0, .y = -300, .scaleX = 8, .scaleY = 8, .rotation = 0, .time = 0.65, .curve = "easeInQuad"},
    {.alpha = 0, .time = 0.65, .curve = "easeInQuart"},
}};
inline const AnimationPresetVO showStar3{{
    {.x = 400, .y = -150, .scaleX = 8, .scaleY = 8, .rotation = 60 * DEGREE, .time = 0.65, .curve = "easeInQuad"},
    {.alpha = 0, .time = 0.65, .curve = "easeInQuart"},
}};

} // namespace AnimationsLibrary
