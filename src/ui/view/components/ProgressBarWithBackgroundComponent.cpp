/*
 * Stretches a fill image over an optional background in proportion to a value, either at once or
 * with a tween of its width.
 */
#include "view/components/ProgressBarWithBackgroundComponent.h"

#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/images/ImageScale3.h"

#include <algorithm>

ProgressBarWithBackgroundComponent::ProgressBarWithBackgroundComponent(
    const std::shared_ptr<Texture>& background, const std::shared_ptr<Texture>& fill, const Options& options)
    : _animated(options.animated) {
    if (background) {
        _bg = create<ImageScale3>(background, options.endSize, options.centerSize);
        addChild(_bg);
    }
    _fill = create<ImageScale3>(
        fill, options.endSize, options.centerSize, ImageScale3::Options{.useMinSize = !options.showSmallValues});
    addChild(_fill);
    // A default width; draw() fits both images to whatever width is set later.
    setWidth(250);
    setHeight((_bg ? _bg : _fill)->height());
    _fill->setWidth(0);
}

void ProgressBarWithBackgroundComponent::setValue(double value) {
    // A bar that stands at 0 jumps to its next value even when animated; only changes from a
    // filled state glide.
    const bool wasEmpty = _value == 0;
    _value = std::clamp(value, 0.0, 1.0);
    if (_animated && !wasEmpty) {
        // At a width of 250, a value of 0.4 leads to 100. The fill is redrawn at each step to
        // follow its new width.
        tween(*_fill, {{WIDTH, _value * width()}}, 0.25,
            {.curve = "easeOutQuad", .onStep = Callback<>::to<&ImageScale3::draw>(_fill.get())});
    } else {
        draw();
    }
}

void ProgressBarWithBackgroundComponent::draw() {
    UIElement::draw();
    if (_bg) {
        _bg->setSize(width(), _bg->height());
    }
    // A running tween would overwrite the width set here, so a redraw ends it and shows the final
    // value.
    removeTweens(*_fill, {WIDTH});
    _fill->setSize(_value * width(), _fill->height());
}
