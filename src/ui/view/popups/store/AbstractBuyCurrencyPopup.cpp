/*
 * Waits for the store, builds one row for each pack that a subclass chooses, and carries a tap on
 * a row through to the end of the purchase. init() asks the store to call back when it is ready;
 * that callback has the subclass fill the list through showOffers() and then lets the rows enter.
 * A tap runs buy(), which covers the popup with the coins animation until the store answers.
 * Success plays that animation and then closes the popup, while a failure cancels it and may open
 * an alert.
 */
#include "view/popups/store/AbstractBuyCurrencyPopup.h"

#include "assets/Assets.h"
#include "model/store/PurchaseCurrencyAction.h"
#include "model/store/StoreModel.h"
#include "runtime/Numbers.h"
#include "view/ComponentsFactory.h"
#include "view/animations/BuyCoinsAnimation.h"
#include "view/components/CirclePreloader.h"
#include "view/popups/AlertPopup.h"
#include "view/popups/PopupsLayer.h"
#include "view/popups/store/PopupOfferRow.h"

#include <ranges>

AbstractBuyCurrencyPopup::AbstractBuyCurrencyPopup(
    StoreModel& store, CurrencyModel& currency, ComponentsFactory& factory)
    : AbstractStylePopup(AbstractStylePopupType::BIG), _store(store), _factory(factory) {
    setTitle(Assets::strings().common.popups.buyCurrencyPopup.title);
    addCurrencyComponent(currency, factory, {.withAddButton = false});
}

void AbstractBuyCurrencyPopup::init() {
    AbstractStylePopup::init();
    if (!_store.ready()) {
        constexpr std::uint32_t BROWN = 0xD08A42;
        _preloader = create<CirclePreloader>(BROWN);
        _preloader->setPosition(half(_contentContainer->width()), half(_contentContainer->height()));
        _preloader->play();
        _contentContainer->addChild(_preloader);
    }
    _store.callWhenReady<&AbstractBuyCurrencyPopup::store_readyHandler>(this);
}

void AbstractBuyCurrencyPopup::open(Callback<> onShown) {
    // From now on letRowsEnter() must start the animation itself; rows that were added earlier are
    // started here.
    _hasOpened = true;
    AbstractStylePopup::open(std::move(onShown));
    _rowsAnimator->reset();
    _rowsAnimator->play(0.25, {});
}

std::shared_ptr<PopupOfferRow> AbstractBuyCurrencyPopup::createPackRow(
    const CurrencyOfferModel& pack, std::size_t index, bool inStore) {
    const auto& texts = Assets::strings().common.popups.buyCurrencyPopup;
    auto row = PopupOfferRow::createForCoins(pack, index, inStore, buyHandler(pack));
    // Offers are compared by address, so the pack must be the store's own object: a copy with
    // equal values would get no tag.
    if (&pack == _store.mostPopular()) {
        row->showTag(PopupOfferRow::BLUE, texts.itemMostPopularBadge);
    }
    if (&pack == _store.bestValue()) {
        row->showTag(PopupOfferRow::RED, texts.itemBestValueBadge);
    }
    return row;
}

void AbstractBuyCurrencyPopup::addRow(std::shared_ptr<UIElement> row) {
    _contentContainer->addChild(row);
    _rows.push_back(std::move(row));
}

void AbstractBuyCurrencyPopup::removeRows() {
    // A fresh animator forgets the elements of the old rows, which would otherwise be animated
    // along with the next ones.
    _rowsAnimator = std::make_unique<PopupShowElementsAnimator>();
    for (const auto& row : std::exchange(_rows, {})) {
        row->removeFromParent();
    }
}

void AbstractBuyCurrencyPopup::letRowsEnter() {
    for (const auto& row : std::views::reverse(_rows)) {
        _rowsAnimator->addElement(row);
    }
    // Before the opening the rows are only queued, because open() plays them.
    if (_hasOpened) {
        _rowsAnimator->play(0, {});
    }
}

void AbstractBuyCurrencyPopup::buy(const CurrencyOfferModel& offer) {
    _coinsAnimation = BuyCoinsAnimation::show(*this);
    _coinsAnimation->showPreloader();
    _store.purchase(offer)->triggerOnComplete<&AbstractBuyCurrencyPopup::purchaseAction_completeHandler>(this);
}

void AbstractBuyCurrencyPopup::purchaseAction_completeHandler(const PurchaseCurrencyAction& action) {
    if (action.success()) {
        _coinsAnimation->play({lifetime(), [this] { sendCloseSignal(); }});
        return;
    }
    _coinsAnimation->cancel();
    // These popups are forced into the layer while this one is still open. A player who cancelled
    // gets no message, since he knows why nothing was bought.
    if (action.foundNoRoom()) {
        PopupsLayer::getInstance()->add(_factory.getBillingServiceNotSupportedPopup(true), {.forced = true});
    } else if (!action.cancelledByUser()) {
        const auto problem = action.isPaid() ? AlertPopup::CONNECTION_ERROR : AlertPopup::STORE_CONNECTION_ERROR;
        PopupsLayer::getInstance()->add(create<AlertPopup>(problem), {.forced = true});
    }
}

Callback<> AbstractBuyCurrencyPopup::buyHandler(const CurrencyOfferModel& offer) {
    // The offer is captured by value, so the handler doesn't depend on the caller's reference when
    // the tap comes.
    return {lifetime(), [this, offer] { buy(offer); }};
}

void AbstractBuyCurrencyPopup::onDispose() {
    _rowsAnimator->dispose();
    AbstractStylePopup::onDispose();
}

void AbstractBuyCurrencyPopup::store_readyHandler() {
    // There is no preloader if the store was ready by the time of init().
    if (_preloader) {
        std::exchange(_preloader, {})->removeFromParent();
    }
    showOffers();
    letRowsEnter();
}
