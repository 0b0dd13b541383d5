/*
 * Builds a tab from an edge and a fill texture and keeps its label within the visible part. The
 * margins worked out from the edge texture are stored, and setHiddenSides() derives each new label
 * box from them.
 */
#include "view/components/buttons/TabButton.h"

#include "display/Texture.h"
#include "runtime/Numbers.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/images/ImageScale3HorizontalEdgeFillTexture.h"

namespace {

std::shared_ptr<UIElement> createTab(std::shared_ptr<Texture> edge, std::shared_ptr<Texture> fill, double width) {
    auto tab = create<ImageScale3HorizontalEdgeFillTexture>(std::move(edge), std::move(fill));
    tab->setSize(width, tab->height());
    return tab;
}

// The label stands in the part that is seen.
UITextFieldSettings labelOf(const Texture& texture) {
    // The label box starts 8 from the top and is 110 high; the bottom margin takes the rest. A
    // texture 150 high leaves 150 - 8 - 110 = 32.
    constexpr int TOP = 8;
    constexpr int HEIGHT = 110;
    return {
        .font = UITextFonts::BIG_FONT,
        .sizeMultiplier = 0.93,
        .color = TextFactory::WHITE_COLOR,
        .autoScale = true,
        .margins = {.top = TOP, .right = 30, .bottom = toInt32(texture.height()) - TOP - HEIGHT, .left = 30},
    };
}

} // namespace

TabButton::TabButton(std::shared_ptr<Texture> edge, std::shared_ptr<Texture> fill, double width)
    : Button(createTab(edge, std::move(fill), width), Options{.label = labelOf(*edge)}),
      _labelMargins(labelOf(*edge).margins) {}

void TabButton::setSelected(bool selected) {
    _selected = selected;
    setTouchable(!selected);
}

void TabButton::setHiddenSides(int left, int right) {
    // Starts from the stored margins, so calls don't add up: 20 hidden on the left gives 50, and a
    // later 0 gives 30 again.
    Margins margins = _labelMargins;
    margins.left += left;
    margins.right += right;
    placeLabel(margins);
}
