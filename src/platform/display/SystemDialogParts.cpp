/*
 * Puts together the text fields and buttons of a system dialog. The caller places what it gets; a
 * button needs no more care, as it shows its own pressed state and calls back when tapped.
 */
#include "display/SystemDialogParts.h"

#include "display/TextField.h"
#include "display/TouchEvent.h"

std::shared_ptr<TextField> SystemDialogParts::createText(
    double width, const std::string& text, const TextStyle& style) {
    // The 10 has no effect on what is shown: with auto height on, height() comes from the laid-out
    // lines.
    const auto field = create<TextField>(width, 10, text);
    field->setSystemFont(style.size, style.bold);
    field->setColor(style.color);
    field->setHorizontalAlign(HorizontalAlign::LEFT);
    field->setVerticalAlign(VerticalAlign::TOP);
    field->setAutoHeight(true);
    return field;
}

std::shared_ptr<TextField> SystemDialogParts::createLine(
    double width, double height, const std::string& text, const TextStyle& style) {
    const auto field = create<TextField>(width, height, text);
    field->setSystemFont(style.size, style.bold);
    field->setColor(style.color);
    field->setHorizontalAlign(HorizontalAlign::LEFT);
    field->setShrinkToFit(true);
    field->setWordWrap(false);
    return field;
}

std::shared_ptr<Container> SystemDialogParts::createButton(double width, double height, const RoundedBox::Style& box,
    const std::string& label, const TextStyle& style, double margin, const Callback<>& tapped) {
    const auto button = create<Container>();
    button->setClip(Rectangle{0, 0, width, height});
    button->setHandCursor(true);
    button->addChild(create<RoundedBox>(width, height, box));
    const auto text = createLine(width - 2 * margin, height, label, style);
    text->setX(margin);
    text->setHorizontalAlign(HorizontalAlign::CENTER);
    button->addChild(text);
    // Holds the button as a bare pointer, because the button's own signal keeps this function: a
    // shared pointer would make the button keep itself alive.
    const auto follow = [button = button.get(), tapped](TouchEvent& event) {
        const Touch* const touch = event.touch(*button);
        // A finger that slides off the button gives it back its full alpha while still down, and a
        // mouse that merely hovers doesn't dim it.
        const bool pressed = touch && touch->phase() != TouchPhase::HOVER && touch->phase() != TouchPhase::ENDED &&
                             touch->isOver(*button);
        button->setAlpha(pressed ? 0.7 : 1);
        if (event.tap(*button)) {
            tapped();
        }
    };
    button->touchSignal().addFunction({button->lifetime(), follow});
    return button;
}
