/*
 * Shows a character with a speech bubble and animates their entrance. The constructor lays out the
 * bubble but keeps it hidden; play() either speaks at once or first slides the whole component up,
 * and speak() then starts the character and pops the bubble open.
 */
#include "view/tutorials/TutorialCharacterComponent.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/tutorials/TutorialStepData.h"
#include "tween/DisplayProperties.h"
#include "tween/Tween.h"
#include "view/components/CharacterComponent.h"
#include "view/components/factories/TextFactory.h"

TutorialCharacterComponent::TutorialCharacterComponent(
    const TutorialCharacterData& data, const std::string& text, bool rises)
    : _rises(rises),
      _character(create<CharacterComponent>(
          enumByName<CharacterComponent::Mood>(data.type).value_or(CharacterComponent::STAND), data.flip)) {
    constexpr Point FAR_CORNER{-1050, -900}; // from the rabbit's feet
    constexpr double TIP_SIDE = 140; // the margin of the text towards the bubble's tip
    constexpr double OTHER_SIDE = 100;

    const auto image = create<Image>(Assets::common().textures.gui.tutorial_textbubble.get());
    const double width = image->width();
    const double height = image->height();
    const auto field = create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT, .color = TextFactory::PURPLE_COLOR, .wordWrap = true, .autoScale = true});
    field->setRect({data.flip ? TIP_SIDE : OTHER_SIDE, 70, width - TIP_SIDE - OTHER_SIDE, height - 270});
    field->setText(text);
    // Mirroring puts the image to the left of x = 0, and moving it by its width brings it back
    // over the text, which is not mirrored.
    if (data.flip) {
        image->setScaleX(-1);
        image->setX(width);
    }
    _bubble->addChild(image);
    _bubble->addChild(field);
    // With the pivot in the middle the bubble grows from its centre, so half its size is added to
    // the position. At a width of 800 the left edge is at -1050, or at 1050 - 800 = 250 when
    // flipped.
    _bubble->setPivotX(width / 2);
    _bubble->setPivotY(height / 2);
    _bubble->setPosition((data.flip ? -FAR_CORNER.x - width : FAR_CORNER.x) + width / 2, FAR_CORNER.y + height / 2);
    _bubble->setVisible(false);
    addChild(_character);
    addChild(_bubble);
    setTouchable(false);
}

void TutorialCharacterComponent::play() {
    if (!_rises) {
        speak();
        return;
    }
    constexpr double WAY = 1000;
    // A negative pivot shifts the content down and leaves the position alone, which the step's
    // draw() may set during the tween.
    setPivotY(-WAY);
    tween(*this, {{PIVOT_Y, 0}}, 0.5,
        {.curve = "easeOutBack", .onDone = Callback<>::to<&TutorialCharacterComponent::speak>(this)});
}

void TutorialCharacterComponent::stop() { _character->stop(); }

void TutorialCharacterComponent::speak() {
    _character->playAndStay();
    _bubble->setVisible(true);
    _bubble->setScale(0);
    tween(*_bubble, {{SCALE, 1}}, 0.9, {.delay = 0.25, .curve = Curve("easeOutElastic").amplitude(0.2)});
}
