/*
 * Lays out an icon: the picture gives the element its size, and at most one label is centred on a
 * point given as fractions of that size. The constructor does it all once, so a changed amount
 * needs a new icon.
 */
#include "view/components/icons/AbstractGameIcon.h"

#include "display/Image.h"
#include "runtime/Numbers.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/text/NumberComponent.h"

AbstractGameIcon::AbstractGameIcon(std::shared_ptr<Texture> texture, const Options& options) {
    const auto icon = create<Image>(std::move(texture));
    // The size has to be set before a label is added, because addOverIcon measures by it.
    setWidth(icon->width());
    setHeight(icon->height());
    addChild(icon);

    // An amount wins over the fallback text. With neither, the picture stays bare.
    if (options.amount > 0) {
        const auto number = create<NumberComponent>(
            options.big ? FontFactory::RED_BIG_FONT : FontFactory::BLUE_SMALL_FONT, options.amountPrefix);
        number->setValue(options.amount);
        number->setWidth(options.big ? 400 : 200);
        number->draw();
        addOverIcon(number, options.amountAtLeft ? 0.2 : 0.7, 0.8);
    } else if (!options.fallbackText.empty()) {
        const auto text = create<UITextField>(UITextFieldSettings{
            .font = UITextFonts::BIG_FONT_BORDERED,
            .sizeMultiplier = options.big ? 1.1 : 0.58,
            .color = options.big ? TextFactory::RED_COLOR : TextFactory::WHITE_COLOR,
            .autoScale = true,
        });
        text->setText(options.fallbackText);
        // On a button it begins right of a frame around that, and goes on below the label.
        text->setSize(options.big ? 400 : 126, 100);
        addOverIcon(text, options.big ? 0.7 : 0.8, options.big ? 0.8 : 0.87);
    }
}

// The fractions say where the element's centre goes, so its size must be final by now. One 40 wide
// at 0.7 of a 100 wide icon starts at 70 - 20 = 50.
void AbstractGameIcon::addOverIcon(std::shared_ptr<UIElement> element, double partOfWidth, double partOfHeight) {
    element->setPosition(
        partOfWidth * width() - half(element->width()), partOfHeight * height() - half(element->height()));
    addChild(std::move(element));
}
