/*
 * Draws one offer as a row: picture, amount, optional bonus, tag and a button with the price. The
 * constructor places the goods by the given columns, while the button comes only with setPrice()
 * and the tag with showTag(). createForCoins() does the first two steps for a coin pack and picks
 * one of two layouts. Plate and tags go into a layer of their own, which lies behind the rest of
 * the content.
 */
#include "view/popups/store/PopupOfferRow.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "display/Quad.h"
#include "model/store/CurrencyOfferModel.h"
#include "runtime/Numbers.h"
#include "view/components/buttons/StyleButton.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/icons/CurrencyIcon.h"
#include "view/components/images/ImageScale9.h"
#include "view/components/text/NumberComponent.h"

#include <numbers>

namespace {

constexpr double TEXT_Y = 17;
constexpr double TEXT_HEIGHT = 100;

// Five pictures serve indexes 0 to 4. A higher index gives null, and the row is then built without
// a picture.
std::shared_ptr<Texture> coinsIcon(std::size_t index) {
    const auto& gui = Assets::common().textures.gui;
    const std::shared_ptr<Texture> icons[] = {
        gui.currency_icon_1, gui.currency_icon_2, gui.currency_icon_3, gui.currency_icon_4, gui.currency_icon_5};
    return index < std::size(icons) ? icons[index] : nullptr;
}

std::string bonusText(const CurrencyOfferModel& offer) {
    // The free part must be smaller than the whole, so that the paid part below stays above zero.
    // Otherwise the offer's own percentage is used.
    const bool hasFreeCoins = offer.freeAmount > 0 && offer.freeAmount < offer.amount;
    // The free coins are set against the paid ones, not the total: with 1200 coins of which 200
    // are free, the helper gets 1000 and 200.
    const std::uint32_t percentage =
        hasFreeCoins ? TextFactory::getRoundedPercentage(offer.amount - offer.freeAmount, offer.freeAmount, 5)
                     : offer.freePercentage;
    // An empty text makes the constructor leave out the bonus field.
    return percentage == 0 ? ""
                           : Assets::strings().common.popups.buyCurrencyPopup.getBuyCurrencyPopupItemFree(percentage);
}

} // namespace

PopupOfferRow::PopupOfferRow(const Goods& goods, const Columns& columns, Callback<> buyHandler)
    : _columns(columns), _buyHandler(std::move(buyHandler)) {
    UIElement::setSize(WIDTH, HEIGHT);
    // An invisible quad gives the row content over its full size, including the gaps between the
    // visible parts.
    const auto touchArea = create<Quad>(WIDTH, HEIGHT);
    touchArea->setAlpha(0);
    addChild(touchArea);
    // Added before icon, amount and button, so tags and plates that are put into it later still
    // lie behind them.
    addChild(_back);
    if (goods.icon) {
        const auto icon = create<Image>(goods.icon);
        icon->setPosition(columns.icon, half(HEIGHT - icon->height()));
        addChild(icon);
    }
    const auto amount = create<NumberComponent>(FontFactory::BLUE_SMALL_FONT, goods.amountPrefix);
    amount->setValue(goods.amount);
    amount->setHAlign(HorizontalAlign::LEFT);
    amount->setRect({columns.amount, TEXT_Y, 250, TEXT_HEIGHT});
    addChild(amount);
    if (!goods.bonus.empty()) {
        const auto bonus = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
            .sizeMultiplier = 0.7,
            .color = columns.bonusColor,
            .autoScale = true,
            .hAlign = columns.bonusAlign,
            .boundsAlign = true});
        bonus->setText(goods.bonus);
        bonus->setRect({columns.bonus, TEXT_Y, columns.bonusWidth, TEXT_HEIGHT});
        addChild(bonus);
    }
}

