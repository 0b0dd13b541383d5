/*
 * Shows a caption with a big number below it. The constructor writes only the caption and leaves
 * the number to the animator, so the owner has to call animate to bring up the points.
 */
#include "view/popups/level/PopupScoreView.h"

#include "assets/Assets.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/text/UITextFieldValueAnimator.h"

namespace {

std::shared_ptr<UITextField> createLine(double sizeMultiplier, std::uint32_t color) {
    return create<UITextField>(UITextFieldSettings{
        .font = UITextFonts::BIG_FONT, .sizeMultiplier = sizeMultiplier, .color = color, .autoScale = true});
}

} // namespace

PopupScoreView::PopupScoreView(std::uint32_t points)
    : _points(points), _caption(createLine(0.8, TextFactory::BROWN_DARK_COLOR)),
      _value(createLine(1.8, TextFactory::GREEN_DARK_COLOR)),
      _animator(std::make_unique<UITextFieldValueAnimator>(_value)) {
    _caption->setText(Assets::strings().common.gameWinPopupScoreTitle);
    addChild(_caption);
    addChild(_value);
    setHeight(280);
}

PopupScoreView::~PopupScoreView() = default;

void PopupScoreView::animate(Callback<> onDone) {
    // The animator takes a signed number, so the points must not exceed 2147483647.
    _animator->animateToValue(static_cast<std::int32_t>(_points), 1, std::move(onDone));
}

void PopupScoreView::draw() {
    constexpr double MARGIN = 50;
    UIElement::draw();
    _caption->setRect({MARGIN, 0, width() - 2 * MARGIN, 110});
    // The boxes overlap a little: the caption reaches from 0 to 110, the value from 80 to 280, the
    // height set in the constructor.
    _value->setRect({MARGIN, 80, width() - 2 * MARGIN, 200});
}
