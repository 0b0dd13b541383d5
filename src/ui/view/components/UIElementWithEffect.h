#pragma once

#include "view/components/TransformationEffect.h"
#include "view/components/UIElement.h"

#include <optional>

// Shows its redraws as movements, once it has an effect.
class UIElementWithEffect : public UIElement {
public:
    void setEffect(TransformationEffect effect) { _effect = std::move(effect); }

    void draw() override {
        if (_effect) {
            _effect->prepare(*this);
        }
        UIElement::draw();
        if (_effect) {
            _effect->play(*this);
        }
    }

private:
    std::optional<TransformationEffect> _effect;
};