std::shared_ptr<PopupOfferRow> PopupOfferRow::createForCoins(
    const CurrencyOfferModel& offer, std::size_t index, bool inStore, Callback<> buyHandler) {
    constexpr Columns IN_STORE{.icon = 50,
        .amount = 200,
        .tag = 462,
        .bonus = 574,
        .bonusWidth = 250,
        .bonusAlign = HorizontalAlign::RIGHT,
        .bonusColor = TextFactory::WHITE_COLOR,
        .rightMargin = 35};
    // The bonus ends at 790 here (568 + 222) and at 824 in the store layout (574 + 250). It is
    // brown here, but white there, where a plate lies behind it.
    constexpr Columns ON_PAPER{.icon = 50,
        .amount = 200,
        .tag = 462,
        .bonus = 568,
        .bonusWidth = 222,
        .bonusAlign = HorizontalAlign::RIGHT,
        .bonusColor = TextFactory::BROWN_COLOR};
    const auto row =
        create<PopupOfferRow>(Goods{.icon = coinsIcon(index), .amount = offer.amount, .bonus = bonusText(offer)},
            inStore ? IN_STORE : ON_PAPER, std::move(buyHandler));
    row->setPrice(offer.localizedPrice);
    if (inStore) {
        row->addPlate();
    }
    return row;
}

// For prices that are already formatted as text, such as the localized ones of the store. Each
// call adds another button, so a row should get its price once, through one of the two overloads.
void PopupOfferRow::setPrice(const std::string& price) {
    const auto button = create<StyleButton>(ButtonStyle::GREEN_SMALL_BUTTON,
        StyleButton::LabelOptions{.sizeMultiplier = 0.8, .boundsAlign = true, .margins = {35, 25, 45, 25}}, this);
    button->setText(price);
    addButton(button);
}

// For prices in coins: the amount stands in the icon, and the label is the common word for buying.
void PopupOfferRow::setPrice(std::uint32_t coins) {
    const auto button = create<StyleButton>(ButtonStyle::GREEN_SMALL_BUTTON,
        StyleButton::LabelOptions{.margins = {.top = 25, .right = 25, .bottom = 30, .left = 50}}, this);
    button->setIcon(create<CurrencyIcon>(coins, CurrencyIcon::SMALL_TYPE), {-15, 0});
    button->setText(Assets::strings().common.buttons.buyLabel);
    addButton(button);
}

void PopupOfferRow::showTag(std::uint32_t color, const std::string& text) {
    const auto tag = create<Container>();
    const auto picture = create<Image>(Assets::common().textures.gui.tag_small);
    picture->setColor(color);
    tag->addChild(picture);
    const auto label = create<UITextField>(UITextFieldSettings{.font = UITextFonts::BIG_FONT,
        .color = TextFactory::WHITE_COLOR,
        .wordWrap = true,
        .autoScale = true,
        .boundsAlign = true});
    label->setText(text);
    label->setRect({16, 12, 168, 100});
    tag->addChild(label);
    // The tag turns and scales around this point, which setPosition() then puts at the tag column.
    // Horizontally it is the middle of the label: 16 + 168 / 2 = 100.
    tag->setPivotX(100);
    tag->setPivotY(75);
    tag->setScale(0.85);
    // Rotation is in radians: 13 degrees against the positive direction, about -0.227.
    tag->setRotation(-13 * std::numbers::pi / 180);
    tag->setPosition(_columns.tag, 64);
    _back->addChild(tag);
}

void PopupOfferRow::addButton(const std::shared_ptr<StyleButton>& button) {
    constexpr double SCALE = 0.75;
    button->setScale(SCALE);
    // The size is multiplied by the scale to get the space that the button really takes. One that
    // is 300 wide fills 225, and its right edge stays at the margin whatever the length of the
    // price.
    button->setPosition(
        WIDTH - _columns.rightMargin - button->width() * SCALE, half(HEIGHT - button->height() * SCALE));
    // Keeps a quick double tap from starting two purchases.
    button->setPreventMultiTap(true);
    button->setTapSound(Assets::common().sounds.buyButton);
    button->triggeredSignal().addFunction(_buyHandler);
    addChild(button);
    setHandCursor(true);
}

void PopupOfferRow::addPlate() {
    constexpr double PLATE_HEIGHT = 150;
    const auto plate = create<ImageScale9>(Assets::common().textures.gui.store_offer_bg, Rectangle{40, 30, 510, 50});
    // Centred vertically; it starts at 160, so the left part of the icon at 50 sticks out beyond
    // it.
    plate->setRect({160, (HEIGHT - PLATE_HEIGHT) / 2, 960, PLATE_HEIGHT});
    // Index 0 keeps the plate beneath the tags, whichever was added first.
    _back->addChildAt(plate, 0);
}
