/*
 * Builds a tall store row in one go: a plate, the goods on it and a button with the price. The
 * constructor reads the deal and picks one of two layouts, coins plus an item or an item alone,
 * and leaves the pictures to the helpers above it and the rest to addGoods and addPriceButton. The
 * row keeps no fields of its own, so what it shows is settled once it is built. The buy handler
 * goes to the button alone.
 */
#include "view/popups/store/PopupStoreSpecialDealRow.h"

#include "assets/Assets.h"
#include "display/Image.h"
#include "model/store/CurrencyOfferModel.h"
#include "runtime/Numbers.h"
#include "view/animations/SkeletonAnimationWrapper.h"
#include "view/components/buttons/JellyButton.h"
#include "view/components/factories/IconFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/components/icons/AbstractGameIcon.h"
#include "view/components/images/ImageScale9.h"
#include "view/components/text/NumberComponent.h"

namespace {

// The plate starts at 75 and is 1045 wide, so its middle is 75 + 522.5 = 597.5, cut to 597 here.
constexpr double MIDDLE = 597; // of the plate
// Two goods stand at 597 - 300 = 297 and 597 + 300 = 897.
constexpr double DISTANCE = 300; // of the goods from it

std::shared_ptr<DisplayObject> createAnimation(std::string_view name) {
    const auto animation = create<SkeletonAnimationWrapper>(Assets::common().animations.questRewards.armature(),
        SkeletonAnimationWrapper::DEFAULT_SCALE_FACTOR, std::string(name));
    animation->enableContinuesMode(true);
    animation->play(0);
    return animation;
}

// Prefers a moving picture and falls back to a still icon if the item has none. Energy takes the
// big heart instead of an icon from IconFactory.
std::shared_ptr<DisplayObject> createPicture(InventoryItemType item) {
    const std::string_view id = toString(item);
    if (CommonAnimations::hasQuestRewardAnimation(id)) {
        return createAnimation(CommonAnimations::getQuestRewardAnimation(id));
    }
    const auto icon =
        create<Image>(item == InventoryItemType::ENERGY ? Assets::common().textures.gui.heart_big_icon
                                                        : IconFactory::getInventoryItemIconTexture(item, true));
    // The pivot in the middle lets addGoods place the icon by its centre, on the same x as the
    // number below it.
    icon->setPivotX(half(icon->width()));
    icon->setPivotY(half(icon->height()));
    icon->setScale(0.6);
    return icon;
}

std::shared_ptr<UITextField> createText(
    const std::string& text, const Rectangle& place, const UITextFieldSettings& settings) {
    auto field = create<UITextField>(settings);
    field->setText(text);
    field->setRect(place);
    return field;
}

} // namespace

// Needs at least one item, because back() of an empty list is undefined; StorePopup::addDeal sends
// deals without items to PopupOfferRow. The last item is the one shown.
PopupStoreSpecialDealRow::PopupStoreSpecialDealRow(const CurrencyOfferModel& deal, const Callback<>& buyHandler) {
    const auto plate = create<ImageScale9>(Assets::common().textures.gui.store_offer_bg, Rectangle{40, 30, 510, 50});
    plate->setRect({75, -30, 1045, 580});
    addChild(plate);
    const auto& [item, itemAmount] = deal.items.back();
    if (deal.amount > 0) {
        addGoods(MIDDLE - DISTANCE, createAnimation("coin"), deal.amount);
        // The box runs from 497 to 697, so its middle is MIDDLE, halfway between the goods.
        addChild(createText("+", {MIDDLE - 100, 50, 200, 200},
            {.font = UITextFonts::BIG_FONT,
                .sizeMultiplier = 2.5,
                .color = TextFactory::WHITE_COLOR,
                .boundsAlign = true}));
        addGoods(MIDDLE + DISTANCE, createPicture(item), itemAmount);
    } else {
        addGoods(MIDDLE, createPicture(item), itemAmount);
    }
    addPriceButton(deal, buyHandler);
}

void PopupStoreSpecialDealRow::addGoods(double x, std::shared_ptr<DisplayObject> picture, std::uint32_t amount) {
    constexpr int WIDTH = 250;
    picture->setPosition(x, 150);
    addChild(std::move(picture));
    const auto number = create<NumberComponent>(FontFactory::BLUE_SMALL_FONT);
    number->setValue(amount);
    // Centred on x: for 297 the box runs from 172 to 422.
    number->setRect({x - half(WIDTH), 285, WIDTH, 80});
    addChild(number);
}

// With the price before the discount, crossed out, above the one that is paid.
void PopupStoreSpecialDealRow::addPriceButton(const CurrencyOfferModel& deal, const Callback<>& buyHandler) {
    constexpr double SCALE = 1.1;
    const auto& gui = Assets::common().textures.gui;
    const auto face = create<UIElement>();
    const auto background = create<Image>(gui.green_small_button);
    face->setSize(background->width(), background->height());
    face->addChild(background);
    face->addChild(createText(deal.localizedPrice, {35, 58, 280, 72},
        {.font = UITextFonts::BIG_FONT_BORDERED,
            .color = TextFactory::WHITE_COLOR,
            .autoScale = true,
            .boundsAlign = true}));
    // An empty original price means there is nothing to cross out, so both the text and the line
    // are left out. The boxes of both prices and the line share the middle x of 175: 35 + 140, 60
    // + 115 and 85 + 90.
    if (!deal.originalPrice.empty()) {
        face->addChild(createText(deal.originalPrice, {60, 18, 230, 44},
            {.font = UITextFonts::BIG_FONT,
                .sizeMultiplier = 0.7,
                .color = TextFactory::BLUE_DARK_COLOR,
                .autoScale = true,
                .boundsAlign = true}));
        const auto strike = create<Image>(gui.settings_button_strike_line);
        strike->setPosition(85, 24);
        strike->setWidth(180);
        strike->setHeight(32);
        face->addChild(strike);
    }
    const auto button = create<JellyButton>(face);
    button->setScale(SCALE);
    // Half of the enlarged width is taken off to centre the button. With a width() of 320 that is
    // 352 / 2 = 176, so x is 421.
    button->setPosition(MIDDLE - half(button->width() * SCALE), 350);
    button->setPreventMultiTap(true);
    button->setTapSound(Assets::common().sounds.buyButton);
    button->triggeredSignal().addFunction(buyHandler);
    button->playAnimation();
    addChild(button);
}
