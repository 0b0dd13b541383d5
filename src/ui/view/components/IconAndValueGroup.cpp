/*
 * Builds a panel from a background, a value field, an optional plus button and an icon, added in
 * that order, so the icon lies on top. Whether there is a button or an icon number is settled in
 * the constructor, and the setters for missing parts do nothing. The value goes through an
 * animator that comes into being with the first setValue() call.
 */
#include "view/components/IconAndValueGroup.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "runtime/Numbers.h"
#include "view/components/buttons/Button.h"
#include "view/components/factories/TextFactory.h"

IconAndValueGroup::IconAndValueGroup(std::shared_ptr<Texture> icon, const Options& options)
    : _addHandler(options.addHandler), _valueField(create<UITextField>(UITextFieldSettings{
                                           .font = options.font,
                                           .sizeMultiplier = options.fontScale,
                                           .color = TextFactory::BROWN_DARK_COLOR,
                                           .autoScale = options.autoScale,
                                       })) {
    const auto background = create<Image>(Assets::common().textures.gui.panel_group_bg);
    setWidth(background->width());
    setHeight(background->height());
    addChild(background);
    _valueField->setRect({90, 26, 145, 78});
    addChild(_valueField);
    if (_addHandler) {
        addPlus();
    }
    addIcon(std::move(icon), options.showIconNumber);
}

// Writes straight to the field and leaves the animator as it is.
void IconAndValueGroup::setText(const std::string& text) { _valueField->setText(text); }

void IconAndValueGroup::setValue(std::uint32_t value) {
    const auto number = static_cast<std::int32_t>(value);
    // The first value has nothing to count from, so it only creates the animator. Later ones are
    // animated, with 1.25 for a rise such as 70 to 100 and 0.5 for a fall or an equal value.
    if (!_valueAnimator) {
        _valueAnimator = std::make_unique<UITextFieldValueAnimator>(_valueField, number);
    } else {
        _valueAnimator->animateToValue(number, number > _valueAnimator->value() ? 1.25 : 0.5);
    }
}

// Without showIconNumber there is no such field and the number is dropped. Otherwise the first
// call makes the field visible.
void IconAndValueGroup::setIconNumber(std::uint32_t number) {
    if (_iconNumberField) {
        _iconNumberField->setText(std::to_string(number));
        _iconNumberField->setVisible(true);
    }
}

void IconAndValueGroup::setAddButtonAllowed(bool allowed) {
    if (_addButton) {
        _addButton->setEnabled(allowed);
    }
}

void IconAndValueGroup::addPlus() {
    // The panel itself is the button's sensor, so touches beside the plus count as well.
    _addButton = create<Button>(Assets::common().textures.gui.add_button_green.get(),
        Button::Options{.filters = ButtonStatesFilterConfigVO::withTintWhenDisabled(), .sensor = this});
    // The plus reaches 30 beyond the panel's right edge.
    _addButton->setPosition(width() - _addButton->width() + 30, 10);
    _addButton->triggeredSignal().addFunction<&IconAndValueGroup::addButton_triggeredHandler>(this);
    addChild(_addButton);
}

// The handler needs no check here, as the button exists only if a handler was given.
void IconAndValueGroup::addButton_triggeredHandler() { _addHandler(); }

void IconAndValueGroup::addIcon(std::shared_ptr<Texture> texture, bool withNumber) {
    constexpr double ICON_CENTER = 18;
    const auto icon = create<Image>(std::move(texture));
    // The icon is centred on x = 18, whatever its width: one 100 wide starts at -32 and sticks out
    // on the left. Vertically it is centred on the panel.
    icon->setPosition(ICON_CENTER - icon->width() / 2, half(height() - icon->height()));
    addChild(icon);
    if (withNumber) {
        _iconNumberField = create<UITextField>(UITextFieldSettings{
            .font = UITextFonts::BIG_FONT,
            .color = TextFactory::WHITE_COLOR,
            .autoScale = true,
            .boundsAlign = true,
        });
        _iconNumberField->setRect({icon->x() + 7, icon->y(), icon->width() - 10, icon->height()});
        // An empty number field stays hidden until setIconNumber() fills it.
        _iconNumberField->setVisible(false);
        addChild(_iconNumberField);
    }
}
