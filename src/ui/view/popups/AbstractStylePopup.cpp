/*
 * Builds the framed popup: a nine-part panel as content, with a ribbon, an optional close button
 * and a row of buttons in it. The constructor lays out the fixed parts, and subclasses then add a
 * title, an OK button and a description. Two animations share the opening: a tween takes wayLeft
 * from 1 to 0, which place() turns into a drop from above, while _elementsAnimator brings in the
 * buttons and reports the end. Closing runs the tween back, and its end completes the closing.
 */
#include "view/popups/AbstractStylePopup.h"

#include "assets/Assets.h"
#include "runtime/Numbers.h"
#include "tween/Tween.h"
#include "util/ErrorFactory.h"
#include "view/components/images/ImageScale9EdgeTexture.h"
#include "view/components/text/UITextField.h"
#include "view/popups/PopupButtonsGroup.h"
#include "view/popups/WideTitleComponent.h"
#include "view/sound/SoundController.h"

namespace {

constexpr double BACKGROUND_PADDING = 60;

// The height counts from the content's upper edge and includes the 60 above the frame, so BIG
// gives a panel of 1368 - 60 = 1308.
struct Size {
    double width;
    double height;
    double titleWidth;
};

Size sizeOf(AbstractStylePopupType type) {
    switch (type) {
    case AbstractStylePopupType::BIG:
        return {1136, 1368, 700};
    case AbstractStylePopupType::SMALL:
        return {1078, 1016, 700};
    case AbstractStylePopupType::NEW_BIG:
        break;
    }
    // NEW_BIG leaves the switch and gets its size here, so that each path through the function
    // returns a value.
    return {1359, 1355, 1017};
}

std::shared_ptr<UIElement> createPanel(AbstractStylePopupType type) {
    const auto panel = create<ImageScale9EdgeTexture>(Assets::common().textures.gui.popups_corner);
    const Size size = sizeOf(type);
    panel->setRect({0, BACKGROUND_PADDING, size.width, size.height - BACKGROUND_PADDING});
    return panel;
}

} // namespace

// The base class is constructed before _type, so createPanel() takes the type as an argument. By
// the time the body calls setRibbon(), which reads _type, it is set.
AbstractStylePopup::AbstractStylePopup(AbstractStylePopupType type, bool withCloseButton)
    : AbstractPopup(createPanel(type)), _type(type) {
    const double width = _contentContainer->width();
    setRibbon(create<WideTitleComponent>());

    if (withCloseButton) {
        const auto closeButton = create<Button>(Assets::common().textures.gui.popup_close_button.get());
        closeButton->setPreventMultiTap(true);
        // The button reaches 30 past the right edge, and its top lies 9 below the frame's upper
        // edge: 60 + 9 = 69.
        closeButton->setPosition(width - closeButton->width() + 30, BACKGROUND_PADDING + 9);
        closeButton->triggeredSignal().addFunction<&AbstractStylePopup::internalCloseButtonHandler>(this);
        _contentContainer->addChild(closeButton);
    }

    _buttons = create<PopupButtonsGroup>();
    _buttons->setPosition(half(width), _contentContainer->height() - BACKGROUND_PADDING);
    _contentContainer->addChild(_buttons);
    _elementsAnimator.addElement(_buttons, 1.5);

    // The buttons stand out below the frame.
    constexpr double RISE = 58;
    // A pivot that lies 58 lower draws the whole content 58 higher at the same y.
    _contentContainer->setPivotY(_contentContainer->pivotY() + RISE);
}

void AbstractStylePopup::open(Callback<> onShown) {
    AbstractPopup::open(std::move(onShown));
    // Starts from out of sight at each opening, whatever way an earlier closing has left.
    setWayLeft(1);
    tween(*this, {{WAY_LEFT, 0}}, 0.5, {.curve = Curve("easeOutElastic").period(375)});
    _elementsAnimator.reset();
    // The popup counts as shown when the animator has finished, not when the elastic tween has.
    _elementsAnimator.play(0.25, Callback<>(lifetime(), [this] { onShowComplete(); }));
    const auto& sounds = Assets::common().sounds;
    SoundController::playSound(isBig() ? sounds.smallPopupOpen : sounds.bigPopupOpen);
}

void AbstractStylePopup::close(Callback<> onClosed) {
    _elementsAnimator.cancel();
    if (_okButton) {
        _okButton->stopAnimation();
    }
    tween(*this, {{WAY_LEFT, 1}}, 0.25,
        {.curve = "easeInQuad", .onDone = Callback<>(lifetime(), [this] { onCloseComplete(); })});
    AbstractPopup::close(std::move(onClosed));
}

// Needs addOkButton() first: without an OK button the call ends in an error instead of keeping a
// handler that nothing would call.
void AbstractStylePopup::setOkHandler(PopupHandler handler) {
    if (!_okButton) {
        ErrorFactory::throwError(this, "Ok button is not supported for popup");
    }
    _okHandler = std::move(handler);
}

// Also replaces the ribbon that the constructor has set. The new one must not be null, and it does
// not take over the old text, so setTitle() belongs after this call.
void AbstractStylePopup::setRibbon(std::shared_ptr<WideTitleComponent> ribbon) {
    if (_title) {
        _title->removeFromParent();
    }
    _title = std::move(ribbon);
    _title->setSize(sizeOf(_type).titleWidth, _title->height());
    _title->setPivotX(half(_title->width()));
    _title->setPivotY(half(_title->height()));
    _title->setPosition(half(_contentContainer->width()), 80);
    _contentContainer->addChild(_title);
}

void AbstractStylePopup::setTitle(const std::string& text) { _title->setText(Assets::strings().upperCase(text)); }

std::shared_ptr<StyleButton> AbstractStylePopup::addOkButton(
    ButtonStyle style, const std::string& label, std::shared_ptr<DisplayObject> icon) {
    _okButton = _buttons->addButton(style, label, std::move(icon));
    // The handler is virtual, so a subclass that overrides it gets the taps without connecting
    // anything itself.
    _okButton->triggeredSignal().addFunction<&AbstractStylePopup::internalOkButtonHandler>(this);
    return _okButton;
}

std::shared_ptr<UITextField> AbstractStylePopup::addDescriptionField(const DescriptionOptions& options) {
    constexpr double MARGIN = 100;
    auto field = create<UITextField>(UITextFieldSettings{
        .font = options.font,
        .sizeMultiplier = options.sizeMultiplier,
        .color = options.color,
        .wordWrap = true,
        .autoScale = true,
    });
    // For BIG with a height of 100, y is 1308 - 100 - 150 + 60 = 1118 and the width 1136 - 200 =
    // 936. The field thus ends at 1218, 30 above the position of the buttons.
    field->setRect({MARGIN, _contentContainer->height() - options.height - 150 + BACKGROUND_PADDING,
        _contentContainer->width() - 2 * MARGIN, options.height});
    _contentContainer->addChild(field);
    return field;
}

void AbstractStylePopup::onShowComplete() {
    if (_okButton && _animateOkButton) {
        _okButton->playAnimation();
    }
    AbstractPopup::onShowComplete();
}

void AbstractStylePopup::place() {
    AbstractPopup::place();
    const double y = _contentContainer->y();
    // With y = 1000, a popup height of 2000 and a content height of 1308, a full way left gives
    // 1000 - 4308 / 2 = -1154, and none leaves y as the base class set it.
    _contentContainer->setY(y - wayLeft() * (y + height() + _contentContainer->height()) / 2);
}

void AbstractStylePopup::onDispose() {
    _elementsAnimator.dispose();
    AbstractPopup::onDispose();
}
