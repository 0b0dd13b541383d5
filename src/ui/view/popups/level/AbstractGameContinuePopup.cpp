/*
 * Offers one item that lets a standing game go on, and sells it on the spot to a player who has
 * none. A tap on the continue button calls the continue handler directly when the item is free or
 * in stock. Otherwise the currency for the price is obtained first, then the item is bought with
 * it, and then the handler is called. Each step starts in the completion handler of the step
 * before and looks at its success, so a failure leaves the popup open for another tap.
 */
#include "view/popups/level/AbstractGameContinuePopup.h"

#include "actions/AbstractAction.h"
#include "assets/Assets.h"
#include "display/Image.h"
#include "model/inventory/IInventoryModel.h"
#include "runtime/Numbers.h"
#include "view/ComponentsFactory.h"
#include "view/components/factories/TextFactory.h"
#include "view/popups/WideTitleComponent.h"
#include "view/sound/SoundController.h"
#include "view/tutorials/ITutorialsController.h"
#include "view/tutorials/TutorialInteractiveObjects.h"

namespace {

// Handed negated to the base constructor and added back to the height in place(), so the two uses
// have to keep agreeing.
constexpr int ABOVE_SCREEN_EDGE = 150;

} // namespace

// hasToBuy() reads _offer, so _offer has to stay declared before _sells in the class. _sells keeps
// the answer of this moment, while hasToBuy() follows the item's amount later on.
AbstractGameContinuePopup::AbstractGameContinuePopup(
    const Surroundings& surroundings, Offer offer, std::string tutorialTrigger)
    : AbstractWideTitleAndButtonsPopup(Band::BIG, true, -ABOVE_SCREEN_EDGE), _surroundings(surroundings),
      _offer(std::move(offer)), _sells(hasToBuy()), _tutorialTrigger(std::move(tutorialTrigger)) {
    _darkness = 0.4; // the player looks at the tiles before he decides
    setOkHandler(PopupHandler::to<&AbstractGameContinuePopup::continueButton_triggeredHandler>(this));
    if (_sells) {
        addCurrencyComponent(surroundings.inventory.currency(), surroundings.factory);
    }
}

void AbstractGameContinuePopup::open(Callback<> onShown) {
    AbstractWideTitleAndButtonsPopup::open(std::move(onShown));
    SoundController::playSound(Assets::common().sounds.layoutFailPopupOpen);
}

// When this gives true, a tap dereferences _offer.purchase. A subclass may therefore pass a null
// purchase only with an item that is free or in stock.
bool AbstractGameContinuePopup::hasToBuy() const { return !_offer.isFree && _offer.item->amount() == 0; }

void AbstractGameContinuePopup::addHelp(
    const std::string& title, const std::string& help, const std::shared_ptr<Texture>& texture) {
    const auto addImage = [this](const std::shared_ptr<Texture>& picture, double scale) {
        const auto image = create<Image>(picture);
        image->setPivotX(image->width() / 2);
        image->setPivotY(image->height() / 2);
        image->setPosition(830, 330);
        image->setScale(scale);
        _contentContainer->addChild(image);
        return image;
    };
    const auto addLine = [this](const std::string& text, double sizeMultiplier, std::uint32_t color, double y,
                             double height) {
        const auto line = create<UITextField>(UITextFieldSettings{
            .font = UITextFonts::BIG_FONT, .sizeMultiplier = sizeMultiplier, .color = color, .autoScale = true});
        line->setText(text);
        line->setRect({20, y, 600, height});
        _contentContainer->addChild(line);
    };
    _title->setText(Assets::strings().upperCase(title));
    // Shares its centre with the item's picture and is added before it, so the star lies behind.
    // Only the item's picture goes to the animator.
    addImage(Assets::common().textures.gui.popup_star_effect, 1.2);
    _elementsAnimator.addElement(addImage(texture, 0.86));
    // This line ends at 175 + 100 = 275 and the next begins at 285, which leaves 10 between them.
    addLine(Assets::strings().common.gameFailPopupDescription, 0.8, TextFactory::BROWN_DARK_COLOR, 175, 100);
    addLine(help, 1.15, TextFactory::PURPLE_COLOR, 285, 150);
}

void AbstractGameContinuePopup::addContinueButton(
    const std::string& label, std::shared_ptr<DisplayObject> icon, const std::string& tutorialName) {
    const auto button = addOkButton(ButtonStyle::GREEN_BIG_BUTTON, label, std::move(icon));
    single<TutorialInteractiveObjects>().addObject(tutorialName, *button);
}

// The tutorial points at the continue button: nobody is led to spend coins, or to tap it again.
void AbstractGameContinuePopup::onShowComplete() {
    if (!_sells && touchable()) {
        _surroundings.tutorials.displayTutorial(_tutorialTrigger);
    }
    AbstractWideTitleAndButtonsPopup::onShowComplete();
}

void AbstractGameContinuePopup::place() {
    AbstractWideTitleAndButtonsPopup::place();
    // The board is told the share of the height that has already come in. With a content height of
    // 1000 and a title of 200 the whole is 150 + 1000 + 100 = 1250, and at wayLeft() 0.25 the
    // board hears 937.5.
    const double height = ABOVE_SCREEN_EDGE + _contentContainer->height() + half(_title->height());
    _surroundings.coverBoard((1 - wayLeft()) * height);
}

void AbstractGameContinuePopup::continueButton_triggeredHandler() {
    if (!touchable()) {
        return; // a tutorial reaches the button also then
    }
    // Looks at the amount of now and not at _sells, so an item that has arrived since the popup
    // was made isn't bought again.
    if (hasToBuy()) {
        _surroundings.factory.performBuyCurrencyAction(_offer.purchase->price)
            ->triggerOnComplete<&AbstractGameContinuePopup::currency_boughtHandler>(this);
    } else {
        playOn();
    }
}

void AbstractGameContinuePopup::currency_boughtHandler(const AbstractAction& action) {
    if (action.success()) {
        // Closes the way for further taps while the item's purchase runs, through the check in
        // continueButton_triggeredHandler(). Without it a second tap could start a second
        // purchase.
        setTouchable(false);
        _offer.item->purchase(*_offer.purchase)
            ->triggerOnComplete<&AbstractGameContinuePopup::item_boughtHandler>(this);
    }
}

void AbstractGameContinuePopup::item_boughtHandler(const AbstractAction& action) {
    if (action.success()) {
        afterPayment(Callback<>::to<&AbstractGameContinuePopup::playOn>(this));
    } else {
        // Only a failed purchase gives the touch back. After a successful one the popup stays
        // locked, as playOn() is next.
        setTouchable(true);
    }
}

void AbstractGameContinuePopup::playOn() { _continueHandler(*this, _offer.item); }
