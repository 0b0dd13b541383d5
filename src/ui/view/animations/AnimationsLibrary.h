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

// An object comes from these values to its own state; backward it goes from there to the values.
struct AnimationPresetVO {
    std::vector<TweenEntryVO> tweens;
    bool backward = false;
};

// Entrances and exits of single objects.
namespace AnimationsLibrary {

inline constexpr double DEGREE = std::numbers::pi / 180;

inline const AnimationPresetVO fadeIn{{{.alpha = 0, .time = 0.25, .curve = "easeOutQuad"}}};
inline const AnimationPresetVO fadeOut{{{.alpha = 0, .time = 0.25, .curve = "easeInQuad"}}, true};
inline const AnimationPresetVO fadeOutWithScaleDown{
    {{.scaleX = 0.5, .scaleY = 0.5, .alpha = 0, .time = 0.2, .curve = "easeInQuad"}}, true};
inline const AnimationPresetVO fadeInWithScaleUp{
    {{.scaleX = 0.5, .scaleY = 0.5, .alpha = 0, .time = 0.2, .curve = "easeOutQuad"}}};
inline const AnimationPresetVO fadeInWithScaleDown{
    {{.scaleX = 3, .scaleY = 3, .alpha = 0, .time = 0.35, .curve = "easeInQuad"}}};
inline const AnimationPresetVO showPopup{{
    {.scaleX = 0, .time = 0.3, .curve = Curve("easeOutBack").overshoot(3.25)},
    {.scaleY = 0, .time = 0.3, .curve = Curve("easeOutBack").overshoot(2)},
    {.alpha = 0, .time = 0.3, .curve = "easeOutQuint"},
}};
inline const AnimationPresetVO showWithJellyEffect{{
    {.scaleX = 1.75, .time = 0.9, .curve = "easeOutElastic"},
    {.scaleY = 0.5, .time = 0.9, .delay = 0.05, .curve = "easeOutElastic"},
    {.rotation = -15 * DEGREE, .time = 0.9, .delay = 0.1, .curve = "easeOutElastic"},
    {.alpha = 0, .time = 0.15, .delay = 0.05, .curve = "easeOutQuad"},
}};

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

inline const AnimationPresetVO loopWithJellyEffect{};

} // namespace AnimationsLibrary
