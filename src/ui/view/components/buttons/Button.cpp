#include "view/components/buttons/Button.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/text/UITextField.h"
#include "view/sound/SoundController.h"

#include <algorithm>

Button::Button(std::shared_ptr<Texture> texture, const Options& options)
    : Button(create<Image>(std::move(texture)), options) {}

Button::Button(std::shared_ptr<DisplayObject> content, const Options& options)
    : _pivot{content->width() * options.pivot.x, content->height() * options.pivot.y}, _filters(options.filters),
      _container(create<UIElement>()), _normalStateObject(std::move(content)),
      _tapSound(Assets::common().sounds.button),
      _interactionHelper(std::make_unique<SpriteInteractionHelper>(options.sensor ? *options.sensor : *this)) {
    UIElement::setWidth(_normalStateObject->width());
    UIElement::setHeight(_normalStateObject->height());
    const auto touchArea = create<Quad>(UIElement::width(), height());
    touchArea->setAlpha(0);
    addChild(touchArea);

    _container->setTouchable(false);
    _container->setPosition(_pivot.x, _pivot.y);
    addChild(_container);
    _normalStateObject->setPivotX(_pivot.x);
    _normalStateObject->setPivotY(_pivot.y);
    _container->addChild(_normalStateObject);
    if (options.label) {
        addLabel(*options.label);
    }
    setHandCursor(true);

    _interactionHelper->stateChangeDelegate.addFunction<&Button::stateChangeHandler>(this);
    _interactionHelper->tapDelegate.addFunction<&Button::tapHandler>(this);
}

void Button::setText(const std::string& text) {
    if (_textField) {
        _textField->setText(text);
    }
}

void Button::setIcon(std::shared_ptr<DisplayObject> icon, Point correction) {
    constexpr int GAP = 25;
    if (_icon) {
        _icon->removeFromParent();
    }
    _icon = std::move(icon);
    if (_textField) {
        const int offset = _icon ? (toInt32(_icon->width()) >> 2) + GAP : 0;
        _textField->setX(_labelX + offset);
        _textField->setWidth(_labelWidth - offset);
        _textField->draw();
    }
    _iconOffset = 0;
    if (_icon) {
        const double x = _textField ? _textField->x() - _icon->width() : half(-_icon->width());
        _icon->setPosition(x + correction.x, correction.y - half(_icon->height()));
        _icon->setTouchable(false);
        _container->addChild(_icon);
        _iconOffset = toInt32(std::max(0.0, -_icon->x() - _pivot.x));
    }
    _container->setX(_pivot.x + _iconOffset);
    draw();
}

void Button::setStateObject(DisplayState state, std::shared_ptr<DisplayObject> object) {
    object->setPivotX(half(object->width()));
    object->setPivotY(half(object->height()));
    object->setVisible(false);
    _container->addChildAt(object, 0);
    _stateObjects[state] = std::move(object);
}

double Button::width() const { return _normalStateObject->width() + _iconOffset; }

void Button::stateChangeHandler(DisplayState state) {
    constexpr double PRESSED_SCALE = 0.925;
    constexpr double SPRING_TIME = 0.75;

    const auto stateObject = _stateObjects.find(state);
    const bool hasStateObject = stateObject != _stateObjects.end();
    _normalStateObject->setVisible(!hasStateObject);
    for (const auto& [each, object] : _stateObjects) {
        object->setVisible(each == state);
    }
    if (!hasStateObject) {
        switch (state) {
        case DisplayState::NORMAL:
            tween(*_container, {{SCALE, 1}}, SPRING_TIME, {.curve = "easeOutElastic"});
            _container->setColorMatrix({});
            break;
        case DisplayState::DOWN:
            tween(*_container, {{SCALE, PRESSED_SCALE}}, SPRING_TIME, {.curve = "easeOutElastic"});
            _container->setColorMatrix(_filters.downStateFilter);
            break;
        case DisplayState::HOVER:
            _container->setColorMatrix(_filters.hoverStateFilter);
            break;
        case DisplayState::DISABLE:
            if (_filters.disableStateFilter) {
                _container->setColorMatrix(_filters.disableStateFilter);
            }
            break;
        }
    }
    if (_textField) {
        _textField->setAlpha(state == DisplayState::DISABLE ? 0.5 : 1);
    }
    setHandCursor(state != DisplayState::DISABLE);
}

void Button::tapHandler() {
    const auto tapSound = _tapSound; // the listener may dispose the button
    triggeredSignal().call();
    SoundController::playSound(tapSound);
}

void Button::playTapSound() const { SoundController::playSound(_tapSound); }

void Button::onDispose() {
    _interactionHelper->dispose();
    UIElement::onDispose();
}

void Button::addLabel(const UITextFieldSettings& settings) {
    _textField = create<UITextField>(settings);
    _container->addChild(_textField);
    placeLabel(settings.margins);
}

void Button::placeLabel(const Margins& margins) {
    _textField->setPosition(margins.left - _pivot.x, margins.top - _pivot.y);
    _textField->setSize(UIElement::width() - margins.left - margins.right, height() - margins.top - margins.bottom);
    _labelX = _textField->x();
    _labelWidth = _textField->width();
}
