#pragma once

#include "runtime/Disposable.h"

// A number of an object that can be tweened.
struct TweenProperty {
    double (*read)(const Disposable&);
    void (*write)(Disposable&, double);

    friend bool operator==(const TweenProperty&, const TweenProperty&) = default;
};

template <class Class>
struct TweenPropertyOf : TweenProperty {};

namespace tweens {

template <class Class, class Value>
Class classOf(Value (Class::*)() const);

} // namespace tweens

// Declared once, as a constant beside its class:
//
//     inline constexpr auto VOLUME = tweenProperty<&Music::volume, &Music::setVolume>;
template <auto Getter, auto Setter, class Class = decltype(tweens::classOf(Getter))>
inline constexpr TweenPropertyOf<Class> tweenProperty{{
    [](const Disposable& object) -> double { return (static_cast<const Class&>(object).*Getter)(); },
    [](Disposable& object, double value) { (static_cast<Class&>(object).*Setter)(value); },
}};
